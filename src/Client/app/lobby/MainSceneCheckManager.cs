using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>The lobby's pop-ups: asks the server which are due, and shows them one after another.</summary>
public sealed class MainSceneCheckManager
{
    private const int HighestQuietLevel = 2, MysteryShopTab = 40;
    private const string LogonCountKey = "LogonCount";

    private readonly Queue<(CheckType Type, object? Data)> _dataList = [];
    private string _dailyMissionPram = "";
    private bool _isRunning, _isClosed, _hasToldOfSupplies;

    public enum CheckType { DailyMission, MesteryRefresh, Comment, Supplies, Notice, HadKGRoom }

    private static string Today => ValueText.Of(Clock.Now.Day);

    /// <summary>The day of the latest login, and the number of logins on that day.</summary>
    private static (string Day, string Count) Logons =>
        Cookie.GetPrivate(LogonCountKey, "-1;0")!.Split(';') is [var day, var count] ? (day, count) : ("-1", "0");

    /// <summary>Starts a run, unless one is under way.</summary>
    /// <param name="dailyMissionPram">The lobby's scene parameter; the last one that was not empty counts.</param>
    public void Check(object? dailyMissionPram)
    {
        if (_isClosed || Player.ForceGetLocalPlayer().Level <= HighestQuietLevel || GuideSystem.GetInstance().IsInGuide)
            return;
        if (dailyMissionPram is not (null or ""))
            _dailyMissionPram = ValueText.Of(dailyMissionPram);

        // The lobby is still the current screen for a moment after a logout.
        if (_isRunning || !RpcClient.inst.IsVerified)
            return;

        _isRunning = true;
        bool wantsNotice = CheckIsShowNotice();
        RpcClient.For(this).Rpc("main.logic_main_scene.on_mainSceneCheck",
            new MessageMap { ["productId"] = AppBuildInfo.productId, ["isShowNotice"] = wantsNotice ? "1" : "0" },
            reply => Begin(reply as MessageMap, wantsNotice),
            error =>
            {
                Log.Error(error);
                Finish();
            });
    }

    /// <summary>Shows the next pop-up that is due, or ends the run. Each pop-up calls this as it closes.</summary>
    public void Show()
    {
        while (_dataList.TryDequeue(out var entry))
        {
            if (Open(entry.Type, entry.Data))
                return;
        }
        Finish();
    }

    public void Finish()
    {
        _dataList.Clear();
        _isRunning = false;
    }

    /// <summary>The lobby is gone: nothing more is shown.</summary>
    public void Close()
    {
        _isClosed = true;
        Finish();
    }

    public static bool CheckIsShowNotice() => Remember("LastLogonDay", "0", Today);

    public static bool CheckIsShowKGRoomTip(string roomId) => Remember("hadKGRoomId", "0", roomId);

    /// <returns>Whether the value is new.</returns>
    private static bool Remember(string key, string fallback, string value)
    {
        if (Cookie.GetPrivate(key, fallback) == value)
            return false;
        Cookie.SetPrivate(key, value);
        return true;
    }

    private void Begin(MessageMap? reply, bool wantsNotice)
    {
        if (_isClosed)
            return;
        string room = reply.TryGetValue<string>("hadKG"), url = reply.TryGetValue<string>("url");
        Add(wantsNotice, CheckType.Notice, reply?.GetValueOrDefault("notice"));
        Add(reply.TryGetValue<int>("dailyMissionCount") > 0, CheckType.DailyMission);
        Add(room != "", CheckType.HadKGRoom, room);
        Add(url != "", CheckType.Comment, url);
        Add(reply.TryGetValue<bool>("isHadRefresh"), CheckType.MesteryRefresh);
        Add(reply.TryGetValue<bool>("hadSupplies"), CheckType.Supplies);
        Show();

        void Add(bool isDue, CheckType type, object? data = null)
        {
            if (isDue)
                _dataList.Enqueue((type, data));
        }
    }

    /// <returns>False when this pop-up has had its turn for today.</returns>
    private bool Open(CheckType type, object? data) => type switch
    {
        CheckType.Notice => ShowNotice(data),
        CheckType.DailyMission => CheckDailyMission(),
        CheckType.HadKGRoom => ShowKGRoomTip((string)data!),
        CheckType.Comment => CheckComment((string)data!),
        CheckType.MesteryRefresh => CheckMesteryRefresh(),
        CheckType.Supplies => CheckSupplies(),
        _ => false,
    };

    private bool ShowNotice(object? notices)
    {
        if (notices is not (List<object?> and [MessageMap notice, ..]))
            return false;
        DialogManager.ShowStoryBox(
            notice.TryGetValue<string>("content"), notice.TryGetValue<string>("title"), Show);
        return true;
    }

    private bool CheckDailyMission()
    {
        if (_dailyMissionPram != MainScene.FromLogOn || !Remember("LastShowDailyMissionDay", "-1", Today))
            return false;
        DailyMissionCtrl.GetDailyMission().Init(Show);
        return true;
    }

    // The player is wanted elsewhere, so the rest of the run is dropped.
    private bool ShowKGRoomTip(string roomId)
    {
        // Whoever is just being asked something else hears of it on the next visit.
        if (AlertBox.GetInstance() is { WaitsForOk: true } || !CheckIsShowKGRoomTip(roomId))
            return false;
        AlertManager.ShowModalWithOnlyOk(LangDicKnockoutGame.matchHasBegun.value, () =>
        {
            Finish();
            Scenes.Open(Scenes.KnockoutGameScene);
        });
        return true;
    }

    private bool CheckComment(string url)
    {
        if (Logons.Count != "2")
            return false;
        Cookie.SetPrivate(LogonCountKey, Logons.Day + ";3");
        return Suggest(LangDicMysteryTip.commentTip2.value, () => Comment(url));
    }

    private bool CheckMesteryRefresh() =>
        Suggest(LangDicMysteryTip.talkInfo.value, () => Scenes.Open(Scenes.MallScene, MysteryShopTab));

    // The letter stays until it is claimed, and every turn of a page begins a run.
    private bool CheckSupplies()
    {
        if (_hasToldOfSupplies || Logons.Count != "1")
            return false;
        _hasToldOfSupplies = true;
        return Suggest(LangDicMysteryTip.suppliesTip.value, () => Scenes.Open(Scenes.MailBoxScene));
    }

    private bool Suggest(string tip, ZrCallBackVoid goNow)
    {
        MysteryTipCtrl.Show(tip, isBlack: false, showNowBtn: true, showLaterBtn: true, goNow, Show);
        return true;
    }

    private static void Comment(string url)
    {
        Application.OpenAddress(url);
        RpcClient.inst.RpcWithoutBack("main.logic_comment.on_comment", null);
    }
}
