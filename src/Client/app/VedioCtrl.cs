namespace Arvenhold.Client.Shell;

/// <summary>Plays a film over the whole screen, calls back and removes itself. A click ends the film.</summary>
public sealed class VedioCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/logon/Vedio.prefab";

    public PlayVideoCtrl CGPanel = null!;

    private ZrCallBackVoid? _onFinishCG;

    public static void Show(string vedioName, ZrCallBackVoid? onFinishCG) =>
        LogicUtils.AddChild<VedioCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!.PlayCG(vedioName, onFinishCG);

    /// <summary>A missing film finishes at once.</summary>
    public void PlayCG(string vedioName, ZrCallBackVoid? onFinishCG)
    {
        LogicUtils.SetCustEvent(3);
        _onFinishCG = onFinishCG;
        CGPanel.LoadAndAutoPlay(vedioName, FinishPlay);
    }

    public void FinishPlay()
    {
        _onFinishCG?.Invoke();
        SceneObject.Destroy();
    }
}
