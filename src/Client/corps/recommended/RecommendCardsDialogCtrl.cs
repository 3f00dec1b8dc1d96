using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>
/// Lists the recommended decks of a rule and a people, and puts one into the editor. Saving is the editor's business.
/// </summary>
public sealed class RecommendCardsDialogCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CorpsManage/RecommendCardsDialog";

    private static RecommendCardsDialogCtrl? _instance;

    public RawImage BG = null!;
    public ScrollRectCtrl ScrollCtrl = null!;
    public SceneObject ItemContainer = null!, SelectCorpParent = null!;
    public RecommendCorpDetailCtrl CorpDetail = null!;

    /// <summary>The two views, of which one shows at a time.</summary>
    public SceneObject ItemListAlpha = null!, CorpDetailAlpha = null!;

    private RecommendItemCtrl? _animateItem;
    private TeamEditCtrl? _teamCtrl;

    public static RecommendCardsDialogCtrl GetInstance() => _instance = _instance.OrNull()
        ?? LogicUtils.AddChild<RecommendCardsDialogCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;

    /// <param name="modeId">The id of the deck's rule.</param>
    public void ShowDialog(string modeId, string race, TeamEditCtrl? teamCtrl)
    {
        _teamCtrl = teamCtrl;
        Transform.SetAsLastSibling();
        RpcClient.For(this).Newest().Rpc(CorpsSystem.Routes + "on_getRecommendCorpInfo",
            new MessageMap { ["modeId"] = modeId, ["race"] = race },
            reply => ShowList(new RecordReader(reply)), AlertManager.ShowMini);
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    public void ClickCloseDialog()
    {
        _instance = null;
        HideDialog();
    }

    public void ClickReturnBtn() => (ItemListAlpha.Active, CorpDetailAlpha.Active) = (true, false);

    public override void HandleInputOnReturnEvent(int inputDialogPageId)
    {
        if (CorpDetailAlpha.Active)
            ClickReturnBtn();
        else
            ClickCloseDialog();
    }

    private void ShowList(RecordReader reply)
    {
        if (reply["recommendInfo"] is not List<object?> { Count: > 0 } records)
        {
            AlertManager.ShowMini(LangDicTeamEdit.noneCommandCorps.value);
            return;
        }

        var described = CorpsSystem.ReadCards(reply["cardData"]).DistinctBy(card => card.CardId)
            .ToDictionary(card => ValueText.Of(card.CardId));
        var decks = records.ConvertAll(record => new RecommendData(new RecordReader(record), described));
        LogicUtils.ClearAllOldContents(ItemContainer.Transform, clearImmedatia: true);
        foreach (var deck in decks.OrderByDescending(deck => deck.RaceId))
            RecommendItemCtrl.GetItem(ItemContainer).Init(deck, _ => Choose(deck));

        ClickReturnBtn();
        ScrollCtrl.SetConnectSizeDelta();
        ScrollCtrl.Content.AnchoredPosition = new Vector2(Math.Max(0, ScrollCtrl.Content.Width - ScrollCtrl.Rect.Width) / 2, 0);
    }

    private void Choose(RecommendData deck)
    {
        if (deck.IsCustom)
        {
            Use(editor => editor.ClearCorpsCard());
            return;
        }

        (ItemListAlpha.Active, CorpDetailAlpha.Active) = (false, true);
        (_animateItem ??= RecommendItemCtrl.GetItem(SelectCorpParent)).Init(deck, null);
        CorpDetail.Show(deck, () => Use(editor => editor.ShowCards(deck.Cards)));
    }

    private void Use(Action<TeamEditCtrl> change)
    {
        if (_teamCtrl == null)
            return;
        change(_teamCtrl);
        ClickCloseDialog();
    }
}
