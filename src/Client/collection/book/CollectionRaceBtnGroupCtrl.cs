/*
 * Runs two levels of choice, a mode (cards or pieces) and a race within it, and counts unseen
 * items on the badges. InitShow comes first: it makes the buttons and clicks the cards' bookmark,
 * which in turn clicks the first race. A click goes from the button to OnBigBtnClick or
 * OnCardRaceBtnClick, which updates the current choice, turns off the old button and tells the
 * owner. The lists of new ids arrive later through OnNews, and ShowRedPoint recounts the badges
 * from them after each change of list or mode.
 */
using static Arvenhold.Protocol.RedPointinfoType;

namespace Arvenhold.Client.Collection;

/// <summary>The hand book's bookmarks for mode and race, with badges for what the player has not looked at yet.</summary>
public sealed class CollectionRaceBtnGroupCtrl : Component
{
    private const int _btnSpace2 = 20;

    private static readonly Vector2 _bigBtnSize = new(181, 127);

    // By a button's position, not by its race.
    private static readonly RedPointinfoType[] _redPointTypeArr =
        [ProtossNewCardTip, TerransNewCardTip, DemonsNewCardsTip, UndeadsNewCardTip, ThousandsNewCardTip, NeutralNewCardTip];

    public SceneObject RaceBtnHideParent = null!, RaceBtnParent = null!;

    private readonly List<CollectionRaceBtnWithIconCtrl> _raceBtnList = [];
    private readonly List<int> _newCardIdList = [], _newPieceIdList = [];
    /// <summary>
    /// Needs an entry for each id in the two lists above, since ShowRedPoint looks races up by
    /// indexer; OnNews fills it before the badges are drawn.
    /// </summary>
    private readonly Dictionary<int, CardRace> _cardRace = [];
    private List<CardRace> _raceArr = [];
    /// <summary>
    /// Indexes both _raceArr and _raceBtnList, which run in parallel; -1 means that no race is
    /// chosen.
    /// </summary>
    private int _currentRaceIdx = -1;
    private DataType _currentParent = DataType.None;
    private CollectionRaceBtnParentCtrl _cardBtn = null!, _cardPieceBtn = null!;
    private RaceBtnClickCallBack? _raceBtnClickCallBack;
    private ZrCallBackVoid? _bigBtnClickCallBack;

    public delegate void RaceBtnClickCallBack(CardRace race, RedPointinfoType type, string name);

    /// <summary>
    /// Card is 0 and Piece is 1, matching the indexes that GetPair gives the big buttons, so a
    /// click's index can be cast.
    /// </summary>
    public enum DataType { None = -1, Card, Piece }

    /// <summary>Builds the buttons and chooses the first race's cards. The owner hears of a mode before its first race.</summary>
    public void InitShow(RaceBtnClickCallBack? clickCallBack, ZrCallBackVoid? bigBtnClickCallBack)
    {
        _raceBtnClickCallBack = clickCallBack;
        _bigBtnClickCallBack = bigBtnClickCallBack;
        (_cardBtn, _cardPieceBtn) =
            CollectionRaceBtnParentCtrl.GetPair(SceneObject, LangDicCommon.resCard.value, Vector3.One, OnBigBtnClick);
        // Placed below the cards' bookmark by its height plus the gap: 127 + 20 = 147.
        _cardPieceBtn.Transform.LocalPosition = _cardBtn.Transform.LocalPosition - new Vector3(0, _bigBtnSize.Y + _btnSpace2, 0);

        // Cut to the number of badge types, so that each button has one; with eight races
        // configured, only the first six get a button.
        _raceArr = [.. SageBook.Races().Take(_redPointTypeArr.Length)];
        foreach (var (i, race) in _raceArr.Index())
        {
            var button = CollectionRaceBtnWithIconCtrl.GetRaceBtn(RaceBtnHideParent);
            button.Init(i, race, LogicUtils.GetRaceName(race), _redPointTypeArr[i], OnCardRaceBtnClick);
            button.Transform.SetParent(RaceBtnParent.Transform, keepWorldPlacement: false);
            _raceBtnList.Add(button);
        }

        // Waits until the race buttons exist, because the click passes on to the first of them.
        _cardBtn.OnClick();
        RpcClient.For(this).RpcWait("main.logic_collection.on_getReadPointInfo", null, OnNews, AlertManager.ShowMini);
    }

