/*
 * Tests the events that script a stage battle: what triggers them, how delays and dialogues hold
 * them back, and what they do to cards, monsters and costs. Most tests build events with Event,
 * start a sparring fight through Script and then run the world for set times. Unless told
 * otherwise an event sets our cost to 1, and HasActed reads that as the sign that it ran. Two
 * tests start real story battles instead, to check the campaign's own data and the timing of its
 * waves.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using static Arvenhold.Protocol.BattleEventTrigger;

namespace Arvenhold.Client.Tests;

public sealed class BattleScriptTests : BattleTest
{
    private const int Footmen = 101, Horn = 111, Bear = 606, Pip = 605, Archers = 102;
    private const string Talk = "30105001.help", Pages = "main.logic_dialogue.on_getDialogueTalkInfos";

    /// <summary>
    /// OfType drops missions whose battle id is null, so only those with a battle become cases.
    /// </summary>
    public static TheoryData<string> StoryBattles =>
        [.. new Campaign().Missions.Select(mission => mission.BattleId).OfType<string>()];

    /// <summary>
    /// Tells only that the cost is 1 now. A test that waits for a second action has to set the cost
    /// to something else first.
    /// </summary>
    private static bool HasActed => Us.CurrentCostNum == 1;

    [Theory]
    [MemberData(nameof(StoryBattles))]
    public void Every_battle_of_the_story_opens_with_its_camps_and_faces_and_a_skill_that_works_after_the_first_words(
        string battleId)
    {
        var encounter = Server.Get<Encounters>().Find(battleId)!;
        new StoryFight(Server, Pilot).Start(battleId);
        RunUntil(() => PVEStoryCtrl.Current != null);
        World.RunFrames(3);
        PVEStoryCtrl.Current!.JumpOverStroy();
        World.RunSeconds(1);

        Assert.False(BattleTimeScaleManager.inst.IsPause);
        // The foe's crystal takes its life from the first card of the camp, so this shows that the
        // encounter's data reached the battle.
        Assert.Equal(encounter.Foe.Camp![0].Monster.Card.Life, ArmyHelper.GetEnemyBoss(CardFaction.Local)!.MaxHp);
        Assert.True(File.Exists(
            Path.Combine(World.Options.AssetFolder, $"BuildOut/Textures/ResIcon/Res_128/Face_{encounter.Foe.FaceId}.png")));
        // The click handler is called directly, and the cooldown that it starts proves that the
        // skill was really used.
        Us.View!.SceneObject.GetInChildren<BattleSkillItemCtrl>()!.SceneObject.Get<UIEventListener>()!.OnPointerClick(null!);
        Assert.True(Us.Model.GetRaceSkillInfos()!.CooldownTimer > 0);
    }

    [Fact]
    public void The_fight_stands_still_while_people_talk_and_the_action_follows_in_the_resumed_battle()
    {
        Script(Event(OnBattleStarted, BattleEvent.LetPlayerNPCAdmission, $"0;{Pip}#2#6", says: Talk));
        // World time runs on during the talk while the battle clock stands at 0, and the event's
        // action must wait as well.
        World.RunSeconds(2);
        Assert.Equal(0, Clock.Scale);
        Assert.Empty(Units(Pip));

        RunUntil(() => Units(Pip).Count > 0);
        Assert.Equal((1, null), (Clock.Scale, PVEStoryCtrl.Current));
        // The position 2#6 in the parameter has to come out as grid index 86, on our side.
        Assert.Equal(
            (Us.Pid, Field.GridManager.GetBattleGridPosWithIndex(86).XZ), (Units(Pip)[0].Pid, Units(Pip)[0].Position.XZ));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_talk_puts_back_the_card_that_is_pulled_or_chosen(bool isChosen)
    {
        BattleSetting.EnableClickPlay = isChosen;
        // The delay of 2 seconds leaves time to take up the card after 1 second, so that the talk
        // begins while it is held.
        Script(Event(OnBattleStarted, BattleEvent.None, says: Talk, after: 2));
        Pilot.Wait(1);
        if (isChosen)
            Pilot.Click(HandPilot.PointOf(Footmen));
        else
            Pilot.Carry(Footmen, HandPilot.Ground(0, 60));
        RunUntil(() => PVEStoryCtrl.Current != null);
        // The button is let go during the talk, so the end of the drag falls into the pause and
        // must not play the card.
        Pilot.SetButton(down: false);
        RunUntil(() => PVEStoryCtrl.Current == null);

        // A click on the ground would play a card that was still chosen, so the card must remain
        // in the hand afterwards.
        Pilot.Click(HandPilot.Ground(0, 60));
        Pilot.Wait(1);
        Assert.Contains(Us.HandCards, card => card.CardId == Footmen);
        Assert.False(Field.ManualCardPlayCtrl!.IsHoldingCard);
    }

    /// <summary>
    /// The second event is due at 2 + 2 = 4 seconds, so nothing has happened at 3.8 and the cost
    /// has changed by 4.2. If both delays counted from the start, it would act at 2. The first
    /// event does nothing, so it cannot be mistaken for the second.
    /// </summary>
    [Fact]
    public void An_events_delay_begins_only_when_the_one_before_it_is_over()
    {
        Script(Event(OnBattleStarted, BattleEvent.None, after: 2), Event(OnBattleStarted, after: 2));
        World.RunSeconds(3.8);
        Assert.False(HasActed);
        World.RunSeconds(0.4);
        Assert.True(HasActed);
    }

    /// <summary>
    /// Invisible units of the foe, with ids from 9001 on, serve as timers, and their fall brings
    /// the waves. They must be unseen, immune and fixed, or the fight itself could alter the
    /// timing.
    /// </summary>
    [Fact]
    public void A_wave_comes_in_its_second_told_by_the_fall_of_what_nobody_sees_or_harms()
    {
        const int FirstHourglass = 9001, Wolves = 602, WolvesCome = 26, OthersCome = 52;
        new StoryFight(Server, Pilot).Start("30103001");
        float start = Clock.Time;
        World.RunSeconds(1);
        var hourglasses = ArmyHelper.ToList(ArmyHelper.GetAliveArmies())
            .FindAll(unit => unit.MonsterId >= FirstHourglass && unit.Pid == Them.Pid);
        Assert.Equal(3, hourglasses.Count);

        // Only a card that the foe has played is turned up for the player, and what stands from the start is none.
        Assert.All(hourglasses, unit => Assert.True(
            unit is { IsInvisible: true, IsImmuneSkillWithOutDispel: true, SignType: ArmySignType.Fixed }));

        Field.SceneObject.Add<TalkClicker>();
        // The search ends at the time of the other wave, so wolves that come only with that one
        // fail the test.
        World.RunUntil(() => Units(Wolves).Count > 0, OthersCome);
        Assert.InRange(Clock.Time - start, WolvesCome, WolvesCome + 1);
    }

    /// <summary>
    /// Each blow takes 10 of 1000 life, which is one percent. The limit includes its own value: a
    /// parameter of 30 triggers at exactly 300 life. The null cases wait for our side, our crystal
    /// or another monster, and a wound to the foe's Pip must leave them alone.
    /// </summary>
    [Theory]
    [InlineData(OnOpponentAnyHpBelow, "30", 30)]
    [InlineData(OnSpecialMonsterHpBelow, "605;50", 50)]
    [InlineData(OnOpponentDamaged, "", 99)]
    [InlineData(OnLocalAnyHpBelow, "30", null)]
    [InlineData(OnPlayerCrystalDamaged, "30", null)]
    [InlineData(OnSpecialMonsterHpBelow, "606;50", null)]
    public void A_wound_triggers_once_and_only_what_waits_for_that_unit_and_share(
        BattleEventTrigger trigger, string parameter, int? atPercent)
    {
        Script(Event(trigger, when: parameter));
        var pip = Sparring.Stand(Them, Pip, Vector3.Zero);
        Sparring.Set(pip, AttributeType.MaxHp, 1000);
        Sparring.Set(pip, AttributeType.Hp, 1000);
        List<int> actedAt = [];
        // Ends at 11 percent, so the unit survives and its death triggers nothing.
        for (int percent = 99; percent > 10; percent--)
        {
            Hurt(pip, 10);
            World.RunFrames(2);
            if (HasActed)
                actedAt.Add(percent);
            // Resetting the cost makes a second run of the event visible, which would add another
            // entry to the list.
            Us.SetCurrentCost(10);
        }

        Assert.Equal(atPercent is { } once ? [once] : [], actedAt);
    }

    [Fact]
    public void An_event_for_several_monsters_waits_for_the_last_of_them_to_die()
    {
        Script(Event(OnSpecialMonsterDead, when: $"{Bear};{Pip}"));
        // Pip dies first although the parameter names Bear first, so the order of deaths does not
        // matter. The check before each blow shows that one death is not enough.
        foreach (int card in (int[])[Pip, Bear])
        {
            Assert.False(HasActed);
            Hurt(Sparring.Stand(Them, card, Vector3.Zero), 99_999);
            World.RunFrames(2);
        }
        Assert.True(HasActed);
    }

    [Fact]
    public void A_card_and_a_birth_trigger_and_a_script_deals_cards_and_sends_monsters_away()
    {
        // We play the horn, so the first event, which waits for the opponent to do so, must stay
        // silent. The other two that name the horn deal cards and bring the archers, and the birth
        // of the archers triggers their own exit.
        Script(
            Event(OnOpponentUseCard, when: $"{Horn}"),
            Event(OnPlayerUseCard, BattleEvent.LetSpecialMonsterCardToPlayer, $"1,{Bear};{Pip}", when: $"{Horn}"),
            Event(OnPlayerUseCard, BattleEvent.LetEnemyNPCAdmission, $"{Archers}#4#12", when: $"{Horn}"),
            Event(OnSpecialMonsterBorn, BattleEvent.LetNPCExit, $"{Archers}", when: $"{Archers}"));
        Put(Us, Horn, 0, 60);
        RunUntil(() => Units(Archers).Count > 0);
        RunUntil(() => Units(Archers).Count == 0);

        Assert.False(HasActed);
        // One card goes to the hand and the other to the front of the stack, in the order of the
        // parameter.
        Assert.Equal((Bear, Pip), (Assert.Single(Us.HandCards).CardId, Us.StackCards[0].CardId));
    }

    /// <summary>
    /// Whether the talk cannot be loaded or its window is destroyed after 2 seconds, the clock must
    /// run again and the event's action must still follow.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_dialogue_that_fails_or_is_destroyed_frees_the_fight(bool fails)
    {
        if (fails)
            Refuse(Pages, "No words");
        Script(Event(OnBattleStarted, says: Talk));
        World.RunSeconds(2);
        if (!fails)
            PVEStoryCtrl.DestroySelf();
        World.RunFrames(5);

        Assert.Equal((1, true), (Clock.Scale, HasActed));
    }

    /// <summary>
    /// The fight ends at 0.5 seconds. Without a delay the talk has already been started, and with a
    /// delay of 1 the event is still waiting; the further 1.5 seconds pass its due time, and
    /// neither may act or talk.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Nothing_of_an_event_runs_over_the_result(float delay)
    {
        Script(Event(OnBattleStarted, says: Talk, after: delay));
        World.RunSeconds(0.5);
        Field.OnBattleCompleted(BattleResult.Fail);
        World.RunSeconds(1.5);

        Assert.Equal((1, false, null), (Clock.Scale, HasActed, PVEStoryCtrl.Current));
    }

    [Fact]
    public void A_blow_allocates_nothing_and_an_unreadable_event_is_left_out()
    {
        // The parameter lacks the share after the monster's id, so this event is reported and
        // dropped while the other two remain in force.
        AllowError("参数设置不正确：606");
        Script(Event(OnSpecialMonsterHpBelow, when: "606"), Event(OnLocalAnyHpBelow, when: "30"),
            Event(OnPlayerCrystalDamaged, when: "30"));
        var (story, crystal) = (Field.SceneObject.Get<BattleStoryController>()!, ArmyHelper.GetFriendBoss(CardFaction.Local)!);
        // A first call outside the measurement takes the one-time allocations, such as those of
        // compiling the method.
        story.HandleCardControllerArmyDamaged(crystal, null!, 1, DamageType.AttackDamage);

        long before = GC.GetAllocatedBytesForCurrentThread();
        story.HandleCardControllerArmyDamaged(crystal, null!, 1, DamageType.AttackDamage);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>Unless it does something else, it sets our cost to 1.</summary>
    private static MessageMap Event(BattleEventTrigger trigger, BattleEvent action = BattleEvent.LetPlayerCurrentCostChanged,
        string parameter = "1", string when = "", string says = "0", float after = 0) => new()
    {
        ["trigger_type"] = (int)trigger, ["trigger_param"] = when, ["event_type"] = (int)action, ["event_param"] = parameter,
        ["story_dialogue_id"] = says, ["delay_time"] = after,
    };

    /// <summary>
    /// Finds living units of both sides, so an empty list means either not yet arrived or already
    /// gone.
    /// </summary>
    private static List<ArmyBaseModel> Units(int monsterId) =>
        [.. ArmyHelper.GetAliveArmies().Where(unit => unit.MonsterId == monsterId)];

    /// <summary>
    /// The unit is its own caster, so no second unit is needed. The damage takes the way of a
    /// status and thereby reaches the triggers.
    /// </summary>
    private static void Hurt(ArmyBaseModel unit, int amount) =>
        unit.StatusManager.RequestAddStatus(
            ArmyStatus.CreateAttackStatus(unit.ConvertToCasterData(), DamageType.Bleeding, amount, unit.Hp), true);

    private void Script(params MessageMap[] events)
    {
        // The second seat gets these three in reserve, so a script here can name Bear, Pip or
        // Archers.
        List<Monster> reserve =
            [.. ((int[])[Bear, Pip, Archers]).Select(id => new Monster(id, new CardCatalogue().Get(id), MonsterCardType.Npc))];
        Fight(new Sparring
        {
            Mode = BattleMode.Stage, Ours = [Footmen, Horn], Theirs = [Footmen],
            Change = plan => plan with { Events = events, Seats = [plan.Seats[0], plan.Seats[1] with { Reserve = reserve }] },
        });
    }
}
