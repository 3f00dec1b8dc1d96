/*
 * Checks single tweens on the Transform of one card: ease curves, delays, pauses, killing,
 * destroyed targets, and the shake, path and rotation helpers. Most tests start a tween through
 * Move, step the world by a known time, then compare X and _completions. The constructor makes a
 * new card for each case, at position zero and with no completions counted.
 */
namespace Arvenhold.Tests;

public class TweenTests : WorldTest
{
    private readonly Transform _card;
    private int _completions;

    public TweenTests() => _card = new SceneObject("Card").Transform;

    private float X => _card.LocalPosition.X;

    /// <summary>
    /// The values follow from the usual formulas. InOutCubic at 0.75 is 1 - 4 * 0.25^3 = 0.9375,
    /// OutSine at a third is sin 30° = 0.5, and InCirc at 0.6 is 1 - sqrt(1 - 0.36) = 0.2. Unset
    /// gives 0.75 at 0.5, the value of OutQuad.
    /// </summary>
    [Theory]
    [InlineData(Ease.Unset, 0.5f, 0.75f)]
    [InlineData(Ease.InOutQuad, 0.25f, 0.125f)]
    [InlineData(Ease.InOutCubic, 0.75f, 0.9375f)]
    [InlineData(Ease.OutSine, 1 / 3f, 0.5f)]
    [InlineData(Ease.InCirc, 0.6f, 0.2f)]
    [InlineData(Ease.InExpo, 0.9f, 0.5f)]
    [InlineData(Ease.OutBack, 0.5f, 1.0877f)]
    [InlineData(Ease.OutElastic, 0.15f, 1.3536f)]
    [InlineData(Ease.OutBounce, 0.5f, 0.7656f)]
    public void Eases_have_their_standard_shapes(Ease ease, float time, float value) =>
        Assert.Equal(value, ease.Evaluate(time), 1e-3f);

