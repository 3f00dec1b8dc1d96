namespace Arvenhold.LocalServer;

/// <summary>Sends a letter for each day of a player's <see cref="Supplies"/>.</summary>
[Module]
public sealed class Quartermaster(Supplies supplies, MailModule mail, Players players)
{
    private const string Letter = "supplies";

    public static int DiamondsADay => Reward.ListOf(Content.Load("social/letters.json")[Letter]["gifts"]).Single().Count;

    /// <summary>Asked from the lobby, so that whoever plays through midnight gets the new day's letter too.</summary>
    public bool HasSentUnclaimed(string pid)
    {
        SendDue(pid);
        return mail.IsWaiting(pid, Letter);
    }

    private void SendDue(string pid)
    {
        foreach (int daysLeft in supplies.TakeDue(pid))
            mail.Send(pid, Letter, LocalText.Of(_ => ValueText.Of(daysLeft)));
    }

    [On]
    private void Hear(SuppliesOrdered order) => SendDue(order.Pid);

    [On]
    private void Hear(UserCame came)
    {
        if (players.FindByUser(came.Uid) is { } player)
            SendDue(player.Id);
    }
}
