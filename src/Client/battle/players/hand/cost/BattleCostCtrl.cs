namespace BattleLogic;

/// <summary>Every change of a player's energy goes through here. It also pays the share of a kill.</summary>
public sealed class BattleCostCtrl : Component
{
    private const string OrbTemplate = "BuildOut/Art/Effect_Q38/ef_ui_feiyong.prefab";

    /// <summary>While set, energy can be spent but not gained.</summary>
    public bool IsLimitAddCost;

    private BattlePlayerCtrl _bpCtrl = null!;

    /// <summary>
    /// The energy that still flies to its bar. The other clients have counted it, so there is no room for any other in its place.
    /// </summary>
    public float Coming { get; private set; }

    public float MaxCostNum { get => _bpCtrl.MaxCostNum; set => _bpCtrl.MaxCostNum = value; }

    public float MinCostNUm => _bpCtrl.MinCostNum;

    public float CostRecoverPerSecond => _bpCtrl.CostRecoverPerSecond;

    public float currentCostNum
    {
        get => _bpCtrl.CurrentCostNum;
        set
        {
            _bpCtrl.CurrentCostNum = value;
            refreshUI();
        }
    }

    private bool IsUnlimited => _bpCtrl.Faction switch
    {
        CardFaction.Local => BattleOptions.instance.unlimitCostLocal,
        CardFaction.Opponent => BattleOptions.instance.unlimitCostOpponent,
        _ => false,
    };

    public void AddCost(float num) => SetCost(Math.Min(currentCostNum + num, _bpCtrl.CurrentMaxCostNum - Coming));

    /// <summary>What was spent for nothing is no gain, so nothing forbids it.</summary>
    public void GiveBack(float num) => currentCostNum = Math.Min(currentCostNum + num, _bpCtrl.CurrentMaxCostNum - Coming);

    public void ReduceCost(float num)
    {
        if (!IsUnlimited)
            currentCostNum = Math.Max(currentCostNum - num, MinCostNUm);
    }

    /// <summary>Heeds no bounds.</summary>
    public void SetCost(float num)
    {
        if (!IsLimitAddCost)
            currentCostNum = num;
    }

    /// <summary>The local player's gain flies from the fallen unit to the energy, and counts when it arrives.</summary>
    public void AddCostWithEffect(ArmyBaseModel victimModel, float costNum)
    {
        if (_bpCtrl.Pid != BattlePlayerManager.inst.ViewPlayer)
        {
            AddCost(costNum);
            return;
        }

        costNum = Math.Min(costNum, _bpCtrl.CurrentMaxCostNum - currentCostNum - Coming);
        if (costNum <= 0)
            return;
        if (ZrResourcesHelper.LoadAndInstantiate(OrbTemplate, pooled: true, logFail: false) is not { } orb)
        {
            AddCost(costNum);
            return;
        }

        Coming += costNum;
        orb.Transform.Position = victimModel.Transform.Position;
        orb.GetOrAdd<CostEffectCtrl>().ReStart(this, costNum);
    }

    /// <summary>Energy has flown in. It counts no more if the player's cost has been told meanwhile.</summary>
    public void Receive(float num)
    {
        float due = Math.Min(num, Coming);
        Coming -= due;
        AddCost(due);
    }

    /// <summary>Takes the cost over from another client.</summary>
    public void Restore(float num)
    {
        Coming = 0;
        SetCost(num);
    }

    public void refreshUI() => _bpCtrl.RefreshCostSliderAndCardsState();

    protected override void OnAwake() => _bpCtrl = SceneObject.Get<BattlePlayerCtrl>()!;

    protected override void OnEnabled()
    {
        BattleFieldEventController.BattleStart += refreshUI;
        ArmyBaseController.ArmyDead += HandleArmyDead;
    }

    protected override void OnDisabled()
    {
        BattleFieldEventController.BattleStart -= refreshUI;
        ArmyBaseController.ArmyDead -= HandleArmyDead;
    }

    private void HandleArmyDead(ArmyBaseModel victimModel, NetCasterData? casterData, DamageType damageType)
    {
        if (victimModel == null || casterData?.Commander != _bpCtrl || !_bpCtrl.Rules.IsKillObtainCost)
            return;

        // A kill of one's own side pays nothing on any client, or they would disagree about the player's energy.
        if (victimModel.Faction == CardFaction.Neutral || ArmyHelper.AreAllies(victimModel.Faction, _bpCtrl.Faction))
            return;

        var card = victimModel.CardModel;
        float gain = _bpCtrl.Rules.ObtainCostRatio * card.Cost / (card.Type == CardType.Pawn ? Math.Max(card.Amount, 1) : 1);
        if (gain > 0)
            AddCostWithEffect(victimModel, gain);
    }
}
