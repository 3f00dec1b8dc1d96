/*
 * Reads a script's entries from top to bottom and makes an event map of each, or two where a long
 * delay needs an hourglass that a later trigger sets going. Reading also changes the two musters:
 * monsters that an entry brings are enlisted there, and later entries find them by their cards. So
 * the camps must be enlisted before Read, and the musters' Reserve and Hourglasses taken after it.
 */
namespace Arvenhold.LocalServer;

/// <summary>Turns an encounter's "script" into the events that clients read.</summary>
internal sealed class BattleScript(string battleId, Muster ours, Muster theirs)
{
    private const int Rows = 10, Columns = 20;

    /// <summary>An event that waits by itself keeps all others waiting, so a longer time is told by an hourglass.</summary>
    private const int LongestDelay = 2;

    /// <summary>
    /// Neither list is cleared, so an instance is good for one Read: a second would repeat the
    /// first one's events.
    /// </summary>
    private readonly List<MessageMap> _hourglasses = [], _events = [];

    /// <summary>An event may wait only for monsters of the camps, or that an event above it brings.</summary>
    public IReadOnlyList<MessageMap> Read(Node script)
    {
        foreach (var entry in script.Items)
            ReadEvent(entry);
        return [.. _hourglasses, .. _events];
    }

    private void ReadEvent(Node entry)
    {
        var trigger = entry["when"].AsEnum<BattleEventTrigger>();
        // Built before the entry's own action enlists anybody, so an event cannot wait for a
        // monster that it brings itself.
        string parameter = string.Join(';',
        [
            .. Known(entry["ours"], ours), .. Known(entry["theirs"], theirs), .. Played(entry["card"]),
            .. entry["percent"].AsInts(),
        ]);
        double delay = entry.Number("after", 0);
        // A delay of exactly 2 stays a plain delay.
        if (delay > LongestDelay)
        {
            // An hourglass for the start of the battle already stands among the foe's bystanders.
            // For another trigger it must be brought when that trigger fires, which takes an event
            // of its own.
            bool runsFromStart = trigger == BattleEventTrigger.OnBattleStarted;
            string hourglass = ValueText.Of(theirs.EnlistHourglass(entry["after"].AsInt(), runsFromStart).Id);
            string behindTheCamp = $"{hourglass}#0#{CellOf(Columns - 1)}";
            if (!runsFromStart)
                _hourglasses.Add(Event(trigger, parameter, 0, "0", BattleEvent.LetEnemyNPCAdmission, behindTheCamp));
            // The event now waits for the hourglass to fall. With "after" 30 and four monsters
            // enlisted for the foe, the hourglass is 9005, so the parameter becomes "9005" and the
            // delay 0.
            trigger = BattleEventTrigger.OnSpecialMonsterDead;
            parameter = hourglass;
            delay = 0;
        }
        var action = entry.Has("does") ? entry["does"].AsEnum<BattleEvent>() : BattleEvent.None;
        string dialogue = entry.Has("says") ? $"{battleId}.{entry.Text("says")}" : "0";
        _events.Add(Event(trigger, parameter, delay, dialogue, action, ParameterOf(action, entry)));
    }

    /// <summary>
    /// Ids count both lists, so they are unique but follow the order of making, not of output. A
    /// plain entry, then one with a hourglass event, make 1, 2 and 3, which Read returns as 2, 1,
    /// 3. A dialogue other than "0" also pauses the battle.
    /// </summary>
    private MessageMap Event(BattleEventTrigger trigger, string triggerParameter, double delay, string dialogue,
        BattleEvent action, string parameter) => new()
    {
        ["id"] = ValueText.Of(_hourglasses.Count + _events.Count + 1),
        ["trigger_type"] = (int)trigger,
        ["trigger_param"] = triggerParameter,
        ["delay_time"] = delay,
        ["story_dialogue_id"] = dialogue,
        ["is_auto_show_dialogue"] = 0,
        ["is_pause_battle"] = dialogue == "0" ? 0 : 1,
        ["is_animIgnoreTimeScale"] = 0,
        ["event_type"] = (int)action,
        ["event_param"] = parameter,
    };

    /// <summary>
    /// Looks up without enlisting, and gives monsters' ids, not cards': card 120 on our side is
    /// 10120.
    /// </summary>
    private static IEnumerable<int> Known(Node cardIds, Muster side) =>
        cardIds.Items.Select(id => side.Find(id)?.Id ?? throw id.Error("is not in this battle by now"));

    /// <summary>
    /// A played card goes by its plain id, without the side's offset.
    /// </summary>
    private IEnumerable<int> Played(Node cardId) => cardId.Exists ? [ours.CardAt(cardId).Id] : [];

    private static string Cards(Node cardIds, Muster side) => string.Join(';', cardIds.Items.Select(id => side.Enlist(id).Id));

    /// <summary>
    /// Our card 120 at row 3, column 5 becomes "10120#3n#5n", with n cells to a square.
    /// </summary>
    private static string Arrivals(Node units, Muster side) => string.Join(';', units.Items.Select(unit =>
        unit.Items is [var card, var row, var column]
            ? $"{side.Enlist(card).Id}#{CellOf(row.AsInt(0, Rows - 1))}#{CellOf(column.AsInt(0, Columns - 1))}"
            : throw unit.Error("must be a card, and the row and the column of a square")));

    private static int CellOf(int square) => square * Arena.CellsPerSquare;

    /// <summary>
    /// Except for an exit, which needs monsters already known, naming cards or units here enlists
    /// them. An amount of 2 with our cards 120 and 121 gives "2,10120;10121".
    /// </summary>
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
