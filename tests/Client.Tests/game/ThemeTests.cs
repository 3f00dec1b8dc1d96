/*
 * Checks how templates get their look: styles, the rectangles of root objects, and the pictures
 * shown in place of missing ones. The style test writes a small template for each style and
 * instantiates it, then looks at Assets.StoodIn for art that was not found. The other tests load
 * one template or texture and compare the outcome.
 */
namespace Arvenhold.Client.Tests;

public class ThemeTests : WorldTest
{
    [Fact]
    public void Every_style_makes_an_object_out_of_art_that_exists()
    {
        ZrResources.InitHandler();

        // A style may call a method of the screen that uses it. Such a one is tried with that screen's template.
        AllowError("No component has a method that fits");
        foreach (string style in Theme.StyleNames)
        {
            WriteAsset($"Styled/{style}.xml", $"""<object name="Styled" style="{style}"/>""");
            Assets.Load<Template>($"Styled/{style}")?.Instantiate();
        }

        Assert.Empty(Assets.StoodIn);
    }

    [Fact]
    public void A_bare_root_gets_a_rectangle_for_styled_children_but_not_for_a_canvas()
    {
        // The styled child makes its bare root get a UIRect, while a root whose child carries a
        // Canvas stays without one.
        Assert.NotNull(Instantiate("""<object name="Screen"><object name="Back" style="back"/></object>""").Get<UIRect>());
        Assert.Null(Instantiate("""<object name="Unit"><object name="Bar"><Canvas/></object></object>""").Get<UIRect>());
    }

    /// <summary>
    /// The substitute may be another number of the same family (Gold_0 to Gold_1), the same name in
    /// the other size folder (Flag_80003 from 128 to 256) or a general placeholder. A path outside
    /// the known families gives null.
    /// </summary>
    [Theory]
    [InlineData("ResIcon/Res_256/Gold_0.png", "BuildOut/Textures/ResIcon/Res_256/Gold_1.png")]
    [InlineData("ResIcon/Res_128/Box_666.png", "BuildOut/Textures/ResIcon/Res_128/CardGroup_1.png")]
    [InlineData("ResIcon/Res_128/Flag_80003.png", "BuildOut/Textures/ResIcon/Res_256/Flag_80003.png")]
    [InlineData("ResIcon/Res_256/CardRarity_2.png", "BuildOut/Textures/ResIcon/Res_128/CardRarity_2.png")]
    [InlineData("ResIcon/Res_256/CardBack_77", "BuildOut/Textures/ResIcon/Res_256/CardBack_1.png")]
    [InlineData("ResIcon/Res_256/57_3.png", "Placeholders/token.png")]
    [InlineData("CardFaces/cs123456.jpg", "Placeholders/picture.jpg")]
    [InlineData("Elsewhere/unknown.png", null)]
    public void A_missing_picture_of_a_known_family_shows_its_nearest_relative(string asked, string? shown) =>
        Assert.Equal(shown, Assets.Load<Texture>("BuildOut/Textures/" + asked)?.File?.Path);
}
