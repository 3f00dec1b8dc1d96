namespace BattleLogic;

/// <summary>
/// Which rule skill a player cast, and where its effect starts. It travels as "x;y;z&amp;id;level", as the sender's team sees the
/// field.
/// </summary>
public sealed record CasterExtParamForRulSkill(Vector3 effectBeginPos, int skId, int skLv)
{
    public static CasterExtParamForRulSkill? Deserialize(NetCasterData casterData)
    {
        if (casterData.GetCustomData(CasterExtParamType.ForRuleSkill)?.Split('&') is [var position, var skill, ..]
            && LogicUtils.ExplodeStringToInt(skill, ";") is [var id, var level, ..])
        {
            var place = LogicUtils.StringToVector3(position);
            bool isSeenBy = int.TryParse(casterData.GetCustomData(CasterExtParamType.ForSenderTeam), out int team);
            return new CasterExtParamForRulSkill(
                isSeenBy ? LogicUtils.TransformVector3ByTeam(place, (BattleTeam)team) : place, id, level);
        }

        Log.Warning("没有找到规则系技能的施法者额外参数！");
        return null;
    }
}
