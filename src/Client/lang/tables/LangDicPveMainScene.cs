/*
 * Holds the typed keys for t_language_pve_main_scene and the overrides that give the table's name
 * and asset path. Many keys share a first word, such as PARAGRAPH, STAR or INCOME, which groups
 * them for the reader but has no effect in code. The class does not work out progress, cost or
 * income; callers decide on a state and then choose the key that fits it.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicPveMainScene : ZrLanguageDict<LangDicPveMainScene>
{
    /// <summary>
    /// A constant can be returned by the override without any set-up, so the name does not depend
    /// on the static keys having been initialised.
    /// </summary>
    private const string _name = "t_language_pve_main_scene";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_pve_main_scene.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicPveMainScene> nobody = new("NOBODY");
    /// <summary>
    /// The field and its string share this spelling. The string is what reaches the key object, so
    /// changing it asks for another entry, while renaming the field affects just the code that uses
    /// it.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> nosignatrue = new("NOSIGNATRUE");
    public static readonly ZrLanguageKey<LangDicPveMainScene> offLineTime = new("OFF_LINE_TIME");
    public static readonly ZrLanguageKey<LangDicPveMainScene> stationMissionList = new("STATION_MISSION_LIST");
    public static readonly ZrLanguageKey<LangDicPveMainScene> stationMissionInprogress = new("STATION_MISSION_INPROGRESS");
    /// <summary>
    /// This key and the three after it are written without underscores, so the field names are
    /// entirely in lower case. Splitting them into words in the string would make them different
    /// keys.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> mainchapterpointawarddesc = new("MAINCHAPTERPOINTAWARDDESC");
    public static readonly ZrLanguageKey<LangDicPveMainScene> nonechapterprogressinfo = new("NONECHAPTERPROGRESSINFO");
    public static readonly ZrLanguageKey<LangDicPveMainScene> cangetpointaward = new("CANGETPOINTAWARD");
    public static readonly ZrLanguageKey<LangDicPveMainScene> alreadygetpointaward = new("ALREADYGETPOINTAWARD");
    /// <summary>
    /// The PARAGRAPH keys mix states, such as locked or in progress, with actions and results, such
    /// as enter or unlock success. No enum or switch ties them together here, so a new state needs
    /// its own key and a change in the code that selects it.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphLocked = new("PARAGRAPH_LOCKED");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphInprogress = new("PARAGRAPH_INPROGRESS");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphFinish = new("PARAGRAPH_FINISH");
    /// <summary>
    /// "PARAGRAPH_UNLOCK" is also the start of the success and fail keys below, and
    /// paragraphCanUnlock is declared further down, apart from this group. Check the whole string
    /// when searching or replacing.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphUnlock = new("PARAGRAPH_UNLOCK");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphEnter = new("PARAGRAPH_ENTER");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphPayCoinToUnlock = new("PARAGRAPH_PAY_COIN_TO_UNLOCK");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphUnlockSuccess = new("PARAGRAPH_UNLOCK_SUCCESS");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphUnlockFail = new("PARAGRAPH_UNLOCK_FAIL");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphNoEnoughRes = new("PARAGRAPH_NO_ENOUGH_RES");
    public static readonly ZrLanguageKey<LangDicPveMainScene> noPvpLv = new("NO_PVP_LV");
    public static readonly ZrLanguageKey<LangDicPveMainScene> cannotDoMission = new("CANNOT_DO_MISSION");
    public static readonly ZrLanguageKey<LangDicPveMainScene> notEnoughMissionRes = new("NOT_ENOUGH_MISSION_RES");
    public static readonly ZrLanguageKey<LangDicPveMainScene> paragraphCanUnlock = new("PARAGRAPH_CAN_UNLOCK");
    /// <summary>
    /// The STAR keys stand together and differ in their last word. They are independent entries, so
    /// removing one does not shift or renumber the others.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> starEarnings = new("STAR_EARNINGS");
    public static readonly ZrLanguageKey<LangDicPveMainScene> starDay = new("STAR_DAY");
    public static readonly ZrLanguageKey<LangDicPveMainScene> starRank = new("STAR_RANK");
    public static readonly ZrLanguageKey<LangDicPveMainScene> starAgain = new("STAR_AGAIN");
    public static readonly ZrLanguageKey<LangDicPveMainScene> starWipeout = new("STAR_WIPEOUT");
    public static readonly ZrLanguageKey<LangDicPveMainScene> starNoinfo = new("STAR_NOINFO");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeBox = new("INCOME_BOX");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeHeadline = new("INCOME_HEADLINE");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeButtomget = new("INCOME_BUTTOMGET");
    /// <summary>
    /// Not the same entry as incomeTomorrowGold at the end of the class: this one passes
    /// "INCOME_GOLD", the other "INCOME_TOMORROW_GOLD".
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeGold = new("INCOME_GOLD");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeTip = new("INCOME_TIP");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeCountdown = new("INCOME_COUNTDOWN");
    /// <summary>
    /// A second tip beside incomeTip. CONTENT is what tells the strings apart, and both fields have
    /// the same type, so a mix-up would show in the displayed text and not at build time.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeContentTip = new("INCOME_CONTENT_TIP");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeAdventrueBtn = new("INCOME_ADVENTRUE_BTN");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeDateTomorrow = new("INCOME_DATE_TOMORROW");
    public static readonly ZrLanguageKey<LangDicPveMainScene> incomeTomorrowGold = new("INCOME_TOMORROW_GOLD");
}
