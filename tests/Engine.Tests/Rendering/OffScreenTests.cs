/*
 * Draws scenes with real OpenGL into an off-screen window and checks pixels, triangle counts, draw
 * calls and memory on the graphics card. A test typically builds a scene from markup, runs frames
 * and passes the window's picture to AssertPixel. Positions there are in logical units of 1920 by
 * 1080, counted from the bottom left, whatever size the picture has. The window is opened after
 * the base class has set up the world and is closed after the base class has cleaned up.
 */
using Arvenhold.Engine.Drawing;
using Arvenhold.Engine.Windowing;

namespace Arvenhold.Engine.Tests;

/// <summary>Draws with the real OpenGL, through Mesa's EGL, which only Linux offers without a display.</summary>
public sealed class OffScreenFactAttribute : FactAttribute
{
    /// <summary>
    /// A null Skip lets the test run; a text skips it and appears as the reason.
    /// </summary>
    public OffScreenFactAttribute() => Skip = OperatingSystem.IsLinux() ? null : "Drawing off screen needs EGL.";
}

public sealed class OffScreenTests : WorldTest
{
    private readonly GameWindow _window;

    /// <summary>
    /// The window is 4:3 but the logical screen 16:9, so the picture inside it is 320 by 180.
    /// </summary>
    public OffScreenTests() =>
        _window = new GameWindow(new WindowOptions { Size = new Resolution(320, 240), IsOffScreen = true });

    public override void Dispose()
    {
        // The world is taken down while the window still exists, and the window is closed even if
        // that throws.
        using (_window)
            base.Dispose();
    }

    [OffScreenFact]
    public void ControlsAreDrawnUprightBlendedAndClippedAndAGrabShowsTheSame()
    {
        var screen = Instantiate("""
            <object name="Screen">
              <Canvas Mode="Overlay" />
              <object name="Picture" anchor="left-stretch" size="480,0"> <RawImage /> </object>
              <object name="Window" anchor="center" size="240,240">
                <Mask />
                <object name="Wide" anchor="center" size="900,120"> <Image Color="#00FF0080" /> </object>
              </object>
            </object>
            """);
        var picture = new Texture(1, 2);
        // The first row is the top one: red is expected at height 1000 and blue at 80.
        picture.SetPixels(0, 0, 1, 2, [255, 0, 0, 255, 0, 0, 255, 255]);
        screen.GetInChildren<RawImage>()!.Texture = picture;
        World.RunFrames();

        // A grab and the window's picture are made in different ways and have to agree in
        // direction and colour.
        foreach (var frame in new[] { ScreenGrab.Take(), _window.TakePicture() })
        {
            AssertPixel(frame, 240, 1000, Color.Red);
            AssertPixel(frame, 240, 80, Color.Blue);
            // Green with alpha 0x80 over black gives about half green.
            AssertPixel(frame, 960, 540, new Color(0, 0.5f, 0));
            // The wide image would reach from 510 to 1410, but the mask ends at 1080, so nothing
            // may show here.
            AssertPixel(frame, 1200, 540, Color.Black);
        }
        Assert.Equal(new Vector2(320, 180), _window.TakePicture().Size);
    }

    [OffScreenFact]
    public void AMenuThatWentStraightIntoTheWindowIsThereForWhoeverAsksLater()
    {
        Screen.SetResolution(320, 180, fullScreen: false);
        // The window takes up the requested resolution here. It now has the picture's own shape,
        // which leaves no bars.
        _window.TakeInput();
        Assert.Equal(new Resolution(320, 180), Screen.Resolution);
        _window.DrawsUnseenFrames = true;
        var menu = Instantiate("""
            <object name="Menu">
              <Canvas Mode="Overlay" />
              <object name="Ground"> <Image Color="#0000FF" /> </object>
              <object name="Sign" anchor="top-left" size="480,480"> <Image Color="#FF0000" /> </object>
            </object>
            """);

        // The second round changes the sign after pictures have been taken, so a picture left over
        // from the first would be noticed.
        foreach (var color in new[] { Color.Red, Color.White })
        {
            menu.Transform.Find("Sign")!.SceneObject.Get<Image>()!.Color = color;
            World.RunFrames();
            foreach (var frame in new[] { ScreenGrab.Take(), _window.TakePicture() })
            {
                AssertPixel(frame, 240, 1000, color);
                AssertPixel(frame, 240, 80, Color.Blue);
            }
        }
    }

