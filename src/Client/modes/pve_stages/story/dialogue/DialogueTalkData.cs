namespace Arvenhold.Client.Modes;

/// <summary>
/// An answer that the opener of a dialogue offers. The parameter of the chosen one goes to the finish callback.
/// </summary>
public sealed record DialogOptionInfo(string OptionContent, string OptionClickParam);

/// <summary>One line of a story dialogue: who speaks, from where, and what may be answered.</summary>
public sealed class DialogueTalkData
{
    /// <summary>As a name or a head, it stands for the player's own.</summary>
    public const string Self = "#self";

    public string TalkID = "";

    /// <summary>Its place in the dialogue, from 1.</summary>
    public int SortId;

    public string TalkerName = "", TalkeHead = "";
    public HeadPos HeadPos;
    public bool IsHeadTurnOver;
    public string Content = "", BackGround = "";
    public TalkerNamePos TalkerNamePos;
    public string TalkerAnimation = "";
    public TalkerCameraFocuse TalkerCameraFocuse;

    /// <summary>If the dialogue ends here, the battle's camera goes back to the middle.</summary>
    public bool IsRestCameraPos;

    /// <summary>The heads that leave before this talk.</summary>
    public List<HeadPos> ClearHeadPos = [];

    public DialogueTalkOptionType CurOptionType;

    /// <summary>The answers that carry the story on, and those that close the dialogue.</summary>
    public List<string> CheckYesList = [], CheckNoList = [];

    public static List<DialogueTalkData> GetDataListFromRst(List<object?>? rstList) =>
        [.. (rstList ?? []).Select(GetDataFromRst).OfType<DialogueTalkData>()];

    public static DialogueTalkData? GetDataFromRst(object? rst)
    {
        if (rst is not MessageMap dic)
            return null;
        var talk = new DialogueTalkData
        {
            TalkID = dic.TryGetValue<string>("id"),
            SortId = dic.TryGetValue<int>("sort_id"),
            TalkerName = dic.TryGetValue<string>("talker_name"),
            TalkeHead = dic.TryGetValue<string>("talker_head"),
            HeadPos = (HeadPos)dic.TryGetValue<int>("head_pos"),
            IsHeadTurnOver = dic.TryGetValue<int>("head_img_turn_over") != 0,
            Content = dic.TryGetValue<string>("talk_content"),
            BackGround = dic.TryGetValue<string>("background"),
            TalkerNamePos = (TalkerNamePos)dic.TryGetValue<int>("talker_name_pos"),
            TalkerAnimation = dic.TryGetValue<string>("animation"),
            TalkerCameraFocuse = (TalkerCameraFocuse)dic.TryGetValue<int>("camera_focus_target"),
            IsRestCameraPos = dic.TryGetValue<int>("is_reset_camera") != 0,
            ClearHeadPos = [.. Pieces("clear_head_pos").Where(piece => piece != "").Select(SlotOf)],
            CurOptionType = (DialogueTalkOptionType)dic.TryGetValue<int>("talk_option_type"),
            CheckYesList = Pieces("check_yes_options"),
            CheckNoList = Pieces("check_no_options"),
        };
        if (talk.SortId == 0)
            Log.Error("the dialogue talk id = 0 is error!!  the dialogue talk id  = " + talk.TalkID);
        return talk;

        List<string> Pieces(string key) => dic.TryGetValue<string>(key) is { Length: > 0 } text ? [.. text.Split('#')] : [];

        static HeadPos SlotOf(string piece) => int.TryParse(piece, out int slot) ? (HeadPos)slot : HeadPos.None;
    }
}
