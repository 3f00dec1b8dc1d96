/*
 * Checks how a unit's state reaches the screen: shader and tint, shadow, life bar, rising numbers,
 * status effects and the pose after a fall. A test usually puts up a dummy, changes an attribute
 * or calls its view directly, lets the world run for a moment, and compares what is drawn. The
 * running times matter, because several checks catch an animation halfway and look again once it
 * has come to rest. Bars and number objects are used again, so some tests follow one object from
 * its first use to the next.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class UnitLookTests : UnitViewTest
{
    /// <summary>
    /// The tests that count this effect look for objects whose name starts with its last part,
    /// "Stun".
    /// </summary>
    private const string Mark = "BuildOut/Art/Effect/Status/Stun";

    /// <summary>
    /// Renderers whose name starts with "yingzi" are left out, so the shader and colour checks do
    /// not apply to them.
    /// </summary>
    private static List<MeshRenderer> PartsOf(ArmyBaseModel unit) =>
        unit.SceneObject.GetAllInChildren<MeshRenderer>().FindAll(part => !part.SceneObject.Name.StartsWith("yingzi"));

    /// <summary>
    /// A unit without the combining component gives null here and counts as having no shadow.
    /// </summary>
    private static bool HasShadow(ArmyBaseModel unit) =>
        unit.SceneObject.GetInChildren<ZrMeshCombineTarget>()?.meshCombined != null;

    private static List<string> Numbers() => SceneObject.FindAll<DamageTips>().ConvertAll(tip => tip.tip.Value);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invisible_enemy_leaves_no_trace_and_an_own_unit_is_a_ghost(bool isOwn)
    {
        var unit = Dummy(isOwn ? Us : Them);
        unit.view.ShowEffect(Mark, true, BuffAnchor.Head);
        Sparring.Set(unit, AttributeType.IsInvisible, 1);
        Hurt(unit, 10);
        World.RunSeconds(0.3);

        // Both sides get the same shader; only the alpha of the tint differs, 1 for our own unit
        // and 0 for an enemy.
        Assert.All(PartsOf(unit), part => Assert.Equal(
            ("Effect/Additive", isOwn ? 1f : 0), (part.Shader.Name, part.Overrides.GetColor("_TintColor")!.Value.A)));
        // The bar, the shadow, the anchor's meshes and particles, and the damage number must all
        // agree: all present for our own unit, all missing for an enemy.
        bool[] traces = [unit.view.bloodBar!.SceneObject.Active, HasShadow(unit),
            unit.view.Anchor.SceneObject.GetInChildren<MeshRenderer>() != null,
            unit.view.Anchor.SceneObject.GetInChildren<ParticleSystem>() != null, Numbers().Count > 0];
        Assert.All(traces, isShown => Assert.Equal(isOwn, isShown));

        Sparring.Set(unit, AttributeType.IsInvisible, 0);
        // No time runs between the change and these checks, so the normal look has to return at
        // once.
        Assert.All(PartsOf(unit), part => Assert.Equal("Q38/BattleUnitStandard", part.Shader.Name));
        Assert.True(unit.view.bloodBar.SceneObject.Active && HasShadow(unit));
        Assert.NotNull(unit.view.Anchor.SceneObject.GetInChildren<ParticleSystem>());
    }

    [Fact]
    public void A_ghost_that_was_chosen_for_a_spell_is_a_ghost_again_when_it_is_let_go()
    {
        var unit = Dummy(Us);
        Sparring.Set(unit, AttributeType.IsInvisible, 1);
        unit.view.ShowSelectIndicator(true);
        Assert.All(PartsOf(unit), part => Assert.NotEqual("Effect/Additive", part.Shader.Name));

        // The hit lands while the selection look is on, so letting go must bring back the ghost
        // shader and also leave no tint from the hit in _Color.
        Hurt(unit, 10);
        unit.view.ShowSelectIndicator(false);
        World.RunSeconds(0.3);

        Assert.All(PartsOf(unit), part =>
            Assert.Equal(("Effect/Additive", Color.White), (part.Shader.Name, part.Overrides.GetColor("_Color")!.Value)));
    }

    [Fact]
    public void A_fallen_unit_lies_still_and_a_revived_one_has_everything_back()
    {
        var unit = Dummy(Us);
        // These are taken before the fall, so that the revived unit can be compared with its
        // former self.
        var (scale, material) = (unit.Transform.LocalScale, PartsOf(unit)[0].SharedMaterial);
        Hurt(unit, 99999);
        World.RunSeconds(2.2);
        // The play count stands at 0.9, short of a full pass, while the body keeps its scale and
        // has lost its bar and shadow.
        Assert.Equal(0.9f, unit.AnimationCtrl.GetPlayCount(), 0.001f);
        Assert.Equal((scale, false), (unit.Transform.LocalScale, unit.view.bloodBar != null || HasShadow(unit)));

        Sparring.Set(unit, AttributeType.Hp, 100, DamageType.Revive);
        World.RunSeconds(1.2);
        Assert.True(unit.AnimationCtrl.IsBorn && !unit.view.IsPlayingForState(ActionState.Dead) && HasShadow(unit));
        Assert.Equal((100, scale), (unit.view.bloodBar!.TxtHp.Value, unit.Transform.LocalScale));
        Assert.All(PartsOf(unit),
            part => Assert.Equal((material, Color.White), (part.SharedMaterial, part.Overrides.GetColor("_Color")!.Value)));
    }

    [Fact]
    public void A_bar_that_went_to_another_unit_is_out_of_its_first_owners_reach()
    {
        var first = Dummy(Us);
        var bar = first.view.bloodBar!;
        Hurt(first, 99999);
        // Enemies are put up until one of them takes over the freed bar, which makes this very
        // object active again.
        while (!bar.SceneObject.Active)
            Put(Them, Footmen, 40, -40);

        // The dead unit's view is asked to refresh and hide its bar. Neither call may touch the
        // object, which is still full, visible and in the enemy's red.
        first.view.RefreshHp();
        first.view.HideBloodBar(true);
        Assert.Equal((true, 1f, 1f), (bar.SceneObject.Active, bar.hpBar.Value, bar.shadowBar.Value));
        Assert.Equal(Color.Red, bar.hpFactionObj.Color);
    }

    [Fact]
    public void A_bar_shows_a_loss_at_once_with_a_trail_and_colours_and_pops_what_has_changed()
    {
        var unit = Dummy(Us);
        var bar = unit.view.bloodBar!;
        Hurt(unit, unit.MaxHp / 2);
        Sparring.Set(unit, AttributeType.Strength, 912.7f);
        World.RunSeconds(0.3);
        Assert.Equal(0.5f, bar.hpBar.Value, 0.01f);
        // The bar itself is already at one half, while the trail behind it is still on its way
        // down from 1.
        Assert.InRange(bar.shadowBar.Value, 0.55f, 0.99f);
        // A strength of 912.7 is shown as 912, cut off and not rounded. Red marks a value that has
        // dropped, green one that has risen.
        Assert.Equal(
            (unit.Hp, Color.Red, 912, Color.Green), (bar.TxtHp.Value, bar.TxtHp.Color, bar.TxtAtk.Value, bar.TxtAtk.Color));
        Assert.InRange(bar.TxtHp.Transform.LocalScale.X, 1.2f, 2.5f);

        World.RunSeconds(0.8);
        Assert.Equal((bar.hpBar.Value, Vector3.One), (bar.shadowBar.Value, bar.TxtHp.Transform.LocalScale));
    }

    [Fact]
    public void An_exclusive_cooldown_and_the_skill_bonus_last_until_the_attack_is_refreshed()
    {
        var view = Dummy(Us).view;
        var bar = view.bloodBar!;
        view.RefreshSkillCD(1, 4, ex: true);
        view.RefreshSkillCD(3, 4, ex: false);
        view.RefreshSkillAttack(5);
        view.RefreshSkillAttack(5);
        // The fill is one minus the share: the exclusive 1 of 4 gives 0.75, and the later 3 of 4,
        // which would give 0.25, is ignored. Each bonus call adds 5 to the number shown, so two
        // calls reach 15 from a start of 5.
        Assert.Equal((0.75f, "15"), (bar.SkillCD.FillAmount, bar.TxtSkillAtk.Value));

        view.RefreshAttack();
        view.RefreshSkillCD(3, 4, ex: false);
        view.RefreshSkillAttack(5);
        // After the refresh the plain cooldown counts again, 1 - 3/4 = 0.25, and the bonus starts
        // anew, so one call gives 10.
        Assert.Equal((0.25f, "10"), (bar.SkillCD.FillAmount, bar.TxtSkillAtk.Value));
    }

    [Fact]
    public void Numbers_rise_one_at_a_time_and_only_a_waiting_twin_is_dropped()
    {
        var unit = Dummy(Them);
        // The second 35 finds its twin still waiting and is dropped, while the zero hit is kept
        // and appears as "m".
        foreach (int damage in (int[])[35, 35, 0])
            Hurt(unit, damage);
        // Healing by nothing queues no number, so only "+12" follows the "m".
        unit.view.CreateRecoverTips(0, false);
        unit.view.CreateRecoverTips(12, false);

        Pilot.Until("the first number", () => Numbers().Count > 0);
        World.RunSeconds(0.15);
        Assert.Equal(["-35"], Numbers());
        // The first "-35" is already on screen and no longer waiting, so this equal one is
        // accepted and comes last.
        Hurt(unit, 35);
        List<string> later = [];
        for (int frame = 0; frame < 60; frame++)
        {
            // The list is taken afresh before every frame, so each number is noted once, in the
            // frame in which it appears.
            var before = SceneObject.FindAll<DamageTips>();
            World.RunFrames();
            later.AddRange(SceneObject.FindAll<DamageTips>().Except(before).Select(shown => shown.tip.Value));
        }
        Assert.Equal(["m", "+12", "-35"], later);
        World.RunSeconds(1.6);
        Assert.Empty(Numbers());
    }

    [Fact]
    public void Each_number_fades_before_it_goes_also_when_its_object_is_used_again()
    {
        var unit = Dummy(Them);
        // Forty different values are used because equal ones would be dropped while they wait.
        foreach (int damage in Enumerable.Range(1, 40))
            unit.view.CreateDamageTips(-damage, DamageType.AttackDamage);

        World.RunSeconds(7.5); // the pool was handed out once by then

        var fades = SceneObject.FindAll<DamageTips>().ConvertAll(tip => tip.SceneObject.Get<AlphaGroup>()!.Alpha);
        // At this moment one number must be fully faded and another fully opaque. An object that
        // kept its old alpha when used again would spoil one end of the range.
        Assert.Equal((0, 1), (fades.Min(), fades.Max()));
    }

    [Theory]
    [InlineData(8, " + 8")]
    [InlineData(-8, "-8")]
    public void A_change_of_attack_is_named_and_a_fraction_of_one_is_no_miss(int change, string number)
    {
        var unit = Dummy(Them);
        // A tip for this zero would come up first and fail the check of the text below.
        unit.view.CreateChangeAtkTips(0);
        unit.view.CreateChangeAtkTips(change);

        Pilot.Until("a number", () => Numbers().Count > 0);

        var tip = SceneObject.FindAll<DamageTips>().Single().tip;
        Assert.EndsWith(number, tip.Value);
        // A loss of attack is green as well, so the sign is told by the text alone.
        Assert.Equal(Color.Green, tip.Color);
    }

    [Fact]
    public void A_lasting_effect_is_shown_once_and_goes_even_after_effects_were_switched_off()
    {
        var view = Dummy(Us).view;
        int Count() =>
            view.Anchor.Children.Count(child => child.SceneObject is { Active: true } shown && shown.Name.StartsWith("Stun"));

        view.ShowEffect(Mark, true, BuffAnchor.Head);
        view.ShowEffect(Mark, true, BuffAnchor.Head);
        Assert.Equal(1, Count());

        BattleSetting.NeedShowEffect = false;
        // The effect is removed although another anchor is named and effects are off, whereas the
        // call after it must not show it again.
        view.ShowEffect(Mark, false, BuffAnchor.Foot);
        view.ShowEffect(Mark, true, BuffAnchor.Head);
        Assert.Equal(0, Count());
    }

    [Fact]
    public void What_lies_flat_in_a_splash_lies_on_the_ground_however_high_it_bursts()
    {
        var view = Dummy(Us).view;
        List<ParticleSystem> Flat() => view.Anchor.SceneObject.GetAllInChildren<ParticleSystem>().FindAll(part => part.IsFlat);
        foreach (var splash in Assets.ListFiles("BuildOut/Art/Effect/Hit", "*Splash.xml"))
        {
            // Each splash is played twice, so a repeated burst has to find the ground too.
            for (int burst = 0; burst < 2; burst++)
            {
                // The path is passed without its extension, and the burst is set at a height of
                // 15, while the flat parts must end up near 0.5.
                view.ShowAttackedEffect(splash.Path[..^".xml".Length], new Vector3(0, 15, 0));
                Pilot.Until(splash.Path, () => Flat().Count > 0);
                Assert.All(Flat(), part => Assert.Equal(0.5f, part.Transform.Position.Y, 0.1f));
                World.RunSeconds(2.1);
            }
        }
    }

    [Fact]
    public void Ghosts_come_at_their_interval_fade_no_further_than_nothing_and_go()
    {
        var cry = Dummy(Us).SceneObject.Add<BattleCryFX>();
        // No limb has this name, so the call must do no harm and add nothing to the three images
        // counted below.
        cry.Play(1, 0, 1, ["no such limb"]);
        cry.Play(3, 0.2f, 1, null);
        World.RunSeconds(0.95);
        // By 0.95 seconds the three images have come, and the oldest has an alpha of exactly 0,
        // not below it, before it is removed.
        Assert.Equal((3, 0f), (cry.Images.Count, cry.Images[0].materials[0].Color.A));

        World.RunSeconds(0.6);
        Assert.Empty(cry.Images);
    }

    [Fact]
    public void A_crystal_has_no_bar_never_turns_and_bursts_even_without_effects_but_its_stone_stays()
    {
        BattleSetting.NeedShowEffect = false;
        var crystal = ArmyHelper.GetBossByPid(Them.Pid)!;
        var facing = crystal.Transform.Rotation;
        crystal.view.RotateToTargetImmediately(new Vector3(80, 0, 0));
        Assert.Equal((facing, null), (crystal.Transform.Rotation, crystal.view.bloodBar));

        Hurt(crystal, 99999);
        World.RunSeconds(0.7);
        // The count of live particles shows that the burst really plays although effects are
        // switched off.
        Assert.Contains(crystal.SceneObject.Child("deadEffect")!.GetAllInChildren<ParticleSystem>(),
            burst => burst.ParticleCount > 20);
        Assert.True(crystal.Transform.FindChildRecursive("crystal02")!.SceneObject.Active);
    }

    [Fact]
    public void An_intention_shows_only_its_own_marks()
    {
        var indicator =
            ZrResources.Load<Template>("BuildOut/BattlePrefabs/Indicator/AiIndicator")!.Instantiate().Get<AiIndicator>()!;
        indicator.Show(Vector3.Zero, new Vector3(0, 0, 35), AiType.ExAIRetreat);
        var body = indicator.Node1.Child("body")!.Transform;
        // For a way of 35 the body is 20 long and placed at 15, so it is shorter than the way it
        // marks.
        Assert.Equal((15f, 20f, true), (body.Position.Z, body.LocalScale.Y, indicator.Node2.Active));

        // The same indicator is used again, so the path and target marks of the retreat have to be
        // hidden.
        indicator.Show(Vector3.Zero, Vector3.One, AiType.ExAIDefend);
        Assert.Equal((true, false, false), (indicator.Self.Active, indicator.Target.Active, indicator.Path.Active));
    }

    [Theory]
    [InlineData("Horizontal")]
    [InlineData("None")]
    public void A_trailing_image_jumps_to_its_last_goal_and_stops_exactly_at_the_next(string fill)
    {
        var bar = Instantiate($"""<object size="200,10"><Image Fill="{fill}" /><HpBarShadow /></object>""");
        // One kind of image shrinks by its fill and the other by its width. The product covers
        // both: half the fill at a width of 200, or a full fill at 100, gives 0.5.
        float Shown() => bar.Get<Image>()!.FillAmount * bar.Rect!.Width / 200;

        bar.Get<HpBarShadow>()!.OnHpChanged(0.6f);
        World.RunSeconds(0.25);
        // Falling from 1 to 0.8 in 0.25 seconds is halfway to the goal of 0.6.
        Assert.Equal(0.8f, Shown(), 0.02f);
        bar.Get<HpBarShadow>()!.OnHpChanged(0.4f);
        // A new goal makes the trail jump at once to the previous one, 0.6, and start from there.
        Assert.Equal(0.6f, Shown(), 1e-4f);
        World.RunSeconds(0.35);
        // The remaining 0.2 takes about 0.25 seconds at the same pace, so by 0.35 the trail must
        // rest on 0.4 without overshooting.
        Assert.Equal(0.4f, Shown(), 1e-4f);
    }
}
