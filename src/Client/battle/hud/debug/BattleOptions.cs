namespace BattleLogic;

/// <summary>
/// The developers' switches for battles and the screens that start them. <see cref="BattleTestOptions"/> are for tests that run
/// by themselves, and <see cref="BattleOption"/> is a panel for scripts.
/// </summary>
public sealed class BattleOptions : ZrDebugOptions<BattleOptions>
{
    public bool needShowBattleMonitor;

    /// <summary>Any result but None ends the battle that way as soon as it starts.</summary>
    public BattleResult ForceBattleResult = BattleResult.None;

    /// <summary>Lets a deck with too few cards into a battle.</summary>
    public bool ignoreCheckTeamFinish;

    public bool unlimitCostLocal;
    public bool unlimitCostOpponent;
    public bool IsTestRobot;
    public bool ForbidRobotPlayCard;
    public bool NoRandHandCard;
    public bool BossIgnoreDamage;
    public BattleMap BattleMapSet = BattleMap.NoSet;
    public bool ShowOpponentBattleUI;
    public bool IsShow2DBloodBar;

    /// <summary>The map that a test match asks for: setting and lighting, then the number of lanes.</summary>
    public enum BattleMap
    {
        NoSet = -1,
        沙漠白天_单路,
        沙漠夜景_单路,
        沙漠渐变_单路,
        天堂渐变_单路,
        野外白天_单路,
        雪地白天_单路,
        天堂渐变_单路2,
        雪地白天_单路2,
        野外渐变_单路,
        竞技场渐变_单路,
        洞穴_单路,
        恶魔洞穴_单路,
        恶魔洞穴_2V1,
        沙漠白天_三路,
        沙漠夜景_三路,
        沙漠渐变_三路,
        天堂渐变_三路,
        野外白天_三路,
        雪地白天_三路,
        天堂渐变_三路2,
        雪地白天_三路2,
        野外渐变_三路,
        竞技场渐变_三路,
    }
}
