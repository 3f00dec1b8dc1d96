/*
 * Inspects what the interface hands over for drawing: batches, sorting of canvases, vertices, and
 * the work done to make them. UIDrawList.Current.Build returns one drawing per canvas, and a test
 * changes the scene, builds, then reads batches or vertices. Other tests build repeatedly to see
 * that unchanged content is neither meshed again nor allocates, and that removed pictures can be
 * collected.
 */
using System.Runtime.CompilerServices;

namespace Arvenhold.Engine.Tests.UI;

public sealed class DrawListTests : ScreenTest
{
    private const string Plain = """<object name="Plain" size="100,100"> <Image /> </object>""";

    /// <summary>
    /// Builds anew at each access, so a test that compares several values of one build has to keep
    /// the result.
    /// </summary>
    private static CanvasDrawing Drawing => UIDrawList.Current.Build()[0];

    [Fact]
    public void Neighbours_share_a_batch_until_material_mask_or_a_renderer_parts_them()
    {
        Show($"""
            {Plain}{Plain}
            <object name="Grey"> <Image IsGrey="true" /> </object>
            <object name="Model"> <MeshRenderer /> </object>
            <object name="Window" size="50,50"> <Mask />{Plain}
              <object name="Far" size="10,10" at="0,400"> <Image /> </object>
            </object>
            """);

        var batches = Drawing.Batches.ToArray();

        // Two plain images share a batch, the grey one needs its own material, and the renderer's
        // entry has no quads. The window has one quad, not two, as Far lies 400 above a window 50
        // high and is left out.
        Assert.Equal([2, 1, 0, 1], batches.Select(batch => batch.QuadCount));
        Assert.Equal(UIDrawList.Grey, batches[1].Material);
        Assert.NotNull(batches[2].Renderer);
        // The window is centred on 960, 540, so its corner is 25 less each way.
        Assert.Equal(new Rect(935, 515, 50, 50), batches[3].Clip);
    }

    [Fact]
    public void Canvases_sort_by_order_then_tree_and_alpha_multiplies_into_lifted_ones()
    {
        Show("""
            <AlphaGroup Alpha="0.5" />
            <object name="Top"> <Canvas OverrideOrder="true" Order="200" /> <AlphaGroup Alpha="0.5" /> <Image /> </object>
            <object name="A"> <Canvas OverrideOrder="true" /> </object>
            <object name="B"> <Canvas OverrideOrder="true" /> </object>
            """);
        // A and B have equal order, so this swap in the tree puts B before A.
        Find("B").Transform.SetAsFirstSibling();
        // The left side of a tuple assignment is evaluated from left to right, so the canvas
        // exists by the time Get asks for it. Bar sorts first in spite of its order 900, being in
        // the world and not on the screen.
        SceneObject.Build("Bar", null, bar => (bar.Add<Canvas>().Mode, bar.Get<Canvas>()!.Order) = (CanvasMode.World, 900));

        var drawings = UIDrawList.Current.Build();

        Assert.Equal(["Bar", "Canvas", "B", "A", "Top"], drawings.Select(drawing => drawing.Canvas.SceneObject.Name));
        // Top has a canvas of its own, yet the outer group still counts: 0.5 * 0.5 = 0.25.
        Assert.Equal(0.25f, drawings[^1].Vertices[0].Color.A);
    }

    [Fact]
    public void Children_cleared_and_added_in_one_frame_leave_only_the_new_ones_drawn()
    {
        var screen = Show(Plain + Plain);
        // Copied to an array because destroying children may change the collection being walked.
        var old = screen.Transform.Children.ToArray();

        Array.ForEach(old, child => child.SceneObject.Destroy());
        for (int i = 0; i < 3; i++)
            new SceneObject("New", screen.Transform).Add<Image>();
        World.RunFrames();

        Assert.Equal(3, Drawing.Batches[0].QuadCount);
    }

