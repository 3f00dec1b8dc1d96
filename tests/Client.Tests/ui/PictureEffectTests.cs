/*
 * Checks the effects laid over pictures, models and names: sprite sheets, distortion, mask tints
 * and animated text. The helpers Picture and Name show an object with the effect under test, time
 * passes through Pilot, and the test then reads the material, the sound sources or the vertices.
 * Text effects are also called directly through Shaped, with plain squares in place of real
 * letters.
 */
using Arvenhold.Client.UI.UIEffect;

namespace Arvenhold.Client.Tests;

public class PictureEffectTests : CanvasTest
{
    [Fact]
    public void A_sheet_plays_from_its_top_left_and_a_single_pass_takes_its_object_along()
    {
        // Eight tiles at 5 a second last 0.2 s each and 1.6 s in all. Offsets count from the
        // bottom, so the top row begins at 0.5. After 1.05 s tile 5 is on, counted from 0: second
        // column, lower row, thus (0.25, 0). After 1.65 s the pass is over.
        var sheet =
            Picture("""<uvzouge_new isUI="true" uvAnimationTileX="4" uvAnimationTileY="2" framesPerSecond="5" isOnce="true"/>""");
        Assert.Equal(
            (new Vector2(0, 0.5f), new Vector2(0.25f, 0.5f)), (sheet.Material!.TextureOffset, sheet.Material.TextureScale));
        // The picture must work on its own copy of the material, or all others with the default
        // one would be scaled too.
        Assert.Equal(Vector2.One, Material.Shared("UI/Default").TextureScale);

        Pilot.Wait(1.05);
        Assert.Equal(new Vector2(0.25f, 0), sheet.Material.TextureOffset);
        Pilot.Wait(0.6);
        Assert.True(sheet == null);
    }

    [Theory]
    [InlineData(LoopType.Once, 1, 1)]
    [InlineData(LoopType.Loop, 1, 0.25)]
    [InlineData(LoopType.PingPong, 0, 0.5)]
    [InlineData(LoopType.PingPongOnce, 0, 0)]
    public void A_played_distortion_rests_at_its_end_and_only_loops_begin_again(LoopType loop, float resting, float later)
    {
        var material =
            Picture($"""<DistortionEffect playOnAwake="true" openDynamic="false" from="0" to="1" loopType="{loop}"/>""")
            .Material!;

        // By 1.5 s each kind rests, the two ping-pongs back at 0 and the others at 1. By 2.29 s
        // Loop has begun anew and is at a quarter, PingPong is at half, and the two that play once
        // have not moved.
        Pilot.Wait(1.5);
        Assert.Equal(resting, material.GetFloat(Distortion.Strength));
        Pilot.Wait(0.79);
        Assert.Equal(later, material.GetFloat(Distortion.Strength), tolerance: 0.08);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData($"""effectSound="{ClickSounds.CommonClick}" """, 1)]
    public void A_played_effect_keeps_the_one_source_that_its_sound_needs_and_is_heard_after_the_delay(string sound, int sources)
    {
        var picture = Picture($"""
            <AudioSource/><AudioSource/>
            <DistortionEffect playOnAwake="true" openDynamic="false" useSound="true" delayTime="0.5" volume="0.4" {sound}/>
            """).SceneObject;
        // The object starts with two sources. An effect without a sound removes both, one with a
        // sound keeps a single source.
        Assert.Equal(sources, picture.GetAll<AudioSource>().Count);

        // The checks at 0.4 s and 0.52 s lie on either side of the delay of 0.5 s.
        Pilot.Wait(0.4);
        Assert.DoesNotContain(picture.GetAll<AudioSource>(), source => source.IsPlaying);
        Pilot.Wait(0.12);
        Assert.All(picture.GetAll<AudioSource>(), source => Assert.Equal((true, 0.4f), (source.IsPlaying, source.Volume)));
    }

    [Fact]
    public void Each_distorted_sprite_has_a_material_of_its_own_that_knows_its_area()
    {
        const string Icon = """
            <object name="Icon">
              <Image sprite="BuildIn/Sprite/Icons/flame" material="BuildOut/Materials/DistortionEffect"/>
              <ImageDistortion/>
            </object>
            """;
        // Both icons name the same material asset, so different seeds prove that each got a copy.
        // The area is the sprite's part of its texture, lower left corner first, which keeps the
        // distortion from being computed over the whole sheet.
        var (first, second) = (Show(Icon).Get<Image>()!, Show(Icon).Get<Image>()!);

        var uv = first.Sprite!.Uv;
        Assert.Equal(new Vector4(uv.Min.X, uv.Min.Y, uv.Max.X, uv.Max.Y), first.Material!.GetVector(Distortion.Area));
        Assert.NotEqual(first.Material.GetFloat(Distortion.Seed), second.Material!.GetFloat(Distortion.Seed));
    }

