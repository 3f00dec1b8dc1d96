/*
 * Declares 26 numbered keys, TIP_0 to TIP_25, for the t_language_loading_tips table, and gives
 * ZrLanguageDict the table name and asset path. Each tip is a separate static field, with no array
 * or count declared beside them, so code that picks a tip by number needs its own list and upper
 * bound.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicLoadingTips : ZrLanguageDict<LangDicLoadingTips>
{
    private const string _name = "t_language_loading_tips";
    /// <summary>
    /// Embeds the table name once more, so it has to follow any change to _name.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_loading_tips.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// Numbering starts at zero, which makes the highest number one less than the count: 26 tips
    /// end at 25. With System.Random, Next(0, 26) covers the full range because its upper bound is
    /// excluded.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip0 = new("TIP_0");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip1 = new("TIP_1");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip2 = new("TIP_2");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip3 = new("TIP_3");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip4 = new("TIP_4");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip5 = new("TIP_5");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip6 = new("TIP_6");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip7 = new("TIP_7");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip8 = new("TIP_8");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip9 = new("TIP_9");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip10 = new("TIP_10");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip11 = new("TIP_11");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip12 = new("TIP_12");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip13 = new("TIP_13");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip14 = new("TIP_14");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip15 = new("TIP_15");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip16 = new("TIP_16");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip17 = new("TIP_17");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip18 = new("TIP_18");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip19 = new("TIP_19");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip20 = new("TIP_20");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip21 = new("TIP_21");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip22 = new("TIP_22");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip23 = new("TIP_23");
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip24 = new("TIP_24");
    /// <summary>
    /// Last number in use. A further tip would be tip26 with the string TIP_26, and whatever bound
    /// callers hold would have to rise from 26 to 27 for it to be picked.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLoadingTips> tip25 = new("TIP_25");
}
