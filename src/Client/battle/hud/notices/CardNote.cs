using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>The name of a card or skill and the first line on what it does: there is no time to read more in a battle.</summary>
public sealed class CardNote : Component
{
    private const float FadeSeconds = 0.3f;

    public Text Title = null!, Gist = null!;

    private AlphaGroup Look => SceneObject.GetOrAdd<AlphaGroup>();

    /// <summary>It stays until another card takes its place or it fades.</summary>
    public void Show(CardBaseModel card) => Show(card.Name, card.Gist);

    /// <summary>For a card that was just played.</summary>
    public void ShowFresh(CardBaseModel card, float seconds) => ShowFresh(card.Name, card.Gist, seconds);

    /// <summary>For what a crystal has just cast.</summary>
    public void ShowFresh(SkillInfo skill, float seconds) =>
        ShowFresh(skill.Base.Name, SkillSystem.CompoundSkillDescription(skill.Base.Name, 0, 0, skill)?.Split('\n')[0], seconds);

    public void FadeAway()
    {
        Tween.KillAll(Look);
        Look.TweenAlpha(0, FadeSeconds).OnComplete(Hide);
    }

    private void Show(string name, string? gist)
    {
        Title.SetText(name);
        Gist.SetText(gist);
        SceneObject.Active = true;
        Tween.KillAll(Look);
        Look.Alpha = 1;
    }

    private void ShowFresh(string name, string? gist, float seconds)
    {
        Show(name, gist);
        News.ShowFresh(SceneObject, seconds).OnComplete(Hide);
    }

    private void Hide() => SceneObject.Active = false;
}
