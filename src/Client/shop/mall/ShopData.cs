namespace Arvenhold.Client.Shop;

/// <summary>The server's ids of shops. An edition's own shop names the one that it replaces as its default id.</summary>
public enum ShopDefine
{
    None = 0,
    TreasureBoxShop = 10,
    GoldShop = 20,
    DLCShop = 30,
    MysteryShop = 40,
    DiamondShop = 50,
    RaceBoxShop = 60,
    MoxiTreasureBoxShop = 100,
    MoxiGoldShop = 200,
    MoxiDLCShop = 300,
    MoxiDiamondShop = 500,
    MoxiProtossShop = 600,
    MoxiUndeadsShop = 700,
    MoxiDemonsShop = 800,
    MoxiTerransShop = 900,
    UWPDiamondShop = 1000,
}

/// <summary>One shop of the mall.</summary>
/// <param name="DefaultShopId">The shop that must be asked for to have this one open first.</param>
/// <param name="TemplatePath">Its page, below the mall's folder.</param>
/// <param name="NpcTip">"-1" for no shopkeeper, "0" for a silent one, else what he says.</param>
/// <param name="AutoHide">The seconds after which he goes; "0" keeps him.</param>
public sealed record ShopData(
    int ShopId, int DefaultShopId, string ShopName, string ShopIcon, string RedPointInfo, string TemplatePath, string NpcTip,
    string AutoHide)
{
    /// <summary>
    /// The mystery shop's next restocking in server seconds; the list that describes tomorrow's people's chest.
    /// </summary>
    public object? OtherParam { get; set; } = 0;

    /// <summary>The price of a refresh as "kind,id,count"; null where there is none.</summary>
    public string? refreshResInfo { get; set; }

    public static ShopData Read(RecordReader shop) => new(
        shop.Int("id"), shop.Int("defaultId"), shop.Text("name"), shop.Text("icon"), shop.Text("redPointInfo"), shop.Text("path"),
        shop.Text("npc_tip"), shop.Text("npc_auto_hide"));
}
