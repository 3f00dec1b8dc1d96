/*
 * Draws the player's level, experience and gold as the record holds them, then lays the battle's
 * gains from the settlement over them. ShowDialog runs both steps in that order, so a page without
 * a settlement still shows the old figures. GetSettlement fills rankSettlementData, from which
 * ShowOutputInfo and ShowLvUpTip work out the new ones. Rewards that have no place here are queued
 * with FinallyDialogManager as later pages. Meanwhile AnimShow plays the entrance, and a tap
 * through CloseDialog first ends it and only then moves on.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shop;

namespace BattleLogic;

/// <summary>
/// The first page of a result: the verdict, experience and gold. It reads the player's record and never writes it.
/// </summary>
public sealed class CommonFinallyDialog : CommonBaseFinallyDialog
{
    private const float LandingSeconds = 0.2f;
    private const string HeadFrameEffect = "BuildOut/Art/Effect_Q38/ef_ui_touxiangkuang_4.template";

    public SceneObject PlayerHeadParent = null!, HeadFrameEffParent = null!, LevelUpEffParent = null!;
    public SceneObject ResultObj = null!, AwardsObj = null!;
    public RawImage BattleResultImg = null!;
    public Text ResultWord = null!, PlayerName = null!, PlayerLv = null!, PlayerCoin = null!;
    public Text AddExp = null!, CurrentExp = null!, LvUpNeedExp = null!, AddCoin = null!;
    public Slider ExpBar = null!, CoinBar = null!;

    /// <summary>
    /// Holds the verdict's landing and both bars, so that InterruptAnimation can bring them to
    /// their end together.
    /// </summary>
    private readonly List<Tween> _tweenerList = [];
    private bool _isInAnimation = true;

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        // The base call comes first because it sets _localPlayer, which the lines below and
        // OwnEntry read.
        base.ShowDialog(battleResult, settlementData);
        ResultBanner.Show(battleResult, BattleResultImg, ResultWord);
        PlayerHeadshotCtrl.GetHeadshotAndShow(PlayerHeadParent, PlayerHeadshotData.Of(_localPlayer.model));
        LogicUtils.AddSceneObjectChild(HeadFrameEffParent, HeadFrameEffect);
        PlayerName.SetText(_localPlayer.PlayerNickname);
        PlayerCoin.SetText(ValueText.Of(_localPlayer.UserGoldCoin));
        ShowLevel(_localPlayer.Level, _localPlayer.Experience, _localPlayer.NextNeedExp);
        StartTask(AnimShow());

        // An empty or missing list raises the alert, while a list that merely lacks this player's
        // entry leaves the old figures without a word.
        if (settlementData is not List<object?> { Count: > 0 })
            AlertManager.ShowMini(LangDicFinallyDialog.settlementFailTip.value);
        else if (OwnEntry(settlementData) is { } own)
            GetSettlement(own);
    }

    public override void CloseDialog(ZrCallBackVoid? closeCallBack)
    {
        if (_isInAnimation)
            InterruptAnimation();
        else
            closeCallBack?.Invoke();
    }

    /// <summary>
    /// Runs at the end of AnimShow as well as on a tap. The tweens are completed, not just stopped,
    /// so the bars stand at their final values, and only from here on does CloseDialog call back.
    /// </summary>
    public void InterruptAnimation()
    {
        StopTasks();
        _tweenerList.ForEach(tween => tween.Kill(complete: true));
        ResultObj.Active = AwardsObj.Active = true;
        ResultObj.Transform.LocalScale = Vector3.One;
        _isInAnimation = false;
    }

    private static string Gain(int amount) => amount == 0 ? "" : "+" + ValueText.Of(amount);

    private IEnumerator AnimShow()
    {
        yield return Wait.Seconds(1);
        ResultObj.Active = true;
        // The verdict starts at five times its size and lands at its own within 0.2 seconds; the
        // page counts as animated for about two seconds in all.
        ResultObj.Transform.LocalScale = new Vector3(5);
        _tweenerList.Add(ResultObj.Transform.TweenScale(1, LandingSeconds).WithEase(Ease.InCirc));
        yield return Wait.Seconds(1);
        InterruptAnimation();
    }

    private void GetSettlement(MessageMap entry)
    {
        var data = rankSettlementData;
        var system = ResBoxSystem.GetInstance();
        var rewards = system.getBoxResData(entry.GetValueOrDefault("output") as List<object?>);
        // Gold is counted on this page, so it is moved out of the rewards, and the dialog queued
        // below shows only what remains.
        data.OutputList.AddRange(rewards.Where(reward => reward.boxResType == ResType.Gold));
        rewards.RemoveAll(reward => reward.boxResType == ResType.Gold);
        if (rewards.Count > 0)
            FinallyDialogManager.GetInstance()?.AddExtraPage(() => ShowResDialogCtrl.GetShowResDialog().Show(rewards));

        data.Mode = BattlePlayerManager.inst.CurBattleMode;
        data.OldExp = entry.TryGetValue<int>("oldExp");
        data.AddExp = entry.TryGetValue<int>("addExp");
        if (entry.GetValueOrDefault("newNextNeed") is MessageMap next)
        {
            data.NextNeedExp = next.TryGetValue<int>("needExp");
            data.MaxLv = next.TryGetValue<int>("maxLv", data.MaxLv);
            data.LevelUpTime = next.TryGetValue<string>("levelModifyTime");
            if (next.GetValueOrDefault("specialGuide") is { } unlocked)
                data.UnlockData = GuideSystem.GetInstance().GetUnlockTipData(unlocked);
        }

        if (entry.GetValueOrDefault("boxData") is List<object?> { Count: > 0 } boxes)
            system.ShowResDialog(boxes);
        // Needs the mode, experience and gold set above. It also comes before the tips below, so
        // an unlock from a level-up is queued ahead of them.
        ShowOutputInfo(isHadOutput: entry.ContainsKey("output"));
        FinallyDialogManager.GetInstance()?.AddExtraTips(
            [.. ExtraTipShowCtrl.GetExtraTipDataList(entry),
                .. ExtraTipShowCtrl.GetExtraTipDataList(BattleNet.inst.BattleAchieveInfo)]);
    }

    private void ShowOutputInfo(bool isHadOutput)
    {
        var data = rankSettlementData;
        // Training never shows gains, and a stage shows them only if it was not lost and the entry
        // has an output key, even one with an empty list.
        if (data.Mode == BattleMode.GuideTrain
            || (data.Mode == BattleMode.Stage && (_result == BattleResult.Fail || !isHadOutput)))
        {
            AddExp.SceneObject.Active = ExpBar.SceneObject.Active = false;
            AddCoin.SceneObject.Active = CoinBar.SceneObject.Active = false;
            return;
        }

        // Must precede ShowLevel, which empties this text again at the highest level.
        AddExp.SetText(Gain(data.AddExp));
        int gold = data.OutputList.Sum(reward => reward.count);
        AddCoin.SetText(Gain(gold));
        PlayerCoin.SetText(ValueText.Of(_localPlayer.UserGoldCoin + gold));
        // Reaching the need exactly is already a level-up. With 80 before, 30 gained and 100
        // needed, 110 is enough, and ShowLvUpTip shows the next level with 110 - 100 = 10; a gain
        // of 10 would show 90 of 100.
        if (_localPlayer.Level == _localPlayer.model.MAXLV || data.OldExp + data.AddExp < _localPlayer.NextNeedExp)
            ShowLevel(_localPlayer.Level, _localPlayer.Experience + data.AddExp, _localPlayer.NextNeedExp);
        else
            ShowLvUpTip();

        // ShowLevel has already put the bar at its goal, so that value is kept, the bar emptied
        // and then filled up to it within a second.
        float share = ExpBar.Value;
        ExpBar.Value = CoinBar.Value = 0;
        _tweenerList.AddRange(ExpBar.TweenValue(share, 1), CoinBar.TweenValue(1, 1));
    }

    private void ShowLvUpTip()
    {
        var (data, level) = (rankSettlementData, _localPlayer.Level);
        ZrAnalytics.LogEvent("zr_event_level_up", _localPlayer.UserID, level + 1, data.LevelUpTime);
        LogonUC.SubmitRoleDataByPlayerModel(true);
        ShowLevel(level + 1, _localPlayer.Experience + data.AddExp - _localPlayer.NextNeedExp, data.NextNeedExp);
        LevelUpEffCtrl.CreateEff(LevelUpEffParent).ShowLevelUp(level, level + 1);
        if (data.UnlockData != null)
            FinallyDialogManager.GetInstance()?.AddExtraTips([ExtraTipShowCtrl.Tip(ExtraTipType.UnlockTip, data.UnlockData)]);
    }

    private void ShowLevel(int level, int experience, int needed)
    {
        bool isHighest = level == _localPlayer.model.MAXLV;
        PlayerLv.SetText(LangDicFinallyDialog.playerLevel.Format(level));
        CurrentExp.SetText(isHighest ? LangDicFinallyDialog.highestLevel.value : ValueText.Of(experience));
        LvUpNeedExp.SetText(isHighest ? "" : "/" + ValueText.Of(needed));
        // The cast keeps the fraction, so 30 of 120 gives 0.25, and a need of zero gives an empty
        // bar instead of a division by zero.
        ExpBar.Value = isHighest ? 1 : needed > 0 ? (float)experience / needed : 0;
        if (isHighest)
            AddExp.SetText("");
    }
}
