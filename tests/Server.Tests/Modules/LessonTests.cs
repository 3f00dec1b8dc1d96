/*
 * Covers a newcomer's lessons, their single award, and the guides shown along the way. The
 * constructor creates Ann as a new player; lessons are begun by request and ended inside the
 * server by Fight. Restart is put between steps to show what is stored, and Me and Due ask the
 * server afresh at each use.
 */
namespace Arvenhold.Server.Tests;

public sealed class LessonTests : ServerTest
{
    private const string Train = "main.logic_guideTrain.", Guide = "main.logic_guide.",
        Begin = "main.logic_match.on_beginStageMode";

    private readonly TestClient _ann;

    public LessonTests()
    {
        _ann = LogIn("ann");
        _ann.Call("main.logic_player.on_create",
            new() { ["vsid"] = ServerListModule.OnlyServer, ["faceId"] = 1, ["nickName"] = "Ann", ["isNewPlayer"] = true });
    }

    private Node Me => _ann.Call("main.logic_player.on_enter")["roleData"]["playerInfo"];

    private IEnumerable<int> Due => GuidesOf(_ann.Call(Guide + "on_getGuideInfo"));

    [Fact]
    public void Lessons_are_won_in_turn_and_their_award_is_given_once()
    {
        _ann.Refused(Begin, Lesson("1002"));
        Fight("1001", BattleTeam.Two);
        // Winning the same lesson twice moves progress by one only, so currentId is "1" after the
        // restart and 1002 is next.
        Fight("1001", BattleTeam.One);
        Fight("1001", BattleTeam.One);
        Restart();
        Assert.Equal("1", _ann.Call(Train + "on_enterGuideTrain")["playerTrainInfo"].Text("currentId"));
        Fight("1002", BattleTeam.One);
        Assert.Equal(0, Award());

        Fight("1004", BattleTeam.One);
        // Winning the last lesson does not end the newcomer state; taking the award does.
        Assert.True(Me.Bool("isNewPlayer"));

        // The tuple is evaluated from left to right: the first claim pays 5, the second nothing,
        // and only then is isNewPlayer read.
        Assert.Equal((5, 0, false), (Award(), Award(), Me.Bool("isNewPlayer")));
        Assert.Contains(20, Due);
        Assert.DoesNotContain(1, Due);

        int Award() => _ann.Call(Train + "on_getGuideTrainAward").AsInt();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_guides_of_a_lesson_that_was_broken_off_wait_for_a_newcomer_alone(bool isNewcomer)
    {
        string pid = Me.Text("playerId");
        if (!isNewcomer)
            Server.Run(() => Server.Get<Recruits>().Graduate(pid));
        _ann.Call(Begin, Lesson("1001"));
        Assert.Contains(999, Due);
        Restart();
        // Guide 999 is due for both right after the lesson begins, but only a newcomer still has
        // it after the restart.
        Assert.Equal(isNewcomer, Due.Contains(999));
    }

    [Fact]
    public void Finishing_a_guide_answers_with_those_that_remain()
    {
        _ann.Call(Begin, Lesson("1001"));

        var remaining = GuidesOf(_ann.Call(Guide + "on_finishGuide", new() { ["guideId"] = 1 })).ToList();

        Assert.Contains(999, remaining);
        // Checks both the answer itself and a fresh request, so the guide must be gone from the
        // stored state too.
        Assert.DoesNotContain(1, remaining.Concat(Due));
    }

    [Fact]
    public void Every_guide_after_the_lessons_that_waits_for_one_deed_can_be_skipped()
    {
        // Step values are objects, so Equals compares type and value: guide_type as a number,
        // had_skip as a string.
        var held = Server.Get<Guides>().All.Where(guide => guide.Occasion == GuideOccasion.Graduation)
            .SelectMany(guide => guide.Steps(Language.en)).Select(step => (MessageMap)step!)
            .Where(step => !Equals(step["guide_type"], 0) && !Equals(step["had_skip"], "1"));

        Assert.Empty(held.Select(step => step["id"]));
    }

    [Fact]
    public void A_special_guide_stays_with_the_player_until_it_is_finished()
    {
        string pid = Me.Text("playerId");
        Server.Run(() => Server.Get<Guides>().Announce(pid, 6, "Ghosts", "", "2", Language.en));
        // Restarting before the first look proves the announcement was stored, not just held in
        // memory.
        Restart();
        Assert.Equal("6", Me.Text("specialGuideId"));
        Assert.Equal([6], GuidesOf(_ann.Call(Guide + "on_getSpecialGuideInfo", new() { ["guideId"] = "6" })));

        _ann.Call(Guide + "on_finishSpecialGuide");

        Assert.Equal("-1", Me.Text("specialGuideId"));
    }

    private static MessageMap Lesson(string battleId) =>
        new() { ["mode"] = (int)BattleMode.GuideTrain, ["stagebattleId"] = battleId };

    /// <summary>
    /// A reply lists steps, and a guide with several would show up once for each without Distinct.
    /// </summary>
    private static IEnumerable<int> GuidesOf(Node reply) =>
        reply["guideInfo"].Items.Select(step => step.Int("guide_id")).Distinct();

    private void Fight(string battleId, BattleTeam winner)
    {
        _ann.Call(Begin, Lesson(battleId));
        var battles = Server.Get<Battles>();
        // The battle must have been begun just before, as Find looks up Ann's room and Value
        // throws if there is none.
        Server.Run(() => battles.Complete(battles.Find("ann")!.Value.Room, winner, 0));
    }
}
