/*
 * Checks what a player shows to others: frame, title, face, name and achievement rank. The ranked
 * base class supplies Ann and the helpers that place her on the ladder, move time and begin a
 * match. State is prepared either by playing through seasons or by saving the record directly,
 * then checked through profile calls and the data a match sends out.
 */
namespace Arvenhold.Server.Tests;

public sealed class ProfileTests : RankedTest
{
    private const string Profile = "main.logic_player_information.";

    [Fact]
    public void A_kings_frame_counts_reigns_and_goes_into_battle_with_the_title()
    {
        var throneFrame = new MessageMap { ["id"] = "0", ["isFace"] = false };
        // Before any reign the frame must be refused; the same message is accepted once the loop
        // has run.
        Ann.Refused(Profile + "on_updateHeadIcon", throneFrame);
        // Each round makes Ann a King, lets the season run out and then asks for its box; the two
        // rounds give the topCount of 2 checked below.
        for (int reign = 0; reign < 2; reign++)
        {
            Place(PlayerRankLevel.King, 9000);
            Leap(TimeSpan.FromDays(31));
            Ann.Call("main.logic_res_box.on_getSeasonBox");
        }

        Ann.Call(Profile + "on_updateHeadIcon", throneFrame);
        Ann.Call(Profile + "on_updateTitles", new() { ["titleId"] = "101" });
        Begin();

        // The push lists the seats of the whole match, so Ann's is picked by her pid.
        var seat = LastPush("BROADCAST_MATCH_SUCCESS")["battleInitData"]["battlePlayers"].Items
            .Single(each => each.Text("pid") == Pid);
        Assert.Equal((0, 2, "101"), (seat.Int("faceFrameId"), seat.Int("topCount"), seat["title"].Text("titleId")));
        Assert.Equal(2, Ann.Call(Profile + "on_updatePlayerInfo", new() { ["pid"] = Pid })["playerInfo"].Int("topCount"));
    }

    [Fact]
    public void A_face_that_is_no_longer_offered_stays_with_whoever_wears_it()
    {
        var bear = new MessageMap { ["id"] = "16", ["isFace"] = true };
        Ann.Refused(Profile + "on_updateHeadIcon", bear);
        // Writes the face straight into the record, as the normal call has just refused it;
        // wearing it is then enough to have it listed and accepted.
        Server.Run(() => Server.Get<Players>().Save(Server.Get<Players>().Find(Pid)! with { FaceId = 16 }));

        Assert.Contains("16", Ann.Call(Profile + "on_getFaceIconData")["hadFace"].Items.Select(face => face.AsText()));
        Ann.Call(Profile + "on_updateHeadIcon", bear);
    }

    [Fact]
    public void Players_may_spell_their_own_name_otherwise_but_take_nobody_elses()
    {
        Server.Run(() => Server.Get<Players>().Create("bob", "1", "Bob", faceId: 1));
        // "Ann" is her present name, unchanged, and "bob" differs from Bob's only in case; both
        // count as used. "ANN" below passes because the name it resembles is her own.
        foreach (var used in new[] { "Ann", "bob" })
            Assert.Equal("Used", Ann.Refused(Profile + "on_changeName", new() { ["newName"] = used }));

        Ann.Call(Profile + "on_changeName", new() { ["newName"] = "ANN" });

        Assert.Equal("ANN", Server.Run(() => Server.Get<Players>().Find(Pid)!.NickName));
    }

    [Fact]
    public void A_robot_has_achievement_points_and_a_newcomer_ranks_behind_him()
    {
        var veteran = Overview(Server.Get<Robots>().All.MaxBy(robot => robot.Level)!.Id);

        Assert.True(veteran.Int("cuAchieve") > 0);
        // A higher number is a worse rank, so the newcomer's must be the greater.
        Assert.True(Overview(Pid).Int("achieveRank") > veteran.Int("achieveRank"));
    }

    [Fact]
    public void The_news_of_an_achievement_tells_the_same_world_rank_as_the_profile()
    {
        var news = Server.Run(() => Server.Get<Achievements>().Count(Pid, Deed.Win, Language.en, times: 30));

        // Thirty wins bring several achievements, and the last entry is the one that reflects the
        // final points. The rank is compared as an object, so it has to be an int.
        Assert.Equal(Overview(Pid).Int("achieveRank"), ((MessageMap)news[^1]!)["rank"]);
    }

    private Node Overview(string id) => Ann.Call(Profile + "on_getOverView", new() { ["playerId"] = id });
}
