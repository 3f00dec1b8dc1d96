/*
 * Tests the text format of clips and the ClipPlayer that plays them. Card writes the Flip clip and
 * builds a card whose player starts it unasked, so those tests only let time run and read the
 * angle, the face and the listener's calls. The others parse a clip straight from text and look at
 * its effect, its tracks and events, or the complaint about a fault.
 */
namespace Arvenhold.Tests;

public class ClipPlayerTests : WorldTest
{
    /// <summary>
    /// The clip is one second long and does not loop. It also moves a child that the card does not
    /// have, which must not disturb the other tracks, and the name Card Face shows that a path may
    /// hold a space.
    /// </summary>
    private const string Flip = """
        # Turns the card and shows its face half-way.
        event 1 OnHit
        angles
          0    0,0,0
          1    0,0,270  InQuad
        active Card Face
          0    false
          0.5  true
        scale Not/There
          0    2
        """;

    [Fact]
    public void A_templates_clip_plays_by_itself_and_its_last_pose_stays()
    {
        var card = Card();
        var face = card.Transform.Find("Card Face")!.SceneObject;
        // The key at 0 has already hidden the face before a frame has run.
        Assert.False(face.Active);

        World.RunSeconds(0.5);
        // InQuad squares the time: 0.5 squared is 0.25, and a quarter of 270 is 67.5.
        Assert.Equal(67.5f, card.Transform.LocalEulerAngles.Z, 0.1f);
        World.RunSeconds(2);

        Assert.Equal(270, card.Transform.LocalEulerAngles.Z, 0.1f);
        Assert.Equal((true, false), (face.Active, card.Get<ClipPlayer>()!.IsPlaying));
        Assert.Equal(["hit"], card.Get<EventListener>()!.Calls);
    }

    [Fact]
    public void The_handler_of_the_last_event_can_play_the_clip_again()
    {
        var card = Card();
        var listener = card.Get<EventListener>()!;
        // The event sits at the very end of the clip, so the end of the old pass must not stop the
        // one that the handler starts. Hits near 1, 2 and 3 seconds make three in 3.5.
        listener.Hit = () => card.Get<ClipPlayer>()!.Play("flip");

        World.RunSeconds(3.5);

        Assert.Equal(3, listener.Calls.Count);
    }

    [Fact]
    public void A_stopped_clip_fires_no_more()
    {
        var card = Card();
        World.RunSeconds(0.5);

        card.Get<ClipPlayer>()!.Stop();
        World.RunSeconds(2);

        Assert.Empty(card.Get<EventListener>()!.Calls);
    }

    [Fact]
    public void Clips_fade_tint_fill_and_move_the_interface()
    {
        var bar = Instantiate("""<object name="Bar" size="10,10"><Image /><AlphaGroup /><ClipPlayer /></object>""");
        var player = bar.Get<ClipPlayer>()!;
        // Each track has a single key at 0, so Play alone must set the values; no frame is run
        // before the checks.
        player.AddClip(ClipText.Parse("show", "alpha\n0 0.25\ncolor\n0 1,0,0\nfill\n0 0.5\nanchored-position\n0 3,4"));

        player.Play("show");

        var image = bar.Get<Image>()!;
        Assert.Equal((0.25f, Color.Red, 0.5f), (bar.Get<AlphaGroup>()!.Alpha, image.Color, image.FillAmount));
        Assert.Equal(new Vector2(3, 4), bar.Rect!.AnchoredPosition);
    }

    [Fact]
    public void A_clip_can_be_like_another_and_move_a_child_by_it()
    {
        WriteAsset("Clips/nod.anim", "length 2\nevent 1 OnNod\nposition Head\n0 1,2,3");

        var clip = ClipText.Parse("clip", "like Clips/nod.anim Old Knight\nevent 0.5 OnHit\nscale\n0 1,1,1");

        // The borrowed track comes first, with the child's name put before its path; the empty
        // path is the animated object itself.
        Assert.Equal(["Old Knight/Head", ""], clip.Tracks.Select(track => track.Path));
        // The length of 2 is taken over from the other clip, and the events of both are merged by
        // time, 0.5 before 1.
        Assert.Equal((2, "OnHit OnNod"), (clip.Length, string.Join(' ', clip.Events.Select(item => item.Method))));
    }

    [Theory]
    [InlineData("like Clips/nobody.anim", "line 1")]
    [InlineData("loop\n0 1,2,3", "line 2")]
    [InlineData("wobble Arm", "line 1")]
    [InlineData("angles\n\n0 1,2", "line 3")]
    [InlineData("scale\n0 1 Sideways", "line 2")]
    [InlineData("scale Arm", "no key")]
    public void A_fault_in_a_clip_is_named(string text, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<FormatException>(() => ClipText.Parse("clip", text)).Message);

    private SceneObject Card()
    {
        // The clip must exist before the template is built, because the player names it and starts
        // it at once.
        WriteAsset("Clips/flip.anim", Flip);
        return Instantiate("""
            <object name="Card">
              <ClipPlayer Clips="Clips/flip.anim" PlaysByItself="true" />
              <EventListener />
              <object name="Card Face" />
            </object>
            """);
    }
}
