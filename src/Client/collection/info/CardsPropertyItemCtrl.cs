namespace Arvenhold.Client.Collection;

/// <summary>One row of a card's numbers.</summary>
public sealed class CardsPropertyItemCtrl : Component
{
    public Text propertyNameText = null!;
    public Text dataText = null!;
    public Image iconImage = null!;

    public static CardsPropertyItemCtrl GetPropertyItem(SceneObject parent) =>
        LogicUtils.AddChild<CardsPropertyItemCtrl>(parent, "BuildOut/SceneTemplates/CardsInfo/PropertyItem")!;

    /// <param name="upData">What the next level adds; shown only when <paramref name="canUp"/>.</param>
    /// <param name="tip">The value's unit.</param>
    public void InitItem(string propertyName, string currentData, string upData, string iconName, string tip, bool canUp)
    {
        string growth = canUp && upData != "" ? ZrLanguageHelper.GetStringWithColor("+" + upData, "lime") : "";
        propertyNameText.SetText(propertyName);
        dataText.Tags = true;
        dataText.SetText(currentData + growth + tip);
        iconImage.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("CardsInfo", iconName);
    }
}
