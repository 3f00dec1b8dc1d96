namespace BattleLogic;

/// <summary>When a skill is issued, at whom, and how it looks. An empty effect or sound means none.</summary>
public sealed class SkillBase
{
    private const string DefaultSound = "BuildOut/Sounds/Skill/80";

    public int ID;
    public int Lv;

    /// <summary>The caster plays its issue clip, and the skill waits for that clip's event.</summary>
    public bool IsNeedAction;
    public string Name = "";
    public string Desc = "";
    public string sIssueEffect = "";
    public string sIssueSound = "";
    public string sRailEffect = "";
    public string sRailSound = "";
    public BuffAnchor EarlyWarningAnchor;
    public string sSufferAim = "";
    public string sSufferEffect = "";
    public string sSufferSound = "";
    public string sIcon = "";
    public List<string> Sounds = [];
    public SkillCameraType CameraType;

    /// <summary>The selectors and filters of its targets, each with its parameter.</summary>
    public Dictionary<SkillTargets, string> SkillTargets = [];
    public TargetPriority TargetPriority;
    public bool IsNeedTarget;
    public float Radius;
    public float RangeLimit;

    /// <summary>0 is no limit; -1 is as many as the caster has flags.</summary>
    public int MaxTargetsNumber;

    /// <summary>How many of the selected targets are spared; -1 for none.</summary>
    public int LeaveArmyNumber = -1;
    public int SummonCount;
    public float PreDuration;

    /// <summary>The seconds between a field skill's affects; 0 for a single one.</summary>
    public float AffectCycle;
    public float MaxCoolDownTime;

    /// <summary>The skill starts ready instead of waiting a whole cooldown.</summary>
    public bool IsResetCDFirst;
    public float Duration;
    public SkillDurationType DurationType;
    public float DurationGrowRate;
    public SkillBaseType type;
    public AttackBallistic SkillBallistic;
    public string SkillBallisticParameter = "";
    public string TargetsAffects = "";
    public string TargetsAffectsParma = "";
    public string SkillExtParams = "";
    public EffectControllerType EffectControllerType;
    public SkillTrigger SkillTrigger;
    public string TriggerParameter = "";
    public SkillIndicatorType IndicatorType = SkillIndicatorType.Sector;
    public string IndicatorParameter = "30";

    /// <summary>The seconds for which a target is warned before the affects land.</summary>
    public float EarlyWarningTime { get; set; }

    public string EarlyWarningEffect { get; set; } = "";

    /// <summary>Null, and a log, when the targets and their parameters do not pair up.</summary>
    internal static SkillBase? Read(int id, int level, RecordReader record)
    {
        var skill = new SkillBase { ID = id, Lv = level };
        skill.ReadIssue(record);
        if (!skill.ReadTargets(record))
            return null;
        skill.ReadTimes(record);
        skill.ReadPresentation(record);
        return skill;
    }

    internal SkillBase Copy()
    {
        var copy = (SkillBase)MemberwiseClone();
        copy.SkillTargets = new(SkillTargets);
        return copy;
    }

    private static string Or(string text, string none) => text == "0" ? none : text;

    private void ReadIssue(RecordReader record)
    {
        IsNeedAction = record.IsOne("needAction");
        Name = record.Text("name");
        Desc = record.Text("desc");
        SkillTrigger = (SkillTrigger)record.Int("skill_trigger");
        TriggerParameter = record.Text("trigger_parameter");
        CameraType = (SkillCameraType)record.Int("camera_type");
        type = (SkillBaseType)record.Int("skill_type");
        SkillBallistic = (AttackBallistic)record.Int("ballistic");
        SkillBallisticParameter = record.Text("ballistic_parameter");
        EffectControllerType = (EffectControllerType)record.Int("skill_controller");
        TargetsAffects = record.Text("target_affects");
        TargetsAffectsParma = record.Text("base_dps_target");
        SkillExtParams = record.Text("skill_ext_param");
        foreach (string item in record.Pieces("skill_ext_param").Where(item => item.StartsWith('2')))
            LeaveArmyNumber = RecordReader.ParseInt(item.Split('#').ElementAtOrDefault(1), "skill_ext_param");
    }

    private bool ReadTargets(RecordReader record)
    {
        var targets = record.IntPieces("skill_targets");
        string[] parameters = record.Pieces("targets_params");
        if (targets.Count != parameters.Length)
        {
            Log.Error($"技能目标Or参数配置错误，ID:{ID} {record.Text("skill_targets")}/       {record.Text("targets_params")}");
            return false;
        }

        foreach (var (target, parameter) in targets.Zip(parameters))
        {
            if (!SkillTargets.TryAdd((SkillTargets)target, parameter))
                throw new FormatException($"\"skill_targets\" lists {target} twice");
        }

        TargetPriority = (TargetPriority)record.Int("target_priority");
        IsNeedTarget = record.IsOne("needTarget");
        Radius = record.Float("radius");
        RangeLimit = record.Float("range");
        MaxTargetsNumber = record.Int("max_tar");
        SummonCount = record.Int("summon_count");
        return true;
    }

    private void ReadTimes(RecordReader record)
    {
        PreDuration = record.Float("pre_duration");
        Duration = record.Float("duration");
        DurationType = SkillInfo.GetSkillDurationType(Duration);
        DurationGrowRate = record.Float("duration_grow_rate");
        if (record.Text("cool").Split(',') is not [var seconds, var waitsFirst, ..])
            throw new FormatException("\"cool\" needs two parts");
        MaxCoolDownTime = RecordReader.ParseFloat(seconds, "cool");
        IsResetCDFirst = waitsFirst == "0";
        AffectCycle = record.Float("affect_cysle");
    }

    private void ReadPresentation(RecordReader record)
    {
        sIssueEffect = Or(record.Text("issue_effect").Trim(), "");
        sIssueSound = Or(record.Text("issue_sound"), "");
        sRailEffect = Or(record.Text("rail_effect").Trim(), DataDef.kNullEffect);
        sRailSound = Or(record.Text("rail_sound"), "");
        EarlyWarningTime = record.Float("earlyWarningTime");
        EarlyWarningEffect = Or(record.Text("earlyWarningEffect").Trim(), "");
        if (record.HasText("earlyWarningAnchor"))
            EarlyWarningAnchor = (BuffAnchor)record.Int("earlyWarningAnchor");
        sSufferAim = record.Text("suffer_anim").Trim();
        sSufferEffect = Or(record.Text("suffer_effect").Trim(), "");
        sSufferSound = Or(record.Text("suffer_sound"), "");
        sIcon = record.Text("icon");
        Sounds = [.. record.Pieces("sound").Select(sound => Or(sound, DefaultSound))];
    }
}
