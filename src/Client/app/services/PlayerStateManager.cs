namespace Arvenhold.Client.Shell;

/// <summary>What the player is busy with, until the next logout. For scripts only.</summary>
public sealed class PlayerStateManager
{
    public enum PlayerState { None, InVSWait, In2V1Team, InBattle }

    public static PlayerStateManager Inst => GameSession.Single<PlayerStateManager>();

    public PlayerState State { get; private set; }

    public void UpdatePlayerCurrentState(PlayerState state) => State = state;

    public void ClearState() => State = PlayerState.None;

    /// <inheritdoc cref="StateSaveManager.UpdatePlayerStageID"/>
    public void UpdatePlayerState(string info, string stageId, string findStageId, bool isInMainScene) =>
        StateSaveManager.GetInstance().UpdatePlayerStageID(info, stageId, findStageId, isInMainScene);
}
