/*
 * Shows one race's icon, name and progress on a bar that its owner can refill for another race, as
 * Show sets each of those parts anew.
 */
namespace Arvenhold.Client.Collection;

/// <summary>How many of one race's cards the player owns.</summary>
public sealed class SageBookHandBookCollectionBarCtrl : Component
{
    public Image RaceIcon = null!;
    public Text RaceName = null!, Progress = null!;
    public Slider ProgressSlider = null!;
    public SceneObject Lock = null!;

    public static SageBookHandBookCollectionBarCtrl GetCollectionBar(SceneObject parent) =>
        SageBook.Make<SageBookHandBookCollectionBarCtrl>(parent, SageBook.Templates + "Cardcollection", isSetSizeZero: true);

    public void Show(CardRace race, int cuCount, int maxCount, bool isLock)
    {
        RaceIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(SageBook.RaceAtlas, $"race_bgicon{(int)race}_s");
        RaceName.SetText(LogicUtils.GetRaceName(race));
        Lock.Active = isLock;
        Progress.SetText(isLock ? LangDicCommon.locked.value : $"{ValueText.Of(cuCount)}/{ValueText.Of(maxCount)}");
        // The cast keeps the fraction: 3 of 12 gives 0.25, where whole-number division would give
        // 0. A locked race, or one with no cards to divide by, gets an empty slider.
        ProgressSlider.Value = isLock || maxCount < 1 ? 0 : (float)cuCount / maxCount;
    }
}
