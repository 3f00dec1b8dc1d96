/*
 * Runs the gallery from the command line in one of three ways. With a picture folder it plays the
 * pages, saves their pictures and returns. Otherwise it starts the browser or, in a scripted run
 * with a named page, opens that page directly, and then runs the host.
 */
namespace Arvenhold.Game.Gallery;

public sealed class GalleryCommand : Command
{
    public override string Usage => "--gallery [PAGE]";

    public override string Summary => "Opens the gallery of controls, widgets and screens.";

    public override IEnumerable<Switch> Switches =>
    [
        new("--pictures DIR", "Plays the page, or all pages, and saves a picture after each step."),
        new("--language CODE", "The language of the game's screens: en, cn, tw, fa or ar."),
    ];

    public override int Run(Arguments arguments)
    {
        var language = LanguageOf(arguments);
        var pages = GalleryPage.All();
        pages.ForEach(page => page.TextLanguage = language);
        // ToList runs the lookup now, so an unknown page name throws before the host opens.
        var chosen = arguments.Values("--gallery").Select(name => pages.Find(page => page.Name == name) ??
            throw new UsageException($"The gallery's pages are {string.Join(", ", pages.Select(page => page.Name))}.")).ToList();

        using var host = Host.Open(arguments, isThrowaway: true);
        // Max goes through every page, even after one returns a failure code, and gives the
        // highest: 0, 1, 0 becomes 1.
        if (arguments.Value("--pictures") is { } folder)
            return (chosen.Count > 0 ? chosen : pages).Max(page => SavePictures(page, folder, host));

        if (!host.IsScripted || chosen.Count == 0)
            new GalleryBrowser(host, language).Begin(chosen.FirstOrDefault());
        else if (host.Play(() => chosen[0].Open(host.Pilot)) is not 0 and var failure)
            return failure;
        return host.Run();
    }

    /// <summary>
    /// TryParse also accepts bare numbers, so IsDefined turns away one that stands for no language,
    /// such as 999.
    /// </summary>
    private static ZrLanguage.Language LanguageOf(Arguments arguments) =>
        Enum.TryParse(arguments.Value("--language") ?? "en", out ZrLanguage.Language language) && Enum.IsDefined(language)
            ? language
            : throw new UsageException("The languages are en, cn, tw, fa and ar.");

    // Each page gets a world of its own, as it does in the tests.
    private static int SavePictures(GalleryPage page, string folder, Host host)
    {
        host.Restart();
        return host.Play(() =>
        {
            page.Open(host.Pilot);
            // Number 0 is the page as opened, and the step at index 0 gets number 1, so two steps
            // leave three pictures.
            host.SavePicture(Path.Combine(folder, $"{page.Name}-0.png"));
            foreach (var (index, step) in page.Steps.Index())
            {
                page.Run(step);
                host.SavePicture(Path.Combine(folder, $"{page.Name}-{index + 1}.png"));
            }
        });
    }
}
