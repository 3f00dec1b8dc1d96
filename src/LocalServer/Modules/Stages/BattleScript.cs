namespace Arvenhold.LocalServer;

/// <summary>Turns an encounter's "script" into the events that clients read.</summary>
internal sealed class BattleScript(string battleId, Muster ours, Muster theirs)
{
    private const int Rows = 10, Columns = 20;

    /// <summary>An event may wait only for monsters of the camps, or that an event above it brings.</summary>
    public MessageMap Read(Node entry, int index)
    {
        var action = entry.Has("does") ? entry["does"].AsEnum<BattleEvent>() : BattleEvent.None;
        bool hasDialogue = entry.Has("says");
        return new()
        {
            ["id"] = ValueText.Of(index + 1),
            ["trigger_type"] = (int)entry["when"].AsEnum<BattleEventTrigger>(),
            ["trigger_param"] = string.Join(';',
            [
                .. Known(entry["ours"], ours), .. Known(entry["theirs"], theirs), .. Played(entry["card"]),
                .. entry["percent"].AsInts(), .. entry["at"].AsInts(),
            ]),
            ["delay_time"] = entry.Number("after", 0),
            ["story_dialogue_id"] = hasDialogue ? $"{battleId}.{entry.Text("says")}" : "0",
            ["is_auto_show_dialogue"] = 0,
            ["is_pause_battle"] = hasDialogue ? 1 : 0,
            ["is_animIgnoreTimeScale"] = 0,
            ["event_type"] = (int)action,
            ["event_param"] = ParameterOf(action, entry),
        };
    }

    private static IEnumerable<int> Known(Node cardIds, Muster side) =>
        cardIds.Items.Select(id => side.Find(id)?.Id ?? throw id.Error("is not in this battle by now"));

    private IEnumerable<int> Played(Node cardId) => cardId.Exists ? [ours.CardAt(cardId).Id] : [];

    private static string Cards(Node cardIds, Muster side) => string.Join(';', cardIds.Items.Select(id => side.Enlist(id).Id));

    private static string Arrivals(Node units, Muster side) => string.Join(';', units.Items.Select(unit =>
        unit.Items is [var card, var row, var column]
            ? $"{side.Enlist(card).Id}#{CellOf(row, Rows)}#{CellOf(column, Columns)}"
            : throw unit.Error("must be a card, and the row and the column of a square")));

    private static int CellOf(Node square, int count) => square.AsInt(0, count - 1) * Arena.CellsPerSquare;

    private string ParameterOf(BattleEvent action, Node entry) => action switch
    {
        BattleEvent.LetPlayerNPCAdmission => Arrivals(entry["units"], ours),
        BattleEvent.LetEnemyNPCAdmission => Arrivals(entry["units"], theirs),
        BattleEvent.LetNPCExit => string.Join(';', Known(entry["cards"], theirs)),
        BattleEvent.LetSpecialMonsterCardToPlayer => $"{entry.Int("amount")},{Cards(entry["cards"], ours)}",
        BattleEvent.LetSpecialMonsterCardToBoss => $"{entry.Int("amount")},{Cards(entry["cards"], theirs)}",
        BattleEvent.AddSpecialMonsterCardToPlayer => Cards(entry["cards"], ours),
        BattleEvent.AddSpecialMonsterCardToBoss => Cards(entry["cards"], theirs),
        BattleEvent.LetPlayerCurrentCostChanged => ValueText.Of(entry.Int("amount")),
        _ => "0",
    };
}
