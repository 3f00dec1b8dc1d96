using static Arvenhold.Client.Tests.CardSamples;
using static Arvenhold.Client.Tests.StartSamples;

namespace Arvenhold.Client.Tests;

public class StartRecordTests : WorldTest
{
    private static BattleCardManager Pools => BattleCardManager.inst;

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    [Fact]
    public void A_start_record_is_read_from_texts_as_from_values_and_a_refusal_needs_no_start_data()
    {
        var start = Start("""
            {'battleMode': '9', 'isLoadPlayCardAI': 'TRUE', 'battleCards': null, 'stageBattleStoryEvents': 5,
             'restrainData': [{'id': 7, 'n': 1}, {'id': '7', 'n': 2}]}
            """);

        var record = StartSamples.Parse(start);

        Assert.Equal((null, BattleMode.Stage, true), (record.errmsg, record.battleMode, record.isLoadPlayCardAI));
        Assert.Same(start, record.initData);
        Assert.Null(record.dicBattleCards);
        Assert.Null(record.battleEvents);
        Assert.Equal(2, new RecordReader(record.dicRestrainData).Record("7").Int("n"));
        Assert.Equal("full", FinishMatchData.Parse(new MessageMap { ["errmsg"] = "full" }).errmsg);
    }

    [Theory]
    [InlineData("{'stageBattleStoryEvents': 'absent'}")]
    [InlineData("{'mainPid': null}")]
    [InlineData("{'isMatchedRobot': 1}")]
    [InlineData("{'restrainData': [{}]}")]
    public void A_malformed_start_record_is_refused(string changes) =>
        Assert.Throws<FormatException>(() => StartSamples.Parse(Start(changes)));

    [Fact]
    public void Only_deck_cards_lie_in_the_pile_but_all_can_be_found_and_the_record_stays_as_it_came()
    {
        var boss = Change(Record(107), "{'monsterId': 7, 'monsterType': 1}");
        var start = Start("{'stageBattleStoryEvents': [1], 'restrainData': [{'id': 1}]}");
        start["battleCards"] = new MessageMap
        {
            ["A"] = StartSamples.Cards([Record(101), boss, Record(110)], ["c110"], [Record(900)]),
        };
        string before = MessageJson.Write(start);

        Load(start);

        Assert.Equal([101, 110], Pools.GetModelsDicByPlayerId("A")!.Select(card => card.CardId));
        Assert.Equal([107, 900], new[] { Pools.GetModelByMonsterId(7)!.CardId, Pools.GetModelByPrId("c900")!.CardId });
        Assert.NotNull(Pools.GetSkillInfo(11101, 1));
        Pools.ClearBattleCardManager();
        Assert.False(Pools.hasInit());
        Assert.Equal(before, MessageJson.Write(start));
    }

    [Fact]
    public void A_malformed_card_fails_the_loading_and_pools_without_story_events_find_nothing()
    {
        AllowError("卡牌解析");
        AllowError("error code 4");
        var start = Start("{'stageBattleStoryEvents': null}");
        start["battleCards"] = new MessageMap
        {
            ["A"] = StartSamples.Cards([Record(101)]),
            ["B"] = StartSamples.Cards([Record(102, "{'cost': 'x'}")]),
        };

        Assert.EndsWith("错误数量：1", Assert.Throws<FormatException>(() => Load(start)).Message);

        Assert.Null(Pools.GetModelByPrId("c101"));
        AssertLogged("数据还没有加载完成");
    }

    [Fact]
    public void Sides_follow_the_viewers_team_and_the_authority_follows_the_main_pid()
    {
        CreateModels("B2",
            Entry("A", BattleTeam.One), Entry("B", BattleTeam.Two), Entry("B2", BattleTeam.Two, "{'isTeamMain': false}"));

        Assert.Equal(("B", "B2", "A"), (Players.MainLocalPlayerId, Players.FriendLocalPlayerId, Players.MainOpponentPlayerId));
        Assert.Equal((BattleTeam.Two, false), (Players.SelfTeam, Players.IsAuthRequest()));

        Players.ClearBattlePlayer();
        Assert.Equal(BattleTeam.None, Players.SelfTeam);
        Assert.Empty(SceneObject.FindAll<BattlePlayerModel>());
    }

