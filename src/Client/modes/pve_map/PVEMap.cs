using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>What the parts of the story's page have in common.</summary>
public static class PVEMap
{
    public const string Atlas = "PVEMap", ChapterAtlas = "PVEParagraphMapItem", DialogAtlas = "PVEParagraphInfoDialog";
    public const string Templates = "BuildOut/SceneTemplates/PVEMainScene/",
        DialogTemplates = "BuildOut/SceneTemplates/PVEScene/";

    /// <summary>
    /// What was shown last: <see cref="WorldMapId"/>, <see cref="StageData.None"/> for the local map, or a location.
    /// </summary>
    public const string LastStageKey = "lastStageId";

    public const string WorldMapId = "-2";

    /// <summary>Where the player's tag last stood.</summary>
    public const string PositionKey = "playerPosInMap";

    /// <summary>The tutorial that leads from the world map to the first location.</summary>
    public const int GuideId = 21;

    /// <summary>Lights the first so many stars, and darkens the rest.</summary>
    public static void ShowStars(IReadOnlyList<Image> stars, int lit)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i].Sprite = ZrResourcesHelper.LoadSpriteFromContainer(ChapterAtlas, i < lit ? "MapIcon_star" : "MapIcon_star0");
    }

    /// <summary>The gold that the stars bring each day; in red while a robber takes a share.</summary>
    public static string DailyEarnings(string gold, bool hasRobber) =>
        $"{(hasRobber ? $"<color=#FF0000FF>{gold}</color>" : gold)} /{LangDicPveMainScene.starDay.value}";

    /// <summary>What a click on somebody's head does, on the map and in a location's list.</summary>
    public static void ShowHeadBox(PlayerSimpleData who, PlayerHeadshotCtrl head) =>
        PlayerHeadBoxCtrl.Show(who, head, inStageScene: true);

    /// <summary>The tutorial finds its target by tag and name.</summary>
    public static void MarkForGuide(SceneObject target, string name)
    {
        target.Name = name;
        target.Tag = "MarkObject";
    }
}
