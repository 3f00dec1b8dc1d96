namespace BattleLogic;

/// <summary>A period that changes by <paramref name="Fade"/> after each of its turns, until it reaches its limit.</summary>
public readonly record struct FadingCycle(float Start, float Fade, float Limit)
{
    public float After(float seconds) => Fade switch
    {
        > 0 => Math.Min(seconds + Fade, Limit),
        < 0 => Math.Max(seconds + Fade, Limit),
        _ => seconds,
    };
}

/// <summary>
/// One player's rules of cost, hand and pile. They are read before the battle, so that bad ones refuse its start.
/// </summary>
public sealed class BattleRules
{
    private BattleRules() { }

    private BattleRules(MessageMap? config)
    {
        var rules = RecordReader.Of(config, "battleRuleConfig");
        Id = rules.Text("id", Id);
        MaxCost = rules.Int("maxCostNum");
        InitCost = rules.Int("initCostNum");
        CostPerSecond = rules.Float("costAddedAtPerCycle");
        CostRecoverRule = rules.Text("cost_recover_rule");
        CostCycle = ReadCycle(rules, "cost_recovery_cycle");
        GetCardRule = rules.Text("get_card_rule");
        DrawCycle = ReadCycle(rules, "draw_card_cycle");
        CardGroupRule = rules.Text("card_group_rule");
        MaxHandCardsCount = rules.Int("maxHandCardsCount");
        WaitTime = rules.Float("wait_time");
        IsGetBomb = rules.Text("isGetBomb", "0") == "1";
        IsGuideCard = rules.Text("is_guide_card", "0") == "1";
        IsChangeCard = rules.Text("is_change_card", "0") == "1";
        ChangeCardTime = IsChangeCard ? rules.Float("change_card_time") : 0;
        IsKillObtainCost = rules.Text("isKillObtainCost") != "0";
        ObtainCostRatio = IsKillObtainCost ? rules.Float("ObtainCostRatio") : 0;
        RobotPlayRule = rules.Int("robot_play_rule", 0);
    }

    public string Id { get; } = "";
    public int MaxCost { get; }
    public int InitCost { get; }
    public float CostPerSecond { get; }

    /// <summary>"0": cost rises by <see cref="CostPerSecond"/>. "1": each cycle raises the cap by one and refills it.</summary>
    public string CostRecoverRule { get; } = "0";
    public FadingCycle CostCycle { get; }

    /// <summary>"0": a timed draw waits for room in the hand. "1": it comes whatever the hand and the pile hold.</summary>
    public string GetCardRule { get; } = "0";
    public FadingCycle DrawCycle { get; }

    /// <summary>"0": a played card goes under the pile. "1": it is spent.</summary>
    public string CardGroupRule { get; } = "1";
    public int MaxHandCardsCount { get; }

    /// <summary>The seconds that a drawn card waits for room in the hand before it burns.</summary>
    public float WaitTime { get; }

    /// <summary>A draw that finds no card bombs the player's own boss.</summary>
    public bool IsGetBomb { get; }
    public bool IsGuideCard { get; }

    /// <summary>Cards of the opening hand may be swapped, for <see cref="ChangeCardTime"/> seconds.</summary>
    public bool IsChangeCard { get; }
    public float ChangeCardTime { get; }

    /// <summary>A kill pays <see cref="ObtainCostRatio"/> of the victim's cost.</summary>
    public bool IsKillObtainCost { get; }
    public float ObtainCostRatio { get; }

    /// <summary>0: a robot chooses from its whole hand. 1: it plays its cards as they came.</summary>
    public int RobotPlayRule { get; }

    /// <summary>The neutral side neither draws nor pays, so it needs no rules.</summary>
    /// <exception cref="FormatException">A key is missing or malformed.</exception>
    public static BattleRules Of(BattlePlayerModel player) =>
        player.Team == BattleTeam.Neutral ? new BattleRules() : new BattleRules(player.DicRuleConfig);

    private static FadingCycle ReadCycle(RecordReader rules, string key)
    {
        float start = rules.Float(key);
        return new FadingCycle(start, rules.Float(key + "_fade_time", 0), rules.Float(key + "_m", start));
    }
}
