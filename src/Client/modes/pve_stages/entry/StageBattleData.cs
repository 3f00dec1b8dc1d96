using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>Who is fought. The numbers are those of <see cref="BattleMode"/>.</summary>
public enum EnemyType
{
    Robit = 1, OneVsOne = 2, ManyToMany = 3, Construct = 4, Peipi = 6, Vs = 7, NewMode = 8,
    Stage = 9, FB2V1 = 12, GuideTrain = 13,
}

/// <summary>Where the player came from.</summary>
public enum StageBattleEntrance { None, Mission, LegendHall, PassedBattle }

/// <summary>The kind of a location on the story's map.</summary>
public enum StageType { Main, Branch, Counterpart, None }

/// <summary>One battle that can be entered by its id: a mode of the lobby, or a stage of the story.</summary>
public sealed class StageBattleData
{
    public string Id = "";
    public EnemyType EnemyType;
    public string BattleName = "";

    /// <summary>Only a <see cref="EnemyType.Stage"/> has these, and perhaps a legend.</summary>
    public string? FlagId, EnemyName, EnemyFace;

    public CorpsRuleData? CorpRule;
    public string BattleMapId = "", BattleRuleId = "", EnemyBattleRuleId = "";

    /// <summary>The fewest cards that the player's deck must hold.</summary>
    public int NeedCardCount;

    /// <exception cref="FormatException">The record is malformed.</exception>
    public static StageBattleData? GetDataFromRst(object? rst) => rst == null ? null : Read(new RecordReader(rst));

    internal static StageBattleData Read(RecordReader record)
    {
        var battle = record.Record("stageBattle");
        var enemy = (EnemyType)battle.Int("enemy_type");
        return new StageBattleData
        {
            Id = battle.Text("id"),
            EnemyType = enemy,
            BattleName = battle.Text("battle_name"),
            FlagId = OfStage("flag_id"),
            EnemyName = OfStage("enemy_name"),
            EnemyFace = OfStage("enemy_head"),
            BattleMapId = battle.Text("battle_map_id"),
            BattleRuleId = battle.Text("battle_rule_id"),
            EnemyBattleRuleId = battle.Text("enemy_battle_rule_id"),
            NeedCardCount = battle.Int("need_cards_count"),
            CorpRule = CorpsRuleData.GetDataFromRst(record.Required("CorpsRule")),
        };

        string? OfStage(string key) =>
            enemy == EnemyType.Stage || (enemy == EnemyType.FB2V1 && battle.HasValue(key)) ? battle.Text(key) : null;
    }
}
