namespace Arvenhold.LocalServer;

/// <summary>
/// When a mission's dialogue is played. In lower case, each follows the mission's id and a point in the dialogue's name.
/// </summary>
public enum Cue { Offer, Again, HandIn, Thanks }

/// <summary>One line. Nobody speaks it when it is the storyteller's.</summary>
/// <param name="Who">Of the cast; null for the player and the storyteller.</param>
/// <param name="Yes">Answers that carry the story on.</param>
/// <param name="No">Answers that leave it for later.</param>
public sealed record Talk(
    Character? Who, HeadPos Side, TalkerCameraFocuse Camera, LocalText Says,
    IReadOnlyList<LocalText> Yes, IReadOnlyList<LocalText> No)
{
    public bool HasAnswers => Yes.Count + No.Count > 0;
}

/// <param name="Scene">The backdrop; empty for none.</param>
public sealed record Dialogue(string Id, string Scene, IReadOnlyList<Talk> Talks)
{
    /// <param name="sortId">From 1.</param>
    public MessageMap TalkToMessage(int sortId, Language language)
    {
        var talk = Talks[sortId - 1];
        string self = talk.Side == HeadPos.None ? "" : "#self";
        return new()
        {
            ["id"] = $"{Id}.{sortId}",
            ["sort_id"] = sortId,
            ["talker_name"] = talk.Who?.Name[language] ?? self,
            ["talker_head"] = talk.Who?.Id ?? self,
            ["head_pos"] = (int)talk.Side,
            ["talker_name_pos"] = (int)talk.Side,
            ["talk_content"] = talk.Says[language],
            ["background"] = Scene,
            ["camera_focus_target"] = (int)talk.Camera,
            ["is_reset_camera"] = 1,
            ["clear_head_pos"] = sortId == 1 || talk.Side == HeadPos.None ? "0#1#2" : "",
            ["talk_option_type"] = (int)(talk.HasAnswers ? DialogueTalkOptionType.Submit : DialogueTalkOptionType.None),
            ["check_yes_options"] = string.Join('#', talk.Yes.Select(answer => answer[language])),
            ["check_no_options"] = string.Join('#', talk.No.Select(answer => answer[language])),
        };
    }

    public List<object?> ToMessage(Language language, int from = 1, int most = int.MaxValue) =>
        [.. Enumerable.Range(1, Talks.Count).Where(sortId => sortId >= from).Take(most)
            .Select(sortId => TalkToMessage(sortId, language))];
}

/// <summary>Every dialogue of the story, from the files in content/story/dialogues.</summary>
[Module("main.logic_dialogue")]
public sealed class Dialogues
{
    /// <summary>What the client takes for no dialogue.</summary>
    public const string None = "0";

    private const int TalksOnAPage = 4, MostTalks = 6;

    private readonly Dictionary<string, Dialogue> _byId = [];
    private readonly Campaign _campaign;

    public Dialogues(Campaign campaign)
    {
        _campaign = campaign;
        foreach (var entry in Content.LoadFolder("story/dialogues").SelectMany(file => file.Entries))
        {
            if (!_byId.TryAdd(entry.Key, Read(entry)))
                throw entry.Error("is given in another file too");
        }
    }

    public IReadOnlyCollection<Dialogue> All => _byId.Values;

    public Dialogue? Find(string id) => _byId.GetValueOrDefault(id);

    public Dialogue? Of(Mission mission, Cue cue) => Find($"{mission.Id}.{cue}".ToLowerInvariant());

    /// <summary>What someone says there when it is not about one mission.</summary>
    public Dialogue? Of(Meeting meeting) => Find($"{meeting.Who.Id}.{meeting.Where.Picture}");

    /// <summary>The ids of what was said about a finished mission, in order.</summary>
    public IEnumerable<string> RecallOf(Mission mission) =>
        new[] { Cue.Offer, Cue.HandIn, Cue.Thanks }.Select(cue => Of(mission, cue)?.Id).OfType<string>();

    [Route("on_getDialogueTalkInfos")]
    public MessageMap? NextPage(Call call) => Find(call.Data.Text("dialogueId")) is not { } dialogue ? null : new()
    {
        ["endDialogueTalkSortId"] = dialogue.Talks.Count,
        ["optionTalkSortId"] = dialogue.Talks[^1].HasAnswers ? dialogue.Talks.Count : 0,
        ["dialogueTalkInfos"] = dialogue.ToMessage(call.Language, call.Data["curDialogueTalkSortId"].AsInt(0, MostTalks) + 1,
            TalksOnAPage),
    };

    [Route("on_getJumpOverDialogueTalkInfos")]
    public MessageMap? SkipTo(Call call) => Find(call.Data.Text("dialogueId")) is not { } dialogue ? null : new()
    {
        ["dialogueTalkInfos"] = dialogue.ToMessage(call.Language, call.Data.Int("curJumpOverToTalkSortId"), TalksOnAPage),
    };

    private Dialogue Read(Node entry)
    {
        List<Talk> talks = [];
        foreach (var line in entry["lines"].Items)
            talks.Add(ReadTalk(line, talks));
        if (talks.Count is 0 or > MostTalks)
            throw entry.Error($"must have from 1 to {MostTalks} lines");
        if (talks.SkipLast(1).Any(talk => talk.HasAnswers) || talks[^1] is { Yes: [], No: not [] })
            throw entry.Error("may have answers only in its last line, and one of them must carry on");
        return new(entry.Key, entry.Text("scene", ""), talks);
    }

    private Talk ReadTalk(Node line, List<Talk> before)
    {
        string name = line.Text("who", "");
        var who = name is "" or "self" ? null : _campaign.CharacterAt(line["who"]);
        var camera = line.Has("camera") ? line["camera"].AsEnum<TalkerCameraFocuse>() : TalkerCameraFocuse.None;
        var side = name == "" ? HeadPos.None
            : camera == TalkerCameraFocuse.Right ? HeadPos.Right
            : who == null ? HeadPos.Left
            : SideFor(who, before);
        return new(who, side, camera, line.LocalText("says"), Answers("yes"), Answers("no"));

        List<LocalText> Answers(string key) => [.. line[key].Items.Select(answer => answer.AsLocalText())];
    }

    // Whoever is still to be seen keeps that side. A newcomer faces the last speaker, and the first one faces the player.
    private static HeadPos SideFor(Character who, List<Talk> before)
    {
        var spoken = before.FindAll(talk => talk.Side != HeadPos.None);
        return spoken.GroupBy(talk => talk.Side).FirstOrDefault(side => side.Last().Who == who)?.Key
            ?? (spoken is [.., { Side: HeadPos.Right }] ? HeadPos.Left : HeadPos.Right);
    }
}
