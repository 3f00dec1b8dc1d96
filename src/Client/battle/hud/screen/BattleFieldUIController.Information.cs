namespace BattleLogic;

// The state of line and frame rate, what goes onto the players' panels, and the tip for a unit that is clicked.
public partial class BattleFieldUIController
{
    private const string WifiPath = "BuildOut/SceneTemplates/Wifi.template";
    private const float updateInterval = 0.5f;

    /// <summary>Stands in the records of units that were never given a description.</summary>
    private const string NoSkill = "testSkillsimple_desc";

    private const int SlowPing = 301, LostPing = 10000, SmoothFrameRate = 25;

    public Text lbPing = null!, lbFps = null!;

    /// <summary>The space in which units' tips are placed.</summary>
    public UIRect TipTarget = null!;

    private SceneObject? _wifiLogo;
    private AutoSizeTipBoxCtrl? _unitTip;
    private BattlePingStatistics? _pinStatistics;
    private double lastInterval = Clock.RealTime;
    private int frames;

    public void ShowWifiWarning(bool isShow)
    {
        if (isShow)
            ZrAnimFade.ShowFadeIn(_wifiLogo ??= LogicUtils.AddSceneObjectChild(SceneObject, WifiPath)!);
        else if (_wifiLogo != null)
            ZrAnimFade.ShowFadeOut(_wifiLogo);
    }

    public void SendPingStatistics(BattleMode mode, string battleId) => _pinStatistics?.SendDataToServer(mode, battleId);

    public void SetPlayerCardsCount(BattlePlayerCtrl player) => PanelOf(player.Faction)?.SetPlayerCardsCount(player);

    public void SetBossHealthPoint(ArmyBaseModel model) => PanelOf(model.Faction)?.SetBossHealthPoint(model);

    /// <summary>Where two share a side, its statuses are shown on the teammate's panel.</summary>
    public BuffItemCtrl ShowSkillAffectBuffIcon(ArmyStatus status, BattleTeam team) =>
        BuffItemCtrl.Show(BuffAnchorOf(team), status);

    public Transform BuffAnchorOf(BattleTeam team) =>
        (team != Players.SelfTeam ? OpponentPlayer : LocalFriendPlayer ?? LocalPlayer).BuffAnchorFor;

    protected override void OnUpdate()
    {
        frames++;
        double elapsed = Clock.RealTime - lastInterval;
        if (elapsed <= updateInterval)
            return;
        double fps = frames / elapsed;
        frames = 0;
        lastInterval = Clock.RealTime;
        ShowState(lbFps, $"FPS:\n{fps:0}", fps >= SmoothFrameRate);
    }

    private static void ShowState(Text label, string state, bool isGood)
    {
        label.SetText(state, useHinduNumber: false);
        label.Color = isGood ? Color.Green : Color.Red;
    }

    /// <summary>A unit's tip and the question about giving up lie over the screen, and would outlast the battle.</summary>
    public void CloseBoxes()
    {
        _unitTip.OrNull()?.SceneObject.Destroy();
        if (AlertBox.GetInstance() is { SceneObject.Active: true } box && box.onOk == GiveUp)
            box.Hide();
    }

    private BattleFieldPlayerUICtrl? PanelOf(CardFaction faction) => faction switch
    {
        CardFaction.Local => LocalPlayer,
        CardFaction.Teammate => LocalFriendPlayer,
        CardFaction.Opponent => OpponentPlayer,
        _ => null,
    };

    private void BattleNet_OnPingChanged(int ping)
    {
        ShowState(lbPing, ping >= LostPing ? ">9999ms" : $"{ping}ms", ping < SlowPing);
        _pinStatistics?.UpdatePing(ping);
    }

    /// <summary>Not for the click that plays a card, whichever of the two hears it first.</summary>
    private void ShowUnitTip(PointerEventData click)
    {
        if (click.used || BattleFieldController.inst is not { IsBattleCompleted: false } field
            || field.ManualCardPlayCtrl is { IsHoldingCard: true })
            return;
        if (field.MainCamera.OrNull() is not { } camera
            || !Physics.Raycast(camera.ScreenPointToRay(click.position), out var hit)
            || hit.SceneObject.Get<ArmyBaseModel>() is not { view.IsHidden: false, CardModel: var card }
            || card.SimpleSkillDesc is "" or NoSkill)
            return;

        var place = TipTarget.Transform.PointToLocal(BattleSpace.At(click.position));
        _unitTip = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _unitTip.ShowByInputPosition(
            place, card.Name, card.SimpleSkillDesc, posSpace: new Vector2(0, 200), canClick: false, useSelectable: true);
    }
}
