/*
 * Checks how a stage battle's record is fetched, kept and turned into a screen change. `AnswerAs`
 * prepares a record with a chosen enemy type, and `Enter` starts the battle, lets a second pass
 * and asserts that the loading box is gone. Each test that goes through `Enter` therefore also
 * proves that its outcome, good or bad, releases the box.
 */
namespace Arvenhold.Client.Tests;

public sealed class StageBattleTests : LobbyTest
{
    private const string Route = "main.logic_stage_battle.on_getStageBattleById";

    private static StageBattleSystem Battles => StageBattleSystem.GetInstance();

    [Theory]
    [InlineData(1, Scenes.CorpsNewScene, false)]
    [InlineData(6, Scenes.CorpsNewScene, false)]
    [InlineData(8, Scenes.CorpsNewScene, false)]
    [InlineData(2, Scenes.PVPScene, false)]
    [InlineData(4, Scenes.ConstructionMatchScene, false)]
    [InlineData(13, Scenes.GuideTrainScene, true)]
    public void The_enemy_chooses_the_screen_and_only_story_battles_take_the_callers_values(int enemy, string screen, bool takes)
    {
        Build(screen);
        AnswerAs(enemy);
        Enter("77", new() { ["missionId"] = "5", ["to"] = "elsewhere", ["stranger"] = 1 });

        // The caller's "elsewhere" must never replace "match", and `stranger` is dropped for each
        // enemy. Only enemy 13 lets `missionId` through.
        var expected = new Dictionary<string, object?> { ["mode"] = enemy, ["to"] = "match", ["stagebattleid"] = "77" };
        if (takes)
            expected["missionId"] = "5";
        Assert.Equal(screen, Top.cmd);
        Assert.Equal(expected, (Dictionary<string, object?>)Top.objParam!);
    }

    [Theory]
    [InlineData(9, "Grim")]
    [InlineData(1, null)]
    public void A_record_is_kept_with_its_rule_and_a_second_reply_is_dropped(int enemy, string? enemyName)
    {
        AnswerAs(enemy);
        var answers = new List<StageBattleData>();
        // The same record is asked for twice with no game time between the calls, so the second
        // reply finds a record already kept.
        for (int i = 0; i < 2; i++)
            Battles.GetStageBattleDataById("77", () => answers.Add(Battles.DicStageBattleInfo["77"]), null);
        RunUntil(() => answers.Count == 2);
        Battles.GetStageBattleDataById("77", () => answers.Add(Battles.DicStageBattleInfo["77"]), null);
        RunUntil(() => answers.Count == 3);

        // Comparing by reference shows that the later replies did not put an equal copy in place
        // of the first record; whoever holds it keeps the current one.
        Assert.Single(answers.Distinct(ReferenceEqualityComparer.Instance));
        Assert.Equal(3, Received(Route).Count);
        // The reply carries the name "Grim" both times, but only enemy 9 keeps it; for enemy 1 it
        // has to end as null.
        Assert.Equal((enemyName, 30), (answers[0].EnemyName, answers[0].NeedCardCount));
        Assert.Same(answers[0].CorpRule, Battles.DicCorpsRuleData["2"]);
        Assert.Equal(3, answers[0].CorpRule!.SameCardInTypeDic[CardType.Pawn].LimitNum);
    }

    /// <summary>
    /// The three ways to fail are an empty id, a reply without a record, and a record whose enemy
    /// type is not a number.
    /// </summary>
    [Theory]
    [InlineData("", "null", "stageBattleId为空")]
    [InlineData("77", "null", "没找到Id为77")]
    [InlineData("77", "{'stageBattle': {'id': 77, 'enemy_type': 'robot'}}", "malformed stage battle")]
    public void A_record_that_cannot_be_had_releases_the_loading_box(string id, string reply, string logged)
    {
        Answer(Route, Json(reply));
        Enter(id);
        AssertLogged(logged);
    }

    [Fact]
    public void A_refusal_is_shown_and_an_enemy_without_a_screen_is_logged()
    {
        AnswerAs(7);
        Enter("77");
        AssertLogged("未设置跳转场景");

        // A different id is used because 77 has already been answered in this test.
        Refuse(Route, "Closed today");
        Enter("78");
        AssertShown("Closed today");
    }

    private void AnswerAs(int enemy)
    {
        // A real record is taken from the server and only the fields that matter are overwritten,
        // so the rest keeps the server's own shape. Its id stays that of battle 1, whatever id a
        // test asks for.
        var record = (MessageMap)Ask(Route, Json("{'stageBattleId': '1'}"))!;
        var battle = (MessageMap)record["stageBattle"]!;
        battle["enemy_type"] = enemy;
        battle["flag_id"] = 1;
        battle["enemy_name"] = "Grim";
        battle["enemy_head"] = 2;
        Answer(Route, record);
    }

    private void Enter(string id, Dictionary<string, object?>? values = null)
    {
        Battles.EnterBattle(id, values);
        World.RunSeconds(1);
        Assert.False(Pilot.Sees("AlertLoading"));
    }
}
