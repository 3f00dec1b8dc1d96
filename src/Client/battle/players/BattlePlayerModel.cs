/*
 * Holds what the battle knows of one player: identity, deck and rank from the start record, and
 * attributes that statuses can change later. Init must come first: it reads the record through the
 * three Read methods, sorts the neutral waves, sets the attributes to zero and starts the status
 * manager under the Pid just read. The attribute properties look up the current amount at each
 * read. The race skill is not copied in Init but from the battle's pool at the first request.
 * BattlePlayerManager switches IsRobot when a player drops out or returns.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace BattleLogic;

/// <summary>
/// One player as the start record describes him. Like a unit, he can carry statuses that change his attributes.
/// </summary>
public sealed class BattlePlayerModel : ArmyStatusBaseModel
{
    private const string DefaultFlagId = "80001";

    /// <summary>
    /// Order sorts stably, so entries of one wave keep the sequence of the record.
    /// BattlePlayerManager takes the last entry for the last wave and so relies on this sorting.
    /// </summary>
    private static readonly Comparer<NeutralData> ByWave = Comparer<NeutralData>.Create(sortByWaveOrder);

    /// <summary>
    /// Null means not copied yet. An empty list means that no usable race skill was found, and the
    /// pool is not asked again.
    /// </summary>
    private List<SkillInfo>? _raceSkillInfos;

    public string Pid { get; set; } = "";
    public string RealPid { get; set; } = "";
    public BattleTeam Team { get; set; }

    /// <summary>False for the second player of a side.</summary>
    public bool IsTeamMain { get; set; }
    public string Nickname { get; set; } = "";
    public int Level { get; set; }
    public int FaceId { get; set; }
    public int FaceFrameId { get; set; }
    public CorpsType CorpsType { get; set; }
    public int CorpsId { get; set; }
    public CardRace CorpsRace { get; set; }

    /// <summary>The neutral player's waves, in their order.</summary>
    public List<NeutralData>? NeutralDatas { get; set; }
    public string CorpsFlagId { get; set; } = DefaultFlagId;
    public string PlayerRankLv { get; set; } = "";
    public int PlayerRankLevel { get; set; }
    public string PlayerTrophyCount { get; set; } = "";
    public string ConsMatchWinPoint { get; set; } = "";
    public string ConsMatchWinStreak { get; set; } = "";
    public PlayerBattleZoneState RankState { get; set; }
    public int NationalFlagId { get; set; }
    public int TopCount { get; set; }
    public MessageMap? DicRuleConfig { get; set; }

    /// <summary>Levels by skill id.</summary>
    public OrderedDictionary<int, int> RaceSkills { get; set; } = [];

    /// <summary>For scripts only.</summary>
    public int BattleEntrance { get; set; }
    public int SettlementScore { get; set; }
    public int CardBackId { get; set; }
    public string BlueVipInfo { get; set; } = "";

    /// <summary>A matched robot, or a person whose side the server has given to one.</summary>
    public bool IsRobot { get; set; }

    /// <summary>And not only while it stands in for a person.</summary>
    public bool IsRobotFromStart { get; private set; }

    /// <summary>The units that keep this player in the battle after his boss has fallen.</summary>
    public List<int> ArmiesLeadToCannotBeDefeated { get; set; } = [];

    /// <summary>
    /// When the battle was matched against a robot, IsRobot says nothing about a lost connection,
    /// so this stays false. ReAssignAI uses it to find the units that must stand idle.
    /// </summary>
    public bool IsDisconnectedRealPlayer => IsRobot && !BattlePlayerManager.inst.IsMatchedRobot;

    public float SkillCardIncreasingAtkRatio => Amount(AttributeType.SkillCardIncreasingAtkRatio);
    public float SkillCardIncreasingAtk => Amount(AttributeType.SkillCardIncreasingAtk);
    public float SkillCardIncreasingHealingRatio => Amount(AttributeType.SkillCardIncreasingHealingRatio);
    public float SkillCardIncreasingHealing => Amount(AttributeType.SkillCardIncreasingHealing);
    /// <summary>
    /// Switches are stored as numbers like the other attributes: below 1 is off, 1 or more is on.
    /// </summary>
    public bool IsCannotBeDefeatedForCrystal => Amount(AttributeType.IsCannotBeDefeatedForCrystal) >= 1;
    public bool IsOpenVoice => Amount(AttributeType.IsOpenVoice) >= 1;
    public bool IsCanDeployAtAnyWhere => Amount(AttributeType.IsCanDeployAtAnyWhere) >= 1;
    public bool IsForbidCastDeathwhisperSkillForAll => Amount(AttributeType.IsForbidCastDeathwhisperSkillForAll) >= 1;
    public float AddArmyDemageToTerransRace => Amount(AttributeType.AddArmyDemageToTerransRace);
    public float AddArmyDemageToProtossRace => Amount(AttributeType.AddArmyDemageToProtossRace);
    public float AddArmyDemageToUndeadsRace => Amount(AttributeType.AddArmyDemageToUndeadsRace);
    public float AddArmyDemageToDemonsRace => Amount(AttributeType.AddArmyDemageToDemonsRace);
    public float AddArmyDemageToThousandsRace => Amount(AttributeType.AddArmyDemageToThousandsRace);
    public bool WolfNoBeBetray => Amount(AttributeType.WolfNoBeBetray) >= 1;
    public float Vain => Amount(AttributeType.Vain);

    public static int sortByWaveOrder(NeutralData a, NeutralData b) => a.WaveOrder.CompareTo(b.WaveOrder);

    /// <exception cref="FormatException">The entry is malformed.</exception>
    public void Init(BattleMode mode, object? objData)
    {
        var entry = RecordReader.Of(objData, "battlePlayers");
        ReadIdentity(entry);
        ReadDeck(entry);
        ReadRank(entry, mode);
        if (entry.Present("neutralDatas") is List<object?> neutrals)
            NeutralDatas = [.. neutrals.Select(data => new NeutralData(new RecordReader(data))).Order(ByWave)];

        // Runs through the enum by value, both ends included. A player attribute declared outside
        // this range would not be set to zero here.
        for (var attribute = AttributeType.SkillCardIncreasingAtkRatio; attribute <= AttributeType.Vain; attribute++)
            InitAttribute(attribute, 0);
        // Needs the Pid, so ReadIdentity has to run before it.
        InitStatusManager(StatusModelType.Player, Pid);
    }

    /// <summary>The player's own copy of his race skill, which carries its cooldown; null when he has none.</summary>
    public SkillInfo? GetRaceSkillInfos()
    {
        // The copy is made once. RaceSkills must be filled before the first call, and a later
        // change to it does not reach the copy.
        _raceSkillInfos ??= CopyRaceSkills();
        return _raceSkillInfos.Count > 0 ? _raceSkillInfos[0] : null;
    }

    /// <summary>0 for none.</summary>
    internal int RaceSkillId => GetRaceSkillInfos()?.ID ?? 0;

    /// <summary>
    /// Replaces the whole list, and also works before the first request: the list is then no longer
    /// null, so RaceSkills is not copied afterwards. The given object itself is kept, not a clone.
    /// </summary>
    public void ExchangeRaceSkill(SkillInfo newSkill) => _raceSkillInfos = [newSkill];

    /// <summary>
    /// Only a real boolean passes. A missing entry, a number or the text "true" gives null in the
    /// cast and throws.
    /// </summary>
    private static bool Flag(RecordReader entry, string key) =>
        entry[key] as bool? ?? throw new FormatException($"\"{key}\" must be true or false.");

    private float Amount(AttributeType attribute) => GetDynamic(attribute);

    private void ReadIdentity(RecordReader entry)
    {
        Pid = entry.Text("pid");
        RealPid = entry.Text("realPid");
        Team = (BattleTeam)entry.Int("team");
        IsTeamMain = Flag(entry, "isTeamMain");
        // Both start equal. A takeover changes IsRobot alone, so the second value still tells a
        // robot from a person who has been replaced.
        IsRobot = IsRobotFromStart = Flag(entry, "isRobot");
        Nickname = entry.Text("nickname");
        Level = entry.Int("level");
        FaceId = entry.Int("faceId");
        FaceFrameId = entry.Int("faceFrameId");
        // A record without this entry gets the default flag.
        NationalFlagId = RecordReader.ParseInt(entry["nationalFlagId"] ?? PlayerModel.DefaultNationalFlagId, "nationalFlagId");
        BlueVipInfo = ValueText.Of(entry["blueVipInfo"]);
    }

    private void ReadDeck(RecordReader entry)
    {
        CorpsType = (CorpsType)entry.Int("corpsType");
        CorpsId = entry.Int("corpsId");
        CorpsRace = (CardRace)entry.Int("corpsRace");
        CardBackId = entry.Int("cardBackId");
        // Anything but a map becomes null here instead of an error.
        DicRuleConfig = entry.Present("battleRuleConfig") as MessageMap;
        // A missing flag does not stop the battle: it is logged, and DefaultFlagId stays in place.
        if (entry.HasValue("corpsFlag"))
            CorpsFlagId = entry.Text("corpsFlag");
        else
            Log.Error(Nickname + "没拿到旗子id");

        RaceSkills = [];
        foreach (string piece in entry.Pieces("corpsRaceSkill"))
        {
            // A piece is an id and a level: "12_3" stores level 3 under skill 12. "12" or "12_3_1"
            // does not fit the pattern, and a second piece for skill 12 fails in TryAdd; each of
            // these throws.
            if (piece.Split('_') is not [var id, var level]
                || !RaceSkills.TryAdd(
                    RecordReader.ParseInt(id, "corpsRaceSkill"), RecordReader.ParseInt(level, "corpsRaceSkill")))
                throw new FormatException($"\"corpsRaceSkill\" has the malformed or repeated skill \"{piece}\".");
        }
    }

    private void ReadRank(RecordReader entry, BattleMode mode)
    {
        SettlementScore = entry.Int("settlementScore");
        TopCount = entry.Int("topCount", 0);
        // Other modes leave here, so their records need no rank entries and the rank properties
        // keep their defaults.
        if (mode is not (BattleMode.OneVsOne or BattleMode.ConstructionOneToOne or BattleMode.MatchOneVsOne or BattleMode.Vs))
            return;

        PlayerRankLv = entry.Text("rankLv");
        PlayerRankLevel = entry.Int("rankLevel");
        PlayerTrophyCount = entry.Text("trophyCount");
        RankState = (PlayerBattleZoneState)entry.Int("rankState");
        // Of the ranked modes, only this one reads the win points and streak.
        if (mode == BattleMode.ConstructionOneToOne)
        {
            ConsMatchWinPoint = entry.Text("winPoint");
            ConsMatchWinStreak = entry.Text("winStreak");
        }
    }

    private List<SkillInfo> CopyRaceSkills()
    {
        var copies = new List<SkillInfo>();
        // An id or level of 0 stands for no skill: "0_0" leaves the list empty, and RaceSkillId is
        // then 0.
        foreach (var (id, level) in RaceSkills.Where(skill => skill is { Key: not 0, Value: not 0 }))
        {
            // Cloned because the pool's object may serve others, while the cooldown belongs to
            // this player. A skill that the pool lacks is logged and skipped, so the next one
            // found moves to the front, where GetRaceSkillInfos looks.
            if (BattleCardManager.inst.GetSkillInfo(id, level) is { } skill)
                copies.Add(skill.Clone());
            else
                Log.Error("ERROR! skillInfo==null!");
        }

        return copies;
    }
}