    [OffScreenFact]
    public void MeshesAreLitHideEachOtherAndThrowShadows()
    {
        // Faces that look up get the sky's 0.2. The sun stands 30 degrees high and adds sin 30° =
        // 0.5, which makes the 0.7 expected below.
        Lighting.Current.Sky = new Color(0.2f, 0.2f, 0.2f);
        Lighting.Current.Equator = Color.Black;
        var scene = Instantiate("""
            <object name="Scene">
              <object name="Camera" position="0,20,0" rotation="90,0,0"> <Camera /> </object>
              <object name="Sun" rotation="30,90,0"> <Light Color="#FFFFFF" Intensity="1" CastsShadows="true" /> </object>
              <object name="Block" position="0,2,0" scale="4"> <MeshRenderer Shape="Cube" Color="#FF0000" /> </object>
              <object name="Floor" scale="30"> <MeshRenderer Shape="Plane" /> </object>
            </object>
            """);
        World.RunFrames();

        AssertGround(new Vector3(0, 4, 0), new Color(0.7f, 0, 0));
        AssertGround(new Vector3(-6, 0, 0), new Color(0.7f, 0.7f, 0.7f));
        // The sun shines towards +X. The block is 4 high and throws a shadow of 4 / tan 30° ≈ 6.9
        // beyond its edge at 2, so 6 is in the dark and -6 is not.
        AssertGround(new Vector3(6, 0, 0), new Color(0.2f, 0.2f, 0.2f));

        void AssertGround(Vector3 point, Color expected)
        {
            var at = scene.GetInChildren<Camera>()!.WorldToScreen(point);
            AssertPixel(_window.TakePicture(), at.X, at.Y, expected);
        }
    }

    [OffScreenFact]
    public void NothingIsDrawnBelowABackdropUnlessSomethingShowsThrough()
    {
        var screen = Instantiate("""
            <object name="Screen">
              <Canvas Mode="Overlay" />
              <object name="Below" size="400,400"> <Image Color="#FF0000" /> <ParticleSystem Burst="1" /> </object>
              <object name="Backdrop"> <RawImage Color="#0000FF" /> </object>
              <object name="Above" size="40,40" at="600,0"> <Image Color="#00FF00" /> </object>
            </object>
            """);
        var backdrop = screen.GetInChildren<RawImage>()!;
        // The backdrop has one plain colour and becomes the clear colour, so only the two
        // triangles of Above are drawn.
        AssertMiddle(Color.Blue, triangles: 2);

        backdrop.Texture = ScreenGrab.Take();
        backdrop.Color = Color.White;
        // With a texture the backdrop has to be drawn itself, which adds two. It is still opaque,
        // so what lies below stays out.
        AssertMiddle(Color.Blue, triangles: 4);

        backdrop.Alpha = 0.5f;
        // Now the image and the particle below shine through, so four quads are drawn and the red
        // and blue mix evenly.
        AssertMiddle(new Color(0.5f, 0, 0.5f), triangles: 8);

        backdrop.Alpha = 1;
        backdrop.Texture = Texture.Plain(Color.Blue.WithAlpha(0.5f));
        // The same must happen when the transparency comes from the texture and not from the
        // control.
        AssertMiddle(new Color(0.5f, 0, 0.5f), triangles: 8);

        backdrop.Texture = null;
        // Moved by 1100, the backdrop starts at x = 1100 and no longer covers the screen, although
        // it is opaque.
        backdrop.Rect.AnchoredPosition = new Vector2(1100, 0);
        AssertMiddle(Color.Red, triangles: 8);

        void AssertMiddle(Color expected, int triangles)
        {
            World.RunFrames();
            AssertPixel(_window.TakePicture(), 1000, 640, expected);
            // Above lies over the backdrop in all these cases and must never be left out with the
            // things below.
            AssertPixel(_window.TakePicture(), 1560, 540, new Color(0, 1, 0));
            Assert.Equal(triangles, Graphics.Triangles);
        }
    }

