/*
 * Adds one digit's picture to a parent. PicturedDigit decides which sprite stands for the digit,
 * and callers create the items one after another in the order of the number.
 */
namespace Arvenhold.Client.Modes;

/// <summary>One digit of a number that is drawn with pictures.</summary>
public sealed class KGSeasonNumItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/KnockoutGame/Award/KGSeasonNumItem";

    public Image Icon = null!;

    public static KGSeasonNumItemCtrl CreateItem(SceneObject content, char digit)
    {
        var item = LogicUtils.AddChild<KGSeasonNumItemCtrl>(content, TemplatePath)!;
        item.Icon.Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer("KnockoutGame", "number_" + ZrLanguageHelper.PicturedDigit(digit));
        return item;
    }
}
