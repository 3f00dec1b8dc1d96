using static Arvenhold.Game.Gallery.TrialSkills;
using Kind = BattleLogic.EffectControllerType;

namespace Arvenhold.Client.Tests;

public sealed class FieldSkillTests : SkillTest
{
    private const int Amarun = 218;

    private static List<SummonSkillController> Running =>
        SceneObject.FindAll<SummonSkillController>().FindAll(skill => skill.Enabled);

    /// <summary>
    /// The enemy stands 20 before the hero and is his target; another stands halfway, and a third far to the side.
    /// </summary>
    [Theory]
    [InlineData(Kind.SkillAffectController, 0, 1, 1, 3.1)]
    [InlineData(Kind.RoadOfDoom, 0, 1, 1, 3.1)]
    [InlineData(Kind.ShelterAuraSkillController, 0, 1, 1, 3.4)]
    [InlineData(Kind.PlagueAuraSkillController, 0, 1, 1, 3.4)]
    [InlineData(Kind.DragonFire, 0.45, 1, 1, 5.6)]
    [InlineData(Kind.ArrowWithEffect, 0.1, 1, 0, 0.5)]
    [InlineData(Kind.CrossBow, 0.3, 2, 1, 1)]
    [InlineData(Kind.FastArrow, 0, 1, 1, 1.5)]
    [InlineData(Kind.SwordInPoisionFire, 0.04, 1, 1, 0.9)]
    [InlineData(Kind.Fineknife, 0.3, 1, 1, 5.5)]
    [InlineData(Kind.BombExplode, 0.9, 1, 1, 2.5)]
    [InlineData(Kind.Storm, 0, 1, 1, 5.5)]
    [InlineData(Kind.Elephant, 1.5, 1, 1, 4.5)]
    public void A_field_skill_hits_in_its_time_with_effects_on_or_off_and_leaves_nothing_behind(
        Kind kind, double harmlessFor, int hitsOnTarget, int hitsOnTheWay, double goneAfter)
    {
        Scene();
        var (between, aside) = (Stand(Them, Footmen, 0, 0, Sturdy), Born(Them, Footmen, 80, 0));
        var skill = FieldSkill(kind);
        Hero.SkillActions[skill.ID] = 0;
        foreach (bool isShown in (bool[])[true, false])
        {
            BattleSetting.NeedShowEffect = isShown;
            Array.ForEach([Enemy, between], unit => Set(unit, Sturdy));

            Cast(skill, harmlessFor);
            Assert.Equal(0, Lost(Enemy));
            World.RunSeconds(goneAfter - harmlessFor);

            Assert.Equal(
                (hitsOnTarget * Damage, hitsOnTheWay * Damage, 0, 0), (Lost(Enemy), Lost(between), Lost(aside), Lost(Friend)));
            Assert.Empty(Running);
            Assert.DoesNotContain(
                SceneObject.AllActive(), left => left.Name.StartsWith("dum", StringComparison.OrdinalIgnoreCase));
        }
    }

    /// <summary>A client that comes back finds the statuses, but no effect on the field.</summary>
    [Theory]
    [InlineData(Aldith, AttributeType.Strength, 40, 48)]
    [InlineData(Amarun, AttributeType.Armor, 0, 30)]
    public void An_aura_that_is_found_on_a_return_is_given_to_nobody_twice_and_still_lets_go(
        int card, AttributeType attribute, float without, float within)
    {
        Scene(cards: card);
        var caster = Put(Us, card, 0, 40)[0];
        Set(caster, "MoveSpeed=0 Hp=9000 MaxHp=9000");
        Friend.Position = new Vector3(10, 0, 40);
        RunUntil(() => Friend.GetDynamic(attribute) == within);
        foreach (float z in (float[])[40, -40])
        {
            Running.ForEach(skill => ObjectPoolManager.DestroyPooled(skill.SceneObject));
            Friend.Position = new Vector3(10, 0, z);
            World.RunSeconds(0.3);
            Assert.Equal(within, Friend.GetDynamic(attribute));

            caster.skillHandler.RestoreAuras();
            caster.skillHandler.RestoreAuras();
            Assert.Single(Running);
            World.RunSeconds(0.3);
            Assert.Equal(z > 0 ? within : without, Friend.GetDynamic(attribute));
        }

        Friend.Position = new Vector3(10, 0, 40);
        World.RunSeconds(0.3);
        Assert.Equal(within, Friend.GetDynamic(attribute));
    }

