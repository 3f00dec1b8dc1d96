using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.UI;

public sealed partial class InputManager
{
    /// <summary>Escape, Enter or the right mouse button was pressed. For scripts only.</summary>
    public static event Action<int>? ClickReturnEvent;

    /// <summary>Escape was pressed, and nothing else has taken it.</summary>
    public static event Action? UnclaimedEscape;

    public static int InputDialogPageId { get; private set; } = -1;

    /// <summary>For scripts only.</summary>
    public int AddReturnUIPageId() => ++InputDialogPageId;

    /// <inheritdoc cref="AddReturnUIPageId"/>
    public void DesReturnUIPageId() => InputDialogPageId--;

    public void clickEnterBtn()
    {
        if (!EnterWentDown || IsInGuide)
            return;
        Listeners.Raise(ClickReturnEvent, InputDialogPageId);
        if (AlertManager.AwaitsReply)
            return;
        if (_topDialog != null)
            _topDialog.OrNull()?.HandleInputOnEnterEvent(InputDialogPageId);
        else if (!IsScreenCovered && WayOut.OnScreen() is { IsTopBars: true } arrow)
            arrow.Press(); // a screen's own way out may leave a form, which Enter is to confirm
    }

    public void clickReturnBtn()
    {
        bool isEscape = Keyboard.WentDown(KeyCode.Escape);
        if (IsInGuide || !(isEscape || Mouse.WentDown(PointerButton.Right)))
            return;
        Listeners.Raise(ClickReturnEvent, InputDialogPageId);
        GoBack(isEscape);
    }

    /// <summary>
    /// One press of Escape or the right mouse button does one thing: the first of these that there is to do. On most screens that
    /// is to press the top bar's arrow (<see cref="HeadBannerCtrl.OnClickReturn"/>), which leads to the screen below on the
    /// stack.
    /// </summary>
    private void GoBack(bool isEscape) => _ =
        Dropdown.HasJustClosed
        || AlertManager.AwaitsReply // whoever asked must still be there to hear the answer
        || CloseTopOverlay()
        || BattleFieldController.inst?.ManualCardPlayCtrl.OrNull()?.GiveBack() == true
        || DragMe.GiveBack()
        || (ZrSceneManager.inst.CurScene?.GoBack() ?? WayOut.PressOnScreen())
        || AlertManager.IsWaiting
        || !isEscape // a stray click must end neither a battle nor the game
        || BattleFieldUIController.inst?.GoBack() == true
        || LeaveGame();

    private bool CloseTopOverlay()
    {
        if (_topOverlay is not { } top)
            return false;
        if (top is ZrBaseDialog dialog)
            dialog.HandleInputOnReturnEvent(InputDialogPageId);
        if (top is not Component { IsDestroyed: true } && top.IsOpen)
            top.GoBack();
        return true;
    }

    private static bool LeaveGame()
    {
        Listeners.Raise(UnclaimedEscape);
        return true;
    }
}
