/*
 * Checks how statuses change a unit's attributes, life, shield, looks and behaviour, and how they
 * end. Tests give affects to one shared dummy, which starts with 1000 life and 100 strength, then
 * run the clock and compare the values. Change and Burn describe an affect, Give applies it, and
 * Looks lists the visible effects hanging on the unit. Some tests go round Give and feed
 * synchronisation calls or commands directly, to play the part of another client.
 */
using static BattleLogic.AttributeChangeType;
using static BattleLogic.AttributeConflictResolution;
using static BattleLogic.AttributeType;

namespace Arvenhold.Client.Tests;

public sealed class StatusTests : DrillTest
{
    private const string Look = "BuildOut/Art/Effect/Status/Might";

    private readonly ArmyBaseModel _unit;

    /// <summary>
    /// The test framework creates a new instance for each case, so no case sees the statuses of
    /// another.
    /// </summary>
    public StatusTests() => _unit = Dummy(Us, 0, 0);

    /// <summary>
    /// The numbers are the strength with both buffs, after the first has ended and after both have.
    /// Two coexisting buffs of 20 and 30 give 150, 130 and 100. With CoverWithRestoreOld the 20 is
    /// taken back at once, hence 130. With CoverWithMaintain it is kept for good, hence 120 at the
    /// end.
    /// </summary>
    [Theory]
    [InlineData(Coexist, Coexist, 150, 130, 100)]
    [InlineData(Coexist, CoverWithRestoreOld, 130, 130, 100)]
    [InlineData(Coexist, CoverWithMaintain, 150, 150, 120)]
    [InlineData(CoverWithMaintainAndOverlay, CoverWithMaintainAndOverlay, 150, 150, 100)]
    [InlineData(Coexist, CoverWithMaintainAndOverlay, 150, 130, 100)]
    public void Two_buffs_settle_their_conflict(
        AttributeConflictResolution first, AttributeConflictResolution second, float both, float afterFirst, float afterBoth)
    {
        var (twenty, thirty) = (Change(Strength, Add, 20, 1), Change(Strength, Add, 30, 2));
        twenty.conflictResolution = first;
        thirty.conflictResolution = second;
        Give(_unit, twenty);
        Give(_unit, thirty);
        Assert.Equal(both, _unit.Strength);

        World.RunSeconds(1.1);
        Assert.Equal(afterFirst, _unit.Strength);
        World.RunSeconds(1);
        Assert.Equal(afterBoth, _unit.Strength);
    }

    [Fact]
    public void Ratios_count_from_the_original_value_or_from_the_casters_attack()
    {
        Give(_unit, Change(Strength, Add, 40));
        Give(_unit, Change(Strength, AddRatio, 50));
        // The 50 percent count from the original 100, not from the 140 reached by then: 100 + 40 +
        // 50 = 190. The armor below gets 10 percent of the current 190.
        Assert.Equal((190, 100), (_unit.Strength, _unit.OriginStrength));

        Give(_unit, Change(Armor, AddRatioBaseCasterStrengh, 10));
        Assert.Equal(19, _unit.Armor);
        // Changes without a duration are applied and then forgotten; no status stays behind to
        // undo them.
        Assert.False(_unit.StatusManager.HaveAnyStatus());
    }

    [Fact]
    public void A_burn_strikes_at_once_and_then_each_second_and_nothing_is_given_back()
    {
        Give(_unit, Burn(DamageType.SkillDamage, 10, 2.5f));
        Assert.Equal(990, _unit.Hp);

        World.RunSeconds(3);
        // Strikes fall at 0, 1 and 2 s; the next would be at 3 s, beyond the duration of 2.5.
        Assert.Equal(970, _unit.Hp);
        Assert.False(_unit.StatusManager.HaveAnyStatus());
    }

    [Fact]
    public void Repetitions_missed_in_a_hitch_are_made_up_and_may_kill()
    {
        Give(_unit, Burn(DamageType.SkillDamage, 150, 60));
        World.RunFrame(3.5);
        // The first strike leaves 850, and the single long frame owes three more of 150. The next
        // frame owes five, of which the third is already deadly.
        Assert.Equal(400, _unit.Hp);

        World.RunFrame(5);
        Assert.True(_unit.IsDead);
    }

