using Arvenhold.Client.Shell;

namespace BattleLogic;

// The state of line and frame rate, what goes onto the players' panels, and the tip for a unit that is clicked.
public partial class BattleFieldUIController
{
    private const string WifiPath = "BuildOut/SceneTemplates/Wifi.template";
    private const float updateInterval = 0.5f;

    // For the strip below the clock. A first soldier alone is no lead yet.
    private const float CampCounts = 1.8f, ArmyCounts = 0.45f, GreatestLead = 0.94f, SmallArmy = 400;

    /// <summary>The power that stretches the strip's middle, where a lead of a few points would hide under its mark.</summary>
    private const float SmallLeadsShow = 0.65f;

    private const int SlowPing = 301, LostPing = 10000, SmoothFrameRate = 25;

    public Text lbPing = null!, lbFps = null!;

    /// <summary>The space in which a unit's tip is placed.</summary>
    public UIRect TipTarget = null!;

    public Slider Balance = null!;

    private SceneObject? _wifiLogo;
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
        WeighSides();
        double fps = frames / elapsed;
        (frames, lastInterval) = (0, Clock.RealTime);
        ShowState(lbFps, $"FPS:\n{fps:0}", fps >= SmoothFrameRate);
    }

    /// <summary>Quiet for all who do not look for it.</summary>
    private static void ShowState(Text label, string state, bool isGood)
    {
        label.SetText(state, useHinduNumber: false);
        label.Color = Theme.Color(isGood ? "text-second/0.35" : "bad/0.5");
    }

    /// <summary>
    /// Who is winning: the strip below the clock is the more blue, the further the own side leads. A lost tower decides more than a
    /// larger army on the field, which only has its chance still.
    /// </summary>
    private void WeighSides()
    {
        if (LocalPlayer == null || OpponentPlayer == null)
            return;
        float camp = LocalFriendPlayer is { } friend ? (LocalPlayer.CampShare + friend.CampShare) / 2 : LocalPlayer.CampShare;
        float lead = CampCounts * (camp - OpponentPlayer.CampShare)
            + ArmyCounts * Lead(ArmyOf(CardFaction.Local), ArmyOf(CardFaction.Opponent));
        float shown = MathF.CopySign(Math.Min(MathF.Pow(Math.Abs(lead), SmallLeadsShow), GreatestLead), lead);
        Tween.KillAll(Balance);
        Balance.TweenValue((1 + shown) / 2, 0.5f);

        static float Lead(float own, float other) => own + other > 0 ? (own - other) / (own + other + SmallArmy) : 0;
    }

    /// <summary>How strong the side's troops and heroes are.</summary>
    internal static float ArmyOf(CardFaction side)
    {
        float strength = 0;
        foreach (var unit in ArmyHelper.GetFriends(side, onlyAlive: true))
        {
            if (!unit.IsStructure)
                strength += MathF.Sqrt(unit.Hp * unit.Strength);
        }
        return strength;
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
            || hit.SceneObject.Get<ArmyBaseModel>() is not { view.IsHidden: false, CardModel: var card }
            || card.SimpleSkillDesc is null or "" or "testSkillsimple_desc")
            return;

        TipTarget.ScreenToLocal(click.position, App.inst.defaultCamera, out var point);
        AutoSizeTipBoxCtrl.GetAutoSizeTipBox().ShowByInputPosition(
            point.WithZ(0), card.Name, card.SimpleSkillDesc, posSpace: new Vector2(0, 200), canClick: false, useSelectable: true);
    }
}
