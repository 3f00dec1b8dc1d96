namespace Arvenhold.Client.Shop;

/// <summary>A chest's model, which drops into its place, idles there and springs open.</summary>
public sealed class BoxAnimator : Component
{
    private const string Models = "BuildOut/ModelPrefabs/Box/Box_";
    private const int PlainChest = 1;

    /// <summary>Has the clips "birth", "idle" and "open", which move its child "Model" and that one's "Lid".</summary>
    public ClipPlayer Animation = null!;

    public SceneObject psIdel = null!;

    private SceneObject? _model;

    /// <summary>An id without a model of its own shows the plain chest.</summary>
    public void Show(int boxId)
    {
        _model?.DestroyNow();
        string path = Models + (Assets.Exists<Template>(Models + boxId) ? boxId : PlainChest);
        _model = ZrResources.Load<Template>(path)!.Instantiate(Animation.Transform);
        _model.Name = "Model";
        _model.SetLayerOfTree(Animation.SceneObject.Layer);
        Play("birth", then: OnBrithReady);
    }

    public void Open() => Play("open", then: OnOpened);

    public void OnBrithReady()
    {
        Animation.Play("idle");
        psIdel.Active = true;
    }

    public void OnOpened() => Animation.Stop();

    private void Play(string clip, Action then)
    {
        StopTasks();
        psIdel.Active = false;
        Animation.Play(clip);
        StartTask(AwaitEnd());

        IEnumerator AwaitEnd()
        {
            while (Animation.IsPlayingClip(clip))
                yield return null;
            then();
        }
    }
}
