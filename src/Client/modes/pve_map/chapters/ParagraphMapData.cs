namespace Arvenhold.Client.Modes;

/// <summary>The state of a chapter, which the code calls a paragraph.</summary>
public enum ParagraphState { None, Locked, InDoingProgress, Finish }

/// <summary>A chapter on the world map. The chapter dialog changes it in place.</summary>
public sealed class ParagraphMapData
{
    public int IndexInAllChapter;
    public string ParagraphId = "";
    public int StarNumber;
    public ParagraphState ParagraphState;
    public string OrderTitle = "", Title = "", Desc = "";

    /// <summary>An award has been reached and not collected.</summary>
    public bool IsNeedGetAwardTip;

    public int TotalProgressValue;
    public Vector3 PosInMap;

    /// <summary>The middle of its country. Its plate may stand beside that, to leave the towns in view.</summary>
    public Vector3 MiddleInMap;

    public static ParagraphMapData Parse(int dataIndex, MessageMap? dic) => new()
    {
        IndexInAllChapter = dataIndex,
        ParagraphId = dic.TryGetValue<string>("paragraphId"),
        StarNumber = dic.TryGetValue<int>("star"),
        ParagraphState = (ParagraphState)dic.TryGetValue<int>("state"),
        OrderTitle = dic.TryGetValue<string>("order"),
        Title = dic.TryGetValue<string>("title"),
        Desc = dic.TryGetValue<string>("content"),
        IsNeedGetAwardTip = dic.TryGetValue<bool>("isNeedGetAwardTip"),
        TotalProgressValue = dic.TryGetValue<int>("progressTotalValue"),
        PosInMap = LogicUtils.StringToVector3(dic.TryGetValue<string>("posInMap", "0;0;0")),
        MiddleInMap = LogicUtils.StringToVector3(
            dic.TryGetValue<string>("middleInMap", dic.TryGetValue<string>("posInMap", "0;0;0"))),
    };

    public static List<ParagraphMapData> ParseArray(object? list) =>
        [.. (list as List<object?> ?? []).Select((element, index) => Parse(index, element as MessageMap))];
}

/// <summary>The icon and the words for a chapter's state.</summary>
public static class ParagraphStateLocalInfo
{
    /// <summary>The sprites' names, the same in the map's atlas and the dialog's.</summary>
    public static readonly Dictionary<ParagraphState, string> IconPathDic = new()
    {
        [ParagraphState.Locked] = "MapIcon_1",
        [ParagraphState.InDoingProgress] = "MapIcon_2",
        [ParagraphState.Finish] = "MapIcon_3",
    };

    public static readonly Dictionary<ParagraphState, ZrLanguageKey<LangDicPveMainScene>> TipDic = new()
    {
        [ParagraphState.Locked] = LangDicPveMainScene.paragraphLocked,
        [ParagraphState.InDoingProgress] = LangDicPveMainScene.paragraphInprogress,
        [ParagraphState.Finish] = LangDicPveMainScene.paragraphFinish,
    };

    /// <returns>A sprite's name and a finished text; both empty for no state.</returns>
    public static (string Icon, string Tip) Of(ParagraphState state, bool canUnlock) =>
        state == ParagraphState.Locked && canUnlock
            ? ("MapIcon_4", LangDicPveMainScene.paragraphCanUnlock.value)
            : (IconPathDic.GetValueOrDefault(state, ""), TipDic.GetValueOrDefault(state)?.value ?? "");
}
