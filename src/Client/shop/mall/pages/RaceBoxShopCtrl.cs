/*
 * Adds a preview of tomorrow's chest to the chest page. It is read from the shop's OtherParam and
 * drawn on Init and again after each CreateGoods.
 */
namespace Arvenhold.Client.Shop;

/// <summary>The chests of the day's people, and a look at tomorrow's.</summary>
public sealed class RaceBoxShopCtrl : TreasureBoxShopCtrl
{
    private static readonly Color[] _RaceColorList =
    [
        Color.FromBytes(12, 132, 255), Color.FromBytes(243, 190, 27), Color.FromBytes(184, 27, 0), Color.FromBytes(54, 255, 158),
        Color.FromBytes(248, 253, 171),
    ];

    public SceneObject RaceBoxInfo = null!;
    public Text TomorrowRaceBoxText = null!;
    public RawImage TomorrowRaceImage = null!;
    public Image Light = null!;

    public override void Init(ShopData shopData)
    {
        base.Init(shopData);
        Cookie.SetPublic("RaceBoxLastEnterDay", ValueText.Of(Clock.Now.Day));
        ShowTomorrow();
    }

    public override void CreateGoods(GoodsInfo[] goods)
    {
        base.CreateGoods(goods);
        ShowTomorrow();
    }

    private void ShowTomorrow()
    {
        // Needs name, light and icon in that order. Further entries are ignored, and a shorter
        // list or another type leaves the panel as it was.
        if (_shopData.OtherParam is not (List<object?> and [var name, var light, var icon, ..]))
            return;

        RaceBoxInfo.Active = true;
        TomorrowRaceBoxText.SetText(ValueText.Of(name));
        ZrResourcesHelper.LoadTextureToRawImage(TomorrowRaceImage, $"ResIcon/Res_128/{ValueText.Of(icon)}.png");
        // Indexes 0 to 4 pick a colour; anything else, such as 5, -1 or plain text, keeps the
        // light's present colour.
        if (uint.TryParse(ValueText.Of(light), out uint index) && index < _RaceColorList.Length)
            Light.Color = _RaceColorList[index];
    }
}