    [Fact]
    public void Whoever_still_refers_to_a_closed_screen_keeps_none_of_its_pictures()
    {
        var screen = Instantiate("""
            <object> <Canvas /> <object name="A"> <RawImage /> </object> <object name="B"> <RawImage /> </object> </object>
            """);
        var (a, b) = (Find<RawImage>("A"), Find<RawImage>("B"));
        WeakReference[] pictures = [ShowPicture(a), ShowPicture(b)];

        // Tries both ways out: B's component is removed by itself, while A's goes down with the
        // screen.
        b.Remove();
        screen.DestroyNow();
        // Another build replaces drawing data that may still hold the pictures.
        UIDrawList.Current.Build();
        GC.Collect();

        Assert.DoesNotContain(pictures, picture => picture.IsAlive);
        // Keeps the screen and both components reachable during the collection, so the pictures
        // can die only if these have let go of them.
        GC.KeepAlive((screen, a, b));
    }

    [Theory]
    [InlineData("""Fill="Horizontal" FillAmount="0.25" """, 2500)]
    [InlineData("""Fill="Vertical" FillAmount="0.5" FillReverse="true" """, 5000)]
    [InlineData("""Fill="Ring" FillAmount="0.75" """, 7500)]
    [InlineData("""Fill="Ring" FillAmount="0" """, 0)]
    [InlineData("""Sprite="BuildIn/Sprite/Controls/dialog" """, 10000)]
    public void An_image_covers_its_share_of_the_rectangle_exactly_once(string settings, float area)
    {
        Show($"""<object name="Picture" size="100,100"> <Image {settings}/> </object>""");

        // Four vertices make a quad, and half the cross product of its diagonals is its area.
        // Since areas are summed, an overlap would give too much and a gap too little.
        float covered = Drawing.Vertices.ToArray().Chunk(4)
            .Sum(quad => Vector3.Cross(quad[2].Position - quad[0].Position, quad[3].Position - quad[1].Position).Length() / 2);

        Assert.Equal(area, covered, tolerance: 0.5f);
    }

    [Fact]
    public void Only_what_changed_makes_its_mesh_again()
    {
        Show(Plain + """<object name="Label"> <Text Value="one" /> </object>""");
        UIDrawList.Current.Build();

        Find("Plain").Rect!.AnchoredPosition = new Vector2(50, 0);
        // Concat makes a new string with the same content, so the text must be compared by content
        // and not by reference.
        Find<Text>("Label").Value = string.Concat("o", "ne");
        // The left edge was 960 - 50 = 910 and moves by 50. Reading Drawing also makes the build
        // to which the Rebuilds below refers.
        Assert.Equal(960, Drawing.Vertices[0].Position.X);
        Assert.Equal(0, UIDrawList.Current.Rebuilds);

        Find<Text>("Label").Value = "two";
        UIDrawList.Current.Build();
        Assert.Equal(1, UIDrawList.Current.Rebuilds);
    }

    [Fact]
    public void A_resting_screen_allocates_nothing()
    {
        Show("""
            <object name="List" size="600,600"> <ScrollView Content="@Content" /> <Mask />
              <object name="Content" anchor="top-stretch"> <VerticalLayout Stretch="true" /> <SizeFitter Height="true" />
                <object name="Name" size="0,72">
                  <InputField Label="@Label" Value="Ada" /> <object name="Label"> <Text /> </object>
                </object>
                <object name="Words">
                  <Text Value="&lt;b&gt;Some&lt;/b&gt; 文字" Outline="#000000" /> <SizeFitter Height="true" />
                </object>
                <object name="Ok" size="0,400">
                  <Image Sprite="BuildIn/Sprite/Controls/button" /> <Button Interactable="false" />
                </object>
                <object name="Grid" size="0,400"> <GridLayout /> <object name="Check"> <Image /> <Toggle /> </object> </object>
              </object>
            </object>
            """);
        // Focus and hover keep the field and the pointer handling at work while the screen rests.
        Find<InputField>("Name").Focus();
        Move(Middle);
        // The first run fills caches and buffers, so that the second measures the steady state
        // alone.
        RunAndDraw();

        long before = GC.GetAllocatedBytesForCurrentThread();
        RunAndDraw();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void RunAndDraw()
        {
            for (int frame = 0; frame < 90; frame++)
            {
                World.RunFrames();
                UIDrawList.Current.Build();
            }
        }
    }

    /// <summary>
    /// Inlined, the texture could stay referenced from the caller's frame and survive the
    /// collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference ShowPicture(RawImage image)
    {
        image.Texture = new Texture(4, 4);
        UIDrawList.Current.Build();
        return new WeakReference(image.Texture);
    }
}
