/*
 * Keeps one deck chosen in a scrolling list whose rows exist while they are in view. A choice made
 * by a click, by id or by refilling the list ends in ItemSelectCallBack, which closes the old row,
 * moves the others and tells the owner. The owner must know a deck before it is chosen here and
 * must expect the same id more than once. Changes go to the model first and then to its row, if it
 * has one.
 */
namespace Arvenhold.Client.Corps;

/// <summary>The list of a player's decks, of which one is chosen. Ids are the decks' numbers as text.</summary>
public sealed class TeamListCtrl : Component
{
    private const int ScrollStep = 50;

    public ScrollListCtrl ScrollCtrl = null!;

    private List<string> _corpIdList = [];
    private Dictionary<string, CorpsModel> _corpModelDic = [];
    private string _selectCorpsId = "";
    private int _maxCardCount;
    private ZrCallBackString? _itemClickCallBack, _skillBtnClickCallBack;
    private CorpsSettingCtrl.CorpSettingCallBack? _corpSettingCallBack;
    private SettingBtnType _settingBtnType;

    /// <summary>
    /// Throws when no deck is chosen, so Rename, RefreshFlag and RefreshSkill need a chosen deck.
    /// </summary>
    private CorpsModel Selected => _corpModelDic[_selectCorpsId];

    /// <param name="strSelecteCorpsId">
    /// Reported to <paramref name="itemClickCallBack"/>; the first deck stands in for none.
    /// </param>
    public void showItem(List<string> corpsCardIdList, Dictionary<string, CorpsModel> corpDic, string strSelecteCorpsId,
        int maxCardCount, ZrCallBackString? itemClickCallBack, ZrCallBackString? skillBtnClickCallBack,
        CorpsSettingCtrl.CorpSettingCallBack? corpSettingCallBack, SettingBtnType settingBtnType)
    {
        // The collections are copied, so decks added or removed by the owner must be reported here
        // too. The models themselves are shared.
        _corpIdList = [.. corpsCardIdList];
        _corpModelDic = new(corpDic);
        _maxCardCount = maxCardCount;
        _itemClickCallBack = itemClickCallBack;
        _skillBtnClickCallBack = skillBtnClickCallBack;
        _corpSettingCallBack = corpSettingCallBack;
        _settingBtnType = settingBtnType;
        Fill(strSelecteCorpsId);
    }

    /// <summary>For scripts only.</summary>
    public CorpsModel GetCorpInfoById(string id) => _corpModelDic[id];

    /// <summary>Scrolls to the deck if need be, and chooses it.</summary>
    public void SelectCorpById(string corpId, ZrCallBackVoid? finishCallBack = null)
    {
        int index = _corpIdList.IndexOf(corpId);
        if (RowOf(corpId) != null)
            Choose();
        else if (index <= ScrollCtrl.GetScrollDownNeedIdx())
            ScrollCtrl.ScorllToShowUp(index, -ScrollStep, Choose);
        else
            ScrollCtrl.ScorllToShowBottom(index, ScrollStep, Choose);

        void Choose()
        {
            // With a row, this acts like a click, so a locked deck shows its tip and is not
            // chosen. Without one, the choice is made directly. The finish callback runs in either
            // case.
            if (RowOf(corpId) is { } row)
                row.OnClickDetailItem();
            else if (_corpModelDic.ContainsKey(corpId))
                ItemSelectCallBack(corpId);
            finishCallBack?.Invoke();
        }
    }

    /// <summary>Takes this model for its deck, and draws its row again.</summary>
    public void RefreshItem(CorpsModel model)
    {
        string id = ValueText.Of(model.CorpsId);
        _corpModelDic[id] = model;
        // A deck out of view has no row; the new model is used when one is next filled for it.
        RowOf(id)?.EditFinishRefresh(model);
    }

    public void Rename(string newName) => ChangeSelected(deck => deck.CorpsName = newName);

    public void RefreshFlag(string flagId) => ChangeSelected(deck => deck.FlagID = flagId);

    public void RefreshSkill(string skillAndLv) => ChangeSelected(deck => deck.RaceSkillIdAndLv = skillAndLv);

    public void ShowCreatedCorp(CorpsModel corpsModel, ZrCallBackVoid? finishCallBack)
    {
        string id = ValueText.Of(corpsModel.CorpsId);
        _corpIdList.Add(id);
        _corpModelDic[id] = corpsModel;
        SelectCorpById(id, finishCallBack);
    }

    /// <summary>Takes the chosen deck out, goes back to the top and chooses the first.</summary>
    public void OnCorpDelete()
    {
        _corpIdList.Remove(_selectCorpsId);
        _corpModelDic.Remove(_selectCorpsId);
        Fill("");
    }

    private void Fill(string selectedId)
    {
        // An id that is not in the list gives way to the first unlocked deck, passing over locked
        // ones.
        _selectCorpsId = _corpModelDic.ContainsKey(selectedId)
            ? selectedId
            : _corpIdList.Find(id => _corpModelDic[id].CurrentRaceSimpleInfo.IsUnlock) ?? "";
        ScrollCtrl.Clear();
        ScrollCtrl.Init(_corpIdList.Count, CreateCallBack);
        CheckAndShowCurrentSelectCorp();
    }

    private void CheckAndShowCurrentSelectCorp()
    {
        // If the chosen deck got a row during Init, that row has already opened and reported
        // itself. Otherwise the list scrolls until it has one.
        if (_selectCorpsId != "" && RowOf(_selectCorpsId) == null)
            SelectCorpById(_selectCorpsId);
        else
            ScrollCtrl.ScrollIntoView(_corpIdList.IndexOf(_selectCorpsId));
    }

    private void ChangeSelected(Action<CorpsModel> change)
    {
        change(Selected);
        RefreshItem(Selected);
    }

    private TeamEditSettingItemCtrl? RowOf(string id) =>
        ScrollCtrl.GetCurrentShowItemByIdx(_corpIdList.IndexOf(id)) as TeamEditSettingItemCtrl;

    private ScrollBaseItem? CreateCallBack(ScrollBaseItem? item, Transform parent, int idx)
    {
        // Without a row to reuse, this returns a new one still unfilled; filling happens when the
        // row is passed in.
        if (item is not TeamEditSettingItemCtrl row)
            return TeamEditSettingItemCtrl.GetItem(parent.SceneObject);
        if (_corpIdList.ElementAtOrDefault(idx) is not { } id)
            return null;

        row.Transform.SetParent(parent, keepWorldPlacement: false);
        row.Idx = idx;
        // The chosen row reports itself during this call. Its id equals _selectCorpsId, so
        // ItemSelectCallBack skips the repositioning and just informs the owner.
        row.InitItem(_corpModelDic[id], isDetail: id == _selectCorpsId, _maxCardCount, _skillBtnClickCallBack, ItemSelectCallBack,
            _corpSettingCallBack, _settingBtnType);
        return row;
    }

    private void ItemSelectCallBack(string id)
    {
        if (id != _selectCorpsId)
        {
            // Must precede the change of id, by which the old row is found.
            RowOf(_selectCorpsId)?.ShowSimple();
            _selectCorpsId = id;
            // One row shrank and another grew by 466 - 124 = 342, so the rows between them have to
            // move.
            ScrollCtrl.RefreshAllItemPos();
            ScrollCtrl.RefreshItemAreaSize();
            ScrollCtrl.OnValueChanged();
            ScrollCtrl.ScrollIntoView(_corpIdList.IndexOf(id));
        }
        _itemClickCallBack?.Invoke(id);
    }
}
