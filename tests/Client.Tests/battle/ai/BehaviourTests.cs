namespace Arvenhold.Client.Tests;

public sealed class BehaviourTests : DrillTest
{
    [Fact]
    public void Every_type_has_the_class_of_its_name()
    {
        foreach (var type in Enum.GetValues<AiType>().Except([AiType.BaseAI]))
            Assert.Equal(type.ToString(), AiClasses.Of(type).Name);
    }

    [Fact]
    public void A_unit_announces_itself_once_though_it_is_hurt_before_and_gets_a_new_mind_after()
    {
        var unit = Play(Us, 0, 60);
        int births = 0;
        ArmyBaseController.ArmyBorn += born => births += born == unit ? 1 : 0;

        Hurt(unit, 1);
        RunUntil(() => unit.IsFinishWait);
        Wake(unit);
        World.RunSeconds(0.5);

        Assert.Equal(1, births);
    }

    [Fact]
    public void A_unit_marches_down_its_lane_without_a_halt_even_when_slowed_and_ends_at_the_boss()
    {
        var (unit, boss) = (Wake(Dummy(Us, 42.5f, 110)), ArmyHelper.GetEnemyBoss(CardFaction.Local)!);
        Set(unit, AttributeType.SightRange, 1);
        World.RunSeconds(0.5);
        Give(unit, Change(AttributeType.MoveSpeed, AttributeChangeType.Sub, 2, 2));
        var ownTower = ArmyFrameBuffer.GetAllAliveArmies(unit.Faction)
            .Where(other => other != unit).MinBy(other => Distance(other, unit))!;

        for (var last = unit.Position; unit.Position.Z > -60; last = unit.Position)
        {
            World.RunSeconds(0.5);
            Assert.InRange(Vector3.Distance(last, unit.Position), 7, 10.5);
            Assert.True(Distance(unit, ownTower) > ownTower.BodyRadius);
        }

        RunUntil(() => boss.Hp < boss.MaxHp, 8);
    }

    [Theory]
    [InlineData(CardSubType.Undefined)]
    [InlineData(CardSubType.Giant)]
    public void A_marching_unit_walks_round_what_is_built_in_its_way(CardSubType kind)
    {
        var unit = Wake(Dummy(Us, 0, 90, card => card.SubTypeList = [kind]));
        Set(unit, AttributeType.MoveSpeed, 10);
        World.RunSeconds(0.2);
        var shrine = Put(Us, Shrine, 0, 50).Single();
        float nearest = float.MaxValue;

        RunUntil(() => (nearest = Math.Min(nearest, Distance(unit, shrine))) > 0 && unit.Position.Z < 30, 8);

        Assert.InRange(nearest - shrine.BodyRadius, 2, 8);
    }

    [Theory]
    [InlineData(CardSubType.Undefined)]
    [InlineData(CardSubType.Giant)]
    public void Everybody_walks_round_a_crowd_that_stands_in_the_way(CardSubType kind)
    {
        const float road = 42.5f;
        for (int i = 0; i < 10; i++)
            Dummy(i < 5 ? Us : Them, road + i % 5 * 8 - 16, i < 5 ? 5 : -5).view.StopMove();

        float furthest = 0;
        var unit = Wake(Dummy(Us, road, 40, card => card.SubTypeList = [kind]), AiType.ExAISearchPropAndBoss);
        RunUntil(() =>
        {
            furthest = Math.Max(furthest, Math.Abs(unit.Position.X - road));
            return unit.Position.Z < -20;
        }, 8);
        Assert.InRange(furthest, 10, 40);
    }

    [Fact]
    public void Whoever_gets_no_nearer_to_an_enemy_tries_another_and_comes_back_to_the_first()
    {
        var (near, far) = (Dummy(Them, 0, 0), Dummy(Them, 70, 0));
        var unit = Wake(Dummy(Us, 0, 35, card => card.SightRange = 100));
        Set(unit, AttributeType.MoveSpeed, 0);

        RunUntil(() => unit.baseAI!.MoveTarget == near, 4);
        RunUntil(() => unit.baseAI!.MoveTarget == far, 10);
        RunUntil(() => unit.baseAI!.MoveTarget == near, 5);
    }

    [Fact]
    public void A_unit_strikes_at_its_pace_and_turns_to_the_next_enemy_at_once()
    {
        var (first, second) = (Dummy(Them, 0, -10), Dummy(Them, 10, 0));
        Set(first, AttributeType.Hp, 300);
        Set(Wake(Dummy(Us, 0, 0)), AttributeType.Agile, 2);

        RunUntil(() => first.Hp < 300, 1);
        World.RunSeconds(5.2);

        Assert.Equal((true, 200), (first.IsDead, second.Hp));
    }

