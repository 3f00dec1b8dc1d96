/*
 * GetBox makes a new box on each call, Show fills and opens it, and both the timer and a manual
 * close end in OnClose.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>A notice with a title of its own, which can close by itself.</summary>
public sealed class AlertBoxWithTitle : ZrBaseDialog
{
    private const float AutoHideSeconds = 45;

    public Text Tittle = null!;
    public Text Content = null!;
    public RawImage BG = null!;

    private ZrCallBackVoid? _finishCallBack;

    public static AlertBoxWithTitle GetBox() =>
        AlertManager.JudgeInstantiate("AlertBoxWithTitle", AlertManager.Panel)!.Get<AlertBoxWithTitle>()!;

    public void Show(string title, string content, bool autoHide, ZrCallBackVoid? finishCallBack)
    {
        _finishCallBack = finishCallBack;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        Tittle.SetText(title);
        Content.SetText(content);
        if (autoHide)
            StartTask(YieldAutoHide());
    }

    public void OnClose()
    {
        // Ends a countdown still running, so that a notice closed early does not run its callback
        // again when the 45 seconds are up.
        StopTasks();
        // Runs before HideDialog, while this box is still open.
        _finishCallBack?.Invoke();
        HideDialog();
    }

    private IEnumerator YieldAutoHide()
    {
        yield return Wait.Seconds(AutoHideSeconds);
        OnClose();
    }
}
