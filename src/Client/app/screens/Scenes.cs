using BattleLogic;

namespace Arvenhold.Client.Shell;

/// <summary>
/// The command of every screen: its template's path, or the name of a battle map's scene.
/// The tables say how the top bar and the rolling notice behave on each.
/// </summary>
public static class Scenes
{
    private const string Folder = "BuildOut/SceneTemplates/";

    public const string None = "0";
    public const string LogonQuick = Folder + "logon/LogonQuick";
    public const string AutoLogonScene = Folder + "logon/AutoLogon";
    public const string CorpsManageScene = Folder + "CorpsManage/CorpsManage";
    public const string CorpsNewScene = Folder + "NewCorps/CorpsEditUIV301";
    public const string CorpsEditScene = Folder + "CorpsEdit/CorpsEditScene";
    public const string MainScene = Folder + "MainScene/MainScene";
    public const string PackerScene = Folder + "Packer/PackerScene";
    public const string PlayerInfoScene = Folder + "PlayerInfo/PlayerInfoScene";
    public const string CardsInfoScene = Folder + "CardsInfo/CardsInfoScene";
    public const string ConstructionMatchScene = Folder + "ConstructionMatch/ConsMatchMainScene";
    public const string GZCorpManage = Folder + "ConstructionMatch/GZCorpsManage";
    public const string ChooseRaceFlag = Folder + "ConstructionMatch/RaceAndFlagScene";
    public const string ReportScene = Folder + "Report/ReportUI";
    public const string MallScene = Folder + "Mall/MallScene";
    public const string PVPScene = Folder + "PVPScene/PVPScene";
    public const string MailBoxScene = Folder + "MailBox/MailBoxScene";
    public const string SignInScene = Folder + "SignIn/SignInScene";
    public const string OpenBoxScene = Folder + "BoxPackage/BoxPackageScene";
    public const string LegendHallScene = Folder + "LegendHall/LegendHallScene";
    public const string PlayerRank = Folder + "Rank/Rank";
    public const string SageBookCollection = Folder + "PVEScene/SageBookCollectionScene";
    public const string SageBookRecall = Folder + "PVEScene/SageBookReCallScene";
    public const string CreateCharacter = Folder + "CreateCharacter/CreateCharacterScene";
    public const string LuckyPool = Folder + "LuckyPool/LuckyPoolScene";
    public const string WelcomeScene = Folder + "GuideTrain/WelcomeScene";
    public const string GuideTrainScene = Folder + "GuideTrain/GuideTrainScene";
    public const string FriendScene = Folder + "Friend/FriendScene";
    public const string KnockoutGameScene = Folder + "KnockoutGame/KnockoutGameScene";
    public const string KnockoutGameRoomScene = Folder + "KnockoutGame/Room/KGRoom";
    public const string KnockoutGameCorpEditScene = Folder + "KnockoutGame/KGCorpEditScene";
    public const string KnockoutGameAudienceRoomScene = Folder + "KnockoutGame/Room/KGRoomForAudience";
    public const string KGChampionScene = Folder + "KnockoutGame/Champion/KGChampionScene";
    public const string LordTokenScene = Folder + "LordToken/LordTokenScene";

    public const string BattleFieldBase = "Map_Base";
    public const string BattleFieldFlatContry = "Map_Yewai";
    public const string BattleFieldIceLand = "Map_Ice";
    public const string BattleFieldBridge = "Map_bridge";
    public const string BattleFieldDesert = "Map_shamo";
    public const string BattleFieldHeavenly = "Map_Heavenly";

    /// <summary>
    /// The names that a server may give a battle's map. All boards share the base's scene, and come with the start record.
    /// </summary>
    public static readonly IReadOnlySet<string> BattleFields = new HashSet<string>
    {
        BattleFieldBase, BattleFieldFlatContry, BattleFieldIceLand, BattleFieldBridge, BattleFieldDesert, BattleFieldHeavenly,
    };

