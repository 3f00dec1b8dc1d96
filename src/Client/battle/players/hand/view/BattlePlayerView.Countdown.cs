namespace BattleLogic;

// The pile tells how soon its next card comes: a shade sinks over its back, and the seconds are counted. An empty one shows the bomb
// that comes in place of a card.
public partial class BattlePlayerView
{
    private static readonly Vector3 BelowBomb = new(0, -50, 0);

    private Slider _drawShade = null!;
    private Text _drawSeconds = null!;
    private SceneObject _nextBomb = null!;
    private int _shownDrawSeconds = -1;

    /// <param name="player">Whose pile it is.</param>
    /// <param name="left">The seconds until the pile gives a card or a bomb; null while it gives nothing.</param>
    public void ShowNextDraw(BattlePlayerCtrl player, float? left)
    {
        bool hasCards = NextCardBack.SceneObject.Active;
        _drawShade.SceneObject.Active = left != null && hasCards;
        _drawSeconds.SceneObject.Active = left != null;
        if (_nextBomb.Active != (left != null && !hasCards))
        {
            _nextBomb.Active = !_nextBomb.Active;
            _drawSeconds.Transform.LocalPosition = _nextBomb.Active ? BelowBomb : Vector3.Zero;
            if (_nextBomb.Active)
                player.TellIfPileIsEmpty();
        }
        if (left is not { } seconds)
            return;

        _drawShade.Value = Maths.Clamp01(seconds / player.DrawCardCD);
        int whole = (int)MathF.Ceiling(seconds);
        if (whole == _shownDrawSeconds)
            return;
        _shownDrawSeconds = whole;
        _drawSeconds.SetText(ValueText.Of(whole));
    }
}
