/*
 * Checks ray casts against box and capsule colliders, point tests on boxes and polygons, and the
 * way from screen points to world points and back. The tests place colliders in a fresh world and
 * compare hits with distances worked out by hand. BoxAt and the ray Down serve the box tests: the
 * ray starts at height 10 and looks down the column in which BoxAt stacks its boxes.
 */
namespace Arvenhold.Tests;

public class RayTests : WorldTest
{
    private static readonly Ray Down = new(new(0, 10, 0), -Vector3.UnitY);

    [Fact]
    public void A_ray_through_the_screen_finds_the_point_of_a_flat_field()
    {
        var field = new SceneObject("Field").Add<BoxCollider>();
        // The field has no height, so the ray has to hit a box that is only a plane.
        field.Size = new(360, 0, 600);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new(170, 200, -20);
        camera.Transform.LookAt(Vector3.Zero);
        Vector3 point = new(-35, 0, 60);

        Assert.True(Physics.Raycast(camera.ScreenPointToRay(camera.WorldToScreen(point).XY), out var hit));

        Assert.Same(field.SceneObject, hit.SceneObject);
        Assert.True(Vector3.Distance(point, hit.Point) < 0.05f, hit.Point.ToString());
    }

    [Fact]
    public void A_card_flies_from_the_field_to_where_the_hand_shows_on_screen()
    {
        var scene = Instantiate("""
            <object name="Battle">
              <object name="Eye" position="170,200,0" rotation="50,-90,0"><Camera FieldOfView="24" /></object>
              <object name="UICamera"><Camera FieldOfView="24" /></object>
              <object name="Canvas">
                <Canvas Mode="Camera" Camera="@../UICamera" />
                <object name="Hand" at="-820,-400" size="200,280" />
              </object>
              <object name="Card" position="-35,0,60" />
            </object>
            """);
        World.RunFrames();
        Camera eye = scene.Child("Eye")!.Get<Camera>()!, ui = scene.Child("UICamera")!.Get<Camera>()!;
        Transform card = scene.Child("Card")!.Transform;

        // The Z of a screen point carries its depth, so the eye's ScreenToWorld puts the card as
        // far from the eye as the hand is from the UI camera.
        Vector3 hand = ui.WorldToScreen(scene.Child("Canvas/Hand")!.Transform.Position);
        var flight = card.TweenPosition(eye.ScreenToWorld(hand), 0.5f);
        RunUntil(() => !flight.IsRunning);

        // The hand sits at -820,-400 from the middle of a 1920 by 1080 screen, so it is seen at
        // 960 - 820 = 140 and 540 - 400 = 140.
        Assert.True(Vector2.Distance(new(140, 140), eye.WorldToScreen(card.Position).XY) < 0.5f);
        Assert.InRange(card.Position.Y, 1, eye.Transform.Position.Y);
    }

    [Fact]
    public void The_nearest_collider_that_counts_is_hit()
    {
        // This box spans 9.5 to 10.5, so the ray starts inside it and must pass it by. The next
        // two don't count either: one collider is disabled, the other's object is inactive.
        BoxAt(10);
        BoxAt(8).Enabled = false;
        BoxAt(7).SceneObject.Active = false;
        BoxAt(0);
        var block = BoxAt(5);
        var plain = BoxAt(3);
        block.SceneObject.Layer = Layers.BlockCollider;

        Assert.True(Physics.Raycast(Down, out var hit));
        // The block's top is at 5.5, which is 4.5 below the ray's start. The same figure makes the
        // cast of length 4 miss.
        Assert.Equal((block, 4.5f), (hit.Collider, hit.Distance));
        // The mask leaves out the block's layer, so the ray goes on to the box at 3.
        Assert.True(Physics.Raycast(Down, out hit, layerMask: Layers.Mask(Layers.Default)));
        Assert.Same(plain, hit.Collider);
        Assert.False(Physics.Raycast(Down, out _, length: 4));
    }

    [Fact]
    public void A_box_turns_and_scales_with_its_object_at_once()
    {
        var box = BoxAt(0);
        box.Transform.EulerAngles = new(0, 0, 45);
        box.Transform.LocalScale = new(2);

        Assert.True(Physics.Raycast(Down, out var hit));
        // Half a side is 1 after scaling, so the corner turned upwards lies √2 above the centre.
        // No frame runs in between, so the collider has to read the transform when asked.
        Assert.Equal(MathF.Sqrt(2), hit.Point.Y, 1e-4f);
        Assert.Equal(MathF.Sqrt(2), box.Bounds.Max.X, 1e-4f);
        // The point lies within the bounds, which reach to 1.414, but outside the turned box.
        Assert.False(box.Contains(new(1, 1, 0)));
    }

    [Theory]
    [InlineData(0, 10, 0, -1, 4)]
    [InlineData(-5, 3, 1, 0, 4)]
    [InlineData(-5, 5.6f, 1, 0, 4.2f)]
    [InlineData(-5, 6.1f, 1, 0, null)]
    [InlineData(-5, 3, -1, 0, null)]
    [InlineData(0, 3, 0, 1, null)]
    public void A_capsule_is_hit_on_its_side_and_caps(float x, float y, float dx, float dy, object? distance)
    {
        var capsule = new SceneObject("Unit").Add<CapsuleCollider>();
        capsule.Center = new(0, 1.5f, 0);
        capsule.Height = 3;
        capsule.Transform.LocalScale = new(2);

        Assert.Equal(new Box(new(0, 3, 0), new(2, 6, 2)), capsule.Bounds);
        Assert.Equal(distance != null, Physics.Raycast(new Ray(new(x, y, 0), new(dx, dy, 0)), out var hit));
        // A null distance converts to 0, so a miss must also leave the hit's distance at 0.
        Assert.Equal(Convert.ToSingle(distance), hit.Distance, 1e-3f);
    }

    [Fact]
    public void A_polygon_knows_its_notch()
    {
        var polygon = new SceneObject("Area").Add<PolygonCollider2D>();
        polygon.Points = [new(0, 0), new(4, 0), new(4, 4), new(2, 1), new(0, 4)];
        polygon.Transform.Position = new(10, 0, 0);

        // Locally the points are (0.5, 2) and (2, 2). The second lies above the notch's lowest
        // point (2, 1) and so outside, although the bounds include it.
        Assert.Equal((true, false), (polygon.Contains(new(10.5f, 2, 0)), polygon.Contains(new(12, 2, 0))));
        Assert.Equal(new Vector3(14, 4, 0), polygon.Bounds.Max);
    }

    private static BoxCollider BoxAt(float height)
    {
        var box = new SceneObject("Box").Add<BoxCollider>();
        box.Transform.Position = new(0, height, 0);
        return box;
    }
}
