/*
 * Lists a player's unopened chests and opens them one at a time. Open takes the chest from the
 * player, has Chests roll and grant its contents, and passes the haul to CardSwaps, which keeps
 * its cards for later swaps.
 */
namespace Arvenhold.LocalServer;

/// <summary>The chests that a player owns and has not opened yet.</summary>
[Module("main.logic_res_box")]
public sealed class ChestModule(
    Players players, Wallet wallet, Rewards rewards, Chests chests, CardSwaps swaps, Achievements achievements,
    ResourceCatalogue resources, AdOffers ads)
{
    [Route("on_getBoxes")]
    public MessageMap List(Call call)
    {
        string pid = players.Of(call).Id;
        // Held boxes without a ChestKind are left out, because chests.Get would throw for them.
        return new()
        {
            ["boxes"] = wallet.Holdings(pid, ResType.Box).IntersectBy(chests.All.Select(kind => kind.Id), held => held.Key)
                .Select(held => Record(chests.Get(held.Key), held.Value, call.Language)).ToList<object?>(),
            ["untilOrange"] = chests.UntilOrange(pid),
        };
    }

    [Route("on_openBox")]
    public MessageMap Open(Call call)
    {
        string pid = players.Of(call).Id;
        int boxId = call.Data.Int("boxId");
        // Chests.Open does not ask whether the player owns a chest, so it has to be spent first.
        rewards.Spend(pid, new Reward(ResType.Box, 1, boxId));
        var haul = chests.Open(pid, boxId, call.Language);
        swaps.Offer(pid, haul);
        // The refreshLimit is the smaller of two numbers: 3 swaps but 1 refresh card give 1.
        return new()
        {
            ["boxId"] = boxId,
            ["boxRes"] = haul.Contents,
            ["luckValue"] = haul.Luck,
            ["refreshLimit"] = Math.Min(haul.Kind.Swaps, wallet.Total(pid, ResType.RefreshCard)),
            ["shareCount"] = ads.LeftToday(pid),
            ["achieveInfo"] = achievements.Review(pid, call.Language),
        };
    }

    /// <summary>
    /// The name lookup cannot miss, since the constructor of Chests rejects a kind without a Box
    /// resource.
    /// </summary>
    private MessageMap Record(ChestKind kind, int count, Language language) => new()
    {
        ["id"] = kind.Id,
        ["name"] = resources.Find(ResType.Box, kind.Id)!.Name[language],
        ["count"] = count,
        ["cards"] = kind.Cards,
        ["odds"] = kind.Odds.Cast<object?>().ToList(),
    };
}
