namespace Arvenhold.Game.Gallery;

/// <summary>
/// The gallery's own interface: the list of pages, and a bar with the open page's steps. Every page gets a world of its
/// own, as in the tests, so nothing of one is left in the next.
/// </summary>
public sealed class GalleryBrowser(Host host, ZrLanguage.Language language)
{
    private SceneObject _root = null!;

    // A click only notes what to do: steps run frames themselves, so they cannot run inside one.
    private Action? _chosen;

    /// <summary>Shows a page, or the list without one, and follows the clicks from then on.</summary>
    public void Begin(GalleryPage? first)
    {
        host.BetweenFrames += FollowClick;
        if (first == null)
            ShowIndex();
        else
            _chosen = () => Show(first);
    }

    private void FollowClick()
    {
        var chosen = _chosen;
        _chosen = null;
        chosen?.Invoke();
    }

    private void ShowIndex()
    {
        Build("Index");
        foreach (var page in GalleryPage.All())
            AddButton("Index/List/Content", page.Name.Replace('-', ' '), Afresh(() => Show(page)));
    }

    private void Show(GalleryPage page)
    {
        page.TextLanguage = language;
        Attempt(() => page.Open(host.Pilot));
        Build("Bar");
        OnClick(_root.Child("Bar/Shown/Pages")!, Afresh(ShowIndex));
        foreach (var step in page.Steps)
            AddButton("Bar/Shown/Steps/Content", step.Name, () => Run(page, step));
    }

    // The bar steps aside, since the page's pilot may need to see and click what lies under it.
    private void Run(GalleryPage page, GalleryStep step)
    {
        _root.Active = false;
        Attempt(() => page.Run(step));
        _root.Active = true;
    }

    // Steps can be clicked in any order, also one in which they make no sense.
    private static void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure)
        {
            if (!Application.IsQuitting)
                Console.Error.WriteLine(failure is PilotException ? failure.Message : failure);
        }
    }

    private Action Afresh(Action show) => () =>
    {
        host.Restart();
        show();
    };

    private void Build(string part)
    {
        _root = Assets.Load<Template>("Gallery/Browser")!.Instantiate();
        _root.KeepAcrossScenes();
        _root.Child(part)!.Active = true;
    }

    private void AddButton(string list, string label, Action action)
    {
        var button = Assets.Load<Template>("Gallery/BrowserButton")!.Instantiate(_root.Child(list)!.Transform);
        var text = button.GetInChildren<Text>()!;
        text.Value = label;
        button.Rect!.Width = text.PreferredWidth + 48;
        OnClick(button, action);
    }

    private void OnClick(SceneObject button, Action action) => button.Get<Button>()!.Click.AddListener(() => _chosen = action);
}
