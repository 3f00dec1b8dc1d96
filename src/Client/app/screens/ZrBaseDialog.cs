namespace Arvenhold.Client.Shell;

/// <summary>The base of dialogs. A subclass that overrides the awake or destroyed hook must call the base's.</summary>
public class ZrBaseDialog : Component
{
    private static readonly Dictionary<int, ZrBaseDialog> _allDialogs = [];
    private static int _globalDialogId;

    /// <summary>The dialog is destroyed when the next screen is brought in.</summary>
    public bool AutoDestoryWhenChange = true;

    private int _dialogId = -1;

    /// <summary>Every dialog that exists, by id; hidden ones too.</summary>
    public static IReadOnlyDictionary<int, ZrBaseDialog> GetAllDialogs() => _allDialogs;

    /// <summary>Plays the show animations. Until they end, a change of screen leaves the dialog alive.</summary>
    public void ShowDialog()
    {
        AutoDestoryWhenChange = false;
        AfterShow();
    }

    /// <summary>Plays the hide animations, during which clicks pass through the dialog.</summary>
    public void HideDialog() => AfterHide();

    public virtual void AfterShow() => AutoDestoryWhenChange = true;

    public virtual void AfterHide() => SceneObject.DestroyNow();

    public virtual void HandleInputOnEnterEvent(int inputDialogPageId) { }

    public virtual void HandleInputOnReturnEvent(int inputDialogPageId) { }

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
