/*
 * Covers what the application learns from and asks of the system around it: opening addresses,
 * pause and focus, the language and facts about the device. Window events are fed in by hand, so
 * no window is needed. Device facts differ between machines and are therefore checked for being
 * plausible, not for exact values.
 */
using Arvenhold.Engine.Windowing;

namespace Arvenhold.Tests;

public class ApplicationTests : WorldTest
{
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("http://example.org/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.org", false)]
    [InlineData(null, false)]
    public void Only_web_addresses_are_opened(string? address, bool isOpened)
    {
        string? opened = null;
        // The event shows which text was passed on; for a refused address it must stay null.
        Application.AddressOpened += text => opened = text;

        Assert.Equal(isOpened, Application.OpenAddress(address));
        Assert.Equal(isOpened ? address : null, opened);
    }

    [Fact]
    public void Pause_and_focus_are_separate_notices_and_told_only_when_they_change()
    {
        var listener = new SceneObject("Listener").Add<WindowListener>();

        Application.FeedFocus(false);
        Application.FeedPause(true);
        // The repeated pause must bring no second notice, so four feeds leave three entries.
        Application.FeedPause(true);
        Application.FeedPause(false);

        Assert.Equal(["focus False", "pause True", "pause False"], listener.Notices);
    }

    /// <summary>
    /// A region can decide the script, as TW does for Traditional, but an explicit script such as
    /// Hans goes before the region HK.
    /// </summary>
    [Theory]
    [InlineData("zh_CN.UTF-8", "ChineseSimplified")]
    [InlineData("zh_TW", "ChineseTraditional")]
    [InlineData("zh-Hans-HK", "ChineseSimplified")]
    [InlineData("fa_IR", "Persian")]
    [InlineData("", "Unknown")]
    public void Locales_have_English_names(string locale, string name) => Assert.Equal(name, SystemLanguages.NameOf(locale));

    [Fact]
    public void The_machine_can_be_asked_about_without_a_window()
    {
        Assert.NotEmpty(SystemLanguages.NameOf(SdlLocale.Preferred()));
        Assert.True(Enum.IsDefined(Application.Network));
        Assert.All([Device.Model, Device.Processor, Device.SystemText], Assert.NotEmpty);
        // The clock rate may be 0, whereas the memory size must be above it.
        Assert.True(Device.MemoryMegabytes > 0 && Device.ProcessorMegahertz >= 0);
    }

    private sealed class WindowListener : Component
    {
        public List<string> Notices { get; } = [];

        protected override void OnFocus(bool hasFocus) => Notices.Add($"focus {hasFocus}");

        protected override void OnPause(bool isPaused) => Notices.Add($"pause {isPaused}");
    }
}
