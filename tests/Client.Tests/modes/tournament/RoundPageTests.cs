/*
 * Checks the pages for groups, bets, prizes and champions against a server whose season is moved
 * from stage to stage. A test advances the season first and shows the page after that, and shows
 * it again after a later advance so that it loads the new state. Who wins a match is not fixed, so
 * the expected marks are worked out from the rooms that DemoRounds reads. Received then tells
 * which requests a page has sent.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>The pages of the rounds, the bets and the prizes, and the book of champions.</summary>
public sealed class RoundPageTests : PlayerTest
{
    private const string Routes = KnockoutGameSceneCtrl.Routes;

    private readonly DemoRounds _rounds;

    public RoundPageTests() => _rounds = new DemoRounds(Server, Pilot);

    private static List<KGGuessGroupItemCtrl> BetGroups => [.. Panel.GetAllInChildren<KGGuessGroupItemCtrl>()];

    [Fact]
    public void Groups_are_those_that_have_players_ranked_by_points_then_bid_then_sign_up()
    {
        (string Group, int Points, int Bid, int SignedAt)[] players =
            [("C", 1, 1, 2), ("A", 0, 1, 1), ("C", 1, 1, 1), ("", 9, 9, 1), ("C", 1, 2, 3), ("C", 2, 1, 4)];
        // A real player record serves as the template, so that fields which this test does not set
        // are filled as well.
        var model = (MessageMap)new RecordReader(Ask(Routes + "on_getDetailData")).List("playerStatus")[0]!;
        var groups = KGPlayerStatusData.GroupsOf(players.Select((player, index) => KGPlayerStatusData.InitPlayerItemData(new(
            new MessageMap(model)
            {
                ["playerId"] = index, ["n2"] = player.Group, ["n2point"] = player.Points, ["price"] = player.Bid,
                ["signTime"] = player.SignedAt,
            }))), round: 2);

        // The player without a group is dropped despite having the most points. In C, player 5
        // leads with 2 points and 4 follows with the higher bid. Players 2 and 0 are equal in
        // both, so the earlier sign-up, 1 against 2, puts 2 first.
        Assert.Equal(["A", "C"], groups.Select(group => group.Name));
        Assert.Equal(["5", "4", "2", "0"], groups[1].Ranked().Select(player => player.PlayerID));
    }

    [Fact]
    public void Rooms_that_come_late_do_not_fill_the_view_of_the_groups()
    {
        _rounds.AdvanceTo(SeasonStage.Wait_N2);
        // The rooms of the first view are asked for at once but come after 3 seconds, when the
        // second view is already open. The 4 seconds below run past that, and the late reply must
        // add no room to the groups.
        Delay(Routes + "on_getStageGroupBattleRooms", 3);
        _rounds.Show(DemoRounds.Detail);
        Pilot.Click("Rounds/Views/Second");
        World.RunSeconds(4);

        Assert.Equal(4, Panel.GetAllInChildren<KGGroupItemCtrl>().Count());
        Assert.Null(OnScreen<KGRoomItemCtrl>());
        // The request counts rounds from zero, so round 2 is stage index 1.
        Assert.Equal(1, Received(Routes + "on_getStageGroupBattleRooms").Single().Int("stageIndex"));
    }

    [Fact]
    public void The_chosen_round_and_group_come_back_once_after_a_room()
    {
        _rounds.AdvanceTo(SeasonStage.Wait_N3);
        _rounds.Show(DemoRounds.Detail);
        // Differs from (2, 0), the page's own choice in this stage, so that a restored choice can
        // be told from a fresh one.
        OnScreen<KnockoutGameDetailCtrl>()!.Choose(1, 3);
        _rounds.Enter(_rounds.OwnRoom);
        Pilot.Click("KGRoom/Back");
        Pilot.WaitFor("KGRoomItem");
        // Leaves time for anything that loads late and might overwrite the restored choice.
        World.RunSeconds(1);
        var page = OnScreen<KnockoutGameDetailCtrl>()!;
        Assert.Equal((1, 3), (page.StageIndex, page.GroupIndex));

        // The remembered choice serves for one return only. Opened again, the page goes back to
        // the current round.
        _rounds.Show(DemoRounds.Detail);
        Assert.Equal((2, 0), (page.StageIndex, page.GroupIndex));
    }

    [Fact]
    public void The_first_page_goes_on_to_the_next_stage_after_it_was_hidden_for_a_while()
    {
        _rounds.AdvanceTo(SeasonStage.Wait_N1);
        _rounds.Show(0);
        CoverScreen();

        // Outlasts the first wait while the page is covered, so the page has to catch up with a
        // stage change it did not show.
        World.RunSeconds(100);
        Pilot.Expect("\"Go to Match\"");
    }

    [Fact]
    public void A_bet_needs_two_picks_brings_a_ticket_and_is_marked_once_its_round_is_over()
    {
        _rounds.AdvanceTo(SeasonStage.Wait_N1);
        _rounds.Show(DemoRounds.Bets);
        Assert.Equal(7, BetGroups.Count(group => group.GuessObj.Active));
        var group = BetGroups.First(each => each.GuessObj.Active);
        string letter = group.Name.Value;
        // One pick is not enough and must bring the message. It stays chosen, so the next call
        // only adds the second.
        _rounds.Bet(group, 0);
        Pilot.Expect("\"Pick exactly two players, one from each match.\"");
        _rounds.Bet(group, 3);
        Assert.False(group.GuessObj.Active);
        Assert.NotNull(OnScreen<KGCodeItemCtrl>());
        // Going to the other view and back builds the list again; the group with a bet must stay
        // closed, which leaves 6 of 7.
        Pilot.Click("KnockoutGameGuess/Views/Second");
        Pilot.Click("KnockoutGameGuess/Views/First");
        World.RunSeconds(0.5);
        Assert.Equal(6, BetGroups.Count(each => each.GuessObj.Active));
        _rounds.Show(DemoRounds.Bets);
        // The pool is drawn as one image per digit, and the last character of each sprite's name
        // is the digit.
        Assert.Equal("0641", string.Concat(OnScreen<KnockoutGameGuessCtrl>()!.PricePoolContent.GetAllInChildren<Image>()
            .Select(digit => Path.GetFileNameWithoutExtension(digit.Sprite!.Name)[^1])));

        _rounds.AdvanceTo(SeasonStage.Fight_N1);
        // Once the round is being fought no group takes bets any more.
        _rounds.Show(DemoRounds.Bets);
        Assert.DoesNotContain(BetGroups, each => each.GuessObj.Active);

        _rounds.AdvanceTo(SeasonStage.Wait_N2);
        var rooms = _rounds.Rooms.FindAll(room => room.Round == 1 && room.Group == letter);
        // Picks 0 and 3 were the Main side of the first match and the Friend side of the second,
        // so each is right if that side won.
        bool[] right = [rooms[0].Winner == rooms[0].Main, rooms[1].Winner == rooms[1].Friend];
        _rounds.Show(DemoRounds.Bets);
        Pilot.Click("KnockoutGameGuess/Views/Second");
        World.RunSeconds(0.5);
        group = BetGroups.Single(each => each.Name.Value == letter);
        Assert.Equal(right, Marks(group.Content));
        // The group counts as won only if both picks were right.
        Assert.Equal(right.All(isRight => isRight), group.SuccessObj.Active);
        Pilot.Click("KnockoutGameGuess/Pool");
        Pilot.Click("KGCommonBox/Box/Close");

        _rounds.Show(DemoRounds.Detail);
        OnScreen<KnockoutGameDetailCtrl>()!.Choose(0, 0);
        Pilot.Click("Rounds/Views/Second");
        World.RunSeconds(0.5);
        // This view ranks a group by points, so a right pick stands above a wrong one. Picks that
        // were [false, true] are therefore expected as true, false.
        Assert.Equal(right.OrderDescending(), Marks(OnScreen<KnockoutGameDetailCtrl>()!.SceneObject));

        // Passes over cards without a mark, so only the player's picks are left: true for a right
        // one, false for a wrong one.
        static IEnumerable<bool> Marks(SceneObject below) =>
            from card in below.GetAllInChildren<KGPlayerCard>()
            where card.ChooseOk.Active || card.ChooseFail.Active
            select card.ChooseOk.Active;
    }

    [Fact]
    public void The_final_takes_one_pick()
    {
        _rounds.AdvanceTo(SeasonStage.Fight_N1);
        // People beat robots when a stage is skipped, so without giving up the player could reach
        // the final instead of betting on it.
        Server.Run(() => Server.Get<LocalServer.Bracket>().GiveUp(_rounds.OwnRoom.Id, Me.PlayerID));
        _rounds.AdvanceTo(SeasonStage.Wait_N5);
        _rounds.Show(DemoRounds.Bets);
        _rounds.Bet(BetGroups.Single(), 1);
        var request = Received(Routes + "on_guessOneGroup").Single();
        // The last room is the final. Its second pick does not exist and is sent as "-".
        Assert.Equal((_rounds.Rooms[^1].Friend, "-"), (request.Text("pidOne"), request.Text("pidTwo")));

        _rounds.AdvanceTo(SeasonStage.SeasonWaiting);
        _rounds.Show(DemoRounds.Bets);
        Pilot.Click("KnockoutGameGuess/Views/Second");
        World.RunSeconds(0.5);
        Assert.Equal(_rounds.Rooms[^1].Winner == _rounds.Rooms[^1].Friend, OnScreen<KGGuessPlayerItemCtrl>()!.ChooseOk.Active);
    }

    [Fact]
    public void The_prizes_are_listed_from_the_best_down()
    {
        _rounds.Show(DemoRounds.Awards);
        Assert.Equal(["Champion", "Runner-up", "Top 4", "Top 8", "Top 16", "Top 32"], Titles());
        Pilot.Click("KnockoutGameAward/Views/Second");
        World.RunSeconds(0.5);
        Assert.Equal(["Place 1", "Place 2", "Place 3", "Place 4"], Titles());

        // Reads the rows in the order of the page, so comparing the whole sequence checks the
        // ranking too.
        static IEnumerable<string> Titles() =>
            Panel.GetAllInChildren<KGAwardParentCtrl>().Select(row => row.StageAwardTitle.Value);
    }

    [Fact]
    public void The_book_opens_at_the_newest_champion_who_writes_once()
    {
        // The season has ended with the player as champion, which is why the newest entry offers
        // Edit.
        _rounds.AdvanceTo(SeasonStage.SeasonWaiting);
        _rounds.Show(DemoRounds.Champions);
        Pilot.Click("Right/Entry/Edit");
        Pilot.WaitFor("KGCommonBox");
        var box = KGCommonBoxCtrl.GetInstance();
        box.inputWord.Value = "At last";
        box.OnClickConfirmBtn();
        World.RunSeconds(1);
        var book = OnScreen<ChampionBookPageCtrl>()!;
        // The word shows in the book and Edit is gone, so it cannot be written a second time.
        Assert.Equal(("At last", false), (book.Right.Word.Value, book.Right.Edit.Active));

        book.OnClickPreBtn();
        book.OnClickPreBtn();
        World.RunSeconds(1);
        Assert.Equal("Champion of Season 3", book.Left.Title.Value);
        Pilot.Click("KGChampionBook/Ends/First");
        Pilot.WaitFor("\"Champion of Season 1\"");
        Pilot.Click("Left/Entry/Head");
        Pilot.WaitFor("KGPlayerCorpsInfo/Box/Cards/View/Content/cardIcon20");
    }
}
