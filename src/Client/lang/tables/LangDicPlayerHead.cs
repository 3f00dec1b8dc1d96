/*
 * Connects t_language_player_head to typed keys for its entries, with the overrides giving the
 * table's name and asset path.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicPlayerHead : ZrLanguageDict<LangDicPlayerHead>
{
    /// <summary>
    /// The table name appears again inside the asset path below as a separate literal. Renaming the
    /// table means editing both, because neither constant is built from the other.
    /// </summary>
    private const string _name = "t_language_player_head";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_player_head.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicPlayerHead> friendAdd = new("FRIEND_ADD");
    public static readonly ZrLanguageKey<LangDicPlayerHead> friendDelete = new("FRIEND_DELETE");
    public static readonly ZrLanguageKey<LangDicPlayerHead> playerInfo = new("PLAYER_INFO");
    public static readonly ZrLanguageKey<LangDicPlayerHead> battleInvite = new("BATTLE_INVITE");
    public static readonly ZrLanguageKey<LangDicPlayerHead> friendBlack = new("FRIEND_BLACK");
    public static readonly ZrLanguageKey<LangDicPlayerHead> friendTalk = new("FRIEND_TALK");
}
