using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shell;

/// <summary>One button of the top bar, as the server describes it.</summary>
/// <param name="Id">Chooses what the button does.</param>
/// <param name="RedPointInfo">See <see cref="BadgeInfo"/>.</param>
/// <param name="UnlockCondition">The player level from which the button works.</param>
/// <param name="Pos">"1" is the left group, "2" the right; "0" is kept aside.</param>
/// <param name="Icon">A sprite of the atlas "HeadBanner".</param>
public sealed record HeadBannerBtnData(
    string Id, string Name, string RedPointInfo, string UnlockCondition, string UnlockTip, string Pos, string Icon)
{
    public bool IsLocked => Player.ForceGetLocalPlayer().Level < int.Parse(UnlockCondition);

    public static HeadBannerBtnData Read(RecordReader entry) => new(
        entry.Text("id"), entry.Text("name"), BadgeInfo.Checked(entry.Text("red_point_type")),
        ValueText.Of(entry.Int("unlock_condition")), entry.Text("unlock_tip"), entry.Text("pos"), entry.Text("icon"));
}
