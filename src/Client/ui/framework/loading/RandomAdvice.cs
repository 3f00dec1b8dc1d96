namespace Arvenhold.Client.UI;

/// <summary>Fills the label beside it with a piece of advice, drawn by lot.</summary>
public sealed class RandomAdvice : Component
{
    private const int FirstTips = 25;

    /// <summary>Draws among all tips of the table, however many a server's has.</summary>
    public bool TakesAll;

    protected override void OnEnabled() => SceneObject.Get<Text>()!.SetText(
        LangDicLoadingTips.GetLoadedString($"TIP_{Chance.Range(0, TakesAll ? LangDicLoadingTips.count : FirstTips)}"));
}
