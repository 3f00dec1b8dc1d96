/*
 * Loads, shows and changes the deck for the battle. ShowCorps fetches the decks through
 * LoadCorpsInfo, InitCorpsInfo fills the list and the selections, and ShowSelectedCorps derives
 * the current deck from both and redraws it. Switching decks or changing the race skill waits for
 * the server's answer, then updates the local data and calls ShowSelectedCorps again. The requests
 * need Battle to have a CorpRule, as its id names the kind of deck.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

// The battle is fought with the deck that the server holds as selected, so every change goes there before it is shown.
public partial class StageBattleInfoSceneCtrl
{
    public TeamStageBattleEditItemCtrl TeamDetailItem = null!;
    public SceneObject ArrowDown = null!, CorpsList = null!, itemList = null!;

    /// <summary>
    /// From a deck type to the id of the deck selected for it. ShowSelectedCorps reads the entry of
    /// the battle's rule.
    /// </summary>
    private readonly Dictionary<string, string> _selecetCorpsDic = [];
    private List<CorpsModel> _corpsModelList = [];
    private CorpsModel? _currentCorp;

    /// <summary>Null until the decks have come.</summary>
    protected Dictionary<CardRace, RaceSimpleInfo>? RaceInfo { get; private set; }

    public void ShowCorps() => LoadCorpsInfo(() =>
    {
        // ShowSelectedCorps falls back on the current deck when it finds no selected one. Without
        // this reset, a deck of the previous list could stay on show after a reload.
        _currentCorp = null;
        ShowSelectedCorps();
    });

    /// <summary>Fetches the decks that may fight here, and which of them is selected.</summary>
    public void LoadCorpsInfo(ZrCallBackVoid? callback)
    {
        string loading = AlertManager.ShowLoading();

        // Not through the dialog: the loading box has to go even when the dialog has.
        RpcClient.inst.Fetch(CorpsSystem.Routes + "on_getInfo", new MessageMap { ["type"] = Battle.CorpRule!.Id }, reply =>
        {
            AlertManager.HideLoading(loading);
            if (reply == null)
                Log.Error("Corps data error");
            else if (this != null)
                InitCorpsInfo(new RecordReader(reply), callback);
        }, error =>
        {
            AlertManager.HideLoading(loading);
            AlertManager.ShowMini(LangDicStageBattleInfo.loadingCorpsError.value + error);
        });
    }

    /// <summary>The decks that may take the selected one's place.</summary>
    public List<CorpsModel> getCanSelectCorps() =>
        _currentCorp == null ? [] : _corpsModelList.FindAll(deck => deck.CorpsId != _currentCorp.CorpsId);

    public void ShowCorpBtnList()
    {
        // Without an alternative the list stays closed, and its old buttons are left as they are.
        if (getCanSelectCorps() is not { Count: > 0 } others)
            return;
        LogicUtils.ClearAllOldContents(itemList.Transform, clearImmedatia: true);
        foreach (var deck in others)
            LogicUtils.AddChild<CorpsItemBtnCtrl>(itemList, CorpsItemBtnCtrl.TemplatePath)!.ShowCorps(deck, this);
        CorpsList.Active = true;
    }

    public void CloseCorpsList() => CorpsList.Active = false;

    /// <summary>
    /// The selection is stored under the deck's own type, while ShowSelectedCorps looks under the
    /// rule's id; the new deck appears when the two agree.
    /// </summary>
    public void OnSelectCorpsBtn(CorpsModel model) => CorpsSystem.GetInstance().SaveSelectedCorps(model, corpsId =>
    {
        if (this == null)
            return;
        _selecetCorpsDic[model.CorpsType] = corpsId;
        CloseCorpsList();
        ShowSelectedCorps();
    }, AlertManager.ShowMini);

    public void ToCorps()
    {
        if (_currentCorp == null)
            ToCorpEdit();
        else
            TeamEditCtrl.CreatTeamEditUI(_currentCorp, null, Battle.CorpRule!, _ => this.OrNull()?.ShowCorps());
    }

    public void ToCorpEdit() => Scenes.Open(Scenes.CorpsNewScene,
        new MessageMap { ["mode"] = (int)Battle.EnemyType, ["to"] = "match", ["stagebattleid"] = StageBattleId });

    /// <summary>
    /// Needs a current deck. ShowSelectedCorps hands this method to the team item only when there
    /// is one.
    /// </summary>
    public void ShowChangeRaceSkill(string skillId) => RaceSkillSetCtrl.GetRaceSkillSetDialog(SceneObject)
        .ShowRaceSkillSet(skillId, _currentCorp!.CurrentRaceSimpleInfo.TalentSkill, UpdateSkill, null, isShowBG: true);

    public void UpdateSkill(string skillIdAndLv)
    {
        // Choosing the skill that the deck already has sends nothing. The deck is held in a local,
        // so the reply changes the deck that was asked about even if another has been selected
        // since.
        if (_currentCorp is not { } deck || deck.RaceSkillIdAndLv == skillIdAndLv)
            return;
        var request = new MessageMap { ["corpsId"] = deck.CorpsId, ["skillIdLv"] = skillIdAndLv };
        RpcClient.For(this).Rpc(CorpsSystem.Routes + "on_UpdateCorpRaceSkill", request, _ =>
        {
            deck.RaceSkillIdAndLv = skillIdAndLv;
            ShowSelectedCorps();
        }, AlertManager.ShowMini);
    }

    private void InitCorpsInfo(RecordReader info, ZrCallBackVoid? callback)
    {
        var owned = info.Record("hasRaceDic");
        var peoples = CorpsSystem.GetInstance().GetRaceSimpleInfo(info["raceInfo"]);
        getSelectCorpDataRst(info["selectedCorps"]);
        // Only decks of an owned race stay: the race's number must map to "True" in hasRaceDic,
        // and a race that is missing there counts as not owned.
        _corpsModelList = info.List("corpsInfo").ConvertAll(deck => new CorpsModel(deck))
            .FindAll(deck => owned.Text(ValueText.Of((int)deck.BaseRace), "") == bool.TrueString);
        foreach (var deck in _corpsModelList)
            deck.CurrentRaceSimpleInfo = peoples.Find(people => people.Race == deck.BaseRace);

        // Set before the callback, which may already rely on it.
        RaceInfo = DeckChoices.ByRace(peoples);
        callback?.Invoke();
    }

    private void getSelectCorpDataRst(object? rst)
    {
        // Read in full before the old selections are cleared, so a malformed reply that throws
        // leaves them intact. If a type occurs twice, the last one wins.
        var selections = CorpsSystem.ReadSelections(rst).ToList();
        _selecetCorpsDic.Clear();
        selections.ForEach(selection => _selecetCorpsDic[selection.Type] = selection.Id);
    }

    private void ShowSelectedCorps()
    {
        var rule = Battle.CorpRule!;
        string? selectedId = _selecetCorpsDic.GetValueOrDefault(rule.Id);
        // An id that matches no deck keeps the current one. After a reload that is null, so the
        // empty item is shown.
        _currentCorp = _corpsModelList.Find(deck => ValueText.Of(deck.CorpsId) == selectedId) ?? _currentCorp;
        ImgBtttleBtn.IsGrey = _currentCorp == null;
        // With three decks and one of them current, two others remain and the arrow shows. With
        // one deck, or no current one, it is hidden.
        ArrowDown.Active = getCanSelectCorps().Count > 0;
        if (_currentCorp == null)
        {
            TeamDetailItem.ShowEmpty();
            return;
        }

        TeamDetailItem.InitItem(_currentCorp, null, ShowChangeRaceSkill);
        TeamDetailItem.ShowCardCount(_currentCorp.CardCount, rule.MaxCardNum);
        TeamDetailItem.SetSelected(true);
    }
}
