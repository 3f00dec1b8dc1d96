namespace Arvenhold.LocalServer;

/// <summary>Sends a letter for each day of a player's <see cref="Supplies"/>.</summary>
[Module]
public sealed class Quartermaster
{
    private const string Letter = "supplies";

    private readonly Supplies _supplies;
    private readonly MailModule _mail;

    public Quartermaster(Supplies supplies, MailModule mail, Players players, Events events)
    {
        (_supplies, _mail) = (supplies, mail);
        events.On<SuppliesOrdered>(order => SendDue(order.Pid));
        events.On<UserCame>(came =>
        {
            if (players.FindByUser(came.Uid) is { } player)
                SendDue(player.Id);
        });
    }

    /// <summary>Asked from the lobby, so that whoever plays through midnight gets the new day's letter too.</summary>
    public bool HasSentUnclaimed(string pid)
    {
        SendDue(pid);
        return _mail.IsWaiting(pid, Letter);
    }

    private void SendDue(string pid)
    {
        foreach (int daysLeft in _supplies.TakeDue(pid))
            _mail.Send(pid, Letter, LocalText.Of(_ => ValueText.Of(daysLeft)));
    }
}
