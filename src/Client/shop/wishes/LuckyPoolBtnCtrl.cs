/*
 * Offers one wish size at its price and reports the chosen level to whoever set it up. After
 * GetBtn has made the button, Init must give it the level, price and callback; Refresh alone is
 * enough to switch it on or off later. A click goes through OnBtnClick, which checks the gold
 * before it passes the level on.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shop;

/// <summary>The button for a wish of one size.</summary>
public sealed class LuckyPoolBtnCtrl : Component
{
    public Button Btn = null!;
    public Text Gold = null!;
    public Image BtnImage = null!, ResIcon = null!;

    private int _level, _gold;
    private ZrCallBackInt? _clickCallBack;

    public static LuckyPoolBtnCtrl GetBtn(SceneObject parent) =>
        LogicUtils.AddChild<LuckyPoolBtnCtrl>(parent, LuckyPoolScene.Templates + "LuckyPoolBtn.prefab", isSetSizeZero: true)!;

    public void Init(int level, string gold, bool canWishing, ZrCallBackInt? clickCallBack)
    {
        _level = level;
        _gold = RecordReader.ParseInt(gold, "gold");
        _clickCallBack = clickCallBack;
        SceneObject.Name = $"Wish{level}";
        Gold.SetText(gold);
        Refresh(canWishing);
    }

    public void Refresh(bool canWishing)
    {
        Btn.Interactable = canWishing;
        ResIcon.IsGrey = !canWishing;
        BtnImage.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("LuckyPool", canWishing ? "CommonBtn_G" : "CommonBtn_U");
    }

    public void OnBtnClick()
    {
        // Having exactly the price is enough: at a price of 100, 99 coins bring the message and
        // 100 invoke the callback. No gold is deducted here.
        if (Player.LocalPlayer.UserGoldCoin < _gold)
            AlertManager.ShowMini(LangDicCommon.goldNotEnough.value);
        else
            _clickCallBack?.Invoke(_level);
    }
}
