namespace Arvenhold.Client.UI;

/// <summary>Fills the label beside it with a piece of advice, drawn by lot.</summary>
public sealed class RandomAdvice : Component
{
    private const int TipCount = 25;

    protected override void OnEnabled() =>
        SceneObject.Get<Text>()!.SetText(LangDicLoadingTips.GetLoadedString($"TIP_{Chance.Range(0, TipCount)}"));
}
