/*
 * Decides what the start and back buttons do. A start passes the legend hall's lock and the rank
 * warning, then EnterGame asks for the selected deck and StartWith checks it and creates the
 * match. _isClickStartBattleBtn is set while that request is out, so a second click has no effect.
 * The callbacks for start and cancel are shared by the ways out, and running one of them drops
 * both.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

// The two ways out: into the battle, past a warning perhaps, or back.
public partial class StageBattleInfoSceneCtrl
{
    private const string RankedBattleId = "2";

    private BattleMode _currentMode = BattleMode.Stage;
    private StageBattleEntrance _stageBattleEntrance;
    private bool _isLegendHallUnlocked, _isClickStartBattleBtn;
    private string _legendUnlockTip = "", _robberStageBattleId = "";
    private ZrCallBackVoid? _startBattlerCallBack, _cancelBattleCallBack;

    /// <summary>The warning's text while one is due.</summary>
    private string? _battleAlert;

    /// <summary>
    /// The lock is checked before the warning, and only for battles entered from the legend hall.
    /// While a start is pending, the warning is skipped and EnterGame returns at once.
    /// </summary>
    public void OnStartBtnClick()
    {
        if (_stageBattleEntrance == StageBattleEntrance.LegendHall && !_isLegendHallUnlocked)
            AlertManager.ShowModalWithOnlyOk(_legendUnlockTip, null);
        else if (_battleAlert != null && !_isClickStartBattleBtn)
            Warn(_battleAlert);
        else
            EnterGame();
    }

    public void OnLatterBtnClick()
    {
        CallOnce(_cancelBattleCallBack);
        App.inst.defaultPanel.GetInChildren<PVEStageCtrl>()?.NPCPanelCtrl.RefreshLocalStageNPCInfo();
        SceneObject.OrNull()?.Destroy();
    }

    public void clearAllCallBack()
    {
        _startBattlerCallBack = null;
        _cancelBattleCallBack = null;
    }

    /// <param name="info">A rank level, "#" and a text. Anything else is no warning.</param>
    private void CheckNeedShowAlert(string info)
    {
        // For "5#Train first" a player of rank level 4 is warned and one of level 5 is not. The
        // split stops after two parts, so the text itself may contain "#".
        if (info.Split('#', 2) is [var level, var text] && int.TryParse(level, out int threshold)
            && Player.LocalPlayer.RankLevel < threshold && _stageBattleEntrance != StageBattleEntrance.PassedBattle
            && !AlertWhenEnterBattleCtrl.IsSilenced(StageBattleId))
            _battleAlert = text;
    }

    /// <summary>
    /// Confirm leads to the ranked battle and cancel goes on into this one. Cancel calls EnterGame
    /// directly because OnStartBtnClick would only bring the warning up again.
    /// </summary>
    private void Warn(string text) => AlertWhenEnterBattleCtrl.GetAlert().Init(
        text, "tutorial_npc4.png", LangDicStageBattleInfo.toRank.value, LangDicStageBattleInfo.continue_.value,
        showConfirmBtn: true, showCancelBtn: true, showCloseBtn: true, GoToRanked, EnterGame, StageBattleId);

    private void GoToRanked()
    {
        CallOnce(_cancelBattleCallBack);
        Scenes.Open(Scenes.PVPScene, new MessageMap { ["stagebattleid"] = RankedBattleId });
    }

    private void EnterGame()
    {
        if (_isClickStartBattleBtn || MatchScene.inst != null)
            return;
        _isClickStartBattleBtn = true;
        CorpsSystem.GetInstance().GetSelectedCorpsByCorpType(
            Battle.CorpRule!.Id, deck => StartWith(deck as CorpsModel), _ => _isClickStartBattleBtn = false);
    }

    private void StartWith(CorpsModel? deck)
    {
        if (this == null)
            return;

        // Free again whatever follows: a match that fails leaves the player in this dialog.
        _isClickStartBattleBtn = false;
        // If 30 cards are needed, a deck of 29 is turned down and one of 30 passes. The option
        // waives the count, but not a missing deck.
        if (deck == null || (deck.CardCount < Battle.NeedCardCount && !BattleOptions.instance.ignoreCheckTeamFinish))
        {
            AlertManager.ShowMini(deck == null
                ? LangDicStageBattleInfo.noCorpsSelected.value
                : LangDicStageBattleInfo.corpsCountTip.Format(Battle.NeedCardCount));
            return;
        }

        MatchScene.CreateMatchScene(new MatchSceneData(StageBattleId, _currentMode, Player.LocalPlayer.PlayerID,
            selectedCorpsId: deck.CorpsId, battleEntrance: (int)_stageBattleEntrance,
            robberStageBattleId: _robberStageBattleId), false);
        CallOnce(_startBattlerCallBack);
    }

    /// <summary>
    /// Clearing both fields keeps a started battle from being reported as cancelled later. A null
    /// callback returns first and clears nothing.
    /// </summary>
    private void CallOnce(ZrCallBackVoid? callback)
    {
        if (callback == null)
            return;
        callback();
        clearAllCallBack();
    }
}