    /// <summary>The screens that show the common top bar.</summary>
    public static readonly IReadOnlySet<string> dicScenesShowHeadFrameCommon = new HashSet<string>
    {
        CorpsManageScene, CorpsNewScene, PackerScene, PlayerInfoScene, CardsInfoScene, ConstructionMatchScene,
        ChooseRaceFlag, ReportScene, MallScene, PVPScene, MailBoxScene, SignInScene, OpenBoxScene, LegendHallScene,
        PlayerRank, SageBookCollection, SageBookRecall, LuckyPool, FriendScene, KnockoutGameScene,
        KnockoutGameCorpEditScene, KGChampionScene, LordTokenScene,
    };

    public static readonly IReadOnlySet<string> dicScenesNeedShowCrystal =
        new HashSet<string> { MallScene, SageBookCollection, SageBookRecall };

    public static readonly IReadOnlyList<string> listScenesHideRollNotice = [LogonQuick];

    /// <summary>The key of each screen's title in the common dictionary.</summary>
    public static IReadOnlyDictionary<string, string> dicSceneNameLangKeys => field ??= new Dictionary<string, string>
    {
        [CorpsManageScene] = LangDicCommon.sceneCorps,
        [CorpsNewScene] = LangDicCommon.sceneCorps,
        [PackerScene] = LangDicCommon.sceneSelectCorps,
        [PlayerInfoScene] = LangDicCommon.scenePlayerInfo,
        [CardsInfoScene] = LangDicCommon.sceneCardInfo,
        [ConstructionMatchScene] = LangDicCommon.sceneConstructBattle,
        [GZCorpManage] = LangDicCommon.sceneConstructBattle,
        [ChooseRaceFlag] = LangDicCommon.sceneSelectRaceAndFlag,
        [ReportScene] = LangDicCommon.sceneBattleReport,
        [MallScene] = LangDicCommon.sceneShop,
        [PVPScene] = LangDicCommon.sceneLadder,
        [MailBoxScene] = LangDicCommon.sceneMailBox,
        [SignInScene] = LangDicCommon.sceneSign,
        [OpenBoxScene] = LangDicCommon.sceneBox,
        [LegendHallScene] = LangDicCommon.sceneLegendHall,
        [PlayerRank] = LangDicCommon.sceneRank,
        [SageBookCollection] = LangDicCommon.sceneSagebookCollection,
        [SageBookRecall] = LangDicCommon.sceneSagebookRecall,
        [LuckyPool] = LangDicCommon.sceneLuckyPool,
        [FriendScene] = LangDicCommon.sceneFriend,
        [KnockoutGameScene] = LangDicCommon.sceneKnockoutGame,
        [KnockoutGameRoomScene] = LangDicCommon.battleRoom,
        [KnockoutGameCorpEditScene] = LangDicCommon.corpsEditTitle,
        [KGChampionScene] = LangDicCommon.sceneKnockoutChampion,
        [LordTokenScene] = LangDicCommon.lordToken,
    };

    /// <summary>Whether that screen or battle map has a file.</summary>
    public static bool Exists(string cmd) =>
        ZrSceneManager.IsBattleScene(cmd) ? SceneManager.Exists(cmd) : Assets.Exists<Template>(cmd);

    /// <summary>
    /// Goes where the player has clicked, unless a change of screen is under way. A notice of the lobby may still stand, or an
    /// answer arrive, when the player has a battle to fight: neither leads out of that.
    /// </summary>
    public static void Open(string cmd, object? objParam = null)
    {
        var screens = ZrSceneManager.inst;
        if (!screens.isLoading && !(screens.IsOnBattleMap && BattleFieldController.inst is not { IsBattleCompleted: true }))
            screens.Forward(cmd, objParam);
    }

    /// <summary>The screen's title in the player's language, or null when it has none.</summary>
    public static string? TitleOf(string cmd) =>
        dicSceneNameLangKeys.TryGetValue(cmd, out string? key) ? LangDicCommon.GetLoadedString(key) : null;
}
