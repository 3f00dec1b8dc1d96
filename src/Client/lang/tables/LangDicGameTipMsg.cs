/*
 * Provides typed keys for the t_language_game_tip_msg table, whose texts deal with invitations and
 * the replies to them; the two overrides tell ZrLanguageDict which table and asset they belong to.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicGameTipMsg : ZrLanguageDict<LangDicGameTipMsg>
{
    private const string _name = "t_language_game_tip_msg";
    /// <summary>
    /// Contains the value of _name as its file name, so edit the two together.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_game_tip_msg.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicGameTipMsg> battleInvite = new("BATTLE_INVITE");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> noneMsgTip = new("NONE_MSG_TIP");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> invitations = new("INVITATIONS");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> battleInviteTip = new("BATTLE_INVITE_TIP");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> accept = new("ACCEPT");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> refuse = new("REFUSE");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> acceptWaitTime = new("ACCEPT_WAIT_TIME");
    /// <summary>
    /// LangDicMall declares the same string, OUT_OF_TIME. The type argument keeps the two apart, so
    /// each refers to its own table.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicGameTipMsg> outOfTime = new("OUT_OF_TIME");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> beRefused = new("BE_REFUSED");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> friendInviteTip = new("FRIEND_INVITE_TIP");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> friendInvite = new("FRIEND_INVITE");
    /// <summary>
    /// Invitations mostly come as a pair, the bare key and one ending in TIP, as with INVITE_2V1
    /// and INVITE_2V1_TIP. INVITE_KG_TIP has no bare partner.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicGameTipMsg> invite2v1 = new("INVITE_2V1");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> invite2v1Tip = new("INVITE_2V1_TIP");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> inviteKgTip = new("INVITE_KG_TIP");
    public static readonly ZrLanguageKey<LangDicGameTipMsg> enterKgRoom = new("ENTER_KG_ROOM");
}