    [OffScreenFact]
    public void VirtualTimeWaitsForPicturesThatAreStillBeingDecoded()
    {
        using var mayGoOn = new ManualResetEventSlim();
        new Texture(1, 1, 1, () =>
        {
            // The decoder blocks until the test lets it go on. It has to run on another thread, or
            // the test would wait for itself.
            mayGoOn.Wait();
            return new PixelBuffer(4);
        }).LoadAhead();

        // A virtual frame refuses to pass while the picture is being decoded, so the result does
        // not depend on how fast that goes.
        Assert.False(World.RunVirtualFrame());
        mayGoOn.Set();
        Assert.True(World.RunUntil(() => !Graphics.IsLoadingAhead, limitSeconds: 0.1));
    }

    [OffScreenFact]
    public void WhatABackdropHidesIsRehearsedOnceWithoutEverShowing()
    {
        Instantiate("""
            <object name="Scene">
              <object name="Camera" position="0,0,-9"> <Camera /> </object>
              <object name="Block" scale="4"> <MeshRenderer Shape="Cube" Color="#FF0000" /> </object>
              <object name="Screen">
                <Canvas Mode="Overlay" />
                <object name="Below" size="400,400"> <Image Color="#FF0000" /> </object>
                <object name="Backdrop"> <RawImage Color="#0000FF" /> </object>
              </object>
            </object>
            """);
        // The request comes before the first frame, so the hidden things are drawn behind the
        // backdrop in the frames that follow, meshes first.
        Graphics.Rehearse();

        // The cube's twelve triangles, then those of the picture and the backdrop, then nothing but a clear ground.
        foreach (int triangles in new[] { 12, 4, 0 })
        {
            World.RunFrames();
            AssertPixel(_window.TakePicture(), 960, 540, Color.Blue);
            Assert.Equal(triangles, Graphics.Triangles);
        }
    }

    [OffScreenFact]
    public void MeshesAndLinesInACanvasFadeWithTheirGroupAndKeepToTheirOwnMasks()
    {
        var screen = Instantiate("""
            <object name="Screen">
              <Canvas Mode="Overlay" /> <AlphaGroup />
              <object name="Left" size="200,200" at="-500,0">
                <Mask />
                <object name="Block" scale="400"> <MeshRenderer Shape="Cube" Shader="Unlit/Color" Color="#FF0000" /> </object>
              </object>
              <object name="Block" scale="200"> <MeshRenderer Shape="Cube" Shader="Unlit/Color" Color="#FF0000" /> </object>
              <object name="Line"> <LineRenderer Points="0,100,0;1920,100,0" Width="100" Look="Band" /> </object>
            </object>
            """);

        // The group's alpha has to reach the meshes and the line as well as ordinary controls.
        // Over black, a red of alpha 0.5 reads as half red.
        foreach (float alpha in new[] { 1, 0.5f, 0 })
        {
            screen.Get<AlphaGroup>()!.Alpha = alpha;
            World.RunFrames();

            AssertPixel(_window.TakePicture(), 460, 540, new Color(alpha, 0, 0));
            // The left block would reach to 660, but its mask ends at 560. The middle block lies
            // outside that mask and must not be cut by it.
            AssertPixel(_window.TakePicture(), 620, 540, Color.Black);
            AssertPixel(_window.TakePicture(), 960, 540, new Color(alpha, 0, 0));
            AssertPixel(_window.TakePicture(), 960, 100, new Color(alpha, alpha, alpha));
        }
    }

    [OffScreenFact]
    public void AMeshHandedInIsDrawnForOneFrameAndItsRimLightFollowsTheKeyword()
    {
        // With no ambient light and a black colour, only the rim light can make the cube red. A
        // rim power of 0 lets it reach the middle of the face.
        Lighting.Current.AmbientIntensity = 0;
        Instantiate(
            """<object name="Camera" position="0,0,-9"> <Camera OrthographicSize="1" Background="#0000FF" /> </object>""");
        var material = new Material("Q38/BattleUnitStandard") { Color = Color.Black };
        material.SetColor("_RimColor", Color.Red);
        material.SetFloat("_RimPower", 0);

        foreach (var (isLit, expected) in new[] { (false, Color.Black), (true, Color.Red), (false, Color.Black) })
        {
            material.SetKeyword(Material.RimLightKeyword, isLit);
            // The mesh is handed in from within the frame, and again in each round, because it
            // lasts for one frame.
            World.Post(() => Graphics.DrawMesh(Shapes.Get(Shape.Cube)!, Matrix4x4.CreateTranslation(1, 0, 0), material));
            World.RunFrames();
            // With an orthographic size of 1, one unit is 540 wide on screen. The cube at x = 1 is
            // centred at 1500, and 420 is the empty place at x = -1.
            AssertPixel(_window.TakePicture(), 1500, 540, expected);
            AssertPixel(_window.TakePicture(), 420, 540, Color.Blue);
        }

        World.RunFrames();
        // Nothing was handed in for this frame, so the background must be back.
        AssertPixel(_window.TakePicture(), 1500, 540, Color.Blue);
    }

