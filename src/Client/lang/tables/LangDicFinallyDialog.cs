/*
 * Declares the typed keys for the t_language_finally_dialog table, which cover match results, rank
 * changes, settlement and the buttons around them. The class supplies the table name and asset
 * path to ZrLanguageDict, while the static fields can be used without an instance of it. Choosing
 * which result key fits a given outcome is left to the caller, as the fields hold no conditions.
 */
namespace Arvenhold.Client.Lang;

/// <summary>
/// Sealed, so no subclass can override the name or path while still sharing the keys typed to this
/// class.
/// </summary>
public sealed class LangDicFinallyDialog : ZrLanguageDict<LangDicFinallyDialog>
{
    private const string _name = "t_language_finally_dialog";
    /// <summary>
    /// The file name in this path equals _name plus ".asset"; the two literals are independent, so
    /// nothing but care keeps them in step.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_finally_dialog.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicFinallyDialog> costAver = new("COST_AVER");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> saveOver = new("SAVE_OVER");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> battleModelRobit = new("BATTLE_MODEL_ROBIT");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> battleModelOneToOne = new("BATTLE_MODEL_ONE_TO_ONE");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> getWinpoint = new("GET_WINPOINT");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchDraw = new("CONSMATCH_DRAW");
    /// <summary>
    /// The win keys combine up to three parts: WINFINAL, WINSTREAK and SHUTDOWNSTREAK. A final win
    /// with both others uses this key, a final win with a streak uses consmatchWinfinalWinstreak,
    /// and a win with none of the parts uses consmatchWin. WINFINAL with SHUTDOWNSTREAK alone has
    /// no key of its own, so do not build key strings by joining parts.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchWinfinalWinstreakShutdownstreak =
        new("CONSMATCH_WINFINAL_WINSTREAK_SHUTDOWNSTREAK");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchWinfinalWinstreak = new("CONSMATCH_WINFINAL_WINSTREAK");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchWinfinal = new("CONSMATCH_WINFINAL");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchWinstreakShutdownstreak =
        new("CONSMATCH_WINSTREAK_SHUTDOWNSTREAK");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchWinstreak = new("CONSMATCH_WINSTREAK");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchShutdownstreak = new("CONSMATCH_SHUTDOWNSTREAK");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchWin = new("CONSMATCH_WIN");
    /// <summary>
    /// The failure keys end in PRO or GEN, but the two sets differ: OUT exists for both, STREAK
    /// just for PRO, and SHUTDOWN and the plain form just for GEN. Swapping the suffix therefore
    /// does not always give a declared key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchFailedStreakPro = new("CONSMATCH_FAILED_STREAK_PRO");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchFailedOutPro = new("CONSMATCH_FAILED_OUT_PRO");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchFailedOutGen = new("CONSMATCH_FAILED_OUT_GEN");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchFailedShutdownGen = new("CONSMATCH_FAILED_SHUTDOWN_GEN");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchFailedGen = new("CONSMATCH_FAILED_GEN");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> trainWin = new("TRAIN_WIN");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> trainFail = new("TRAIN_FAIL");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> clickScreenLeave = new("CLICK_SCREEN_LEAVE");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> stageFail = new("STAGE_FAIL");
    /// <summary>
    /// The key text is spelled VDEO here and VEDIO in passVedio, so a search for "video" finds
    /// neither. Field and string share the spelling, and the string has to stay equal to the
    /// table's key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFinallyDialog> vdeoTip = new("VDEO_TIP");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> battleShare = new("BATTLE_SHARE");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> dataStatistics = new("DATA_STATISTICS");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> replay = new("REPLAY");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> passVedio = new("PASS_VEDIO");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> clickScreenContinue = new("CLICK_SCREEN_CONTINUE");
    /// <summary>
    /// Separate from settlementFailTip, whose key has no CONSMATCH prefix; the two strings are not
    /// interchangeable.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFinallyDialog> consmatchSettlementFail = new("CONSMATCH_SETTLEMENT_FAIL");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> victoryPoint = new("VICTORY_POINT");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> settlementFailTip = new("SETTLEMENT_FAIL_TIP");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> stageOnceMore = new("STAGE_ONCE_MORE");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankUpBattle = new("RANK_UP_BATTLE");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankUpTip = new("RANK_UP_TIP");
    /// <summary>
    /// The area variants are not symmetrical: the upward key ends in TO_BATTLE_AREA, the downward
    /// one in TO_NEW_BATTLE_AREA. Replacing UP with DOWN in this string would give a key that is
    /// not declared, whereas RANK_UP_TO and RANK_DOWN_TO do mirror each other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankUpToBattleArea = new("RANK_UP_TO_BATTLE_AREA");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankDownToNewBattleArea = new("RANK_DOWN_TO_NEW_BATTLE_AREA");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankUpTo = new("RANK_UP_TO");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankDownTo = new("RANK_DOWN_TO");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankUpFail = new("RANK_UP_FAIL");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankConfirmBattle = new("RANK_CONFIRM_BATTLE");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankConfirmToBattleArea = new("RANK_CONFIRM_TO_BATTLE_AREA");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> rankConfirm = new("RANK_CONFIRM");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> vsWinTip = new("VS_WIN_TIP");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> vsLoseTip = new("VS_LOSE_TIP");
    /// <summary>
    /// Digits stay inside their word when the name is formed, so FB2V1_GET_AWARD gives
    /// fb2v1GetAward.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFinallyDialog> fb2v1GetAward = new("FB2V1_GET_AWARD");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> waitSettlement = new("WAIT_SETTLEMENT");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> skipSettlement = new("SKIP_SETTLEMENT");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> playerLevel = new("PLAYER_LEVEL");
    public static readonly ZrLanguageKey<LangDicFinallyDialog> highestLevel = new("HIGHEST_LEVEL");
}
