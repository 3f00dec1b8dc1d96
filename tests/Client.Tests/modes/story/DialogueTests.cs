using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class DialogueTests : LobbyTest
{
    private const string Pages = "main.logic_dialogue.on_getDialogueTalkInfos",
        Jump = "main.logic_dialogue.on_getJumpOverDialogueTalkInfos";

    // Five lines that end in answers, and four that just end.
    private const string Offer = "10104001.offer", Thanks = "10101001.thanks";

    private readonly List<object?> _ends = [];

    private static PVEStoryCtrl Window => PVEStoryCtrl.Current!;

    [Theory]
    [InlineData("<color=#FF0000FF>ab</color>c",
        "<color=#FF0000FF>a</color>|<color=#FF0000FF>ab</color>|<color=#FF0000FF>ab</color>c")]
    [InlineData("a<b", "a|a<|a<b")]
    [InlineData("", "")]
    public void Typing_keeps_colour_tags_closed(string text, string steps) =>
        Assert.Equal(steps, string.Join('|', Typewriter.Steps(text)));

    [Theory]
    [InlineData("one two", "one|two")]
    [InlineData("one <color=#FF0000FF>two</color> six", "one|<color=#FF0000FF>two</color>|six")]
    [InlineData("one||two", "one||two")]
    [InlineData("一二三四", "一二|三四")]
    public void Lines_are_ended_where_the_label_breaks_them(string text, string ended)
    {
        var label = new SceneObject().Add<Text>();
        label.Rect.Size = new Vector2(2.5f * label.Size, 100);

        Assert.Equal(ended, Typewriter.WithLineEnds(text.Replace('|', '\n'), label).Replace('\n', '|'));
    }

    [Fact]
    public void A_talk_is_read_with_its_lists_and_defaults()
    {
        var talk = DialogueTalkData.GetDataListFromRst(
            (List<object?>)Json(
                "[7, {'sort_id': '2', 'check_yes_options': 'a##b', 'clear_head_pos': '0##1', 'head_img_turn_over': 2}]")!)
                .Single();

        Assert.Equal(["a", "", "b"], talk.CheckYesList);
        Assert.Equal([HeadPos.Left, HeadPos.Right], talk.ClearHeadPos);
        Assert.Equal((HeadPos.Left, TalkerNamePos.Left, true, 0),
            (talk.HeadPos, talk.TalkerNamePos, talk.IsHeadTurnOver, talk.CheckNoList.Count));
    }

    [Fact]
    public void The_first_click_completes_a_line_and_the_second_goes_on_to_the_players_own_name_and_face()
    {
        Open(Thanks);
        Assert.DoesNotContain("live", Window.Content.Value);
        Window.OnClickContinue();
        Assert.EndsWith("You will live.", Window.Content.Value);

        Window.OnClickContinue();
        Assert.Equal("Ann", Window.TalkerNames[0].Value);
        Assert.Same(ZrResourcesHelper.LoadTextureFromContainer("TalkerHead/king_p_1.png"), Window.TalkerHeads[0].Texture);
    }

    [Fact]
    public void No_word_moves_to_the_next_line_while_it_is_written()
    {
        var label = Open("10101001.offer").Content;
        List<string> written = [];
        RunUntil(() =>
        {
            written.Add(label.Value);
            return label.Value.EndsWith("stars.");
        });

        var starts = label.LineStartsOf(label.Value);
        Assert.Equal(2, starts.Count);
        Assert.All(written, part => Assert.Equal(starts.Where(start => start < part.Length), label.LineStartsOf(part)));
    }

    [Fact]
    public void A_drag_that_came_too_late_for_what_lies_below_does_not_click_a_line_on()
    {
        Open(Thanks).OnClickContinue();
        string line = Window.Content.Value;

        Pilot.Drag(new Vector2(700, 1000), new Vector2(900, 500));

        Assert.Equal(line, Window.Content.Value);
    }

    [Fact]
    public void Clicks_while_a_page_is_on_its_way_neither_end_the_dialogue_nor_ask_again()
    {
        Delay(Pages, 1);
        Open(Offer);
        for (int frame = 0; frame < 240; frame++, World.RunFrames())
            Window.OnClickContinue();

        Assert.Equal([0, 4], Received(Pages).Select(request => request.Int("curDialogueTalkSortId")));
        Assert.Empty(_ends);
    }

    [Theory]
    [InlineData("Give me the lamp. I'll go to the queen.", 1)]
    [InlineData("I'll think it over.", 0)]
    public void Skipping_stops_at_the_answers_of_which_only_a_yes_finishes(string answer, int finishes)
    {
        int closings = 0;
        Open(Offer).Closed += () => closings++;
        Window.JumpOverStroy();
        Settle();
        Window.JumpOverStroy();
        Click($"\"{answer}\"");

        Assert.Equal((finishes, 1, 1), (_ends.Count, closings, Received(Jump).Count));
        Assert.Null(PVEStoryCtrl.Current);
    }

    [Fact]
    public void After_a_failed_skip_only_clicks_lead_on()
    {
        Refuse(Jump, "no");
        Open(Offer).JumpOverStroy();
        Settle();
        Restore(Jump);
        Window.JumpOverStroy();
        Settle();
        Assert.Equal((1, 1), (Received(Jump).Count, Received(Pages).Count));

        Window.OnClickContinue();
        Settle();
        Assert.Equal((1, 2), (Received(Jump).Count, Received(Pages).Count));
    }

    [Fact]
    public void Skipping_stops_at_the_openers_answers_too()
    {
        PVEStoryCtrl.InstanceIndependOption(Thanks, [new("One", "1"), new("Two", "2")], Note, PVEStoryCtrl.LastTalk, false, true);
        Settle();
        Window.JumpOverStroy();
        World.RunSeconds(1);
        AssertShown("Leave");
        Click("\"Two\"");
        Click("\"One\"");

        Assert.Equal(["2"], _ends);
    }

    [Fact]
    public void An_automatic_dialogue_holds_each_line_for_two_seconds_whatever_is_clicked_and_while_time_stands_still()
    {
        Clock.Scale = 0;
        string first =
            Server.Get<Dialogues>().All.First(dialogue => dialogue.Id == Thanks).Talks[0].Says[LocalServer.Language.en];
        Open(Thanks, isAuto: true);
        RunUntil(() => Window.Content.Value == first);
        for (double end = Clock.RealTime + 1.9; Clock.RealTime < end; World.RunFrames())
            Window.OnClickContinue();
        Assert.Equal(first, Window.Content.Value);
        World.RunSeconds(0.2);
        Assert.NotEqual(first, Window.Content.Value);

        RunUntil(() => PVEStoryCtrl.Current == null, 60);
        Assert.Equal([null], _ends);
    }

    [Theory]
    [InlineData("refused")]
    [InlineData("null")]
    [InlineData("{'endDialogueTalkSortId': 9, 'dialogueTalkInfos': []}")]
    public void An_automatic_dialogue_ends_when_a_page_does_not_come(string reply)
    {
        AnswerWith(Pages, _ => reply == "refused" ? throw new Refusal("no") : Json(reply));
        Open(Thanks, isAuto: true);
        World.RunSeconds(3);

        Assert.Equal((1, 1), (_ends.Count, Received(Pages).Count));
        Assert.Null(PVEStoryCtrl.Current);
    }

    [Fact]
    public void A_recalled_dialogue_has_no_answers_and_runs_to_its_end()
    {
        Open(Thanks)
            .RefreshStoryUI("", Offer, null, Note, null, 0, false, false, true, isAutoDestory: true, isInRecall: true, null);
        RunUntil(() =>
        {
            PVEStoryCtrl.Current?.OnClickContinue();
            return _ends.Count > 0;
        });

        Assert.Equal([null], _ends);
    }

    [Fact]
    public void Every_picture_of_the_story_exists_and_is_no_stand_in()
    {
        var campaign = Server.Get<Campaign>();
        var scenes = Server.Get<Dialogues>().All.Select(dialogue => dialogue.Scene).Where(scene => scene != "")
            .Concat(campaign.Locations.Select(location => location.Picture))
            .Concat(campaign.Chapters.SelectMany(chapter => chapter.Parts).Select(part => part.Picture));
        string[] files =
        [
            .. scenes.Select(scene => $"Textures/StoryLineBG/{scene}.jpg"),
            .. campaign.Cast.SelectMany(who => new[] { $"Textures/Persons/{who.Id}.jpg", $"Textures/TalkerHead/{who.Id}.webp" }),
            .. campaign.Missions.Where(mission => mission.Mark != null).Select(mission => $"Sprite/PVEMap/{mission.Mark}.png"),
            "Textures/Persons/story_heimer.jpg",
        ];

        Assert.All(files, file => Assert.True(File.Exists(Path.Combine(World.Options.AssetFolder, "BuildOut", file)), file));
    }

    [Theory]
    [InlineData(ZrLanguage.Language.en)]
    [InlineData(ZrLanguage.Language.cn)]
    [InlineData(ZrLanguage.Language.ar)]
    public void No_line_is_too_long_for_the_window(ZrLanguage.Language language)
    {
        ZrLanguage.language = language;
        var label = Open(Thanks).Content;
        label.Shrink = false;
        foreach (var talk in Server.Get<Dialogues>().All.SelectMany(dialogue => dialogue.Talks))
        {
            label.SetText(talk.Says[Enum.Parse<LocalServer.Language>($"{language}")]);
            Assert.True(label.PreferredHeight <= label.Rect.Height, talk.Says[LocalServer.Language.en]);
        }
    }

    [Fact]
    public void A_top_bar_that_changes_its_form_late_stays_under_the_dialogue()
    {
        HeadManager.JudgeShowHeadFrame(Scenes.MainScene);
        var (bar, window) = (HeadBannerCtrl.GetInstance()!, Open(Thanks));

        bar.ShowCommonHeadBanner();

        Assert.Equal(window.Transform.SiblingIndex - 1, bar.Transform.SiblingIndex);
    }

    private PVEStoryCtrl Open(string dialogueId, bool isAuto = false)
    {
        var window = PVEStoryCtrl.InstanceComunication(dialogueId, Note, isAuto, isSkipTalkStory: true);
        Settle();
        return window;
    }

    private void Note(PVEStoryCtrl window, object? param) => _ends.Add(param);
}
