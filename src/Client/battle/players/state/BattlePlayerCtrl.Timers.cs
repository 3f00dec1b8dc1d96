namespace BattleLogic;

// Cost comes back and cards are drawn by two ticks, which every client runs for every player.
public sealed partial class BattlePlayerCtrl
{
    internal const float Tick = 0.1f;
    private const float ExhibitionCost = 10, LongestTick = 0.5f;

    private readonly HashSet<string> _reportedRules = [];
    private float _recoverCostTime;
    private float _refreshNextCardTime;

    /// <summary>
    /// When the last tick looked for cards that are due, and when the hand changed last. A long frame has one tick, at its end.
    /// </summary>
    private float _tickedAt, _handChangedAt;

    /// <summary>When the steady gain was added last, by the fight's clock.</summary>
    private int _gainedAt;
    private bool _isChangedCostRuleForExhibitionMatch;

    /// <summary>Change it through <see cref="BattleCostCtrl"/>, which keeps the bounds and the bar.</summary>
    public float CurrentCostNum { get; set; }

    /// <summary>The cap as far as it has grown.</summary>
    public float CurrentMaxCostNum { get; set; }
    public float MaxCostNum { get; set => field = Math.Max(value, MinCostNum); }
    public float MinCostNum => 0;
    public float CostRecoverPerSecond { get; set; }

    /// <summary>The seconds between two refills or, of a steady gain, between two points.</summary>
    public float Cost_recovery_cycle { get; private set; }

    /// <summary>The seconds between two timed draws.</summary>
    public float DrawCardCD { get; set; }

    /// <summary>Stops the timed draws; skills still draw.</summary>
    public bool IsLimitGetNextCard { get; set; }

    /// <summary>The exhibition's story has handed this side to the player, who then plays with a full cap.</summary>
    public bool IsChangeCostRuleForExhibitionMatch { get; set; }

    /// <summary>The seconds of the cycle that have passed, as of the last tick.</summary>
    public float RecoverCostCoolDownTimer { get; private set; }

    public float NextRecoverCostRemainTime => Cost_recovery_cycle - (Now - _recoverCostTime);

    /// <summary>1 in the first second after a refill, 3 in the last before the next, otherwise 2.</summary>
    public int CurCostRecoverTimePhase => Now - _recoverCostTime <= 1 ? 1 : NextRecoverCostRemainTime > 1 ? 2 : 3;

    private static float Now => BattleClock.Seconds;

    /// <summary>The seconds since the timed draw was due, if none could notice it before.</summary>
    private float DrawIsLateBy => Math.Max(0, Now - TurnOf(_refreshNextCardTime, DrawCardCD));

    private bool IsRecoverCostReady => HasRunOut(RecoverCostCoolDownTimer, Cost_recovery_cycle);

    private bool IsNextCardReady => HasRunOut(Now - _refreshNextCardTime, DrawCardCD);

    /// <summary>The cap after the next refill.</summary>
    public float NextRecoveredAllCost() => CurrentMaxCostNum < MaxCostNum ? CurrentMaxCostNum + 1 : MaxCostNum;

    /// <summary>Makes the next tick refill the cost.</summary>
    public void SetCostRecoverTimeOK() => _recoverCostTime = float.MinValue;

    /// <summary>Sets both timers as if so many seconds of their cycle had passed.</summary>
    public void SetCostRecoverTime(float time) => _recoverCostTime = _refreshNextCardTime = Now - time;

    /// <summary>The cost flies from that unit to the bar.</summary>
    public void AddCost(ArmyBaseModel victimModel, float num) => BattleCostCtrl.AddCostWithEffect(victimModel, num);

    public void SetCurrentCost(float num) => BattleCostCtrl.SetCost(num);

    /// <summary>A tick may fall a rounding error short of its time; without this, clients would differ by a whole tick.</summary>
    internal static bool HasRunOut(float elapsed, float cycle) => elapsed >= cycle - 0.001f;

    /// <summary>
    /// From when the next cycle counts: from the end of this one, however late each client's frames and ticks have noticed it.
    /// Only what was held back, or was to come at once, begins anew, as soon as the hand has room for it.
    /// </summary>
    private float TurnOf(float began, float cycle)
    {
        float due = began + cycle;
        if (due > _tickedAt || Now - due < LongestTick)
            return due;
        return _handChangedAt >= _tickedAt ? _handChangedAt : Now;
    }

    private void InitTimers()
    {
        MaxCostNum = Rules.MaxCost;
        CurrentCostNum = CurrentMaxCostNum = Rules.InitCost;
        CostRecoverPerSecond = Rules.CostPerSecond;
        Cost_recovery_cycle = Rules.CostCycle.Start;
        DrawCardCD = Rules.DrawCycle.Start;
        if (Rules.CostRecoverRule == "0")
            CountToNextPoint();
    }

