using System.Text.RegularExpressions;
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Game.Gallery;

/// <summary>One thing to do on a page. It runs between frames, so it may use the page's pilot to click and to wait.</summary>
public sealed record GalleryStep(string Name, Action Run);

/// <summary>
/// Shows one control, widget or screen, with named steps that put it through its states.
/// Every such class is a page of the gallery, and a test that runs all its steps headless.
/// </summary>
public abstract partial class GalleryPage
{
    /// <summary>The time between the end of a step and its picture.</summary>
    protected const double SecondsToSettle = 0.6;

    private readonly List<GalleryStep> _steps = [];

    /// <summary>"ScrollViewPage" is "scroll-view".</summary>
    public string Name => WordStarts().Replace(GetType().Name[..^"Page".Length], "-").ToLowerInvariant();

    public IReadOnlyList<GalleryStep> Steps => _steps;

    /// <summary>The language of a page that opens the game scene.</summary>
    public Language TextLanguage { get; set; } = Language.en;

    /// <summary>A canvas that fills the screen, seen through an interface camera like the game's.</summary>
    protected Transform Stage { get; private set; } = null!;

    /// <summary>The night behind the page. A page with a camera of its own switches it off.</summary>
    protected SceneObject Backdrop { get; private set; } = null!;

    protected Pilot Pilot { get; private set; } = null!;

    public static List<GalleryPage> All() =>
    [
        .. from type in typeof(GalleryPage).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(GalleryPage)) && !type.IsAbstract
           orderby type.Name
           select (GalleryPage)Activator.CreateInstance(type)!,
    ];

    public void Open(Pilot pilot)
    {
        var stage = Instantiate("Gallery/Stage", null);
        Pilot = pilot;
        Stage = stage.Child("Canvas")!.Transform;
        Backdrop = stage.Child("Canvas/Backdrop")!;
        Build();
        pilot.Wait(SecondsToSettle);
    }

    public void Run(GalleryStep step)
    {
        step.Run();
        Pilot.Wait(SecondsToSettle);
    }

    /// <summary>Puts the page's things on the stage and names its steps.</summary>
    protected abstract void Build();

    /// <summary>Swaps the plain stage for the real game scene, whose default panel becomes the stage. Call it first.</summary>
    protected App OpenGame()
    {
        var app = GameScene.Open(TextLanguage, Pilot);
        Backdrop.Transform.SetParent(app.defaultScreenSpaceCanvas.Transform, keepWorldPlacement: false);
        Backdrop.Transform.SetAsFirstSibling();
        Stage.Root.SceneObject.DestroyNow();
        Stage = app.defaultPanel.Transform;
        return app;
    }

    /// <summary>Swaps the plain stage for a real battle, and returns when the fight begins. Call it first.</summary>
    protected void OpenBattle(Sparring sparring)
    {
        OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        sparring.Start(DemoPlayer.Server, Pilot);
    }

    protected void Step(string name, Action run) => _steps.Add(new GalleryStep(name, run));

    /// <summary>Puts an instance of a template on the stage.</summary>
    protected SceneObject Show(string template) => Instantiate(template, Stage);

    protected static SceneObject Instantiate(string template, Transform? parent) =>
        (Assets.Load<Template>(template) ?? throw new PilotException($"The template {template} cannot be loaded."))
        .Instantiate(parent);

    [GeneratedRegex("(?<=[a-z0-9])(?=[A-Z])")]
    private static partial Regex WordStarts();
}
