namespace BattleLogic;

/// <summary>One event of a battle's script: when it happens, what is said, and what it does.</summary>
public sealed class BattleEventData
{
    public string id = "0";
    public BattleEventTrigger mTrigger;
    public string mTriggerParam = "";
    public BattleEvent mEvent;
    public string mEventParam = "0";
    public bool mIsAutoShowStory, mIsCanSkipStory, mIsPauseStory, mIsAnimIgnoreTimeScale;

    /// <summary>In the battle's time, from taking the turn to the dialogue.</summary>
    public float mDelayTime;

    public string mDialogueTalkId = "0";

    public bool mIsTriggered;

    /// <summary>The trigger's parameter, read once: it is tested at every blow. Of monsters or cards.</summary>
    public int[] TriggerIds { get; private init; } = [];

    /// <summary>Of the life that is left. Null for a trigger that asks for none.</summary>
    public float? TriggerPercent { get; private init; }

    public bool HasDialogue => mDialogueTalkId is not ("" or "0");

    /// <summary>Null, and logged, for an entry that cannot be read.</summary>
    public static BattleEventData? Parse(MessageMap entry)
    {
        try
        {
            return Read(new RecordReader(entry));
        }
        catch (FormatException problem)
        {
            Log.Error("战斗剧情解析失败: " + problem.Message);
            return null;
        }
    }

    private static BattleEventData Read(RecordReader entry)
    {
        var trigger = (BattleEventTrigger)entry.Int("trigger_type", 0);
        string parameter = entry.Text("trigger_param", "");
        bool asksForNothing = trigger is BattleEventTrigger.OnBattleStarted
            or BattleEventTrigger.OnLocalDamaged or BattleEventTrigger.OnOpponentDamaged
            or BattleEventTrigger.OnLocalAnyIssueSkill or BattleEventTrigger.OnOpponentAnyIssueSkill;
        string[] parts = asksForNothing ? [] : parameter.Split(';', StringSplitOptions.RemoveEmptyEntries);
        bool hasPercent = parts.Length > 0
            && trigger is BattleEventTrigger.OnLocalAnyHpBelow or BattleEventTrigger.OnOpponentAnyHpBelow
            or BattleEventTrigger.OnSpecialMonsterHpBelow or BattleEventTrigger.OnPlayerCrystalDamaged;
        if (trigger == BattleEventTrigger.OnSpecialMonsterHpBelow && parts.Length != 2)
            throw new FormatException("参数设置不正确：" + parameter);
        return new BattleEventData
        {
            id = entry.Text("id", "0"),
            mTrigger = trigger,
            mTriggerParam = parameter,
            TriggerIds = Array.ConvertAll(hasPercent ? parts[..^1] : parts, part => RecordReader.ParseInt(part, "trigger_param")),
            TriggerPercent = hasPercent ? RecordReader.ParseFloat(parts[^1], "trigger_param") : null,
            mEvent = (BattleEvent)entry.Int("event_type", 0),
            mEventParam = entry.Text("event_param", "0"),
            mIsAutoShowStory = entry.Int("is_auto_show_dialogue", 1) == 1,
            mIsCanSkipStory = entry.Int("is_can_skip_dialogue", 1) == 1,
            mIsPauseStory = entry.Int("is_pause_battle", 1) == 1,
            mIsAnimIgnoreTimeScale = entry.Int("is_animIgnoreTimeScale", 0) == 1,
            mDelayTime = entry.Float("delay_time", 0),
            mDialogueTalkId = entry.Text("story_dialogue_id", "0"),
        };
    }
}