    [Fact]
    public void A_paused_battle_stops_the_clock_of_statuses()
    {
        Give(_unit, Burn(DamageType.SkillDamage, 10, 3));
        BattleTimeScaleManager.inst.PauseByTag("guide", true);
        World.RunSeconds(5);
        BattleTimeScaleManager.inst.PauseByTag("guide", false);
        World.RunSeconds(0.5);

        // Only half a second has counted, so the strike due after one second has not come.
        Assert.Equal(990, _unit.Hp);
        Assert.True(_unit.StatusManager.HaveAnyStatus());
    }

    [Fact]
    public void A_newer_wound_replaces_the_older_and_skips_its_first_strike()
    {
        Give(_unit, Burn(DamageType.Bleeding, 10, 5));
        Give(_unit, Burn(DamageType.Bleeding, 30, 5));
        Assert.Equal(990, _unit.Hp);

        World.RunSeconds(1.1);
        // Only the newer wound strikes after a second: 990 - 30. Had the older one stayed, 950
        // would be left.
        Assert.Equal(960, _unit.Hp);
    }

    [Fact]
    public void Statuses_end_with_a_blow_or_with_their_caster()
    {
        var caster = Dummy(Us, 20, 0);
        Give(_unit, Change(Strength, Add, 1, (int)SkillDurationType.UntilBeDamaged));
        Give(_unit, Change(Strength, Add, 10, (int)SkillDurationType.UntilCasterDead), caster);
        Hurt(caster, 1);
        // The caster is hurt but alive, and its wound does not count as a blow to the unit, so
        // both buffs are still on.
        Assert.Equal(111, _unit.Strength);

        Hurt(_unit, 1);
        Assert.Equal(110, _unit.Strength);
        Hurt(caster, 5000);
        Assert.Equal(100, _unit.Strength);
    }

    [Fact]
    public void Lent_life_raises_the_maximum_and_its_return_never_kills()
    {
        var loan = Change(Hp, Add, 500, 1);
        loan.damageType = DamageType.BuffChangeHpAndPromoteMaxHpIfNeed;
        Give(_unit, loan);
        Assert.Equal((1500, 1500), (_unit.Hp, _unit.MaxHp));

        Hurt(_unit, 1300);
        World.RunSeconds(1.1);
        // Of the 1500 life 200 are left, less than the 500 to be returned, so the unit keeps 1.
        Assert.Equal(1, _unit.Hp);
    }

    [Fact]
    public void A_unit_left_with_a_fraction_of_a_point_dies_properly()
    {
        int deaths = 0;
        ArmyBaseController.ArmyDead += (_, _, _) => deaths++;
        Set(_unit, Hp, 10.5f);

        Hurt(_unit, 10);
        Hurt(_unit, 10);

        // The first blow leaves half a point. Over both blows the death must be reported exactly
        // once, neither left out nor repeated.
        Assert.Equal(1, deaths);
    }

    [Fact]
    public void What_follows_a_skills_killing_blow_leaves_the_fallen_lying()
    {
        var (blow, heal) = (Change(Hp, Sub, 5000), Change(Hp, Add, 50));
        blow.damageType = DamageType.SkillDamage;
        heal.damageType = DamageType.Recover;
        var stun = new SkillAffect { statusMoveType = AffectMoveType.AffectMoveDizziness, duration = 2 };
        var skill = new SkillInfo { SkillAffects = [blow, stun, heal, Burn(DamageType.SkillDamage, 10, 3)] };
        // A full hit ratio keeps chance out of the result.
        foreach (var affect in skill.SkillAffects)
            affect.hitRatio = 100;

        SkillController.RequestSufferedSkillStatus(_unit.ConvertToCasterData(), _unit, skill, StatusExtParamType.None, "");
        // The skill has already tried stun, heal and burn after its own deadly blow; these two
        // arrive separately, by another path that must respect the death as well.
        Give(_unit, stun);
        Give(_unit, heal);

        Assert.Equal((0, ActionState.Dead, false), (_unit.Hp, _unit.GetAction(), _unit.StatusManager.HaveAnyStatus()));
    }

