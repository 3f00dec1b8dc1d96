/*
 * Shows the tournament's betting page and takes bets on the current round's groups. Show reports
 * this round and the one before it side by side; Place checks the stage, the player and the picks
 * before any gold is spent, then leaves the recording to Bets.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_knockoutGame")]
public sealed class BetModule(
    TournamentSeasons seasons, Pairings pairings, Bets bets, TournamentRecords records, Players players, Rewards rewards,
    Refusals refusals)
{
    [Route("on_getGuessData")]
    public MessageMap Show(Call call)
    {
        var season = seasons.Current;
        // Everyone's bets are loaded, because the drawn ticket codes are listed for all players;
        // OwnIn narrows them to the caller.
        var (all, pid) = (bets.Of(season.Id), players.Of(call).Id);

        // After the final, that is the last round: only there does a client show how a bet has fared.
        int round = season.Stage == SeasonStage.SeasonWaiting ? SeasonStages.Rounds + 1 : season.Round;
        return new()
        {
            ["stageId"] = (int)season.Stage, ["status"] = round, ["step"] = season.Stage.IsWait() ? 0 : 1,
            ["pool"] = bets.Pool(season.Id, round), ["gold"] = bets.Stake,
            ["nowPlayerStatus"] = records.Contestants(season.Id, round, call.Language), ["nowGuessData"] = OwnIn(round),
            ["prePlayerStatus"] = records.Contestants(season.Id, round - 1, call.Language), ["preGuessData"] = OwnIn(round - 1),
            ["shotCodes"] = all.Where(bet => bet.Prize > 0).Select(bet => bet.Code).ToList(),
        };

        List<MessageMap> OwnIn(int which) =>
            all.FindAll(bet => bet.Pid == pid && bet.Round == which).ConvertAll(bet => bet.ToMessage());
    }

    [Route("on_guessOneGroup")]
    public void Place(Call call)
    {
        var season = seasons.Current;
        var pid = players.Of(call).Id;
        var group = call.Data.Text("group");
        // Bets are taken only in a waiting stage, and a client still showing another stage is
        // refused.
        if (!season.Stage.IsWait() || call.Data.Int("stageId") != (int)season.Stage)
            throw refusals.Refuse(call, "betsClosed");

        var rooms = pairings.Of(season.Id, season.Round).FindAll(room => room.Group == group);
        List<string> picks = [.. new[] { call.Data.Text("pidOne"), call.Data.Text("pidTwo") }.Where(pick => pick != Bet.NoPick)];
        // One bet per group and round, and none on a group in which the player has a match.
        bool hasBet = bets.Of(season.Id, pid).Exists(bet => bet.Round == season.Round && bet.Group == group);
        if (hasBet || rooms.Exists(room => room.Seats(pid)))
            throw refusals.Refuse(call, "noBetOnThisGroup");
        // With as many picks as matches and a pick in each match, two picks cannot fall on the
        // same match. A group with one match needs one pick and "-" for the other.
        if (rooms.Count == 0 || picks.Count != rooms.Count || !rooms.All(room => picks.Exists(room.Seats)))
            throw refusals.Refuse(call, "onePickAMatch");

        // Bets.Place records the stake but does not take it, so it is spent here first.
        rewards.Spend(pid, new Reward(ResType.Gold, bets.Stake));
        bets.Place(season.Id, season.Round, group, pid, picks);
    }
}
