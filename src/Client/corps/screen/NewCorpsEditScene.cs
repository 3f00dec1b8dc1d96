/*
 * Loads the player's decks, keeps them by id and follows which one is chosen. LoadCorpsInfo reads
 * the reply into the fields and ShowList hands them to TeamListCtrl, whose chosen row reports back
 * through OnCorpSelect; that stores the choice on the server and loads the deck's cards. _corpList
 * holds the order and _corpDic the models, so the two must change together. The editor and the
 * dialogs return their results through callbacks, which update the same models.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>
/// The player's decks, with the chosen one laid out on the table. Opened with "to" = "match", a "mode" and a
/// "stagebattleid", it also starts that battle.
/// </summary>
public sealed partial class NewCorpsEditScene : DeckTableScene
{
    private const int DefaultMaxCorpCount = 5;

    public SceneObject BtnStarMatch = null!;

    private readonly Dictionary<string, CorpsModel> _corpDic = [];

    /// <summary>By deck type, the id of the deck that the server is known to hold as selected.</summary>
    private readonly Dictionary<string, string> _selecetCorpsDic = [];

    private List<string> _corpList = [];
    private string? _selectedCorpId;
    private int _maxCorpCount = DefaultMaxCorpCount;
    private ZrCallBackVoid? _finishLoadCardCallBack;

    public CorpsRuleData? SelectedCorpsRule { get; private set; }

    public int CurrentCorpCount => _corpList.Count;

    protected override string SkillRoute => CorpsSystem.Routes + "on_UpdateCorpRaceSkill";

    /// <summary>
    /// Gives null before the first choice, and also after a deletion until another deck is chosen,
    /// because the old id is no longer in _corpDic.
    /// </summary>
    protected override CorpsModel? Chosen => _corpDic.GetValueOrDefault(_selectedCorpId ?? "");

    public override void OnSceneForwarded()
    {
        // Comes first, since the title depends on the battle mode it sets.
        ReadBattle(sceneData.objParam as IReadOnlyDictionary<string, object?>);
        HeadBannerCtrl.GetInstance()?.ShowTitle(_battleMode == BattleMode.None
            ? LangDicCorps.corp.value
            : LangDicCommon.GetLoadedString(DataDef.GetModeNameKey(_battleMode)));
        LoadCorpsInfo(CheckGuides, null);
    }

    /// <param name="callback">Runs when the list stands.</param>
    /// <param name="finishLoadCardCallBack">Runs once, when the first deck's cards have come.</param>
    public void LoadCorpsInfo(ZrCallBackVoid? callback, ZrCallBackVoid? finishLoadCardCallBack)
    {
        _finishLoadCardCallBack = finishLoadCardCallBack;
        RpcClient.For(this).Newest().Rpc(CorpsSystem.Routes + "on_getInfo", new MessageMap { ["type"] = "" }, reply =>
        {
            if (reply is not MessageMap)
            {
                Log.Error("Corps data error");
                return;
            }

            ReadInfo(new RecordReader(reply));
            ShowList();
            callback?.Invoke();
        }, error => AlertManager.Show(LangDicCorps.coprsLoadError.Format(error)));
    }

    public void ShowScene() => SceneObject.Active = true;

    public void HideScene() => SceneObject.Active = false;

    public void OnTeamEditClick()
    {
        // This also runs as a callback after a deck is created, so the screen may already be
        // hidden by then.
        if (Chosen is not { } deck || !SceneObject.Active)
            return;
        TeamEditCtrl.CreatTeamEditUI(deck, deck.LoadedCards, SelectedCorpsRule!, TeamEditFinishCallBack, isShowRecommend: true);
        EndEditHighlight();
        HideScene();
    }

    /// <param name="edited">The deck, or null when the editor has changed nothing.</param>
    public void TeamEditFinishCallBack(object? edited)
    {
        if (edited is CorpsModel deck)
        {
            deck.StatisticCardCost();
            deck.StatisticCardType();
            // Replaces the model under its id, in case the editor returns another object than it
            // was given.
            Keep(deck);
            TeamListCtrl.RefreshItem(deck);
            // Must come before ShowScene: enabling the screen deals the cards, and icons left on
            // the table would count as already dealt.
            PutCardsAway();
        }
        ShowScene();
        CheckNewPlayerGuide();
    }

    public void OnAddCorpsBtnClick()
    {
        if (SelectedCorpsRule == null)
            return;
        if (_corpDic.Count >= _maxCorpCount)
        {
            AlertManager.ShowMini(LangDicCorps.corpCountMax.value);
            return;
        }

        AddCorpCtrl.GetAddCorpDialog().Show(SelectedCorpsRule, CurrentCorpCount, AddCorpCtrl.SetStartIdx(), created =>
        {
            var deck = (CorpsModel)created!;
            // The deck has to be in _corpDic before the list shows it, because the list reports it
            // as chosen and OnCorpSelect looks it up there.
            _corpList.Add(Keep(deck));
            TeamListCtrl.ShowCreatedCorp(deck, OnTeamEditClick);
        });
    }

    public void OnClickCollection() => Scenes.Open(Scenes.SageBookCollection);

    private void ReadInfo(RecordReader info)
    {
        var decks = info.List("corpsInfo").ConvertAll(record => new CorpsModel(record));
        // Decks and rule are read before a field is touched, so a malformed deck or a missing rule
        // leaves the present state standing.
        var rule = CorpsRuleData.GetCorpsRuleDatas(info["corpsRules"]).FirstOrDefault()
            ?? throw new FormatException("there is no deck rule");
        // Set before the decks are kept, as Keep takes each deck's people from here.
        RaceInfo = Corps.GetRaceSimpleInfo(info["raceInfo"]).ToDictionary(people => people.Race);
        SelectedCorpsRule = rule;
        _maxCorpCount = info.Int("maxCorpCount", DefaultMaxCorpCount);
        // Forgotten so that OnCorpSelect does not ignore the same deck after a reload, when its
        // cards must be loaded again.
        _selectedCorpId = null;

        _corpDic.Clear();
        _corpList = decks.ConvertAll(Keep);
        foreach (var (type, id) in CorpsSystem.ReadSelections(info["selectedCorps"]))
            _selecetCorpsDic[type] = id;
    }

    /// <returns>The deck's id.</returns>
    private string Keep(CorpsModel deck)
    {
        string id = ValueText.Of(deck.CorpsId);
        deck.CurrentRaceSimpleInfo = RaceInfo.GetValueOrDefault(deck.BaseRace);
        _corpDic[id] = deck;
        return id;
    }

    private void ShowList()
    {
        var rule = SelectedCorpsRule!;
        // The list is drawn if at least one deck has the rule's type, and then shows decks of
        // other types too. The first match is chosen when no selection is known for that type.
        if (_corpList.Find(id => _corpDic[id].CorpsType == rule.Id) is { } first)
        {
            TeamListCtrl.showItem(_corpList, _corpDic, _selecetCorpsDic.GetValueOrDefault(rule.Id, first), rule.MaxCardNum,
                OnCorpSelect, ShowSetRaceSkill, CorpSettingCallBack, SettingBtnType.Normal);
        }
    }

    private void OnCorpSelect(string corpId)
    {
        // A chosen row reports itself again whenever it is filled anew, which must not reload the
        // cards.
        if (corpId == _selectedCorpId)
            return;
        var deck = _corpDic[_selectedCorpId = corpId];
        StoreSelection(deck, null, AlertManager.ShowMini);
        ShowDeck(deck, () =>
        {
            (var waiting, _finishLoadCardCallBack) = (_finishLoadCardCallBack, null);
            // The field is emptied before the call, so the callback runs once and may itself start
            // a load with a new one.
            waiting?.Invoke();
        });
    }

    /// <summary>Makes sure that the server holds this deck as selected, since that is the one which goes into battle.</summary>
    private void StoreSelection(CorpsModel deck, ZrCallBackVoid? onStored, ZrCallBackString onError)
    {
        if (_selecetCorpsDic.GetValueOrDefault(deck.CorpsType) == ValueText.Of(deck.CorpsId))
        {
            onStored?.Invoke();
            return;
        }

        // Until the server confirms, its selection is unknown. Without the entry, a later call
        // sends the request again, also after a failure.
        _selecetCorpsDic.Remove(deck.CorpsType);
        Corps.SaveSelectedCorps(deck, id =>
        {
            // If another deck was chosen meanwhile, its request is under way.
            if (id == _selectedCorpId)
                _selecetCorpsDic[deck.CorpsType] = id;
            onStored?.Invoke();
        }, onError);
    }
}
