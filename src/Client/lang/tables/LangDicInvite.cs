/*
 * Holds typed keys for the t_language_invite table, used for texts about invite codes, and gives
 * ZrLanguageDict the table name and asset path.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicInvite : ZrLanguageDict<LangDicInvite>
{
    private const string _name = "t_language_invite";
    /// <summary>
    /// The table name appears here and in _name; change both or the two point to different tables.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_invite.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// Without underscores the key counts as one word, so the field is all lowercase.
    /// INPUT_OTHER_INVITECODE has two underscores and becomes inputOtherInvitecode.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicInvite> invitemeplayername = new("INVITEMEPLAYERNAME");
    public static readonly ZrLanguageKey<LangDicInvite> alreadyinvitecount = new("ALREADYINVITECOUNT");
    public static readonly ZrLanguageKey<LangDicInvite> invitedialogtitle = new("INVITEDIALOGTITLE");
    public static readonly ZrLanguageKey<LangDicInvite> inputOtherInvitecode = new("INPUT_OTHER_INVITECODE");
    public static readonly ZrLanguageKey<LangDicInvite> myinvitecode = new("MYINVITECODE");
    public static readonly ZrLanguageKey<LangDicInvite> invitecodeError = new("INVITECODE_ERROR");
    public static readonly ZrLanguageKey<LangDicInvite> btnConfirm = new("BTN_CONFIRM");
    public static readonly ZrLanguageKey<LangDicInvite> btnCopy = new("BTN_COPY");
    public static readonly ZrLanguageKey<LangDicInvite> invitecodeCopyTip = new("INVITECODE_COPY_TIP");
}
