/*
 * Sorts the server's button list by its Pos text: "2" goes to the right group, "1" to the left,
 * "0" into a dictionary for scripts, and an entry with another value is dropped. Filtering and
 * unlocking come first, so they hold for all three.
 */
namespace Arvenhold.Client.Shell;

public sealed partial class HeadBannerCtrl
{
    private static readonly string[] HiddenInReview = ["1", "6", "10"];

    private readonly Dictionary<string, HeadBannerBtnData> _otherDataDic = [];

    /// <summary>The entries that the server placed in neither group, by id. For scripts only.</summary>
    public IReadOnlyDictionary<string, HeadBannerBtnData> OtherButtons => _otherDataDic;

    public void ShowRightBtnGroup() => rightBtnGroup.InitShow(null);

    public void ShowLeftBtnGroup() => goMainHeadPart.LeftBtnGroup.InitShow(null);

    public void HandleLeftBtnGroup(bool value) => goMainHeadPart.LeftBtnGroup.SceneObject.Active = value;

    /// <summary>Deals the server's list of buttons out to the two groups.</summary>
    public void UpdateItemData(object? rst)
    {
        var buttons = RecordList.Read(rst, "top bar button", HeadBannerBtnData.Read);
        if (LogicUtils.IsOpenIOSVerifying())
            buttons.RemoveAll(button => HiddenInReview.Contains(button.Id));
        if (LogicOptions.instance.ignoreLock)
            buttons = buttons.ConvertAll(button => button with { UnlockCondition = "0" });

        // TryAdd keeps the first entry of an id. Nothing clears the dictionary here, so a later
        // list adds new ids but does not replace known ones, whereas both groups are handed their
        // new lists whole.
        foreach (var button in buttons.Where(button => button.Pos == "0"))
            _otherDataDic.TryAdd(button.Id, button);
        rightBtnGroup.UpdateBtnData(buttons.FindAll(button => button.Pos == "2"));
        goMainHeadPart.LeftBtnGroup.UpdateBtnData(buttons.FindAll(button => button.Pos == "1"));
    }
}
