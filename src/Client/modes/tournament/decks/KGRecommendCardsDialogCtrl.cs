/*
 * Asks the server for the player's own decks and offers them as plaques to the editor that opened
 * the dialog. A click on a plaque shows that deck in detail, and confirming there passes its cards
 * to the editor. ShowDialog must come first, since it stores the editor and the deck id that
 * decide how the cards are used.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>Offers the player's own decks to the tournament's editor.</summary>
public sealed class KGRecommendCardsDialogCtrl : DeckOffersDialog<KGRecommendCardsDialogCtrl>
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "SignUp/KGRecommendCardsDialog";
    private const int SignUpCorps = 0;

    public KGRecommendCorpDetailCtrl CorpDetail = null!;
    public Text DeskContinueTip = null!;

    private KGRecommendItemCtrl? _animateItem;
    private KGTeamEditCtrl? _teamCtrl;
    private int _corpsId;

    public static KGRecommendCardsDialogCtrl GetInstance() => OpenOrNew(TemplatePath);

    /// <param name="id">The deck that is being edited; 0 is that of the sign-up.</param>
    public void ShowDialog(KGTeamEditCtrl? teamCtrl, int id)
    {
        _teamCtrl = teamCtrl;
        _corpsId = id;
        DeskContinueTip.SceneObject.Active = id == SignUpCorps;
        RpcClient.For(this).Newest().Rpc(KnockoutGameSceneCtrl.Routes + "on_getSelfDeskCorpsInfo",
            new MessageMap { ["corpsId"] = id }, reply => ShowList(new RecordReader(reply)), AlertManager.ShowMini);
        Open();
    }

    private void ShowList(RecordReader reply)
    {
        // Copies in a deck record that match none of these cards are dropped by
        // KGRecommendCorpData.Read.
        var known = CorpsSystem.ReadCards(reply["allCardsData"]);
        var decks = reply.List("deskCorps").ConvertAll(deck => KGRecommendCorpData.Read(deck, known));
        if (decks.Count == 0)
            AlertManager.ShowMini(LangDicTeamEdit.noneCommandCorps.value);
        ShowPlaques(decks, deck => KGRecommendItemCtrl.GetItem(ItemContainer).Init(deck, _ => ItemClickCallBack(deck)));
    }

    public void ItemClickCallBack(KGRecommendCorpData deck)
    {
        ShowDetail();
        (_animateItem ??= KGRecommendItemCtrl.GetItem(SelectCorpParent)).Init(deck, null);
        CorpDetail.Show(deck, CreateRecommendCorpCallBack, CorpsType.RecommendCorp);
    }

    public void CreateRecommendCorpCallBack()
    {
        if (_teamCtrl == null)
            return;
        // The sign-up deck gains the cards it lacks, up to its limit of 80. A battle deck is
        // replaced, with each card cut to its registered copies: 3 wanted and 2 registered gives
        // 2.
        if (_corpsId == SignUpCorps)
            _teamCtrl.AddDeskCardsToSignCorp(CorpDetail.RecommendCard);
        else
            _teamCtrl.AddDeskCardsToBattleCorp(CorpDetail.RecommendCard);
        ClickCloseDialog();
    }
}
