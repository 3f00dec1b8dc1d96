/*
 * Builds the row of one award from its template. InitData picks title and medal by the award's
 * type and adds a KGAwardItemCtrl for the gold, so call it once for a row.
 */
namespace Arvenhold.Client.Modes;

/// <summary>One award: what it is for, its medal, and its gold.</summary>
public sealed class KGAwardParentCtrl : Component
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Award/KGAwardParent";
    private const int Medals = 6;

    private static readonly Color _black = Theme.Color("#5C5C5C");

    public Text StageAwardTitle = null!;
    public SceneObject ItemsContent = null!;
    public Image FrameBg = null!, Medal = null!;

    private static ZrLanguageKey<LangDicKnockoutGame>[] StageTitles =>
    [
        LangDicKnockoutGame.awardThirtyTwo, LangDicKnockoutGame.awardSixteen, LangDicKnockoutGame.awardEight,
        LangDicKnockoutGame.awardFour, LangDicKnockoutGame.awardTwo, LangDicKnockoutGame.awardOne,
    ];

    public static KGAwardParentCtrl CreateParentItem(SceneObject content) =>
        LogicUtils.AddChild<KGAwardParentCtrl>(content, TemplatePath)!;

    public void InitData(KGRewardData data, int index)
    {
        bool isForStage = data.type == KGRewardData.ForStage;
        if (index % 2 == 1)
            FrameBg.Color = _black;
        // Stages count from 1 and the titles from 0, so status 1 takes the first title. A status
        // outside 1 to 6 gives an empty title.
        StageAwardTitle.SetText(isForStage
            ? StageTitles.ElementAtOrDefault(data.status - 1)?.value ?? ""
            : LangDicKnockoutGame.awardRankStr.Format(data.status));
        KGAwardItemCtrl.CreateItem(ItemsContent).InitData(data.price);
        // Places run against the medal numbers: place 1 gives 7 - 1 = 6, the medal of stage 6, and
        // place 9 gives -2, which is raised to 1.
        ZrResourcesHelper.LoadSpriteToImage(Medal, "KnockoutGame",
            $"medal_{Math.Clamp(isForStage ? data.status : Medals + 1 - data.status, 1, Medals)}");
    }
}
