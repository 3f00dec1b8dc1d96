namespace BattleLogic;

/// <param name="pos">In cells from the field's centre, as the viewing side would have played it.</param>
public readonly record struct PlayCardRecord(
    string pid, int cardId, int time, Vector3 pos, BattleSituationWhenPlayCard battleSituation);

/// <summary>Notes every card played from a hand and how the battle stood, for the server's robots to learn from.</summary>
/// <param name="battleInitData">Null for a battle that is not to be reported.</param>
public sealed class PlayCardMonitor(FinishMatchData? battleInitData)
{
    private const int FewestRecordsWorthSending = 5;
    private const float CellWidth = 17, CellLength = 15, Margin = 10;

    private bool isFinished;

    public List<PlayCardRecord> playRecords { get; } = [];

    public void PlayCard(string pid, int cardId, int playTimeMS, Vector3 pos, BattleSituationWhenPlayCard battleSituation)
    {
        float side = pid == BattlePlayerManager.inst.MainLocalPlayerId ? 1 : -1;
        var cell = new Vector3(side * Outward(pos.X) / CellWidth, 0, side * Outward(pos.Z) / CellLength);
        playRecords.Add(new PlayCardRecord(pid, cardId, playTimeMS, cell, battleSituation));
    }

    /// <summary>The newest card of that player, or of anybody else; 0 when there is none.</summary>
    public int GetLastPalyedCardId(string pid, bool isSelf) => playRecords.FindLast(record => record.pid == pid == isSelf).cardId;

    public void FinishMonitor(string winPid)
    {
        if (isFinished)
        {
            Log.Warning("战斗监控被重复结束!");
            return;
        }
        isFinished = true;

        // Of two people only the winner reports, so that a battle counts once.
        var players = BattlePlayerManager.inst;
        if (battleInitData is not { isCommitPlayCardMonitor: true, battleMode: not BattleMode.Stage } match
            || playRecords.Count < FewestRecordsWorthSending
                || (winPid == players.MainOpponentPlayerId && !players.IsMatchedRobot))
            return;

        var results = new MessageMap();
        foreach (string pid in (string[])[players.MainLocalPlayerId!, players.MainOpponentPlayerId!])
            results[pid] = new MessageMap { ["result"] = pid == winPid ? 1 : -1 };
        RpcClient.inst.RpcWithoutBack("battle.logic_monitor.on_uploadPlayCardMonitor", new MessageMap
        {
            ["battleId"] = match.battleId,
            ["battleMode"] = (int)match.battleMode,
            ["battleResult"] = results,
            ["playRecords"] = playRecords.ConvertAll(ToMessage),
        });
    }

    private static float Outward(float coordinate) => coordinate > 0 ? coordinate + Margin : coordinate - Margin;

    private static object? ToMessage(PlayCardRecord record) => new MessageMap
    {
        ["pid"] = record.pid,
        ["cardId"] = record.cardId,
        ["time"] = record.time,
        ["pos"] = string.Join(';', ValueText.Of(record.pos.X), ValueText.Of(record.pos.Y), ValueText.Of(record.pos.Z)),
        ["battleSituation"] = record.battleSituation.Serialize(),
    };
}
