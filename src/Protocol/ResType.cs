namespace Arvenhold.Protocol;

/// <summary>The kinds of resource, a reward's "resType". Icon files are named after them, so the names never change.</summary>
public enum ResType
{
    Undefind = -1,

    /// <summary>No resource: a line of text among the rewards.</summary>
    StringTip = -2,

    Card = 1,
    Diamond = 2,
    CardPiece = 3,
    CardBack = 4,
    AchievePoint = 8,
    Gold = 9,
    Ticket = 10,
    CrystalEssence = 12,
    Box = 13,
    Face = 14,
    Title = 15,
    Flag = 16,
    FaceFrame = 17,
    StoryTicket = 18,
    RaceTicket = 19,
    CardGroup = 20,
    Supplies = 21,
    Certificate = 22,
    PVPBoxAccelerator = 23,
    RefreshCard = 24,
    LordToken = 25,

    /// <summary>Real money, paid through a payment channel.</summary>
    Money = 100,
}
