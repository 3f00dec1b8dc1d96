/*
 * Feeds the winner's card plays, each with the situation it was made in, from a client's battle
 * record into PlayStatistics.
 */
namespace Arvenhold.LocalServer;

[Module("battle.logic_monitor")]
public sealed class PlayMonitorModule(Battles battles, PlayStatistics statistics, CardCatalogue catalogue)
{
    /// <summary>More than any battle has: no single report may outweigh the others, or fill the table.</summary>
    private const int MostPlays = 200, HighestValue = 99;

    /// <summary>Counts the winner's plays in the caller's own battle, once.</summary>
    [Route("on_uploadPlayCardMonitor")]
    public void Upload(Call call)
    {
        if (battles.Find(call.Uid) is not ({ Phase: BattlePhase.Fighting, ArePlaysCounted: false } room, _)
            || room.Id != call.Data.Text("battleId"))
            return;

        // With no winner the key is null, so no play is added, yet the battle still counts as
        // done.
        string? winner = call.Data["battleResult"].Entries.FirstOrDefault(player => player.Int("result") == 1)?.Key;
        int ownLast = 0, otherLast = 0;
        foreach (var play in call.Data["playRecords"].Items.Take(MostPlays))
        {
            int card = catalogue.Get(play.Int("cardId")).PlainId;
            if (play.Text("pid") != winner)
            {
                // The loser's plays serve only as context for the winner's next one.
                otherLast = card;
                continue;
            }

            // The two last-card factors are left out here and added below from the running values,
            // where 0 means nothing played yet.
            var situation = PlayFactors.Numbers
                .Where(factor => factor.Value is > PlayFactors.Any and < PlayFactors.OwnLastCard)
                .Select(factor => (factor.Value, Math.Clamp(play["battleSituation"].Int(factor.Key), 0, HighestValue)));
            statistics.Add(card, [.. situation, (PlayFactors.OwnLastCard, ownLast), (PlayFactors.OpponentLastCard, otherLast)]);
            // Set after the add, so a card is never its own predecessor.
            ownLast = card;
        }

        room.ArePlaysCounted = true;
    }
}
