/*
 * Shows the stars page with a column of location buttons and, beside it, the battles of the chosen
 * location. Show finds or creates the page and asks the server; Fill then replaces the data and
 * the buttons. _buttons and _dataList run in the same order, so one index serves both, and
 * _curIndex names the location whose battles the rows read. The row count is set to 0 before
 * either changes, so that no row is drawn from a list it does not belong to.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The player's stars: how many, what they earn, and location by location the battles that they were won in.</summary>
public sealed class MissionPassedUICtrl : ZrBaseDialog
{
    private const float _width = 210, _height = 100, _spacingY = 30;

    public RawImage BlurBg = null!;
    public Text MissionTip = null!, RankPos = null!, EarningsTxt = null!, StarsInfoTxt = null!;
    public ToggleGroup ToggleGroup = null!;

    /// <summary>The column of locations.</summary>
    public UIRect ButtonsRect = null!;

    public UIWarpContent_V2 CurrentLocationPanel = null!;
    public SceneObject RobberObj = null!;

    private readonly List<Toggle> _buttons = [];
    private List<LocationPassedData> _dataList = [];
    /// <summary>
    /// _curRobberIndex counts presses of the robber button since the last Fill; it is not an index
    /// into _dataList.
    /// </summary>
    private int _curIndex, _curRobberIndex;
    private Vector2 _buttonsVec2;

    public static MissionPassedUICtrl Show(string passedNum, string totalNum)
    {
        var overview = App.inst.defaultPanel.GetInChildren<MissionPassedUICtrl>() ?? Create();
        overview.StarsInfoTxt.SetText($"{passedNum}/{totalNum}");
        // Stands until the answer comes, and remains if that answer has no rank.
        overview.ShowEarnings("0", hasRobber: false);
        RpcClient.For(overview).Newest()
            .Rpc("main.logic_pve_mainscene.on_getPassedStarsInfo", null, overview.Fill, AlertManager.Show);
        return overview;
    }

    public void OnClickClose() => SceneObject.DestroyNow();

    public void OnclickRank()
    {
        // Stored before the scene opens, so the value is in place when that scene starts.
        Preferences.SetInt(PlayerRankCtrl.StarPreference, 1);
        Scenes.Open(Scenes.PlayerRank);
    }

    /// <summary>Each press goes to the next location that has a robber.</summary>
    public void OnclickRobber()
    {
        List<int> robbed = [.. Enumerable.Range(0, _dataList.Count).Where(index => _dataList[index].LocationHasRobber)];
        if (robbed.Count == 0)
            return;
        // The count of presses wraps round: with robbers at locations 1 and 4, presses lead to 1,
        // 4, then 1 again.
        int next = robbed[_curRobberIndex++ % robbed.Count];
        _buttons[next].IsOn = true;
        // Measured from the column's first position, not its present one, so presses do not add
        // up. Each button takes 130 with its gap; location 2 shifts the column by 260.
        ButtonsRect.AnchoredPosition = _buttonsVec2 + new Vector2(0, (_height + _spacingY) * next);
    }

    public void onInitializeItem(SceneObject go, int dataIndex) =>
        go.Get<MissionPassedItemCtrl>()!.RefreshUIPage(_dataList[_curIndex].StagePassedList[dataIndex]);

    /// <summary>Shows the location of the button that was turned on.</summary>
    public void onLableClick(SceneObject go, bool value)
    {
        // The button that is turned off reports too, and must not reload the list.
        if (!value)
            return;
        CurrentLocationPanel.SetDataCount(0);
        _curIndex = _buttons.FindIndex(button => button.SceneObject == go);
        CurrentLocationPanel.SetDataCount(_dataList[_curIndex].StagePassedList.Count);
    }

    private static MissionPassedUICtrl Create()
    {
        var overview = LogicUtils.AddChild<MissionPassedUICtrl>(
            App.inst.defaultPanel, PVEMap.DialogTemplates + "MissionPassedUI", isSetSizeZero: true)!;
        // Taken before OnclickRobber can move the column, as it is the base for each later shift.
        overview._buttonsVec2 = overview.ButtonsRect.AnchoredPosition;
        overview.CurrentLocationPanel.MakeRows(MissionPassedItemCtrl.Show, overview.onInitializeItem);
        EffectUtils.ShowBlurEffect(null, overview.BlurBg);
        overview.ShowDialog();
        return overview;
    }

    private void Fill(object? reply)
    {
        var stars = new RecordReader(reply);
        // A reply without "rankPos" counts as having no stars to list: the locations stay empty
        // and the tip shows. A rank of "0", or none, reads as not on the list.
        bool isRanked = stars.Has("rankPos");
        var locations = isRanked
            ? stars.Records("dataArr").ConvertAll(LocationPassedData.Read)
            : [];
        if (isRanked)
            ShowEarnings(stars.Text("golds"), stars.Bool("isRobber"));
        RankPos.SetText(stars.Text("rankPos", "0") is not "0" and var place ? place : LangDicPlayerRank.notOn.value);
        MissionTip.SceneObject.Active = locations.Count == 0;

        CurrentLocationPanel.SetDataCount(0);
        LogicUtils.ClearAllOldContents(ButtonsRect.Transform, clearImmedatia: true);
        _buttons.Clear();
        _dataList = locations;
        _curRobberIndex = 0;
        locations.ForEach(AddButton);
        // The last button has no gap below it: three locations give 3 * 130 - 30 = 360. Max keeps
        // an empty column at 0 instead of -30.
        ButtonsRect.SizeDelta = new Vector2(_width, Math.Max(0, (_height + _spacingY) * locations.Count - _spacingY));
        // AddButton turned the first button on silently, so its battles have to be loaded by hand.
        if (locations.Count > 0)
            onLableClick(_buttons[0].SceneObject, true);
    }

    private void ShowEarnings(string gold, bool hasRobber)
    {
        EarningsTxt.SetText(PVEMap.DailyEarnings(gold, hasRobber));
        RobberObj.Active = hasRobber;
    }

    private void AddButton(LocationPassedData location)
    {
        var button = LogicUtils.AddChild<Toggle>(ButtonsRect.SceneObject, PVEMap.DialogTemplates + "LocationBtn.prefab")!;
        button.Group = ToggleGroup;
        // The first button starts on. Doing this silently keeps the list from loading while the
        // column is half built.
        button.SetSilently(_buttons.Count == 0);
        ZrObjectFinder.FindChild(button.SceneObject, "RedPoint")!.Active = location.LocationHasRobber;
        button.SceneObject.GetInChildren<Text>()!.SetText(location.LocationName);
        button.ValueChanged.AddListener(isOn => onLableClick(button.SceneObject, isOn));
        _buttons.Add(button);
    }
}
