/*
 * Describes the t_language_talk_dialog language table, giving ZrLanguageDict its name and asset
 * path and offering typed keys for skipping, cancelling a recall and leaving.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicTalkDialog : ZrLanguageDict<LangDicTalkDialog>
{
    private const string _name = "t_language_talk_dialog";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_talk_dialog.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicTalkDialog> jumpOver = new("JUMP_OVER");
    public static readonly ZrLanguageKey<LangDicTalkDialog> cancelRecall = new("CANCEL_RECALL");
    public static readonly ZrLanguageKey<LangDicTalkDialog> leave = new("LEAVE");
}
