using System.Runtime.CompilerServices;

namespace Arvenhold.Engine.Tests;

public class AssetTests : WorldTest
{
    [Theory]
    [InlineData("UITemplates/Row.prefab")]
    [InlineData("UIPrefabs/Row.template")]
    [InlineData("UIPrefabs/Row")]
    public void Every_spelling_of_a_path_names_one_asset(string path)
    {
        WriteAsset("UITemplates/Row.xml", "<object />");

        // Comparing by instance shows that the spellings share one loaded asset, not just equal
        // content.
        Assert.Same(Assets.Load<Template>("UITemplates/Row")!, Assets.Load(path));
    }

    [Theory]
    [InlineData("../README.md")]
    [InlineData("Theme/../stand-ins.txt")]
    [InlineData("Theme\\..\\stand-ins.txt")]
    [InlineData("/etc/hostname")]
    [InlineData("C:/secret.txt")]
    public void A_path_that_could_leave_the_asset_folder_is_refused(string path)
    {
        Assert.Null(Assets.Load(path));
        AssertLogged("was refused");
    }

    [Fact]
    public void A_request_is_ready_in_a_later_frame_and_a_missing_asset_is_none()
    {
        WriteAsset("main.lua.txt", "return 1");
        var (found, missing) = (Assets.LoadAsync("main.lua"), Assets.LoadAsync("other.lua"));
        // The file is there, yet the request must not finish before a frame has run, so callers
        // can rely on that order.
        Assert.False(found.IsDone);

        World.RunFrames();

        Assert.Equal("main.lua", found.Asset!.Name);
        Assert.True(missing is { IsDone: true, Asset: null });
    }

    [Fact]
    public void A_stand_in_answers_only_for_missing_assets_that_fit_its_pattern()
    {
        // Notes/copy fits both lines and gets the answer of the first. That line, with its equals
        // sign, answers quietly, while the arrow also enters the path in StoodIn and logs a
        // warning. Notes/real exists, so the pattern that it fits is not used.
        WriteAsset("stand-ins.txt", "Notes/copy = Notes/real\nNotes/* -> spare");
        WriteAsset("spare.txt", "spare");
        WriteAsset("Notes/real.txt", "real");

        Assert.Equal("real", Assets.Load<TextAsset>("Notes/real")!.Text);
        Assert.Equal("spare", Assets.Load<TextAsset>("Notes/later")!.Text);
        Assert.Equal("real", Assets.Load<TextAsset>("Notes/copy")!.Text);
        Assert.Null(Assets.Load("Other/later"));
        Assert.Equal(["Notes/later"], Assets.StoodIn);
        AssertLogged($"Notes/later {Assets.StandInWarning} spare");
    }

    [Fact]
    public void Unloading_spares_what_is_still_referred_to()
    {
        WriteAsset("kept.txt", "");
        WriteAsset("dropped.txt", "");
        var kept = Assets.Load("kept");
        var dropped = LoadWeakly("dropped");

        Assets.UnloadUnused();
        World.RunFrames();

        // Using kept here also keeps it referred to during the unloading above.
        Assert.Same(kept, Assets.Load("kept"));
        Assert.False(dropped.IsAlive);
    }

    /// <summary>
    /// Loading in a method that is not inlined leaves no strong reference in the test's own frame,
    /// which could keep the asset alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference LoadWeakly(string path) => new(Assets.Load(path));
}
