/*
 * Tests the chronicle of the story: its contents page, the chapters behind the rows, and the
 * replay of dialogues. The constructor sets the player's story progress on the server before any
 * scene opens, and Open goes from the contents to one chapter. Rows and Parts read the titles now
 * on screen, so one is empty while the other page is shown.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ChronicleTests : LobbyTest
{
    private const string Routes = SageBook.Routes, Chapter = Routes + "on_getPageChapterInfo";
    private const string Next = "Content/Next", Previous = "Content/Previous";

    public ChronicleTests() => TypeOnServer($"story {Me.PlayerID} 10203001");

    private static List<string> Rows => Panel.GetAllInChildren<CatalogItemCtrl>().ConvertAll(row => row.CatalogTitle.Value);

    private static string Parts =>
        string.Join('|', Panel.GetAllInChildren<PageChapterItemCtrl>().Select(part => part.SubChapterTitle.Value));

    [Fact]
    public void The_first_page_has_fewer_rows_and_a_turn_during_a_turn_is_ignored()
    {
        // Row 0 gets a chapter type of its own and the rest type 2, which shows in the indent: one
        // space against four.
        string rows =
            string.Join(',', Enumerable.Range(0, 30).Select(n => $"{{'title': '{n}', 'chapterType': {(n == 0 ? 0 : 2)}}}"));
        Answer(Routes + "on_getBookCatalogInfo", Json($"{{'allParagraphIdList': [], 'catalogDatas': [{rows}]}}"));
        Go(Scenes.SageBookRecall);
        // The first page holds 12 rows, 0 to 11, and the next 16, 12 to 27, which leaves 28 and 29
        // for the last.
        Assert.Equal((12, " 0", "    11", false), (Rows.Count, Rows[0], Rows[^1], Pilot.Sees(Previous)));

        OnScreen<SageBookCatalogCtrl>()!.OnClickNextBtn();
        // If this second click counted, the book would stand on the last page and not on the
        // middle one.
        OnScreen<SageBookCatalogCtrl>()!.OnClickNextBtn();
        World.RunSeconds(1);
        Assert.Equal(Enumerable.Range(12, 16).Select(n => $"    {n}"), Rows.OrderBy(int.Parse));

        Click(Next);
        Assert.Equal((2, false), (Rows.Count, Pilot.Sees(Next)));
    }

    [Fact]
    public void Turning_leads_from_chapter_to_chapter_even_after_a_failure_and_the_tab_back_to_the_contents()
    {
        Open("FirstRows/catalogItem3");
        Assert.Equal("The Dawnfire|The Steward's Errand", string.Join('|', Parts.Split('|').Order()));

        // The refused turn leaves the book where it was: a single further step reaches the very
        // next chapter, and the two steps back at the end confirm it.
        Refuse(Chapter, "Busy");
        Click(Next);
        Restore(Chapter);
        Click(Next);
        Assert.Equal("Over the Reedwater", Parts);
        Click(Next);
        Assert.Equal(("Sixty Stewards", false), (Parts, Pilot.Sees(Next)));
        Click(Previous);
        Click(Previous);
        Assert.Contains("The Dawnfire", Parts);

        Click("Tabs/Contents");
        Assert.Equal(("", 7), (Parts, Rows.Count));
    }

    [Fact]
    public void A_turn_that_is_cut_off_by_hiding_is_finished()
    {
        Open("FirstRows/catalogItem0");
        var page = OnScreen<SageBookChapterInfoCtrl>()!;
        page.OnClickNextBtn();
        World.RunFrames(5);
        // Hiding the page stops the turn after five frames. The new chapter must be in place once
        // it is shown again, and the way back must still work.
        page.SceneObject.Active = false;
        page.SceneObject.Active = true;

        Assert.Contains("The Dawnfire", Parts);
        Click(Previous);
        Assert.Equal("Dark at Millford", Parts);
    }

    [Fact]
    public void A_slow_line_does_not_mix_with_the_next_and_recall_plays_each_dialogue_in_turn()
    {
        Open("FirstRows/catalogItem0");
        // Both lines are slow, so the side line's reply arrives after the main line was chosen.
        // The list must hold the main line's tasks and nothing else.
        Delay(Routes + "on_getBookMissionInfo", 1);
        Pilot.Click("Part/PageChapterItem");
        Pilot.Click("Lines/Side");
        Pilot.Click("Lines/Main");
        World.RunSeconds(2);
        Assert.Equal(["Wolves at the Mill", "The Granary", "Somebody Woke the Bear"],
            Panel.GetAllInChildren<TaskInfoItemCtrl>().Select(row => row.TaskTitle.Value));

        Click("Recall");
        // The limit of 20 keeps the loop from running on if a dialogue never closes; the null
        // check after it tells the two endings apart.
        for (int skips = 0; skips < 20 && PVEStoryCtrl.Current is { } window; skips++)
        {
            window.JumpOverStroy();
            World.RunSeconds(5);
            if (Pilot.Sees("StoryLineOption"))
                Click("StoryLineOption");
        }
        Assert.Null(PVEStoryCtrl.Current);
        // Repeated requests for a dialogue are folded into one, so this compares which dialogues
        // came and in what order.
        Assert.Equal(Server.Get<Dialogues>().RecallOf(Server.Get<Campaign>().Missions[0]),
            Received("main.logic_dialogue.on_getDialogueTalkInfos").Select(request => request.Text("dialogueId")).Distinct());
    }

    private void Open(string row)
    {
        Go(Scenes.SageBookRecall);
        Click(row);
    }
}
