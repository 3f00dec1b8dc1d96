/*
 * Fills a scrolling list with the people in one location, loading players from the server in
 * pages. ShowCityPeopleInfos resets the list and asks for page 1; afterwards the scroll panel's
 * callback asks for further pages. ShowPage puts each page into the shared list and makes the
 * panel redraw its rows from it by index.
 */
namespace Arvenhold.Client.Modes;

/// <summary>
/// The page of a location's panel that lists who is there: the players, page by page, and after them the robots.
/// </summary>
public sealed class CityPeopleWindowCtrl : Component
{
    private const int LimitCount = 20;

    public UIWarpContent_V2 PeopleDragPanel = null!;
    public Text NoPeopleTip = null!;

    /// <summary>
    /// Players fill the indexes below PeopleCount and robots the rest. ShowPage relies on this
    /// order when it inserts a page.
    /// </summary>
    private readonly List<CityPerson> _peopleInfoList = [];
    private ZrCallBackVoid? _finishCallBack;
    private string _curSageId = "";
    private int _curReqPage;
    private bool _isLoadingNewData, _isNoneData;

    /// <summary>The players that are listed so far, without the robots.</summary>
    public int PeopleCount { get; private set; }

    /// <param name="finishCallBack">Runs whenever a page with players has been shown.</param>
    public void ShowCityPeopleInfos(string curSageId, ZrCallBackVoid? finishCallBack)
    {
        _curSageId = curSageId;
        _finishCallBack = finishCallBack;
        _curReqPage = 1;
        PeopleCount = 0;
        _peopleInfoList.Clear();
        NoPeopleTip.SceneObject.Active = false;
        getPeopleData();

        PeopleDragPanel.onUpdateDataCount = OnUpdateItemData;
        PeopleDragPanel.MakeRows(CityPeopleItemCtrl.Show, OnInitializeItem);
    }

    public void OnInitializeItem(SceneObject go, int dataIndex) =>
        go.Get<CityPeopleItemCtrl>()!.RefreshUIPage(_peopleInfoList[dataIndex]);

    private void OnUpdateItemData()
    {
        // Keeps a page from being requested while one is loading, or after the last page has come.
        if (!_isLoadingNewData && !_isNoneData)
            getPeopleData();
    }

    private void getPeopleData()
    {
        _isLoadingNewData = true;
        RpcClient.For(this).Newest().Rpc(
            "main.logic_pve_cityPeople.on_getCityPeople",
            new MessageMap { ["sageId"] = _curSageId, ["curReqPage"] = _curReqPage, ["limitCount"] = LimitCount },
            ShowPage, OnPageFailed);
    }

    private void OnPageFailed(string error)
    {
        // The page number has not moved, so the next scroll callback asks for the same page again.
        _isLoadingNewData = false;
        AlertManager.Show(error);
    }

    private void ShowPage(object? data)
    {
        if (data == null)
            return;
        var reply = new RecordReader(data);
        var players =
            RecordList.Read(reply["peopleData"], "person", person => CityPerson.Read(person, reply["rankLevel"] as MessageMap));
        // An empty page also ends the loading, even if the server does not say that it was the
        // last.
        _isNoneData = reply.Bool("isNoneData") || players.Count == 0;
        _isLoadingNewData = false;

        // Inserted before the robots. With 20 players and 3 robots listed, a second page of 5 goes
        // in at index 20 and the robots move to 25 to 27.
        _peopleInfoList.InsertRange(PeopleCount, players);
        PeopleCount += players.Count;
        // The page number goes up on every reply, but robots are added only with page 1, so they
        // are not repeated.
        if (_curReqPage++ == 1 && PVEMainScene.GetInstance()?.MapCtrl.RobotInStage.GetValueOrDefault(_curSageId) is { } robots)
            _peopleInfoList.AddRange(robots.Select(CityPerson.Of));

        // Emptied first, because a later page pushes the robots down.
        PeopleDragPanel.SetDataCount(0);
        PeopleDragPanel.SetDataCount(_peopleInfoList.Count);
        NoPeopleTip.SceneObject.Active = _peopleInfoList.Count == 0;
        if (players.Count > 0)
            _finishCallBack?.Invoke();
    }
}
