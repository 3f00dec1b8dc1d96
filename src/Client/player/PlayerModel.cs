using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Players;

/// <summary>One player as the server last described them. Every new record makes a new model.</summary>
public sealed partial class PlayerModel
{
    public const string DefaultNationalFlagId = "181";
    public const string NoSpecialGuide = "-1";

    // Neither of these two is part of the record.
    public string Username = "";
    public string UserNickName = "";

    public string PlayerID = "";
    public string UserID = "";

    /// <summary>The short id that other players see.</summary>
    public string VsID = "";

    public string PlayerNickName = "";
    public string TitleId = "";
    public PlayerTitleData? TitleData;
    public string Signature = "";
    public string NationalFlagId = DefaultNationalFlagId;
    public int FaceId;
    public int FaceFrameId;

    /// <summary>How often the player has reached the top, which frame 0 shows.</summary>
    public int TopCount;

    public int CardBackId;
    public int NameEffectId;
    public int TextEffectId;

    /// <summary>How often the name was changed. The first change is free.</summary>
    public int ChangeNameTime;

    public bool IsNewPlayer;
    public string PlayerSpecialGideId = NoSpecialGuide;
    public int Level;
    public int MAXLV;
    public int Experience;
    public int NextNeedExp;
    public long RoleCreateTime;
    public long RoleLevelChangeTime;

    public int GoldCoin;
    public int CrystalEssence;
    public int Diamond;
    public int PlayerBox;
    public int RefreshCount;

    /// <summary>The season pass is owned.</summary>
    public bool HadToken;

    public string? RankLVName;

    /// <summary>A <see cref="PlayerRankLevel"/>.</summary>
    public int RankLevel;

    public PlayerBattleZoneState PlayerRankState;
    public int PlaceMentNeedCount;
    public int PlaceMentWinCount;
    public int PlacementBattleCount;
    public int RiseRankNeedCount;
    public int PlayertrophyCount;
    public int PlayertrophyCountMax;
    public int PlayerWinCount;

    /// <summary>Not part of the record: the deck screens fill it.</summary>
    public List<CorpsModel> CorpsList = [];

    /// <summary>The deck selected on the server.</summary>
    public int DefaultCorpsID;

    public bool IsSignInToday;
    public int NoReadMailCount;
    public int RunnngMissionCount;
    public int HandBookNewCardsCount;
    public int TerransNewCardsCount;
    public int ProtossNewCardsCount;
    public int UndeadsNewCardsCount;
    public int DemonsNewCardsCount;
    public int NeutralNewCardsCount;

    public int BlueVipLevel;
    public bool BlueVipYear;
    public bool SuperBlueVip;

    public PlayerModel()
    {
    }

    /// <summary>How full the experience bar is, 0 to 1. It stays empty when the server names no goal.</summary>
    public float ExperienceRatio => NextNeedExp > 0 ? Math.Clamp((float)Experience / NextNeedExp, 0, 1) : 0;

    /// <summary>An empty hook for scripts.</summary>
    public static PlayerModel? Deserialize(MessageMap data) => null;
}
