using static Arvenhold.Client.Tests.PlayerTest;

namespace Arvenhold.Client.Tests;

/// <summary>The smallest start data that parses. Changes are JSON, in which the value "absent" removes a key.</summary>
public static class StartSamples
{
    public static MessageMap Start(string changes = "{}") => Changed("""
        {'battleId': 'b1', 'battleMode': 1, 'mainPid': 'A', 'isMatchedRobot': true, 'isLoadPlayCardAI': false,
         'isCommitPlayCardMonitor': false, 'battlePlayers': [], 'battleCards': {}, 'restrainData': [], 'initArmyData': [],
         'battleMapConfig': {}, 'battleGridConfig': [], 'stageBattleId': '', 'extraSkills': [], 'stageBattleStoryEvents': []}
        """, changes);

    public static MessageMap Entry(string pid, BattleTeam team, string changes = "{}") => Changed($$"""
        {'pid': '{{pid}}', 'realPid': '{{pid}}', 'team': {{(int)team}}, 'isTeamMain': true, 'nickname': '{{pid}}', 'level': 1,
         'faceId': 1, 'faceFrameId': 1, 'corpsType': 2, 'corpsId': 1, 'corpsRace': 0, 'corpsRaceSkill': '', 'isRobot': false,
         'corpsFlag': '80001', 'battleRuleConfig': null, 'settlementScore': 0, 'cardBackId': 1, 'neutralDatas': null}
        """, changes);

    public static MessageMap Rules(string changes = "{}") => Changed("""
        {'id': 'r1', 'maxCostNum': 10, 'initCostNum': 3, 'costAddedAtPerCycle': 1, 'cost_recover_rule': '1', 'cost_recovery_cycle': 5,
         'get_card_rule': '1', 'draw_card_cycle': 600, 'card_group_rule': '1', 'maxHandCardsCount': 5, 'wait_time': 2,
         'isKillObtainCost': '0'}
        """, changes);

    /// <summary>One player's cards; a card's prId is "c" and its id.</summary>
    public static MessageMap Cards(MessageMap[] deck, string[]? hand = null, MessageMap[]? onField = null) => new()
    {
        ["lstCorpCards"] = deck.ToList<object?>(),
        ["arrCorpCardOrPrIds"] = hand?.ToList<object?>(),
        ["lstInitCards"] = onField?.ToList<object?>(),
        ["raceSkillsInfo"] = new List<object?>(),
    };

    public static FinishMatchData Parse(MessageMap start) => FinishMatchData.Parse(FinishMatchData.simulateMatchData(start));

    private static MessageMap Changed(string json, string changes) => CardSamples.Change((MessageMap)Json(json)!, changes);
}
