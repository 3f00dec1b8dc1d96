/*
 * Checks the story map: unlocking chapters, awards along a chapter, walking in view of others and
 * the list of people in a location. The constructor joins Ann; other players are added by Join
 * where a test needs them. Finish moves the story forward directly on the server, while Unlock, Go
 * and the remaining calls go through a client as in play. Pushes collected by each client show who
 * was told of a move.
 */
namespace Arvenhold.Server.Tests;

public sealed class MapTests : ServerTest
{
    private const string Map = "main.logic_pve_mainscene.", Chapters = "main.logic_paragraph.";

    private readonly TestClient _ann;
    private readonly string _pid;

    public MapTests() => (_ann, _pid) = Join("Ann");

    private int Gold => Server.Run(() => Server.Get<Wallet>().Total(_pid, ResType.Gold));

    [Fact]
    public void The_story_alone_gives_enough_to_unlock_each_chapter_which_costs_its_own_price_once()
    {
        // Spends all the starting gold, so that whatever pays for the chapters below must come
        // from the story.
        Server.Run(
            () => Server.Get<Rewards>().Spend(_pid, new Reward(ResType.Gold, Server.Get<Wallet>().Total(_pid, ResType.Gold))));
        Assert.Equal((false, false), Unlock("2"));

        foreach (var (before, chapter, price) in new[] { ("1", "2", 100), ("2", "3", 300) })
        {
            // Leaves out the mission that ends the chapter: the gold is already enough, but the
            // chapter must stay locked.
            Finish(mission => mission.Chapter.Id == before && !mission.EndsChapter);
            Assert.Equal((false, true), Unlock(chapter));
            Finish(mission => mission.Chapter.Id == before && mission.EndsChapter);
            int gold = Gold;
            // The second call must succeed without charging again, as the gold check below allows
            // for one price, 100 or 300.
            Assert.Equal([(true, true), (true, true)], [Unlock(chapter), Unlock(chapter)]);
            Assert.Equal(gold - price, Gold);
        }

        Restart();
        // The two finished chapters report 3; the third, unlocked but with no mission done,
        // reports 2.
        Assert.Equal([3, 3, 2],
            _ann.Call(Chapters + "on_getParagraphInfoInfosInMap")["paragraphInfos"].Items.Select(each => each.Int("state")));
    }

    [Fact]
    public void An_award_is_paid_once_and_only_when_it_is_reached()
    {
        var last = new MessageMap { ["paragraphId"] = "1", ["pointAwardId"] = "10107001" };
        Assert.Contains("not come that far", _ann.Refused(Chapters + "on_getParagraphPointAward", last));

        Finish(mission => mission.Chapter.Id == "1");
        // Read after Finish, because the missions may pay gold themselves and only the award is to
        // be measured.
        int gold = Gold;
        var awards = _ann.Call(Chapters + "on_getParagraphPointAward", last)["awardsGetForShow"].Items;
        Assert.Contains(awards, award => award.Int("resType") == (int)ResType.Card);
        Assert.True(Gold >= gold + 150);
        Restart();
        Assert.Contains("already", _ann.Refused(Chapters + "on_getParagraphPointAward", last));
    }

    [Fact]
    public void A_walk_reaches_those_on_the_map_under_the_walker_s_true_name()
    {
        var (bob, cid) = (Join("Bob").Client, Join("Cid").Client);
        Go(bob, "-1");
        Go(cid, "-2");
        // Carries a false name and pid, which the server must replace with the caller's own before
        // passing the walk on.
        var walk = new MessageMap
        {
            ["startPos"] = "(1.0, -2.5, 0.0)", ["endPos"] = "(300.0, 0.0, 0.0)", ["targetStageId"] = "-1",
            ["nickName"] = "Queen", ["pid"] = "0",
        };
        _ann.Call(Map + "on_updatePlayerMove", walk);
        // A position that is no number is refused, and Single below also proves that Bob was not
        // told of it.
        _ann.Refused(Map + "on_updatePlayerMove", new MessageMap(walk) { ["endPos"] = "(NaN, 0.0, 0.0)" });

        var seen = Assert.Single(bob.Pushes).Data;
        Assert.Equal((_pid, "Ann", "(300.0, 0.0, 0.0)"), (seen.Text("pid"), seen.Text("nickName"), seen.Text("endPos")));
        // Cid stands in "-2", outside the walk's target, and Ann needs no news of her own step.
        Assert.Empty(cid.Pushes.Concat(_ann.Pushes));
    }

    [Fact]
    public void Those_in_a_location_are_listed_and_hear_who_comes_and_goes()
    {
        var bob = Join("Bob").Client;
        // Ann goes first, so that Bob's arrival is something she can be told of.
        Go(_ann, "3");
        Go(bob, "3");
        Node Page(int page) =>
            _ann.Call("main.logic_pve_cityPeople.on_getCityPeople", new()
            {
                ["sageId"] = "3", ["curReqPage"] = page, ["limitCount"] = 1,
            });
        // With one person to a page, page 2 holds the last of the two; isNoneData is thus true on
        // a page that still has someone on it.
        Assert.Equal([(1, false), (1, true)],
            new[] { Page(1), Page(2) }.Select(page => (page["peopleData"].Items.Count, page.Bool("isNoneData"))));

        // Bob drops his connection without leaving the location, so the server has to notice it by
        // itself, here once Pass(11) has let time go by.
        bob.HangUp();
        Pass(11);
        Assert.Equal(
            [(2, "Bob has arrived in Millford."), (1, "Bob has left Millford.")],
            _ann.Pushes.Select(push => (push.Data.Int("playerCount"), push.Data.Text("info"))));
    }

    private static void Go(TestClient client, string stageId) => client.Call(
        "main.logic_stageSave.on_UpdatePlayerStageState",
        new() { ["stageId"] = stageId, ["infoStr"] = "Buy my wares", ["isInMainScene"] = true });

    private (TestClient Client, string Pid) Join(string name) =>
        (LogIn(name), Server.Run(() => Server.Get<Players>().Create(name, "1", name, faceId: 1).Id));

    /// <summary>
    /// Stands in for playing: for each main-line mission that matches, it grants the experience a
    /// stage battle pays in the content, or 0 if the mission has no battle, and then marks it
    /// finished. Missions are taken in campaign order within one Server.Run.
    /// </summary>
    private void Finish(Func<Mission, bool> which) => Server.Run(() =>
    {
        int paid = Server.Get<BattleContent>().File["pay"]["Stage"].Int("experience");
        foreach (var mission in Server.Get<Campaign>().Missions.Where(each => each.Line == MissionType.MainLine && which(each)))
        {
            Server.Get<Levels>().Gain(_pid, mission.BattleId == null ? 0 : paid);
            Server.Get<StoryProgress>().Finish(_pid, mission);
        }
    });

    /// <summary>
    /// A chapter that stays locked is reported by two flags in a normal reply, not as an error, so
    /// both outcomes come through Call.
    /// </summary>
    private (bool IsUnlocked, bool HasEnough) Unlock(string chapter)
    {
        var reply = _ann.Call(Chapters + "on_unlockParagraph", new()
        {
            ["paragraphId"] = chapter, ["payType"] = 0, ["payParam"] = "1",
        });
        return (reply.Bool("isUnlockSuccess"), reply.Bool("isEnoughRes"));
    }
}
