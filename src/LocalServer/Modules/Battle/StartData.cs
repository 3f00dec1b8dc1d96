namespace Arvenhold.LocalServer;

/// <summary>Writes the record from which every client builds a battle.</summary>
public sealed class StartData(
    CardRecords records, Progression progression, Standings standings, Players players, RoleData roleData)
{
    internal const string NeutralPid = "neutral";
    private const int UsualDeckType = 2;

    private static readonly CardDetail InBattle = new(IsSimple: false, HasStory: false, HasSkill: true);

    /// <summary>The "battleInitData" without its "battleCards".</summary>
    public MessageMap Of(BattleRoom room, Language language)
    {
        var plan = room.Plan;
        var robots = plan.Seats.Select(seat => seat.Robot).OfType<Robot>().ToList();
        List<object?> players = [.. plan.Seats.Select(seat => Player(seat, language))];
        if (plan.Arena.Waves.Count > 0)
            players.Add(NeutralPlayer(plan.Arena));
        return new()
        {
            ["replayKey"] = room.ReplayKey, // First, since only a recording's beginning is read.
            ["battleId"] = room.Id,
            ["battleMode"] = (int)plan.Mode,
            ["mainPid"] = room.FirstMainPid,
            ["isMatchedRobot"] = robots.Count > 0,
            ["isLoadPlayCardAI"] = robots.Exists(robot => robot.PlaysByStatistics),
            ["isCommitPlayCardMonitor"] =
                plan.Mode is not (BattleMode.Stage or BattleMode.GuideTrain or BattleMode.ExhibitionMatch),
            ["battlePlayers"] = players,
            ["restrainData"] = new List<object?>(),
            ["initArmyData"] = InitialUnits(room),
            ["battleMapConfig"] = plan.Arena.MapConfig(),
            ["battleGridConfig"] = plan.Arena.GridConfig(),
            ["stageBattleId"] = plan.StageBattleId,
            ["extraSkills"] = new List<object?>(),
            ["stageBattleStoryEvents"] = plan.Events.Select(object? (each) => LocalText.Resolve(each, language)).ToList(),
        };
    }

    /// <summary>
    /// The whole "battleInitData", for a client that joins the battle late: to return, to watch, or as a replay.
    /// </summary>
    public MessageMap Whole(BattleRoom room, Language language) =>
        new(Of(room, language)) { ["battleCards"] = Cards(room, language) };

    /// <summary>The rows of "initArmyData".</summary>
    internal static List<object?> InitialUnits(BattleRoom room) =>
        [.. room.Commanders.SelectMany(commander => commander.Camp, Unit), .. Monsters(room.Plan.Arena)];

    /// <summary>The "battleCards", by player.</summary>
    public MessageMap Cards(BattleRoom room, Language language)
    {
        var cards = new MessageMap();
        foreach (var commander in room.Commanders)
        {
            cards[commander.Pid] = Entry(commander.Pile, commander.OpeningHand, commander.Beside,
                commander.Seat.Deck.HasSkill ? records.RaceSkillRecords(commander.Seat.Deck.SkillId, language) : []);
        }
        if (room.Plan.Arena.Waves.Count > 0)
            cards[NeutralPid] = Entry([], [], MonsterCards(room.Plan.Arena), []);
        return cards;

        MessageMap Entry(IEnumerable<BattleCard> pile, IEnumerable<BattleCard> hand,
            IEnumerable<BattleCard> onField, List<object?> skills) => new()
        {
            ["lstCorpCards"] = pile.Select(Record).ToList(),
            ["arrCorpCardOrPrIds"] = hand.Select(card => card.PrId).ToList(),
            ["lstInitCards"] = onField.Select(Record).ToList(),
            ["raceSkillsInfo"] = skills,
        };

        MessageMap Record(BattleCard copy)
        {
            var record = new MessageMap(records.Of(copy.Card, copy.Monster, InBattle, language))
            {
                ["prId"] = copy.PrId, ["count"] = 1,
            };
            var info = (MessageMap)record["cardInfo"]!;
            info["hp"] = copy.Scaled((int)info["hp"]!);
            info["atk"] = copy.Scaled((int)info["atk"]!);
            return record;
        }
    }

    private static IEnumerable<BattleCard> MonsterCards(Arena arena) =>
        arena.Waves.Select((card, index) => new BattleCard(PrIdOfWave(index + 1), card));

    private static string PrIdOfWave(int wave) => $"{NeutralPid}x{wave}";

    // Far enough apart for a wave of several units, which count down from their id.
    private static IEnumerable<object?> Monsters(Arena arena) => arena.Dens.Select((den, index) => new List<object?>
    {
        (int)BattleTeam.One, 100 * (index + 1), "", NeutralPid, PrIdOfWave(den.Wave), den.Position, 0, den.ExtParams,
        arena.Waves[den.Wave - 1].Life,
    });

    private static object? Unit(Commander owner, CampUnit unit) => new List<object?>
    {
        (int)owner.Seat.Team, unit.Bid, unit.Ext, owner.Pid, unit.Card.PrId, unit.Position,
        (int)(unit.IsBoss ? ArmySignType.Boss : ArmySignType.Fixed), "",
        unit.Card.Scaled(unit.Card.Card.Life),
    };

    private static MessageMap NeutralPlayer(Arena arena) =>
        new(Nobody(NeutralPid, BattleTeam.Neutral)) { ["neutralDatas"] = arena.NeutralDatas(PrIdOfWave) };

    /// <summary>Every key that clients insist on.</summary>
    private static MessageMap Nobody(string pid, BattleTeam team) => new()
    {
        ["pid"] = pid, ["realPid"] = pid, ["team"] = (int)team, ["isTeamMain"] = true, ["isRobot"] = false,
        ["nickname"] = "", ["level"] = 1, ["faceId"] = 1, ["faceFrameId"] = 1, ["cardBackId"] = 1,
        ["corpsType"] = UsualDeckType, ["corpsId"] = 0, ["corpsRace"] = (int)CardRace.Neutral, ["corpsRaceSkill"] = "",
        ["corpsFlag"] = "80006", ["battleRuleConfig"] = null, ["neutralDatas"] = null, ["settlementScore"] = 0,
        ["rankLv"] = "", ["rankLevel"] = 1, ["trophyCount"] = 0, ["winPoint"] = 0, ["winStreak"] = 0,
        ["rankState"] = (int)PlayerBattleZoneState.Normal,
    };

    /// <summary>One commander's entry of "battlePlayers".</summary>
    public MessageMap Player(Seat seat, Language language)
    {
        var standing = standings.Find(seat.Pid) ?? new Standing(seat.Pid, seat.Trophies);
        var record = new MessageMap(Nobody(seat.Pid, seat.Team))
        {
            ["isTeamMain"] = seat.IsTeamMain, ["isRobot"] = seat.Robot != null,
            ["nickname"] = seat.Name[language], ["level"] = seat.Level, ["nationalFlagId"] = ValueText.Of(seat.FlagId),
            ["faceId"] = seat.FaceId, ["faceFrameId"] = seat.FaceFrameId, ["cardBackId"] = seat.CardBackId,
            ["corpsId"] = seat.Deck.Id, ["corpsRace"] = (int)seat.Deck.Race, ["corpsFlag"] = ValueText.Of(seat.Deck.FlagId),
            ["corpsRaceSkill"] = seat.Deck.HasSkill ? RaceSkills.IdAndLevel(seat.Deck.SkillId) : "",
            ["battleRuleConfig"] = new MessageMap(seat.Rules) { ["robot_play_rule"] = seat.Robot?.PlayRule ?? 0 },
            ["rankLv"] = progression[standing.Rank]!.Name[language], ["rankLevel"] = (int)standing.Rank,
            ["rankState"] = (int)standing.State, ["trophyCount"] = seat.Trophies,
        };
        if (players.Find(seat.Pid) is { } person)
        {
            record["title"] = roleData.TitleInfo(person.TitleId, language);
            record["topCount"] = roleData.TopCount(person.Id);
            record["nameEffectId"] = person.NameEffectId;
        }
        foreach (var (key, value) in seat.Extras)
            record[key] = value;
        return record;
    }
}
