/*
 * Drives the battle camera by wheel, drag and direct calls, and compares where it stands or looks
 * after a set time. Tests of the view in play use Eye, the camera of the running field. Those of
 * focus, tracing, turning and clips put a bare controller from AddPlainCamera beside it, so that
 * no gesture or overview interferes. Each test starts its own fight first, because the crystals
 * that serve as targets exist only there.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class CameraTests : BattleTest
{
    private static readonly Vector2 Middle = new(960, 500);

    private static FreeGameCamera Eye => Field.CameraCtrl;

    [Fact]
    public void The_wheel_glides_near_and_jumps_back()
    {
        Fight();
        Pilot.Wait(1);
        // The camera has had a second to settle, so these values can serve as the mark to which
        // the way back is compared.
        var (overview, width) = (Eye.Transform.Position, Field.MainCamera.FieldOfView);
        Pilot.Hover(Middle);

        Pilot.Wheel(1);
        // Right after the notch the camera must still be at 200 or higher. A jump straight to the
        // near height of 90 would fail here.
        Assert.InRange(Eye.Transform.Position.Y, 200, overview.Y);
        Pilot.Wait(3);
        Assert.Equal(90, Eye.Transform.Position.Y, tolerance: 1);

        Pilot.Wheel(-1);
        RunUntil(() => Vector3.Distance(overview, Eye.Transform.Position) < 0.1f);
        // The width is compared without tolerance, so it has to be restored and not merely
        // approached.
        Assert.Equal(width, Field.MainCamera.FieldOfView);
    }

    [Fact]
    public void A_glide_moves_the_view_in_every_frame()
    {
        Fight();
        Pilot.Wait(1);
        Pilot.Hover(Middle);
        Pilot.Wheel(1);

        for (int frame = 0; frame < 20; frame++)
        {
            // The position is taken anew for each frame, so a single frame without movement fails,
            // even if the glide as a whole arrives.
            var before = Eye.Transform.Position;
            Pilot.Frames(1);
            Assert.NotEqual(before, Eye.Transform.Position);
        }
    }

    [Fact]
    public void A_drag_moves_the_overview_along_the_field_only_and_not_beyond_its_end()
    {
        Fight();
        Pilot.Wait(1);

        for (int drag = 0; drag < 3; drag++)
            Pilot.Drag(Middle, Middle + new Vector2(400, 100));

        // The sideways part of the drags must leave X at 0, and the field ends at 100. The sign of
        // Z is left open.
        Assert.Equal((0, 100), (Eye.FoucusePos.X, Math.Abs(Eye.FoucusePos.Z)));
    }

    [Fact]
    public void The_view_turns_in_a_pause_too()
    {
        Fight();
        Pilot.Wait(1);
        BattleTimeScaleManager.inst.PauseByTag("replay", true);

        Eye.InitCameraPos(isSide: false);
        Pilot.Frames(2);
        // Two frames under the pause must be enough to reach the final place. If the turn waited
        // for game time, this position would differ from the one read half a second after the
        // pause is lifted.
        var paused = Eye.Transform.Position;
        BattleTimeScaleManager.inst.PauseByTag("replay", false);
        Pilot.Wait(0.5);

        Assert.Equal(0, Vector3.Distance(paused, Eye.Transform.Position), tolerance: 0.1);
    }

    [Fact]
    public void The_view_from_behind_the_camp_shows_both_crystals_between_hand_and_plates()
    {
        Fight();
        Eye.InitCameraPos(isSide: false);
        Pilot.Wait(1);

        foreach (var player in new[] { Us, Them })
        {
            var crystal = ArmyHelper.GetBossByPid(player.Pid)!.Position;
            // Both the crystal's position and a point 30 above it must fit. Dividing by the screen
            // height makes the bounds shares: at a height of 1080 they are 216 and about 1004.
            foreach (var point in new[] { crystal, crystal + Vector3.UnitY * 30 })
                Assert.InRange(Field.MainCamera.WorldToScreen(point).Y / Screen.Height, 0.2f, 0.93f);
        }
    }

    [Fact]
    public void Gestures_count_for_nothing_once_the_battle_is_over()
    {
        Fight();
        Field.OnBattleCompleted(BattleResult.Fail);
        // The gestures have to come after the flag is set, or they would still belong to the
        // fight.
        RunUntil(() => Field.IsBattleCompleted);

        Pilot.Hover(Middle);
        Pilot.Wheel(1);

        Assert.False(Eye.GetCameraInScroll());
    }

    [Fact]
    public void A_plain_camera_frames_its_target_or_follows_it_unless_a_place_was_chosen()
    {
        Fight();
        var crystal = ArmyHelper.GetBossByPid(Them.Pid)!.SceneObject;
        var plain = AddPlainCamera();

        plain.OnFocuseTarget([crystal], isImmediately: true);
        // The expected place lies 80 along X from the crystal, is clamped to the field and then
        // set to height 2.
        AssertComesTo(BattleFieldModel.Clamp(crystal.Transform.Position + new Vector3(80, 0, 0)).WithY(2));

        // Both fields are needed: one holds the chosen place, the other makes the camera go there
        // instead of to its target.
        plain._destPos = new Vector3(5, 6, 7);
        plain._hasDeliverCtrl = true;
        AssertComesTo(plain._destPos);

        // The chosen place is not cleared first, so tracing has to prevail over it.
        plain.OnTraceTarget(crystal);
        AssertComesTo(crystal.Transform.Position + 15 * crystal.Transform.Right + 4 * Vector3.UnitY);

        void AssertComesTo(Vector3 place)
        {
            Pilot.Wait(0.1);
            Assert.Equal(0, Vector3.Distance(place, plain.Transform.Position), tolerance: 0.01);
        }
    }

    [Fact]
    public void A_camera_turns_to_a_target_step_by_step()
    {
        Fight();
        var crystal = ArmyHelper.GetBossByPid(Them.Pid)!.SceneObject;
        var plain = AddPlainCamera();
        // Taken once, which holds because the camera is expected to turn on the spot.
        var way = crystal.Transform.Position - plain.Transform.Position;
        float before = plain.Transform.Forward.AngleTo(way);

        plain.RotateToTarget(crystal, 0.5f);
        // One step must close part of the gap but not all of it: from an angle of 40, anything
        // from 1 to 39 passes.
        Assert.InRange(plain.Transform.Forward.AngleTo(way), 1, before - 1);
        for (int step = 0; step < 20; step++)
            plain.RotateToTarget(crystal, 0.5f);
        Assert.Equal(0, plain.Transform.Forward.AngleTo(way), tolerance: 0.05);
    }

    [Fact]
    public void A_clip_holds_the_camera_until_its_end_and_one_that_the_level_lacks_does_not()
    {
        Fight();
        var plain = AddPlainCamera();

        // The animator made by AddPlainCamera has only the clip for the gate, so this call finds
        // nothing to play and must not mark the camera as busy.
        plain.OnEndlessNextWave();
        Assert.False(plain.IsInAnimation);

        plain.OnMyCityGateDestroied();
        Assert.True(plain.IsInAnimation);
        // The clip lasts one second, so this wait ends just after it.
        Pilot.Wait(1.2);
        Assert.False(plain.IsInAnimation);
    }

    [Theory]
    [InlineData(true, 2, 0.8f)]
    [InlineData(true, 0.1f, 0.15f)]
    [InlineData(false, 2, 0)]
    public void A_warning_flashes_for_a_second_and_drops_those_that_come_meanwhile(bool isOn, float intensity, float strongest)
    {
        BattleSetting.EnableCameraEffect = isOn;
        Fight();
        var effects = BattleCameraEffectController.inst!;

        effects.ShowWarning(intensity);
        Pilot.Wait(0.3);
        // This warning comes 0.3 seconds into the first. Were it taken, the strength read at 0.5
        // seconds would not be that of the first, and the effect would still be on at 1.1 seconds,
        // when it has to be off.
        effects.ShowWarning(5);
        Pilot.Wait(0.2);
        // A disabled effect counts as strength 0, which is what the row with effects turned off
        // expects.
        Assert.Equal(strongest, effects.tintEffect!.Enabled ? effects.tintEffect.Intensity : 0, tolerance: 0.06);
        Assert.Equal(strongest > 0, effects.tintEffect.Range > 0.3f);

        Pilot.Wait(0.6);
        Assert.False(effects.tintEffect.Enabled);
    }

    [Theory]
    [InlineData(SkillCameraType.GlobalToEnemy, true, false)]
    [InlineData(SkillCameraType.IssueToFriendsInRange, false, true)]
    [InlineData(SkillCameraType.Rotate, false, false)]
    public void A_close_up_takes_the_view_gathers_the_side_of_its_type_and_gives_the_view_back(
        SkillCameraType type, bool showsTheirs, bool showsOurs)
    {
        Fight(new Sparring { Ours = [107] });
        var caster = Put(Us, 107, 0, 60)[0];
        var closeUp = SkillCloseUpPage.Place(caster);

        closeUp.BeginMove(caster, Eye.SceneObject, type);
        closeUp.AfterIssueSkill();
        Assert.False(Eye.SceneObject.Active);
        Assert.Contains(caster, closeUp.ShowTargets);
        // The crystals stand for their sides: theirs is gathered for GlobalToEnemy, ours for
        // IssueToFriendsInRange and neither for Rotate, while the caster is there for all three.
        Assert.Equal(showsTheirs, closeUp.ShowTargets.Contains(ArmyHelper.GetBossByPid(Them.Pid)!));
        Assert.Equal(showsOurs, closeUp.ShowTargets.Contains(ArmyHelper.GetBossByPid(Us.Pid)!));

        Pilot.Wait(2.6);
        Assert.True(Eye.SceneObject.Active);
        // An active camera object is not enough; it must also draw the layer of the caster again.
        Assert.True(Field.MainCamera.Sees(caster.SceneObject.Layer));
    }

    /// <summary>
    /// The clip is handed to the animator before InitAnimation, and the controller gets a moment to
    /// run before OnBattleStart. The clip's name and its length of one second are what the test of
    /// clips relies on.
    /// </summary>
    private BaseCameraController AddPlainCamera()
    {
        var made = new SceneObject("Plain camera");
        made.Add<Camera>();
        made.Add<Animator>().Clips = [new AnimationClip("GateDestroied", [], length: 1)];
        var plain = made.Add<BaseCameraController>();
        plain.InitAnimation();
        Pilot.Wait(0.1);
        plain.OnBattleStart();
        return plain;
    }
}
