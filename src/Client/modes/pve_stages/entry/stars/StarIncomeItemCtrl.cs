/*
 * Fills one row of StarIncomeCtrl's list with a date and an amount of gold, and greys the gold's
 * picture when isDue is false, as for tomorrow's row.
 */
namespace Arvenhold.Client.Modes;

/// <summary>One day's tribute.</summary>
public sealed class StarIncomeItemCtrl : Component
{
    public Text DateTxt = null!, GoldText = null!;
    public SceneObject Gold = null!;

    public static StarIncomeItemCtrl GetStarIncomeItem(SceneObject parent) =>
        LogicUtils.AddChild<StarIncomeItemCtrl>(parent, "BuildOut/SceneTemplates/PVEScene/StarIncomeItem")!;

    public void Init(string date, int gold, bool isDue)
    {
        DateTxt.SetText(date);
        GoldText.SetText(ZrLanguageHelper.Times(LangDicPveMainScene.incomeGold.value, gold));
        LogicUtils.SetUI2Gray(Gold, !isDue);
    }
}