    /// <summary>The leading client has sent it, and only then heard that the crystal's owner had given up.</summary>
    [Fact]
    public void A_heal_that_arrives_after_the_fall_raises_nobody()
    {
        // Built while the unit still lives, since its current life goes into the status; it is
        // added only after the fall.
        var heal = ArmyStatus.CreateRecoverStatus(_unit.ConvertToCasterData(), 50, _unit.Hp)!;
        heal.globalId = ArmyStatusManager.GetNewGlobalId();
        Hurt(_unit, 5000);

        _unit.StatusManager.OnSyncAddStatus(heal);

        Assert.True(_unit.IsDead);
    }

    [Fact]
    public void A_weakening_beyond_zero_disarms_only_for_its_time()
    {
        Give(_unit, Change(Strength, Sub, 300, 1));
        Assert.Equal(0, _unit.Strength);

        World.RunSeconds(1.1);
        // The value shown stops at zero, yet the return ends at 100. Adding the full 300 to that
        // zero would leave the unit stronger than before.
        Assert.Equal(100, _unit.Strength);
    }

    [Fact]
    public void A_shield_and_its_look_go_when_it_is_used_up()
    {
        var shield = Change(ShieldValue, Add, 50, (int)SkillDurationType.UntilRestore);
        shield.suffer_effect_path = Look;
        Give(_unit, shield);
        Give(_unit, shield);

        Hurt(_unit, 60);
        // Two shields make 100 points but share one look. The second blow of 60 meets 40 points,
        // so 20 go through to the life.
        Assert.Equal((1000, 40, 1), (_unit.Hp, _unit.ShieldValue, Looks().Count));
        Hurt(_unit, 60);
        World.RunSeconds(0.15);
        Assert.Equal((980, 0, 0), (_unit.Hp, _unit.ShieldValue, Looks().Count));
        Assert.False(_unit.StatusManager.HaveAnyStatus());
    }

    [Fact]
    public void A_shield_that_is_renewed_a_moment_after_its_end_never_goes_out()
    {
        var shield = Change(ShieldValue, Add, 50, (int)SkillDurationType.UntilRestore);
        shield.suffer_effect_path = Look;
        for (int renewal = 0; renewal < 3; renewal++)
        {
            Give(_unit, shield);
            World.RunSeconds(0.2);
            Hurt(_unit, 60);
            // The look outlives its shield by a few frames. A removal still pending from the last
            // round must not hit the renewed shield, or the look would be missing here.
            World.RunFrames(3);
            Assert.Single(Looks());
        }
    }

    [Fact]
    public void The_signs_of_a_heal_go_with_whoever_is_healed()
    {
        var heal = Change(Hp, Add, 20);
        (heal.damageType, heal.suffer_effect_path) = (DamageType.Recover, Look);
        Hurt(_unit, 60);
        Give(_unit, heal);
        _unit.Position += new Vector3(30, 0, 0);
        World.RunSeconds(0.1);

        var signs = SceneObject.FindAll<ParticleSystem>().Find(system => system.SceneObject.Path.Contains("Might"))!;
        Assert.Equal(_unit.Position.X, signs.Transform.Position.X, 1f);
    }

    [Fact]
    public void A_shield_that_ends_takes_nothing_from_a_newer_one()
    {
        Give(_unit, Change(ShieldValue, Add, 90, 1));
        Hurt(_unit, 80);
        Give(_unit, Change(ShieldValue, Add, 90, 2));
        Hurt(_unit, 5);
        Assert.Equal(95, _unit.ShieldValue);

        World.RunSeconds(1.1);
        // Blows use up the oldest shield first: it falls from 90 to 10 and then to 5. When it ends
        // only those 5 go, and the newer 90 stay whole.
        Assert.Equal(90, _unit.ShieldValue);
        Hurt(_unit, 30);
        World.RunSeconds(1);
        Assert.Equal((0, 1000), (_unit.ShieldValue, _unit.Hp));
    }

    [Fact]
    public void What_a_blow_has_left_of_a_shield_that_is_gone_is_no_shield()
    {
        // This Set carries no skill id and there is no shield status for it to update, so it has
        // no effect.
        Give(_unit, Change(ShieldValue, AttributeChangeType.Set, 10));
        Assert.Equal(0, _unit.ShieldValue);
    }

