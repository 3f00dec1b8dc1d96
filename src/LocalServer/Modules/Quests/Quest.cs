namespace Arvenhold.LocalServer;

/// <summary>So many deeds of one kind, for gold and for stars of the season pass.</summary>
/// <param name="Level">The player level from which it is dealt.</param>
public sealed record Quest(int Id, Deed Deed, int Goal, int Gold, int Stars, int Level, LocalText Name, LocalText Description)
{
    internal static Quest Read(Node entry) => new(
        entry.Int("id"), entry["deed"].AsEnum<Deed>(), entry["goal"].AsInt(min: 1), entry["gold"].AsInt(min: 1),
        entry["stars"].AsInt(min: 1), entry.Int("level", 1), entry.LocalText("name"), entry.LocalText("desc"));

    public string Describe(Language language) => CountedWords.Format(Description[language], Goal);
}

/// <summary>A place on a player's board, and the quest that hangs there. Only a quest that was taken counts deeds.</summary>
public sealed record DealtQuest(long Slot, Quest Quest, bool IsTaken, int Progress)
{
    public bool IsFinished => Progress >= Quest.Goal;
}
