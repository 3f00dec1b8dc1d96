/*
 * Lists the keys of the t_language_chat table as compile-time names and supplies the table's name
 * and asset path. The keys share the type ZrLanguageKey<LangDicChat>, so code that asks for that
 * type can be given whichever field fits, while the key type of another dictionary is a different
 * type to the compiler. The class declares no mutable state of its own: the strings are constants
 * and the key fields are read-only.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicChat : ZrLanguageDict<LangDicChat>
{
    private const string _name = "t_language_chat";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_chat.asset";

    /// <summary>
    /// Returns a constant, so the value is the same for each instance and does not depend on the
    /// static keys having been built.
    /// </summary>
    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicChat> channelAll = new("CHANNEL_ALL");
    public static readonly ZrLanguageKey<LangDicChat> channelWorld = new("CHANNEL_WORLD");
    public static readonly ZrLanguageKey<LangDicChat> channelPrivate = new("CHANNEL_PRIVATE");
    public static readonly ZrLanguageKey<LangDicChat> channelSys = new("CHANNEL_SYS");
    public static readonly ZrLanguageKey<LangDicChat> chatBtnSend = new("CHAT_BTN_SEND");
    public static readonly ZrLanguageKey<LangDicChat> chatBtnVs = new("CHAT_BTN_VS");
    public static readonly ZrLanguageKey<LangDicChat> chatVsTittle = new("CHAT_VS_TITTLE");
    public static readonly ZrLanguageKey<LangDicChat> chatVsTittleOver = new("CHAT_VS_TITTLE_OVER");
    /// <summary>
    /// Inbattle has one capital and stays one word, giving CHAT_VS_TITTLE_INBATTLE.
    /// opponentInBattle has two capitals there and gives OPPONENT_IN_BATTLE.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicChat> chatVsTittleInbattle = new("CHAT_VS_TITTLE_INBATTLE");
    public static readonly ZrLanguageKey<LangDicChat> chatGonggao = new("CHAT_GONGGAO");
    public static readonly ZrLanguageKey<LangDicChat> chatVs = new("CHAT_VS");
    public static readonly ZrLanguageKey<LangDicChat> chatVsTips = new("CHAT_VS_TIPS");
    public static readonly ZrLanguageKey<LangDicChat> chatVsIsOver = new("CHAT_VS_IS_OVER");
    public static readonly ZrLanguageKey<LangDicChat> chatNeedCrops = new("CHAT_NEED_CROPS");
    public static readonly ZrLanguageKey<LangDicChat> chatHasVs = new("CHAT_HAS_VS");
    public static readonly ZrLanguageKey<LangDicChat> chatNoMoreMsg = new("CHAT_NO_MORE_MSG");
    public static readonly ZrLanguageKey<LangDicChat> chatInputLegthTip = new("CHAT_INPUT_LEGTH_TIP");
    public static readonly ZrLanguageKey<LangDicChat> chatInputEmptyTip = new("CHAT_INPUT_EMPTY_TIP");
    public static readonly ZrLanguageKey<LangDicChat> chatVsMsgDefaultContent = new("CHAT_VS_MSG_DEFAULT_CONTENT");
    public static readonly ZrLanguageKey<LangDicChat> chatVsNoCorps = new("CHAT_VS_NO_CORPS");
    public static readonly ZrLanguageKey<LangDicChat> vsBattleQuestOverdue = new("VS_BATTLE_QUEST_OVERDUE");
    /// <summary>
    /// Cannot counts as one word, so the literal has CANNOT and not CAN_NOT; opponentCannotAcceptVs
    /// and opponentCannotVs split the same way.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicChat> selfCannotVs = new("SELF_CANNOT_VS");
    public static readonly ZrLanguageKey<LangDicChat> opponentCannotAcceptVs = new("OPPONENT_CANNOT_ACCEPT_VS");
    public static readonly ZrLanguageKey<LangDicChat> opponentCannotVs = new("OPPONENT_CANNOT_VS");
    public static readonly ZrLanguageKey<LangDicChat> opponentInBattle = new("OPPONENT_IN_BATTLE");
    /// <summary>
    /// A one-letter word gets its own underscores: A and B are both capitals, so startABattle gives
    /// START_A_BATTLE.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicChat> startABattle = new("START_A_BATTLE");
    public static readonly ZrLanguageKey<LangDicChat> shareBattleRecord = new("SHARE_BATTLE_RECORD");
    /// <summary>
    /// LangDicCreateCharacter also has a confirm field with the literal CONFIRM. The string alone
    /// does not tell which table is meant; the type argument does.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicChat> confirm = new("CONFIRM");
    public static readonly ZrLanguageKey<LangDicChat> cancel = new("CANCEL");
    public static readonly ZrLanguageKey<LangDicChat> channelService = new("CHANNEL_SERVICE");
    public static readonly ZrLanguageKey<LangDicChat> channelServiceTipTxt = new("CHANNEL_SERVICE_TIP_TXT");
    public static readonly ZrLanguageKey<LangDicChat> clickCheck = new("CLICK_CHECK");
    public static readonly ZrLanguageKey<LangDicChat> noSpeechToText = new("NO_SPEECH_TO_TEXT");
    public static readonly ZrLanguageKey<LangDicChat> duelWon = new("DUEL_WON");
    public static readonly ZrLanguageKey<LangDicChat> duelLost = new("DUEL_LOST");
}
