namespace BattleLogic;

/// <summary>One unit of a running battle, with the move that it is on or made last.</summary>
/// <param name="moveAgentTeam">In whose view the positions are written.</param>
/// <param name="firstHp">The life with which it was played. It may be more than the card's.</param>
/// <param name="bornPos">Where it was played. Guards go back there.</param>
public sealed record ReEnterArmieStatu(BattleTeam moveAgentTeam, int bid, string ext, string prid, ArmySignType signType,
    Dictionary<SyncPlayExtParamType, string>? extParams, long beginTime, Vector3 beginPos, long destTime, Vector3 destPos,
    bool isRevived, int hp, int firstHp, Vector3 bornPos)
{
    /// <summary>It has been played, and nothing was heard of it since. What it does on its arrival is still to come.</summary>
    public bool IsArriving => beginTime > 0 && beginTime == destTime;

    /// <summary>The parameters of the command that sent it on its way.</summary>
    public string[] WriteMove() =>
    [
        ValueText.Of(bid), LogicUtils.Vector3ToString(beginPos), ValueText.Of(beginTime), LogicUtils.Vector3ToString(destPos),
        ValueText.Of(destTime),
    ];

    /// <summary>The text of a unit as it is now.</summary>
    public static string Write(ArmyBaseModel unit)
    {
        var (card, team) = (unit.CardModel, unit.CardModel.senderTeam);
        string place = Seen(unit.SwallowedAt ?? unit.Position);
        var (goal, begun, ended) =
            unit.view.Destination is var (to, left) ? (Seen(to), 0, -left) : (place, unit.HasArrived ? 2 : 1, 1);
        return $"{unit.Bid}#{card.PlayData?.ext}#{unit.PrId}#{card.signType:D}"
            + $"#{SyncPlayData.SerializeExtParams(card.PlayData?.extParams)}#{team:D},{place},{begun},{goal},{ended}"
            + $"#{(unit.IsRevived ? 1 : 0)},{unit.Hp},{card.HealthPoint},{Seen(unit.BornPosition)}";

        string Seen(Vector3 position) => LogicUtils.Vector3ToString(LogicUtils.TransformVector3ByTeam(position, team));
    }

    /// <summary>Null, and an error log, for an unreadable text. Its times count back from <paramref name="curTime"/>.</summary>
    public static ReEnterArmieStatu? Parse(long curTime, string strArmyStatu)
    {
        try
        {
            string[] fields = strArmyStatu.Split('#'), move = fields[5].Split(','), life = fields[6].Split(',');
            return new ReEnterArmieStatu((BattleTeam)int.Parse(move[0]), int.Parse(fields[0]), fields[1], fields[2],
                (ArmySignType)int.Parse(fields[3]), SyncPlayData.CreateExtParams(fields[4]),
                curTime - long.Parse(move[2]), LogicUtils.StringToVector3(move[1]),
                curTime - long.Parse(move[4]), LogicUtils.StringToVector3(move[3]), life[0] == "1", int.Parse(life[1]),
                int.Parse(life.ElementAtOrDefault(2) ?? life[1]),
                LogicUtils.StringToVector3(life.ElementAtOrDefault(3) ?? move[3]));
        }
        catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
        {
            Log.Error($"strArmyStatu:{strArmyStatu}\n{error.Message}");
            return null;
        }
    }
}