    [Theory]
    [InlineData(Kind.SkillAffectController, 3.5f, 6)]
    [InlineData(Kind.SkillAffectController, 0.9f, 0)]
    [InlineData(Kind.AtkRandomTargetAtManyTimes, 3.5f, 3)]
    public void An_area_strikes_once_in_each_whole_cycle(Kind kind, float duration, int hits)
    {
        Scene();
        var other = Born(Them, Footmen, 10, 0);

        Cast(With(FieldSkill(kind, duration), b => (b.PreDuration, b.AffectCycle) = (0.5f, 1)), 5);

        Assert.Equal(hits * Damage, Lost(Enemy) + Lost(other));
    }

    [Fact]
    public void A_field_skill_that_ends_early_does_not_take_the_next_one_with_it()
    {
        Scene();
        var breath = With(FieldSkill(Kind.DragonFire), b => b.IsNeedAction = false);
        Cast(breath, 1);
        Assert.Empty(Running);

        Cast(With(FieldSkill(Kind.ShelterAuraSkillController, 20), b => b.sRailEffect = breath.Base.sRailEffect), 6);

        Assert.IsType<ShelterAuraSkillController>(Assert.Single(Running));
    }

    [Fact]
    public void A_road_marks_those_on_it_until_its_caster_dies()
    {
        Scene();
        Cast(With(FieldSkill(Kind.RoadOfDoom, 20), b => b.AffectCycle = 1), 1.5);
        Assert.True(Enemy.IsInRoadOfDoom);

        Kill(Hero, Enemy);
        World.RunSeconds(1);

        Assert.False(Enemy.IsInRoadOfDoom);
        Assert.Empty(Running);
    }

    [Theory]
    [InlineData(Kind.ShelterAuraSkillController, 40, true)]
    [InlineData(Kind.ShelterAuraSkillController, 40, false)]
    [InlineData(Kind.NaturalCurtainController, 55, true)]
    public void An_aura_gives_only_to_those_within_it_and_only_while_its_caster_stays(Kind kind, int strength, bool dies)
    {
        Scene();
        var aura = FieldSkill(kind, -1, Add(AttributeType.Armor, 30, -2));
        aura.Base.SkillTargets[SkillTargets.FriendsOrEnmies] = "0";
        Cast(aura);
        foreach (float z in (float[])[10, -40, 10])
        {
            Friend.Position = new Vector3(12, 0, z);
            World.RunSeconds(0.1);
            Assert.Equal(z > 0 ? (30f, strength) : (0f, 40f), (Friend.Armor, Friend.Strength));
        }

        if (dies)
            Kill(Hero, Enemy);
        else
            Hero.ctrl.OnSyncForceDestroyArmy();
        World.RunSeconds(0.5);

        Assert.Equal((0f, 40f), (Friend.Armor, Friend.Strength));
        Assert.Empty(Running);
    }

    /// <summary>On a client where the aura has ended already, nobody would take it back.</summary>
    [Fact]
    public void Whoever_an_aura_reaches_as_its_caster_falls_gets_nothing_not_even_for_a_moment()
    {
        Scene();
        ArmyBaseModel[] comers = [.. Enumerable.Range(0, 8).Select(i => Born(Us, Footmen, i * 4 - 16, -60))];
        var aura = FieldSkill(Kind.ShelterAuraSkillController, -1, Add(AttributeType.Armor, 30, -2));
        aura.Base.SkillTargets[SkillTargets.FriendsOrEnmies] = "0";
        Cast(aura);
        foreach (var comer in comers)
        {
            comer.Position = new Vector3(comer.Position.X, 0, 10);
            World.RunFrames();
        }

        Kill(Hero, Enemy);
        var late = Array.FindAll(comers, comer => comer.Armor == 0);
        Assert.InRange(late.Length, 1, comers.Length - 1);
        for (int frame = 0; frame < 10; frame++)
        {
            World.RunFrames();
            Assert.All(late, comer => Assert.Equal(0, comer.Armor));
        }
    }

