/*
 * Checks progress over time: daily quests, the season pass, sign-in gifts, invitations and
 * achievements. Do reports deeds straight to the server, while claims, swaps and unlocks are sent
 * by a client, as in play. Time.Now is moved on to reach the next day, week or season. Board and
 * Standing ask the server anew at each use, so they show the state after the last step.
 */
namespace Arvenhold.Server.Tests;

public sealed class ProgressTests : ShopperTest
{
    private List<DealtQuest> Board => Ask((QuestBoard board) => board.Of(Pid));

    private PassStanding Standing => Ask((SeasonPass pass) => pass.Of(Pid));

    [Fact]
    public void A_newcomers_quests_count_from_the_first_card_and_pay_once()
    {
        // Seven cards leave the first quest one short, and a claim made too early gets an empty
        // reply, not a refusal; the eighth card completes it.
        Do(Deed.CardPlayed, 7);
        MessageMap claim = new() { ["missionId"] = Board[0].Quest.Id };
        Assert.False(Ann.Call(Quests + "on_playerGetMissionAward", claim).Exists);

        Do(Deed.CardPlayed);
        Restart();
        Assert.Equal(
            60, Ann.Call(Quests + "on_playerGetMissionAward", claim)["dailyMission"].Items[0]["awardInfo"].Items[0].Int(
                "resNum"));
        Assert.False(Ann.Call(Quests + "on_playerGetMissionAward", claim).Exists);
        // The paid quest has left the board, with two still on it, until the next day brings it
        // back to three.
        Assert.Equal((2, 1), (Board.Count, Standing.Tier));

        Time.Now += TimeSpan.FromDays(1);
        Assert.Equal(3, Board.DistinctBy(dealt => dealt.Quest.Deed).Count());
    }

    [Fact]
    public void A_later_quest_counts_from_when_it_is_taken()
    {
        MessageMap first = new() { ["_id"] = Board[0].Slot };
        Ann.Call(Quests + "on_playerRefresh", first);
        // Read after the refresh, which put a new quest into the slot. Its whole goal is then met
        // before it is taken, and none of that may count.
        var quest = Board[0].Quest;
        Do(quest.Deed, quest.Goal);
        Assert.Equal((false, 0), (Board[0].IsTaken, Board[0].Progress));

        Ann.Call(Quests + "on_playerGetMission", first);
        Do(quest.Deed);
        Assert.Equal(1, Board[0].Progress);
    }

    [Fact]
    public void Swaps_get_dearer_through_the_day_and_are_for_ones_own_quests()
    {
        MessageMap swap = new() { ["_id"] = Board[0].Slot };
        // The slot belongs to Ann, so Bo may not swap it.
        Join("bo").Client.Refused(Quests + "on_playerRefresh", swap);

        // The first swap of the day is free and the next four cost 81 essence in all; the sixth is
        // refused, and a new day starts at 0 again. ToList runs the swaps one after another.
        Assert.Equal([0, 10, 15, 22, 34], Enumerable.Range(0, 5).Select(_ => Swap()).ToList());
        Ann.Refused(Quests + "on_playerRefresh", swap);
        Time.Now += TimeSpan.FromDays(1);
        Assert.Equal(0, Swap());

        // Finds the price from the essence that is gone after the call.
        int Swap()
        {
            int essence = Owned(ResType.CrystalEssence);
            Ann.Call(Quests + "on_playerRefresh", swap);
            return essence - Owned(ResType.CrystalEssence);
        }
    }

    [Fact]
    public void Without_the_token_one_tier_opens_a_day_and_only_its_free_award_is_given()
    {
        Do(Deed.Battle, 100);
        Assert.Equal("CANT_GET_BUY_FIRST", Ann.Refused(Token + "on_unlockTokenLevel", new() { ["level"] = 2 }));
        Assert.Equal("FAIL_TIP_UNLOCK_FIRST", Claim(2, "0"));

        Time.Now += TimeSpan.FromDays(2);
        // One hundred battles give as many stars; the three tiers opened by now have cost 5, 8 and
        // 10, which leaves 77.
        Assert.Equal((3, 100 - 5 - 8 - 10), (Standing.Tier, Standing.Stars));
        // The claims build on each other: track "1" needs the token, tier 2 has to wait for tier
        // 1, tier 1 is then given, and asking again is too late.
        Assert.Equal(["CANT_GET_BUY_FIRST", "FAIL_TIP_GET_BEFORE", "", "FAIL_TIP_AWARD_GETED"],
            [Claim(1, "1"), Claim(2, "0"), Claim(1, "0"), Claim(1, "0")]);
    }

