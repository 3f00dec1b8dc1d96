/*
 * Checks how chains of tweens keep time, loop, and call back, by stepping the world a fixed span
 * and comparing _value or the texts in _calls. To moves _value linearly, which makes the expected
 * numbers plain fractions, and Note records a text when its callback runs. Both fields start
 * afresh for each case, since xUnit makes a new instance of the class every time.
 */
namespace Arvenhold.Tests;

public class TweenChainTests : WorldTest
{
    private readonly List<string> _calls = [];
    private float _value;

    [Fact]
    public void A_chain_whose_first_target_dies_half_way_calls_back_once_and_on_time()
    {
        var card = new SceneObject("Card");
        // The move takes 1 s and the pause 0.5 s, so the callback is due at 1.5 s, which is frame
        // 90 at 60 frames a second. The card dies at 0.5 s: "moved" is never heard, but the dead
        // link still takes up its full time.
        Tween.Chain()
            .Append(card.Transform.TweenPosition(Vector3.One, 1).OnComplete(Note("moved")))
            .AppendPause(0.5f)
            .AppendCallback(() => _calls.Add($"frame {Clock.Frame}"));
        World.RunSeconds(0.5);

        card.DestroyNow();
        World.RunSeconds(3);

        Assert.Equal(["frame 90"], _calls);
    }

    [Theory]
    [InlineData(LoopKind.Restart, 1.5, 20)]
    [InlineData(LoopKind.Restart, 2.5, 30)]
    [InlineData(LoopKind.Restart, 3.25, 2.5)]
    [InlineData(LoopKind.Restart, 7, 30)]
    [InlineData(LoopKind.BackAndForth, 3.5, 30)]
    [InlineData(LoopKind.BackAndForth, 4.75, 15)]
    [InlineData(LoopKind.BackAndForth, 7, 0)]
    public void Each_link_starts_where_the_last_ended_and_pauses_loop_too(LoopKind kind, double time, float value)
    {
        // A pass lasts 3 s: 0 to 10, 10 to 30, then a pause. At 3.25 s Restart is a quarter into
        // its second pass, giving 2.5. BackAndForth at 4.75 s has gone back through the pause and
        // 0.75 s of the second link: 30 - 0.75 * 20 = 15.
        Tween.Chain().Append(To(10, 1)).Append(To(30, 1)).AppendPause(1).WithLoops(2, kind);

        World.RunSeconds(time);

        Assert.Equal(value, _value, 1e-3f);
    }

    [Fact]
    public void A_long_frame_skips_no_callback_of_any_pass()
    {
        // One pass takes 0.05 s, so all three fit into a single frame of 0.3 s.
        World.FrameLength = 0.3;
        var inner = Tween.Chain().AppendCallback(Note("a")).Append(To(1, 0.05f));
        Tween.Chain().Append(inner).AppendCallback(Note("b")).WithLoops(3).OnStart(Note("start")).OnComplete(Note("end"));

        World.RunFrames(2);

        Assert.Equal(["start", "a", "b", "a", "b", "a", "b", "end"], _calls);
    }

    [Fact]
    public void A_link_without_duration_waits_for_its_turn()
    {
        // Due at 2 s, delay plus pause. Outside a chain a tween without duration sets its value at
        // once.
        Tween.Chain().AppendPause(1).Append(To(10, 0)).WithDelay(1);

        World.RunSeconds(1.9);
        Assert.Equal(0, _value);
        World.RunSeconds(0.1);
        Assert.Equal(10, _value);
    }

    [Fact]
    public void An_ease_covers_the_whole_chain()
    {
        // Half of the 2 s chain has passed, and InQuad turns 0.5 into 0.25. The chain therefore
        // stands at 0.5 s, half way through the linear link to 10.
        Tween.Chain().Append(To(10, 1)).AppendPause(1).WithEase(Ease.InQuad);

        World.RunSeconds(1);

        Assert.Equal(5, _value, 1e-3f);
    }

    [Fact]
    public void A_chain_killed_by_its_own_callback_goes_no_further()
    {
        var chain = Tween.Chain();
        chain.AppendCallback(() => chain.Kill()).AppendCallback(Note("next")).OnComplete(Note("end"));

        World.RunFrames(3);

        Assert.Empty(_calls);
    }

    [Fact]
    public void Completing_an_endless_chain_finishes_its_present_pass()
    {
        var chain = Tween.Chain().Append(To(10, 1)).AppendCallback(Note("pass")).WithLoops(Tween.Endless).OnComplete(Note("end"));
        World.RunSeconds(1.5);

        // The first pass was heard at 1 s and the second is half done. Completing brings that one
        // to its end and stops there, though the chain has no last pass.
        chain.Kill(complete: true);

        Assert.Equal(10, _value);
        Assert.Equal(["pass", "pass", "end"], _calls);
    }

    private Action Note(string text) => () => _calls.Add(text);

    private Tween To(float end, float duration) =>
        Tween.To(() => _value, value => _value = value, end, duration).WithEase(Ease.Linear);
}
