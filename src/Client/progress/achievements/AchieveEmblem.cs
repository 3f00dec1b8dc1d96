namespace Arvenhold.Client.Progress;

/// <summary>An achievement's icon in its wreath, above a star for each level. All views of an achievement have one.</summary>
public sealed class AchieveEmblem : Component
{
    private const string Atlas = "Achievement", LitStar = "resulticon_star", EmptyStar = "resulticon_star4";

    public RawImage AchieveIcon = null!;
    public RawImage AchieveIconBG = null!;
    public Image[] StarList = [];

    public void Show(AchieveData data, int wreath, bool isGrey = false)
    {
        ZrResourcesHelper.LoadTextureToRawImage(
            AchieveIcon, $"AchieveIcon/achieveIcon_{data.IconPath}.png", _ => AchieveIcon.SetNativeSize());
        ZrResourcesHelper.LoadTextureToRawImage(AchieveIconBG, $"AchieveIcon/achieve_{wreath}.png");
        AchieveIcon.IsGrey = AchieveIconBG.IsGrey = isGrey;
        foreach (var (index, star) in StarList.Index())
            star.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(Atlas, index < data.Level ? LitStar : EmptyStar);
    }
}
