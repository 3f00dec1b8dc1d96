/*
 * Measures what skills cost the battle simulation in a world of its own. Run stands 100 units in a
 * sparring melee and times the same step three times, each time with more on the field: bare
 * units, three taught skills each, then ten auras. An event told to its listeners is timed on its
 * own in between. Last come volleys of spells, after which the objects left waiting in the pools
 * are counted. The order matters, as each measurement builds on the state the earlier ones left.
 */
using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.TrialSkills;

namespace Arvenhold.Bench;

public sealed class SkillsBenchmark : Benchmark
{
    private const int Footmen = 101, Units = 100, Auras = 10, Steps = 1000;

    public override string Summary =>
        "100 idle units: their skills' walk, an event told to all, ten auras, and pools in a long fight.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        using var world = StartWorld();
        Melee.Open(new Pilot(), Melee.Sparring);
        // One frame is made as long as one step, so the frames that MeasureSteps runs are counted
        // as steps.
        world.FrameLength = Clock.Step;
        // ToList makes the units now and only once, before the measurement that serves as the
        // baseline.
        var units = Enumerable.Range(0, Units).Select(Stand).ToList();
        MeasureSteps(world, "step without skills");

        foreach (var unit in units)
            Array.ForEach(
                [SkillTrigger.ByCD, SkillTrigger.OnAttacked, SkillTrigger.OnAnyOtherArmyDead], trigger => Teach(unit, trigger));
        MeasureSteps(world, "step with three skills each");

        var blow = units[1].ConvertToCasterData();
        Measure("a blow told to all", 10 * Steps, () => units[0].ctrl.RaiseOnDamaged(blow, 1, DamageType.AttackDamage));

        foreach (var unit in units.Take(Auras))
            Cast(unit, FieldSkill(EffectControllerType.ShelterAuraSkillController, -1, Add(AttributeType.Armor, 1, -2)));
        MeasureSteps(world, $"step with {Auras} auras too");

        ReportPools("after 1 minute of volleys", Volleys(60));
        // The pools are not emptied in between, so these 240 seconds add to the first 60 and make
        // five minutes.
        ReportPools("after 5 minutes of volleys", Volleys(240));

        int Volleys(int seconds)
        {
            EffectControllerType[] kinds = [EffectControllerType.SkillAffectController, EffectControllerType.FastArrow];
            var skills = Array.ConvertAll(kinds, kind => FieldSkill(kind, 2, Hurt(1)));
            for (int second = 0; second < seconds; second++)
            {
                var caster = units[second % Units];
                // Neighbouring indexes stand on opposite sides, so the target is an enemy. That
                // holds at the wrap too: 99 is odd and aims at 0.
                caster.AttackTargets = [units[(second + 1) % Units]];
                Cast(caster, skills[second % skills.Length]);
                world.RunSeconds(1);
            }

            return SceneObject.FindAll<ObjectPool>().Sum(pool => pool.Count);
        }
    }

    private static ArmyBaseModel Stand(int index)
    {
        // A grid of ten by ten, 10 apart and centred near the origin: index 37 stands at x = 7 *
        // 10 - 45 = 25 and z = 3 * 10 - 45 = -15.
        var place = new Vector3(index % 10 * 10 - 45, 0, index / 10 * 10 - 45);
        var unit = Sparring.Stand(index % 2 == 0 ? Sparring.Us : Sparring.Them, Footmen, place);
        // So much health keeps the units alive through blows of 1, and their number the same in
        // each measurement.
        unit.InitAttribute(AttributeType.MaxHp, 1_000_000);
        unit.InitAttribute(AttributeType.Hp, 1_000_000);
        return unit;
    }

    private static void Teach(ArmyBaseModel unit, SkillTrigger trigger)
    {
        var skill = Make("Self=0", Add(AttributeType.Armor, 1));
        skill.Base.SkillTrigger = trigger;
        skill.Base.MaxCoolDownTime = 1000;
        unit.skillHandler.AddSkill(skill);
        skill.RefreshCooldown(1000);
    }

    private void MeasureSteps(World world, string what)
    {
        // The unmeasured 20 seconds let what was just added settle, so that its first moments do
        // not count.
        world.RunSeconds(20);
        Measure(what, Steps, () => world.RunFrames());
    }

    private void ReportPools(string when, int count) => Report("copies waiting in pools " + when, count, "objects");
}
