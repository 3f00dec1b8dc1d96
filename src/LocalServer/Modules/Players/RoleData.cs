/*
 * Builds the nested message that describes a player, drawing on the wallet, the ladder, the season
 * pass and other services. Of and ForOthers both go through Write, whose isOwn flag decides what
 * is left out. Write delegates the identity, title and ladder parts to PlayerInfo, TitleInfo and
 * RankInfo. It stores nothing, so each call shows the state at that moment.
 */
namespace Arvenhold.LocalServer;

/// <summary>Writes a player as clients read one: the login's "roleData" and every later refresh.</summary>
public sealed class RoleData(
    Wallet wallet, RedPoints redPoints, ResourceCatalogue catalogue, Progression progression, Standings standings,
    LadderRules ladder,
    Recruits recruits, Guides guides, SeasonPass pass, BlueMembers members)
{
    /// <summary>The frame that a King's season chest holds. It shows how often it was won.</summary>
    private const int ThroneFrame = 0;

    /// <summary>The record for the player's own eyes.</summary>
    public MessageMap Of(PlayerRecord player, Language language) => Write(player, language, isOwn: true);

    /// <summary>The record as others see it: with the same keys, but without account id, purse and mail.</summary>
    public MessageMap ForOthers(PlayerRecord player, Language language) => Write(player, language, isOwn: false);

    /// <summary>
    /// The choice between own and foreign view is the caller's, made by comparing account ids. A
    /// new private value must be guarded by isOwn here, or it goes out through ForOthers too.
    /// </summary>
    private MessageMap Write(PlayerRecord player, Language language, bool isOwn)
    {
        // The Uid is blanked in a copy, so PlayerInfo needs no knowledge of who is asking and the
        // caller's record stays as it was.
        return new()
        {
            ["playerInfo"] = PlayerInfo(isOwn ? player : player with { Uid = "" }),
            ["maxLv"] = progression.MaxLevel,
            ["titleInfo"] = TitleInfo(player.TitleId, language),
            ["playerCoin"] = Balance(ResType.Gold),
            ["playerCrystalEssence"] = Balance(ResType.CrystalEssence),
            ["playerDiamond"] = Balance(ResType.Diamond),
            ["playerBox"] = Balance(ResType.Box),
            ["playerRefreshCount"] = Balance(ResType.RefreshCard),
            ["hadToken"] = isOwn && pass.Of(player.Id).HasToken,
            ["noReadMailCount"] = isOwn ? redPoints.Count(player.Id, RedPointinfoType.MailTip) : 0,
            ["rankInfo"] = RankInfo(standings.Of(player.Id), language),
            ["blueVipInfo"] = members.Of(player.Id).ToString(),
            ["createTime"] = player.CreatedAt.ToUnixTimeMilliseconds(),
        };

        // For others it gives 0 without asking the wallet, so the client finds a number under each
        // key.
        int Balance(ResType type) => isOwn ? wallet.Total(player.Id, type) : 0;
    }

    /// <summary>
    /// Flag and guide ids go out as text while the other ids are numbers; keep each type, since
    /// clients read these keys. At the highest level "nextNeedExp" is 0.
    /// </summary>
    private MessageMap PlayerInfo(PlayerRecord player) => new()
    {
        ["playerId"] = player.Id,
        ["uid"] = player.Uid,
        ["vsid"] = player.VsId,
        ["faceId"] = player.FaceId,
        ["faceFrameId"] = player.FaceFrameId,
        ["topCount"] = TopCount(player.Id),
        ["playerNickName"] = player.NickName,
        ["level"] = player.Level,
        ["experience"] = player.Experience,
        ["nextNeedExp"] = progression.ExperienceNeeded(player.Level),
        ["trophyCount"] = player.Trophies,
        ["trophyCountMax"] = player.MostTrophies,
        ["winCount"] = player.Wins,
        ["cardback_id"] = player.CardBackId,
        ["nationalFlag"] = ValueText.Of(player.FlagId),
        ["nameEffectId"] = player.NameEffectId,
        ["textEffectId"] = player.TextEffectId,
        ["signature"] = player.Signature,
        ["changeNameTime"] = player.Renames,
        ["selectedCorpsId"] = player.SelectedDeckId,
        ["isNewPlayer"] = recruits.IsNewPlayer(player.Id),
        ["specialGuideId"] = ValueText.Of(guides.SpecialOf(player.Id)),
    };

    /// <summary>
    /// The rank's name comes from Progression by the rank's number, so each rank that a standing
    /// can hold must be listed in the content.
    /// </summary>
    private MessageMap RankInfo(Standing standing, Language language)
    {
        // The series counts are sent only during placement. In another state, a series of 3
        // battles with 2 wins is still reported as 0 and 0.
        bool isPlacing = standing.State == PlayerBattleZoneState.InPlacement;
        return new()
        {
            ["playerRankSate"] = (int)standing.State,
            ["rankLv"] = progression[standing.Rank]!.Name[language],
            ["rankLevel"] = (int)standing.Rank,
            ["placementNeedCount"] = ladder.SeriesLength,
            ["placementBattleCount"] = isPlacing ? standing.Series.Length : 0,
            ["placementWinCount"] = isPlacing ? standing.SeriesWins : 0,
            ["riseRankNeedCount"] = ladder.SeriesLength,
        };
    }

    /// <summary>
    /// A holding's count is the number of times the frame was won: three chests give 3, and a
    /// player without the frame gets 0.
    /// </summary>
    public int TopCount(string pid) => wallet.Holdings(pid, ResType.FaceFrame).GetValueOrDefault(ThroneFrame);

    /// <summary>
    /// An id that the catalogue does not know is sent as "0" with an empty name and level 0, so a
    /// stored title that has left the catalogue looks like no title. LooksModule uses this for its
    /// answer as well.
    /// </summary>
    public MessageMap TitleInfo(int titleId, Language language)
    {
        var title = catalogue.Find(ResType.Title, titleId);
        return new()
        {
            ["titleId"] = title == null ? "0" : ValueText.Of(titleId),
            ["titleName"] = title?.Name[language] ?? "",
            ["titleLevel"] = title?.Level ?? 0,
        };
    }
}
