/*
 * Gives matchmaking its planner for stage battles as soon as it is constructed. The planner takes
 * the asked battle to the hall when it is a legend not meant for two; otherwise the player's
 * journey must allow it.
 */
namespace Arvenhold.LocalServer;

/// <summary>Opens the story's battles.</summary>
[Module]
public sealed class StoryBattles
{
    public StoryBattles(
        MatchMaking matches, Encounters encounters, StoryProgress progress, Robbers robbers, StageBattles stageBattles,
        OwnDecks ownDecks, Players players, Refusals refusals, Legends legends, HallBattles hall)
    {
        matches.OfferStages(BattleMode.Stage, Plan);

        BattlePlan Plan(Call call)
        {
            var (pid, id) = (players.Of(call).Id, Robbers.BattleOf(call.Data.Text("stagebattleId")));
            // Legends are looked up before the journey, so a hall battle never meets the MayFight
            // check below.
            if (legends.Find(id) is { IsForTwo: false } legend)
                return hall.Plan(legend, [pid], call.Language);
            return progress.Of(pid).MayFight(id)
                ? EncounterFor(pid, id).PlanFor(ownDecks.SeatOf(call, stageBattles.Find(id)!), BattleMode.Stage)
                : throw refusals.Refuse(call, "battleClosed");
        }

        // Where the robber has moved in, the same army fights under her name.
        Encounter EncounterFor(string pid, string id)
        {
            var encounter = encounters.Find(id)!;
            // The "with" makes copies, so the encounter that everyone shares keeps its own foe.
            return robbers.Holds(pid, id)
                ? encounter with { Foe = encounter.Foe with { Name = robbers.Who.Name, FaceId = robbers.FaceId } }
                : encounter;
        }
    }
}
