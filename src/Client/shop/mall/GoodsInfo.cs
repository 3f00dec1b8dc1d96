using System.Globalization;

namespace Arvenhold.Client.Shop;

/// <summary>Something on sale. In its texts, "0" stands for none.</summary>
public sealed class GoodsInfo
{
    public const string None = "0";

    public string Id = "", Name = "", Desc = "";
    public List<ResData> ResLst = [];
    public string TexPath = None;

    public ResType CostType;

    /// <summary>Of a price in money: "CNY", "USD", "IRR", "Toman" or "QPoint".</summary>
    public string Currency = "";

    public double Price;
    public bool isCanBuyIt = true;

    // For scripts only.
    public string errCode = None;
    public bool IsNeed13Tip;

    public int LimitPurchaseCount;
    public string SupplyHadDayCount = None;

    /// <summary>When the sale ends, in server seconds.</summary>
    public int finishTime;

    public bool IsNew;
    public string LuckyPoolBuffPersent = None, LuckyPoolBuffFinishTime = None;

    /// <summary>Not 0 for goods whose first purchase counts double.</summary>
    public int FirstChargeAward;

    /// <summary>That first purchase is still to come.</summary>
    public bool HadFirstCharge;

    // How the page of large goods lays them out.
    public bool IsShowRes;
    public Color ResColor;
    public string TitleTexPath = None, ResItemParas = "", BuyBtnParas = None, DiscountDesc = "";
    public Vector3 TitleTexPos, PriceVec, DiscountDescPos;

    /// <summary>The shortest plain text of the price, such as "6" or "0.99".</summary>
    public string PriceDigits => Price.ToString("0.########", CultureInfo.InvariantCulture);

    /// <exception cref="FormatException">A required key is missing, or a value does not fit.</exception>
    public static GoodsInfo Read(RecordReader goods)
    {
        bool canBuy = bool.Parse(goods.Text("isCanBuyIt"));
        return new()
        {
            Id = goods.Text("id"),
            Name = goods.Text("name"),
            Desc = goods.Text("desc"),
            ResLst = ResBoxSystem.GetInstance().getBoxResData(goods.List("resInfo")),
            TexPath = goods.Text("goods_tex"),
            CostType = (ResType)goods.Int("cost_type"),
            Currency = goods.Text("currency"),
            Price = double.Parse(goods.Text("price"), CultureInfo.InvariantCulture),
            isCanBuyIt = canBuy,
            errCode = canBuy ? None : goods.Text("errCode"),
            IsNeed13Tip = Optional<bool>("had13Tip"),
            LimitPurchaseCount = Optional<int>("limitPurchaseCount"),
            SupplyHadDayCount = Optional<string>("supplyDayCount", None),
            finishTime = Optional<int>("finishTime"),
            IsNew = Optional<bool>("isNew"),
            FirstChargeAward = Optional<int>("first_charge_awards"),
            IsShowRes = Optional<string>("is_show_res") == "1",
            ResColor = LogicUtils.StringToColor(goods.Text("res_color"), ","),
            TitleTexPath = goods.Text("goods_title_tex"),
            ResItemParas = goods.Text("res_item_paras"),
            BuyBtnParas = goods.Text("buy_btn_paras"),
            DiscountDesc = Optional<string>("discount_desc"),
            TitleTexPos = Place(Optional<string>("goods_title_pos", "0,0,0")),
            PriceVec = Place(goods.Text("price_vec")),
            DiscountDescPos = Place(Optional<string>("discount_desc_pos", "0,0,0")),
        };

        T Optional<T>(string key, object? fallback = null) => goods.Map.TryGetValue<T>(key, fallback);

        static Vector3 Place(string text) => LogicUtils.StringToVector3(text, ",");
    }
}
