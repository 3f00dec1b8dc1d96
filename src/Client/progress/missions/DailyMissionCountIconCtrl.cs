namespace Arvenhold.Client.Progress;

/// <summary>One place on the board of quests, lit while a quest hangs there.</summary>
public sealed class DailyMissionCountIconCtrl : Component
{
    public SceneObject FrontIcon = null!;

    public static DailyMissionCountIconCtrl GetDailyMissionCountIcon(SceneObject parent) =>
        LogicUtils.AddChild<DailyMissionCountIconCtrl>(parent, DailyMissionCtrl.Templates + "DailyMissionCountIcon")!;

    public void Show(bool isHad) => FrontIcon.Active = isHad;
}
