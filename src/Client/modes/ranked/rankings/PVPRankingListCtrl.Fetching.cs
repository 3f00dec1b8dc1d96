using static Arvenhold.Client.Modes.RankingRows;

namespace Arvenhold.Client.Modes;

public sealed partial class PVPRankingListCtrl
{
    private readonly Dictionary<RankListType, List<RankItemData>> _dataListDic = [];
    private int _challengerCount;
    private bool _isLastDay;

    /// <summary>
    /// Calls back when the list is there. While its request is under way, the first caller's callback stands for all.
    /// </summary>
    private void GetRankData(RankListType type, ZrCallBackVoid finishCallBack)
    {
        if (_dataListDic.ContainsKey(type))
            finishCallBack();
        else if (type == RankListType.BattleZone)
            Ask("on_GetPlayerBattleZoneData", KeepLeague);
        else if (type == RankListType.LastSeason)
            Ask("on_getLastSeasonChallenger",
                reply => _dataListDic[type] = GetItemData(reply["lastSeasonChallenger"], reply["playerInfoList"]));
        else
            Ask("on_getMasterAndChallengerData", KeepMastersAndKings);

        void Ask(string route, Action<RecordReader> keep) =>
            RpcClient.For(this).Once().Rpc("main.logic_rank_list." + route, null, reply =>
            {
                keep(new RecordReader(reply));
                finishCallBack();
            }, error => Log.Error(error));
    }

    private void KeepLeague(RecordReader reply)
    {
        var rows = GetItemData(reply["localBattleList"], reply["returnBattleZoneData"]);
        CheckPlaceChange(rows, reply["oldBattleZonePid"]);
        _dataListDic[RankListType.BattleZone] = rows;
    }

    private void KeepMastersAndKings(RecordReader reply)
    {
        var kings = GetItemData(reply["challengerBattle"], reply["challengerPlayer"]);
        var masters = GetItemData(reply["masterBattle"], reply["masterPlayer"]);
        if (!_isLastDay)
        {
            CheckChallenger(masters, kings, _challengerCount);
            CheckMaster(masters, kings, _challengerCount);
        }

        CheckPlaceChange(kings, reply["oldChallengerPid"]);
        CheckPlaceChange(masters, reply["oldMasterPid"]);
        _dataListDic[RankListType.Challenger] = kings;
        _dataListDic[RankListType.Master] = masters;
    }
}
