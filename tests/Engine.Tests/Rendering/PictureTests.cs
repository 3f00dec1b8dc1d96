/*
 * Checks how pictures get to the screen: sprites packed into a shared texture, halved copies,
 * screen grabs and films. Some tests write files below DataPath or build objects from markup
 * first. Where timing matters they step the engine with World.RunFrames and look at the state
 * between frames.
 */
namespace Arvenhold.Engine.Tests;

public sealed class PictureTests : WorldTest
{
    [Fact]
    public void TheSpritesOfAFolderShareATextureWithoutBleedingIntoEachOther()
    {
        WritePicture("Sprite/Set/red.png", 40, 20, [255, 0, 0, 255]);
        WritePicture("Sprite/Set/blue.png", 6, 6, [0, 0, 255, 255]);
        // The 40 by 20 picture becomes a sprite of 20 by 10, so the borders halve too: 2 4 6 8
        // gives 1 2 3 4. The second and fourth then change places, hence (1, 4, 3, 2).
        File.WriteAllText(Path.Combine(DataPath, "Sprite/Set/borders.txt"), "red 2 4 6 8\n");
        Assets.Mount(DataPath);

        var (red, blue) = (Assets.Load<Sprite>("Sprite/Set/red.asset")!, Assets.Load<Sprite>("Sprite/Set/blue")!);

        Assert.Same(red.Texture, blue.Texture);
        Assert.Equal(("red", new Vector2(20, 10), new Vector4(1, 4, 3, 2)), (red.Name, red.Size, red.Border));
        foreach (var (sprite, channel) in new[] { (red, 0), (blue, 2) })
        {
            var size = sprite.Texture.Size;
            // Both points lie two pixels outside the sprite, beyond opposite corners. They must
            // still have its colour, or filtering at the edge would mix in a neighbour.
            foreach (var outside in new[] { sprite.Uv.Min * size - new Vector2(2), sprite.Uv.Max * size + new Vector2(2) })
            {
                // Uv counts rows from the bottom, GetPixels from the top, so Y is flipped.
                int pixel = (int)(size.Y - outside.Y) * sprite.Texture.Width + (int)outside.X;
                Assert.Equal(255, sprite.Texture.GetPixels()[pixel * 4 + channel]);
            }
        }
    }

    /// <summary>One word a pixel, row by row; the copies come one after another.</summary>
    [Theory]
    [InlineData(4, 2, "FF000000 00000000 FFFFFFFF FFFFFFFF 00000000 00000000 FFFFFFFF FFFFFFFF", "40000000 FFFFFFFF A0808080")]
    [InlineData(3, 1, "00000000 80402010 FFFFFFFF", "80402010")]
    [InlineData(1, 5, "10000000 20000000 30000000 40000000 50000000", "1C000000 44000000 30000000")]
    [InlineData(1, 1, "FFFFFFFF", "")]
    public void APictureIsHalvedUntilOnePixelIsLeft(int width, int height, string pixels, string copies)
    {
        // RemoveEmptyEntries lets the 1 by 1 case expect no copies; an empty word would make
        // ToUInt32 throw.
        byte[] Bytes(string words) =>
            [.. words.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(word => BitConverter.GetBytes(Convert.ToUInt32(word, 16)))];

        using var picture = new PixelBuffer(width * height * 4);
        Bytes(pixels).CopyTo(picture.Bytes);
        // Copies blend between pixel centres and round: of the rows 10 20 30 40 50 (hex) the first
        // of two new rows lies three quarters of the way from 10 to 20, which is 1C. A count of 8
        // exceeds what these sizes yield, so the series must end by itself.
        Assert.Equal(
            Bytes(copies), HalvedPictures.Make(picture, width, height, count: 8).SelectMany(copy => copy.Bytes.ToArray()));
    }

    [Fact]
    public void ADestroyedControlThatSomebodyStillRefersToHoldsNoPicture()
    {
        var picture = Instantiate("""<object name="Picture"> <RawImage Color="#FF0000" /> </object>""").Get<RawImage>()!;
        picture.Texture = Texture.Plain(Color.Red);
        picture.SceneObject.DestroyNow();
        Assert.True(picture.Texture is null);
    }

    [Fact]
    public void BytesThatAreNoPictureGiveNone() => Assert.Null(Texture.FromBytes([1, 2, 3, 4]));

    /// <summary>
    /// The first frame draws before the task resumes at its end, so the dialog shows only in the
    /// second. The task runs on the camera and outlives a destroyed dialog, whose members it then
    /// sets without harm to the grab.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADialogWaitsOneFrameForItsGrabAndMayBeDestroyedMeanwhile(bool isDestroyed)
    {
        var dialog = Instantiate("""<object name="Dialog" active="false"> <RawImage /> </object>""");
        var (background, grabs) = (dialog.Get<RawImage>()!, 0);
        bool? wasShownWhileDrawing = null;
        World.On(FrameStage.Drawing, () => wasShownWhileDrawing = dialog != null && dialog.Active);

        new SceneObject("Camera").Add<Camera>().StartTask(Show());
        if (isDestroyed)
            dialog.Destroy();

        World.RunFrames();
        Assert.Equal((1, false), (grabs, wasShownWhileDrawing));
        World.RunFrames();
        Assert.Equal(!isDestroyed, wasShownWhileDrawing);

        IEnumerator Show()
        {
            yield return Wait.EndOfFrame;
            var blurred = RenderTexture.GetTemporary(480, 270);
            Graphics.Blit(ScreenGrab.Take(), blurred, new Material("FastBlur"));
            grabs++;
            background.Texture = blurred;
            dialog.Active = true;
        }
    }

    /// <summary>
    /// A missing clip is null and must still report its end, or code waiting for Finished would
    /// hang. Prepare itself must not raise the event.
    /// </summary>
    [Theory]
    [InlineData("Gallery/Drawing/Film.mp4", 640)]
    [InlineData("BuildOut/VideoRes/missing.mp4", null)]
    public void WithoutAWindowAFilmIsFinishedOnceInTheNextFrame(string path, int? width)
    {
        var player = new SceneObject("Film").Add<VideoPlayer>();
        int finished = 0;
        player.Clip = Assets.Load<VideoClip>(path);
        player.Finished += _ => finished++;

        player.Prepare();
        Assert.Equal((width, 0), (player.Clip?.Width, finished));
        World.RunFrames();
        Assert.Equal(1, finished);
        World.RunFrames(5);
        Assert.Equal(1, finished);
    }

    private void WritePicture(string path, int width, int height, byte[] pixel)
    {
        var picture = new Texture(width, height);
        picture.SetPixels(0, 0, width, height, [.. Enumerable.Repeat(pixel, width * height).SelectMany(bytes => bytes)]);
        picture.SavePng(Path.Combine(DataPath, path));
    }
}
