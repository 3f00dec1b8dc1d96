/*
 * Presents one earned achievement with its emblem, texts and awards, and lets the player share it.
 * Show has to come first, since ClickShare sends the record that it stored.
 */
namespace Arvenhold.Client.Progress;

/// <summary>One achievement of the pop-up, with all that it brings.</summary>
public sealed class AchieveTipItemCtrl : Component
{
    public AchieveEmblem Emblem = null!;
    public Text AchieveTittle = null!, AchieveDesc = null!, Progress = null!;
    public SceneObject AwardParent = null!;

    /// <summary>Of a row. The large view leaves with its click.</summary>
    public SceneObject? ShareBtn;

    private AchieveData _data = null!;

    public void Show(AchieveData data)
    {
        _data = data;
        SceneObject.Active = true;
        Emblem.Show(data, wreath: data.Level);
        AchieveTittle.SetText(data.AchieveName);
        AchieveDesc.SetText(data.Desc);
        Progress.SetText(data.IsShowProgress ? $"({data.Progress}/{data.GoalOnPopUp})" : "");
        // Removes the awards of an earlier Show, so the item can be filled again.
        LogicUtils.ClearAllOldContents(AwardParent.Transform, clearImmedatia: true);
        foreach (var award in data.AwardResData)
            AchieveAwardItemCtrl.GetAchieveAwardItem(AwardParent).Init(award);
    }

    public void ClickShare()
    {
        AchieveSharing.Share(_data);
        // Goes at the click, without waiting to hear whether the message was sent.
        ShareBtn?.Active = false;
    }
}