    [Fact]
    public void The_token_opens_tiers_for_stars_then_for_diamonds_until_the_month_is_out()
    {
        Ann.Call(Token + "on_getAllLordTokenAwards");
        Give(ResType.LordToken, 1);
        Do(Deed.Battle, 15);
        // Tier 3 cannot be opened before tier 2. Of the 15 stars, tier 1 takes 5 and tier 2 takes
        // 8; the 2 left cannot cover the 10 for tier 3, so diamonds pay and the stars stay at 2.
        Assert.Equal(["BY_SEQUENCE_UNLOCK", "", "", "FAIL_TIP_UNLOCK_LACK"], [Unlock(3), Unlock(2), Unlock(3), Unlock(4)]);
        Assert.Equal((3, 2, 10), (Standing.Tier, Standing.Stars, Owned(ResType.Diamond)));
        Assert.Equal("", Claim(1, "1"));
        Assert.False(GoodsOf(1400).Single().Bool("isCanBuyIt"));

        Time.Now += TimeSpan.FromDays(28);
        // The new month starts from nothing, so tier, stars and token are all gone.
        Assert.Equal(default, Standing);
        // Requests for tiers of the ended season are told that it is over, whereas the first tier
        // of the new one below asks for the token again.
        Assert.Equal(["FAIL_TIP_SEASON_OVER", "FAIL_TIP_SEASON_OVER"], [Unlock(4), Claim(2, "1")]);
        Ann.Call(Token + "on_getAllLordTokenAwards");
        Assert.Equal("CANT_GET_BUY_FIRST", Unlock(1));

        string Unlock(int tier) => Ann.Send(Token + "on_unlockTokenLevel", new MessageMap { ["level"] = tier }).Error;
    }

    [Fact]
    public void What_a_purchase_has_reached_is_told_with_it()
    {
        Give(ResType.Gold, 6000);

        Buy(10, 101);

        // The achievement must arrive inside the delivery push itself, which Single also requires
        // to be sent just once.
        var news = Ann.Pushes.Single(push => push.Name == "BROADCAST_DELIVERGOODS").Data["achieveInfo"].Items;
        Assert.Contains("Dragon's Hoard", news.Select(achievement => achievement.Text("name")));
    }

    [Fact]
    public void Each_day_has_one_gift_and_a_missed_one_is_gone_until_the_next_week()
    {
        Ann.Call(SignIn);
        Ann.Refused(SignIn);
        Time.Now += TimeSpan.FromDays(2);
        // The first day was collected (1), the second missed (0) and the third collected now; the
        // days ahead read 2.
        Assert.Equal([1, 0, 1, 2, 2, 2, 2], Ann.Call(SignIn)["stateInfo"]["stateArr"].AsInts());
        // Seven days after the first sign-in a new week begins, and the missed day is wiped with
        // the old one.
        Time.Now += TimeSpan.FromDays(5);
        Assert.Equal([1, 2, 2, 2, 2, 2, 2], Ann.Call(SignIn)["stateInfo"]["stateArr"].AsInts());
    }

    [Fact]
    public void An_invitation_runs_one_way_and_pays_when_the_friend_has_come_far_enough()
    {
        var (bo, bosPid) = Join("bo");
        MessageMap award = new() { ["inviteEventId"] = "2" };
        // In order: Ann's own code fails, Bo enters Ann's, entering it again fails, and so does
        // Ann entering Bo's, since he is already her guest.
        Assert.Equal([false, true, false, false], [Enter(Ann, Ann), Enter(bo, Ann), Enter(bo, Ann), Enter(Ann, bo)]);
        Ann.Refused(Invite + "on_getInviteEventAward", award);

        Reach(level: 3, bosPid);
        Ann.Call(Invite + "on_getInviteEventAward", award);
        Ann.Refused(Invite + "on_getInviteEventAward", award);
        Assert.Equal(800, Owned(ResType.Gold));

        // The code is sent in lower case, so its case must not matter; a code that is not accepted
        // gives an empty reply.
        static bool Enter(TestClient guest, TestClient host) => guest.Call(Invite + "on_confirmInviteMeCode",
            new() { ["inviteMeCode"] = host.Call(Invite + "on_getInviteInfo").Text("myInviteCode").ToLowerInvariant() }).Exists;
    }

    [Fact]
    public void Every_achievement_in_the_book_can_be_earned()
    {
        const string Book = "main.logic_player_achievement.";
        foreach (var deed in Enum.GetValues<Deed>())
            Do(deed, 1_000_000);

        // A series can appear in several entries, so its ids are reduced to distinct ones before
        // they are asked for, eight at a time.
        var series = Ann.Call(Book + "on_getAchieveSimpleInfo").Items.Select(entry => entry.Items[1].Value).Distinct().ToList();
        var levels = series.Chunk(8)
            .SelectMany(page => Ann.Call(Book + "on_getAchieveData", new() { ["idList"] = page.ToList() })["dataList"].Items);

        // Guards the check below, which would pass on an empty list.
        Assert.InRange(series.Count, 40, 60);
        Assert.All(levels, level => Assert.NotEqual("0", level.Text("finishTime")));
    }

    /// <summary>
    /// Send hands back the error text instead of failing the test; an empty text means that the
    /// award was given.
    /// </summary>
    private string Claim(int tier, string track) =>
        Ann.Send(Token + "on_getOneLevelAward", new MessageMap { ["level"] = tier, ["type"] = track }).Error;
}
