using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <summary>
/// The first screen, which drives the start: connection and start-up script, script package, bundles, the server's
/// switches, game scene. Network steps are tried again without limit. Only built-in assets and texts may be used here.
/// </summary>
public sealed partial class LoadingClientScene : ZrBaseScene
{
    private const string BackgroundEffect = "BuildIn/Effect_Q38/ef_ui_denglnew.prefab";
    private const float RetrySeconds = 2;
    private const float GlideRate = 9;
    private const float CloseEnough = 0.01f;

    public Slider progressBar = null!;
    public Text textProgress = null!;
    public Text textDownloadInfo = null!;
    public Text textFileInfo = null!;
    public Text textVersion = null!;

    /// <summary>The panel of the publication line.</summary>
    public SceneObject Banhao = null!;

    public Text BanHaoText = null!;
    public SceneObject BgEffParent = null!;

    private float _progress;
    private SceneObject? _bgEff;

    public void SetProgress(float progress, bool animated)
    {
        _progress = Math.Clamp(progress, 0, 1);
        if (animated)
            return;
        progressBar.Value = _progress;
        ShowTargetPercentage();
    }

    public void SetNetProgress(float progress, string text)
    {
        SetProgress(progress, animated: true);
        ShowTargetPercentage();
        textDownloadInfo.SetText(text);
    }

    /// <summary>Empties the status and the file line, and fills the labels in the corners.</summary>
    public void ShowLabels()
    {
        textFileInfo.Value = textDownloadInfo.Value = "";
        ZrUtils.RefreshVersion(textVersion);
        BanHaoText.SetText(AppBuildInfo.approvalText is { Length: > 0 } line ? line : ZrLanguageBuiltin.publicationLine.value);
        Banhao.Active = true;
    }

    protected override void OnStart()
    {
        if (_bgEff == null)
            StartTask(LoadBgEff());
        SetProgress(0, animated: false);
        ShowLabels();
        StartTask(ConnectOnceDrawn());
    }

    protected override void OnFixedStep()
    {
        if (HasArrived(progressBar.Value))
            return;

        // The last stretch is taken in one step, or a full bar would read 99.1% for ever.
        float next = float.Lerp(progressBar.Value, _progress, Clock.Step * GlideRate);
        progressBar.Value = HasArrived(next) ? _progress : next;
        textProgress.SetText($"{progressBar.Value * 100:#0.0}%");
    }

    private bool HasArrived(float value) => Math.Abs(value - _progress) <= CloseEnough;

    private void ShowTargetPercentage() => textProgress.SetText($"{_progress * 100:#0.00}%");

    private IEnumerator LoadBgEff()
    {
        var request = ZrResources.LoadAsync<Template>(BackgroundEffect);
        yield return request;
        _bgEff = (request.asset as Template)?.Instantiate(BgEffParent.Transform);
    }

    // Starting the local server blocks for a moment, which the player should not spend before an empty window.
    private IEnumerator ConnectOnceDrawn()
    {
        textDownloadInfo.SetText(ZrLanguageBuiltin.connectingServer);
        yield return null;
        InitNet(ProcessStartupScript, SetNetProgress);
    }
}
