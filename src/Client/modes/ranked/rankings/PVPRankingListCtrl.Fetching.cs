/*
 * Fetches the rankings and keeps them by type in _dataListDic, from which later calls are answered
 * without a request. Each request goes through Ask, which has the reply turned into ordered rows
 * and stored before the caller hears of it. The challengers and masters come in one reply and are
 * stored together. _challengerCount and _isLastDay must be set before a fetch, since the throne
 * marks are worked out once, when that reply arrives.
 */
namespace Arvenhold.Client.Modes;

public sealed partial class PVPRankingListCtrl
{
    private readonly Dictionary<RankListType, List<RankItemData>> _dataListDic = [];
    private int _challengerCount;
    private bool _isLastDay;

    /// <summary>
    /// Calls back when the list is there. While its request is under way, the first caller's callback stands for all.
    /// </summary>
    public void GetRankData(RankListType type, ZrCallBackVoid finishCallBack)
    {
        if (_dataListDic.ContainsKey(type))
            finishCallBack();
        else if (type == RankListType.BattleZone)
            GetPlayerBattleZoneData(finishCallBack);
        else if (type == RankListType.LastSeason)
            Ask("on_getLastSeasonChallenger", InitLastChallengerData, finishCallBack);
        else
            GetChallengerAndMasterData(finishCallBack);
    }

    public void GetPlayerBattleZoneData(ZrCallBackVoid finishCallBack) => Ask("on_GetPlayerBattleZoneData", data =>
    {
        var reply = new RecordReader(data);
        var rows = GetItemData(reply["localBattleList"], reply["returnBattleZoneData"]);
        CheckPlaceChange(rows, reply["oldBattleZonePid"]);
        _dataListDic[RankListType.BattleZone] = rows;
    }, finishCallBack);

    public void GetChallengerAndMasterData(ZrCallBackVoid finishCallBack) => Ask("on_getMasterAndChallengerData", data =>
    {
        var reply = new RecordReader(data);
        var kings = GetItemData(reply["challengerBattle"], reply["challengerPlayer"]);
        var masters = GetItemData(reply["masterBattle"], reply["masterPlayer"]);
        // On the last day no throne marks are made. Otherwise, with 2 seats, kings at 50 and 30
        // trophies and a master at 40, the king at 30 is marked.
        if (!_isLastDay)
        {
            CheckChallenger(masters, kings, _challengerCount);
            CheckMaster(masters, kings, _challengerCount);
        }

        CheckPlaceChange(kings, reply["oldChallengerPid"]);
        CheckPlaceChange(masters, reply["oldMasterPid"]);
        _dataListDic[RankListType.Challenger] = kings;
        _dataListDic[RankListType.Master] = masters;
    }, finishCallBack);

    /// <summary>
    /// These rows get no place changes, so their UpCount stays 0.
    /// </summary>
    public void InitLastChallengerData(object? data)
    {
        var reply = new RecordReader(data);
        _dataListDic[RankListType.LastSeason] = GetItemData(reply["lastSeasonChallenger"], reply["playerInfoList"]);
    }

    private void Ask(string route, Action<object?> keep, ZrCallBackVoid finishCallBack) =>
        RpcClient.For(this).Once().Rpc("main.logic_rank_list." + route, null, reply =>
        {
            // The rows must be stored first, because the callback looks them up in _dataListDic.
            // On failure neither step runs.
            keep(reply);
            finishCallBack();
        }, Failures.TellAndLog);
}
