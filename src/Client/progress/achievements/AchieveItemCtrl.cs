/*
 * Shows one achievement as a list row and leads to the views behind it. GetAchieveItem picks the
 * simple or the detailed template and Init fills it, keeping the record for ClickShare and the
 * series for Click. Click hands the series, sorted by level, to a new AchieveDetailCtrl, which
 * builds detailed rows from this same class.
 */
namespace Arvenhold.Client.Progress;

/// <summary>An achievement as a row: simple in lists, or detailed with its description and awards.</summary>
public sealed class AchieveItemCtrl : Component
{
    private const string Folder = "BuildOut/SceneTemplates/AchieveTip/";
    /// <summary>
    /// Names the wreath picture of hidden achievements, whatever their level; others use their
    /// level as the number.
    /// </summary>
    private const int HiddenWreath = 4;

    public AchieveEmblem Emblem = null!;
    public Text AchieveTittle = null!;
    public Text FinishTime = null!;
    public Button? ShareBtn;
    public Image? ShareBtnImage;

    // Only detailed rows have these.
    public Text? AchieveDesc;
    public SceneObject? AwardParent;
    public SceneObject? Arrow;

    private readonly AchieveDataListCompare _compare = new();
    private AchieveData _currentData = null!;
    private List<AchieveData>? _dataList;

    public static AchieveItemCtrl GetAchieveItem(SceneObject parent, bool isSimple) => LogicUtils.AddChild<AchieveItemCtrl>(
        parent, Folder + (isSimple ? "AchievementSimpleItem" : "AchievementItemDetailsV01"))!;

    /// <param name="dataList">The series that a click opens.</param>
    public void Init(AchieveData data, bool isSimple, bool isShowArrow, List<AchieveData>? dataList)
    {
        _currentData = data;
        _dataList = dataList;
        Emblem.Show(data, data.Type == AchieveType.Hide ? HiddenWreath : data.Level, isGrey: !data.IsAttained);
        AchieveTittle.SetText(data.AchieveName);
        FinishTime.SetText(StateOf(data));
        ShareBtn?.Interactable = data.IsAttained;
        ShareBtnImage?.Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer("Achievement", data.IsAttained ? "share_btn" : "share_btn_1");
        // Must agree with the template chosen in GetAchieveItem: ShowDetails relies on parts that
        // simple rows lack.
        if (!isSimple)
            ShowDetails(data, isShowArrow);
    }

    public void Click()
    {
        // Rows without a series ignore the click. Order fills a new list, so the caller's own
        // keeps its order.
        if (_dataList is { Count: > 0 })
            AchieveDetailCtrl.GetAchieveDetail().Init([.. _dataList.Order(_compare)]);
    }

    public void ClickShare() => AchieveSharing.Share(_currentData);

    /// <summary>
    /// Being earned wins over progress. An unfinished one with Progress 3 and Condition "1;10"
    /// reads "3/10".
    /// </summary>
    private static string StateOf(AchieveData data) => data switch
    {
        { IsAttained: true } => data.FinishTime,
        { IsShowProgress: true } => $"{data.Progress}/{data.GoalOnRow}",
        _ => LangDicAchievement.notAchieve.value,
    };

    private void ShowDetails(AchieveData data, bool isShowArrow)
    {
        Arrow!.Active = isShowArrow;
        AchieveDesc!.SetText(data.Desc);
        LogicUtils.ClearAllOldContents(AwardParent!.Transform, clearImmedatia: true);
        foreach (var award in data.AwardResData)
            AchieveAwardItemCtrl.GetAchieveAwardItem(AwardParent).Init(award);
    }
}