    [Fact]
    public void An_aura_that_ends_lets_go_whom_only_the_authority_has_seen_in_it()
    {
        Scene();
        var aside = Born(Us, Footmen, 80, 0);
        var aura = FieldSkill(Kind.ShelterAuraSkillController, -1, Add(AttributeType.Armor, 30, -2));
        aura.Base.SkillTargets[SkillTargets.FriendsOrEnmies] = "0";
        Cast(aura, 0.2);
        var given = ZrStringBasedSerialize.Deserialize<ArmyStatus>(Friend.StatusManager.LstStatusItems[0].status.Serialize());
        given.globalId = ArmyStatusManager.GetNewGlobalId();
        aside.StatusManager.OnSyncAddStatus(given);
        Assert.Equal(30, aside.Armor);

        Kill(Hero, Enemy);
        World.RunSeconds(0.5);

        Assert.Equal(0, aside.Armor);
    }

    /// <summary>A spell's last word comes the latest, as the spell has begun everywhere at once.</summary>
    [Theory]
    [InlineData(false, 1.5f, 0.15)]
    [InlineData(true, 0f, 0.35)]
    public void What_a_timed_aura_gave_last_is_taken_off_though_it_arrives_after_its_end(
        bool isSpell, float secondsAgo, double late)
    {
        Scene();
        var aura = FieldSkill(Kind.ShelterAuraSkillController, 2, Add(AttributeType.Armor, 30, -2));
        aura.Base.SkillTargets[SkillTargets.FriendsOrEnmies] = "0";
        var caster = isSpell ? new NetCasterData(Us.Pid, "", 900_000) : Hero.ConvertToCasterData();
        caster.SetCustomData(CasterExtParamType.ForSecondsAgo, ValueText.Of(secondsAgo));
        SkillController.RequestSummonSkill(caster, aura, Hero.Position);
        World.RunSeconds(0.3);
        var last = ZrStringBasedSerialize.Deserialize<ArmyStatus>(Friend.StatusManager.LstStatusItems[0].status.Serialize());
        World.RunUntil(() => Friend.Armor == 0);
        World.RunSeconds(late);

        last.globalId = ArmyStatusManager.GetNewGlobalId();
        Friend.StatusManager.OnSyncAddStatus(last);
        Assert.Equal(30, Friend.Armor);
        World.RunSeconds(0.5);

        Assert.Equal(0, Friend.Armor);
    }

    [Fact]
    public void A_curse_takes_whoever_has_struck_three_times_but_never_a_golem()
    {
        Scene();
        var (twice, golem) = (Stand(Them, Footmen, 60, -60, Sturdy), Born(Them, Golem, -60, -60));
        Cast(FieldSkill(Kind.ShieldAuraSkillController));

        foreach (var attacker in (ArmyBaseModel[])[Enemy, Enemy, Enemy, twice, twice, golem, golem, golem])
            Hit(Hero, attacker.ConvertToCasterData(), 1, DamageType.AttackDamage);
        World.RunSeconds(0.2);

        Assert.Equal((Damage, 0, 0), (Lost(Enemy), Lost(twice), Lost(golem)));
    }

    [Fact]
    public void A_black_hole_takes_only_those_in_its_casters_camp()
    {
        Scene();
        var intruder = Born(Them, Footmen, 0, 45);

        Cast(FieldSkill(Kind.BlackHole), 1);

        Assert.Equal((Damage, 0), (Lost(intruder), Lost(Enemy)));
    }

