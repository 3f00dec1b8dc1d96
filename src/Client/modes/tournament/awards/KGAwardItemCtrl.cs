/*
 * CreateItem adds the row from its template under the given parent, and InitData then writes the
 * amount as ZrLanguageHelper.Times words it.
 */
namespace Arvenhold.Client.Modes;

/// <summary>The gold of an award.</summary>
public sealed class KGAwardItemCtrl : Component
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Award/KGAwardItem";

    public Text Count = null!;

    public static KGAwardItemCtrl CreateItem(SceneObject content) => LogicUtils.AddChild<KGAwardItemCtrl>(content, TemplatePath)!;

    public void InitData(int count) => Count.SetText(ZrLanguageHelper.Times(count));
}
