/*
 * Announces an unlock in a box with two buttons. ShowUnlockTip saves the target screen in a
 * cookie, which CheckNeedShowSpecialGuide later compares with the screen the player reaches.
 * Accepting refreshes the player's data and then opens the target, leaving the cookie in place;
 * ignoring ends the guide through FinishSpecialGuide, which resets the cookie and tells the
 * server.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

// An unlock comes with a special guide, which stays pending until the player reaches the unlocked screen or waves it away.
public sealed partial class GuideSystem
{
    private const string PendingSceneKey = "SpecialGuideScene";
    private const string NothingPending = "-1";

    /// <summary>Reads a reply's "specialGuide".</summary>
    public UnlockTipData GetUnlockTipData(object? data)
    {
        // Only special_param may be absent, and then reads as "".
        var tip = new RecordReader(data);
        return new UnlockTipData(
            tip.Text("tip"), (UnlockSceneType)tip.Int("targetScene"), tip.Text("name"), tip.Text("iconPath"), isBattleScene: true,
            tip.Text("special_param", ""), tip.IsOne("isShowEff"), tip.IsOne("isShowGuide"), tip.Text("guideId"));
    }

    /// <summary>Announces an unlock and offers to go there.</summary>
    public void ShowUnlockTip(UnlockTipData tipData, ZrCallBackVoid? clickOkCall, ZrCallBackVoid? clickCancelCall)
    {
        if (LogicOptions.instance.ignoreGuide)
            Ignore();
        else
            LangDicCommon.Update(Announce);

        void Announce()
        {
            var scene = ValueText.Of((int)tipData.SceneType);
            // Scene 3 with parameter "5" is saved as "3_5", and without one as "3". The reader
            // splits at the underscore and hands the second piece to its beforeShowGuide callback.
            Cookie.SetPrivate(PendingSceneKey, tipData.SpecialParam == "" ? scene : $"{scene}_{tipData.SpecialParam}");
            AlertManager.ShowUnlockTipBoxWithBtn(
                tipData.Msg, tipData.UnlockName, tipData.IsShowEff ? LangDicCommon.unlock.value : "", tipData.IconPath,
                isLeftTittleMain: true, Accept, Ignore, LangDicCommon.changeToScene.value, LangDicCommon.ignore.value,
                tipData.IsShowEff);
            if (!tipData.IsShowGuide)
                return;
            // Set here because RequestSpecialGuideDataById shows the guide from this field and
            // does not read its startStep.
            CurrentGuideStep = 0;
            RequestSpecialGuideDataById(tipData.GuideId, startStep: 0);
        }

        // The callback and the change of screen wait for the player's data to be updated, and
        // clickOkCall runs before the new screen is opened.
        void Accept() => (tipData.IsBattleScene ? Player.ForceGetLocalPlayer() : Player.LocalPlayer).UpdatePlayerData(() =>
        {
            clickOkCall?.Invoke();
            GoToTargetSceneByType(tipData.SceneType);
        });

        void Ignore()
        {
            // Before the callback, whose next tip may begin a guide of its own.
            CurrentGuideId = int.TryParse(tipData.GuideId, out int id) ? id : 0;
            // Drops the steps filed under CurrentGuideId, hence the assignment above. An id that
            // is not a number becomes 0.
            FinishSpecialGuide();
            clickCancelCall?.Invoke();
        }
    }

    /// <summary>
    /// The editor opens only when the result holds both a deck and its rule; otherwise nothing
    /// happens.
    /// </summary>
    public void GotoEditCorp() => CorpsSystem.GetInstance().GetPlayerSelectedCorp(Player.ForceGetLocalPlayer().PlayerID, result =>
    {
        if (result is MessageMap found && found["corp"] is CorpsModel deck && found["rule"] is CorpsRuleData rule)
            TeamEditCtrl.CreatTeamEditUI(deck, deck.Cards, rule, null, isShowRecommend: true);
    });

    public void GoToTargetSceneByType(UnlockSceneType type)
    {
        // A type without a case here leaves the player on the present screen.
        switch (type)
        {
            case UnlockSceneType.CorpScene:
                Scenes.Open(Scenes.CorpsNewScene, new MessageMap { ["to"] = "corps", ["stagebattleid"] = "2" });
                break;
            case UnlockSceneType.CorpEditScene:
                GotoEditCorp();
                break;
            case UnlockSceneType.MainScene:
                Cookie.SetPrivate("lastPage", "0");
                Cookie.SetPrivate("lastStageId", "-2");
                Scenes.Open(Scenes.MainScene);
                break;
            case UnlockSceneType.BoxPackage:
                Scenes.Open(Scenes.OpenBoxScene);
                break;
        }
    }
}