    [Fact]
    public void No_ease_jumps()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            for (int i = 0; i < 1000; i++)
                Assert.True(Math.Abs(ease.Evaluate((i + 1) / 1000f) - ease.Evaluate(i / 1000f)) < 0.05f, $"{ease} at {i}");
        }
    }

    [Fact]
    public void The_start_value_is_read_after_the_delay_and_the_end_comes_on_time()
    {
        Move(20, 1).WithDelay(0.5f);
        World.RunSeconds(0.25);
        // Moved during the delay. At 1 s the tween is half through its own second, so X is 15 when
        // it starts from 10; a start value read at creation would give 10.
        _card.LocalPosition = new(10, 0, 0);

        World.RunSeconds(0.75);
        Assert.Equal(15, X, 1e-3f);
        World.RunSeconds(0.5);
        Assert.Equal((20, 1), (X, _completions));
    }

    [Fact]
    public void A_curve_is_stretched_over_the_duration()
    {
        // The curve's keys run from 0 to 4, so half the duration falls on key 2. Its value 2 is
        // twice the way to 10, and the result may overshoot to 20.
        Move(10, 1).WithEase(Curve.Parse("0,0; 2,2; 4,1"));

        World.RunSeconds(0.5);

        Assert.Equal(20, X, 1e-3f);
    }

    [Fact]
    public void Without_duration_the_value_is_set_at_once_and_the_completion_follows_even_in_a_pause()
    {
        Clock.Scale = 0;
        Move(5, 0);

        // The value is there as soon as Move returns, but the completion waits for a frame, which
        // leaves the caller time to attach callbacks.
        Assert.Equal((5, 0), (X, _completions));
        World.RunFrames(3);
        Assert.Equal(1, _completions);
    }

    [Fact]
    public void Only_unscaled_tweens_move_in_a_pause_and_inactive_targets_move_too()
    {
        Clock.Scale = 0;
        _card.SceneObject.Active = false;
        Move(5, 0.1f);
        _card.TweenScale(2, 0.1f).Unscaled();

        World.RunSeconds(1);

        Assert.Equal((0, 2), (X, _card.LocalScale.X));
    }

    [Theory]
    [InlineData(false, 5, 0)]
    [InlineData(true, 10, 1)]
    public void Killing_leaves_the_value_or_completes_exactly_once(bool complete, float x, int completions)
    {
        var tween = Move(10, 1);
        World.RunSeconds(0.5);

        _card.KillTweens(complete);
        // The tween is already dead here in both cases. This second kill must neither move X from
        // 5 to 10 nor count another completion.
        tween.Kill(complete: true);
        World.RunSeconds(1);

        Assert.Equal(x, X, 1e-3f);
        Assert.Equal(completions, _completions);
    }

    [Fact]
    public void A_tween_that_completes_itself_from_its_callbacks_completes_once()
    {
        var tween = Move(10, 1);
        // Completing calls OnComplete, which kills again from inside. Move has already attached
        // its counter, so this OnComplete must add to it, not replace it, for the count to reach
        // 1.
        tween.OnStep(() => tween.Kill(complete: true)).OnComplete(() => tween.Kill(complete: true));

        World.RunFrames(5);

        Assert.Equal((10, 1), (X, _completions));
    }

    [Fact]
    public void A_destroyed_target_ends_its_tween_in_silence()
    {
        var tween = Move(10, 1);
        World.RunSeconds(0.5);

        _card.SceneObject.DestroyNow();
        World.RunSeconds(1);

        Assert.Equal((false, 0), (tween.IsRunning, _completions));
    }

    [Fact]
    public void A_callback_that_throws_stops_no_other()
    {
        // The throwing tween still counts as completed, so its own OnComplete and that of Move
        // make 2.
        Tween.After(0.1f, () => throw new InvalidOperationException("broken callback")).OnComplete(() => _completions++);
        Move(1, 0.1f);

        World.RunSeconds(0.2);

        AssertLogged("broken callback");
        Assert.Equal(2, _completions);
    }

    [Fact]
    public void Rotation_takes_the_shortest_way()
    {
        _card.EulerAngles = new(0, 0, 20);
        _card.TweenRotation(new Vector3(0, 0, 300), 1).WithEase(Ease.Linear);

        World.RunSeconds(0.5);

        // From 20 to 300 the short way is 80 degrees backwards. Half of it leads to -20, which
        // reads as 340.
        Assert.Equal(340, _card.EulerAngles.Z, 0.1f);
    }

    [Fact]
    public void A_path_passes_through_its_points_at_an_even_pace()
    {
        // Both points of the path are 50 from their neighbours and the shape is symmetrical, so an
        // even pace reaches the middle one at half time.
        Vector3 middle = new(30, 40, 0), end = new(60, 0, 0);
        _card.TweenPath([middle, end], 1).WithEase(Ease.Linear);

        World.RunSeconds(0.5);
        Assert.True(Vector3.Distance(middle, _card.Position) < 0.01f);
        World.RunSeconds(0.5);
        Assert.Equal(end, _card.Position);
    }

    [Fact]
    public void Overlapping_shakes_jumps_and_punches_end_where_they_began()
    {
        Vector3 home = _card.LocalPosition = new(1, 2, 3);
        // The second shake and the jump run while the card is already displaced. Taking the
        // displaced position as home would leave the card off its place at the end.
        _card.ShakePosition(1, 4, vibrato: 30);
        _card.ShakePosition(1, 4).WithDelay(0.33f);
        _card.JumpInPlace(20, 2, 0.7f);
        _card.ShakeScale(1, 1);
        _card.ShakeRotation(1, new(0, 0, 30), fadeOut: false);
        _card.PunchRotation(new(0, 180, 0), 1, vibrato: 1).WithDelay(0.2f);

        // At 0.55 s all of these effects are running; by 1.55 s the last, the shake delayed to
        // 0.33 s, is over.
        World.RunSeconds(0.55);
        Assert.True(Vector3.Distance(home, _card.LocalPosition) > 1);
        World.RunSeconds(1);

        Assert.True(Vector3.Distance(home, _card.LocalPosition) < 1e-3f);
        Assert.Equal(Vector3.One, _card.LocalScale);
        // A quaternion and its negative are the same rotation, so W may be 1 or -1 when the card
        // is back at rest.
        Assert.Equal(1, Math.Abs(_card.LocalRotation.W), 1e-4f);
    }

    [Fact]
    public void Killing_a_transforms_tweens_reaches_its_rectangle_and_into_chains_but_spares_its_fade()
    {
        var image = _card.SceneObject.Add<Image>();
        // Both tweens sit in one chain: the kill has to take out the movement alone and let the
        // joined fade run on to 0.
        Tween.Chain().Append(image.Rect.TweenAnchoredPosition(new Vector2(9, 9), 1)).Join(image.TweenAlpha(0, 1));

        _card.KillTweens();
        World.RunSeconds(1);

        Assert.Equal((Vector2.Zero, 0), (image.Rect.AnchoredPosition, image.Alpha));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        Tween.Chain().Append(Move(1, 0.1f)).AppendCallback(() => { }).Append(_card.ShakeScale(0.2f, 1)).WithLoops(Tween.Endless);
        _card.TweenPath([Vector3.One, Vector3.UnitY], 0.3f).WithLoops(Tween.Endless, LoopKind.BackAndForth).OnStep(() => { });
        // Passes take about 0.3 s, so each loop wraps several times before measuring begins.
        // Whatever is allocated only once is thereby left out of the count.
        World.RunSeconds(1);

        long before = GC.GetAllocatedBytesForCurrentThread();
        World.RunSeconds(1);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private Tween Move(float x, float duration) =>
        _card.TweenLocalPosition(Axis.X, x, duration).WithEase(Ease.Linear).OnComplete(() => _completions++);
}
