namespace Arvenhold.Client.Progress;

public enum GuideTrainState { IN_PROGRESS, FINISHED, NOT_OPEN, GET_AWARD, ALL_FINISHED }

/// <summary>One lesson on the training screen.</summary>
/// <param name="Number">Its place in the row, from 1.</param>
/// <param name="BgPath">The screen's background while this lesson is the current one.</param>
/// <param name="HasAnimation">It has reached its state since the last visit, and shows that happening.</param>
public sealed record GuideTrainItemData(
    string Id, int Number, string IconPath, GuideTrainState State, string StageBattleId, string BgPath, bool HasAnimation,
    string StageName);
