/*
 * Exposes the entries of t_language_open_box as typed keys, next to the overrides that identify
 * the table and its asset. The keys are created once, by the static initializers, and are shared
 * by whoever reads them; the name and path come from constants, so they are the same for every
 * instance.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicOpenBox : ZrLanguageDict<LangDicOpenBox>
{
    private const string _name = "t_language_open_box";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_open_box.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicOpenBox> shop = new("SHOP");
    public static readonly ZrLanguageKey<LangDicOpenBox> dragBox = new("DRAG_BOX");
    public static readonly ZrLanguageKey<LangDicOpenBox> autoShowCards = new("AUTO_SHOW_CARDS");
    /// <summary>
    /// LangDicPlayerInfo and LangDicRaceFlag also declare a "CONFIRM" key. The type argument makes
    /// the three keys different types, so the compiler rejects one where another is expected.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicOpenBox> confirm = new("CONFIRM");
    public static readonly ZrLanguageKey<LangDicOpenBox> buyBox = new("BUY_BOX");
    public static readonly ZrLanguageKey<LangDicOpenBox> btnShareText = new("BTN_SHARE_TEXT");
    public static readonly ZrLanguageKey<LangDicOpenBox> btnChangeText = new("BTN_CHANGE_TEXT");
    public static readonly ZrLanguageKey<LangDicOpenBox> btnChangeOverText = new("BTN_CHANGE_OVER_TEXT");
    public static readonly ZrLanguageKey<LangDicOpenBox> changeCardTip = new("CHANGE_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicOpenBox> shareTip = new("SHARE_TIP");
    public static readonly ZrLanguageKey<LangDicOpenBox> leftCountYip = new("LEFT_COUNT_YIP");
    public static readonly ZrLanguageKey<LangDicOpenBox> cantChangeTip = new("CANT_CHANGE_TIP");
    /// <summary>
    /// LUCK_VALUE stands alone, while its share button and share tip have their own entries, as do
    /// the plain btnShareText and shareTip above. The two share sets differ just by LUCK_VALUE in
    /// the string.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicOpenBox> luckValue = new("LUCK_VALUE");
    public static readonly ZrLanguageKey<LangDicOpenBox> shareLuckValueBtn = new("SHARE_LUCK_VALUE_BTN");
    public static readonly ZrLanguageKey<LangDicOpenBox> shareLuckValueTip = new("SHARE_LUCK_VALUE_TIP");
    public static readonly ZrLanguageKey<LangDicOpenBox> noSharesLeft = new("NO_SHARES_LEFT");
    public static readonly ZrLanguageKey<LangDicOpenBox> cardCount = new("CARD_COUNT");
    public static readonly ZrLanguageKey<LangDicOpenBox> legendWithin = new("LEGEND_WITHIN");
    public static readonly ZrLanguageKey<LangDicOpenBox> legendNext = new("LEGEND_NEXT");
}
