namespace BattleLogic;

/// <summary>Which rule skill a player cast, and where its effect starts. It travels as "x;y;z&amp;id;level".</summary>
public sealed record CasterExtParamForRulSkill(Vector3 effectBeginPos, int skId, int skLv)
{
    public static CasterExtParamForRulSkill? Deserialize(NetCasterData casterData)
    {
        if (casterData.GetCustomData(CasterExtParamType.ForRuleSkill)?.Split('&') is [var position, var skill, ..]
            && LogicUtils.ExplodeStringToInt(skill, ";") is [var id, var level, ..])
        {
            return new CasterExtParamForRulSkill(LogicUtils.StringToVector3(position), id, level);
        }

        Log.Warning("没有找到规则系技能的施法者额外参数！");
        return null;
    }
}
