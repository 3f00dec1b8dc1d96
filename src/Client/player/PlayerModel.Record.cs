/*
 * Turns the server's nested record into a PlayerModel, one group of fields at a time. Keys read
 * without a fallback are required, and a FormatException from any step abandons the whole model;
 * Player catches it, logs it and keeps the model it had. Identity, looks and progress come from
 * the inner "playerInfo", rank from "rankInfo", and the rest from the top level.
 */
using System.Globalization;

namespace Arvenhold.Client.Players;

public sealed partial class PlayerModel
{
    /// <summary>Reads the login's role data, or the reply to a refresh.</summary>
    /// <exception cref="FormatException">A required key is missing, or a value does not fit.</exception>
    public PlayerModel(object? netData)
    {
        var record = new RecordReader(netData, refusesFractions: true);
        var info = record.Record("playerInfo");
        ReadIdentity(info);
        ReadLooks(info);
        ReadProgress(info);
        ReadPurse(record);
        ReadNews(record);
        ReadRank(new RecordReader(record["rankInfo"], refusesFractions: true));
        // A record without this text reads as level 0, neither super nor yearly.
        ReadBlueVip(record.Text("blueVipInfo", "0_0_0"));

        MAXLV = record.Int("maxLv");
        TitleData = PlayerTitleData.GetPlayerTitleData(record.Record("titleInfo").Map)!;
        // Taken from the title just read, so the id and the data agree in every new model.
        TitleId = TitleData.Id;
        RoleCreateTime = record.Long("createTime", 0);
        RoleLevelChangeTime = record.Long("levelModifyTime", 0);
    }

    private void ReadIdentity(RecordReader info)
    {
        // The player's id may come under either key. "playerId" wins when both are there, and one
        // of them is required.
        PlayerID = info.Text(info.Has("playerId") ? "playerId" : "_id");
        UserID = info.Text("uid");
        VsID = info.Text("vsid");
        PlayerNickName = info.Text("playerNickName");
        ChangeNameTime = info.Int("changeNameTime", 0);
        Signature = info.Text("signature", "");
    }

    private void ReadLooks(RecordReader info)
    {
        FaceId = info.Int("faceId");
        FaceFrameId = info.Int("faceFrameId");
        TopCount = info.Map.TryGetValue<int>("topCount");
        NationalFlagId = info.Map.TryGetValue<string>("nationalFlag", DefaultNationalFlagId);
        CardBackId = info.Map.TryGetValue<int>("cardback_id");
        NameEffectId = info.Int("nameEffectId", 0);
        TextEffectId = info.Int("textEffectId", 0);
    }

    private void ReadProgress(RecordReader info)
    {
        Level = info.Int("level");
        Experience = info.Int("experience");
        NextNeedExp = info.Int("nextNeedExp");
        PlayertrophyCount = info.Int("trophyCount");
        PlayertrophyCountMax = info.Int("trophyCountMax");
        PlayerWinCount = info.Int("winCount");
        IsNewPlayer = info.Map.TryGetValue<bool>("isNewPlayer");
        // Player.Install copies this into SelectedCorpsId, so each new record also resets the deck
        // chosen on the client.
        DefaultCorpsID = info.Int("selectedCorpsId", 0);
        PlayerSpecialGideId = info.Map.TryGetValue<string>("specialGuideId", NoSpecialGuide);
    }

    /// <summary>
    /// Balances have no fallback except the refresh count: a missing one rejects the record instead
    /// of showing as zero.
    /// </summary>
    private void ReadPurse(RecordReader record)
    {
        GoldCoin = record.Int("playerCoin");
        CrystalEssence = record.Int("playerCrystalEssence");
        Diamond = record.Int("playerDiamond");
        PlayerBox = record.Int("playerBox");
        RefreshCount = record.Map.TryGetValue<int>("playerRefreshCount");
        HadToken = record.Bool("hadToken");
    }

    /// <summary>
    /// Counts fall back to 0, which means no news, but the sign-in flag is required.
    /// </summary>
    private void ReadNews(RecordReader record)
    {
        IsSignInToday = record.Bool("isSignIn");
        NoReadMailCount = record.Int("noReadMailCount", 0);
        RunnngMissionCount = record.Int("runningMissionCount", 0);
        HandBookNewCardsCount = record.Int("handBookNewCardsCount", 0);
        TerransNewCardsCount = record.Int("terransNewCardsCount", 0);
        ProtossNewCardsCount = record.Int("protossNewCardsCount", 0);
        UndeadsNewCardsCount = record.Int("undeadsNewCardsCount", 0);
        DemonsNewCardsCount = record.Int("demonsNewCardsCount", 0);
        NeutralNewCardsCount = record.Int("neutralNewCardsCount", 0);
    }

    /// <summary>
    /// Every key here has a fallback, so rank information that lacks them gives zeros and no rank
    /// name.
    /// </summary>
    private void ReadRank(RecordReader rank)
    {
        PlaceMentNeedCount = rank.Int("placementNeedCount", 0);
        PlaceMentWinCount = rank.Int("placementWinCount", 0);
        PlacementBattleCount = rank.Int("placementBattleCount", 0);
        // The cast does not check the number. One without a named state is kept, and
        // PlayerTrophyCountShow then displays trophies, as its default case does.
        PlayerRankState = (PlayerBattleZoneState)rank.Int("playerRankSate", 0);
        RiseRankNeedCount = rank.Int("riseRankNeedCount", 0);
        RankLVName = rank.Has("rankLv") ? rank.Text("rankLv") : null;
        RankLevel = rank.Int("rankLevel", 0);
    }

    private void ReadBlueVip(string text)
    {
        // "3_1_0" gives level 3, super, not yearly. Parts after the third are ignored; fewer than
        // three, or a level that is no whole number, raise the exception.
        if (text.Split('_') is not [var level, var isSuper, var isYearly, ..]
            || !int.TryParse(level, CultureInfo.InvariantCulture, out BlueVipLevel))
            throw new FormatException($"\"blueVipInfo\" must be level_super_yearly, not \"{text}\".");
        // Only "1" switches a flag on; any other text leaves it off without an error.
        SuperBlueVip = isSuper == "1";
        BlueVipYear = isYearly == "1";
    }
}
