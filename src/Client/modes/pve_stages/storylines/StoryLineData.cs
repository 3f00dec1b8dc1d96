using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>
/// Also the state of a mark in a location's row of people, where <see cref="None"/> is someone without a story.
/// </summary>
public enum StoryLineState { Available, InProgress, Achieve, Finish, None }

/// <summary>What a step of a story line asks for.</summary>
public enum StoryLineEvent { None, BuyCard, BuyBox, Battle, WinBattle, LvUpCard, AwakeCard, OpenBox, ToCity, MultiLine,
    SubmitRes }

/// <summary>
/// A chain of steps that is received at one location and submitted at another. It brings its dialogues along. For scripts only.
/// </summary>
public sealed class StoryLineData
{
    public string SLID = "", get_location = "", submit_location = "";

    /// <summary>"0" for a side story.</summary>
    public string Chapter_id = "";

    public List<string> NextStoryLinesList = [];
    public StoryLineState State;
    public string Desc = "", Icon = "", NPCName = "";
    public int ShowFinalAwardIndex;
    public bool IsToMapAfterFinish;
    public List<DialogueTalkData> TalkStoryInBeginList = [], FinishStoryList = [], NotFinishStoryList = [],
        SubmitSLStoryList = [];
    public List<StoryLineStepData> StepList = [];
    public List<ResData> AwardList = [];

    /// <exception cref="FormatException">A key is missing or does not fit.</exception>
    public static StoryLineData GetDataFromRst(object? rst)
    {
        var line = new RecordReader(rst);
        var content = line.Record("storyLineInfo");
        var info = content.Record("info");
        return new()
        {
            SLID = line.Text("StoryLineId"),
            get_location = info.Text("get_location_id"),
            submit_location = info.Text("submit_location_id"),
            Chapter_id = info.Text("chapter_id"),
            NextStoryLinesList = info.Text("next_storyLines") is { Length: > 0 } next ? [.. next.Split(';')] : [],
            State = (StoryLineState)line.Int("state"),
            Desc = info.Text("desc"),
            Icon = info.Text("icon"),
            NPCName = info.Text("npc_name"),
            ShowFinalAwardIndex = info.Int("final_award_show_index"),
            IsToMapAfterFinish = info.Int("to_map_after_finish") != 0,
            TalkStoryInBeginList = Talks("talkStoryInBeginList"),
            FinishStoryList = Talks("finishStoryList"),
            NotFinishStoryList = Talks("notFinishStoryList"),
            SubmitSLStoryList = Talks("submitStoryList"),
            StepList = [.. (line.Present("storyLineData") as List<object?> ?? []).Select(StoryLineStepData.GetDataFromRst)
                .OfType<StoryLineStepData>()],
            AwardList = MissionData.Awards(content.Present("AwardList")),
        };

        List<DialogueTalkData> Talks(string key) => DialogueTalkData.GetDataListFromRst(content[key] as List<object?>);
    }
}

/// <param name="EventParam">For a battle or a journey, the id of the battle or the location, up to the first '_'.</param>
public sealed record StoryLineStepData(
    string SLID, int Step_id, BattleEventTrigger EventTrigger, string TriggerParam, StoryLineEvent StoryLineEvent,
    string EventParam,
    bool IsAchieve)
{
    public static StoryLineStepData? GetDataFromRst(object? rst)
    {
        if (rst is not MessageMap)
            return null;
        var step = new RecordReader(rst).Record("storyLine");
        return new(
            step.Text("sl_id"), step.Int("step_id"), (BattleEventTrigger)step.Int("trigger_type"), step.Text("trigger_param"),
            (StoryLineEvent)step.Int("event_type"), step.Text("event_param"), new RecordReader(rst).IsOne("isAchieve"));
    }
}

/// <summary>The heading of a part of a chapter. For scripts only.</summary>
public sealed record SubChapterData(
    string SubChapterID, string SubChapterTitle, string SubChapterOrderTitle, string SubChapterContent)
{
    public static SubChapterData Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("id", "0"), dic.TryGetValue<string>("title"),
        dic.TryGetValue<string>("order_title"), dic.TryGetValue<string>("content"));
}
