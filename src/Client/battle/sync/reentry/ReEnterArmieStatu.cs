namespace BattleLogic;

/// <summary>One unit of a running battle, with the move that it is on or made last.</summary>
/// <param name="moveAgentTeam">In whose view the positions are written.</param>
public sealed record ReEnterArmieStatu(BattleTeam moveAgentTeam, int bid, string ext, string prid, ArmySignType signType,
    Dictionary<SyncPlayExtParamType, string>? extParams, long beginTime, Vector3 beginPos, long destTime, Vector3 destPos,
    bool isRevived, int hp)
{
    /// <summary>Null, and an error log, for an unreadable text. Its times count back from <paramref name="curTime"/>.</summary>
    public static ReEnterArmieStatu? Parse(long curTime, string strArmyStatu)
    {
        try
        {
            string[] fields = strArmyStatu.Split('#'), move = fields[5].Split(','), life = fields[6].Split(',');
            return new ReEnterArmieStatu((BattleTeam)int.Parse(move[0]), int.Parse(fields[0]), fields[1], fields[2],
                (ArmySignType)int.Parse(fields[3]), SyncPlayData.CreateExtParams(fields[4]),
                curTime - long.Parse(move[2]), LogicUtils.StringToVector3(move[1]),
                curTime - long.Parse(move[4]), LogicUtils.StringToVector3(move[3]), life[0] == "1", int.Parse(life[1]));
        }
        catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
        {
            Log.Error($"strArmyStatu:{strArmyStatu}\n{error.Message}");
            return null;
        }
    }
}
