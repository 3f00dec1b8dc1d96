namespace Arvenhold.LocalServer;

/// <summary>The figures of "content/tournament/tournament.json".</summary>
public sealed class TournamentRules
{
    public const string BattleId = "14";
    public const int PeoplesToBring = 3;

    public TournamentRules(DeckRules deckRules)
    {
        SignUpRule = new DeckRule(File["signUpRule"]);
        DeckRule = deckRules.Standard;
    }

    public Node File { get; } = Content.Load("tournament/tournament.json");

    /// <summary>For all the cards that an entrant brings.</summary>
    public DeckRule SignUpRule { get; }

    /// <summary>For each deck that is built of those.</summary>
    public DeckRule DeckRule { get; }

    /// <summary>The entry fee, which is the opening bid, and the step of every raise.</summary>
    public int Fee => File["fee"].AsInt(min: 1);

    public int Seconds(string span) => File["seconds"][span].AsInt(min: 1);

    /// <summary>How long a stage lasts, or for a fight how long it is expected to.</summary>
    public int SecondsOf(SeasonStage stage) => Seconds(stage switch
    {
        SeasonStage.SignUp => "signUp",
        SeasonStage.SeasonWaiting => "rest",
        _ => stage.IsWait() ? "wait" : "fight",
    });
}
