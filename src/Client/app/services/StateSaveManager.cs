namespace Arvenhold.Client.Shell;

/// <summary>Tells the server where in the story the player is, so that friends can see it.</summary>
public sealed class StateSaveManager
{
    private StateSaveManager() { }

    public static StateSaveManager GetInstance() => GameSession.Single<StateSaveManager>();

    /// <param name="info">A text about the stage; may be empty.</param>
    /// <param name="stageId">The open stage; "-1" none, "-2" the world map, "-3" a match is starting.</param>
    /// <param name="findStageId">The stage whose information is or was just open, else "-1".</param>
    /// <param name="isInMainScene">Sent from the lobby's map.</param>
    public void UpdatePlayerStageID(string info, string stageId, string findStageId, bool isInMainScene)
    {
        Log.Info($"cur update stage data = {stageId}");
        RpcClient.inst.RpcWithoutBack("main.logic_stageSave.on_UpdatePlayerStageState", new MessageMap
        {
            ["stageId"] = stageId,
            ["findStageId"] = findStageId,
            ["infoStr"] = info,
            ["isInMainScene"] = isInMainScene,
        });
    }
}
