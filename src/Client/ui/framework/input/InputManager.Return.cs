using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

// One press of a back key does one thing: it goes to the topmost open dialog, else to the first who takes it.
public sealed partial class InputManager
{
    private static bool _isReturnTaken;

    private ZrBaseDialog? _topDialog;
    private bool _hasEscape;

    /// <summary>Escape, Enter or the right mouse button. A listener acts only when <see cref="TakeReturn"/> lets it.</summary>
    public static event Action<int>? ClickReturnEvent;

    /// <summary>Escape was pressed with no dialog open, and nobody has taken it.</summary>
    public static event Action? UnclaimedEscape;

    public static int InputDialogPageId { get; private set; } = -1;

    /// <summary>Claims this frame's back key. False during a dialog or a wait, and when another has claimed it.</summary>
    public static bool TakeReturn()
    {
        bool isFree = !_isReturnTaken && !IsScreenCovered;
        _isReturnTaken = true;
        return isFree;
    }

    public int AddReturnUIPageId() => ++InputDialogPageId;

    public void DesReturnUIPageId() => InputDialogPageId--;

    public void clickEnterBtn()
    {
        if (!EnterWentDown || IsInGuide)
            return;
        Listeners.Raise(ClickReturnEvent, InputDialogPageId);
        _topDialog.OrNull()?.HandleInputOnEnterEvent(InputDialogPageId);
    }

    public void clickReturnBtn()
    {
        if (!(Keyboard.WentDown(KeyCode.Escape) || Mouse.WentDown(PointerButton.Right)) || IsInGuide)
            return;
        Listeners.Raise(ClickReturnEvent, InputDialogPageId);
        _topDialog.OrNull()?.HandleInputOnReturnEvent(InputDialogPageId);
    }

    // Late, so that screens which read Escape in their own update have had their turn.
    protected override void OnLateUpdate()
    {
        bool isUnclaimed = _hasEscape && !_isReturnTaken;
        _hasEscape = _isReturnTaken = false;
        if (isUnclaimed)
            Listeners.Raise(UnclaimedEscape);
    }
}
