namespace Arvenhold.Client.Core;

/// <summary>Definitions that screens and battle code share.</summary>
public static class DataDef
{
    /// <summary>The effect path that stands for no effect.</summary>
    public const string kNullEffect = "BuildOut/Art/Effect/NullEffect";

    /// <summary>For scripts only.</summary>
    public const string kTextureTagFace = "CardFace", kEndingZhiyuan = "#flag_zy#", kLoadingClientTimeoutFlag = "timeout!",
        atlasPngDir = "Assets/Resources/Atlases/AtlasPng";

    /// <summary>For scripts only.</summary>
    public const int rarityPurple = 3, rarityYellow = 4, CardInfoCommonAddDepth = 500, kResourceIdYongOrder = 1,
        kResourceIdShenJiangLing = 6, kMaterialDebrisID = 20;

    /// <summary>The place of a card that has no legal one. Compare with <c>NearlyEquals</c>.</summary>
    public static readonly Vector3 IllegalPos = new(0, 100, 0);

    /// <summary>For scripts only.</summary>
    public static readonly IReadOnlyList<string> kImgArmyKindIconsYellow = ["unit_archer", "unit_sowar", "unit_infantry"];

    /// <summary>For scripts only.</summary>
    public static readonly IReadOnlyList<string> kImgArmyKindIconsWhite = kImgArmyKindIconsYellow;

    /// <summary>From a festive variant to the card it dresses up.</summary>
    public static readonly IReadOnlyDictionary<int, int> ShengDanCardToNormal = new Dictionary<int, int>
    {
        [5097] = 1002, [5098] = 2001, [5099] = 3002, [5100] = 4004, [5101] = 5010, [5102] = 5012, [5103] = 5074,
    };

    public static readonly IReadOnlyDictionary<int, int> ShengDanCardToFlash = ShengDanCardToNormal.ToDictionary(
        entry => entry.Key, entry => LogicUtils.ConvertNormalCardIdToFlashCardId(entry.Value.ToString()));

    /// <summary>From a card, normal or flash, to its festive variant.</summary>
    public static readonly IReadOnlyDictionary<int, int> ShengDanCard =
        ShengDanCardToNormal.Concat(ShengDanCardToFlash).ToDictionary(entry => entry.Value, entry => entry.Key);

    /// <summary>Deck skill icons; the files lie under "SkillIcons/".</summary>
    public static readonly IReadOnlyDictionary<string, string> SkillIconNameDic = new Dictionary<string, string>
    {
        ["1_1"] = "skill_mdgp.png",
        ["2_1"] = "skill_flpq.png",
        ["3_1"] = "skill_mnzs.png",
        ["4_1"] = "skill_fshd.png",
        ["5_1"] = "skill_lhcj.png",
        ["6_1"] = "skill_wldj.png",
        ["7_1"] = "skill_xkts.png",
        ["8_1"] = "skill_xwkj.png",
        ["18_1"] = "skill_fksz.png",
        ["21_1"] = "skill_zrwm.png",
    };

    private static readonly Dictionary<int, string> _rarityHash = new()
    {
        [0] = "public_shsf_w", [1] = "public_shsf_g", [2] = "public_shsf_b", [3] = "public_shsf_p", [4] = "public_shsf_o",
    };

    /// <summary>
    /// The default address of resource updates; its host is the setting ARVENHOLD_RESOURCE_HOST.
    /// For scripts only.
    /// </summary>
    public static IReadOnlyList<string> PATH_REMOTE_ROOT =>
        [$"http://{Environment.GetEnvironmentVariable("ARVENHOLD_RESOURCE_HOST") ?? "127.0.0.1"}:8080/q38_update/res"];

    /// <summary>The card frame's sprite by rarity. For scripts only.</summary>
    public static IReadOnlyDictionary<int, string> getRarityHash() => _rarityHash;

    public static string GetOblationNameByLang() => ZrLanguage.language switch
    {
        ZrLanguage.Language.cn => "奉献",
        ZrLanguage.Language.tw => "奉獻",
        ZrLanguage.Language.en => "Oblation",
        ZrLanguage.Language.fa => "ثواب",
        ZrLanguage.Language.ar => "الاستئصال",
        _ => "ERROR",
    };

    /// <summary>The key of a race's name in <see cref="LangDicPick"/> and in the common dictionary.</summary>
    public static string GetCardRaceNameLangKey(CardRace race) => race switch
    {
        CardRace.Terrans => "HUMAN",
        CardRace.Protoss => "GOLD",
        CardRace.Undeads => "GHOST",
        CardRace.Demons => "DEMON",
        CardRace.Thousands => "QIANHE",
        CardRace.Neutral => "RACE_ZHONGLI_TEXT",
        _ => "RACE_UNKNOWN_TEXT",
    };

    /// <summary>The key of a mode's name in the common dictionary.</summary>
    public static string GetModeNameKey(BattleMode mode) => mode switch
    {
        BattleMode.Train => "TRAIN_MODE",
        BattleMode.OneVsOne => "ONEVEONE_MODE",
        BattleMode.ConstructionOneToOne => "CONSTRUCTION_ONETOONE_MODE",
        BattleMode.MatchOneVsOne => "MATCH_ONEVSONE_MODE",
        BattleMode.Vs => "VS_MODE",
        BattleMode.Stage => "STAGE_MODE",
        BattleMode.FB2V1 => "TWO_TO_ONE_MODE",
        BattleMode.GuideTrain => "GUIDE_TRAIN",
        BattleMode.KnockoutGame => "JINGBIAO_MODE",
        _ => "UNKNOWN_MODE",
    };
}
