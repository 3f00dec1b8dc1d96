using Arvenhold.Client.Shell;

namespace BattleLogic;

// The state of line and frame rate, what goes onto the players' panels, and the tip for a unit that is clicked.
public partial class BattleFieldUIController
{
    private const string WifiPath = "BuildOut/SceneTemplates/Wifi.template";
    private const float updateInterval = 0.5f;

    // For the strip below the clock: how much whole crystals, all towers, a much stronger army and one more card say about who will
    // win, as the battles of robots tell. A first soldier alone is no lead yet.
    private const float CrystalCounts = 5, TowersCount = 1.5f, ArmyCounts = 2, CardCounts = 0.1f, SmallArmy = 1000;

    /// <summary>Who has so many cards more will not need them all.</summary>
    private const int ManyCards = 5;

    /// <summary>How much of a change on the field shows at once. Most of it comes and goes with each blow.</summary>
    private const float ArmyPerUpdate = 0.35f;

    private const int SlowPing = 301, LostPing = 10000, SmoothFrameRate = 25;

    public Text lbPing = null!, lbFps = null!;

    /// <summary>The space in which a unit's tip is placed.</summary>
    public UIRect TipTarget = null!;

    public Slider Balance = null!;
    public LeadStrip Lead = null!;

    /// <summary>In a lesson or in the story the camps are unlike, and some battles are won without a crystal: the strip would mislead.</summary>
    private static bool CanLead => Players.CurBattleMode is not (BattleMode.GuideTrain or BattleMode.Stage);

    private SceneObject? _wifiLogo;
    private BattlePingStatistics? _pinStatistics;
    private double lastInterval = Clock.RealTime;
    private int frames;
    private float _armyLead;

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
        float army = LeadOf(ArmyOf(CardFaction.Local), ArmyOf(CardFaction.Opponent));
        _armyLead = float.Lerp(_armyLead, army, ArmyPerUpdate);
        Lead.Tells |= CanLead && HasFought(CardFaction.Local) && HasFought(CardFaction.Opponent);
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
    /// Who is winning: the strip below the clock is about as blue as the own side's chance to win is good.
    /// </summary>
    private void WeighSides()
    {
        if (LocalPlayer == null || OpponentPlayer == null || !Lead.Tells)
            return;
        float own = LocalFriendPlayer is { } friend ? (CampOf(LocalPlayer) + CampOf(friend)) / 2 : CampOf(LocalPlayer);
        int cards = Math.Clamp(LocalPlayer.CardsLeft - OpponentPlayer.CardsLeft, -ManyCards, ManyCards);
        float lead = own - CampOf(OpponentPlayer) + ArmyCounts * _armyLead + CardCounts * cards;
        Tween.KillAll(Balance);
        Balance.TweenValue(1 / (1 + MathF.Exp(-lead)), 0.5f);

        static float CampOf(BattleFieldPlayerUICtrl player) =>
            CrystalCounts * player.CrystalShare + TowersCount * player.TowersShare;
    }

    private static bool HasFought(CardFaction side)
    {
        foreach (var unit in ArmyFrameBuffer.GetAllArmies())
        {
            if (unit.Faction == side && unit.Hp < unit.MaxHp)
                return true;
        }
        return false;
    }

    private static float LeadOf(float own, float other) => (own - other) / (own + other + SmallArmy);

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

    /// <summary>Which other cards have put the signs there that one sees on a unit, and what these do.</summary>
    private static string TellMarks(ArmyBaseModel unit)
    {
        var cards = from item in unit.StatusManager.LstStatusItems
                    where item.status.effectPath is not ("" or "0")
                    let card = BattleCardManager.inst.GetModelByPrId(item.status.casterData.prid)
                    where card != null && card.CardId != unit.CardModel.CardId && !string.IsNullOrEmpty(card.SimpleSkillDesc)
                    select $"\n{card.Name}{ZrLanguageHelper.Colon}{card.SimpleSkillDesc.Split('\n')[0]}";
        return string.Concat(cards.Distinct());
    }

    /// <summary>Not for the click that plays a card, whichever of the two hears it first.</summary>
    private void ShowUnitTip(PointerEventData click)
    {
        if (click.used || BattleFieldController.inst?.ManualCardPlayCtrl is { IsHoldingCard: true })
            return;
        if (BattleFieldController.inst?.MainCamera.OrNull() is not { } camera
            || !Physics.Raycast(camera.ScreenPointToRay(click.position), out var hit)
            || hit.SceneObject.Get<ArmyBaseModel>() is not { view.IsHidden: false, CardModel: var card } unit
            || card.SimpleSkillDesc is null or "" or "testSkillsimple_desc")
            return;

        TipTarget.ScreenToLocal(click.position, App.inst.defaultCamera, out var point);
        AutoSizeTipBoxCtrl.GetAutoSizeTipBox().ShowByInputPosition(
            point.WithZ(0), card.Name, card.SimpleSkillDesc + TellMarks(unit), posSpace: new Vector2(0, 200), canClick: false, useSelectable: true);
    }
}