    [OffScreenFact]
    public void AModelsOwnTextureIsDrawnTheWayRoundThatItsArtistSaw()
    {
        var picture = new Texture(2, 2);
        // The upper row is red and green, the lower one blue and white.
        picture.SetPixels(0, 0, 2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255]);
        ModelTests.WritePoster(Path.Combine(DataPath, "Poster.glb"), picture.ToPng());
        Assets.Mount(DataPath);
        Assets.Load<Template>("Poster")!.Instantiate();
        // The poster faces +Z, so the camera stands there and looks back. That turns left and
        // right round, and the mirroring on load turns them back.
        Instantiate("""<object name="Camera" position="0,0,9" rotation="0,180,0"> <Camera OrthographicSize="1" /> </object>""");
        World.RunFrames();

        // The picture fills 420 to 1500 across and the full height. The points checked lie near
        // the middle of its quarters.
        AssertPixel(_window.TakePicture(), 693, 807, Color.Red);
        AssertPixel(_window.TakePicture(), 1227, 807, new Color(0, 1, 0));
        AssertPixel(_window.TakePicture(), 693, 273, Color.Blue);
    }

    [OffScreenFact]
    public void ACrowdTakesAFewCallsAndARestingFrameAllocatesNothing()
    {
        Instantiate("""<object name="Camera" position="0,0,-200"> <Camera /> </object>""");
        var canvas = Instantiate("""<object name="Screen"> <Canvas Mode="Overlay" /> </object>""").Transform;
        for (int i = 0; i < 60; i++)
        {
            var unit = Instantiate($"""
                <object name="Unit" position="{i},0,0">
                  <MeshRenderer Shape="{(i % 2 == 0 ? "Cube" : "Sphere")}" />
                  <object name="Bar" size="4,1"> <Canvas Mode="World" /> <Image /> </object>
                </object>
                """);
            // Reading Material gives each unit its own copy, so units that differ in colour still
            // have to share a draw call.
            unit.Get<MeshRenderer>()!.Material.Color = new Color(i / 60f, 0, 0);
        }
        for (int i = 0; i < 2000; i++)
            new SceneObject("Cell", canvas).Add<Image>().Transform.LocalScale = new Vector3(0.01f);
        // No picture is taken in this test, so the window is told to draw the frames anyway.
        _window.DrawsUnseenFrames = true;
        // Three frames warm up whatever is created once, so that the count below covers only
        // frames at rest. It counts the allocations of this thread alone.
        World.RunFrames(3);

        long before = GC.GetAllocatedBytesForCurrentThread();
        World.RunFrames(3);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Cubes, spheres, bars and cells are four kinds of things, and over two thousand objects
        // have to fit into four calls.
        Assert.Equal(4, Graphics.DrawCalls);
    }

    [OffScreenFact]
    public void ABigPictureReachesTheCardInPartsAndMayBePaintedOrShownMeanwhile()
    {
        var (drawn, big) = (new Texture(1500, 2000), new byte[1500 * 2000 * 4]);
        Array.Fill(big, (byte)255);
        drawn.SetPixels(0, 0, 1500, 2000, big);
        // Going through PNG gives a texture that still has to be decoded; its 12 million bytes are
        // too many to reach the card in one go.
        var picture = Texture.FromBytes(drawn.ToPng())!;
        picture.LoadAhead();
        _window.DrawsUnseenFrames = true;
        World.RunUntil(() => picture.DeviceCopy != null);
        // The copy on the card exists from its first part on. The steps below depend on it being
        // incomplete.
        Assert.False(((GpuTexture)picture.DeviceCopy!).IsWhole);

        Array.Clear(big);
        // Paints the top 100 of 2000 rows during the upload. On screen they are 54 units high, so
        // 1070 lies in them and 900 does not.
        picture.SetPixels(0, 0, 1500, 100, big.AsSpan(..(1500 * 100 * 4)));
        Instantiate(
            """<object name="Screen"> <Canvas Mode="Overlay" /> <object name="Picture"> <RawImage /> </object> </object>""")
            .GetInChildren<RawImage>()!.Texture = picture;
        World.RunFrames();

        var frame = _window.TakePicture();
        AssertPixel(frame, 960, 1070, Color.Black);
        AssertPixel(frame, 960, 900, Color.White);
        // The bottom rows must be there too, although the upload was unfinished when the picture
        // was first shown.
        AssertPixel(frame, 960, 10, Color.White);
    }

    [OffScreenFact]
    public void ControlsLeaveOutTheirFinestDetailInASmallWindowAndFetchItForALargeOne()
    {
        var picture = Instantiate("""
            <object name="Screen">
              <Canvas Mode="Overlay" />
              <object name="Panel" size="800,800"> <Image sprite="BuildIn/Sprite/Controls/vignette" /> </object>
            </object>
            """).GetInChildren<Image>()!.Sprite!.Texture;

        // The small window comes first, so the large one has to fetch detail that was left out.
        // Half the width and height make a quarter of the bytes.
        foreach (var (window, share) in new[] { (new Resolution(640, 360), 4), (new Resolution(1920, 1080), 1) })
        {
            Screen.SetResolution(window.Width, window.Height, fullScreen: false);
            _window.TakeInput();
            World.RunFrames();
            _window.TakePicture();
            Assert.Equal(picture.Width * picture.Height * 4 / share, ((GpuTexture)picture.DeviceCopy!).Bytes);
        }
    }

    [OffScreenFact]
    public void WhatIsStillReferredToOutlivesAnUnloadingBesideTheFrames()
    {
        var kept = Assets.Load<Template>("Gallery/Drawing/Film");
        // The unloading may go on while frames run, so the test asks again over three rounds of
        // about a second. The comparison with kept also keeps the template referenced.
        Assets.UnloadUnused();
        for (int i = 0; i < 3; i++)
        {
            World.RunFrames();
            Assert.Same(kept, Assets.Load<Template>("Gallery/Drawing/Film"));
            World.RunSeconds(1);
        }
    }

    [OffScreenFact]
    public void TheCardsMemoryIsFreedWhenATextureIsDestroyedOrCollected()
    {
        int before = _window.Gpu.LiveResources;
        // The textures live in a method of their own, so no local variable of the test keeps the
        // second one from being collected.
        DrawIntoTwoAndDestroyOne();
        World.RunFrames();
        // At most one may be left. The second texture may already have been collected, so fewer is
        // allowed.
        Assert.True(_window.Gpu.LiveResources <= before + 1);

        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Collecting alone is not enough; the card's memory is given back when a frame runs.
        World.RunFrames();
        Assert.Equal(before, _window.Gpu.LiveResources);

        void DrawIntoTwoAndDestroyOne()
        {
            var source = new RenderTexture(8, 8);
            Graphics.Blit(source, new RenderTexture(8, 8));
            Assert.Equal(before + 2, _window.Gpu.LiveResources);
            source.Destroy();
        }
    }

    [OffScreenFact]
    public void SceneryThatIsKeptStillHidesFiguresAndFollowsEveryChange()
    {
        // Smooth edges leave nothing to keep.
        Lighting.Current.Samples = 0;
        var scene = Instantiate("""
            <object name="Scene">
              <object name="Camera" position="0,20,0" rotation="90,0,0"> <Camera Clear="Color" Background="#000000" /> </object>
              <object name="Roof" position="0,5,0" scale="4">
                <MeshRenderer Shape="Cube" Shader="Unlit/Baked" Color="#FF0000" />
              </object>
              <object name="Figure" scale="2"> <MeshRenderer Shape="Cube" /> </object>
            </object>
            """);
        var (camera, roof) = (scene.GetInChildren<Camera>()!, scene.GetInChildren<MeshRenderer>()!);
        // The roof hides the white figure below it. If the kept scenery lost its depth, the figure
        // would show through.
        AssertMiddleAtRest(Color.Red);

        roof.Material.Color = Color.Blue;
        AssertMiddleAtRest(Color.Blue);

        camera.Transform.Position += new Vector3(12, 0, 0);
        // Moving the camera must make the kept picture invalid. The roof is only 4 wide, so 12 to
        // the side the ground is bare.
        AssertMiddleAtRest(Color.Black);

        roof.Transform.Position += new Vector3(12, 0, 0);
        AssertMiddleAtRest(Color.Blue);

        // The second picture is kept, and the third is a copy.
        void AssertMiddleAtRest(Color expected)
        {
            for (int i = 0; i < 3; i++)
            {
                World.RunFrames();
                AssertPixel(_window.TakePicture(), 960, 540, expected);
            }
        }
    }

    [OffScreenFact]
    public void NothingIsHeldOfSceneryThatHasLeftThePicture()
    {
        Lighting.Current.Samples = 0;
        Instantiate("""
            <object position="0,20,0" rotation="90,0,0"> <Camera Clear="Color" />
              <object position="7,0,9"> <MeshRenderer Shape="Cube" /> </object>
            </object>
            """);
        DrawTwice();
        int before = _window.Gpu.LiveResources;

        ShowScenery();
        // Drawing without the ground replaces the picture that was kept of it, so nothing should
        // refer to its texture when the collector runs.
        DrawTwice();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        World.RunFrames();

        Assert.Equal(before, _window.Gpu.LiveResources);

        // The ground is held only inside this method. A variable in the test itself could keep it
        // alive past the collection.
        void ShowScenery()
        {
            var ground = Instantiate("""<object scale="4"> <MeshRenderer Shape="Cube" Shader="Unlit/Baked" /> </object>""");
            ground.Get<MeshRenderer>()!.Texture = Texture.Plain(Color.Red);
            DrawTwice();
            AssertPixel(_window.TakePicture(), 960, 540, Color.Red);
            ground.DestroyNow();
        }

        void DrawTwice()
        {
            for (int i = 0; i < 2; i++)
            {
                World.RunFrames();
                _window.TakePicture();
            }
        }
    }

    [OffScreenFact]
    public void AFilmIsPreparedPlaysWithItsSoundAndEndsOnce()
    {
        var player = Assets.Load<Template>("Gallery/Drawing/Film")!.Instantiate().Get<VideoPlayer>()!;
        var events = new List<string>();
        player.TargetTexture = new RenderTexture(64, 36);
        player.Prepared += _ => events.Add("prepared");
        player.Audio = player.SceneObject.Add<AudioSource>();
        player.Finished += _ => events.Add("finished");

        player.Play();
        while (player.IsPlaying)
        {
            World.RunFrames();
            // One event so far means that the film is prepared and its sound not yet noted, so the
            // line is added once.
            if (player.Audio.IsPlaying && events.Count == 1)
                events.Add($"{player.Audio.Clip!.Length:0} s of sound");
        }

        // Without ffmpeg the film cannot be shown, but it still has to report its end, or a caller
        // that waits for it would hang.
        bool hasFfmpeg = !LogLines.Any(line => line.Contains("ffmpeg is not installed"));
        Assert.Equal(hasFfmpeg ? ["prepared", "2 s of sound", "finished"] : ["finished"], events);
        Assert.InRange(Clock.RealTime, 0, 2.5);
        // The target's first pixel is opaque only if a picture of the film was drawn into it.
        Assert.Equal(hasFfmpeg, player.TargetTexture.GetPixels()[3] == 255);
    }

    private static void AssertPixel(Texture picture, float x, float y, Color expected)
    {
        // Rows count from the top, so Y is turned round. In a picture of 320 by 180, the point
        // 960, 540 is column 160 of row 90, at byte (90 * 320 + 160) * 4 = 115840. Y must be above
        // 0 and X below the screen's width, or the index leaves its row.
        int at = ((int)((1 - y / Screen.Height) * picture.Height) * picture.Width + (int)(x / Screen.Width * picture.Width)) * 4;
        byte[] pixels = picture.GetPixels();
        var found = Color.FromBytes(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]);
        // The tolerance of 0.03 covers all four channels together and is about 8 of 255 steps,
        // enough for rounding and blending.
        Assert.True(Vector4.Distance(expected.ToVector(), found.ToVector()) < 0.03f, $"At {x}, {y}: {found}, not {expected}.");
    }
}
