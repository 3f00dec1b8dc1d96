using Arvenhold.Client.Shell;

namespace BattleLogic;

// The state of line and frame rate, what goes onto the players' panels, and the tip for a unit that is clicked.
public partial class BattleFieldUIController
{
    private const string WifiPath = "BuildOut/SceneTemplates/Wifi.template";
    private const float updateInterval = 0.5f;

    private const int SlowPing = 301, LostPing = 10000, SmoothFrameRate = 25;

    /// <summary>They show while the player has the column of buttons open.</summary>
    public Text lbPing = null!, lbFps = null!;

    /// <summary>The edge of the field on which units' tips lie.</summary>
    public UIRect TipTarget = null!;

    public Slider Balance = null!;
    public LeadStrip Lead = null!;

    /// <summary>Under the clock.</summary>
    public Text Progress = null!;

    /// <summary>
    /// In a lesson, in the story and against a legend the sides are unlike, and some battles are won without a crystal: the strip would
    /// mislead.
    /// </summary>
    private static bool CanLead => Players.CurBattleMode
        is not (BattleMode.GuideTrain or BattleMode.Stage or BattleMode.ExhibitionMatch or BattleMode.FB2V1);

    private SceneObject? _wifiLogo;
    private BattlePingStatistics? _pinStatistics;
    private double lastInterval = Clock.RealTime;
    private int frames;
    private readonly Outlook _outlook = new();

    /// <summary>Says how far a story's battle has come, until the next such word.</summary>
    public void ShowProgress(string words)
    {
        Progress.SetText(words);
        Progress.SceneObject.Parent!.Active = true;
    }

    public void ShowWifiWarning(bool isShow)
    {
        if (isShow)
            ZrAnimFade.ShowFadeIn(_wifiLogo ??= LogicUtils.AddSceneObjectChild(SceneObject, WifiPath)!);
        else if (_wifiLogo != null)
            ZrAnimFade.ShowFadeOut(_wifiLogo);
    }

    public void SendPingStatistics(BattleMode mode, string battleId) => _pinStatistics?.SendDataToServer(mode, battleId);

    public void SetPlayerCardsCount(BattlePlayerCtrl player) => PanelOf(player.Faction)?.SetPlayerCardsCount(player);

    public void SetBossHealthPoint(ArmyBaseModel model)
    {
        PanelOf(model.Faction)?.SetBossHealthPoint(model);
        WeighSides();
    }

    public void ShowTowerHealth(ArmyBaseModel tower)
    {
        PanelOf(tower.Faction)?.ShowTowerHealth(tower);
        WeighSides();
    }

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
        if (CanLead)
        {
            _outlook.LookAtField();
            Lead.Tells = Lead.Tells || Outlook.HaveMet;
            WeighSides();
        }
        double fps = frames / elapsed;
        (frames, lastInterval) = (0, Clock.RealTime);
        ShowState(lbFps, $"FPS:\n{fps:0}", fps >= SmoothFrameRate);
    }

    private static void ShowState(Text label, string state, bool isGood)
    {
        label.SetText(state, useHinduNumber: false);
        label.Color = Theme.Color(isGood ? "text-second" : "bad");
    }

    /// <summary>
    /// Who is winning: the strip below the clock is about as blue as the own side's chance to win is good.
    /// </summary>
    private void WeighSides()
    {
        if (LocalPlayer == null || OpponentPlayer == null || !Lead.Tells)
            return;
        Tween.KillAll(Balance);
        Balance.TweenValue(_outlook.ChanceOf(LocalPlayer, OpponentPlayer, Field), 0.5f);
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
        if (click.used || BattleFieldController.inst?.ManualCardPlayCtrl is { IsHoldingCard: true })
            return;
        if (BattleFieldController.inst?.MainCamera.OrNull() is not { } camera
            || !Physics.Raycast(camera.ScreenPointToRay(click.position), out var hit)
            || hit.SceneObject.Get<ArmyBaseModel>() is not { view.IsHidden: false, CardModel: var card } unit)
            return;

        UnitTip.Show(unit, $"{card.SimpleSkillDesc}\n{UnitWords.Of(unit)}".TrimStart(), TipTarget, isHint: false);
    }
}
