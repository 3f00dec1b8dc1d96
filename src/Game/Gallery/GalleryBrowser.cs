namespace Arvenhold.Game.Gallery;

/// <summary>The gallery's own interface: the list of pages, and a bar with the open page's steps.</summary>
public sealed class GalleryBrowser
{
    private readonly Pilot _pilot;
    private readonly ZrLanguage.Language _language;
    private readonly SceneObject _root = Assets.Load<Template>("Gallery/Browser")!.Instantiate();

    // A click only notes what to do: steps run frames themselves, so they cannot run inside one.
    private Action? _chosen;

    public GalleryBrowser(Pilot pilot, GalleryPage? first, ZrLanguage.Language language)
    {
        (_pilot, _language) = (pilot, language);
        _root.KeepAcrossScenes();
        _root.Child("Bar/Pages")!.Get<Button>()!.Click.AddListener(() => _chosen = ShowIndex);
        foreach (var page in GalleryPage.All())
            AddButton("Index/List", page.Name.Replace('-', ' '), () => Open(page.GetType()));
        _chosen = first == null ? ShowIndex : () => Open(first.GetType());
    }

    public void FollowClicks()
    {
        var chosen = _chosen;
        _chosen = null;
        try
        {
            chosen?.Invoke();
        }
        catch (PilotException failure)
        {
            Log.Error(failure.Message);
        }
    }

    private void ShowIndex()
    {
        foreach (var root in SceneManager.Roots.ToArray().Where(root => root != _root.Transform))
            root.SceneObject.DestroyNow();
        foreach (var step in _root.Child("Bar/Steps")!.Transform.Children.ToArray())
            step.SceneObject.DestroyNow();
        Clock.Scale = 1;
        (_root.Child("Index")!.Active, _root.Child("Bar")!.Active) = (true, false);
    }

    private void Open(Type pageType)
    {
        (_root.Child("Index")!.Active, _root.Child("Bar")!.Active) = (false, true);
        var page = (GalleryPage)Activator.CreateInstance(pageType)!;
        page.TextLanguage = _language;
        page.Open(_pilot);
        foreach (var step in page.Steps)
            AddButton("Bar/Steps", step.Name, () => page.Run(step));
    }

    private void AddButton(string list, string label, Action action)
    {
        var button = Assets.Load<Template>("Gallery/BrowserButton")!.Instantiate(_root.Child(list)!.Transform);
        var text = button.GetInChildren<Text>(includeInactive: true)!;
        text.Value = label;
        button.Rect!.Width = text.PreferredWidth + 32;
        button.Get<Button>()!.Click.AddListener(() => _chosen = action);
    }
}
