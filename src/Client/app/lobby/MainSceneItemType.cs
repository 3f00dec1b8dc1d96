namespace Arvenhold.Client.Shell;

/// <summary>The id of a lobby item, which alone decides what a click on it does.</summary>
public enum MainSceneItemType
{
    None = 0,

    /// <summary>Training against the computer.</summary>
    XunLian = 1,

    /// <summary>Ranked play.</summary>
    TianTi = 2,

    /// <summary>A casual match.</summary>
    Pipei = 3,

    /// <summary>The draft arena.</summary>
    JingJi = 4,

    /// <summary>The story.</summary>
    JuQing = 5,

    /// <summary>The daily sign-in.</summary>
    QianDao = 6,

    /// <summary>The daily quests.</summary>
    RiChang = 7,

    /// <summary>The leaderboard.</summary>
    PaiHangBang = 8,

    /// <summary>The card book.</summary>
    TuJian = 9,

    /// <summary>The achievements.</summary>
    ChengJiu = 10,

    LegendHall = 11,
    SageBookRecall = 12,

    /// <summary>The lessons for new players.</summary>
    GudieTrain = 13,

    /// <summary>The tournament.</summary>
    JinBiaoSai = 14,
}
