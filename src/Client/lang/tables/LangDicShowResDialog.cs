/*
 * Describes the t_language_show_res_dialog language table, reporting its name and asset path to
 * ZrLanguageDict and offering a few keys for item kinds and the bought state.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicShowResDialog : ZrLanguageDict<LangDicShowResDialog>
{
    private const string _name = "t_language_show_res_dialog";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_show_res_dialog.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicShowResDialog> headicon = new("HEADICON");
    /// <summary>
    /// LangDicWelcome has a key with the same literal, TITLE; the type argument is what separates
    /// the two.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicShowResDialog> title = new("TITLE");
    public static readonly ZrLanguageKey<LangDicShowResDialog> flag = new("FLAG");
    public static readonly ZrLanguageKey<LangDicShowResDialog> headframe = new("HEADFRAME");
    public static readonly ZrLanguageKey<LangDicShowResDialog> bought = new("BOUGHT");
}
