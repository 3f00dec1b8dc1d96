/*
 * Fetches recommended decks, shows them as plaques and hands the chosen one to the editor given to
 * ShowDialog. A click on a custom deck empties the editor at once, while another deck is first
 * laid out in detail and reaches the editor through the create callback. Both ways end in Use,
 * which closes the dialog.
 */
namespace Arvenhold.Client.Corps;

/// <summary>
/// Lists the recommended decks of a rule and a people, and puts one into the editor. Saving is the editor's business.
/// </summary>
public sealed class RecommendCardsDialogCtrl : DeckOffersDialog<RecommendCardsDialogCtrl>
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CorpsManage/RecommendCardsDialog";

    public RecommendCorpDetailCtrl CorpDetail = null!;

    private RecommendItemCtrl? _animateItem;
    private TeamEditCtrl? _teamCtrl;

    public static RecommendCardsDialogCtrl GetInstance() => OpenOrNew(TemplatePath);

    /// <param name="modeId">The id of the deck's rule.</param>
    public void ShowDialog(string modeId, string race, TeamEditCtrl? teamCtrl)
    {
        _teamCtrl = teamCtrl;
        RpcClient.For(this).Newest().Rpc(CorpsSystem.Routes + "on_getRecommendCorpInfo",
            new MessageMap { ["modeId"] = modeId, ["race"] = race },
            reply => ShowList(new RecordReader(reply)), AlertManager.ShowMini);
        // Opens without waiting for the reply; the plaques are replaced only once a list with
        // decks arrives.
        Open();
    }

    private void ShowList(RecordReader reply)
    {
        if (reply["recommendInfo"] is not List<object?> { Count: > 0 } records)
        {
            AlertManager.ShowMini(LangDicTeamEdit.noneCommandCorps.value);
            return;
        }

        // ToDictionary throws on a repeated key, so only the first record of each card id is kept.
        var described = CorpsSystem.ReadCards(reply["cardData"]).DistinctBy(card => card.CardId)
            .ToDictionary(card => ValueText.Of(card.CardId));
        var decks = records.ConvertAll(record => new RecommendData(new RecordReader(record), described));
        // The sort is stable: decks with equal RaceId keep the order of the reply.
        ShowPlaques(decks.OrderByDescending(deck => deck.RaceId),
            deck => RecommendItemCtrl.GetItem(ItemContainer).Init(deck, _ => ItemClickCallBack(deck)));
    }

    public void ItemClickCallBack(RecommendData deck)
    {
        if (deck.IsCustom)
        {
            Use(editor => editor.ClearCorpsCard());
            return;
        }

        ShowDetail();
        (_animateItem ??= RecommendItemCtrl.GetItem(SelectCorpParent)).Init(deck, null);
        CorpDetail.Show(deck, CreateRecommendCorpCallBack);
    }

    /// <summary>
    /// Reads the cards when invoked, so the editor gets the deck that was laid out last.
    /// </summary>
    public void CreateRecommendCorpCallBack() => Use(editor => editor.ShowCards(CorpDetail.RecommendCard));

    private void Use(Action<TeamEditCtrl> change)
    {
        // Without an editor nothing changes and the dialog stays open.
        if (_teamCtrl == null)
            return;
        change(_teamCtrl);
        ClickCloseDialog();
    }
}