    [Fact]
    public void Flags_circle_the_unit_and_ten_are_the_most()
    {
        var flag = Change(Flag, Add, 1, (int)SkillDurationType.UntilRestore);
        flag.suffer_effect_path = Look;
        flag.buff_anchor = BuffAnchor.Surround;
        for (int i = 0; i < 11; i++)
            Give(_unit, flag);
        World.RunSeconds(0.1);
        var before = Looks();
        World.RunSeconds(2);

        Assert.Equal((10, 10), (_unit.Flag, before.Count));
        Assert.Equal(_unit.BodyRadius + 10, before[0].Length(), 0.01);
        Assert.Equal(36, before[0].AngleTo(before[1]), 0.1);
        // Ten flags stand 360 / 10 = 36 degrees apart, and two seconds turn them by 90. The
        // comparison relies on Looks keeping its order.
        Assert.Equal(90, before[0].AngleTo(Looks()[0]), 1.0);
    }

    [Fact]
    public void A_star_in_the_description_does_not_lose_the_status()
    {
        var buff = Change(Strength, Add, 20, 5);
        // The star also separates the fields of synchronised commands, so an unprotected one would
        // break up the message.
        buff.desc = "attack * 1.2";
        Give(_unit, buff);

        Assert.Equal(120, _unit.Strength);
    }

    [Fact]
    public void Faulty_commands_are_logged_and_the_rest_is_carried_out()
    {
        var buff = Give(_unit, Change(Strength, Add, 20, 5));
        _unit.StatusManager.OnSyncAddStatus(buff);
        AssertLogged("此状态ID已存在");

        Give(_unit, Change(Strength, AttributeChangeType.Set, -1));
        AssertLogged("此次同步导致此属性值小于0");

        // The list names an unknown id before a real one. The strength of 100 at the end shows
        // that the real one was still removed, and that the refused -1 left no trace.
        _unit.StatusManager.OnSyncRemoveStatus($"-5,;{buff.globalId},");
        AssertLogged("此状态ID不存在：-5");
        Assert.Equal(0, _unit.GetDynamic(Vain));
        AssertLogged("Convert attribute failed, type:Vain");
        Assert.Equal(100, _unit.Strength);
    }

    [Fact]
    public void A_taunt_draws_enemies_within_its_range_until_they_leave_it_or_it_ends()
    {
        // The decoy is only 10 units from the enemy and the taunting unit 25, so without the taunt
        // the decoy would be the nearer target.
        var (enemy, decoy) = (Wake(Dummy(Them, 25, 0)), Dummy(Us, 35, 0));
        Give(_unit, Change(RidiculeRange, Add, 30));
        Give(_unit, Change(IsRidicule, Add, 1, (int)SkillDurationType.UntilCasterDead));
        RunUntil(() => _unit.Hp < 1000);
        Assert.Equal(1000, decoy.Hp);

        _unit.Position = new Vector3(-70, 0, 0);
        RunUntil(() => enemy.baseAI is ExAIOfArmy, 0.1);
        _unit.Position = enemy.Position + new Vector3(0, 0, 20);
        RunUntil(() => enemy.baseAI is ExAIRidiculed, 0.1);
        Hurt(_unit, 5000);
        Assert.IsType<ExAIOfArmy>(enemy.baseAI);
    }

    [Fact]
    public void A_healer_does_not_heal_whoever_taunts_him()
    {
        var healer = Wake(Dummy(Them, 25, 0, card => card.ModeOfAttack = Arvenhold.Protocol.AttackMode.Recover), AiType.ExAIRecover);
        Set(_unit, Hp, 500);
        Give(_unit, Change(RidiculeRange, Add, 30));
        Give(_unit, Change(IsRidicule, Add, 1, (int)SkillDurationType.UntilCasterDead));

        World.RunSeconds(4);

        Assert.Equal((500, typeof(ExAIRecover)), (_unit.Hp, healer.baseAI!.GetType()));
    }

    [Fact]
    public void Who_is_given_a_shield_for_good_has_it()
    {
        var shield = Change(ShieldValue, AttributeChangeType.Set, 50);
        // The skill id tells a shield granted by a skill from a mere update of what a blow has
        // left.
        shield.skillId = 1;
        Give(_unit, shield);
        Assert.Equal(50, _unit.ShieldValue);

        Hurt(_unit, 70);
        Assert.Equal((980, 0), (_unit.Hp, _unit.ShieldValue));
    }

