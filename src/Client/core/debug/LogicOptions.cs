namespace Arvenhold.Client.Core;

/// <summary>The debug switches of the application outside battles.</summary>
public sealed class LogicOptions : ZrDebugOptions<LogicOptions>
{
    public bool needUiFPS;

    /// <summary>Modes, pages, races and buttons count as unlocked. Store review turns this on too.</summary>
    public bool ignoreLock;

    /// <summary>Skips the tutorial. Store review turns this on too.</summary>
    public bool ignoreGuide;

    /// <summary>Seconds by which remote calls are held back.</summary>
    public float testNetDelay;

    public bool IsForceOpenLegendHall;
    public bool IsShowMallBuyCard;

    /// <summary>For scripts only.</summary>
    public bool autoLogon, IsOpenMissionTestTool, IsShowExhibitionMatch, IsCanEnterKGRoom;
}
