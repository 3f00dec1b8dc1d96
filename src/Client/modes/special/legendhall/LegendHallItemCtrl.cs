/*
 * Draws one legend of the hall and turns a click on it into a request for its battle. The static
 * Show creates the item, stores its data, the free battle count and the scene, and only then
 * draws. On a click the item first reports to the scene, which moves the highlight by calling
 * SetSelectedEff on the old and the new item. If the player can pay for a battle,
 * StageBattleSystem then takes over with the legend's data.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A legend in its niche. A click leads to the dialog before its battle.</summary>
public sealed class LegendHallItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/LegendHall/LegendHallItem";
    private const float SelectedScale = 1.2f, SelectedRise = 10, GrowSeconds = 0.3f;

    public SceneObject Content = null!, Bg = null!, LockSign = null!, SelectedEff = null!;
    public RawImage Icon = null!;
    public Text Name = null!;

    /// <summary>
    /// The free battles left when the hall's reply was drawn. It is not counted down here; a new
    /// reply builds new items with a new count.
    /// </summary>
    private int _curBattleCount;
    private LegendHallData _curData = null!;
    private LegendHallSceneCtrl _legendHallScene = null!;

    public static LegendHallItemCtrl Show(SceneObject parent, LegendHallData data, int battleCount, LegendHallSceneCtrl scene)
    {
        var item = LogicUtils.AddChild<LegendHallItemCtrl>(parent, TemplatePath)!;
        item._curData = data;
        item._curBattleCount = battleCount;
        item._legendHallScene = scene;
        item.ShowLegend();
        return item;
    }

    public void SetSelectedEff(bool isActive)
    {
        // A locked legend never stands out, even when the scene asks for it. Scale and height
        // below therefore follow SelectedEff.Active and not the argument.
        SelectedEff.Active = isActive && _curData.IsUnlocked;
        // A tween still running from the last change would pull the scale towards its own end
        // value, so it is stopped first.
        Tween.KillAll(Transform);
        Transform.TweenScale(SelectedEff.Active ? SelectedScale : 1, GrowSeconds);
        Content.Transform.LocalPosition = Vector3.UnitY * (SelectedEff.Active ? SelectedRise : 0);
    }

    /// <summary>True, with a tip, when the player has neither a free battle nor the gold for one.</summary>
    public bool checkLimitStartBattle()
    {
        // The gold counts only without free battles: with none left and a cost of 100, 100 gold is
        // enough and 99 brings the tip.
        if (_curBattleCount > 0 || Player.LocalPlayer.UserGoldCoin >= _curData.CostCoin)
            return false;
        AlertManager.ShowMini(LangDicLegendHall.startBattleLimitTip.Format(_curData.CostCoin));
        return true;
    }

    /// <summary>A locked legend may be looked at too.</summary>
    public void OnClickItem()
    {
        // Runs before the limit check, so an unlocked legend is highlighted even if the player
        // cannot pay for its battle.
        _legendHallScene.RefreshSelectedLegendHallItem(_curData.Id, _curData.IsUnlocked);
        if (checkLimitStartBattle())
            return;
        StageBattleSystem.GetInstance().EnterBattle(_curData.BattleId, new MessageMap
        {
            ["stageBattleEntrance"] = (int)StageBattleEntrance.LegendHall, ["missionId"] = "-1",
            ["battleOutPutResDataForShow"] = _curData.OutPutAwardList, ["battleLimitCount"] = _curBattleCount,
            ["costCoinCount"] = _curData.CostCoin, ["isUnlocked"] = _curData.IsUnlocked, ["unlockTip"] = _curData.UnlockTip,
        });
    }

    private void ShowLegend()
    {
        Name.SetText(_curData.Name);
        ZrResourcesHelper.LoadTextureToRawImage(Icon, $"TalkerHead/{_curData.Icon}.png");
        LockSign.Active = !_curData.IsUnlocked;
        LogicUtils.SetUI2Gray(Bg, LockSign.Active);
        LogicUtils.SetUI2Gray(Icon.SceneObject, LockSign.Active);
    }
}
