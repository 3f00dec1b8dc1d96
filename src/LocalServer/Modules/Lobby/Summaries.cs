namespace Arvenhold.LocalServer;

// What the lobby shows of features that have no other route yet. Each class moves to its feature when that is built.

[Module("main.logic_knockoutGame")]
public sealed class TournamentSummary(Players players, StageBattles battles, LobbyContent lobby)
{
    private const string OffSeason = "11", BattleId = "14";

    [Route("on_getNowStageInfo")]
    public MessageMap Round(Call call) => new() { ["stageId"] = OffSeason, ["nextTime"] = 0 };

    [Route("on_enterSystem")]
    public MessageMap Enter(Call call)
    {
        var battle = battles.Find(BattleId)!;
        return new()
        {
            ["state"] = battle.IsOpenTo(players.Of(call)) ? "1" : "0",
            ["param"] = lobby.LockedTip(battle.Level, call.Language),
        };
    }
}

[Module("main.logic_ads")]
public sealed class AdOffers
{
    [Route("on_checkShowAds")]
    public MessageMap None(Call call) => new() { ["count"] = 0, ["res"] = new List<object?>() };
}
