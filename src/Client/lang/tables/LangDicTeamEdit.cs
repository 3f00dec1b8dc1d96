/*
 * Describes the t_language_team_edit language table: keys for editing a corps, the card
 * assistant's advice, name checks and the prompts on leaving. The two overrides report the table
 * name and asset path to ZrLanguageDict, and the static keys are bound to this class by their type
 * argument. The rules behind the tips, such as how long a name may be, are not held here, so
 * changing a limit means looking at the calling code as well as the text.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicTeamEdit : ZrLanguageDict<LangDicTeamEdit>
{
    /// <summary>
    /// The file name in _assetPath repeats this text as a separate literal; change both or neither.
    /// </summary>
    private const string _name = "t_language_team_edit";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_team_edit.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicTeamEdit> finishCardEdit = new("FINISH_CARD_EDIT");
    public static readonly ZrLanguageKey<LangDicTeamEdit> cardAssistant = new("CARD_ASSISTANT");
    public static readonly ZrLanguageKey<LangDicTeamEdit> btnCancel = new("BTN_CANCEL");
    /// <summary>
    /// The literal has RECOMMOND, while the key for the empty case is NONE_COMMAND_CORPS, so
    /// neither leads to the other in a search.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> recommondCorps = new("RECOMMOND_CORPS");
    public static readonly ZrLanguageKey<LangDicTeamEdit> all = new("ALL");
    public static readonly ZrLanguageKey<LangDicTeamEdit> canUsed = new("CAN_USED");
    public static readonly ZrLanguageKey<LangDicTeamEdit> cardStorage = new("CARD_STORAGE");
    public static readonly ZrLanguageKey<LangDicTeamEdit> addToCorps = new("ADD_TO_CORPS");
    public static readonly ZrLanguageKey<LangDicTeamEdit> removeToCorps = new("REMOVE_TO_CORPS");
    public static readonly ZrLanguageKey<LangDicTeamEdit> ignoreGuideTip = new("IGNORE_GUIDE_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsLackCardTip = new("CORPS_LACK_CARD_TIP");
    /// <summary>
    /// Differs from the key above only by COUNT, so the two are easily confused in a completion
    /// list.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsLackCardCountTip = new("CORPS_LACK_CARD_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> saveIgnoreLackCard = new("SAVE_IGNORE_LACK_CARD");
    public static readonly ZrLanguageKey<LangDicTeamEdit> fillCorpsAuto = new("FILL_CORPS_AUTO");
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsAlreadySave = new("CORPS_ALREADY_SAVE");
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsFilledTip = new("CORPS_FILLED_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsCardNoneTip = new("CORPS_CARD_NONE_TIP");
    /// <summary>
    /// Low, normal and high cost each have a complete key, so a text for one band can change
    /// without touching the others.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> assistantLowCostTip = new("ASSISTANT_LOW_COST_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> assistantNormalCostTip = new("ASSISTANT_NORMAL_COST_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> assistantHighCostTip = new("ASSISTANT_HIGH_COST_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> assistantExtraCardTip = new("ASSISTANT_EXTRA_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> assistantReplaceCardTip = new("ASSISTANT_REPLACE_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> inputNameTip = new("INPUT_NAME_TIP");
    /// <summary>
    /// The empty name and the overlong name have separate keys, so a caller must tell the two cases
    /// apart before it picks a message.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsNameNullTip = new("CORPS_NAME_NULL_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> corpsNameLengthLimitTip = new("CORPS_NAME_LENGTH_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> editsKeptTip = new("EDITS_KEPT_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> serverConnectError = new("SERVER_CONNECT_ERROR");
    public static readonly ZrLanguageKey<LangDicTeamEdit> noneCommandCorps = new("NONE_COMMAND_CORPS");
    public static readonly ZrLanguageKey<LangDicTeamEdit> createCorps = new("CREATE_CORPS");
    /// <summary>
    /// return is a C# keyword, hence the underscore; the key is RETURN.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> return_ = new("RETURN");
    /// <summary>
    /// DSEK is part of the key string, while the next key has DESK, so searching for either finds
    /// just one of them.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> dsekCorpUse = new("DSEK_CORP_USE");
    public static readonly ZrLanguageKey<LangDicTeamEdit> signupDeskTip = new("SIGNUP_DESK_TIP");
    public static readonly ZrLanguageKey<LangDicTeamEdit> leaveUnsavedTip = new("LEAVE_UNSAVED_TIP");
    /// <summary>
    /// This literal is the whole beginning of LEAVE_UNSAVED_TIP above, so search for it as a whole
    /// word.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicTeamEdit> leaveUnsaved = new("LEAVE_UNSAVED");
}
