/*
 * Turns the double page: CheckPageCardInfo tests whether a turn is possible and starts it, and
 * ShowTurnedPage, called back by the turn, moves the page index and fades the new cards in.
 */
namespace Arvenhold.Client.Collection;

public sealed partial class SageBookHandBookCtrl
{
    private const float CardsFadeSeconds = 0.15f;

    public PageTurn Turning = null!;

    public void OnClickPreBtn() => CheckPageCardInfo(-1);

    public void OnClickNextBtn() => CheckPageCardInfo(1);

    /// <param name="value">-1 turns back, 1 onward, and 0 draws the double page anew. Ignored during a turn.</param>
    public void CheckPageCardInfo(int value)
    {
        // The running turn has its own change of _curPageIndex to make, so a second one would be
        // tested against an index about to move.
        if (Turning.IsTurning)
            return;
        if (value == 0)
            refreshFlipPageInfo(0);
        else if (HasPage(_curPageIndex + value))
            Turning.Turn(value, () => ShowTurnedPage(value));
    }

    private void ShowTurnedPage(int value)
    {
        // The session can end while the page is turning.
        if (IsLoggedOut)
            return;
        refreshFlipPageInfo(value);
        foreach (var cards in (GridLayout[])[LeftCardContainer, RightCardContainer])
        {
            var group = cards.SceneObject.GetOrAdd<AlphaGroup>();
            group.Alpha = 0;
            group.TweenAlpha(1, CardsFadeSeconds);
        }
    }
}
