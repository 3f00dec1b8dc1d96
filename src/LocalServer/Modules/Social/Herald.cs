namespace Arvenhold.LocalServer;

/// <summary>A new account has made its commander.</summary>
public sealed record PlayerArrived(PlayerRecord Player);

/// <summary>A ranked season is over.</summary>
/// <param name="Placed">Where those stood who had a rank in it.</param>
public sealed record SeasonEnded(IReadOnlyList<Standing> Placed);

/// <summary>Tells of what has really happened: on the system channel, and by letter to whom it concerns.</summary>
[Module]
public sealed class Herald(ChatLog log, MailModule mail, Players players, Progression progression)
{
    private const int LevelsBetweenLetters = 5;

    private readonly Node _news = Content.Load("social/news.json");

    private void Announce(string news, params LocalText[] details)
    {
        var sentence = LocalText.Of(language =>
            string.Format(_news.LocalText(news)[language], [.. details.Select(detail => detail[language])]));
        log.Post(new ChatLine(ChatChannel.CHANNEL_SYS, ChatDataType.Sys, "", sentence.ToMap()));
    }

    [On]
    private void Hear(PlayerArrived arrived)
    {
        mail.Send(arrived.Player.Id, "company");
        mail.Send(arrived.Player.Id, "welcome");
        Announce("arrived", LocalText.Of(_ => arrived.Player.NickName));
    }

    [On]
    private void Hear(LevelReached reached)
    {
        if (reached.Level % LevelsBetweenLetters == 0)
            mail.Send(reached.Pid, "level", LocalText.Of(_ => ValueText.Of(reached.Level)));
    }

    [On]
    private void Hear(LadderClimbed climbed)
    {
        if (climbed.Step.After.Rank > climbed.Step.Before.Rank)
            Announce("promoted", climbed.Outcome.Seat.Name, progression[climbed.Step.After.Rank]!.League);
    }

    [On]
    private void Hear(BattleSettled battle)
    {
        if (battle is { Winner: not BattleTeam.None, Room.Plan: { Mode: BattleMode.Vs, Seats: [var one, var two] } })
            Announce("duel", battle.Winner == one.Team ? [one.Name, two.Name] : [two.Name, one.Name]);
    }

    [On]
    private void Hear(SeasonEnded ended)
    {
        foreach (var standing in ended.Placed.Where(each => players.Find(each.Id) != null))
            mail.Send(standing.Id, "season", progression[standing.Rank]!.League);
        Announce("season");
    }
}
