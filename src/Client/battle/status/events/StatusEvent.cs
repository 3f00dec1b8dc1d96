using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// An event status as it is carried out: its parameters, its caster, and the statuses that it requests in turn.
/// </summary>
internal sealed class StatusEvent(ArmyStatus status)
{
    public ArmyStatus Status => status;

    public ParameterFields Fields { get; } = new(status.affectParam);

    /// <summary>The unit that cast it, alive or not; none for a player's card.</summary>
    public ArmyBaseModel? Caster => ArmyManager.inst.GetArmyWithBid(status.casterData.bid, false);

    public ArmyBaseModel? LivingCaster => ArmyManager.inst.GetArmyWithBid(status.casterData.bid, true);

    public BattlePlayerCtrl? CasterPlayer => status.casterData.Commander;

    public string CasterPid => CasterPlayer?.Pid ?? status.casterData.pid;

    /// <summary>What the trigger has left in the caster record.</summary>
    public string Custom => status.casterData.GetCustomData(CasterExtParamType.Custom) ?? "";

    /// <summary>What the authority drew when it sent the status.</summary>
    public string Drawn
    {
        get => status.GetCustomData(StatusExtParamType.ForDraw) ?? "";
        set => status.SetCustomData(StatusExtParamType.ForDraw, value);
    }

    public bool IsLucky
    {
        get => Drawn == "1";
        set => Drawn = value ? "1" : "0";
    }

    public static bool Roll(int percent) => Chance.Range(1, 101) <= percent;

    public static ArmyBaseModel? BossOf(BattlePlayerCtrl? player) =>
        player == null ? null : ArmyHelper.GetFriendBoss(player.Faction);

    /// <summary>A field that cannot be read ends the event there.</summary>
    public static void Run<THandler>(THandler handler, ArmyStatus status, Action<THandler, StatusEvent> run)
    {
        try
        {
            run(handler, new StatusEvent(status));
        }
        catch (FormatException error)
        {
            Log.Error($"技能参数配置错误：{status.skillId}   {status.eventType}: {error.Message}");
        }
    }

    public int Whole(int index) => Fields.Whole(index);

    public float Number(int index) => Fields.Number(index);

    public void DrawFrom(List<CardBaseModel>? cards) =>
        Drawn = cards is { Count: > 0 } ? cards[Chance.Range(0, cards.Count)].PrId : "";

    public void GrantExtraCards(BattlePlayerCtrl? player)
    {
        Log.Info("摸牌时额外摸N张手牌,且这N张牌不消耗费用");
        player?.GrantExtraCards(Whole(0), Drawn);
    }

    /// <summary>Notes, on the authority, which cards the player holds.</summary>
    public void DrawHandOf(BattlePlayerCtrl? player) =>
        Drawn = "," + string.Join(',', (player?.HandCards ?? []).Select(card => card.PrId));

    public void DiscardDrawn(BattlePlayerCtrl? player) =>
        player?.Discards([.. Drawn.Split(',').Select(player.FindHeld).OfType<CardBaseModel>()]);

    public CardBaseModel? DrawnAmong(List<CardBaseModel> cards) => cards.Find(card => card.PrId == Drawn);

    /// <summary>Damage as from a weapon. Without a unit or an amount nothing happens, here and below.</summary>
    public void Strike(ArmyBaseModel? unit, float? damage) => Damage(unit, DamageType.AttackDamage, damage);

    /// <summary>Damage as from a skill.</summary>
    public void Hurt(ArmyBaseModel? unit, float? damage) => Damage(unit, DamageType.SkillDamage, damage);

    public void Heal(ArmyBaseModel? unit, float amount) =>
        unit.OrNull()?.StatusManager.RequestAddStatus(ArmyStatus.CreateRecoverStatus(status.casterData, amount, unit!.Hp), true);

    public void Set(ArmyBaseModel unit, AttributeType attribute, float value) =>
        unit.StatusManager.RequestAddStatus(ArmyStatus.CreateSetAttriStatus(status.casterData, attribute, value, unit.Hp), true);

    public void Kill(ArmyBaseModel unit) => Set(unit, AttributeType.Hp, 0);

    /// <summary>"type,chance": the authority picks a card of that player as an oblation, and tells all.</summary>
    public void OfferCardOf(BattlePlayerCtrl? player)
    {
        if (!BattlePlayerManager.inst.IsMainPlayer || !Roll(Whole(1)) || BossOf(player) is not { } boss)
            return;
        string caster = CasterPid;
        if (BattleCardManager.inst.GetOblationCardInfo(Fields[0], caster, boss.Pid) is { Length: > 0 } card)
            BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.OblationCard, [caster, boss.Pid, card]);
    }

    private void Damage(ArmyBaseModel? unit, DamageType type, float? damage)
    {
        if (unit != null && damage is { } amount)
            unit.StatusManager.RequestAddStatus(ArmyStatus.CreateAttackStatus(status.casterData, type, amount, unit.Hp), true);
    }
}
