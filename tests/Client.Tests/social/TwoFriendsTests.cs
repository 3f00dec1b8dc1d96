/*
 * Drives two clients at one table through chat, friendship, a private message, a duel and its
 * replay. Each stage builds on what the one before left behind, so the presses and waits must keep
 * their order. Words on a puppet's screen, or the state of the server, tell when the next stage
 * may begin.
 */
using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

public sealed class TwoFriendsTests
{
    [Fact]
    public void Two_clients_chat_become_friends_write_across_a_restart_duel_and_watch_it_again()
    {
        using var table = new Table { KeepsData = true };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        table.OpenChat(ann, bo);
        Write(ann, "Hail!");
        table.WaitFor(bo, "\"Hail!\"");
        Write(bo, "Well met.");

        // Each answers the line the other wrote, and both have pressed Friend before the tie is
        // read from the server.
        foreach (var (one, other) in new[] { (ann, "Well met."), (bo, "Hail!") })
        {
            table.WaitFor(one, $"\"{other}\"");
            table.Press(one, "Sender/Portrait");
            table.Press(one, "Rows/Friend");
        }
        table.Run(1);
        Assert.Equal(Tie.Friend, table.Server.Run(() => table.Server.Get<Ties>().Between(ann.Player.Id, bo.Player.Id)));

        table.Press(ann, "Sender/Portrait");
        table.Press(ann, "Rows/Talk");
        table.WaitFor(ann, "PrivateChatItem");
        Write(ann, "Between us.");
        table.WaitFor(ann, "\"Between us.\"");
        ann.Kill();
        table.Start(ann);
        table.OpenChat(ann);
        // Ann's client was killed after she wrote, so her new one can show the words only if they
        // outlived it.
        foreach (var each in new[] { ann, bo })
        {
            table.Press(each, "Tabs/Private");
            table.WaitFor(each, "\"Between us.\"");
        }

        table.Press(ann, "Foot/Duel");
        table.Press(ann, "PKBoxUI/Box/Ok");
        table.Press(bo, "Challenge/Fight");
        table.RunUntil(() => ann.IsFighting && bo.IsFighting, 90);

        table.Run(35);
        // Ann leaves the duel by these three buttons in turn, which makes Bo the winner that his
        // chat names later.
        foreach (string button in (string[])["FunBtns/Fold", "Column/Return", "Ok"])
            table.Press(ann, button);
        table.RunUntil(() => ann.HasCompleted && bo.HasCompleted, 30);
        table.Run(5);
        ann.Kill();
        table.Start(bo);
        table.OpenChat(bo);
        table.Press(bo, "Tabs/Private");
        table.WaitFor(bo, "\"You won your duel with Ann.\"");
        table.Press(bo, "Report/Play");
        table.RunUntil(() => bo.IsFighting, 60);
        Assert.Empty(table.Errors);

        // Sends without waiting for the words to arrive; whoever must read them is waited for
        // separately.
        void Write(Puppet puppet, string words)
        {
            table.Press(puppet, "Foot/Words", words);
            table.Press(puppet, "Foot/Send");
        }
    }
}
