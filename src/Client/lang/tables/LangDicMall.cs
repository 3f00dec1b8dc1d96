/*
 * Collects typed keys for the t_language_mall table, covering goods, purchases and shop notices,
 * and supplies the table name and asset path to ZrLanguageDict.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicMall : ZrLanguageDict<LangDicMall>
{
    private const string _name = "t_language_mall";
    /// <summary>
    /// Table name written out again; it has to match _name.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_mall.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicMall> noPickedCard = new("NO_PICKED_CARD");
    public static readonly ZrLanguageKey<LangDicMall> card = new("CARD");
    public static readonly ZrLanguageKey<LangDicMall> box = new("BOX");
    public static readonly ZrLanguageKey<LangDicMall> other = new("OTHER");
    public static readonly ZrLanguageKey<LangDicMall> notopen = new("NOTOPEN");
    public static readonly ZrLanguageKey<LangDicMall> buy = new("BUY");
    public static readonly ZrLanguageKey<LangDicMall> buyNow = new("BUY_NOW");
    /// <summary>
    /// The second character of this string is a lowercase L. C# string equality is case-sensitive,
    /// so "ALREADY_NOW" would be a different key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMall> alreadyNow = new("AlREADY_NOW");
    /// <summary>
    /// Mixed case with no underscore, unlike BUY_FAILED below; the field lowers the whole word to
    /// payfailed. Keep the string's case when editing.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMall> payfailed = new("PayFailed");
    public static readonly ZrLanguageKey<LangDicMall> buyFailed = new("BUY_FAILED");
    /// <summary>
    /// Same string as in LangDicGameTipMsg, but typed to this table, so the compiler does not
    /// accept one for the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMall> outOfTime = new("OUT_OF_TIME");
    public static readonly ZrLanguageKey<LangDicMall> mysteryEmptyTip = new("MYSTERY_EMPTY_TIP");
    public static readonly ZrLanguageKey<LangDicMall> newTip = new("NEW_TIP");
    public static readonly ZrLanguageKey<LangDicMall> welcome = new("WELCOME");
    /// <summary>
    /// The number is part of the key text, so another number would need another key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMall> had13Tip = new("HAD_13_TIP");
    public static readonly ZrLanguageKey<LangDicMall> limitPurchaseTip = new("LIMIT_PURCHASE_TIP");
    public static readonly ZrLanguageKey<LangDicMall> todaybox = new("TODAYBOX");
    public static readonly ZrLanguageKey<LangDicMall> tomorrow = new("TOMORROW");
    public static readonly ZrLanguageKey<LangDicMall> racebox = new("RACEBOX");
    public static readonly ZrLanguageKey<LangDicMall> doubleNpcTip = new("DOUBLE_NPC_TIP");
    public static readonly ZrLanguageKey<LangDicMall> refreshMysteryGoods = new("REFRESH_MYSTERY_GOODS");
    public static readonly ZrLanguageKey<LangDicMall> surplus = new("SURPLUS");
}
