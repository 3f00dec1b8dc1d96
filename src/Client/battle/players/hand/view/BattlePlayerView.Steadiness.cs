using Arvenhold.Client.Shell;

namespace BattleLogic;

// A card lies where the player has last seen it. New ones go to the end of the fan, and the fan closes up only after a card
// has left it, and not under a pointer that may be about to take the next.
public partial class BattlePlayerView
{
    /// <summary>From the middle of a card: how far to its side, and how far above it, the pointer counts as near.</summary>
    private const float BesideHand = 100, AboveHand = 250;

    /// <summary>How far the last card may go beyond the end of the arc, in degrees.</summary>
    private const float Overhang = 1.5f;

    private int _placedCards;

    /// <summary>The cards will lie as the fan would have them once the pointer is away.</summary>
    private bool _mustCloseUp;

    /// <summary>Where the pointer is, as seen by the cards; null when it is not near them.</summary>
    private Vector3? PointerAtHand
    {
        get
        {
            if (!IsPlayable || _handCardObjs.Count == 0
                || !App.inst.defaultScreenSpaceCanvas.Rect!.ScreenToWorld(Mouse.Position, App.inst.defaultCamera, out var point))
                return null;
            var pointer = handCardsAnchor.Transform.PointToLocal(point);
            return pointer.Y < StartPoint.LocalPosition.Y + AboveHand && pointer.X > _handCardObjs[0].OriginPos.X - BesideHand
                && pointer.X < _handCardObjs[^1].OriginPos.X + BesideHand ? pointer : null;
        }
    }

    /// <summary>Moves the slots to where their cards lie, as far as that goes. Cards without a place yet are the last.</summary>
    private void KeepStill()
    {
        int settled = _handCardObjs.TakeWhile(icon => icon.OriginPos != Vector3.Zero).Count();
        _mustCloseUp |= settled < _placedCards;
        _placedCards = _handCardObjs.Count;
        var pointer = PointerAtHand;
        if (settled == 0 || _mustCloseUp && pointer == null)
        {
            _mustCloseUp = false;
            return;
        }

        var (center, start) = (CenterfCircle.LocalPosition, StartPoint.LocalPosition);
        float step = AngleOf(handCardsAnchorPos[0]), last = AngleOf(_handCardObjs[settled - 1].OriginPos);
        int coming = handCardsAnchorPos.Count - settled;
        if (last + coming * step <= AngleOf(EndPoint.LocalPosition) + Overhang)
        {
            for (int i = 0; i < handCardsAnchorPos.Count; i++)
                handCardsAnchorPos[i] = i < settled ? _handCardObjs[i].OriginPos : PointAt(last + (i - settled + 1) * step);
            return;
        }

        // Without room for the new ones the fan closes up, if it can around the card that the pointer is next to.
        _mustCloseUp = pointer != null;
        if (pointer is not { } near)
            return;
        var held = _handCardObjs.Take(settled).MinBy(icon => Math.Abs(icon.OriginPos.X - near.X))!;
        float shift = Math.Clamp(AngleOf(held.OriginPos) - AngleOf(handCardsAnchorPos[_handCardObjs.IndexOf(held)]),
            -Overhang - step, AngleOf(EndPoint.LocalPosition) + Overhang - AngleOf(handCardsAnchorPos[^1]));
        for (int i = 0; i < handCardsAnchorPos.Count; i++)
            handCardsAnchorPos[i] = PointAt(AngleOf(handCardsAnchorPos[i]) + shift);

        float AngleOf(Vector3 place) => (place - center).AngleTo(start - center);

        Vector3 PointAt(float angle) => center + Quaternion.Euler(0, 0, -angle).Rotate(start - center);
    }
}
