/*
 * Files the report of a won stage battle on up to three shelves for that stage, one for each pass
 * type, and lists them on request. Shelve runs when a battle is settled and List reads the same
 * shelves, so both must build the names through ShelfOf.
 */
namespace Arvenhold.LocalServer;

/// <summary>Keeps the reports of each stage's first, fastest and latest win, whoever's they were.</summary>
[Module("main.logic_stage_battle_info")]
public sealed class StageReplays(Reports reports)
{
    private static readonly StagePassType[] Types =
        [StagePassType.FirstPass, StagePassType.FastestPass, StagePassType.LatestPass];

    /// <summary>
    /// A robbed battle's id is turned into the plain one, so both show the same wins.
    /// </summary>
    [Route("on_getStagePassedVedios")]
    public List<object?> List(Call call) =>
    [
        .. from type in Types
           from report in reports.On(ShelfOf(Robbers.BattleOf(call.Data.Text("stageBattleId")), type))
           select new MessageMap
           {
               ["stagePassType"] = (int)type,
               ["battleReportViewPid"] = report.ViewPid,
               ["battleReportInfo"] = reports.ToMessage(report, call.Language),
           },
    ];

    /// <summary>
    /// The type's name is part of the key, as in "stage/b7/FastestPass", so renaming an enum member
    /// would lose the reports held under it.
    /// </summary>
    private static string ShelfOf(string stageBattleId, StagePassType type) => $"stage/{stageBattleId}/{type}";

    [On]
    private void Shelve(BattleSettled battle)
    {
        var room = battle.Room;
        // Only a stage battle with a single outcome, a victory, goes on.
        if (room.Plan.Mode != BattleMode.Stage || battle.Outcomes is not [{ Result: BattleResult.Victory }])
            return;
        foreach (var type in Types)
        {
            string shelf = ShelfOf(room.Plan.StageBattleId, type);
            // An empty shelf takes any win, so a stage's first one lands on all three. Against a
            // held 90 seconds, another 90 changes nothing and 89 replaces it.
            if (reports.On(shelf) is [var held] && type != StagePassType.LatestPass
                && (type == StagePassType.FirstPass || held.Seconds <= room.SecondsFought))
                continue;
            // Released first, so that a shelf holds one report: the pattern above matches exactly
            // one, and with two it would let any win through.
            reports.Release(shelf);
            reports.Hold(shelf, room.Id);
        }
    }
}
