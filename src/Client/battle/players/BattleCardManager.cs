namespace BattleLogic;

/// <summary>What a battle knows of the cards that may be played in it.</summary>
public sealed class BattleCardManager
{
    private Dictionary<(int Id, int Level), SkillInfo>? _skillPool;

    private BattleCardManager() { }

    public static BattleCardManager inst => World.Single<BattleCardManager>();

    /// <summary>Skills without a base record cannot be issued and are left out.</summary>
    public void AddSkills(IEnumerable<SkillInfo> skills)
    {
        _skillPool ??= [];
        foreach (var skill in skills.Where(skill => skill.skBase != null))
            _skillPool.TryAdd((skill.ID, skill.Lv), skill);
    }

    public SkillInfo? GetSkillInfo(int skId, int skLv)
    {
        if (skId == 0)
            return null;
        if (_skillPool != null && _skillPool.TryGetValue((skId, skLv), out var skill))
            return skill;
        Log.Error(_skillPool == null ? "未设置技能池！" : $"没有找到此技能：skId:{skId}, skLv:{skLv}");
        return null;
    }
}
