/*
 * Exposes a player's data as properties that read straight through to the PlayerModel installed at
 * that moment, so nothing is cached here. Install swaps the model when a record arrives: whoever
 * holds the Player sees the new values at the next read, while whoever holds the PlayerModel keeps
 * the old ones. Properties without a setter change only with a new model or by writing to the
 * model's own fields.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Players;

// A setter changes the model and nothing else: it raises no event, tells no server, and lasts until the next record.
public sealed partial class Player
{
    public string Username => model.Username;
    public string PlayerID => model.PlayerID;
    public string VsID => model.VsID;
    public string PlayerNickname => model.PlayerNickName;
    public string UserID { get => model.UserID; set => model.UserID = value; }
    /// <summary>
    /// The constructor that reads a record leaves this field at "", so a nickname set here has to
    /// be set again after a refresh.
    /// </summary>
    public string UserNickName { get => model.UserNickName; set => model.UserNickName = value; }
    public int ChangeNameTime => model.ChangeNameTime;

    public int FaceID { get => model.FaceId; set => model.FaceId = value; }
    public int FaceFrameID { get => model.FaceFrameId; set => model.FaceFrameId = value; }
    public int TopCount => model.TopCount;
    public int CardBackId { get => model.CardBackId; set => model.CardBackId = value; }
    public int NameEffectId { get => model.NameEffectId; set => model.NameEffectId = value; }
    public int TextEffectId { get => model.TextEffectId; set => model.TextEffectId = value; }
    public string NationalFlagId { get => model.NationalFlagId; set => model.NationalFlagId = value; }
    public string PlayerSignature { get => model.Signature; set => model.Signature = value; }
    /// <summary>
    /// The title's data and its id are separate fields, and setting one leaves the other alone. A
    /// change of title sets the id first and the data when the reply comes.
    /// </summary>
    public PlayerTitleData? PlayerTitleInfo { get => model.TitleData; set => model.TitleData = value; }
    public string PlayerTitleId { get => model.TitleId; set => model.TitleId = value; }

    public bool IsNewPlayer => model.IsNewPlayer;
    public string PlayerSpecialGuideId { get => model.PlayerSpecialGideId; set => model.PlayerSpecialGideId = value; }
    public int Level => model.Level;
    public int Experience => model.Experience;
    public int NextNeedExp => model.NextNeedExp;

    public int UserGoldCoin => model.GoldCoin;
    public int UserDiamond => model.Diamond;
    public int UserCrystalEssence { get => model.CrystalEssence; set => model.CrystalEssence = value; }
    public int UserBoxCount => model.PlayerBox;
    public int UserRefreshCount { get => model.RefreshCount; set => model.RefreshCount = value; }
    public bool HadToken => model.HadToken;
    /// <summary>
    /// This is the model's own list, not a copy. A new model starts with an empty one, so after a
    /// refresh GetCorpsBySlot finds nothing until the list is filled again.
    /// </summary>
    public List<CorpsModel> CorpsList => model.CorpsList;

    /// <summary>
    /// Null when the record's rank information has no "rankLv".
    /// </summary>
    public string? RankLevelName => model.RankLVName;
    public int RankLevel => model.RankLevel;
    public int UserTrophy => model.PlayertrophyCount;
    public PlayerBattleZoneState PlayerRankState => model.PlayerRankState;
    public int PlacementNeedCount => model.PlaceMentNeedCount;
    public int PlacementWinCount => model.PlaceMentWinCount;
    public int PlacementBattleCount => model.PlacementBattleCount;
    public int RiseRankNeedCount => model.RiseRankNeedCount;

    public bool IsSignInToday => model.IsSignInToday;
    public int NoReadMailCount => model.NoReadMailCount;
    public int RunningMissionCount => model.RunnngMissionCount;
    public int HandBookNewCardsCount => model.HandBookNewCardsCount;
    public int TerransNewCardsCount => model.TerransNewCardsCount;
    public int ProtossNewCardsCount => model.ProtossNewCardsCount;
    public int UndeadsNewCardsCount => model.UndeadsNewCardsCount;
    public int DemonsNewCardsCount => model.DemonsNewCardsCount;
    public int NeutralNewCardsCount => model.NeutralNewCardsCount;

    public int BlueVipLevel => model.BlueVipLevel;
    public bool BlueVipYear => model.BlueVipYear;
    public bool SuperBlueVip => model.SuperBlueVip;
}
