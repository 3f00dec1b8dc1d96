namespace Arvenhold.Client.UI;

/// <summary>Plays a film in a panel and calls back, once, when it is over. The caller removes the panel.</summary>
public sealed class PlayVideoCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Common/VideoPlayer.template";
    private const string FilmFolder = "BuildOut/VideoRes/";

    /// <summary>A click on the panel ends the film.</summary>
    public bool CanClick;

    public VideoPlayer Player = null!;
    public AudioSource Audio = null!;
    public RawImage RenderTarget = null!;

    /// <summary>Shown over a film that a click can end.</summary>
    public SceneObject? SkipHint;

    private RenderTexture? _renderTexture;
    private ZrCallBackVoid? _finishCallBack;

    public static PlayVideoCtrl GetVideoPlayer(SceneObject parent) =>
        LogicUtils.AddChild<PlayVideoCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    /// <summary>A missing film counts as watched: the callback runs before this returns.</summary>
    public void LoadAndAutoPlay(string name, ZrCallBackVoid? finishCallBack)
    {
        _finishCallBack = finishCallBack;
        string path = FilmFolder + name;
        if (ZrResources.Load<VideoClip>(path) is not { } clip)
        {
            CloseVideo();
            return;
        }

        Player.Stop();
        ReleaseTexture();
        _renderTexture = new RenderTexture(clip.Width, clip.Height);
        Player.Clip = clip;
        Player.TargetTexture = _renderTexture;
        RenderTarget.Texture = _renderTexture;
        Player.Audio = Audio;
        Player.SceneObject.Active = true;
        SkipHint?.Active = CanClick;
        Player.Prepare();
    }

    public void Click()
    {
        if (CanClick)
            CloseVideo();
    }

    public void CloseVideo()
    {
        Player.SceneObject.Active = false;
        SkipHint?.Active = false;
        Player.Stop();

        var finished = _finishCallBack;
        _finishCallBack = null;
        finished?.Invoke();
    }

    protected override void OnEnabled()
    {
        Player.Prepared += OnPrepareComplete;
        Player.Finished += OnVideoFinish;
    }

    protected override void OnDisabled()
    {
        Player.Prepared -= OnPrepareComplete;
        Player.Finished -= OnVideoFinish;
    }

    protected override void OnDestroyed() => ReleaseTexture();

    private static void OnPrepareComplete(VideoPlayer player) => player.Play();

    private void OnVideoFinish(VideoPlayer player) => CloseVideo();

    private void ReleaseTexture() => _renderTexture.OrNull()?.Destroy();
}
