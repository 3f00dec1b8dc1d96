/*
 * Declares the t_language_battlefield table: its name, its asset path and the keys that belong to
 * it. An instance supplies the name and path through the two overridden properties, while the keys
 * are static and can be reached without an instance. Each key is built once from its literal
 * during static initialization and is not reassigned afterwards. The initializers do not read one
 * another, so the order of the fields carries no meaning and a new key can go anywhere among them.
 */
namespace Arvenhold.Client.Lang;

/// <summary>
/// Passing the class to its own base as the type argument matches the keys below, which are
/// ZrLanguageKey&lt;LangDicBattlefield&gt;, a type the compiler keeps apart from the key type of
/// another dictionary. Because the class is sealed, no subclass can override the name or path
/// again.
/// </summary>
public sealed class LangDicBattlefield : ZrLanguageDict<LangDicBattlefield>
{
    private const string _name = "t_language_battlefield";
    /// <summary>
    /// The file name repeats the value of _name as plain text. Nothing derives one from the other,
    /// so renaming the table means editing both literals.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_battlefield.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// The literal is the field name in upper snake case, with an underscore before an inner
    /// capital: outLine gives OUT_LINE. Only the literal reaches the key, so renaming the field
    /// leaves the key unchanged, while editing the literal changes it without a compile error.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicBattlefield> outLine = new("OUT_LINE");
    public static readonly ZrLanguageKey<LangDicBattlefield> realTimeVoiceOpen = new("REAL_TIME_VOICE_OPEN");
    public static readonly ZrLanguageKey<LangDicBattlefield> realTimeVoiceClose = new("REAL_TIME_VOICE_CLOSE");
    public static readonly ZrLanguageKey<LangDicBattlefield> realTimeVoiceAddFail = new("REAL_TIME_VOICE_ADD_FAIL");
    public static readonly ZrLanguageKey<LangDicBattlefield> realTimeVoiceQuitFail = new("REAL_TIME_VOICE_QUIT_FAIL");
    public static readonly ZrLanguageKey<LangDicBattlefield> quitViewTip = new("QUIT_VIEW_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> giveUpTip = new("GIVE_UP_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> giveUpLater = new("GIVE_UP_LATER");
    public static readonly ZrLanguageKey<LangDicBattlefield> initHandCard = new("INIT_HAND_CARD");
    public static readonly ZrLanguageKey<LangDicBattlefield> initHandCardTip = new("INIT_HAND_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> waitOpponentChangeCard = new("WAIT_OPPONENT_CHANGE_CARD");
    public static readonly ZrLanguageKey<LangDicBattlefield> finishChangeCard = new("FINISH_CHANGE_CARD");
    public static readonly ZrLanguageKey<LangDicBattlefield> confirmHandCard = new("CONFIRM_HAND_CARD");
    public static readonly ZrLanguageKey<LangDicBattlefield> changeCardFail = new("CHANGE_CARD_FAIL");
    public static readonly ZrLanguageKey<LangDicBattlefield> changesLeft = new("CHANGES_LEFT");
    public static readonly ZrLanguageKey<LangDicBattlefield> changeUsedUp = new("CHANGE_USED_UP");
    public static readonly ZrLanguageKey<LangDicBattlefield> changeNoneLeft = new("CHANGE_NONE_LEFT");
    public static readonly ZrLanguageKey<LangDicBattlefield> changeTimeUp = new("CHANGE_TIME_UP");
    /// <summary>
    /// A key of its own, not a variant of changeCardFail. CHANGE_CARD_FAIL is a prefix of this
    /// literal, so a text search for the shorter one finds both.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicBattlefield> changeCardFailWithCode = new("CHANGE_CARD_FAIL_WITH_CODE");
    public static readonly ZrLanguageKey<LangDicBattlefield> cardStackEmpty = new("CARD_STACK_EMPTY");
    public static readonly ZrLanguageKey<LangDicBattlefield> opponentCardStackEmpty = new("OPPONENT_CARD_STACK_EMPTY");
    public static readonly ZrLanguageKey<LangDicBattlefield> clickToChat = new("CLICK_TO_CHAT");
    public static readonly ZrLanguageKey<LangDicBattlefield> pleaseChat = new("PLEASE_CHAT");
    public static readonly ZrLanguageKey<LangDicBattlefield> chatContentSending = new("CHAT_CONTENT_SENDING");
    public static readonly ZrLanguageKey<LangDicBattlefield> getDataFail = new("GET_DATA_FAIL");
    /// <summary>
    /// BattleField has a capital F and splits into BATTLE_FIELD, whereas the table name writes
    /// battlefield as one word, so a search for that word does not find this literal.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicBattlefield> playerAwayFromBattleField = new("PLAYER_AWAY_FROM_BATTLE_FIELD");
    public static readonly ZrLanguageKey<LangDicBattlefield> playerReconnectSuccess = new("PLAYER_RECONNECT_SUCCESS");
    public static readonly ZrLanguageKey<LangDicBattlefield> cannotPlaceArmy = new("CANNOT_PLACE_ARMY");
    public static readonly ZrLanguageKey<LangDicBattlefield> settlementFail = new("SETTLEMENT_FAIL");
    public static readonly ZrLanguageKey<LangDicBattlefield> crystalHpNotEnough = new("CRYSTAL_HP_NOT_ENOUGH");
    public static readonly ZrLanguageKey<LangDicBattlefield> opponentGiveUp = new("OPPONENT_GIVE_UP");
    public static readonly ZrLanguageKey<LangDicBattlefield> notEnoughCostTip = new("NOT_ENOUGH_COST_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> cardBanedTip = new("CARD_BANED_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleDisconnectTip = new("BATTLE_DISCONNECT_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleVedioOverdueTip = new("BATTLE_VEDIO_OVERDUE_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleNetErrorTip = new("BATTLE_NET_ERROR_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> playerLoadFail = new("PLAYER_LOAD_FAIL");
    public static readonly ZrLanguageKey<LangDicBattlefield> fieldLoadFail = new("FIELD_LOAD_FAIL");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleIsOver = new("BATTLE_IS_OVER");
    public static readonly ZrLanguageKey<LangDicBattlefield> leftBattleTip = new("LEFT_BATTLE_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> liveViewLost = new("LIVE_VIEW_LOST");
    public static readonly ZrLanguageKey<LangDicBattlefield> neutralKilledByBlue = new("NEUTRAL_KILLED_BY_BLUE");
    public static readonly ZrLanguageKey<LangDicBattlefield> neutralKilledByRed = new("NEUTRAL_KILLED_BY_RED");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleServerDisconnectTip = new("BATTLE_SERVER_DISCONNECT_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleEnterFieldAgainTip = new("BATTLE_ENTER_FIELD_AGAIN_TIP");
    /// <summary>
    /// The initializer is wrapped onto a second line, so a line-based search that expects the field
    /// name and its literal together misses this entry.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicBattlefield> battleAllPlayerAwayFromFieldTip =
        new("BATTLE_ALL_PLAYER_AWAY_FROM_FIELD_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleAttackBuffTip = new("BATTLE_ATTACK_BUFF_TIP");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleCardGuideConfirm = new("BATTLE_CARD_GUIDE_CONFIRM");
    /// <summary>
    /// A digit stays attached to its letter, so battleK1 gives BATTLE_K1. Only 1 to 5 have a
    /// numbered field, and battleKx gives BATTLE_KX; code that chooses by number must map it to a
    /// field itself and has no battleK6 to use.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicBattlefield> battleK1 = new("BATTLE_K1");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleK2 = new("BATTLE_K2");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleK3 = new("BATTLE_K3");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleK4 = new("BATTLE_K4");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleK5 = new("BATTLE_K5");
    public static readonly ZrLanguageKey<LangDicBattlefield> battleKx = new("BATTLE_KX");
    public static readonly ZrLanguageKey<LangDicBattlefield> killNum = new("KILL_NUM");
    public static readonly ZrLanguageKey<LangDicBattlefield> damage = new("DAMAGE");
    /// <summary>
    /// With no inner capital there is no underscore: getdamage gives GETDAMAGE and getrecover gives
    /// GETRECOVER, unlike getDataFail, which gives GET_DATA_FAIL.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicBattlefield> getdamage = new("GETDAMAGE");
    public static readonly ZrLanguageKey<LangDicBattlefield> getrecover = new("GETRECOVER");
}
