namespace Arvenhold.Client.Modes;

/// <summary>What the match screen is to bring about.</summary>
/// <param name="stageBattleId">May be empty.</param>
/// <param name="mode">The battle's mode.</param>
/// <param name="viewPlayerId">From whose side the battle is seen.</param>
/// <param name="isVideo">A replay.</param>
/// <param name="IsLive">Others' battle, watched while it runs.</param>
/// <param name="selectedCorpsId">The deck; -1 where the battle is settled already.</param>
/// <param name="objFinishMatch">A match result that is at hand, so that none is asked for.</param>
/// <param name="objBanInfo">The opening cards that were swapped, in a replay or a battle that is joined late.</param>
/// <param name="isReEnter">The player's own running battle.</param>
/// <param name="IsFromRaceScene">A draft that was started from its choice of people and flag.</param>
/// <param name="battleEntrance">Where a stage was entered from.</param>
/// <param name="robberStageBattleId">The stage battle of a meeting with a robber.</param>
public sealed record MatchSceneData(
    string stageBattleId, BattleMode mode, string viewPlayerId, bool isVideo = false, bool IsLive = false,
    int selectedCorpsId = -1, object? objFinishMatch = null, object? objBanInfo = null, bool isReEnter = false,
    bool IsFromRaceScene = false, int battleEntrance = 0, string robberStageBattleId = "")
{
    /// <summary>The battle was fought, or is being fought, without waiting for this client.</summary>
    public bool IsUnderWay => isVideo || IsLive || isReEnter;

    /// <summary>A plain loading picture, instead of the search and the two players' cards.</summary>
    public bool ShowsLoadingPicture => IsStageRequest || mode is BattleMode.Train or BattleMode.FB2V1;

    public bool IsStageRequest => mode is BattleMode.Stage or BattleMode.ExhibitionMatch or BattleMode.GuideTrain;
}
