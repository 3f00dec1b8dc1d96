/*
 * Turns a good into the record that a shop page shows, joining its price and content entry with
 * what this player may still buy. Of asks Mall whether the good is sold out and Rewards to
 * describe its contents, then adds name, description and looks. Texts set in the content come
 * before those derived from what the good holds.
 */
namespace Arvenhold.LocalServer;

/// <summary>Writes goods as the shop's pages read them.</summary>
public sealed class GoodsRecords(Mall mall, Rewards rewards, Chests chests)
{
    public const string Currency = "CNY";

    private const string None = "0", Origin = "0,0,0";

    public MessageMap Of(string pid, Good good, Language language)
    {
        var (entry, contents) = (good.Entry, rewards.Describe(pid, good.Contents, language));
        bool isSoldOut = mall.IsSoldOut(pid, good);
        // Only a good that holds supplies and nothing else counts as days. For 30 of them
        // supplyDayCount is 30, and the number on the first item is replaced by the diamonds of a
        // single day.
        int days = good.Contents is [{ Type: ResType.Supplies } supplies] ? supplies.Count : 0;

        // The days stand on a ribbon of their own. The number below tells what each of them brings.
        if (days > 0)
            ((MessageMap)contents[0]!)["resNum"] = Quartermaster.DiamondsADay;
        return new()
        {
            ["id"] = good.Id,
            ["name"] = NameOf(good, language),
            ["desc"] = DescriptionOf(good, language),
            ["resInfo"] = contents,
            ["cost_type"] = (int)good.Price.Type,
            ["currency"] = Currency,
            ["price"] = good.Price.Count,
            ["isCanBuyIt"] = !isSoldOut,
            ["errCode"] = isSoldOut ? "soldOut" : None,
            ["limitPurchaseCount"] = good.Limit,
            ["first_charge_awards"] = good.DoublesAtFirst ? 1 : 0,
            ["supplyDayCount"] = days,
            ["finishTime"] = good.EndsAt?.ToUnixTimeSeconds() ?? 0,
            ["isNew"] = good.IsNew,
            ["goods_tex"] = entry.Has("picture") ? $"Mall/{entry.Text("picture")}" : None,

            // Only the pages of large goods read these.
            ["is_show_res"] = "1",
            ["res_color"] = entry.Text("light", "242,200,121,255"),
            ["goods_title_tex"] = None,
            ["res_item_paras"] = "goods_slot;goods_light;245,238,221,255;255,255,255,255",
            ["buy_btn_paras"] = None,
            ["price_vec"] = entry.Has("worth") ? "-40,0,0" : Origin,
            ["discount_desc"] = entry.Text("worth", ""),
            ["discount_desc_pos"] = "150,-4,0",
        };
    }

    public string NameOf(Good good, Language language) => good.Entry.Has("name")
        ? good.Entry.LocalText("name")[language]
        : ValueText.Of(((MessageMap)rewards.Describe("", good.Contents.Take(1), language)[0]!)["name"]);

    /// <summary>
    /// The first match wins: a written description, then that of the chest if the good is just one
    /// chest, else an empty text.
    /// </summary>
    private string DescriptionOf(Good good, Language language) => good switch
    {
        _ when good.Entry.Has("desc") => good.Entry.LocalText("desc")[language],
        { Contents: [{ Type: ResType.Box } chest] } => chests.Describe(chests.Get(chest.Id), language),
        _ => "",
    };
}
