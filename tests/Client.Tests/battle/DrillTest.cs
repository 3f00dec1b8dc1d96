using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>
/// A real battle with made-up soldiers in round numbers: 1000 life, 100 attack, a blow a second, no armour and no skills.
/// The camps' towers and crystals hold their fire.
/// </summary>
public abstract class DrillTest : BattleTest
{
    protected const int Shrine = 508;

    private const int Footman = 101;

    protected DrillTest()
    {
        try
        {
            Fight(new Sparring { Ours = [Footman, Shrine], Theirs = [Footman] });
            RunUntil(() => ArmyFrameBuffer.GetAllAliveArmies().All(structure => structure.IsFinishWait));
        }
        catch
        {
            // A test whose constructor fails is never disposed, and its world would fail all that follow.
            World.Dispose();
            throw;
        }

        foreach (var structure in ArmyFrameBuffer.GetAllAliveArmies())
            structure.ctrl.DestroyAI();
    }

    protected static void Set(ArmyBaseModel unit, AttributeType attribute, float value) => unit.SetDynamic(attribute, value);

    protected static float Distance(ArmyBaseModel a, ArmyBaseModel b) => Vector3.Distance(a.Position, b.Position);

    /// <summary>Starts its mind, which a dummy lacks.</summary>
    protected static ArmyBaseModel Wake(ArmyBaseModel unit, AiType mind = AiType.BaseAI)
    {
        unit.SetAIType(mind);
        unit.ctrl.RestartAI();
        return unit;
    }

    protected static ArmyStatus Give(ArmyBaseModel owner, SkillAffect affect, ArmyBaseModel? caster = null, string? place = null)
    {
        var status = ArmyStatus.CreateSkillAffectStatus((caster ?? owner).ConvertToCasterData(), affect);
        if (place != null)
            status.SetCustomData(StatusExtParamType.ForSummonSkill, place);
        owner.StatusManager.RequestAddStatus(status, true);
        return status;
    }

    protected static SkillAffect Change(AttributeType attribute, AttributeChangeType change, float amount, float seconds = 0) =>
        new()
    {
        attriType = attribute, attriChangeType = change, affectParam = ValueText.Of(amount), duration = seconds,
    };

    protected static void Hurt(ArmyBaseModel victim, float damage, ArmyBaseModel? attacker = null) =>
        victim.StatusManager.RequestAddStatus(
            ArmyStatus.CreateAttackStatus((attacker ?? victim).ConvertToCasterData(), DamageType.SkillDamage, damage, victim.Hp),
            true);

    /// <summary>A soldier that stands where it is put and does nothing.</summary>
    protected ArmyBaseModel Dummy(BattlePlayerCtrl side, float x, float z, Action<ArmyCardModel>? change = null)
    {
        var unit = Play(side, x, z, change);
        unit.ctrl.DestroyAI();
        RunUntil(() => unit.IsBorn);
        unit.Position = unit.BornPosition = new Vector3(x, 0, z);
        unit.Reach(Arrival.Deployed);
        return unit;
    }

    protected ArmyBaseModel Play(BattlePlayerCtrl side, float x, float z, Action<ArmyCardModel>? change = null)
    {
        var card = (ArmyCardModel)BattleCardManager.inst.DicAllCards.Values
            .First(card => card.PrId.StartsWith(side.Pid) && card.CardId == Footman);
        card.Amount = 1;
        card.HealthPoint = 1000;
        card.MaxHp = 1000;
        card.Attack = 100;
        card.Armor = 0;
        card.Agile = 1;
        card.Velocity = 20;
        card.AttackRange = 8;
        card.SightRange = 60;
        card.DeployTime = 1;
        card.Ballistic = AttackBallistic.Melee;
        card.BallisticParameter = "0";
        card.AttackEffect = "BuildOut/Art/Effect/Attack/Slash";
        card.ModeOfAttack = AttackMode.Single;
        card.AttackModeParameter = "0";
        change?.Invoke(card);
        return Put(side, Footman, x, z).Single();
    }
}
