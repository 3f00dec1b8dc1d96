using Arvenhold.Client.Cards;

namespace BattleLogic;

public delegate void OnUsedCard(BattlePlayerCtrl player, CardBaseModel model);

/// <summary>
/// One player's hand, pile and cost. Every client keeps one for every player and runs the same timers on it, so that these stay
/// alike without being sent.
/// </summary>
public sealed partial class BattlePlayerCtrl : Component
{
    private BattleSituation? _battleSituation;
    private bool _isShowNextCard;

    /// <summary>
    /// Any player's play has run here. Not raised for summoned units, nor for the plays repeated at a re-entry.
    /// </summary>
    public static event OnUsedCard? UsedCard;

    public BattlePlayerModel Model { get; private set; } = null!;
    public BattleRules Rules { get; private set; } = null!;
    public MessageMap? DicRuleConfig => Model.DicRuleConfig;
    public string Pid { get; private set; } = "";
    public BattleTeam Team { get; private set; }

    /// <summary>The side as this client sees it.</summary>
    public CardFaction Faction { get; private set; }

    /// <summary>Where this player may deploy.</summary>
    public List<AreaName> LstOperatingAreas { get; } = [];

    public List<CardBaseModel> HandCards { get; private set; } = [];

    /// <summary>The draw pile, top first. A drawn card stays in it, flagged, until it arrives in the hand or burns.</summary>
    public List<CardBaseModel> StackCards { get; private set; } = [];
    public List<CardBaseModel> WasteCards { get; private set; } = [];

    /// <summary>Null for a player whose hand the screen does not show.</summary>
    public BattlePlayerView? View { get; private set; }
    public HandFlow Flow { get; private set; } = null!;
    public BattleCostCtrl BattleCostCtrl { get; private set; } = null!;

    public int MaxHandCardsCount { get; private set; } = 5;

    /// <summary>The player is on the side that this client shows as its own.</summary>
    public bool IsOnLocalSide => Faction is CardFaction.Local or CardFaction.Teammate;

    /// <summary>The player is one of two allies.</summary>
    public bool SharesItsCamp => LstOperatingAreas.Contains(AreaName.LocalAndFriendCampArea);

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    private static BattleFieldController Field => BattleFieldController.inst!;

    private static BattleFieldUIController? Hud => BattleFieldUIController.inst.OrNull();

    private bool IsViewer => Pid == Players.ViewPlayer;

    /// <summary>Takes the two lists over.</summary>
    /// <exception cref="FormatException">The player's rules are malformed.</exception>
    public void Init(BattlePlayerModel model, List<CardBaseModel> stackCards, List<CardBaseModel> handCards)
    {
        Model = model;
        StackCards = stackCards;
        HandCards = handCards;
        WasteCards = [];
        Pid = model.Pid;
        Team = model.Team;
        Rules = BattleRules.Of(model);
        BattleCostCtrl = SceneObject.Get<BattleCostCtrl>()!;
        Flow = SceneObject.Get<HandFlow>()!;
        MaxHandCardsCount = Rules.MaxHandCardsCount;
        TakeSide();
        InitTimers();

        View = FindView();
        CreateBossSkillItem();
        View?.Init(this);
        ShowCardsCount();
    }

    public void ShowCardsCount() => Hud?.SetPlayerCardsCount(this);

    /// <summary>Gives the player another race skill, and a button for it.</summary>
    public void ExchangeRaceSkill(SkillInfo skill)
    {
        Model.ExchangeRaceSkill(skill);
        View?.RaceSkillAnchors.FirstOrDefault()?.GetInChildren<BattleSkillItemCtrl>()?.DestroyItem();
        CreateBossSkillItem();
    }

    public void ChangeMaxHandCardsCount(int changeNum) => MaxHandCardsCount += changeNum;

    public void SetIsShowNextCard(bool isShow)
    {
        _isShowNextCard = isShow;
        ShowNextCard();
    }

    /// <summary>What a look at the pile shows: the first card that is not yet on its way to the hand.</summary>
    public CardBaseModel? NextCard => StackCards.Find(card => !card.IsWaitToHandCards) ?? StackCards.LastOrDefault();

    public void ShowNextCard() => View?.ShowNextCard(this, _isShowNextCard);

    public void RefreshCostSliderAndCardsState() => View?.RefreshCostSliderAndCardsState(this);

