/*
 * Turns a button id or a key into the action it runs. UpdateBtnData gives each button the result
 * of ActionOf(id), while key presses arrive through an input event that a group joins when it is
 * enabled with AnswersShortcuts set. Both maps lead to static handlers, which open scenes, dialogs
 * or the advertisement offer. That offer runs in steps: a server check, a box with two choices,
 * then a report to the server once an ad or a share is done.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Shell;

public sealed partial class HeadBannerBtnGroupCtrl
{
    /// <summary>Set on one of the bar's two groups, so that a key acts once.</summary>
    public bool AnswersShortcuts;

    public static void OnBtnClickLuckyPool() => Scenes.Open(Scenes.LuckyPool);

    public static void OnBtnClickDaily() => DailyMissionCtrl.GetDailyMission().Init(null);

    public static void OnBtnClickOpenBox()
    {
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        Scenes.Open(Scenes.OpenBoxScene);
    }

    public static void OnBtnClickArmyGroup() =>
        Scenes.Open(Scenes.CorpsNewScene, new Dictionary<string, object?> { ["to"] = "corps", ["stagebattleid"] = "2" });

    public static void OnBtnClickReport()
    {
        Cookie.SetPrivate("reportOptionTag", "0");
        Cookie.SetPrivate("wonderfulReportRankLevel", "0");
        Scenes.Open(Scenes.ReportScene);
    }

    public static void OnClickMail() => Scenes.Open(Scenes.MailBoxScene);

    public static void OnClickFriends() => Scenes.Open(Scenes.FriendScene);

    public static void OnClickSetting() => DialogManager.ShowSettingBox();

    public static void OnClickAds() => RpcClient.inst.RpcWait("main.logic_ads.on_checkShowAds", null, OfferAd, error =>
    {
        Log.Error(error);
        AlertManager.ShowMini("SERVER_ERROR");
    });

    public static void OnAdsFinish() => RpcClient.inst.RpcWithoutBack("main.logic_ads.on_adsFinish", null);

    public static void OnShareFinish(bool isSuccess)
    {
        // A successful share is reported through the same call as a finished ad; a failed one only
        // shows its message.
        if (isSuccess)
            OnAdsFinish();
        AlertManager.ShowMini((isSuccess ? LangDicCommon.shareSuccesss : LangDicCommon.shareFail).value);
    }

    protected override void OnEnabled()
    {
        // The flag is read only here, so setting it on a group that is already enabled has no
        // effect until the next enabling.
        if (AnswersShortcuts)
            InputManager.ClickRightMenuBtnEvent += OnShortcut;
    }

    /// <summary>
    /// Needs no look at the flag, since removing a handler that was not added does nothing.
    /// </summary>
    protected override void OnDisabled() => InputManager.ClickRightMenuBtnEvent -= OnShortcut;

    /// <summary>
    /// An unknown id gives null, which is handed to the button as its action. Ids "8" and "9" are
    /// filtered out by UpdateBtnData beforehand.
    /// </summary>
    private static ZrCallBackVoid? ActionOf(string id) => id switch
    {
        "1" => OnBtnClickLuckyPool,
        "2" => OnBtnClickDaily,
        "4" => OnBtnClickOpenBox,
        "5" => OnBtnClickArmyGroup,
        "6" => OnBtnClickReport,
        "7" => OnClickMail,
        "10" => OnClickFriends,
        "11" => OnClickAds,
        _ => null,
    };

    private static ZrCallBackVoid? ActionOf(KeyCode key) => key switch
    {
        KeyCode.B => OnBtnClickOpenBox,
        KeyCode.G => OnBtnClickArmyGroup,
        KeyCode.M => OnClickMail,
        KeyCode.R => OnBtnClickReport,
        KeyCode.F12 => OnClickSetting,
        _ => null,
    };

    private void OnShortcut(KeyCode key) => ActionOf(key)?.Invoke();

    private static void OfferAd(object? reply)
    {
        // A reply of another shape ends the offer without a message.
        if (reply is not MessageMap offer)
            return;
        int count = offer.TryGetValue<int>("count");
        if (count < 1)
        {
            AlertManager.ShowMini(LangDicAds.cantShowTip.value);
            return;
        }

        var sharing = App.inst.zrShareSDK;
        var rewards = ResBoxSystem.GetInstance().getBoxResData(offer.GetValueOrDefault("res") as List<object?>);
        AlertBoxWithResCtrl.GetBox().Show(LangDicAds.normalTip.Format(count), rewards,
            () => RewardAds.inst?.ShowAd(OnAdsFinish), () => sharing.ShareToWeChat(OnShareFinish), null,
            !LogicUtils.IsCloseShareBtn());
    }
}
