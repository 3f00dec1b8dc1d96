namespace Arvenhold.Client.Modes;

/// <summary>Where the pictures and sounds of ranked play lie.</summary>
public static class RankedAssets
{
    public const string Templates = "BuildOut/SceneTemplates/PVPScene/";

    public static string Shield(string rankLevel) => $"RankIcons/RankIconL_{rankLevel.PadLeft(2, '0')}.png";

    /// <summary>The small picture beside a price; only gold and diamonds have one.</summary>
    public static string? PriceIcon(ResType type) => type is ResType.Gold or ResType.Diamond ? $"{type}_0" : null;

    public static void ShowPriceIcon(this Image image, string? sprite)
    {
        image.Sprite = sprite == null ? null : ZrResourcesHelper.LoadSpriteFromContainer("ResIcon", sprite);
        image.Enabled = image.Sprite != null;
    }

    public static void PlaySound(string name) => AudioManager.PlayClip($"BuildOut/Sounds/UI/{name}.asset");
}
