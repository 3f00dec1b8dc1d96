/*
 * Exercises the battle screen: clock, button column, player panels, notices, turned-up and offered
 * cards, voice and options. Apart from the option panel's test, each test starts a battle with
 * Fight, then calls the screen's methods or clicks and presses keys through the pilot, lets the
 * world run for a set time and reads the controls. Several tests look just before and just after a
 * deadline, so a changed duration makes them fail. Hud looks up the current instance at each use
 * and needs a battle to be open.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class BattleScreenTests : BattleTest
{
    private const int Footmen = 101, Aldith = 107, Watchtower = 109, ArrowStorm = 110, Imps = 401, Gorrak = 406;

    /// <summary>
    /// Shared by the tests. Those that need other cards or another mode derive a copy with a with
    /// expression, which leaves this one as it is.
    /// </summary>
    private static readonly Sparring Plain = new() { Ours = [Footmen, Aldith, ArrowStorm], Theirs = [Imps, Gorrak] };

    private static BattleFieldUIController Hud => BattleFieldUIController.inst!;

    private static CardBaseModel CardOf(int id) => BattleCardManager.inst.GetModelByCardId(id)!;

    /// <summary>
    /// The texts in the queue's own order, newest notice first.
    /// </summary>
    private static List<string> KillNotices => KillInfoQueueCtrl.inst!.ListInfoShow.ConvertAll(notice => notice.killNumber.Value);

    [Fact]
    public void The_clock_always_has_minutes_and_the_column_grows_with_its_buttons()
    {
        Fight(Plain);
        // Minutes are shown even when they are zero, while hours appear only once there are some:
        // 65 seconds give 01:05 and 3600 give 01:00:00.
        foreach (var (seconds, shown) in ((int, string)[])[(5, "00:05"), (65, "01:05"), (3600, "01:00:00")])
        {
            Hud.SetBattleTime(seconds);
            Assert.Equal(shown, Hud.TextCountDown.Value);
        }

        Assert.Equal([true, false, false, false, false, false], Hud.FuncButtons.Select(button => button.Active));
        // Return starts out hidden, so this adds a button to the only one shown, and the
        // background has to grow to hold both.
        Hud.SetFunctionButtonActive(FuncType.Return, true);
        Assert.Equal(360, Hud.BackgroundForFunc.Height);
    }

    /// <summary>In a duel the status may come from a client that speaks another language.</summary>
    [Fact]
    public void The_icon_of_a_players_status_says_what_it_does_in_his_own_language()
    {
        Fight(Plain);
        var affect = CardOf(ArrowStorm).Skills!.Select(skill => BattleCardManager.inst.GetSkillInfo(skill.Key, skill.Value)!)
            .First().SkillAffects[0];
        // The status carries the Chinese text both times. With a known skill id the icon must show
        // the client's own description instead; with -1 there is none to look up, so the text that
        // came along is shown.
        foreach (var (skillId, shown) in new[] { (affect.skillId, affect.desc), (-1, "箭雨") })
        {
            var status = ArmyStatus.CreateSkillAffectStatus(new NetCasterData(), affect);
            status.skillId = skillId;
            status.desc = "箭雨";
            var icon = Hud.ShowSkillAffectBuffIcon(status, Us.Team);
            World.RunSeconds(0.5);

            Pilot.Click("BuffItem");

            Pilot.WaitFor($"\"{shown}\"");
            // Removed at once, so that the click in the next round cannot meet the icon of this
            // one.
            icon.SceneObject.DestroyNow();
        }
    }

    [Fact]
    public void Giving_up_asks_first_and_then_never_again()
    {
        Fight(Plain);
        World.RunSeconds(1.5);
        Hud.SetFunctionButtonActive(FuncType.Return, true);
        Pilot.Click("FunBtns/Fold");
        Pilot.Click("Column/Return");
        Pilot.Click("\"Cancel\"");
        World.RunSeconds(0.5);
        Assert.True(Field.IsFighting);

        Pilot.Click("Column/Return");
        Pilot.Click("Ok");
        Pilot.Until("the defeat", () => Field.IsBattleCompleted);
        World.RunSeconds(0.5);
        // Calls the handler directly, so the question has to be held back by the handler itself
        // and not just by a hidden button.
        Hud.OnClickReturn();
        World.RunSeconds(0.5);
        Assert.DoesNotContain(LangDicBattlefield.giveUpTip.value, Pilot.Texts);
    }

    [Fact]
    public void Nobody_is_asked_to_give_up_a_battle_that_is_over()
    {
        Fight(Plain);
        // The question is already open when the win arrives. The end of the battle has to take it
        // away, and the second call must not bring it back.
        Hud.OnClickReturn();
        Pilot.WaitFor($"\"{LangDicBattlefield.giveUpTip.value}\"");

        Sparring.Win(Server);
        RunUntil(() => Field.IsBattleCompleted);
        Hud.OnClickReturn();
        Pilot.Frames();

        Assert.DoesNotContain(LangDicBattlefield.giveUpTip.value, Pilot.Texts);
    }

    [Fact]
    public void Escape_asks_to_leave_the_battle_as_soon_as_that_is_open_and_never_the_game()
    {
        Fight(Plain);
        // The 30 seconds set here come back in the hint that Escape brings while leaving is not
        // open yet.
        ConfigSystem.GetInstance().InitConfig(new MessageMap { ["surrenderEnableTime"] = "30" });
        Pilot.Press(KeyCode.Escape);
        Pilot.WaitFor("\"You can surrender 30 seconds into the battle.\"");
        Assert.False(ZrBaseDialog.IsAnyOpen);

        Hud.SetFunctionButtonActive(FuncType.Return, true);
        // Leaving is open by now, yet a right click must not be taken for Escape.
        InputFeed.Current.Click(Screen.Size / 2, PointerButton.Right);
        Pilot.Frames(2);
        Assert.False(ZrBaseDialog.IsAnyOpen);

        Pilot.Press(KeyCode.Escape);
        Pilot.WaitFor($"\"{LangDicBattlefield.giveUpTip.value}\"");
        // A second Escape neither confirms the question nor puts another dialog on top: the fight
        // goes on, and a single Cancel leaves no dialog open.
        Pilot.Press(KeyCode.Escape);
        Assert.Equal((true, true), (Field.IsFighting, ZrBaseDialog.IsAnyOpen));
        Pilot.Click("AlertBox/Box/Cancel");
        Assert.Equal((true, false), (Field.IsFighting, ZrBaseDialog.IsAnyOpen));
    }

    [Fact]
    public void The_battle_opens_from_the_side_and_V_turns_the_view_during_the_fight_only()
    {
        Fight(Plain);
        InputManager.GetInstance().Init();
        Assert.Equal("side", Cookie.GetPublic("ViewMode"));
        Pilot.Press(KeyCode.V);
        Assert.Equal(("frontage", false), (Cookie.GetPublic("ViewMode"), Field.CameraCtrl.GetCameraSide()));

        // After the end the key has to be ignored; if it still worked, the stored view mode would
        // change.
        Field.ThrowInTheTowel();
        Pilot.Until("the defeat", () => Field.IsBattleCompleted);
        Pilot.Press(KeyCode.V);
        Assert.Equal("frontage", Cookie.GetPublic("ViewMode"));
    }

    [Theory]
    [InlineData(0.3f, 0, true)]
    [InlineData(0.3f, 1, false)]
    public void A_panel_tells_its_crystals_life_and_warns_from_three_tenths_down(float share, int more, bool warns)
    {
        Fight(Plain);
        var crystal = ArmyHelper.GetBossByPid(Them.Pid)!;
        // Life is a whole number, so the share is rounded to land exactly on the limit. With 3000
        // points, for example, 900 still warns and 901 does not.
        Sparring.Set(crystal, AttributeType.Hp, MathF.Round(crystal.MaxHp * share) + more);
        World.RunSeconds(0.6);

        var panel = Hud.OpponentPlayer;
        Assert.Equal(($"{crystal.Hp} / {crystal.MaxHp}", warns), (panel.TextCrystalHealth.Value, panel.BloodBarEffect.Active));
        Assert.Equal(share, panel.SliderBloodBar.Value, 0.01f);
        // The other panel must stay full, as only the opponent's crystal was hurt.
        Assert.Equal(1, Hud.LocalPlayer.SliderBloodBar.Value);
    }

    [Fact]
    public void The_opponents_plays_are_turned_up_one_after_another()
    {
        Fight(Plain);
        foreach (int card in (int[])[Gorrak, Imps])
            Hud.ShowCardPlayTip(Them, CardOf(card));

        // Each round takes 2.1 seconds. A card has to be up alone 0.8 seconds into its round and
        // still be there at 2.0, so the second one is first looked for at 2.9 seconds in all, when
        // the first must have gone.
        foreach (int card in (int[])[Gorrak, Imps])
        {
            World.RunSeconds(0.8);
            Assert.Equal([card], Shown());
            Pilot.Expect("CardInfoTip");
            World.RunSeconds(1.2);
            Assert.Equal([card], Shown());
            World.RunSeconds(0.1);
        }
        World.RunSeconds(0.6);
        Assert.Empty(Shown());
        Assert.False(Pilot.Sees("CardInfoTip"));

        static int[] Shown() => [.. Hud.OpponentPlayer.TextHandCards.SceneObject.GetAllInChildren<CardIconForBattleCtrl>()
            .Select(icon => icon.Model!.CardId)];
    }

    [Fact]
    public void A_turned_up_card_stays_in_the_picture_when_the_pointer_meets_it()
    {
        Fight(Plain);
        Hud.ShowCardPlayTip(Them, CardOf(Gorrak));
        World.RunSeconds(0.8);
        var icon = Hud.OpponentPlayer.TextHandCards.SceneObject.GetInChildren<CardIconForBattleCtrl>()!;

        // Resting on the icon must neither fade it nor close its text, hence the full alpha and
        // the tip that is still expected.
        Pilot.Hover(icon.CartRectTransform.ScreenBounds().Center);
        World.RunSeconds(0.3);

        Assert.Equal(1, icon.SceneObject.Get<AlphaGroup>()!.Alpha);
        Pilot.Expect("CardInfoTip");
    }

    [Fact]
    public void Kills_are_told_from_a_cards_third_and_quick_ones_together_but_never_a_bosses()
    {
        Fight(Plain with { Ours = [Aldith, Watchtower] });
        var hero = Put(Us, Aldith, 60, 140)[0].ConvertToCasterData();
        var other = Put(Us, Watchtower, -60, 140)[0].ConvertToCasterData();
        var boss = ArmyHelper.GetBossByPid(Us.Pid)!.ConvertToCasterData();
        // Places the victims, then strikes them all down in the same moment with a status in the
        // killer's name, so the kills count for that card wherever its unit stands and whatever it
        // is doing. The last 0.3 seconds let the notice come up.
        void Kill(NetCasterData killer, int count)
        {
            var victims = Enumerable.Range(0, count).Select(_ => Put(Them, Imps, -60, -140)[0]).ToList();
            foreach (var victim in victims)
                victim.StatusManager.RequestAddStatus(
                    ArmyStatus.CreateAttackStatus(killer, DamageType.AttackDamage, 99999, victim.Hp), true);
            World.RunSeconds(0.3);
        }

        // Kills add up per card. The boss's three give nothing, and the hero's first two are too
        // few. Two more at once make four, told in one notice without a separate one for the
        // third. One more makes five, and the other card's three count from zero.
        Kill(boss, 3);
        Kill(hero, 2);
        Assert.Empty(KillNotices);
        Kill(hero, 2);
        Assert.Equal([$"{CardOf(Aldith).Name}  :  Four Kills!"], KillNotices);
        Kill(hero, 1);
        Kill(other, 3);
        Assert.Equal(
            [$"{CardOf(Watchtower).Name}  :  Triple Kill!", $"{CardOf(Aldith).Name}  :  Five Kills!",
                $"{CardOf(Aldith).Name}  :  Four Kills!"],
            KillNotices);
        World.RunSeconds(2.6);
        Assert.Empty(KillNotices);

        // Those who fall with their crystal are nobody's kills, and not their own either.
        Field.ThrowInTheTowel();
        RunUntil(() => Field.IsBattleCompleted);
        World.RunSeconds(0.3);
        Assert.Empty(KillNotices);
    }

    [Fact]
    public void Only_spells_get_a_notice_and_a_new_one_pushes_the_older_up()
    {
        Fight(Plain);
        // The footmen are played first to show that a unit leaves no notice: only the spell and
        // the oblation are in the list afterwards, the later one in front.
        Put(Us, Footmen, 0, 60);
        Put(Us, ArrowStorm, 0, 0);
        PlayCardInfoQueueCtrl.inst!.ShowOblationInfo(Them);

        var notices = PlayCardInfoQueueCtrl.inst.ListInfoShow;
        Assert.Equal(["Oblation", CardOf(ArrowStorm).Name], notices.Select(notice => notice.tipInfo.Value));
        Assert.Equal(["battle_SpellCard_bg1", "battle_SpellCard_bg2"], notices.Select(notice => notice.background.Sprite!.Name));
        // The older notice has moved up by at least the height of the newer one, so the two do not
        // overlap.
        Assert.True(notices[1].Content.Transform.LocalPosition.Y >= notices[0].Content.Rect!.Height);
    }

    [Fact]
    public void A_click_on_a_unit_tells_its_skill_unless_it_is_an_invisible_enemy_or_the_target_of_a_card()
    {
        BattleSetting.EnableClickPlay = true;
        Fight(Plain);
        var foe = Put(Them, Gorrak, 0, -20)[0];
        // Worked out anew for each click, because the unit can move between them.
        Vector2 Place() => Field.MainCamera.WorldToScreen(foe.view.HitAnchors[0].Position).XY;

        foe.view.SetInvisibleState(true);
        Pilot.Click(Place());
        Assert.Null(SceneObject.FindFirst<AutoSizeTipBoxCtrl>());

        foe.view.SetInvisibleState(false);
        Pilot.Click(Place());
        Assert.Equal(foe.CardModel.Name, SceneObject.FindFirst<AutoSizeTipBoxCtrl>()!.Title.Value);

        // With click play on, the first click picks the card and the next one plays it on the
        // unit's place. That second click belongs to the spell and must not open the unit's text
        // as well.
        Pilot.Click(HandPilot.PointOf(ArrowStorm));
        Pilot.Click(Place());
        Pilot.Until("the spell", () => Us.HandCards.TrueForAll(card => card.CardId != ArrowStorm));
        Assert.Null(SceneObject.FindFirst<AutoSizeTipBoxCtrl>());

        Pilot.Click(Place());
        Assert.NotNull(SceneObject.FindFirst<AutoSizeTipBoxCtrl>());
        // Completing the battle has to close the text that is open, and the click after it must
        // not open another.
        Field.OnBattleCompleted(BattleResult.Draw);
        Pilot.Click(Place());
        Assert.Null(SceneObject.FindFirst<AutoSizeTipBoxCtrl>());
    }

    [Fact]
    public void Offered_cards_take_their_sides_slots_and_freed_ones_first()
    {
        Fight(Plain);
        var offerings = new OblationSkillManager();
        offerings.Init();
        var arrivals = new List<string>();
        // The offer names an id, a card and a further number. On arrival the callback gets the
        // same text with the side's pid in front.
        void Offer(BattlePlayerCtrl side, string prid) =>
            offerings.ShowEffect(side.Pid, $"{prid};{Footmen};1", Vector3.Zero, arrivals.Add);
        // The rounded depths of the cards now visible, sorted, so that it does not matter which
        // card took which slot.
        float[] Slots() =>
        [
            .. App.inst.defaultWorldCardPanel.Transform.Children.Where(card => card.SceneObject.Active)
                .Select(card => MathF.Round(card.Position.Z)).Order(),
        ];

        Offer(Us, "a");
        Offer(Us, "b");
        Offer(Them, "c");
        World.RunSeconds(2);
        Assert.Empty(Slots());
        World.RunSeconds(0.2);
        Assert.Equal([-60, 60, 75], Slots());
        Assert.Equal($"{Us.Pid};a;{Footmen};1", arrivals[0]);

        // Frees the slot of the first card. The next offer for that side has to move in there,
        // which is why the list of places comes out the same as before.
        offerings.ShowPutCardIntoStackEffect("a", Vector3.Zero);
        Offer(Us, "d");
        World.RunSeconds(2.2);
        Assert.Equal([-60, 60, 75], Slots());
    }

    [Fact]
    public void Offered_cards_are_not_hidden_by_the_players_plate()
    {
        Fight(Plain);
        var offerings = new OblationSkillManager();
        offerings.Init();
        foreach (string prid in (string[])["a", "b", "c"])
            offerings.ShowEffect(Us.Pid, $"{prid};{Footmen}", Vector3.Zero, null);
        World.RunSeconds(4.1); // until they float highest

        var plate = Hud.LocalPlayer.Transform.Find("BloodBar/Plate")!.SceneObject.Rect!.ScreenBounds();
        var cards = App.inst.defaultWorldCardPanel.Transform.Children.Where(card => card.SceneObject.Active)
            .Select(card => card.SceneObject.Rect!.ScreenBounds()).ToList();
        Assert.Equal(3, cards.Count);
        // The difference is how far a card reaches past the plate's edge; less than a third of its
        // height may be covered, and a negative value means that they do not touch.
        Assert.All(cards, card => Assert.True(card.Max.Y - plate.Min.Y < card.Height / 3));
    }

    /// <summary>
    /// The spell's light starts at the screen itself and gets one second. The light of a unit, and
    /// that of no card (0), start at the world's origin and get five. Each has to arrive exactly
    /// once and then be switched off.
    /// </summary>
    [Theory]
    [InlineData(ArrowStorm, 1)]
    [InlineData(Aldith, 5)]
    [InlineData(0, 5)]
    public void A_status_light_reaches_the_panel_whoever_cast_it(int card, double seconds)
    {
        Fight(Plain);
        var start = card == ArrowStorm ? Hud.Transform.Position : Vector3.Zero;
        var template = ZrResources.Load<Template>("BuildOut/Art/Effect_Q38/ef_ui_neutralbuff")!;
        var light = ObjectPoolManager.CreatePooled(template, start, Quaternion.Identity);
        int arrivals = 0;
        light.Add<NeutralBuffEffectCtrl>()
            .ReStart(new NetCasterData(Us.Pid, card == 0 ? "" : CardOf(card).PrId, 0), Them.Team, () => arrivals++);

        World.RunSeconds(seconds);
        Assert.Equal((1, false), (arrivals, light.Active));
    }

    [Fact]
    public void The_monsters_dial_fills_as_they_come_nearer_and_goes()
    {
        Fight(Plain);
        Hud.SetNeutralRefreshTime(100, 100);
        // With 75 of 100 seconds left a quarter has passed, so the dial is filled to 0.25. The
        // second call has to update the dial already there, not add another.
        Hud.SetNeutralRefreshTime(75, 100);
        var dial = Assert.Single(SceneObject.FindAll<BattleNeutralCDCtrl>());
        Assert.Equal(("01:15", 0.25f), (dial.CD.Value, dial.SliderBar.FillAmount));

        Hud.SetNeutralRefreshTime(-1, 0);
        Assert.Empty(SceneObject.FindAll<BattleNeutralCDCtrl>());
    }

    [Fact]
    public void Voice_follows_the_service_and_goes_off_even_when_leaving_fails()
    {
        var voice = SimulatedVoiceService.Install();
        Fight(Plain with { Mode = BattleMode.MatchOneVsOne });
        // Sets the code the service will answer with before pressing the button: 0 lets the change
        // succeed, other codes make it fail.
        void Press(int code)
        {
            voice.RoomCode = code;
            Hud.FuncButtons[(int)FuncType.Voice].Get<Button>()!.Press();
            World.RunSeconds(0.6);
        }

        Press(0);
        Assert.False(BattleVoiceManager.IsOpenVoice());
        Press(0);
        Assert.Equal((true, "Voice on"), (Hud.VoiceOpen.Active, Hud.LocalPlayer.VoiceInfo.Value));
        // Leaving fails here, which is logged, but the player's voice must still be shown and kept
        // as off.
        Press(7);
        AssertLogged("退出实时语音失败！(CODE:7)");
        Assert.Equal((false, "Voice off"), (BattleVoiceManager.IsOpenVoice(), Hud.LocalPlayer.VoiceInfo.Value));

        voice.RoomCode = 8;
        // Destroying the screen also leaves the voice room, even with the switch already off. The
        // logged code 8 proves that the attempt was made.
        Hud.SceneObject.Destroy();
        World.RunFrames();
        AssertLogged("退出实时语音失败！(CODE:8)");
    }

    [Fact]
    public void The_option_panel_is_built_anew_and_sets_only_its_switches()
    {
        var panel = ZrResources.Load<Template>("BuildOut/BattleTemplates/BattleOption")!.Instantiate().Get<BattleOption>()!;
        panel.InitPanel();
        // A second call has to replace the rows of the first, so there are five switches and not
        // ten.
        panel.InitPanel();
        var rows = panel.SceneObject.GetAllInChildren<Toggle>();
        Assert.Equal([true, true, true, true, false], rows.Select(row => row.IsOn));

        rows[1].IsOn = false;
        // The name belongs to a member of the panel that is not one of its switches, so passing it
        // must leave the settings alone.
        panel.OnParamChanged(nameof(BattleOption.CheckBoxTemplate), false);
        Assert.Equal((true, false), (BattleOption.NeedShowAtkEffect, BattleOption.NeedIssueSkill));
    }
}
