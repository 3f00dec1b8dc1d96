/*
 * Keeps a list of asset paths that starts with a fixed set, can be lengthened at run time and is
 * handed out whole; nothing is loaded here. The list belongs to the instance, so a path added to
 * one object is unknown to another.
 */
namespace Arvenhold.Client.Shell;

/// <summary>The interface assets that are loaded ahead of need behind a loading screen. A missing one does no harm.</summary>
public sealed class PreloadUIResInfo
{
    /// <summary>
    /// Full paths with their extension, unlike the commands in Scenes: MallScene there needs
    /// ".prefab" appended to match its entry here.
    /// </summary>
    private readonly List<string> _resPaths =
    [
        "BuildOut/Textures/OtherTextures/common_bg.png",
        "BuildOut/Textures/OtherTextures/PVP_bg_0.png",
        "BuildOut/Textures/Map/WorldMap/map_L.png",
        "BuildOut/Sprite/PlayerInfoStatic/currency6.asset",
        "BuildOut/SceneTemplates/cardEdit/CardIcon.prefab",
        "BuildOut/SceneTemplates/PlayerInfo/PlayerInfoCard/NormalInfoCard.prefab",
        "BuildOut/SceneTemplates/PlayerInfo/PlayerInfoCard/CardCount.prefab",
        "BuildOut/SceneTemplates/LuckyPool/LuckyPoolScene.prefab",
        "BuildOut/SceneTemplates/HeadBanner/HeadBanner.prefab",
        "BuildOut/SceneTemplates/BoxPackage/BoxPackageScene.prefab",
        "BuildOut/SceneTemplates/BoxPackage/BoxItem.prefab",
        "BuildOut/SceneTemplates/NewCorps/CorpsEditUIV301.prefab",
        "BuildOut/SceneTemplates/NewCorps/TeamEditSettingDetailItem.prefab",
        "BuildOut/SceneTemplates/MainScene/Page/ChallengePage.prefab",
        "BuildOut/SceneTemplates/MainScene/Page/CollectionPage.prefab",
        "BuildOut/SceneTemplates/MainScene/Page/PVEPage.prefab",
        "BuildOut/SceneTemplates/ConstructionMatch/ConsMatchMainScene.prefab",
        "BuildOut/SceneTemplates/Mall/MallScene.prefab",
        "BuildOut/SceneTemplates/Mall/TreasureBoxShop/MallBox.prefab",
        "BuildOut/SceneTemplates/Rank/Rank.prefab",
        "BuildOut/SceneTemplates/Rank/RankItem.prefab",
        "BuildOut/SceneTemplates/Rank/TagBtn.prefab",
    ];

    /// <summary>
    /// Returns the live list, not a copy: later additions show up in it, and a caller's edits
    /// change this object.
    /// </summary>
    public List<string> GetPreloadResInfo() => _resPaths;

    /// <summary>
    /// Appends without checking for duplicates or null. Adding while a foreach runs over the
    /// returned list makes that loop throw.
    /// </summary>
    public void AddPathToPreLoad(string resPath) => _resPaths.Add(resPath);
}