    private void HandleOnBattleStart()
    {
        InitPrepareNextCard();
        _recoverCostTime = _tickedAt = Now;
        _gainedAt = BattleClock.inst.Now;
        if (Team != BattleTeam.Neutral)
            StartCheckNextCardAndRecoverCost();
        if (IsViewer)
            CallEvery(nameof(CheckIsAnyEnmiesInMyCampArea), 0, 1);
    }

    private void InitPrepareNextCard() => _refreshNextCardTime = Now;

    private void StartCheckNextCardAndRecoverCost()
    {
        CallEvery(nameof(RecoverCostInvoke), Tick, Tick);
        CallEvery(nameof(CheckNextCardIvoke), Tick, Tick);
    }

    private bool KeepsTicking(string tick)
    {
        if (BattleFieldController.inst is { IsFighting: true })
            return true;
        CancelCalls(tick);
        return false;
    }

    /// <summary>After a long frame, the note of the battle comes before the tick that would add it.</summary>
    internal void AddOverdueCost()
    {
        if (Now - _tickedAt >= LongestTick)
            RecoverCostInvoke();
    }

    private void RecoverCostInvoke()
    {
        if (!KeepsTicking(nameof(RecoverCostInvoke)))
            return;

        ChangeCardCostByEvent_SubCostByArmyCount();
        View?.SetCDSlifer(this);
        switch (PlaysExhibitionByHand() ? "1" : Rules.CostRecoverRule)
        {
            case "0":
                CurrentMaxCostNum = MaxCostNum;
                BattleCostCtrl.AddCost(TakeGain());
                CountToNextPoint();
                break;
            case "1":
                RecoverCostCoolDownTimer = Now - _recoverCostTime;
                if (IsRecoverCostReady)
                    RefillCost();
                break;
            default:
                ReportRule("费用回复规则配置错误，规则id:");
                break;
        }
    }

    /// <summary>By the time that has passed, since a slow client has fewer ticks than the others.</summary>
    private float TakeGain()
    {
        int since = _gainedAt;
        _gainedAt = BattleClock.inst.Now;
        return CostRecoverPerSecond * Math.Max(_gainedAt - since, 0) / 1000;
    }

    private bool PlaysExhibitionByHand()
    {
        if (!IsChangeCostRuleForExhibitionMatch || Players.CurBattleMode != BattleMode.ExhibitionMatch)
            return false;
        if (!_isChangedCostRuleForExhibitionMatch)
        {
            _isChangedCostRuleForExhibitionMatch = true;
            CurrentCostNum = 0;
            CurrentMaxCostNum = ExhibitionCost;
            MaxCostNum = ExhibitionCost;
            Cost_recovery_cycle = Rules.CostCycle.Start;
            SetCostRecoverTimeOK();
        }

        return true;
    }

    /// <summary>Energy comes in small parts, so the next point has as much of its cycle as the cost has of a whole.</summary>
    private void CountToNextPoint()
    {
        if (CostRecoverPerSecond <= 0)
            return;
        Cost_recovery_cycle = 1 / CostRecoverPerSecond;
        RecoverCostCoolDownTimer = CurrentCostNum < CurrentMaxCostNum
            ? CurrentCostNum % 1 * Cost_recovery_cycle : Cost_recovery_cycle;
        _recoverCostTime = Now - RecoverCostCoolDownTimer;
    }

    private void RefillCost()
    {
        CurrentMaxCostNum = CurrentMaxCostNum < MaxCostNum ? CurrentMaxCostNum + 1 : CurrentMaxCostNum;
        BattleCostCtrl.AddCost(CurrentMaxCostNum);
        if (IsViewer)
            Hud?.ShowCostValueToMaxEffect();
        PrepareRecoverCost();
    }

    /// <summary>A refill restarts the draw timer too.</summary>
    private void PrepareRecoverCost()
    {
        SetCostRecoverTime(Now - TurnOf(_recoverCostTime, Cost_recovery_cycle));
        Cost_recovery_cycle = Rules.CostCycle.After(Cost_recovery_cycle);
        RecoverCostCoolDownTimer = 0;
    }

    private void CheckNextCardIvoke()
    {
        if (!KeepsTicking(nameof(CheckNextCardIvoke)))
            return;
        if (Rules.GetCardRule is not ("0" or "1"))
        {
            ReportRule("抽牌规则配置错误，规则id:");
            return;
        }

        if (IsNextCardReady && !IsLimitGetNextCard
            && (Rules.GetCardRule == "1" || (HeldOrComing.Count() < MaxHandCardsCount && StackCards.Count > 0)))
        {
            GetNextCardsFromStackCards(TypeForGet.RandomForRule, 1);
            TakeExtraCardsIfDue();
            PrepareNextCard();
        }
        _tickedAt = Now;
    }

    private void PrepareNextCard()
    {
        _refreshNextCardTime = TurnOf(_refreshNextCardTime, DrawCardCD);
        DrawCardCD = Rules.DrawCycle.After(DrawCardCD);
    }

    private void ReportRule(string complaint)
    {
        if (_reportedRules.Add(complaint))
            Log.Error(complaint + Rules.Id);
    }
}