    public DataType GetCurrentType() => _currentParent;

    /// <summary>Hides the races and chooses no mode, so that either big button brings them back.</summary>
    public void HideAll()
    {
        RaceBtnParent.Active = false;
        DeselectRace();
        _cardBtn.OnDeselect();
        _cardPieceBtn.OnDeselect();
        // Without this, OnBigBtnClick would take a click on the former mode for a repeat and leave
        // the races hidden.
        _currentParent = DataType.None;
    }

    public void UpdateNewCard(int cardId)
    {
        _newCardIdList.Remove(cardId);
        ShowRedPoint();
    }

    public void UpdateNewPiece(int cardId)
    {
        _newPieceIdList.Remove(cardId);
        ShowRedPoint();
    }

    private void OnBigBtnClick(int idx)
    {
        if ((DataType)idx == _currentParent)
            return;
        _currentParent = (DataType)idx;
        (_currentParent == DataType.Card ? _cardPieceBtn : _cardBtn).OnDeselect();
        // Resets the index to -1 before the first race is clicked below. If that race was already
        // chosen in the other mode, its click would otherwise count as a repeat and the owner
        // would not load it for the new mode.
        DeselectRace();
        RaceBtnParent.Active = true;
        _bigBtnClickCallBack?.Invoke();
        _raceBtnList.FirstOrDefault()?.OnClick();
        ShowRedPoint();
    }

    private void OnCardRaceBtnClick(int idx)
    {
        if (idx == _currentRaceIdx)
            return;
        // Must precede the assignment, as it turns off the button at the old index and then sets
        // the index to -1.
        DeselectRace();
        _currentRaceIdx = idx;
        _raceBtnClickCallBack?.Invoke(_raceArr[idx], _redPointTypeArr[idx], LogicUtils.GetRaceName(_raceArr[idx]));
    }

    private void DeselectRace()
    {
        if (_currentRaceIdx >= 0)
            _raceBtnList[_currentRaceIdx].OnDeselect();
        _currentRaceIdx = -1;
    }

    private void OnNews(object? data)
    {
        if (data is not MessageMap reply)
            return;

        // Both are read before either counts, since a bad value among them ends it here.
        var (cards, pieces) = (Ids("newCardIdList"), Ids("newPieceIdList"));
        _newCardIdList.AddRange(cards);
        _newPieceIdList.AddRange(pieces);
        var races = reply.GetValueOrDefault("cardRaceDic") as MessageMap;
        // An id without a race gets Undefined: it still counts on the big bookmark, but on a race
        // button only if that race is among those shown.
        foreach (int id in _newCardIdList.Concat(_newPieceIdList))
            _cardRace[id] = (CardRace)races.TryGetValue<int>(ValueText.Of(id), (int)CardRace.Undefined);
        ShowRedPoint();

        List<int> Ids(string key) =>
            (reply.GetValueOrDefault(key) as List<object?> ?? []).ConvertAll(id => RecordReader.ParseInt(id, key));
    }

    private void ShowRedPoint()
    {
        _cardBtn.ShowRedPoint(_newCardIdList.Count);
        _cardPieceBtn.ShowRedPoint(_newPieceIdList.Count);
        // With no mode chosen this falls to the pieces, while HideAll keeps the race buttons out
        // of sight.
        var unseen = _currentParent == DataType.Card ? _newCardIdList : _newPieceIdList;
        // Two new cards of the first race and one of the third give 2, 0 and 1 here, and 3 on the
        // cards' bookmark.
        foreach (var (race, button) in _raceArr.Zip(_raceBtnList))
            button.ShowRedPoint(unseen.Count(id => _cardRace[id] == race));
    }
}
