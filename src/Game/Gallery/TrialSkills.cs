using Kind = BattleLogic.EffectControllerType;

namespace Arvenhold.Game.Gallery;

/// <summary>Skills that no card has, made on the spot for a gallery page, a test or a benchmark.</summary>
public static class TrialSkills
{
    /// <summary>Living enemy heroes and troops within the radius, in the form that <see cref="Make"/> reads.</summary>
    public const string Enemies = "IsAlive=1 FriendsOrEnmies=1 SkillRange=0 ArmyTypes=0,1";

    public const int Damage = 10;

    private static int _lastId = 900_000;

    /// <summary>A skill that the running battle knows from now on. It acts at once, and only when it is told to.</summary>
    /// <param name="targets">Selectors and their parameters, as in "Self=0" or <see cref="Enemies"/>.</param>
    /// <param name="affects">What it does.</param>
    public static SkillInfo Make(string targets, params SkillAffect[] affects)
    {
        int id = ++_lastId;
        var skill = new SkillInfo { ID = id, Lv = 1, SkillAffects = affects };
        skill.skBase = new SkillBase
        {
            ID = id, Lv = 1, type = SkillBaseType.Immediate, SkillTrigger = SkillTrigger.Invalide, TriggerParameter = "0",
            Radius = 25, RangeLimit = 60, SummonCount = 1, sRailEffect = "BuildOut/Art/Effect/NullEffect",
            SkillTargets = targets.Split(' ').Select(pair => pair.Split('='))
                .ToDictionary(pair => Enum.Parse<SkillTargets>(pair[0]), pair => pair[1]),
        };
        foreach (var affect in affects)
        {
            affect.skillId = id;
            affect.hitRatio = 100;
        }
        BattleCardManager.inst.AddToSkillsPool([skill]);
        return skill;
    }

    /// <summary>Damage that nothing lessens.</summary>
    public static SkillAffect Hurt(int amount = Damage) => new()
    {
        attriType = AttributeType.Hp, attriChangeType = AttributeChangeType.Sub, damageType = DamageType.Bleeding,
        affectParam = $"{amount}",
    };

    public static SkillAffect Add(AttributeType attribute, int amount, float seconds = 0) =>
        new() { attriType = attribute, attriChangeType = AttributeChangeType.Add, affectParam = $"{amount}", duration = seconds };

    public static SkillAffect Move(AffectMoveType move, float seconds, string parameter = "0") =>
        new() { statusMoveType = move, duration = seconds, affectParam = parameter, statusExtParam = "0" };

    public static SkillAffect Event(AffectEventType type, string parameter = "0", float seconds = 0) =>
        new() { eventType = type, affectParam = parameter, duration = seconds };

    /// <summary>
    /// A field skill of that kind with a fitting effect, which hurts the enemies that it reaches unless told otherwise.
    /// </summary>
    public static SkillInfo FieldSkill(Kind kind, float seconds = 3, params SkillAffect[] affects)
    {
        var skill = Make(Enemies, affects.Length > 0 ? affects : [Hurt()]);
        var (look, radius) = LookOf(kind);
        var b = skill.Base;
        b.type = SkillBaseType.Summon;
        b.EffectControllerType = kind;
        b.Radius = radius;
        b.Duration = seconds;
        b.DurationType = SkillInfo.GetSkillDurationType(seconds);
        b.sRailEffect = "BuildOut/Art/Effect/" + look;
        b.sSufferEffect = "BuildOut/Art/Effect/Attack/Hit";
        b.SkillBallisticParameter = "80;160";
        b.SkillExtParams = "0;1#15";
        b.TargetsAffectsParma = "0";
        b.IsNeedAction = kind == Kind.DragonFire;
        return skill;
    }

    /// <summary>Has the unit issue a skill now, at these targets or else at those that the skill chooses.</summary>
    public static void Cast(ArmyBaseModel caster, SkillInfo skill, params List<ArmyBaseModel> targets)
    {
        skill.RefreshCooldown(0);
        SkillController.Of(caster)!.TriggerIssueSkill(skill, originalTargets: targets.Count > 0 ? targets : null);
    }

    private static (string Effect, float Radius) LookOf(Kind kind) => kind switch
    {
        Kind.SkillAffectController => ("Skill/Aegis", 24),
        Kind.ShelterAuraSkillController => ("Skill/StandWithMe", 35),
        Kind.RoadOfDoom => ("Skill/Road", 25),
        Kind.PlagueAuraSkillController => ("Skill/Plague", 25),
        Kind.ShieldAuraSkillController => ("Skill/Curse", 25),
        Kind.PullSelfToTargetEffect => ("Skill/Rope", 60),
        Kind.BlackHole => ("Skill/BlackHole", 60),
        Kind.DevourSkillController => ("Skill/Devour", 25),
        Kind.Charge2OpponentBossAndAffectArmy or Kind.Charge2OpponentBossAndStopWhenAffectFirstArmy => ("Skill/Trample", 12),
        Kind.NaturalCurtainController => ("Skill/Curtain", 200),
        Kind.DragonFire => ("Skill/Breath", 30),
        Kind.DuYanMoWangEffectController => ("Skill/Eye", 0),
        Kind.PawnGroupCircle => ("Skill/Bond", 0),
        Kind.ArrowWithEffect => ("Skill/Arrow", 4),
        Kind.CrossBow => ("Skill/Bolt", 4),
        Kind.FastArrow => ("Skill/FastArrow", 12),
        Kind.SwordInPoisionFire => ("Skill/Sword", 6),
        Kind.Fineknife => ("Skill/Knife", 14),
        Kind.BombExplode => ("Skill/Bomb", 14),
        Kind.Storm => ("Skill/Storm", 20),
        Kind.Elephant => ("Skill/Stampede", 32),
        Kind.DunJiaTianShu => ("Skill/Leap", 60),
        Kind.ChooseGridAsTarget => ("Skill/Seed", 0),
        _ => ("NullEffect", 25),
    };
}
