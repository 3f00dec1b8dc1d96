namespace Arvenhold.Client.Tests;

/// <summary>Notes what outlives its cause: statuses, marks, looks, states of mind, and the fallen themselves.</summary>
internal sealed class AftermathWatch(List<string> faults)
{
    /// <summary>Seconds in which whatever follows from a change has happened.</summary>
    private const float Settling = 3;

    private const float BurialTime = 10, Stray = 5;

    private readonly Dictionary<string, float> _since = [];
    private HashSet<string> _seen = [], _seenBefore = [];

    public void Look()
    {
        _seenBefore = _seen;
        _seen = [];
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            foreach (var item in unit.StatusManager.LstStatusItems)
                Expect(!IsOver(item), unit,
                    $"still has \"{item.status.desc}\" ({item.status.skillId}) of {item.status.casterData.prid}");
            if (unit.IsDead)
                continue;
            Expect(unit.Hp <= unit.MaxHp, unit, "has more life than it can have");
            bool isEnemy = !ArmyHelper.IsOwnSide(unit.Faction) && unit.Faction != CardFaction.Neutral;
            Expect(unit.view.IsHidden == (unit.IsInvisible && isEnemy), unit, "looks otherwise than it is");
            Expect(unit.view.IsInEffectMove || IsHourglass(unit)
                || Vector3.Distance(unit.Position, BattleFieldModel.Clamp(unit.Position)) < Stray, unit, "is off the field");
            Expect(unit.baseAI is not ExAIChaos
                || unit.StatusManager.IsInEvent(AffectEventType.ChaoSAmry), unit, "is still confused");
            Expect(unit.baseAI is not ExAIRidiculed || IsLivingFoe(unit, unit.RidiculedTargetId), unit, "is still taunted");
            Expect(unit.baseAI is not ExAIGather || IsLiving(unit.GatherTargetId), unit, "still follows a call");
        }
        foreach (var unit in ArmyFrameBuffer.GetAllDeadArmies())
            Expect(unit.SignType == ArmySignType.Boss, unit, "does not leave the field", BurialTime);
        foreach (string gone in _seenBefore.Except(_seen))
            _since.Remove(gone);
    }

    /// <summary>Nobody sees these, which tell the time behind the foe's camp.</summary>
    private static bool IsHourglass(ArmyBaseModel unit) => unit is { SignType: ArmySignType.Fixed, IsInvisible: true };

    private static bool IsLiving(int bid) => ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true) != null;

    private static bool IsLivingFoe(ArmyBaseModel unit, int bid) =>
        ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true) is { } foe && !ArmyHelper.AreAllies(foe.Faction, unit.Faction);

    private static bool IsOver(ArmyStatusItem item) => item.status.durationType switch
    {
        SkillDurationType.Normal => item.status.statusMoveType == AffectMoveType.None
            && BattleClock.inst.Now - item.beginTick > item.status.duration * 1000,
        SkillDurationType.UntilCasterDead
        or SkillDurationType.UntilOffTheCasterSkillRange => !IsLiving(item.status.casterData.bid),
        _ => false,
    };

    private void Expect(bool isRight, ArmyBaseModel unit, string fault, float forgiven = Settling)
    {
        string text = $"{unit.Name} {unit.Bid} {fault}.";
        if (isRight || !_seen.Add(text))
            return;
        if (!_since.TryGetValue(text, out float since))
            _since[text] = Clock.Time;
        else if (Clock.Time - since > forgiven)
            faults.Add(text);
    }
}
