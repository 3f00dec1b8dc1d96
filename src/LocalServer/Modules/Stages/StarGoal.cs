namespace Arvenhold.LocalServer;

/// <summary>How a battle was won, as far as stars ask.</summary>
/// <param name="LifePercent">What was left of the side's boss.</param>
/// <param name="Played">One item for each card that was played.</param>
public sealed record Performance(
    int Seconds, int LifePercent, IReadOnlyList<CardDefinition> Played, int Slain, bool UsedRaceSkill);

/// <summary>What one star of a stage asks for, beside the win.</summary>
public sealed record StarGoal(StarGoal.Kind Asks, int Amount, LocalText Text)
{
    public enum Kind { Win, Within, Life, MostCards, Slay, NoSpells, NoHeroes, NoStructures, NoRaceSkill }

    /// <param name="texts">By kind, with {0} for the amount and {1} for the ward.</param>
    /// <param name="ward">The name of what the side falls with.</param>
    internal static StarGoal Read(Node entry, Node texts, LocalText ward)
    {
        if (!Enum.TryParse(entry.Key, out Kind kind))
            throw entry.Error($"must be one of {string.Join(", ", Enum.GetNames<Kind>())}");
        int amount = entry.Value is bool ? 0 : entry.AsInt(min: 1);
        string shown = kind == Kind.Within ? $"{amount / 60}:{amount % 60:00}" : ValueText.Of(amount);
        var text = texts.LocalText(entry.Key);
        return new(kind, amount, LocalText.Of(language => CountedWords.Format(text[language], shown, ward[language])));
    }

    /// <param name="won">Null when the client has not told how it won.</param>
    public bool IsMetBy(Performance? won) => Asks == Kind.Win || (won != null && Asks switch
    {
        Kind.Within => won.Seconds <= Amount,
        Kind.Life => won.LifePercent >= Amount,
        Kind.MostCards => won.Played.Count <= Amount,
        Kind.Slay => won.Slain >= Amount,
        Kind.NoSpells => won.Played.All(card => card.Type != CardType.Skill),
        Kind.NoHeroes => won.Played.All(card => card.Type != CardType.Hero),
        Kind.NoStructures => won.Played.All(card => card.Type != CardType.Prop),
        _ => !won.UsedRaceSkill,
    });
}