    [Fact]
    public void A_mask_tint_reaches_only_the_parts_with_its_look()
    {
        var model = Show("""
            <object name="Model">
              <MaskTint/>
              <object name="Cloth"><MeshRenderer Shader="Mobile/Diffuse Mask Tint"/></object>
              <object name="Blade"><MeshRenderer Shader="Particles/Additive"/></object>
            </object>
            """);

        // The shader decides: the blade has a different one and stays white.
        model.Get<MaskTint>()!.SetColor(Color.Red);

        Assert.Equal([Color.Red, Color.White], model.GetAllInChildren<Renderer>().Select(part => part.Color));
    }

    /// <summary>
    /// The square reaches from -1 to 1. Jump lifts all of it by 30, to 31 and 29, while Scale lifts
    /// only the upper edge. Color leaves the corners alone and takes the green away, and Rotate is
    /// back in its plain position at this moment.
    /// </summary>
    [Theory]
    [InlineData(MagicText.Type.Jump, -1, 31, 29, 1)]
    [InlineData(MagicText.Type.Scale, -1, 31, -1, 1)]
    [InlineData(MagicText.Type.Color, -1, 1, -1, 0)]
    [InlineData(MagicText.Type.Rotate, -1, 1, -1, 1)]
    public void At_the_crest_of_the_wave(MagicText.Type type, float left, float top, float bottom, float green)
    {
        var effect = Name(type);
        Pilot.Frames(11);

        var quad = Shaped(effect, characters: 1);

        Assert.Equal((left, top, bottom, green),
            (Round(quad[0].Position.X), Round(quad[0].Position.Y), Round(quad[3].Position.Y), Round(quad[0].Color.G)));

        // Rounding removes the small errors of the wave, and adding 0 turns a negative zero into a
        // plain one.
        static float Round(float value) => MathF.Round(value, 1) + 0;
    }

    [Fact]
    public void A_text_of_new_length_is_plain_once_and_another_type_stops_the_wave()
    {
        var effect = Name(MagicText.Type.Jump);
        Pilot.Frames(11);

        // The lengths are taken one after the other while the lists are compared, and each call
        // changes what the effect remembers. The first 2 differs from the 1 before it and comes
        // out plain, the second 2 is lifted again.
        Assert.Equal([true, false, true], ((int[])[1, 2, 2]).Select(length => Shaped(effect, length)[0].Position.Y > 1));
        effect.type = MagicText.Type.Rotate;
        Pilot.Frames();
        Assert.False(effect.IsStart);
    }

    [Theory]
    [InlineData(MagicText.Type.None, 0)]
    [InlineData(MagicText.Type.Rainbow, 1)]
    public void Only_a_name_with_an_effect_is_built_anew_in_each_frame(MagicText.Type type, int rebuilds)
    {
        Name(type);
        for (int frame = 0; frame < 3; frame++)
        {
            Pilot.Frames();
            UIDrawList.Current.Build();
        }
        // The expected 1 after three builds means that Rebuilds covers the latest Build only. A
        // name without an effect costs nothing once it has been built.
        Assert.Equal(rebuilds, UIDrawList.Current.Rebuilds);
    }

    private static UIVertex[] Shaped(MagicText effect, int characters)
    {
        // Corners run clockwise from the upper left, so quad[0] is at the top and quad[3] below
        // it. ModifyMesh changes the array in place.
        Vector3[] corners = [new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0), new(-1, -1, 0)];
        UIVertex[] vertices =
            [.. Enumerable.Range(0, characters * 4).Select(index => new UIVertex(corners[index % 4], default, Color.White))];
        effect.ModifyMesh(vertices);
        return vertices;
    }

    private MagicText Name(MagicText.Type type) =>
        Show($"""<object name="Name"><Text value="Ada"/><MagicText type="{type}" playOnAwake="true"/></object>""")
            .Get<MagicText>()!;

    private RawImage Picture(string component) =>
        Show($"""<object name="Picture"><RawImage/>{component}</object>""").Get<RawImage>()!;
}