    [Fact]
    public void An_attacker_is_answered_from_beyond_sight_but_an_invisible_enemy_is_not_seen()
    {
        var archer = Dummy(Them, 70, 0, card => card.AttackRange = card.SightRange = 90);
        var (unit, hidden) = (Dummy(Us, 0, 0, card => card.SightRange = 20), Dummy(Them, 0, 12));
        Set(hidden, AttributeType.IsInvisible, 1);
        Wake(unit, AiType.ExAIStrike);
        World.RunSeconds(1);
        Assert.Null(unit.baseAI!.MoveTarget);

        Wake(archer);
        RunUntil(() => unit.baseAI.MoveTarget == archer, 1);
    }

    [Theory]
    [InlineData(AiType.BaseAI, "near")]
    [InlineData(AiType.ExAISearchWeak, "weak")]
    [InlineData(AiType.ExAITactfulWithSearchWeak, "weak")]
    [InlineData(AiType.ExAISearchWeakWithOutflank, "weak")]
    [InlineData(AiType.ExAIStrike, "strong")]
    [InlineData(AiType.ExAISearchBackRow, "far")]
    [InlineData(AiType.ExAISearchBacking, "healer")]
    [InlineData(AiType.ExAISearchBackingWithOutflank, "healer")]
    [InlineData(AiType.ExAIFightSeperately, "rider")]
    [InlineData(AiType.ExAIPriorityAtkTreatedUnits, "treated")]
    [InlineData(AiType.ExAISearchPropAndBoss, "tower")]
    [InlineData(AiType.ExAIChaos, "friend")]
    [InlineData(AiType.ExAIRecover, "wounded friend")]
    public void Each_behaviour_picks_its_own_target(AiType mind, string expected)
    {
        var units = new Dictionary<string, ArmyBaseModel>
        {
            ["near"] = Dummy(Them, 0, -20), ["weak"] = Dummy(Them, 30, -10), ["strong"] = Dummy(Them, -30, -10),
            ["healer"] = Dummy(Them, 20, -30), ["rider"] = Dummy(Them, -20, -30), ["treated"] = Dummy(Them, 40, 10),
            ["far"] = Dummy(Them, -55, 0), ["friend"] = Dummy(Us, 0, 20), ["wounded friend"] = Dummy(Us, 0, 70),
            ["tower"] = ArmyFrameBuffer.GetAllAliveArmies(CardFaction.Opponent)
            .First(unit => unit.Position is { X: > 10, Z: < -60 }),
        };
        Set(units["weak"], AttributeType.Hp, 500);
        Set(units["wounded friend"], AttributeType.Hp, 500);
        Set(units["strong"], AttributeType.Strength, 200);
        units["healer"].Job = CardJob.Yizhe;
        units["rider"].armyServices = ArmyServices.Knight;
        units["treated"].IsTreated = true;

        var unit = Wake(Dummy(Us, 1, 0), mind);
        RunUntil(() => unit.baseAI!.MoveTarget != null, 0.2);

        Assert.Equal(expected, units.Single(named => named.Value == unit.baseAI!.MoveTarget).Key);
    }

    [Fact]
    public void In_its_camp_a_unit_takes_the_killable_then_the_bosss_attacker_then_the_most_dangerous_intruder()
    {
        var (killable, raider) = (Dummy(Them, 30, 60), Dummy(Them, 0, 103));
        var (dangerous, plain, outside) = (Dummy(Them, -30, 60), Dummy(Them, 0, 45), Dummy(Them, 0, 15));
        Set(killable, AttributeType.Hp, 100);
        Set(dangerous, AttributeType.Strength, 900);
        Set(outside, AttributeType.Hp, 1);
        var unit = Dummy(Us, 0, 62);
        Wake(raider, AiType.ExAIDefendWithStand);
        RunUntil(() => raider.GetAction() == ActionState.Attack, 1);
        Set(unit, AttributeType.MoveSpeed, 0);
        Wake(unit);

        foreach (var expected in (ArmyBaseModel[])[killable, raider, dangerous, plain, outside])
        {
            RunUntil(() => unit.baseAI!.MoveTarget == expected, 1.2);
            Hurt(expected, 5000);
        }
    }

