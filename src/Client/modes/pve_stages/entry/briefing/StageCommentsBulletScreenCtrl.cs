namespace Arvenhold.Client.Modes;

/// <summary>Flies the players' comments on a stage over the dialog before its battle.</summary>
public sealed class StageCommentsBulletScreenCtrl() : CommentsBulletScreen(switchKey: "stageInfoBullet")
{
    private const string TemplatePath = "BuildOut/SceneTemplates/BulletScreen/StageCommentsBulletScreen.prefab";

    public static StageCommentsBulletScreenCtrl GetBulletScreen(SceneObject parent) =>
        LogicUtils.AddChild<StageCommentsBulletScreenCtrl>(parent, TemplatePath, isSetSizeZero: true)!;
}
