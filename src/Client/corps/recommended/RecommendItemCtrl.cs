namespace Arvenhold.Client.Corps;

/// <summary>A recommended deck's plaque, with its idea and how much of it the player owns.</summary>
public sealed class RecommendItemCtrl : DeckSummaryView
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CorpsManage/RecommendItem";

    public Text Desc = null!;

    /// <summary>Marks a deck for new players.</summary>
    public SceneObject FreshIcon = null!;

    public static RecommendItemCtrl GetItem(SceneObject parent) => LogicUtils.AddChild<RecommendItemCtrl>(parent, TemplatePath)!;

    public void Init(RecommendData data, ZrCallBackobject? clickCallBack)
    {
        Show(data, (CardRace)data.RaceId, data.DiffcultLevel, data.HadCount, data.TotalCount);
        SetCallBackMethod(clickCallBack);
        Desc.SetText(data.Desc);
        FreshIcon.Active = data.DiffcultLevel == 0;
        RaceBg.IsGrey = data.IsCustom;
    }
}
