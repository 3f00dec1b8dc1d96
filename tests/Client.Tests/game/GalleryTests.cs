/*
 * Tries out the gallery pages and the object templates, with one theory row for each, so a failure
 * names its page or file. A page is opened with a new Pilot and its steps run in order. A template
 * is instantiated under an inactive parent and then searched for faults.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class GalleryTests : WorldTest
{
    public static TheoryData<string> Pages => [.. GalleryPage.All().Select(page => page.Name)];

    /// <summary>
    /// Only XML files whose root element is "object" count as templates. Paths are made relative to
    /// the asset folder, the form in which Assets.Load gets them below.
    /// </summary>
    public static TheoryData<string> Templates =>
    [
        .. from file in Directory.EnumerateFiles(AssetFolder, "*.xml", SearchOption.AllDirectories)
           where System.Xml.Linq.XDocument.Load(file).Root!.Name == "object"
           select Path.GetRelativePath(AssetFolder, file),
    ];

    private static string AssetFolder => new WorldOptions { DataFolder = "" }.AssetFolder;

    [Theory]
    [MemberData(nameof(Pages))]
    public void A_page_plays_all_its_steps(string name)
    {
        var page = GalleryPage.All().Single(page => page.Name == name);

        page.Open(new Pilot());
        foreach (var step in page.Steps)
            page.Run(step);
        AssertNoStandIns();
    }

    [Theory]
    [MemberData(nameof(Templates))]
    public void A_template_names_only_classes_fields_links_handlers_and_assets_that_exist(string path)
    {
        var shelf = new SceneObject { Active = false };

        Assert.NotNull(Assets.Load<Template>(path)?.Instantiate(shelf.Transform));
        AssertNoStandIns();
    }

    [Theory]
    [MemberData(nameof(Templates))]
    public void A_template_has_no_hide_animation_that_would_keep_it_on_screen_for_ever(string path)
    {
        var shelf = new SceneObject { Active = false };
        Assets.Load<Template>(path)?.Instantiate(shelf.Transform);

        // The shelf is inactive and so is what hangs under it, hence includeInactive; without it
        // the search could pass over the animations and prove nothing.
        Assert.DoesNotContain(shelf.GetAllInChildren<ZrUIAnimation>(includeInactive: true), animation =>
            animation is { PlayType: AnimationPlayType.PlayOnHide or AnimationPlayType.PlayOnSceneHide, CallsBack: false });
    }
}