    [Fact]
    public void Each_client_lets_go_of_whoever_leaves_a_taunt_and_the_authority_alone_marks_him_again()
    {
        var enemy = Dummy(Them, 25, 0);
        Give(_unit, Change(RidiculeRange, Add, 30));
        Give(_unit, Change(IsRidicule, Add, 1, (int)SkillDurationType.UntilCasterDead));
        RunUntil(() => enemy.RidiculedTargetId == _unit.Bid, 1);

        // From here the other player decides. This client still clears the mark when the unit
        // leaves the range, but may not set it when the unit returns.
        LetDecide(Them);
        var place = _unit.Position;
        _unit.Position = new Vector3(-70, 0, 0);
        World.RunSeconds(0.5);
        Assert.Equal(0, enemy.RidiculedTargetId);

        _unit.Position = place;
        World.RunSeconds(0.5);
        Assert.Equal(0, enemy.RidiculedTargetId);

        LetDecide(Us);
        RunUntil(() => enemy.RidiculedTargetId == _unit.Bid, 1);
    }

    [Fact]
    public void Whoever_gets_the_authority_lets_a_fire_burn_on_as_before()
    {
        var burn = Give(_unit, Burn(DamageType.SkillDamage, 10, 9));
        LetDecide(Them);
        for (int second = 1; second <= 4; second++)
        {
            World.RunSeconds(1);
            // Stands in for the deciding client, which reports each strike. Four of them take the
            // life from 990 to 950.
            BattleNet.inst.ProcessReceiveCmd(
                isLocal: false, SyncCommand.ChangeAttributeByStatus, Them.Team, $"1*{_unit.Bid}*{burn.globalId}*1");
        }

        LetDecide(Us);
        World.RunSeconds(0.5);
        // At 4.5 s nothing is due. The strike at 5 s is the first of this client's own, so those
        // already reported are not repeated.
        Assert.Equal(950, _unit.Hp);
        World.RunSeconds(1);
        Assert.Equal(940, _unit.Hp);
    }

    [Fact]
    public void Whoever_is_confused_for_a_while_remembers_who_has_taunted_him()
    {
        var enemy = Wake(Dummy(Them, 25, 0));
        Give(_unit, Change(RidiculeRange, Add, 90));
        Give(_unit, Change(IsRidicule, Add, 1, (int)SkillDurationType.UntilCasterDead));
        RunUntil(() => enemy.baseAI is ExAIRidiculed, 1);

        Give(enemy, new SkillAffect { eventType = AffectEventType.ChaoSAmry, affectParam = "0", duration = 1 });
        Assert.IsType<ExAIChaos>(enemy.baseAI);
        World.RunSeconds(1.2);

        Assert.IsType<ExAIRidiculed>(enemy.baseAI);
    }

    [Fact]
    public void A_call_gathers_the_allies_of_the_named_peoples()
    {
        var (called, stranger) = (Wake(Dummy(Us, 50, 0)), Wake(Dummy(Us, -50, 0)));
        stranger.Race = CardRace.Demons;
        var tower = Put(Us, Shrine, 0, 50).Single();
        RunUntil(() => tower.IsBorn);
        // With the same race as the called unit, the tower cannot be left out because of its
        // people.
        tower.Race = called.Race;
        var call = Change(Gather, Add, 1, 10);
        call.statusExtParam = "0,2";

        Give(_unit, call);
        Assert.IsType<ExAIOfArmy>(stranger.baseAI);
        Assert.Equal(0, tower.GatherTargetId);
        // Had the unit never been called, this would hold at once and the distance check would
        // fail at about 50.
        RunUntil(() => called.baseAI is ExAIOfArmy, 4);
        Assert.InRange(Distance(called, _unit), 0, 11);
    }

    private static void LetDecide(BattlePlayerCtrl player) => BattlePlayerManager.inst.OnChangeMainPlayer(
        new MessageMap { ["battleId"] = Field.battleId, ["newMainPid"] = player.Pid });

    private static SkillAffect Burn(DamageType kind, float damage, float seconds)
    {
        var burn = Change(Hp, Sub, damage, seconds);
        burn.damageType = kind;
        burn.everyInterval = 1;
        return burn;
    }

    /// <summary>
    /// Gives positions relative to the unit, counting only active effects of the path Look, in the
    /// order of the anchor's children.
    /// </summary>
    private List<Vector3> Looks() =>
    [
        .. from look in _unit.view.Anchor.Children
           where look.SceneObject is { Name: Look, Active: true }
           select look.Position - _unit.Position,
    ];
}
