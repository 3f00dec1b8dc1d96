namespace Arvenhold.Protocol;

/// <summary>What a badge counts. Requests and the lobby's button configuration name a kind by its number.</summary>
public enum RedPointinfoType
{
    None = 0,
    BoxCount = 1,
    IsSignIn = 2,
    MsgCount = 3,
    MailTip = 4,
    RunningMissionTip = 5,
    SageBookNewCardTip = 6,
    HandBookNewCardTip = 7,
    TerransNewCardTip = 8,
    ProtossNewCardTip = 9,
    UndeadsNewCardTip = 10,
    DemonsNewCardsTip = 11,
    NeutralNewCardTip = 12,
    WonderfulReportNewTip = 13,
    WonderfulReportForRankLevelNewTip = 14,
    InviteTip = 15,
    DailyMission = 16,
    MysteryShop = 17,
    LuckyPool = 18,
    MoxiFacebookActicity = 19,
    Friend = 20,
    RaceShop = 21,
    MallShop = 22,
    PvpBoxTip = 23,
    ThousandsNewCardTip = 24,
}
