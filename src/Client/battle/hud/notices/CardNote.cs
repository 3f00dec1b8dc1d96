using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>A card's name and the first line on what it does: there is no time to read more in a battle.</summary>
public sealed class CardNote : Component
{
    private const float FadeSeconds = 0.3f;

    public Text Title = null!, Gist = null!;

    private AlphaGroup Look => SceneObject.GetOrAdd<AlphaGroup>();

    /// <summary>It stays until another card takes its place or it fades.</summary>
    public void Show(CardBaseModel card)
    {
        Title.SetText(card.Name);
        Gist.SetText(card.Gist);
        SceneObject.Active = true;
        Tween.KillAll(Look);
        Look.Alpha = 1;
    }

    /// <summary>For a card that was just played.</summary>
    public void ShowFresh(CardBaseModel card, float seconds)
    {
        Show(card);
        News.ShowFresh(SceneObject, seconds).OnComplete(Hide);
    }

    public void FadeAway()
    {
        Tween.KillAll(Look);
        Look.TweenAlpha(0, FadeSeconds).OnComplete(Hide);
    }

    private void Hide() => SceneObject.Active = false;
}
