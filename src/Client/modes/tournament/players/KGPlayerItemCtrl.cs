namespace Arvenhold.Client.Modes;

/// <summary>A contestant on the detail page, with a round's points and how the local player's bet on them has fared.</summary>
public sealed class KGPlayerItemCtrl : KGPlayerCard
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Detail/KGPlayerItem";

    public SceneObject PointBadge = null!;
    public Text PointText = null!;

    public static KGPlayerItemCtrl CreateItem(SceneObject contentAnchor) =>
        LogicUtils.AddChild<KGPlayerItemCtrl>(contentAnchor, TemplatePath)!;

    /// <param name="index">The round, from 0. Without one there are neither points nor marks.</param>
    /// <param name="list">The player's group, as it is ranked.</param>
    public void initItemData(KGPlayerStatusData data, int? index = null, KGGuessData? guessData = null,
        SeasonStage stageId = SeasonStage.Undefine, List<KGPlayerStatusData>? list = null)
    {
        ShowPlayer(data);
        PointBadge.Active = index is >= 0 and < SeasonStages.Rounds;
        if (index is not { } round)
            return;
        PointText.SetText(ValueText.Of(data.In(round + 1).Point));
        showGuessInfo(guessData, stageId, list ?? []);
    }

    public void showGuessInfo(KGGuessData? guessData, SeasonStage stageId, List<KGPlayerStatusData> list)
    {
        if (guessData == null || !IsPickedIn(guessData))
            return;
        bool isUndecided = stageId - guessData.StageId is 0 or 1;
        Mark(isUndecided || list.Take(guessData.StageId == SeasonStage.Wait_N5 ? 1 : 2).Contains(Data));
    }
}
