namespace Arvenhold.LocalServer;

/// <summary>When a guide is given to a player without any code asking for it.</summary>
public enum GuideOccasion { Never, Enrolment, Graduation }

/// <summary>One guide of <c>content/guides</c>.</summary>
public sealed class Guide
{
    private enum StepType { Talk, Click, TalkAndClick, Drag, TalkAndDrag }

    private readonly List<MessageMap> _steps;

    internal Guide(Node entry)
    {
        Id = entry["id"].AsInt(min: 1);
        Unlock = entry["unlock"];
        Number = entry.Int("number", Id);
        Occasion = entry.Has("givenAt") ? entry["givenAt"].AsEnum<GuideOccasion>() : GuideOccasion.Never;
        var steps = entry["steps"].Items;
        if (steps.Count == 0 || steps[^1].Bool("next", false))
            throw entry["steps"].Error("must end with a step that nothing follows");
        if (steps.Zip(steps.Skip(1)).Any(pair => pair.First.Int("step") >= pair.Second.Int("step")))
            throw entry["steps"].Error("must be in the order of their numbers");
        _steps = [.. steps.Select(Read)];
    }

    public int Id { get; }

    /// <summary>What screens ask for it by: its id, unless it shares a number with a guide of another time.</summary>
    public int Number { get; }

    public GuideOccasion Occasion { get; }

    /// <summary>The notice that announces a special guide; absent for any other.</summary>
    public Node Unlock { get; }

    public IEnumerable<object?> Steps(Language language) => _steps.Select(step => LocalText.Resolve(step, language));

    private MessageMap Read(Node step)
    {
        var type = (step.Has("text"), step.Has("click"), step.Bool("drag", false)) switch
        {
            (true, false, false) => StepType.Talk,
            (false, true, false) => StepType.Click,
            (true, true, false) => StepType.TalkAndClick,
            (false, false, true) => StepType.Drag,
            (true, false, true) => StepType.TalkAndDrag,
            _ => throw step.Error("needs a text, a click or a drag, and not both of the last two"),
        };
        int number = step["step"].AsInt(0, 99);
        return new()
        {
            ["id"] = Id * 100 + number, ["guide_id"] = Number, ["step_id"] = number, ["system_id"] = 0,
            ["guide_type"] = (int)type,
            ["is_show_mask"] = Flag("mask"), ["is_direct_next_step"] = Flag("next"),
            ["had_skip"] = Flag("skip"), ["is_show_skip_btn"] = Flag("skip"),
            ["talker_head"] = step.Text("talker", "0"), ["head_pos"] = "0", ["audio"] = step.Text("audio", ""),
            ["talk_content"] = step.Has("text") ? step.LocalText("text") : "",
            ["talk_pos"] = step.Has("at") ? step.LocalText("at") : "0;0",
            ["click_obj_name"] = step.Text("click", ""), ["arrow_transform"] = step.Text("arrow", "0"),
        };

        string Flag(string key) => step.Bool(key, false) ? "1" : "0";
    }
}
