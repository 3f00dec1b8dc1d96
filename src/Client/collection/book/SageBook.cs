/*
 * Holds the paths and atlas names that the book's parts share, reads the configured races and
 * creates components from templates. Races parses the setting anew on each call, keeps its order
 * and gives an empty list when the key is absent.
 */
namespace Arvenhold.Client.Collection;

/// <summary>What the parts of the collection's book have in common.</summary>
internal static class SageBook
{
    public const string Routes = "main.logic_sageBook.";
    public const string Atlas = "SageBook", RaceAtlas = "Race";
    public const string Templates = "BuildOut/SceneTemplates/PVEScene/";
    public const string CollectionTemplates = "BuildOut/SceneTemplates/Collection/";

    /// <summary>In the order of the server's switch.</summary>
    public static List<CardRace> Races() =>
    [
        .. (ConfigSystem.GetInstance().GetValueByKey("RaceId") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(race => (CardRace)RecordReader.ParseInt(race, "RaceId")),
    ];

    /// <summary>
    /// The sprite's name is built from the race's number, so race 3 uses race_icon_3x.
    /// </summary>
    public static Sprite? RaceIcon(CardRace race) =>
        ZrResourcesHelper.LoadSpriteFromContainer(RaceAtlas, $"race_icon_{ValueText.Of((int)race)}x");

    public static Sprite? CompleteSign() => ZrResourcesHelper.LoadSpriteFromContainer("PVEMap", "complete");

    /// <summary>
    /// Throws when AddChild yields nothing, so callers can use the result without a null check.
    /// </summary>
    public static T Make<T>(SceneObject? parent, string path, string name = "", bool isSetSizeZero = false) where T : Component =>
        LogicUtils.AddChild<T>(parent, path, goName: name, isSetSizeZero: isSetSizeZero)
        ?? throw new InvalidOperationException($"The template {path} is missing.");
}
