namespace Arvenhold.Client.Progress;

public enum GuideType { Talk, Click, TalkAndClick, Drag, TalkAndDrag }

/// <summary>One step of a guide.</summary>
public sealed class GuideData
{
    public int Id;
    public int GuideId;

    /// <summary>Counts from 0 within the guide.</summary>
    public int StepId;

    public int SystemId;
    public bool IsShowMask;
    public GuideType GuideType;
    public bool IsDirectNextStep;

    /// <summary>The talker's picture; "0" for none.</summary>
    public string Talker_head;

    public string Head_pos;
    public string TalkContent;
    public Vector2 Talk_Pos;

    /// <summary>The name of the object, tagged "MarkObject", that the player is to click.</summary>
    public string ClickBtnName;

    public bool IsShowSkipBtn;
    public string AudioName;
    public bool HadSkip;

    /// <summary>The arrow's position, rotation and size, as "x,y,z;x,y,z;x,y,z"; "0" for none.</summary>
    public string ArrowTransInfo;

    /// <exception cref="FormatException">A required key is missing, or a value does not fit.</exception>
    public GuideData(object? data)
    {
        var step = new RecordReader(data);
        Id = step.Int("id");
        GuideId = step.Int("guide_id");
        StepId = step.Int("step_id");
        SystemId = step.Int("system_id");
        IsShowMask = step.IsOne("is_show_mask");
        GuideType = (GuideType)step.Int("guide_type");
        IsDirectNextStep = step.IsOne("is_direct_next_step");
        Talker_head = step.Text("talker_head");
        Head_pos = step.Text("head_pos");
        TalkContent = step.Text("talk_content");
        Talk_Pos = step.IntPieces("talk_pos") is [var x, var y, ..] ? new Vector2(x, y) : Vector2.Zero;
        ClickBtnName = step.Text("click_obj_name");
        IsShowSkipBtn = step.IsOne("is_show_skip_btn");
        AudioName = step.Text("audio", "");
        HadSkip = step.Text("had_skip", "0") == "1";
        ArrowTransInfo = step.Text("arrow_transform");
    }

    /// <summary>The step whose end finishes the guide. A guide may leave out steps that no screen asks for.</summary>
    public static int LastStepOf(Dictionary<int, GuideData> steps) => steps.Keys.DefaultIfEmpty(-1).Max();
}
