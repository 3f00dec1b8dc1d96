using System.Globalization;

namespace BattleLogic;

/// <summary>One unit of a running battle, with the move that it is making or made last.</summary>
public sealed class ReEnterArmieStatu
{
    /// <summary>The team from whose side the positions are given.</summary>
    public BattleTeam moveAgentTeam;

    public int bid, hp;
    public string ext = "", prid = "";
    public ArmySignType signType;
    public Dictionary<SyncPlayExtParamType, string>? extParams;
    public long beginTime, destTime;
    public Vector3 beginPos, destPos;
    public bool isRevived;

    /// <summary>Reads "bid#ext#prid#sign#params#team,from,ms ago,to,ms ago#revived,hp"; null for anything else.</summary>
    public static ReEnterArmieStatu? Parse(long curTime, string strArmyStatu)
    {
        try
        {
            if (strArmyStatu.Split('#') is not [var bid, var ext, var prid, var sign, var parameters, var move, var life]
                || move.Split(',') is not [var team, var from, var sinceBegin, var to, var sinceEnd]
                || life.Split(',') is not [var revived, var hp])
                throw new FormatException("A field is missing.");

            return new ReEnterArmieStatu
            {
                bid = Whole(bid), ext = ext, prid = prid, signType = (ArmySignType)Whole(sign),
                extParams = SyncPlayData.CreateExtParams(parameters), moveAgentTeam = (BattleTeam)Whole(team),
                beginPos = LogicUtils.StringToVector3(from), beginTime = curTime - Whole(sinceBegin),
                destPos = LogicUtils.StringToVector3(to), destTime = curTime - Whole(sinceEnd),
                isRevived = revived == "1", hp = Whole(hp),
            };
        }
        catch (Exception problem) when (problem is FormatException or OverflowException)
        {
            Log.Error("strArmyStatu:" + strArmyStatu);
            Log.Error(problem.Message);
            return null;
        }

        static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    public Vector3 PositionAt(long serverTime) =>
        beginTime < destTime ? Maths.Lerp(beginPos, destPos, (float)(serverTime - beginTime) / (destTime - beginTime)) : destPos;
}
