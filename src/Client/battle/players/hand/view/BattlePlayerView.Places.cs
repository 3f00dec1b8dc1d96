using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace BattleLogic;

// The fan has as many places as the hand may hold cards. A drawn card takes a free one and moves none of the others. The fan
// closes up only when a card has left it, and not under a pointer that may be about to take another.
public partial class BattlePlayerView
{
    /// <summary>How far to the side of the outer cards the pointer still counts as over the hand.</summary>
    private const float BesideHand = 100;

    /// <summary>So many fill the arc. A smaller hand has them in its middle.</summary>
    private const int UsualPlaces = 7;

    /// <summary>A hand of this size lies in the middle.</summary>
    private const int UsualCards = 5;

    /// <summary>From left to right, the card that lies at each place.</summary>
    private CardBaseModel?[] _places = [];

    private bool HasGap => Array.FindIndex(_places, card => card != null) is >= 0 and var first
        && Array.FindLastIndex(_places, card => card != null) - first + 1 > _places.Count(card => card != null);

    private bool IsPointerAtHand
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
        int room = Math.Max(cards.Count, player.MaxHandCardsCount);
        int first = Math.Min(Math.Max(0, room - UsualCards) / 2, room - cards.Count);

        _places = [.. _places.Select(card => card != null && cards.Contains(card) ? card : null)];
        if (room != _places.Length || (HasGap && !IsPointerAtHand))
        {
            var lying = _places.OfType<CardBaseModel>().ToArray();
            _places = new CardBaseModel?[room];
            lying.CopyTo(_places, first);
        }
        foreach (var card in cards.Where(card => !_places.Contains(card)))
        {
            int last = Array.FindLastIndex(_places, other => other != null);
            int place = last < 0 ? first : last + 1 < room ? last + 1 : Array.FindLastIndex(_places, other => other == null);
            _places[place] = card;
        }

        SetHandCardsPos(room, isCentralOfcreen: false);
        Vector3[] points = [.. handCardsAnchorPos];
        handCardsAnchorPos.Clear();
        handCardsAnchorPos.AddRange(cards.Select(card => points[Array.IndexOf(_places, card)]));
    }
}
