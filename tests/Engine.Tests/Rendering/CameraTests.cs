/*
 * Checks how cameras turn world points into screen points and back, and how the logical 1920 by
 * 1080 screen is fitted into a window. The Battle scene gives a camera that looks down at 45
 * degrees on the origin, a field that rays can hit and paths can cross, and a unit with a path
 * seeker. Tests instantiate it and compare the camera's answers with the view matrix, with ray
 * hits or with positions worked out by hand.
 */
namespace Arvenhold.Engine.Tests;

public sealed class CameraTests : WorldTest
{
    private const string Battle = """
        <object name="Battle">
          <object name="Camera" position="0,200,-200" rotation="45,0,0"> <Camera FieldOfView="32" LayerMask="1" /> </object>
          <object name="Field"> <BoxCollider Size="180,0,300" /> <NavigationField Size="180,300" /> </object>
          <object name="Unit"> <MeshRenderer Shape="Cube" /> <PathSeeker /> </object>
        </object>
        """;

    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void ScreenPointsAgreeWithWhatIsDrawnAndComeBackUnchanged(float orthographicSize)
    {
        var camera = Instantiate(Battle).GetInChildren<Camera>()!;
        camera.OrthographicSize = orthographicSize;
        var point = new Vector3(30, 5, 20);

        var onScreen = camera.WorldToScreen(point);
        var clip = Vector4.Transform(point, View.Of(camera).ViewProjection);

        // The camera looks at the origin, so a point to the right of it and farther off must
        // appear right of and above the middle. Screen Y counts upwards.
        Assert.True(onScreen is { X: > 960, Y: > 540 });
        // Dividing by W gives -1 to 1 on both axes; adding one, halving and multiplying by the
        // screen size turns that into screen units.
        Assert.True(Vector2.Distance(onScreen.XY, (clip.AsVector2() / clip.W + Vector2.One) / 2 * Screen.Size) < 0.01f);
        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(onScreen)) < 0.01f);
    }

    [Fact]
    public void ARayFindsTheFieldAndTheWayThereBendsAroundAPropThatAppears()
    {
        var battle = Instantiate(Battle);
        var (camera, seeker) = (battle.GetInChildren<Camera>()!, battle.GetInChildren<PathSeeker>()!);
        var (start, goal) = (new Vector3(-60, 0, 0), new Vector3(60, 0, 0));

        Assert.True(Physics.Raycast(camera.ScreenPointToRay(camera.WorldToScreen(goal).XY), out var hit));
        Assert.True(Vector3.Distance(goal, hit.Point) < 0.01f);
        // Two corners, start and end, mean a straight way.
        Assert.Equal(2, WayTo(hit.Point).Count);

        new SceneObject("Prop").Add<NavigationCut>().Radius = 10;
        // The cut of radius 10 sits at the origin, right on the straight line, so the new path
        // needs a corner about that far to the side.
        Assert.Contains(WayTo(hit.Point), corner => Math.Abs(corner.Z) >= 9);

        IReadOnlyList<Vector3> WayTo(Vector3 end)
        {
            PathResult? result = null;
            seeker.FindPath(start, end, found => result = found);
            // The path may arrive in a later frame, so the world runs until the callback has set
            // the result.
            RunUntil(() => result != null);
            return result!.Corners;
        }
    }

    [Fact]
    public void ACardFliesFromTheFieldToWhereTheHandIsSeen()
    {
        var camera = Instantiate(Battle).GetInChildren<Camera>()!;
        var screen = Instantiate("""
            <object name="Screen">
              <object name="Camera" position="0,0,-1000"> <Camera FieldOfView="24" /> </object>
              <object name="Canvas">
                <Canvas Mode="Camera" Camera="@../Camera" />
                <object name="Hand" anchor="center" size="200,280" at="-820,-340" />
              </object>
            </object>
            """);
        World.RunFrames();
        var hand = screen.GetInChildren<Camera>()!.WorldToScreen(screen.Child("Canvas/Hand")!.Transform.Position);
        var card = new SceneObject("Card").Transform;

        card.TweenPosition(camera.ScreenToWorld(hand), 0.5f);
        World.RunSeconds(0.6);

        // The hand is seen at 960 - 820 = 140 and 540 - 340 = 200. The 100 is its depth before the
        // UI camera, which the card keeps before the battle camera.
        Assert.True(Vector3.Distance(new Vector3(140, 200, 100), camera.WorldToScreen(card.Position)) < 0.1f);
        Assert.InRange(card.Position.Y, 1, camera.Transform.Position.Y);
    }

    [Theory]
    [InlineData(3840, 2160, 0, 0, 2)]
    [InlineData(1280, 1024, 0, 152, 2f / 3)]
    [InlineData(2560, 1080, 320, 0, 1)]
    public void TheLogicalScreenSitsBetweenBarsAndThePointerFollowsIt(int width, int height, int left, int top, float scale)
    {
        var box = Letterbox.Fit(new Resolution(width, height));

        Assert.Equal(scale, box.Scale, 3);
        // Window pixels count down from the top and logical units up from the bottom, so the
        // picture's top left corner is (0, 1080).
        Assert.Equal(new Vector2(0, 1080), box.ToLogical(new Vector2(left, top)));
        Assert.Equal(new Vector2(1920, 0), box.ToLogical(new Vector2(width - left, height - top)));
        Assert.Equal(new Vector2(width, height) / 2, box.ToPixel(Screen.Size / 2));
    }

    [Fact]
    public void AResolutionTakesEffectInTheNextFrame()
    {
        Screen.SetResolution(1280, 720, fullScreen: true);
        // The request alone changes nothing; the old state holds until a frame has run.
        Assert.False(Screen.IsFullScreen);

        World.RunFrames();
        Assert.Equal((new Resolution(1280, 720), true), (Screen.Resolution, Screen.IsFullScreen));
    }
}
