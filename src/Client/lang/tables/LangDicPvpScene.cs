/*
 * Collects the typed keys of t_language_pvp_scene, along with the overrides that give the table's
 * name and asset path. The first nine keys have no scene prefix; from pvpRuleBtn onward they start
 * with PVP_, with further groups such as PVP_RANK_ and PVP_BOX_. Every key has the same type, so
 * the compiler can tell this table from another but cannot tell one of its entries from the next.
 * Season state, rank and box timing are decided by the callers, which then pick a key.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicPvpScene : ZrLanguageDict<LangDicPvpScene>
{
    /// <summary>
    /// Used for the name override; the asset path below spells the same name again. If just one of
    /// them is edited, the class reports a name and a path that refer to different tables.
    /// </summary>
    private const string _name = "t_language_pvp_scene";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_pvp_scene.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// The first three subjects come in pairs, with _DESC added for the second: "NEW_BEE" and
    /// "NEW_BEE_DESC", then the same for OLD_BEE and STREAK. The pairing is by name alone, so a
    /// caller that shows both has to reference both fields.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> newBee = new("NEW_BEE");
    public static readonly ZrLanguageKey<LangDicPvpScene> newBeeDesc = new("NEW_BEE_DESC");
    public static readonly ZrLanguageKey<LangDicPvpScene> oldBee = new("OLD_BEE");
    public static readonly ZrLanguageKey<LangDicPvpScene> oldBeeDesc = new("OLD_BEE_DESC");
    public static readonly ZrLanguageKey<LangDicPvpScene> streak = new("STREAK");
    public static readonly ZrLanguageKey<LangDicPvpScene> streakDesc = new("STREAK_DESC");
    /// <summary>
    /// Separate from pvpRankLastSeason, whose string is "PVP_RANK_LAST_SEASON". In the same way,
    /// position below is separate from pvpRankPosition. Shortening a prefixed key to match would
    /// point it at the other entry.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> lastSeason = new("LAST_SEASON");
    public static readonly ZrLanguageKey<LangDicPvpScene> notInRanking = new("NOT_IN_RANKING");
    public static readonly ZrLanguageKey<LangDicPvpScene> position = new("POSITION");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRuleBtn = new("PVP_RULE_BTN");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRunningRuleTitle = new("PVP_RUNNING_RULE_TITLE");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpEndRuleTitle = new("PVP_END_RULE_TITLE");
    /// <summary>
    /// Differs from pvpNoRanklevel by the word TEMP. The class does not say when each applies, so
    /// read the calling code before merging or swapping them.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpTempNoRanklevel = new("PVP_TEMP_NO_RANKLEVEL");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpNoRanklevel = new("PVP_NO_RANKLEVEL");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpSeasonCountdownDesc = new("PVP_SEASON_COUNTDOWN_DESC");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpSeasonDayhourCountdown = new("PVP_SEASON_DAYHOUR_COUNTDOWN");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpSeasonTitle = new("PVP_SEASON_TITLE");
    /// <summary>
    /// INPLACEMENT is one word in the key, so the field has a small p. The victory key below exists
    /// in two forms, "PVP_BATTLE_INPLACEMENT_VICTORY" and "PVP_BATTLE_VICTORY", and the caller
    /// chooses between them.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleInplacementCountLabel =
        new("PVP_BATTLE_INPLACEMENT_COUNT_LABEL");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleInplacementVictory = new("PVP_BATTLE_INPLACEMENT_VICTORY");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleInplacementFinish = new("PVP_BATTLE_INPLACEMENT_FINISH");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleVictory = new("PVP_BATTLE_VICTORY");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleCount = new("PVP_BATTLE_COUNT");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpCheckAward = new("PVP_CHECK_AWARD");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpToChallenge = new("PVP_TO_CHALLENGE");
    /// <summary>
    /// The award keys begin with different verbs or nouns, CHECK, GET and SEASON, so they do not
    /// share a prefix beyond PVP_. Search for AWARD to find them together.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpGetAward = new("PVP_GET_AWARD");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpSeasonAward = new("PVP_SEASON_AWARD");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleNoCorpsTip = new("PVP_BATTLE_NO_CORPS_TIP");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBattleCorpsCardCountTip = new("PVP_BATTLE_CORPS_CARD_COUNT_TIP");
    /// <summary>
    /// The button has its own key, apart from pvpRank below, so the text on the button can change
    /// without touching the other entry.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankBtn = new("PVP_RANK_BTN");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRank = new("PVP_RANK");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankBattleZone = new("PVP_RANK_BATTLE_ZONE");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankMaster = new("PVP_RANK_MASTER");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankKing = new("PVP_RANK_KING");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankLastSeason = new("PVP_RANK_LAST_SEASON");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankPosition = new("PVP_RANK_POSITION");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankPlayername = new("PVP_RANK_PLAYERNAME");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTrophy = new("PVP_RANK_TROPHY");
    /// <summary>
    /// Contains the whole of "PVP_RANK_KING", the key of pvpRankKing. A plain text replacement of
    /// the shorter string would alter this one as well.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankKingNextUpdateTime = new("PVP_RANK_KING_NEXT_UPDATE_TIME");
    /// <summary>
    /// The keys that begin PVP_RANK_TIP_NO_ each name a different missing thing, for example
    /// battle, master, king or last king. An empty list is not detected here: the caller must
    /// notice it and select the tip for that case.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoBattle = new("PVP_RANK_TIP_NO_BATTLE");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoMaster = new("PVP_RANK_TIP_NO_MASTER");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoKing = new("PVP_RANK_TIP_NO_KING");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoLastKing = new("PVP_RANK_TIP_NO_LAST_KING");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoLastSeasonData = new("PVP_RANK_TIP_NO_LAST_SEASON_DATA");
    /// <summary>
    /// NO_ACHIEVE and ALREADY_GET have both a message key and a _LABEL key, while ACHIEVE has just
    /// the label. Code that builds its choice around these three states therefore cannot expect a
    /// message for the middle one.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoAchieveTip = new("PVP_RANK_TIP_NO_ACHIEVE_TIP");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipAlreadyGet = new("PVP_RANK_TIP_ALREADY_GET");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipNoAchieveLabel = new("PVP_RANK_TIP_NO_ACHIEVE_LABEL");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipAchieveLabel = new("PVP_RANK_TIP_ACHIEVE_LABEL");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpRankTipAlreadyGetLabel = new("PVP_RANK_TIP_ALREADY_GET_LABEL");
    /// <summary>
    /// Start of the PVP_BOX_ group. Keys for fixed wording here end in _TXT, but later ones such as
    /// "PVP_BOX_FULL" do not, so the suffix is no guide to whether an entry is text.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxLockTxt = new("PVP_BOX_LOCK_TXT");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxNowOpenTxt = new("PVP_BOX_NOW_OPEN_TXT");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxNowUnlockTxt = new("PVP_BOX_NOW_UNLOCK_TXT");
    /// <summary>
    /// Hours and minutes are separate entries, and no conversion is done here. Splitting a
    /// remaining time into the two units is left to the caller.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxHoursTxt = new("PVP_BOX_HOURS_TXT");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxMinutesTxt = new("PVP_BOX_MINUTES_TXT");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxDetailContain = new("PVP_BOX_DETAIL_CONTAIN");
    /// <summary>
    /// MUSTCONTAIN is one word, so the field is pvpBoxDetailMustcontain. It is distinct from
    /// pvpBoxDetailContain, and the two strings differ just by MUST.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxDetailMustcontain = new("PVP_BOX_DETAIL_MUSTCONTAIN");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxFull = new("PVP_BOX_FULL");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxOneWaitingOpen = new("PVP_BOX_ONE_WAITING_OPEN");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxDelete = new("PVP_BOX_DELETE");
    /// <summary>
    /// Extends pvpBoxDelete with _TIP. Both are needed where an action and its explanation are
    /// shown together, since neither key leads to the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxDeleteTip = new("PVP_BOX_DELETE_TIP");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxSpeedCount = new("PVP_BOX_SPEED_COUNT");
    public static readonly ZrLanguageKey<LangDicPvpScene> pvpBoxSpeedBtn = new("PVP_BOX_SPEED_BTN");
}
