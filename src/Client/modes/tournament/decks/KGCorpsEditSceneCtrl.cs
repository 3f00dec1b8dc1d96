/*
 * Loads the tournament decks with their rule, races and registered cards each time the scene comes
 * forward, and lists them. Selecting a deck sets _selectedCorpId, from which Chosen finds the
 * model that the table, the editor and the settings work on. Editing hides the scene until the
 * editor calls back with the deck. Clearing a deck is shown first and sent afterwards.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;
using Setting = Arvenhold.Client.Corps.CorpsSettingCtrl.CurrentBtnType;

namespace Arvenhold.Client.Modes;

/// <summary>The player's three tournament decks, with the chosen one laid out on the table.</summary>
public sealed class KGCorpsEditSceneCtrl : DeckTableScene
{
    private const string Routes = KnockoutGameSceneCtrl.Routes, FirstDeck = "1";

    private Dictionary<string, CorpsModel> _corpDic = [];
    private List<object?> _allCardsData = [];
    private CorpsRuleData? _selectedCorpsRule;
    private string _selectedCorpId = "";

    protected override CorpsModel? Chosen => _corpDic.GetValueOrDefault(_selectedCorpId);

    protected override string SkillRoute => Routes + "on_UpdateCorpRaceSkill";

    public override void OnSceneForwarded()
    {
        HeadBannerCtrl.GetInstance()?.ShowTitle(LangDicKnockoutGame.corpsEditBtnTxt.value);
        Load();
    }

    /// <summary>Not before the deck's cards have come, or the editor would save an empty deck over it.</summary>
    public void OnTeamEditClick()
    {
        // The scene is inactive while an editor is open, so a second click cannot open another
        // over the same deck.
        if (Chosen is not { LoadedCards: { } cards } deck || !SceneObject.Active)
            return;
        KGTeamEditCtrl.CreatTeamEditUI(deck, cards, _selectedCorpsRule!, TeamEditFinishCallBack,
            isCreateKGCorps: false, isEditKGCorp: true, _allCardsData);
        EndEditHighlight();
        SceneObject.Active = false;
    }

    private void Load() => RpcClient.For(this).Newest().Rpc(Routes + "on_loadCorps", null, InitCorpsInfo,
        error => AlertManager.Show(LangDicCorps.coprsLoadError.Format(error)));

    private void InitCorpsInfo(object? reply)
    {
        var info = RecordReader.Of(reply, "Corps data");
        var decks = info.List("corpsInfo").ConvertAll(record => new CorpsModel(record));
        // A reply without a rule throws here, before any field is replaced, so the decks loaded
        // earlier stay usable.
        var rule = CorpsRuleData.GetDataFromRst(info["corpsRule"]) ?? throw new FormatException("there is no deck rule");
        RaceInfo = Corps.GetRaceSimpleInfo(info["raceInfo"]).ToDictionary(people => people.Race);
        decks.ForEach(deck => deck.CurrentRaceSimpleInfo = RaceInfo.GetValueOrDefault(deck.BaseRace));

        _allCardsData = info.List("allCardsData");
        _selectedCorpsRule = rule;
        // A reload brings new models under the same ids. Were the old choice kept, OnCorpSelect
        // would take the same id for a repeat and return without showing the new model.
        _selectedCorpId = "";
        _corpDic = decks.ToDictionary(deck => ValueText.Of(deck.CorpsId));
        ShowCorpsList(rule);
    }

    public void ShowCorpsList(CorpsRuleData rule) => TeamListCtrl.showItem([.. _corpDic.Keys], _corpDic, FirstDeck,
        rule.MaxCardNum, OnCorpSelect, ShowSetRaceSkill, CorpSettingCallBack, SettingBtnType.KGGame);

    private void OnCorpSelect(string corpId)
    {
        if (corpId == _selectedCorpId)
            return;
        // Sets the choice before anything is drawn, so that Chosen already gives the new deck to
        // the steps below.
        var deck = _corpDic[_selectedCorpId = corpId];
        if (deck.LoadedCards == null)
        {
            ShowDeck(deck);
            return;
        }
        PutCardsAway();
        LayOutCards();
    }

    private void TeamEditFinishCallBack(object? edited)
    {
        // Any result other than a deck changes nothing and only brings the scene back.
        if (edited is CorpsModel deck)
        {
            deck.CardCount = deck.TotalCount;
            TeamListCtrl.RefreshItem(deck);
            PutCardsAway();
        }
        SceneObject.Active = true;
    }

    /// <summary>The dialog has stored name and flag itself; emptying it has only asked about.</summary>
    private void CorpSettingCallBack(Setting type, object? data)
    {
        if (type == Setting.Rename)
            TeamListCtrl.Rename(ValueText.Of(data));
        else if (type == Setting.Flag)
            TeamListCtrl.RefreshFlag(ValueText.Of(data));
        else if (type == Setting.Clear && Chosen is { } deck)
            OnClearCardInCorps(deck);
    }

    private void OnClearCardInCorps(CorpsModel deck)
    {
        // Empties the deck on screen before the server has answered. If the request fails, Load
        // puts the server's decks back in place of the emptied one.
        ShowEmptied(deck);
        RpcClient.For(this).RpcWait(Routes + "on_removeCardInCorp", RequestFor(deck), null, error =>
        {
            AlertManager.ShowMini(error);
            Load();
        });
    }
}