    [Fact]
    public void A_fighter_turns_to_whoever_in_reach_becomes_more_dangerous_than_its_target()
    {
        var (unit, held, rival) = (Dummy(Us, 0, 0), Dummy(Them, 0, -6), Dummy(Them, 6, 0));
        Set(held, AttributeType.Strength, 500);
        Wake(unit);
        RunUntil(() => unit.FirstAttackTarget == held, 2);
        Assert.DoesNotContain(rival, Rivals());

        // A change counts within the step in which it comes.
        Set(rival, AttributeType.Strength, 900);
        Assert.Contains(rival, Rivals());
        RunUntil(() => unit.FirstAttackTarget == rival, 2);

        List<ArmyBaseModel> Rivals()
        {
            using var rivals = Sightings.RivalsAboutReach(unit, held);
            return [.. rivals.Items];
        }
    }

    [Fact]
    public void A_hurt_tactful_unit_falls_back_inside_the_field_and_fights_when_cornered()
    {
        foreach (var (side, other, forward) in new[] { (Us, Them, -1), (Them, Us, 1) })
        {
            var archer = Dummy(other, 0, 20 * forward, card => (card.AttackRange, card.Attack) = (300, 1));
            var unit = Dummy(side, 0, 0, card => card.AttackRange = card.SightRange = 300);
            Set(archer, AttributeType.Hp, 90);
            Set(unit, AttributeType.Hp, 600);
            Wake(archer, AiType.ExAIDefendWithStand);
            RunUntil(() => archer.FirstAttackTarget == unit, 2);
            Wake(unit, AiType.ExAITactfulWithSearchWeak);

            RunUntil(() => archer.IsDead, 10);
            Assert.InRange(unit.Position.Z * -forward, 56, 64);
            Assert.InRange(unit.Position.X, -85, 85);
            unit.ctrl.OnSyncForceDestroyArmy();
        }
    }

    [Theory]
    [InlineData(AiType.ExAINeutral)]
    [InlineData(AiType.ExAIDefendAtLocalCamp)]
    [InlineData(AiType.ExAIBoss)]
    public void A_guard_kills_an_intruder_and_walks_back_to_its_place(AiType mind)
    {
        var (guard, intruder) = (Dummy(Us, 0, 60), Dummy(Them, 40, 48));
        Set(intruder, AttributeType.Hp, 100);
        Wake(guard, mind);

        RunUntil(() => intruder.IsDead, 4);
        World.RunSeconds(3);

        Assert.InRange(Vector3.Distance(guard.Position, guard.BornPosition), 0, 5);
        Assert.Equal(ActionState.Idle, guard.GetAction());
    }

    [Fact]
    public void Whoever_turns_back_from_one_whom_it_cannot_strike_does_not_spin_on_the_spot()
    {
        var archer = Dummy(Them, 0, 0, card => (card.AttackRange, card.Attack) = (20, 1));
        var unit = Dummy(Us, 0, 50);
        archer.armyServices = ArmyServices.Airman;
        Set(unit, AttributeType.Hp, 600);
        unit.Position = new Vector3(0, 0, 30);
        Wake(archer, AiType.ExAIDefendWithStand);
        Wake(unit, AiType.ExAITactful);

        float turned = 0;
        var heading = unit.Transform.Rotation;
        for (double end = Clock.Time + 4; Clock.Time < end; heading = unit.Transform.Rotation)
        {
            World.RunFrames();
            turned += heading.AngleTo(unit.Transform.Rotation);
        }
        Assert.InRange(turned, 360, 1600);
    }

    [Theory]
    [InlineData(AiType.ExAIDefendAtBornPosition, false)]
    [InlineData(AiType.ExAIDefendAtBornPosition, true)]
    [InlineData(AiType.ExAIBoss, true)]
    public void A_guard_does_not_pace_before_a_building_that_it_may_not_reach(AiType mind, bool isShotAt)
    {
        var guard = Dummy(Us, 0, 60, card => card.SightRange = 40);
        var turret = Dummy(Them, 0, 0, card => (card.AttackRange, card.Attack) = (70, 1));
        turret.TypeOfArmy = CardType.Prop;
        guard.Position = new Vector3(0, 0, 30);
        if (isShotAt)
            Wake(turret, AiType.ExAIDefendWithStand);
        Wake(guard, mind);

        World.RunSeconds(4);
        Assert.InRange(guard.Position.Z, 55, 60);
    }

