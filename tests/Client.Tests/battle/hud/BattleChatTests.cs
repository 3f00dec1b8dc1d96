/*
 * Covers how chat lines are sent, received and shown, and how the list of phrases closes. What the
 * client sends is read back through Received as a text of three parts split by '*': a player id, a
 * 0 or 1, and the line itself. The same parts given to DoReciveInfo act as a message that has just
 * arrived, and Lines finds the resulting texts in the scene.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class BattleChatTests : BattleTest
{
    private static BattleChatCtrl Chat => BattleChatCtrl.GetInstance()!;

    private static List<battleChatDanmuItem> Lines => [.. SceneObject.FindAll<battleChatDanmuItem>()];

    [Fact]
    public void The_other_side_reads_the_wording_that_the_sender_drew_and_each_line_flies_by_once()
    {
        Fight();
        Pilot.Click("BattleChatUI/Chat");
        Pilot.Click("Phrases/2");
        Pilot.Wait(0.5);
        string sent = Received("battle.logic_bridge.on_sendToBridge")[^1].Items[2].Items[^1].Text("params");

        // Swapping the player ids turns the sent text into one from the opponent. Both lines must
        // then read the same, so the receiver has to use the wording named in the message instead
        // of drawing one.
        Chat.DoReciveInfo(sent.Replace(Us.Pid, Them.Pid).Split('*'));

        var (ours, theirs) = (Lines[0], Lines[1]);
        Assert.Equal(ours.danmuText.Value, theirs.danmuText.Value);
        Assert.Equal((ours.MyColor, ours.OtherColor), (ours.TextBg.Color, theirs.TextBg.Color));

        Assert.True(ours.Transform.LocalPosition.X < theirs.Transform.LocalPosition.X);
        Assert.All(Lines, line => Assert.InRange(line.Transform.LocalPosition.Y, -82, 81));
        Pilot.Wait(14);
        Assert.Equal(2, Lines.Count);
        Pilot.Wait(1.5);
        Assert.Empty(Lines);
    }

    [Fact]
    public void A_robot_says_any_of_the_lines_in_its_own_name()
    {
        Fight();

        // With twelve lines drawn evenly, the chance that 200 draws miss one of them is about
        // three in ten million.
        for (int i = 0; i < 200; i++)
            Chat.RobotRandomSendMsg();
        Pilot.Wait(0.5);

        var said = Received("battle.logic_bridge.on_sendToBridge").SelectMany(call => call.Items[2].Items)
            .Select(command => command.Text("params").Split('*'))
            .Where(line => line is [var pid, "0" or "1", _] && pid == Them.Pid)
            .Select(line => int.Parse(line[2].Split(';')[0]));
        Assert.Equal(Enumerable.Range(1, 12), said.Distinct().Order());
    }

    [Fact]
    public void Escape_closes_the_phrases_before_it_asks_to_leave_the_game()
    {
        Fight();
        Pilot.Click("BattleChatUI/Chat");
        Pilot.WaitFor("Phrases/2");

        Pilot.Press(KeyCode.Escape);

        Pilot.WaitFor("BattleChatUI/Chat");
        Assert.False(Pilot.Sees("Phrases/2") || ZrBaseDialog.IsAnyOpen);
    }

    [Fact]
    public void A_drag_that_begins_beside_the_phrases_closes_them()
    {
        Fight();
        Pilot.Click("BattleChatUI/Chat");
        Pilot.WaitFor("Phrases/2");

        Pilot.Drag(Screen.Size * 0.5f, Screen.Size * 0.6f);

        Pilot.WaitFor("BattleChatUI/Chat");
        Assert.False(Pilot.Sees("Phrases/2"));
    }

    [Fact]
    public void A_line_that_is_not_in_the_table_is_left_out()
    {
        Fight();
        Pilot.WaitFor("BattleChatUI/Chat");

        // In turn: an unknown line, a wording past the end, a negative wording, no wording, and no
        // line at all.
        foreach (string line in (string[])["404;0", "1;3", "1;-1", "1", ""])
            Chat.DoReciveInfo([Them.Pid, "0", line]);

        Assert.Empty(Lines);
    }

    [Fact]
    public void A_spoken_message_is_sent_once_it_is_uploaded_and_plays_when_clicked()
    {
        var voice = SimulatedVoiceService.Install();
        Fight();
        // While the service is silent the upload stays unanswered, so no line may show yet; once
        // it answers, the line has to be there.
        voice.IsSilent = true;

        Pilot.Hold(Pilot.Reach("BattleChatUI/Speak"), 1);
        Assert.Empty(Lines);
        voice.IsSilent = false;
        Pilot.Frames();
        Assert.Single(Lines).OnClick();

        Assert.Equal(ZrLanguageBuiltin.voiceMsgNotBeRecognizedText.value, Lines[0].VoiceDanmuText.Value);
        Assert.Equal(VoiceOperation.Download, voice.Accepted[^1]);
    }
}
