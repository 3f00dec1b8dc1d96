/*
 * Drives the achievement book against the test server, with replies delayed or refused and with a
 * page turn cut off in the middle. Each test opens the book through the shared controller and then
 * compares the visible items, the requests received and the controller's page state.
 */
namespace Arvenhold.Client.Tests;

public sealed class AchievementBookTests : PlayerTest
{
    private const string SummaryRoute = "main.logic_player_achievement.on_getAchieveSimpleInfo";
    private const string PageRoute = "main.logic_player_achievement.on_getAchieveData";

    private readonly SageBookAchieveBookCtrl _book = new();

    private static List<AchieveItemCtrl> Shown => [.. Panel.GetAllInChildren<AchieveItemCtrl>()];

    [Fact]
    public void A_page_is_fetched_once_and_a_late_one_is_kept_but_not_shown()
    {
        Open();
        var first = Pilot.Texts.Order();
        // Page two is asked for, but the player is back on page one before its reply arrives.
        Delay(PageRoute, 2);
        Turn("Next");
        Turn("Previous");
        Pilot.Wait(2);
        Assert.Equal(first, Pilot.Texts.Order());

        // The delay of 2 still holds and Turn waits only 0.5, so the page can appear in time only
        // from the kept reply.
        Turn("Next");

        Assert.NotEqual(first, Pilot.Texts.Order());
        Assert.NotEmpty(Shown);
        Assert.Equal(2, Received(PageRoute).Count);
    }

    [Fact]
    public void A_summary_that_failed_is_asked_for_again_and_an_empty_sort_has_no_pages()
    {
        Refuse(SummaryRoute, "not now");
        Open();
        Assert.False(Pilot.Sees("AchieveBook/Next") || Shown.Count > 0);
        _book.BookPageCtrl!.HidePage();
        Pilot.WaitUntilGone("AchieveBook");

        // The summary is requested again on reopening, so one refusal does not leave the book
        // empty for good.
        Restore(SummaryRoute);
        Open();

        Assert.Equal((AchieveSortType.Collection, 8), (_book.CurrentSortType, Shown.Count));
    }

    [Fact]
    public void A_turn_that_is_cut_off_leaves_the_book_flat_on_its_new_page()
    {
        Open();
        var pages = _book.BookPageCtrl!;
        Pilot.Click("AchieveBook/Next");
        Assert.True(pages.Turning.IsTurning);

        // Deactivating the object stops the animation midway; the turn must then be completed,
        // with nothing left hanging on the rotation point.
        pages.SceneObject.Active = false;
        pages.SceneObject.Active = true;

        Assert.Equal((false, 1), (pages.Turning.IsTurning, _book.CurrentShowPageNum));
        Assert.Empty(pages.Turning.RotationPoint.Children);
    }

    private void Open()
    {
        _book.ShowBook();
        Pilot.Wait(1);
    }

    private void Turn(string arrow)
    {
        Pilot.Click($"AchieveBook/{arrow}");
        Pilot.Wait(0.5);
    }
}