    [Theory]
    [InlineData(1, "a b")]
    [InlineData(2, "c")]
    [InlineData(5, "c")]
    public void A_wave_beyond_the_last_repeats_the_last(int wave, string expected)
    {
        var neutrals = new[] { ("c", 2), ("a", 1), ("b", 1) }.Select(neutral => $$"""
            {'prid': '{{neutral.Item1}}', 'factor': {{neutral.Item2}}, 'cardType': 0, 'aiType': 0, 'bornPos': '0;0;0',
             'deathEffectType': '', 'deathEffect': '', 'deathEffectParameter': ''}
            """);
        CreateModels("A", Entry("N", BattleTeam.Neutral, $"{{'neutralDatas': [{string.Join(',', neutrals)}]}}"));

        Assert.Equal(expected, string.Join(' ', Players.GetNeutralCardByWaveOrder(wave)!.Select(neutral => neutral.Prid)));
    }

    [Theory]
    [InlineData(BattleMode.OneVsOne, "{}")]
    [InlineData(BattleMode.Train, "{'isRobot': 'true'}")]
    [InlineData(BattleMode.Train, "{'corpsRaceSkill': '3_1;3_2'}")]
    [InlineData(BattleMode.Train, "{'neutralDatas': 'absent'}")]
    public void A_malformed_player_is_refused_and_leaves_nothing_behind(BattleMode mode, string changes)
    {
        Assert.Throws<FormatException>(() =>
            Players.CreatePlayerModels(mode, "A", false, false, "A", [Entry("A", BattleTeam.One, changes)], false));

        Assert.Empty(SceneObject.FindAll<BattlePlayerModel>());
    }

    [Theory]
    [InlineData("{'maxCostNum': 'ten'}", 102, "c101", "战斗规则配置错误 (pid:A)")]
    [InlineData("{'wait_time': 'absent'}", 102, "c101", "战斗规则配置错误 (pid:A)")]
    [InlineData("{}", 101, "c101", "【严重错误】已经含有相同的PRID：c101")]
    [InlineData("{}", 102, "c103", "手牌获取失败！此角色的卡牌池：c101,c102,，数量：2")]
    public void Bad_rules_or_cards_refuse_the_start_with_a_text(string rules, int secondCard, string handCard, string expected)
    {
        AllowError("c10");
        var (start, entry) = (Start(), Entry("A", BattleTeam.One));
        start["battleCards"] = new MessageMap { ["A"] = StartSamples.Cards([Record(101), Record(secondCard)], [handCard]) };
        entry["battleRuleConfig"] = Rules(rules);
        CreateModels("A", entry);
        Load(start);

        Assert.StartsWith(expected, Players.CreatePlayers());
        Assert.False(Players.IsCreatedAnyPlayer);
    }

    [Theory]
    [InlineData(-1, 7, new float[] { 9, 8, 7, 7 })]
    [InlineData(1, 12, new float[] { 11, 12, 12 })]
    [InlineData(1, 8, new float[] { 8, 8 })]
    [InlineData(0, 8, new float[] { 10, 10 })]
    public void A_cycle_fades_to_its_limit(float fade, float limit, float[] expected)
    {
        var cycle = new FadingCycle(10, fade, limit);
        float seconds = cycle.Start;

        Assert.Equal(expected, expected.Select(_ => seconds = cycle.After(seconds)).ToList());
    }

    private static void CreateModels(string viewer, params object?[] entries) =>
        Players.CreatePlayerModels(BattleMode.Train, viewer, false, false, "A", [.. entries], false);

    private static void Load(MessageMap start)
    {
        var record = StartSamples.Parse(start);
        Pools.Init(record.battleMode);
        Pools.LoadBattleCommonData(record);
        Pools.InitBattleCards(record.dicBattleCards);
    }
}
