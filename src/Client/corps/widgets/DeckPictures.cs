/*
 * Builds picture paths from a flag id or from the number of a CardRace value, so renumbering that
 * enum changes the pictures requested.
 */
namespace Arvenhold.Client.Corps;

/// <summary>Where the pictures of peoples and flags lie.</summary>
public static class DeckPictures
{
    public static string Flag(string flagId) => $"ResIcon/Res_256/Flag_{flagId}.png";

    public static string Emblem(CardRace race) => $"ResIcon/Res_256/race_bgicon_{(int)race}.png";

    /// <summary>
    /// Number 3 gives race_btn_3.jpg when selected and race_btn_3_b.jpg otherwise.
    /// </summary>
    public static string Plate(CardRace race, bool isSelected) =>
        $"OtherTextures/race_btn_{(int)race}{(isSelected ? "" : "_b")}.jpg";

    public static string Diorama(CardRace race) => $"OtherTextures/RaceBuild_{(int)race}.png";

    public static void Load(this RawImage? image, string path)
    {
        if (image != null)
            ZrResourcesHelper.LoadTextureToRawImage(image, path);
    }
}
