namespace Korvane;

/// <summary>Where this library loads from. The start-up object gives it its delegator.</summary>
public sealed class KorvaneResourcesLoader : ZrResourcesSource<KorvaneResourcesLoader>;

/// <summary>
/// Stands in for a template, which it loads at its start and puts in its own place among its siblings.
/// For scripts only.
/// </summary>
public sealed class KorvaneTemplateLoader : Component
{
    public bool async = true;
    public bool batched = true;

    public string templatePath { get; set; } = "";

    public Signal<SceneObject> onLoaded { get; } = new();

    public void OnLoadTemplate(Asset? asset)
    {
        if (this == null || asset.OrNull() is not Template template)
            return;

        var instance = template.Instantiate(Transform.Parent);
        instance.Transform.SiblingIndex = Transform.SiblingIndex;
        onLoaded.Raise(instance);
    }

    protected override void OnStart()
    {
        if (templatePath == "")
            return;

        if (batched)
            KorvaneResourcesLoader.LoadBatched<Template>(templatePath, async, OnLoadTemplate);
        else if (async)
            KorvaneResourcesLoader.LoadAsync<Template>(templatePath, OnLoadTemplate);
        else
            OnLoadTemplate(KorvaneResourcesLoader.Load<Template>(templatePath));
    }
}