    [Theory]
    [InlineData(AiType.ExAIDefendAtBornPosition)]
    [InlineData(AiType.ExAIBoss)]
    public void A_guard_who_only_goes_home_answers_an_enemy_at_once(AiType mind)
    {
        var (guard, intruder, next) = (Dummy(Us, 0, 90), Dummy(Them, 0, 50), Dummy(Them, 60, -60));
        Wake(guard, mind);
        RunUntil(() => guard.Position.Z < 75);
        Hurt(intruder, 5000);
        RunUntil(() => guard.baseAI!.state == AIMachineState.Retreat, 0.2);

        next.Position = new Vector3(30, 0, 60);
        RunUntil(() => guard.baseAI!.MoveTarget == next, 0.1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_guard_of_the_camp_who_has_changed_sides_or_was_put_down_outside_walks_to_its_camp_and_fights_there(
        bool isTurncoat)
    {
        var (guard, archer) = (Dummy(isTurncoat ? Them : Us, 24, -66), Dummy(Them, 24, -90, card => card.AttackRange = 30));
        Wake(guard, AiType.ExAIBoss);
        if (isTurncoat)
            ArmyManager.inst.ChangeArmyFaction(guard, CardFaction.Local);
        Set(archer, AttributeType.Strength, 1);
        Wake(archer, AiType.ExAIDefendWithStand);

        RunUntil(() => guard.Position.Z > 15, 10);
        var intruder = Dummy(Them, 24, 50);
        RunUntil(() => intruder.Hp < 1000, 5);
    }

    [Fact]
    public void A_guard_on_whose_place_somebody_has_built_waits_in_front_of_it_and_still_fights()
    {
        var guard = Dummy(Us, 0, 60);
        guard.Position = new Vector3(0, 0, 100);
        Put(Us, Shrine, 0, 60);
        Wake(guard, AiType.ExAIBoss);

        World.RunSeconds(4);
        Assert.Equal(ActionState.Idle, guard.GetAction());
        Assert.InRange(Distance(guard, ArmyManager.inst.GetArmiesByCardId(Shrine, CardFaction.Local).Single()), 1, 15);

        var intruder = Wake(Dummy(Them, 20, 75));
        RunUntil(() => intruder.Hp < 1000, 5);
    }

    [Fact]
    public void A_defender_never_follows_an_enemy_into_the_other_half()
    {
        var (defender, enemy) = (Dummy(Us, 0, 60), Dummy(Them, 0, -40));
        Wake(defender, AiType.ExAIDefend);

        Assert.False(World.RunUntil(() => defender.Position.Z < -10 || enemy.Hp < 1000, 8));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-3)]
    public void A_defender_goes_all_the_way_to_whoever_can_be_fought_from_its_own_half(float enemyAt)
    {
        var (defender, enemy) = (Dummy(Us, 0, 80), Dummy(Them, 0, enemyAt));
        Wake(defender, AiType.ExAIDefend);

        RunUntil(() => enemy.Hp < 1000, 8);
        Assert.True(defender.Position.Z >= 0);
    }

    [Fact]
    public void A_waiting_boss_answers_nobody_until_it_is_allowed_to()
    {
        var (boss, enemy) = (Wake(Dummy(Us, 0, 0), AiType.ExAIBossDefendForAWhile), Wake(Dummy(Them, 0, -10)));
        World.RunSeconds(2);
        Assert.Equal(1000, enemy.Hp);

        Give(boss, Change(AttributeType.BossAttack, AttributeChangeType.Set, 1));
        RunUntil(() => enemy.Hp < 1000, 2);
    }

    [Fact]
    public void A_standing_unit_strikes_the_nearest_and_a_standing_healer_serves_all()
    {
        var (near, far) = (Dummy(Them, 0, -20), Dummy(Them, 0, -35));
        var tower = Wake(Dummy(Us, 0, 0, card => card.AttackRange = 50), AiType.ExAIDefendWithStand);
        RunUntil(() => near.Hp == 800, 3);
        Assert.Equal((1000, Vector3.Zero), (far.Hp, tower.Position));

        tower.ctrl.DestroyAI();
        Set(far, AttributeType.Hp, 500);
        var well = Dummy(Them, 20, -20, card => (card.AttackRange, card.ModeOfAttack) = (50, AttackMode.RecoverRange));
        Wake(well, AiType.ExAIPropRecover);
        RunUntil(() => far.Hp == 600, 2);
        Assert.Equal(900, near.Hp);
    }

    [Fact]
    public void An_unseen_ambusher_waits_until_an_enemy_is_within_reach()
    {
        var (lurker, enemy) = (Dummy(Us, 0, 0), Dummy(Them, 0, -30));
        Set(lurker, AttributeType.IsInvisible, 1);
        Wake(lurker, AiType.ExAIAmbush);
        World.RunSeconds(2);
        Assert.Equal(Vector3.Zero, lurker.Position);

        enemy.Position = new Vector3(0, 0, -10);
        RunUntil(() => enemy.Hp < 1000, 1);
    }

    [Fact]
    public void An_ambusher_sets_upon_all_in_reach_and_spares_those_who_have_run_away()
    {
        var (lurker, stayer, runner) = (Dummy(Us, 0, 0), Dummy(Them, 0, -10), Dummy(Them, 10, 0));
        Set(lurker, AttributeType.IsInvisible, 1);
        Wake(lurker, AiType.ExAIAmbush);
        RunUntil(() => stayer.Hp == 900 && runner.Hp == 900, 2);

        runner.Position = new Vector3(60, 0, 0);
        RunUntil(() => stayer.Hp == 700, 3);

        Assert.Equal(900, runner.Hp);
    }

    [Theory]
    [InlineData(24, true)]
    [InlineData(27, false)]
    public void Only_an_outflanker_from_near_the_centre_line_takes_the_side_path(float x, bool outflanks)
    {
        var unit = Wake(Dummy(Us, x, 40), AiType.ExAIOutflank);

        RunUntil(() => unit.Position.Z < 3, 10);

        Assert.Equal(outflanks ? 77 : x, Math.Abs(unit.Position.X), 4.0);
    }

    [Fact]
    public void An_outflanker_who_is_behind_the_enemys_lines_already_does_not_turn_back()
    {
        var unit = Wake(Dummy(Us, 5, -10), AiType.ExAIOutflankAndToCityGate);

        World.RunSeconds(1.5);

        Assert.InRange(unit.Position.Z, -42, -30);
    }

    [Fact]
    public void A_follower_hurries_to_the_strongest_ancestor_takes_its_strength_and_keeps_other_speed_changes()
    {
        var (weaker, stronger, follower) = (Dummy(Us, -30, 0), Dummy(Us, 60, 0), Dummy(Us, 0, 0));
        weaker.SubTypeList = stronger.SubTypeList = [CardSubType.Ancestor];
        Set(stronger, AttributeType.Strength, 250);
        Wake(follower, AiType.ExAIFollowAncestor);
        World.RunSeconds(0.2);
        Give(follower, Change(AttributeType.MoveSpeed, AttributeChangeType.Sub, 5, 30));
        Assert.Equal(35, follower.MoveSpeed);

        RunUntil(() => follower.Strength == 250, 3);
        Assert.Equal(15, follower.MoveSpeed);
    }

    [Fact]
    public void A_shadow_stays_by_its_target_and_never_strikes()
    {
        var (shadow, enemy) = (Dummy(Us, 0, 0), Dummy(Them, 30, 0));
        Wake(shadow, AiType.ExAIFollowTargetAndDontAtk);
        World.RunSeconds(3);
        enemy.Position = new Vector3(30, 0, 40);
        World.RunSeconds(3);

        Assert.InRange(Distance(shadow, enemy), 0, 14);
        Assert.Equal((1000, ActionState.Idle), (enemy.Hp, shadow.GetAction()));
    }

    [Fact]
    public void A_shadow_walks_along_with_its_target_and_does_not_halt_at_its_every_step()
    {
        var (shadow, enemy) = (Wake(Dummy(Us, -60, 0), AiType.ExAIFollowTargetAndDontAtk), Dummy(Them, -40, 0));
        RunUntil(() => shadow.GetAction() == ActionState.Idle);
        int halts = 0;

        for (var before = ActionState.Idle; enemy.Position.X < 40; before = shadow.GetAction())
        {
            enemy.Position += new Vector3(12 * Clock.Step, 0, 0);
            World.RunSeconds(Clock.Step);
            halts += before != ActionState.Idle && shadow.GetAction() == ActionState.Idle ? 1 : 0;
            Assert.InRange(Distance(shadow, enemy), 0, 27);
        }

        Assert.InRange(halts, 1, 6);
    }

    [Fact]
    public void A_helper_takes_the_target_of_the_named_ally_wherever_it_stands()
    {
        var (ally, farEnemy) = (Dummy(Us, 70, 0), Dummy(Them, 70, -10));
        ally.CardID = 77;
        Dummy(Them, -70, -10);
        var helper = Dummy(Us, -70, 0);
        Give(helper, new SkillAffect { eventType = AffectEventType.PriorHelpCardIds, affectParam = "5,77", duration = 30 });

        Wake(ally);
        Wake(helper);

        RunUntil(() => helper.baseAI!.MoveTarget == farEnemy, 1);
    }

    [Fact]
    public void A_structure_aims_its_own_copy_of_a_skill_by_whether_the_watched_unit_lives()
    {
        var (shrine, twin, watched) = (Put(Us, Shrine, 0, 60).Single(), Put(Us, Shrine, 60, 60).Single(), Dummy(Them, 0, -60));
        var (skill, twinSkill) = (shrine.Skills[0], twin.Skills[0]);
        string usual = twinSkill.SkillAffects[0].affectParam;
        Give(shrine, new SkillAffect
        {
            eventType = AffectEventType.AttackCrystalOrBoss, duration = 60,
            affectParam = $"5,{watched.CardID}#{skill.ID}#21.8#0.1#77#19#0#88",
        });

        RunUntil(() => skill.SkillAffects[0].affectParam == "77", 5);
        Assert.Equal([SkillTargets.Boss, SkillTargets.FriendsOrEnmies], skill.Base.SkillTargets.Keys);
        Hurt(watched, 5000);
        RunUntil(() => skill.SkillAffects[0].affectParam == "88", 0.1);

        Assert.Equal([SkillTargets.Self], skill.Base.SkillTargets.Keys);
        Assert.Equal(usual, twinSkill.SkillAffects[0].affectParam);
    }

    [Fact]
    public void A_protector_goes_for_whoever_attacks_its_weakest_ally()
    {
        var (ward, bully) = (Dummy(Us, 40, 0), Dummy(Them, 40, -10, card => card.Attack = 1));
        Dummy(Them, -15, 0);
        var protector = Dummy(Us, 0, 0);
        Set(ward, AttributeType.Hp, 50);
        Wake(bully);
        RunUntil(() => ward.Hp < 50, 2);

        Wake(protector, AiType.ExAIProtectWeak);

        RunUntil(() => protector.baseAI!.MoveTarget == bully, 0.2);
    }

    [Theory]
    [InlineData(AiType.ExAIProtectWeak)]
    [InlineData(AiType.ExAIFollowAncestor)]
    [InlineData(AiType.ExAIOfArmy)]
    public void Nobody_helps_a_confused_ally_against_a_friend(AiType mind)
    {
        var (confused, friend) = (Dummy(Us, 8, 0), Dummy(Us, 14, 0));
        Dummy(Them, 0, -40);
        Set(confused, AttributeType.Hp, 50);
        confused.CardID = 77;
        confused.SubTypeList = [CardSubType.Ancestor];
        Wake(confused, AiType.ExAIChaos);
        RunUntil(() => confused.FirstAttackTarget == friend, 2);

        var helper = Dummy(Us, 2, 0);
        Give(helper, new SkillAffect { eventType = AffectEventType.PriorHelpCardIds, affectParam = "77", duration = 30 });
        Wake(helper, mind);

        Assert.False(World.RunUntil(() => helper.FirstAttackTarget == friend, 2));
    }

    [Fact]
    public void A_protector_does_not_turn_on_the_friend_whom_its_ward_is_healing()
    {
        var (healer, patient, protector) = (Dummy(Us, 40, 0), Dummy(Us, 10, -10), Dummy(Us, 0, 0));
        Dummy(Them, -25, 0);
        Set(healer, AttributeType.Hp, 50);
        healer.AttackTargets = [patient];

        Wake(protector, AiType.ExAIProtectWeak);
        World.RunSeconds(0.5);

        Assert.NotEqual(patient, protector.baseAI!.MoveTarget);
        Assert.NotEqual(patient, protector.FirstAttackTarget);
    }

    [Fact]
    public void A_protector_with_nobody_to_protect_passes_enemies_by_but_does_not_end_at_the_wall()
    {
        var (passed, protector) = (Dummy(Them, 15, -10), Wake(Dummy(Us, 0, 0), AiType.ExAIProtectWeak));

        RunUntil(() => ArmyHelper.GetEnemies(protector.Faction, false).Any(enemy => enemy.Hp < enemy.MaxHp), 10);

        Assert.Equal(passed.MaxHp, passed.Hp);
    }
}
