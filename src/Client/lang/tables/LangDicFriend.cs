/*
 * Names the texts of the t_language_friend table as typed keys, covering friend lists,
 * applications, the blacklist and elapsed-time units. ZrLanguageDict gets the table name and asset
 * path from the two overrides, and callers refer to the static fields. Key prefixes such as TAG,
 * TEXT, HINT, TIP and LABEL sort the texts into groups, though the fields are not strictly ordered
 * by them.
 */
namespace Arvenhold.Client.Lang;

/// <summary>
/// Being its own type argument, the class marks each key as belonging to this table, so the
/// compiler rejects a key from another table where a friend key is required.
/// </summary>
public sealed class LangDicFriend : ZrLanguageDict<LangDicFriend>
{
    private const string _name = "t_language_friend";
    /// <summary>
    /// Must change along with _name, since the path spells out the table name again instead of
    /// being built from it.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_friend.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicFriend> tagFriend = new("TAG_FRIEND");
    public static readonly ZrLanguageKey<LangDicFriend> tagApplication = new("TAG_APPLICATION");
    public static readonly ZrLanguageKey<LangDicFriend> tagMakefriend = new("TAG_MAKEFRIEND");
    public static readonly ZrLanguageKey<LangDicFriend> tagBlacklist = new("TAG_BLACKLIST");
    public static readonly ZrLanguageKey<LangDicFriend> textChange = new("TEXT_CHANGE");
    public static readonly ZrLanguageKey<LangDicFriend> textSearchTip = new("TEXT_SEARCH_TIP");
    public static readonly ZrLanguageKey<LangDicFriend> textAccept = new("TEXT_ACCEPT");
    public static readonly ZrLanguageKey<LangDicFriend> textIgnore = new("TEXT_IGNORE");
    public static readonly ZrLanguageKey<LangDicFriend> textOnline = new("TEXT_ONLINE");
    public static readonly ZrLanguageKey<LangDicFriend> textLately = new("TEXT_LATELY");
    /// <summary>
    /// The time units run from year down to seconds. The first four keys are singular and the last
    /// two plural, so TEXT_MINUTE and TEXT_SECOND are not keys declared here.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFriend> textYear = new("TEXT_YEAR");
    public static readonly ZrLanguageKey<LangDicFriend> textMonth = new("TEXT_MONTH");
    public static readonly ZrLanguageKey<LangDicFriend> textDay = new("TEXT_DAY");
    public static readonly ZrLanguageKey<LangDicFriend> textHour = new("TEXT_HOUR");
    public static readonly ZrLanguageKey<LangDicFriend> textMinutes = new("TEXT_MINUTES");
    public static readonly ZrLanguageKey<LangDicFriend> textSeconds = new("TEXT_SECONDS");
    public static readonly ZrLanguageKey<LangDicFriend> hintExist = new("HINT_EXIST");
    public static readonly ZrLanguageKey<LangDicFriend> hintHadApply = new("HINT_HAD_APPLY");
    public static readonly ZrLanguageKey<LangDicFriend> hintApplyOk = new("HINT_APPLY_OK");
    /// <summary>
    /// Shares its start with hintSelfEnough further down but is a separate text; the full string
    /// decides which entry is meant.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFriend> hintSelf = new("HINT_SELF");
    /// <summary>
    /// Spelled COMFIRM in both the field and the key; correcting the string alone would make it a
    /// different key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFriend> hintComfirm = new("HINT_COMFIRM");
    public static readonly ZrLanguageKey<LangDicFriend> hintCancel = new("HINT_CANCEL");
    public static readonly ZrLanguageKey<LangDicFriend> hintOk = new("HINT_OK");
    /// <summary>
    /// Three hints concern the blacklist: this one, hintYourBlack and hintHisBlack. The last two
    /// tell apart whose list is meant, so a caller has to know the direction before choosing.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFriend> hintIsblack = new("HINT_ISBLACK");
    public static readonly ZrLanguageKey<LangDicFriend> tipDeletefriend = new("TIP_DELETEFRIEND");
    public static readonly ZrLanguageKey<LangDicFriend> tipBlackplayer = new("TIP_BLACKPLAYER");
    public static readonly ZrLanguageKey<LangDicFriend> hintSelfEnough = new("HINT_SELF_ENOUGH");
    public static readonly ZrLanguageKey<LangDicFriend> hintFriendEnough = new("HINT_FRIEND_ENOUGH");
    public static readonly ZrLanguageKey<LangDicFriend> hintYourBlack = new("HINT_YOUR_BLACK");
    public static readonly ZrLanguageKey<LangDicFriend> hintHisBlack = new("HINT_HIS_BLACK");
    /// <summary>
    /// Differs from tipRemoveblack in the prefix alone, TEXT against TIP, so check the prefix when
    /// picking one from code completion.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFriend> textRemoveblack = new("TEXT_REMOVEBLACK");
    public static readonly ZrLanguageKey<LangDicFriend> tipNofriends = new("TIP_NOFRIENDS");
    public static readonly ZrLanguageKey<LangDicFriend> tipNopeoples = new("TIP_NOPEOPLES");
    public static readonly ZrLanguageKey<LangDicFriend> tipNoname = new("TIP_NONAME");
    public static readonly ZrLanguageKey<LangDicFriend> hintIsnotfriend = new("HINT_ISNOTFRIEND");
    public static readonly ZrLanguageKey<LangDicFriend> labelSearch = new("LABEL_SEARCH");
    public static readonly ZrLanguageKey<LangDicFriend> labelRecentlyplay = new("LABEL_RECENTLYPLAY");
    public static readonly ZrLanguageKey<LangDicFriend> tipBlackfriend = new("TIP_BLACKFRIEND");
    public static readonly ZrLanguageKey<LangDicFriend> labelInterested = new("LABEL_INTERESTED");
    public static readonly ZrLanguageKey<LangDicFriend> tipRemoveblack = new("TIP_REMOVEBLACK");
    public static readonly ZrLanguageKey<LangDicFriend> friendMessage = new("FRIEND_MESSAGE");
    public static readonly ZrLanguageKey<LangDicFriend> tipNoprivateitems = new("TIP_NOPRIVATEITEMS");
}
