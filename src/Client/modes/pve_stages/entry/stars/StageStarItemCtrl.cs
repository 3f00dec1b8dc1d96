namespace Arvenhold.Client.Modes;

/// <summary>One of a stage's stars, and what it asks for.</summary>
public sealed class StageStarItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/FinallyDialog/StarItem.prefab";

    public Image StarIcon = null!;
    public Text Desc = null!;

    /// <summary>Switched on when the star lands.</summary>
    public SceneObject Shine = null!;

    public static StageStarItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<StageStarItemCtrl>(parent, TemplatePath, goName: "StarItem")!;

    /// <returns>The star's entrance; none for one that was not earned.</returns>
    public Tween? Show(bool showStar, string desc)
    {
        Desc.SetText(desc);
        if (!showStar)
            return null;

        Desc.Color = Theme.Color("text");
        ZrResourcesHelper.LoadSpriteToImage(StarIcon, "UIBattleAtlas", "MapIcon_star_1");
        StarIcon.Transform.LocalScale = Vector3.Zero;
        return Tween.Chain()
            .Append(StarIcon.Transform.TweenScale(3, 0.1f))
            .Append(StarIcon.Transform.TweenScale(1, 0.2f).WithEase(Ease.InOutBack))
            .AppendCallback(() => Shine.Active = true);
    }
}
