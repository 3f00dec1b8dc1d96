using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;
using static Arvenhold.Protocol.RedPointinfoType;

namespace Arvenhold.Client.Progress;

/// <summary>Keeps a count for each kind of badge, and the badges on screen in step with them.</summary>
public sealed class RedPointManager : IDisposable
{
    /// <summary>The kinds that are asked for when a screen, or the top bar, is shown.</summary>
    public static readonly IReadOnlyDictionary<string, RedPointinfoType[]> PointInfoWithSceneDic =
        new Dictionary<string, RedPointinfoType[]>
        {
            [Scenes.MainScene] =
            [
                RunningMissionTip, SageBookNewCardTip, HandBookNewCardTip, WonderfulReportNewTip, InviteTip,
                DailyMission, PvpBoxTip,
            ],
            ["HeadBanner"] = [MailTip, MysteryShop, LuckyPool, Friend, RaceShop],
        };

    /// <summary>Set by the top bar.</summary>
    public bool IsMoxiFacebookActivityClicked;

    private readonly List<RedPointCtrl> _redPointList = [];
    private readonly Dictionary<RedPointinfoType, RedPointCtrl> _redPointDic = [];
    private readonly Dictionary<RedPointinfoType, int> _redPointDataDic = [];

    private RedPointManager() => Player.UpdatePlayDataEvent += FollowPlayer;

    public static RedPointManager Inst => GameSession.Single<RedPointManager>();

    public void Dispose() => Player.UpdatePlayDataEvent -= FollowPlayer;

    /// <summary>Forgets all badges and counts.</summary>
    public void init()
    {
        _redPointList.Clear();
        _redPointDic.Clear();
        _redPointDataDic.Clear();
    }

    public void AddRedPoint(RedPointCtrl ctrl)
    {
        _redPointList.Add(ctrl);
        _redPointDic[ctrl.InfoType] = ctrl;
    }

    /// <summary>Leaves its kind without a badge of its own, even when another one held that place.</summary>
    public void RemovePoint(RedPointCtrl ctrl)
    {
        _redPointList.RemoveAll(listed => ReferenceEquals(listed, ctrl) || listed == null);
        _redPointDic.Remove(ctrl.InfoType);
    }

    /// <summary>The badge of that kind that was enabled last.</summary>
    public RedPointCtrl? GetRedPointByType(RedPointinfoType kind) => _redPointDic.GetValueOrDefault(kind).OrNull();

    public void UpdateRedPointCtrl()
    {
        foreach (var ctrl in _redPointList)
            UpdateRedPointValue(ctrl);
    }

    public void UpdateRedPointCtrlWithInfoType(RedPointinfoType kind) => UpdateRedPointValue(GetRedPointByType(kind));

    public void UpdateRedPointValue(RedPointCtrl? ctrl)
    {
        if (ctrl != null && Player.IsPlayerInit())
            ctrl.ShowRedPoint(CountOf(ctrl.InfoType));
    }

    public void UpdatePointDataWithScene(string sceneName)
    {
        if (PointInfoWithSceneDic.TryGetValue(sceneName, out var kinds))
            UpdateRedPointDataWithTypes(kinds);
    }

    public void UpdateRedPointDataWithTypes(params IEnumerable<RedPointinfoType> kinds)
    {
        // A reply that comes after the logout may still refresh the top bar.
        if (!RpcClient.inst.HasUid)
            return;
        RpcClient.For(this).Rpc(
            "main.logic_redPoint.on_updateRedPointDataWithType",
            new MessageMap { ["redPointTypesStr"] = string.Join(',', kinds.Select(kind => (int)kind)) },
            KeepCounts,
            error => AlertManager.Show(error));
    }

    /// <summary>Changes a count locally: new cards and invitations by that much, reports and the pool to it.</summary>
    /// <returns>False when the change makes no difference.</returns>
    public bool UpdateLocalPointData(RedPointinfoType kind, int change, bool refresh = true)
    {
        switch (kind)
        {
            case TerransNewCardTip or ProtossNewCardTip or UndeadsNewCardTip or DemonsNewCardsTip or NeutralNewCardTip
                or ThousandsNewCardTip:
                return change != 0 && CountNewCards(kind, change, refresh);
            case WonderfulReportNewTip or WonderfulReportForRankLevelNewTip:
                return change != Kept(kind) && Keep(kind, change, refresh);
            case InviteTip:
                return change != 0 && Keep(kind, Math.Max(0, Kept(kind) + change), refresh);
            default:
                return Keep(kind, kind == LuckyPool ? change : Kept(kind), refresh);
        }
    }

    /// <summary>1 until the peoples' chests have been looked at today, then 0.</summary>
    public int CheckIsShowNotice() =>
        int.TryParse(Cookie.GetPublic("RaceBoxLastEnterDay", "0"), out var day) && day == Clock.Now.Day ? 0 : 1;

    // Whatever has changed the balance may have changed any count.
    private void FollowPlayer()
    {
        UpdateRedPointCtrl();
        UpdateRedPointDataWithTypes(PointInfoWithSceneDic.Values.SelectMany(kinds => kinds));
    }

    private int CountOf(RedPointinfoType kind) => kind switch
    {
        BoxCount => Player.ForceGetLocalPlayer().UserBoxCount,
        IsSignIn => Player.ForceGetLocalPlayer().IsSignInToday ? 0 : 1,
        RaceShop => CheckIsShowNotice(),
        MallShop => Kept(MysteryShop) >= 1 ? 1 : CheckIsShowNotice(),
        MsgCount => MsgBoxDataManager.GetInstance().InvatationCount(),
        MoxiFacebookActicity => 0,
        _ => Kept(kind),
    };

    private int Kept(RedPointinfoType kind) => _redPointDataDic.GetValueOrDefault(kind);

    private bool Keep(RedPointinfoType kind, int count, bool refresh)
    {
        _redPointDataDic[kind] = count;
        if (refresh)
            UpdateRedPointCtrlWithInfoType(kind);
        return true;
    }

    private bool CountNewCards(RedPointinfoType people, int change, bool refresh)
    {
        var total = Kept(SageBookNewCardTip) + change;
        Keep(SageBookNewCardTip, total, refresh);
        Keep(HandBookNewCardTip, total, refresh);
        return Keep(people, Kept(people) + change, refresh);
    }

    private void KeepCounts(object? reply)
    {
        var counts = reply as MessageMap ?? [];
        foreach (var key in counts.Keys)
        {
            if (int.TryParse(key, out var kind))
                _redPointDataDic[(RedPointinfoType)kind] = counts.TryGetValue<int>(key);
        }
        UpdateRedPointCtrl();
    }
}
