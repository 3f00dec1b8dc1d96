namespace Arvenhold.Client.Shell;

/// <summary>The base of dialogs. A subclass that overrides the awake or destroyed hook must call the base's.</summary>
public class ZrBaseDialog : Component, IOverlay
{
    private static readonly Dictionary<int, ZrBaseDialog> _allDialogs = [];
    private static int _globalDialogId;

    /// <summary>The dialog is destroyed when the next screen is brought in.</summary>
    public bool AutoDestoryWhenChange = true;

    private int _dialogId = -1;
    private bool _isHiding;

    /// <summary>Whether some dialog stands between the player and the screen.</summary>
    public static bool IsAnyOpen => _allDialogs.Values.Any(dialog => dialog.IsOpen);

    /// <summary>On screen and not on its way out.</summary>
    public virtual bool IsOpen => SceneObject.IsActiveInTree && !_isHiding;

    /// <summary>Every dialog that exists, by id; hidden ones too.</summary>
    public static IReadOnlyDictionary<int, ZrBaseDialog> GetAllDialogs() => _allDialogs;

    /// <summary>The open dialog that is drawn over all others.</summary>
    public static ZrBaseDialog? Topmost() => IOverlay.Topmost<ZrBaseDialog>();

    /// <summary>Plays the show animations. Until they end, a change of screen leaves the dialog alive.</summary>
    public void ShowDialog()
    {
        AutoDestoryWhenChange = false;
        _isHiding = false;
        ZrUIAnimationUtil.GetInstance().PlayDialogShowAnimation(SceneObject, AfterShow);
    }

    /// <summary>Plays the hide animations, during which clicks pass through the dialog.</summary>
    public void HideDialog()
    {
        // A button's callback may have changed the screen, and so destroyed the dialog, just before.
        if (this == null)
            return;

        _isHiding = true;
        EffectUtils.CancelBlurEffect(SceneObject);
        ZrUIAnimationUtil.GetInstance().PlayDialogHideAnimation(SceneObject, () =>
        {
            _isHiding = false;
            AfterHide();
        });
    }

    public virtual void AfterShow() => AutoDestoryWhenChange = true;

    public virtual void AfterHide() => SceneObject.DestroyNow();

    public virtual void HandleInputOnEnterEvent(int inputDialogPageId) { }

    /// <summary>For scripts, which may close the dialog their own way. If it stays open, <see cref="GoBack"/> follows.</summary>
    public virtual void HandleInputOnReturnEvent(int inputDialogPageId) { }

    /// <summary>Presses the dialog's <see cref="WayOut"/>. While it shows none, the player has to stay.</summary>
    public virtual void GoBack() => WayOut.PressIn(SceneObject);

    protected override void OnAwake()
    {
        _allDialogs.Remove(_dialogId);
        _allDialogs[_dialogId = _globalDialogId++] = this;
    }

    protected override void OnDestroyed()
    {
        if (!_allDialogs.Remove(_dialogId))
            Log.Error($"ERROR! 没有找到此弹窗ID：{_dialogId}，弹窗名称：{SceneObject.Name}");
    }
}
