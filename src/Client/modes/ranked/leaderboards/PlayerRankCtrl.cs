/*
 * Fetches the leaderboards' settings and the default list in one request, builds a tab for each
 * kind, and opens one by clicking its tab in code. A click sets _currentType, from which the
 * heading, the rows and the player's own row are drawn. A list not yet in _playerDic is asked for,
 * and drawn when it comes if its tab is still chosen. GetInitData must have answered before
 * InitShow runs, since the tabs come from its settings. A task writes the time left to the next
 * update.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The leaderboards. The server says which there are; each is fetched when its tab is first chosen.</summary>
public sealed class PlayerRankCtrl : ZrBaseScene
{
    /// <summary>The preference that, set to 1, opens the screen on the story's stars for once.</summary>
    public const string StarPreference = "Star";

    private const string Routes = "main.logic_player_rank.", StarKind = "6";

    public SceneObject PageLabelParent = null!;
    public ScrollListCtrl RankScrollListCtrl = null!;
    public Text RankColumnName = null!, NextUpdateTime = null!;
    public PlayerRankItemCtrl SelfInfo = null!;
    public SceneObject EmptyTip = null!;

    /// <summary>
    /// Titles by id, shared by the settings and the lists' replies. TryAdd keeps the first that
    /// came under an id.
    /// </summary>
    private readonly Dictionary<string, PlayerTitleData> _titleDic = [];
    /// <summary>
    /// A key here means that the kind's list has come, so its tab does not ask again while this
    /// screen lives.
    /// </summary>
    private readonly Dictionary<string, Leaderboard> _playerDic = [];
    private readonly List<TagBtnCtrl> _labelBtnList = [];
    private Dictionary<string, RankTypeInfo> _typeInfoDic = [];
    private List<string> _typeList = [];
    private long _nextUpdateTime;
    private int _maxShowCount = 50, _maxShowPos = 2000;
    private string? _currentType;

    private RankTypeInfo Kind => _typeInfoDic[_currentType!];

    protected override void OnStart() => GetInitData(InitShow);

    // A card's information screen hides this one for a while, which ends its tasks.
    protected override void OnEnabled()
    {
        if (_currentType != null)
            StartTask(ShowChallengerUpdateCountDown());
    }

    /// <param name="finishCallBack">Gets the kind to open on.</param>
    public void GetInitData(ZrCallBackString finishCallBack) => RpcClient.For(this).Rpc(Routes + "on_enterRank",
        new MessageMap { ["productId"] = AppBuildInfo.productId }, data =>
        {
            var reply = new RecordReader(data);
            _nextUpdateTime = reply.Long("updateTime");
            string defaultType = GetConfigInfo(reply["configInfo"]);
            // The settings are read first, as they bring titles that the rows look up by id.
            _playerDic[defaultType] = Leaderboard.Read(reply.Record("defaultRankPlayerInfo"), _titleDic);
            finishCallBack(TakeStarWish() && _typeInfoDic.ContainsKey(StarKind) ? StarKind : defaultType);
        }, Failures.TellAndLog);

    /// <returns>The default kind.</returns>
    public string GetConfigInfo(object? config)
    {
        var record = RecordReader.Of(config, "configInfo");
        _maxShowCount = record.Int("maxShowCount");
        _maxShowPos = record.Int("showPosMax");
        PlayerTitleCtrl.GetPlayerTitleDataList(record["titleNameDic"]).ForEach(title => _titleDic.TryAdd(title.Id, title));
        // ToDictionary throws on a repeated key, so duplicates go first; the order left is the
        // order of the tabs.
        _typeList = [.. record.List("rankTypeList").Select(type => ValueText.Of(type)).Distinct()];
        _typeInfoDic = _typeList.ToDictionary(
            type => type, type => RankTypeInfo.Read(record.Record("rankInfoDic").Record(type)));
        return record.Text("defaultShowType");
    }

    public void InitShow(string type)
    {
        ShowLabelBtn();
        // An unknown kind gives -1, which Max turns into 0, the first tab. With no tabs nothing is
        // clicked.
        _labelBtnList.ElementAtOrDefault(Math.Max(0, _typeList.IndexOf(type)))?.OnClick();
        StartTask(ShowChallengerUpdateCountDown());
    }

    /// <summary>
    /// Deletes the preference as it reads it, so the next opening goes by the server's default
    /// again.
    /// </summary>
    private static bool TakeStarWish()
    {
        if (Preferences.GetInt(StarPreference) != 1)
            return false;
        Preferences.Delete(StarPreference);
        return true;
    }

    private void ShowLabelBtn()
    {
        foreach (string type in _typeList)
        {
            _labelBtnList.Add(TagBtnCtrl.GetTagBtn(PageLabelParent));
            _labelBtnList[^1].Init(
                type, _typeInfoDic[type].Name, _typeInfoDic[type].BtnIcon, isSelect: false, LabelClickCallBack);
        }
    }

    /// <summary>
    /// The new kind is set before ShowRankList, which reads it. With no list yet, that first call
    /// clears the former kind's rows, and the fetch calls it again.
    /// </summary>
    private void LabelClickCallBack(string type)
    {
        if (type == _currentType)
            return;
        _labelBtnList.Find(tab => tab.CurrentType == _currentType)?.Deselect();
        _currentType = type;
        RankColumnName.SetText(Kind.ParamName);
        ShowRankList();
        if (!_playerDic.ContainsKey(type))
            GetOneTypePlayerData(type, ShowRankList);
    }

    /// <summary>Fetches a kind's list, and calls back if the kind is still wanted.</summary>
    public void GetOneTypePlayerData(string type, ZrCallBackVoid finishCallBack)
    {
        var request =
            new MessageMap { ["maxCount"] = _maxShowCount, ["rankType"] = type, ["productId"] = AppBuildInfo.productId };
        RpcClient.For(this).Rpc(Routes + "on_getRankPlayerByType", request, reply =>
        {
            // Leaving a tab and coming back before the reply can send two requests; the first
            // reply is kept, and the second neither replaces it nor redraws. A reply for a tab
            // since left is stored undrawn.
            if (_playerDic.TryAdd(type, Leaderboard.Read(new RecordReader(reply), _titleDic)) && type == _currentType)
                finishCallBack();
        }, Failures.TellAndLog);
    }

    /// <summary>Shows nothing while the kind's list has not come.</summary>
    private void ShowRankList()
    {
        var board = _playerDic.GetValueOrDefault(_currentType!);
        RankScrollListCtrl.PutAway();
        // A null board compares as false: the tip shows for an empty list, not for one still on
        // its way.
        EmptyTip.Active = board?.Rows.Count == 0;
        SelfInfo.SceneObject.Active = board != null;
        if (board == null)
            return;
        RankScrollListCtrl.Init(board.Rows.Count, CreateShowItemCallBack);
        Fill(SelfInfo, null, board.Own);
    }

    /// <summary>
    /// Without a row to reuse it hands over a new, unfilled one; given a row it fills it, or
    /// returns null when idx is past the end.
    /// </summary>
    private PlayerRankItemCtrl? CreateShowItemCallBack(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not PlayerRankItemCtrl row)
            return PlayerRankItemCtrl.GetItem(parent);
        if (_playerDic[_currentType!].Rows.ElementAtOrDefault(idx) is not { } data)
            return null;
        Fill(row, parent, data);
        row.Idx = idx;
        return row;
    }

    private void Fill(PlayerRankItemCtrl row, Transform? parent, PlayerRankItemData data)
    {
        // Place 1 takes entry 0. Place 0 asks for entry -1, and a place past the array for one
        // that is not there; both give no title.
        var honour = Kind.awardTitleArr.ElementAtOrDefault(data.RankPos - 1) is { } id ? _titleDic.GetValueOrDefault(id) : null;
        row.Show(parent, data, Kind.ParamIcon, honour, _maxShowPos);
    }

    private IEnumerator ShowChallengerUpdateCountDown()
    {
        while (true)
        {
            string left = ZrUtilTime.CovertToNumberTime(DailyUpdate.SecondsUntil(_nextUpdateTime));
            NextUpdateTime.SetText(LangDicPlayerRank.rankNextUpdateTime.Format(left));
            yield return Wait.Seconds(1);
        }
    }

    /// <param name="awardTitleArr">The ids of the titles that the first places earn.</param>
    /// <param name="ParamName">The heading of the figures.</param>
    /// <param name="ParamIcon">The picture beside each figure; "0" for none.</param>
    public readonly record struct RankTypeInfo(
        string Name, string[] awardTitleArr, string ParamName, string ParamIcon, string BtnIcon)
    {
        public static RankTypeInfo Read(RecordReader kind) => new(
            kind.Text("name"), kind.Text("awards").Split(';'), kind.Text("paramName"), kind.Text("paramIcon"),
            kind.Text("btnIcon"));
    }
}
