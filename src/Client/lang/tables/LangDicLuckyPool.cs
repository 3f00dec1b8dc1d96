/*
 * Gives typed keys for the t_language_lucky_pool table and reports its name and asset path to
 * ZrLanguageDict.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicLuckyPool : ZrLanguageDict<LangDicLuckyPool>
{
    private const string _name = "t_language_lucky_pool";
    /// <summary>
    /// The part before ".asset" must stay the same as _name.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_lucky_pool.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// NPCNAME has no underscore, unlike NPC_START_TIP, so its field is npcname and not npcName.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLuckyPool> npcname = new("NPCNAME");
    public static readonly ZrLanguageKey<LangDicLuckyPool> hadWishing = new("HAD_WISHING");
    public static readonly ZrLanguageKey<LangDicLuckyPool> continuousAwardFinish = new("CONTINUOUS_AWARD_FINISH");
    public static readonly ZrLanguageKey<LangDicLuckyPool> continuousAwardNotMatch = new("CONTINUOUS_AWARD_NOT_MATCH");
    public static readonly ZrLanguageKey<LangDicLuckyPool> npcStartTip = new("NPC_START_TIP");
    public static readonly ZrLanguageKey<LangDicLuckyPool> npcEndTip = new("NPC_END_TIP");
    public static readonly ZrLanguageKey<LangDicLuckyPool> received = new("RECEIVED");
    /// <summary>
    /// NOTRECEIVED is one word while CONTINUOUS_AWARD_NOT_MATCH splits NOT off, so the strings
    /// follow no single pattern and should be copied exactly.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLuckyPool> beforeNotreceived = new("BEFORE_NOTRECEIVED");
}
