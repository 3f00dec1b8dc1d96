/*
 * Names the activity dictionary, its asset and its keys, and is found by reflection and loaded on
 * the first request for its name.
 */
namespace Arvenhold.Client.Lang;

/// <summary>For scripts only.</summary>
public sealed class LangDicActivity : ZrLanguageDict<LangDicActivity>
{
    private const string _name = "t_language_activity";
    /// <summary>
    /// Kept apart from the name: changing one does not change the other, and the database looks up
    /// by name only.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_activity.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicActivity> original = new("ORIGINAL");
    public static readonly ZrLanguageKey<LangDicActivity> time = new("TIME");
    public static readonly ZrLanguageKey<LangDicActivity> onlyBuyOnce = new("ONLY_BUY_ONCE");
    public static readonly ZrLanguageKey<LangDicActivity> everydayGet = new("EVERYDAY_GET");
    public static readonly ZrLanguageKey<LangDicActivity> totalGet = new("TOTAL_GET");
    public static readonly ZrLanguageKey<LangDicActivity> buyNow = new("BUY_NOW");
    public static readonly ZrLanguageKey<LangDicActivity> now = new("NOW");
    public static readonly ZrLanguageKey<LangDicActivity> noSupplies = new("NO_SUPPLIES");
    /// <summary>
    /// The field name drops the underscore before the digit, so search the data for the quoted
    /// form.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicActivity> normal7day = new("NORMAL_7DAY");
    public static readonly ZrLanguageKey<LangDicActivity> pc43997day = new("PC4399_7DAY");
}
