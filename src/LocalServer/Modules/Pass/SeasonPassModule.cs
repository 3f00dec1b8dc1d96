/*
 * Serves the season pass: the lobby summary, the page of awards, the claim of one tier's award and
 * the unlocking of the next tier. SeasonPass keeps the standing and opens tiers that have fallen
 * due whenever it is read, so each request works on an up-to-date one. Filling the page notes its
 * season, and claims and unlocks check that note before they change anything. Awards are drawn
 * anew from a fixed seed, so what the page shows is what a claim grants.
 */
namespace Arvenhold.LocalServer;

/// <summary>Its refusals are keys of the client's own dictionary for the pass.</summary>
[Module("main.logic_lord_token")]
public sealed class SeasonPassModule
{
    private const string FreeTrack = "free", TokenTrack = "token", NeedsToken = "CANT_GET_BUY_FIRST";

    private readonly Players _players;
    private readonly SeasonPass _pass;
    private readonly Prizes _prizes;
    private readonly Rewards _rewards;
    private readonly Wallet _wallet;
    private readonly Achievements _achievements;

    /// <summary>The season for which each player's page was last filled.</summary>
    private readonly Dictionary<string, int> _seasonsOnShow = [];

    private readonly int _tierPrice = Content.Load("progress/pass.json")["diamondsForATier"].AsInt(min: 1);

    public SeasonPassModule(
        Players players, SeasonPass pass, Prizes prizes, Rewards rewards, Wallet wallet, Achievements achievements)
    {
        _players = players;
        _pass = pass;
        _prizes = prizes;
        _rewards = rewards;
        _wallet = wallet;
        _achievements = achievements;
        foreach (var track in pass.Tiers.SelectMany(tier => (Node[])[tier[FreeTrack], tier[TokenTrack]]))
            prizes.Checked(track);
    }

    /// <summary>What the lobby's button shows.</summary>
    [Route("on_lord_token_data")]
    public MessageMap Summary(Call call)
    {
        var standing = _pass.Of(_players.Of(call).Id);
        int needed = _pass.StarsAfter(standing.Tier);
        // After the last tier StarsAfter repeats that tier's price, and showing the same number
        // for both values keeps the bar full.
        return new()
        {
            ["now"] = standing.Tier == _pass.Tiers.Count ? needed : standing.Stars,
            ["all"] = ValueText.Of(needed),
            ["level"] = standing.Tier,
        };
    }

    [Route("on_getAllLordTokenAwards")]
    public MessageMap Awards(Call call)
    {
        string pid = _players.Of(call).Id;
        var standing = _pass.Of(pid);
        _seasonsOnShow[pid] = _pass.Season;
        return new()
        {
            ["tokenAwardShow"] = Track(TokenTrack),
            ["normalAwardShow"] = Track(FreeTrack),
            ["data"] = new MessageMap
            {
                ["playerId"] = pid,
                ["token"] = standing.HasToken ? 1 : 0,
                ["stars"] = standing.Stars,
                ["nowlevel"] = standing.Tier,
                ["getedNormalLevel"] = standing.FreeClaimed,
                ["getedTokenLevel"] = standing.TokenClaimed,
                ["endTime"] = _pass.EndsAt.ToUnixTimeSeconds(),
            },
            ["config"] = _pass.Tiers
                .Select(tier =>
                    new MessageMap { ["count"] = tier.Int("stars"), ["unlock"] = $"{(int)ResType.Diamond},1,{_tierPrice}" })
                .ToList<object?>(),
        };

        // Tiers are numbered from 1 for the client, while the content list starts at 0; AwardsOf
        // makes the shift.
        List<object?> Track(string track) =>
        [
            .. Enumerable.Range(1, _pass.Tiers.Count).Select(tier =>
                new MessageMap { ["level"] = tier, ["award"] = _rewards.Describe(pid, AwardsOf(tier, track), call.Language) }),
        ];
    }

    [Route("on_getOneLevelAward")]
    public MessageMap Claim(Call call)
    {
        var pid = InSeason(call);
        var tier = call.Data.Int("level");
        var isToken = call.Data.Bool("type");
        var standing = _pass.Of(pid);
        int claimed = isToken ? standing.TokenClaimed : standing.FreeClaimed;
        if (isToken && !standing.HasToken)
            throw new Refusal(NeedsToken);
        if (tier > standing.Tier)
            throw new Refusal("FAIL_TIP_UNLOCK_FIRST");
        // Claims go strictly in order on each track. With tier 5 open and 3 claimed, 4 passes, 3
        // or less is already taken, 5 must wait for 4, and 6 was refused above. What passes is
        // therefore at least 1 and an open tier, as AwardsOf needs.
        if (tier != claimed + 1)
            throw new Refusal(tier <= claimed ? "FAIL_TIP_AWARD_GETED" : "FAIL_TIP_GET_BEFORE");

        // Saved before the grant, because a granted token makes SeasonPass read the row and write
        // it back. Saving this older copy afterwards would wipe that out.
        _pass.Save(pid, isToken ? standing with { TokenClaimed = tier } : standing with { FreeClaimed = tier });
        return new()
        {
            ["awardsGainForShow"] = _rewards.Grant(pid, AwardsOf(tier, isToken ? TokenTrack : FreeTrack), call.Language),
            ["type"] = isToken ? "1" : "0",
            ["achieveInfo"] = _achievements.Review(pid, call.Language),
        };
    }

    /// <summary>Paid in stars where they suffice. Otherwise in diamonds, and the stars are kept.</summary>
    [Route("on_unlockTokenLevel")]
    public MessageMap Unlock(Call call)
    {
        string pid = InSeason(call);
        var standing = _pass.Of(pid);
        if (!standing.HasToken)
            throw new Refusal(NeedsToken);
        // The client names the tier it means to open, so a request sent twice is refused the
        // second time instead of paying for another tier.
        if (call.Data.Int("level") != standing.Tier + 1 || standing.Tier == _pass.Tiers.Count)
            throw new Refusal("BY_SEQUENCE_UNLOCK");

        // Reading the standing has already spent stars on the day's free tier if it could. Stars
        // that still suffice here mean that today's is used up.
        int stars = _pass.StarsAfter(standing.Tier);
        if (standing.Stars < stars)
        {
            if (_wallet.Total(pid, ResType.Diamond) < _tierPrice)
                throw new Refusal("FAIL_TIP_UNLOCK_LACK");
            _rewards.Spend(pid, new Reward(ResType.Diamond, _tierPrice));
            // Nothing is then deducted from the stars. If a tier takes 10, a player with 4 pays
            // diamonds and keeps 4, while one with 12 pays stars and keeps 2.
            stars = 0;
        }
        standing = _pass.OpenNextTier(pid, standing, stars);
        return new() { ["leftCount"] = standing.Stars, ["newLevel"] = standing.Tier };
    }

    /// <summary>The caller's id. A page that has stayed open since last month shows other tiers than there are now.</summary>
    private string InSeason(Call call)
    {
        string pid = _players.Of(call).Id;
        // A player with no page on record is taken to be in the current season.
        return _seasonsOnShow.GetValueOrDefault(pid, _pass.Season) == _pass.Season
            ? pid
            : throw new Refusal("FAIL_TIP_SEASON_OVER");
    }

    /// <summary>
    /// The seed depends on season and tier alone: season 20000, tier 7 gives 2000007 for any player
    /// at any time. Changing the formula in mid-season would change awards already on show.
    /// </summary>
    private List<Reward> AwardsOf(int tier, string track) =>
        _prizes.Draw(_pass.Tiers[tier - 1][track], new Random(_pass.Season * 100 + tier));
}
