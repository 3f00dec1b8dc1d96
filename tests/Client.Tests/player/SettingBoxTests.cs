namespace Arvenhold.Client.Tests;

public sealed class SettingBoxTests : PlayerTest
{
    private const string Help = "main.logic_help_url.on_getHelpUrl";
    private const string News = "logon.logic_notice.on_getNotice";

    private static SettingBox Box => SettingBox._instance!;

    private static (int, int, bool) Window => (Screen.Resolution.Width, Screen.Resolution.Height, Screen.IsFullScreen);

    [Theory]
    [InlineData("1280x720;;1600x900", "2", 1600, 900, false, "Full screen|1280×720|1600×900", 2)]
    [InlineData("1280x720", "", 1920, 1080, true, "Full screen|1280×720", 0)]
    [InlineData("1280x720", "7", 1920, 1080, true, "Full screen|1280×720", 0)]
    [InlineData("", "", 1920, 1080, true, "Full screen", 0)]
    [InlineData("1280x720", "", 1280, 720, false, "Full screen|1280×720", 1)]
    [InlineData("1280x720", "0", 1066, 600, false, "Full screen|1280×720|1066×600", 2)]
    public void The_list_opens_on_the_present_size_and_leaves_the_window_alone(
        string sizes, string stored, int width, int height, bool isFull, string options, int chosen)
    {
        Cookie.SetPublic("ZrResolution", stored);
        Screen.SetResolution(width, height, isFull);

        Open(sizes);

        Assert.Equal((options, chosen), (string.Join('|', Box.SwitchResolution.Options), Box.SwitchResolution.Value));
        Assert.Equal((width, height, isFull), Window);
    }

    [Fact]
    public void The_list_follows_a_window_that_is_pulled_to_another_size()
    {
        Screen.SetResolution(1280, 720, fullScreen: false);
        Open("1280x720");

        Screen.SetResolution(1000, 620, fullScreen: false);
        World.RunFrames(3);

        Assert.Equal("1000×620", Box.SwitchResolution.Options[Box.SwitchResolution.Value]);
    }

    [Fact]
    public void A_size_is_reached_by_way_of_the_largest_window_and_the_dialog_is_built_anew()
    {
        Screen.SetResolution(1920, 1080, fullScreen: true);
        Open("1280x720;wide");
        var first = Box;

        Box.SwitchResolution.Value = 2;
        World.RunSeconds(1);
        Assert.False(Cookie.ExistPublic("ZrResolution"));

        Box.SwitchResolution.Value = 1;
        RunUntil(() => !Screen.IsFullScreen);
        Assert.Equal((1920, 1080, false), Window);
        World.RunSeconds(1);
        Assert.Equal((1280, 720, false), Window);
        Assert.NotSame(first, Assert.Single(Panel.GetAllInChildren<SettingBox>()));
        Assert.Equal("1", Cookie.GetPublic("ZrResolution"));

        // Escape closes the open list, and only that.
        Pilot.Click("Resolution/Sizes");
        Pilot.Press(KeyCode.Escape);
        Assert.False(Box.SwitchResolution.IsOpen);

        Pilot.Click("Resolution/Sizes");
        Pilot.Click("Option0");
        World.RunSeconds(1);
        Assert.Equal((1920, 1080, true), Window);
    }

    [Fact]
    public void Smooth_edges_go_at_once_and_come_back_only_with_the_next_battle()
    {
        BattleSetting.EnableAntiAliasing = true;
        Open();

        Pilot.Click("AntiAliasing/On");
        Assert.Equal("False", Cookie.GetPublic("AntiAliasing"));
        Pilot.Click("AntiAliasing/Off");

        Assert.Equal(("True", 0), (Cookie.GetPublic("AntiAliasing"), Lighting.Current.Samples));
    }

    [Fact]
    public void Damaged_stored_values_give_the_defaults()
    {
        Cookie.SetPublic("RenderQuality", "9");
        Cookie.SetPublic("NeedShowEffect", "perhaps");

        Open();

        Assert.True(Box.SelectRenderQuality.Toggles[2].IsOn);
        Assert.True(Box.SwitchEffect.IsON);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_store_reviewer_sees_no_buttons(bool isReview)
    {
        AppBuildInfo.version = "1.0";
        Open(underReview: isReview ? "1.0" : "");

        Assert.All(["Btns/Code", "Btns/Bind", "Btns/Logout"], button => Assert.Equal(!isReview, Pilot.Sees(button)));
        Assert.False(Pilot.Sees("Btns/Server") || Pilot.Sees("Btns/Privacy"));
    }

    [Theory]
    [InlineData("{'channel':'ours','url':'https://a.test/'},{'channel':'normal','url':'https://b.test/'}", "https://a.test/")]
    [InlineData("{'channel':'normal','url':'https://a.test/'},{'channel':'normal','url':'https://b.test/'}", "https://b.test/")]
    [InlineData("{'channel':'ours','url':''},{'channel':'normal','url':'https://b.test/'}", "https://b.test/")]
    [InlineData("{'channel':'theirs','url':'https://a.test/'}", null)]
    public void Help_opens_the_products_page_or_else_the_common_one(string pages, string? expected)
    {
        string? opened = null;
        Application.AddressOpened += address => opened = address;
        AppBuildInfo.productId = "ours";
        Answer(Help, Json($"{{'urlInfo':[{pages}]}}"));
        Open();

        Pilot.Click("Btns/Help");
        World.RunSeconds(0.5);

        Assert.Equal(expected, opened);
    }

    [Fact]
    public void News_are_shown_and_having_none_is_no_error()
    {
        Open();
        Refuse(News, "NO_NOTICE");
        Pilot.Click("Btns/Notice");
        Refuse(News, "BROKEN");
        Pilot.Click("Btns/Notice");
        World.RunSeconds(0.5);
        AssertLogged("NOTICE ERROR: BROKEN");
        Assert.Null(OnScreen<StoryBoxCtrl>());

        Restore(News);
        Pilot.Click("Btns/Notice");

        Assert.Contains("WELCOME", Pilot.WaitFor("StoryBox").Get<StoryBoxCtrl>()!.storyText.Value);
    }

    private void Open(string sizes = "", string underReview = "")
    {
        World.RunFrames();
        ConfigSystem.GetInstance().InitConfig(new() { ["ResolutionConfigForPC"] = sizes, ["IOSVerifying"] = underReview });
        DialogManager.ShowSettingBox();
        World.RunSeconds(1);
    }
}
