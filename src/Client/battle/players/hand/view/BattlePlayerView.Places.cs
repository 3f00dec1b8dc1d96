using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace BattleLogic;

// Every card of the hand has a place. One that leaves it leaves it empty, the others stay where they are, and the next card that
// comes lies down there: so no card slips away from a pointer that is about to take it.
public partial class BattlePlayerView
{
    /// <summary>How far to the side of the outer cards the pointer still counts as over the hand.</summary>
    private const float BesideHand = 100;

    /// <summary>From left to right, the card that lies at each place.</summary>
    private CardBaseModel?[] _places = [];

    /// <summary>
    /// Among how many places the hand is spread. While the pointer is there, it does not close up for one more: that lies beyond the
    /// last one.
    /// </summary>
    private int _spread;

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

    /// <summary>Skills have brought more cards than the hand has places, or some of those have left.</summary>
    private bool WantsOtherPlaces =>
        _places.Length > 0 && (_spread != _places.Length || PlacesNeeded(_playerCtrl) < _places.Length);

    public bool IsInHandArea(Vector2 point) =>
        HandCardArea.responseArea is { } area && area.Rect.ContainsScreenPoint(point, Canvas.CameraOf(area.SceneObject));

    /// <summary>A place that a skill gives room for comes with its first card, and stays while the room does.</summary>
    private int PlacesNeeded(BattlePlayerCtrl player)
    {
        int usual = player.Rules.MaxHandCardsCount;
        return Math.Max(_handCardObjs.Count + _arriving.Count,
            Math.Clamp(_places.Length, usual, Math.Max(usual, player.MaxHandCardsCount)));
    }

    /// <summary>Cards that are flying in have their places already.</summary>
    private void SetPlaces(BattlePlayerCtrl player)
    {
        List<CardBaseModel> cards = [.. _handCardObjs.Concat(_arriving).Select(icon => icon.Model!)];
        _places = [.. _places.Select(card => card != null && cards.Contains(card) ? card : null)];

        int count = PlacesNeeded(player);
        if (Array.TrueForAll(_places, card => card == null))
        {
            _places = new CardBaseModel?[count];
            cards.ToArray().CopyTo(_places, (count - cards.Count) / 2);
        }
        else if (count > _places.Length)
        {
            Array.Resize(ref _places, count);
        }
        else if (count < _places.Length && !IsPointerAtHand)
        {
            int spare = _places.Length - count;
            _places = [.. _places.Where(card => card != null || spare-- <= 0)];
        }

        foreach (var card in cards.Where(card => !_places.Contains(card)))
            _places[FreePlace()] = card;

        if (_spread == 0 || _spread > _places.Length || !IsPointerAtHand)
            _spread = _places.Length;
        SetHandCardsPos(_spread, isCentralOfcreen: false, beyond: _places.Length - _spread);
        Vector3[] points = [.. handCardsAnchorPos];
        handCardsAnchorPos.Clear();
        handCardsAnchorPos.AddRange(cards.Select(card => points[Array.IndexOf(_places, card)]));
    }

    /// <summary>The nearest to the middle, so that a small hand lies together.</summary>
    private int FreePlace() => Enumerable.Range(0, _places.Length).Where(place => _places[place] == null)
        .MinBy(place => Math.Abs(2 * place - _places.Length + 1));
}
