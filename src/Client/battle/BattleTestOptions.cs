namespace BattleLogic;

/// <summary>The switches of battles and card tests that run by themselves; <see cref="BattleOptions"/> has all others.</summary>
public sealed class BattleTestOptions : ZrDebugOptions<BattleTestOptions>
{
    public bool IsInTestMode;
    public bool corpsDataTest;

    /// <summary>Passes before a card test pauses.</summary>
    public int TestRound = 1;

    public bool IsAutoTest;

    /// <summary>The lobby starts a match by itself, and a robot plays for the player.</summary>
    public bool IsAutoTestAI;

    public bool IsAutoRobot;
    public bool IsAOETest;
    public bool IsSkipSkill;
    public bool IsSkipAttack;

    /// <summary>The damage that counts as one cost in the test record.</summary>
    public float DamagePerCost = 120;
}