    [Fact]
    public void A_rope_goes_when_its_caster_is_near_enough()
    {
        Scene();
        Cast(FieldSkill(Kind.PullSelfToTargetEffect));
        Assert.Equal(2, Assert.Single(Running).SceneObject.Get<LineRenderer>()!.PointCount);

        Set(Hero, "AttackRange=30");
        World.RunSeconds(0.1);

        Assert.Equal((0, 0), (Running.Count, Lost(Enemy)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_swallowed_die_and_feed_their_devourer_or_come_back_weakened_each_in_its_place(bool outlivesThem)
    {
        Scene();
        var (other, proof) = (Stand(Them, Footmen, 10, 0, "Hp=301 Strength=41"), Born(Them, Footmen, -10, 0, "IsImmuneSkill=1"));
        Set(Hero, "Hp=500");
        Cast(With(FieldSkill(Kind.DevourSkillController, outlivesThem ? 2 : -1, Move(AffectMoveType.AffectMoveDevour, 9)), b =>
            b.TargetsAffectsParma = "100"), 1);
        Assert.Equal([true, true, false],
            ((ArmyBaseModel[])[Enemy, other, proof]).Select(unit => unit.Transform.LocalScale == Vector3.Zero));

        if (!outlivesThem)
            Kill(Hero, proof);
        World.RunSeconds(1.5);

        Assert.Equal(outlivesThem ? (700, 0, 0) : (0, 500, 150), (Hero.Hp, Enemy.Hp, other.Hp));
        Assert.Equal((new Vector3(0, 0, -10), new Vector3(10, 0, 0)), (Enemy.Position.WithY(0), other.Position.WithY(0)));
        if (!outlivesThem)
            Assert.Equal((20f, false), (other.Strength, other.IsInvisible));
    }

    /// <summary>By poison, or a blow that was under way.</summary>
    [Fact]
    public void Whoever_is_killed_in_the_mouth_takes_revenge_and_rises_where_it_was_swallowed()
    {
        Scene();
        Set(Enemy, "IsWithRevice=1");
        Enemy.skillHandler.AddSkill(With(Make(Enemies, Hurt()), b => b.SkillTrigger = SkillTrigger.OnDead));
        Cast(FieldSkill(Kind.DevourSkillController, 2, Move(AffectMoveType.AffectMoveDevour, 9)), 1);

        Kill(Enemy, Hero);
        RunUntil(() => Enemy.IsRevived);
        Assert.Equal((new Vector3(0, 0, -10), Damage), (Enemy.Position, Lost(Hero)));

        World.RunSeconds(1.5);
        Assert.False(Enemy.IsDead);
    }

    /// <summary>If the meal has begun since the last note, its devourer's cast comes before the victim's status.</summary>
    [Fact]
    public void A_meal_that_is_taken_up_again_finds_no_other_victim_and_swallows_its_own_though_that_is_told_later()
    {
        Scene();
        var devour = FieldSkill(Kind.DevourSkillController, 2, Move(AffectMoveType.AffectMoveDevour, 9));
        SkillController.ResumeSummonSkill(Hero.ConvertToCasterData(), devour, Hero.Position, secondsAgo: 0.5f);
        World.RunSeconds(0.2);
        Assert.False(Enemy.StatusManager.HaveAnyStatus());

        var told = ArmyStatus.CreateSkillAffectStatus(Hero.ConvertToCasterData(), devour.SkillAffects[0])!;
        told.globalId = ArmyStatusManager.GetNewGlobalId();
        Enemy.StatusManager.OnSyncAddStatus(told);
        World.RunSeconds(0.2);
        Assert.Equal(Vector3.Zero, Enemy.Transform.LocalScale);

        World.RunSeconds(1.5);
        Assert.True(Enemy.IsDead);
    }

    /// <summary>Where the authority has seen the devourer fall in time, it lets the victim go.</summary>
    [Theory]
    [InlineData(false, 600, 0)]
    [InlineData(true, 500, 1000)]
    public void Whoever_leads_next_sees_to_a_meal_that_ended_while_nobody_led(bool isLetGo, int fed, int left)
    {
        Scene();
        Set(Hero, "Hp=500");
        Cast(With(FieldSkill(Kind.DevourSkillController, 2, Move(AffectMoveType.AffectMoveDevour, 9)), b =>
            b.TargetsAffectsParma = "100"), 1);
        GiveAuthorityTo(Them);
        World.RunSeconds(2);
        Assert.Equal((500, 1000), (Hero.Hp, Enemy.Hp));
        if (isLetGo)
            Enemy.StatusManager.OnSyncForceRemoveAllStatus();
        World.RunSeconds(0.1);

        GiveAuthorityTo(Us);
        World.RunSeconds(0.1);

        Assert.Equal((fed, left), (Hero.Hp, Enemy.Hp));
    }

    [Theory]
    [InlineData(Kind.Charge2OpponentBossAndAffectArmy, Damage)]
    [InlineData(Kind.Charge2OpponentBossAndStopWhenAffectFirstArmy, 0)]
    public void A_charge_ends_at_the_crystal_or_at_the_first_unit(Kind kind, int toTheSecond)
    {
        Scene();
        var second = Born(Them, Footmen, 0, -60);
        var aura = FieldSkill(kind, 9);
        aura.Base.SkillTargets.Remove(SkillTargets.ArmyTypes);
        Cast(aura);

        Cast(Make(Self, Move(AffectMoveType.AffectMoveInCharge, 9, "1,0,0")), 4);

        Assert.Equal((Damage, toTheSecond, toTheSecond), (Lost(Enemy), Lost(second), Lost(TheirCrystal)));
        Assert.True(Hero.Position.Z > TheirCrystal.Position.Z + 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_leaper_strikes_from_beside_its_victim_unless_it_is_held(bool isHeld)
    {
        Scene();
        var leap = With(FieldSkill(Kind.DunJiaTianShu), b => b.SkillTrigger = SkillTrigger.OnSufferNegativeEffect);
        if (isHeld)
            Give(Hero, Enemy.ConvertToCasterData(), Move(AffectMoveType.AffectMoveImprisoned, 5));

        Cast(leap, 0.5);

        Assert.Equal(isHeld ? 0 : Damage, Lost(Enemy));
        Assert.Equal(!isHeld, Vector3.Distance(Hero.Position, Enemy.Position) <= Hero.BodyRange * 1.5f);
    }

    [Fact]
    public void A_leaper_lands_on_the_ground_beside_a_victim_in_the_air()
    {
        Scene();
        Enemy.Position += 30 * Vector3.UnitY;

        Cast(With(FieldSkill(Kind.DunJiaTianShu), b => b.SkillTrigger = SkillTrigger.OnSufferNegativeEffect), 0.5);

        Assert.Equal((Damage, 0), (Lost(Enemy), Hero.Position.Y));
    }

    /// <summary>Where another client leads, a death that the leap brings is heard of before the leap is seen.</summary>
    [Fact]
    public void A_leaper_appears_beside_its_victim_though_that_has_fallen_already()
    {
        Scene();
        var issue = Hero.ConvertToCasterData();
        issue.SetCustomData(CasterExtParamType.ForSenderTeam, ValueText.Of((int)BattlePlayerManager.inst.SelfTeam));
        DunJiaTianShu.DrawLeap(issue, [Enemy]);
        Kill(Enemy, Hero);

        SkillController.RequestSummonSkill(issue, FieldSkill(Kind.DunJiaTianShu), Hero.Position);

        Assert.InRange(Vector3.Distance(Hero.Position, Enemy.Position), 0, Hero.BodyRange * 1.5f);
    }

    [Fact]
    public void A_seed_brings_a_unit_on_the_cell_where_it_lands()
    {
        Scene();
        Cast(FieldSkill(Kind.ChooseGridAsTarget, 0, new SkillAffect { affectParam = "101,1,0,100" }));
        var seed = Assert.Single(Running).Transform;

        RunUntil(() => Summoned(Us).Count > 0);

        Assert.True(Vector3.Distance(seed.Position, Summoned(Us)[0].BornPosition) < 0.1f);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    public void A_count_of_targets_picks_one_of_three_skills(int measure, int damage)
    {
        Scene();
        var ids = ((int[])[1, 2, 3]).Select(amount => FieldSkill(Kind.SkillAffectController, 1, Hurt(amount)).ID);

        Cast(With(FieldSkill(Kind.IssueSkillByTargetNum), b => b.TargetsAffectsParma = $"{measure},{string.Join('#', ids)}"),
            0.5);

        Assert.Equal(damage, Lost(Enemy));
    }

    [Fact]
    public void A_captains_line_is_drawn_when_his_pawns_have_come_and_goes_with_the_first_of_them()
    {
        Scene();
        Cast(FieldSkill(Kind.PawnGroupCircle, 0, new SkillAffect { affectParam = "101,101" }));
        var line = Assert.Single(Running).SceneObject.GetInChildren<LineRenderer>()!;
        Assert.Equal(0, line.PointCount);

        Cast(With(Make(Self, new SkillAffect { affectParam = "101,2,-20,100" }), b => b.type = SkillBaseType.SummonUnit), 1.2);
        Assert.Equal((4, 2), (line.PointCount, line.Points.Distinct().Count())); // The same card twice is the same pawn twice.

        Summoned(Us).ToList().ForEach(pawn => Kill(pawn, Enemy));
        Assert.Empty(Running);
    }

    [Theory]
    [InlineData(0, 0.1f)]
    [InlineData(5, 0.5f)]
    [InlineData(12, 1)]
    public void A_mark_grows_with_its_bearers_flags(int flags, float share)
    {
        Scene();
        Cast(FieldSkill(Kind.DuYanMoWangEffectController));

        Hero.ctrl.RaiseOnGetFlag(flags, Hero.Bid);
        Friend.ctrl.RaiseOnGetFlag(7, Friend.Bid);
        World.RunSeconds(0.6);

        Assert.Equal(0.07f * share, Assert.Single(Running).Transform.LocalScale.X, 4);
    }
}
