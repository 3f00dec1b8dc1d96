/*
 * Tests the gallery's pages by playing their steps, and the asset folder's templates by building
 * each one. Both lists are gathered when the tests are discovered, so a new page or template is
 * covered without a change here.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class GalleryTests : WorldTest
{
    public static TheoryData<string> Pages => [.. GalleryPage.All().Select(page => page.Name)];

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
    }

    [Theory]
    [MemberData(nameof(Templates))]
    public void A_template_names_only_classes_fields_links_handlers_and_assets_that_exist(string path)
    {
        // Under an inactive parent the copy stays inactive in the scene: the test is about
        // building it.
        var shelf = new SceneObject { Active = false };

        // A failed load gives null as well, so one check covers both steps.
        Assert.NotNull(Assets.Load<Template>(path)?.Instantiate(shelf.Transform));
    }
}
