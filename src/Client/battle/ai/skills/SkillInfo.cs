namespace BattleLogic;

/// <summary>A skill at one level, as the server describes it. Units hold clones, so that each has its own cooldown.</summary>
public sealed class SkillInfo
{
    public int ID;
    public int Lv;

    /// <summary>Shared by all clones. A skill without it can be neither issued nor described.</summary>
    public SkillBase? skBase;
    public IReadOnlyList<SkillAffect> SkillAffects = [];

    /// <summary>One text an affect, for display only.</summary>
    public IReadOnlyList<string> AffectsGrow = [];
    public float CooldownTimer;
    public SkillCDType cdType;
    public bool IsNeutralSkill;

    /// <summary>The enemy who has put the skill on its holder, such as a fire that spreads. What it does is his doing.</summary>
    public NetCasterData? PlantedBy;

    public SkillInfo() { }

    /// <summary>Anything but a dictionary with entries gives an empty skill. A malformed affect is logged and left out.</summary>
    /// <exception cref="FormatException">A key of the skill or of its base record is missing or malformed.</exception>
    public SkillInfo(object? netSkill)
    {
        if (netSkill is not MessageMap { Count: > 0 } map)
            return;

        var record = new RecordReader(map);
        ID = record.Int("id");
        Lv = record.Int("lv");
        IsNeutralSkill = ValueText.Of(ID).StartsWith('5');
        skBase = deserializePassiveSkBaseForDic(ID, Lv, record.Record("dicSkBase").Map);
        SkillAffects =
            [.. record.List("arrTargetAffects").Select(list => DeserializeSkillAffect(skBase, list)).OfType<SkillAffect>()];
        AffectsGrow = [.. record.List("arrTargetAffectsRelValueGrow").Select(grow => ValueText.Of(grow))];
        if (skBase == null)
            return;

        cdType = skBase.MaxCoolDownTime switch
        {
            -1 => SkillCDType.Once,
            -2 => SkillCDType.OnceAtEveryAlive,
            _ => SkillCDType.Normal,
        };
        CooldownTimer = skBase.IsResetCDFirst ? 0 : Math.Max(0, skBase.MaxCoolDownTime);
    }

    /// <summary>The base record of a skill in a battle, whose pool keeps no skill without one.</summary>
    public SkillBase Base => skBase!;

    /// <summary>For scripts only.</summary>
    public static SkillAffect? GetAffectById(int affectId, IEnumerable<SkillAffect> affects) =>
        affects.FirstOrDefault(affect => affect.id == affectId);

    public static SkillDurationType GetSkillDurationType(float duration) =>
        duration > 0 ? SkillDurationType.Normal : (SkillDurationType)(int)duration;

    public static SkillBase? deserializePassiveSkBaseForDic(int skId, int skLv, MessageMap dicSkBase)
    {
        if (skId != 0)
            return SkillBase.Read(skId, skLv, new RecordReader(dicSkBase));
        Log.Error("error！ skill id:" + skId);
        return null;
    }

    public static SkillAffect? DeserializeSkillAffect(SkillBase? skBase, object? list)
    {
        try
        {
            return SkillAffect.Read(list as List<object?> ?? []);
        }
        catch (FormatException error)
        {
            Log.Error($"ERROR! 解析技能信息失败，技能信息：{MessageJson.Write(list)}，错误信息：{error.Message}", error);
            return null;
        }
    }

    public SkillInfo Clone() => new()
    {
        ID = ID,
        Lv = Lv,
        skBase = skBase,
        SkillAffects = SkillAffects,
        AffectsGrow = AffectsGrow,
        CooldownTimer = CooldownTimer,
        cdType = cdType,
    };

    public void RefreshCooldown(float value) => CooldownTimer = value;

    /// <summary>
    /// A base record that may be edited: it is this clone's alone, so no other holder of the skill sees a change.
    /// </summary>
    public SkillBase OwnBase() => skBase = Base.Copy();

    /// <summary>Changes one affect for this clone alone.</summary>
    public void SetAffectParam(int index, string affectParam) =>
        SkillAffects = [.. SkillAffects.Select((affect, i) => i == index ? affect.With(affectParam) : affect)];
}
