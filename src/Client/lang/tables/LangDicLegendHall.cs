/*
 * Offers typed keys for the t_language_legend_hall table: room states, passwords, quick chat,
 * invitations and leaving messages. The overrides identify the table and its asset to
 * ZrLanguageDict, and the static fields give callers a compile-checked name for each key string.
 * The compiler checks the field name but not the string, so a mistyped key still builds.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicLegendHall : ZrLanguageDict<LangDicLegendHall>
{
    private const string _name = "t_language_legend_hall";
    /// <summary>
    /// Spells out the same table name as _name, and needs the same edit if that changes.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_legend_hall.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicLegendHall> startBattleLimitTip = new("START_BATTLE_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicLegendHall> freeBattleCount = new("FREE_BATTLE_COUNT");
    public static readonly ZrLanguageKey<LangDicLegendHall> legendHelpInfo = new("LEGEND_HELP_INFO");
    public static readonly ZrLanguageKey<LangDicLegendHall> start = new("START");
    /// <summary>
    /// READY and CANCEL_READY are separate texts, so a ready toggle has to switch keys and cannot
    /// add a prefix to one text.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLegendHall> ready = new("READY");
    public static readonly ZrLanguageKey<LangDicLegendHall> cancelReady = new("CANCEL_READY");
    public static readonly ZrLanguageKey<LangDicLegendHall> full = new("FULL");
    public static readonly ZrLanguageKey<LangDicLegendHall> join = new("JOIN");
    public static readonly ZrLanguageKey<LangDicLegendHall> inputPassword = new("INPUT_PASSWORD");
    /// <summary>
    /// Not the same entry as wrongPasswordTip, which adds _TIP to this string.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLegendHall> wrongPassword = new("WRONG_PASSWORD");
    public static readonly ZrLanguageKey<LangDicLegendHall> wrongPasswordTip = new("WRONG_PASSWORD_TIP");
    public static readonly ZrLanguageKey<LangDicLegendHall> noRoom = new("NO_ROOM");
    /// <summary>
    /// The three FAST_CHAT keys are texts of their own: FAST_CHAT_READY and FAST_CHAT_START do not
    /// reuse READY and START above.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLegendHall> fastChatReady = new("FAST_CHAT_READY");
    public static readonly ZrLanguageKey<LangDicLegendHall> fastChatStart = new("FAST_CHAT_START");
    public static readonly ZrLanguageKey<LangDicLegendHall> fastChatWait = new("FAST_CHAT_WAIT");
    public static readonly ZrLanguageKey<LangDicLegendHall> sendInviteSuccess = new("SEND_INVITE_SUCCESS");
    public static readonly ZrLanguageKey<LangDicLegendHall> sendInviteFail = new("SEND_INVITE_FAIL");
    public static readonly ZrLanguageKey<LangDicLegendHall> chatInviteMsg = new("CHAT_INVITE_MSG");
    public static readonly ZrLanguageKey<LangDicLegendHall> btnInvite = new("BTN_INVITE");
    public static readonly ZrLanguageKey<LangDicLegendHall> playerEnough = new("PLAYER_ENOUGH");
    public static readonly ZrLanguageKey<LangDicLegendHall> inviteFriend = new("INVITE_FRIEND");
    public static readonly ZrLanguageKey<LangDicLegendHall> inviteOthers = new("INVITE_OTHERS");
    public static readonly ZrLanguageKey<LangDicLegendHall> roomDestroyedTip = new("ROOM_DESTROYED_TIP");
    /// <summary>
    /// ROOM_LEAVE_TIP and ROOM_FRIEND_LEAVE_TIP differ by who leaves, so the caller must know that
    /// before choosing.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLegendHall> roomLeaveTip = new("ROOM_LEAVE_TIP");
    public static readonly ZrLanguageKey<LangDicLegendHall> roomFriendLeaveTip = new("ROOM_FRIEND_LEAVE_TIP");
    public static readonly ZrLanguageKey<LangDicLegendHall> roomChatHint = new("ROOM_CHAT_HINT");
    public static readonly ZrLanguageKey<LangDicLegendHall> roomIsLocked = new("ROOM_IS_LOCKED");
    public static readonly ZrLanguageKey<LangDicLegendHall> giveUpBesideAlly = new("GIVE_UP_BESIDE_ALLY");
    public static readonly ZrLanguageKey<LangDicLegendHall> allyFightsOn = new("ALLY_FIGHTS_ON");
}
