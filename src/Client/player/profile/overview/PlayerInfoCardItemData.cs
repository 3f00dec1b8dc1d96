/*
 * Builds the data for one card of the profile's overview out of three sources: the server's
 * configuration for looks, its reply for figures, and the player model for rank. GetItemData reads
 * the common part first and then lets the card's id decide what is added. The records are not
 * changed; each step returns a copy through a with expression.
 */
namespace Arvenhold.Client.Players;

/// <summary>
/// Cast straight from the server's number, so the order of the names matters: 0 is Base and 3 is
/// Card.
/// </summary>
public enum InfoCardType { Base, Normal, Rank, Card }

/// <summary>One card of the profile's overview. The server says how it looks; its id says which figures it shows.</summary>
public sealed record PlayerInfoCardItemData(string Id, InfoCardType Type, string BgName, string BottomTitle)
{
    public const string Atlas = "PlayerInfoConditionPage";
    public const string NoIcon = "0";

    private const int Rarities = 4;

    public string UpTitle { get; init; } = "";

    /// <summary>A sprite, or for a rank a texture.</summary>
    public string IconNameOrPath { get; init; } = "";

    public float IconScale { get; init; } = 1;
    public string Info { get; init; } = "";
    public string Info2 { get; init; } = "";
    public string InfoIconName { get; init; } = NoIcon;
    public Vector2 InfoIconSize { get; init; }

    /// <summary>"owned/all", by rarity.</summary>
    public List<string> CardInfoList { get; init; } = [];

    public bool IsFlash { get; init; }

    /// <exception cref="FormatException"></exception>
    public static PlayerInfoCardItemData GetItemData(RecordReader config, RecordReader reply, PlayerModel player)
    {
        var card = new PlayerInfoCardItemData(
            config.Text("id"), (InfoCardType)config.Int("type"), config.Text("bg"), config.Text("bottom_title"))
        {
            InfoIconName = config.Text("info_icon"),
            InfoIconSize = GetInfoIconSize(config.Text("info_icon_size")),
        };
        // Adds the configured icon and upper title for the ids that use them. Cards 3 and 4 blank
        // the title again, and card 6 shows the configuration alone. An unknown id gets the plain
        // card, not an error.
        var titled = card with { IconNameOrPath = config.Text("icon", ""), UpTitle = config.Text("up_title", "") };
        return card.Id switch
        {
            "0" => card.WithRankOf(player),
            "1" => card.WithCounts(reply, "hadCountAll", "countAll", "arrCuCount", "arrAllCount"),
            "2" => card.WithCounts(reply, "hadFlashCountAll", "flashCountAll", "arrCuFlashCount", "arrAllFlashCount")
                with { IsFlash = true },
            "3" => titled with { UpTitle = "", Info = reply.Text("winCount") },
            "4" => titled with { UpTitle = "", Info = reply.Text("plateCount") },
            "5" => titled with
            {
                Info = reply.Text("cuAchieve"), Info2 = LangDicPlayerInfo.conditionTxtWorldrank.value + reply.Text("achieveRank"),
            },
            "6" => titled,
            _ => card,
        };
    }

    /// <summary>
    /// "40;32" gives 40 by 32, and parts after the second are ignored. Without a second part, as in
    /// "40", the size is zero.
    /// </summary>
    private static Vector2 GetInfoIconSize(string size) => size.Split(';') is [var width, var height, ..]
        ? new Vector2(RecordReader.ParseInt(width, "a width"), RecordReader.ParseInt(height, "a height"))
        : Vector2.Zero;

    /// <summary>
    /// The level follows a fixed 0, so level 3 gives RankIconL_03.png and level 12 gives
    /// RankIconL_012.png. During placement the level is not looked at.
    /// </summary>
    private static string GetRankIconPath(PlayerModel player) => player.PlayerRankState == PlayerBattleZoneState.InPlacement
        ? "RankIcons/RankIconL_077.png"
        : $"RankIcons/RankIconL_0{player.RankLevel}.png";

    /// <summary>
    /// The trophy count is shown only outside placement and rank-up matches; those show the rank's
    /// name and a fixed text instead.
    /// </summary>
    private static string GetRankScore(PlayerModel player) => player.PlayerRankState switch
    {
        PlayerBattleZoneState.InPlacement => player.RankLVName ?? "",
        PlayerBattleZoneState.InRiseRank => LangDicCommon.inPvpLvup.value,
        _ => ValueText.Of(player.PlayertrophyCount),
    };

    /// <summary>
    /// The icon is drawn at 0.8 for level 0 and from level 6 up, and at full size for levels 1 to
    /// 5.
    /// </summary>
    private PlayerInfoCardItemData WithRankOf(PlayerModel player) => this with
    {
        UpTitle = player.RankLVName ?? "",
        IconNameOrPath = GetRankIconPath(player),
        IconScale = player.RankLevel is 0 or >= 6 ? 0.8f : 1,
        Info = GetRankScore(player),
    };

    /// <summary>
    /// The four names are keys in the reply: two totals, then two lists read at the positions 0 to
    /// 3. Totals of 30 and 120 give the title "30/120", and CardInfoList gets four such pairs, one
    /// for each rarity.
    /// </summary>
    private PlayerInfoCardItemData WithCounts(RecordReader reply, string owned, string all, string ownedEach, string allEach) =>
        this with
        {
            UpTitle = $"{reply.Int(owned)}/{reply.Int(all)}",
            CardInfoList =
            [
                .. Enumerable.Range(0, Rarities).Select(rarity =>
                    $"{ValueText.Of(reply.Element(ownedEach, rarity))}/{ValueText.Of(reply.Element(allEach, rarity))}"),
            ],
        };
}