    /// <summary>Marks on the cost bar what the card being played will take; 0 clears the mark.</summary>
    public void SetSelectedCardCost(float value) => View?.SetSelectedCardCost(this, value);

    /// <summary>For scripts only.</summary>
    public void ShowMyHandCardsToEnmies()
    {
        if (Team != Players.SelfTeam && Hud is { } hud)
            hud.StartTask(hud.ShowOpponentPlayerHandCards(HandCards, this));
    }

    /// <summary>Measured anew at each call.</summary>
    public BattleSituation GetBattleSituation() => _battleSituation = RobotHelper.GetCurBattleSituation(this, _battleSituation);

    public float GetRaceSkillCD() => Model.GetRaceSkillInfos()?.CooldownTimer ?? float.MaxValue;

    public CardType GetNextCardType() => StackCards.Count > 0 ? StackCards[0].Type : CardType.Undefined;

    /// <summary>The hand, then the pile.</summary>
    public List<CardBaseModel> GetAllCard() => [.. HandCards, .. StackCards];

    public List<CardBaseModel> GetAllCardByType(CardType type) => GetAllCard().FindAll(card => card.Type == type);

    public List<CardBaseModel> GetAllCardByRace(CardRace race) => GetAllCard().FindAll(card => card.Race == race);

    public List<CardBaseModel> GetAllCardByPrids(string[] prids) => GetAllCard().FindAll(card => prids.Contains(card.PrId));

    public List<CardBaseModel> GetHandCardsByCardType(CardType type) => HandCards.FindAll(card => card.Type == type);

    /// <summary>Of the whole deck, spent cards too. For scripts only.</summary>
    public List<CardBaseModel> GetCardsWithSkillEvent(AffectEventType eventType) =>
        BattleCardManager.inst.DicAllStackCards.GetValueOrDefault(Pid)
            ?.FindAll(card => BattleCardManager.GetCardSkillAffectWithEvent(card, eventType) != null) ?? [];

    protected override void OnEnabled()
    {
        BattleFieldEventController.BattleStart += HandleOnBattleStart;
        UsedCard += HandleBattlePlayerCtrlUsedCard;
    }

    protected override void OnDisabled()
    {
        BattleFieldEventController.BattleStart -= HandleOnBattleStart;
        UsedCard -= HandleBattlePlayerCtrlUsedCard;
    }

    private void TakeSide()
    {
        if (Team == BattleTeam.Neutral)
        {
            Faction = CardFaction.Neutral;
        }
        else if (Team != Players.SelfTeam)
        {
            Faction = Pid == Players.MainOpponentPlayerId ? CardFaction.Opponent : CardFaction.OpponentTeammate;
            LstOperatingAreas.Add(AreaName.OpponentCampArea);
        }
        else
        {
            Faction = Pid == Players.MainLocalPlayerId ? CardFaction.Local : CardFaction.Teammate;
            LstOperatingAreas.Add(Faction == CardFaction.Local ? AreaName.LocalCampArea : AreaName.LocalFriendCampArea);
            if (Players.CurBattleMode == BattleMode.FB2V1)
                LstOperatingAreas.Add(AreaName.LocalAndFriendCampArea);
        }
    }

    private BattlePlayerView? FindView()
    {
        string? mark = IsViewer ? "LocalOperatingArea" : Faction == CardFaction.Opponent ? "OpponentOperatingArea" : null;
        return mark == null ? null : ZrObjectFinder.FindMarkObject(mark)?.Get<BattlePlayerView>();
    }

    private void CreateBossSkillItem()
    {
        if (View?.RaceSkillAnchors is not [var anchor, ..] || Model.GetRaceSkillInfos() is not { } skill)
            return;

        var button = LogicUtils.AddChild<BattleSkillItemCtrl>(anchor, "BuildOut/BattlePrefabs/Phalanx/SkillItem");
        button?.SceneObject.Name = "RaceSkill_" + skill.ID;
        button?.Init(this, skill);
    }

    private void CheckIsAnyEnmiesInMyCampArea()
    {
        if (BattleFieldController.inst is not { IsFighting: true })
            return;

        foreach (var enemy in ArmyHelper.GetEnemies(Faction, true))
        {
            if (Field.GridManager.IsInArea(LstOperatingAreas[0], enemy.Position))
            {
                Field.ShowWarningIndicator();
                return;
            }
        }
    }
}
