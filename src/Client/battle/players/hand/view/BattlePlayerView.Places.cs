using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace BattleLogic;

// The hand lies in the middle of a row of places. A drawn card takes the free one beside it that is nearer to the middle, and moves
// none of the others. They close up only when a card has left, and not under a pointer that may be about to take another.
public partial class BattlePlayerView
{
    /// <summary>How far to the side of the outer cards the pointer still counts as over the hand.</summary>
    private const float BesideHand = 100;

    /// <summary>So many fill the arc. A smaller hand has them in its middle.</summary>
    private const int UsualPlaces = 7;

    /// <summary>From left to right, the card that lies at each place.</summary>
    private CardBaseModel?[] _places = [];

    /// <summary>There is a gap between the cards, or they lie more to one side than to the other.</summary>
    private bool IsScattered => FreeOnLeft < _places.Length
        && (_places.Length - FreeOnLeft - FreeOnRight > _places.Count(card => card != null) || Math.Abs(FreeOnLeft - FreeOnRight) > 1);

    private int FreeOnLeft => Array.FindIndex(_places, card => card != null) is >= 0 and var first ? first : _places.Length;

    private int FreeOnRight => _places.Length - 1 - Array.FindLastIndex(_places, card => card != null);

    /// <summary>It may be about to take a card.</summary>
    public bool IsPointerAtHand
    {
        get
        {
            if (!IsPlayable || _handCardObjs.Count == 0 || !IsInHandArea(Mouse.Position)
                || !App.inst.defaultScreenSpaceCanvas.Rect!.ScreenToWorld(Mouse.Position, App.inst.defaultCamera, out var point))
                return false;
            float x = handCardsAnchor.Transform.PointToLocal(point).X;
            return x > _handCardObjs.Min(icon => icon.OriginPos.X) - BesideHand
                && x < _handCardObjs.Max(icon => icon.OriginPos.X) + BesideHand;
        }
    }

    public bool IsInHandArea(Vector2 point) =>
        HandCardArea.responseArea is { } area && area.Rect.ContainsScreenPoint(point, Canvas.CameraOf(area.SceneObject));

    /// <summary>Cards that are flying in have their places already.</summary>
    private void SetPlaces(BattlePlayerCtrl player)
    {
        List<CardBaseModel> cards = [.. _handCardObjs.Concat(_arriving).Select(icon => icon.Model!)];

        // Only an odd number of places has one in the middle.
        int room = Math.Max(cards.Count, player.MaxHandCardsCount) | 1;

        _places = [.. _places.Select(card => card != null && cards.Contains(card) ? card : null)];
        var lying = _places.OfType<CardBaseModel>().ToArray();
        if (lying.Length == 0)
            lying = [.. cards];
        if (room != _places.Length || FreeOnLeft == room || (IsScattered && !IsPointerAtHand))
        {
            _places = new CardBaseModel?[room];
            lying.CopyTo(_places, (room - lying.Length) / 2);
        }
        foreach (var card in cards.Where(card => !_places.Contains(card)))
        {
            int place = FreeOnLeft + FreeOnRight == 0 ? Array.FindLastIndex(_places, other => other == null)
                : FreeOnRight >= FreeOnLeft ? room - FreeOnRight
                : FreeOnLeft - 1;
            _places[place] = card;
        }

        SetHandCardsPos(room, isCentralOfcreen: false);
        Vector3[] points = [.. handCardsAnchorPos];
        handCardsAnchorPos.Clear();
        handCardsAnchorPos.AddRange(cards.Select(card => points[Array.IndexOf(_places, card)]));
    }
}
