namespace BattleLogic;

// What strikes a player as a whole: the statuses of rule skills, and the bombs of an exhausted pile.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>The boss takes one bomb's damage. Only the authority's request counts.</summary>
    public static void DropBlood(ArmyBaseModel boss)
    {
        if (!Players.IsMainPlayer)
            return;

        float damage = MathF.Ceiling(RecordReader.ParseFloat(ConfigSystem.GetInstance().GetValueByKey("DropBlood"), "DropBlood"));
        var blow = ArmyStatus.CreateAttackStatus(boss.ConvertToCasterData(), DamageType.AttackDamage, damage, boss.Hp);
        boss.StatusManager.RequestAddStatus(blow, true);
    }

    public void RequestSufferedByRuleSkill(NetCasterData casterData, BattlePlayerModel targetModel, SkillInfo skillInfo,
        IReadOnlyList<SkillAffect>? affects, Vector3 effectBeginPos)
    {
        if (affects is not { Count: > 0 })
            return;

        string origin = $"{LogicUtils.Vector3ToString(effectBeginPos)}&{skillInfo.ID};{skillInfo.Lv}";
        casterData.SetCustomData(CasterExtParamType.ForRuleSkill, origin);
        casterData.SetCustomData(CasterExtParamType.ForSenderTeam, ValueText.Of((int)Players.SelfTeam));
        foreach (var affect in affects)
            targetModel.StatusManager.RequestAddStatus(ArmyStatus.CreateSkillAffectStatus(casterData, affect), true);
    }

    /// <summary>A bomb arrives. It is a dud when the pile has got a card meanwhile.</summary>
    public void BossDropBlood()
    {
        if (Field.IsBattleCompleted || StackCards.Count > 0)
            return;
        if (IsViewer)
            Field.CameraCtrl.DOShakePosition(1, 4, 30);
        if (ArmyHelper.GetFriendBoss(Faction) is { IsDead: false } boss)
            DropBlood(boss);
    }

    /// <summary>The player can be defeated again; if his boss fell meanwhile, he is.</summary>
    public void CheckBossDeadWhenWuDiCardReturn()
    {
        if (ArmyHelper.GetFriendBoss(Faction) is not { } boss)
            Log.Error("ERROR! 没有找到Boss：" + Faction);
        else if (boss.IsDead)
            boss.ctrl.BattleCompletedByDead();
    }
}
