namespace BattleLogic;

public static class SkillSystem
{
    /// <summary>The skill's description with its placeholders filled in; null for a skill that has none.</summary>
    public static string? CompoundSkillDescription(string name, int hp, int atk, SkillInfo? info)
    {
        if (info?.skBase is not { } skill)
            return null;
        bool summons = skill.type == SkillBaseType.SummonUnit;
        if (info.SkillAffects.Count == 0 && !summons)
            return skill.Desc;

        string text = skill.Desc
            .Replace("#radius#", ValueText.Of(skill.Radius))
            .Replace("#cool", ValueText.Of(skill.MaxCoolDownTime))
            .Replace("#trigger_parameter", skill.TriggerParameter);
        if (summons)
            return text;
        float duration = info.SkillAffects[0].duration;
        return text.Replace("#duration", ValueText.Of(duration != 0 ? duration : skill.Duration));
    }
}
