/*
 * Shows one prize box and lets the player claim it. GetRankAchieveAwardData turns a server record
 * into the data that ShowBox draws and keeps, and onGetWinBox acts on the data kept last. After a
 * claim the box doesn't change its own state: Reload asks PVPScene to load that kind of box again.
 */
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The server sends these as numbers that are cast directly, so the order must stay: 0 is
/// NotAchieve, 1 is Achieve, 2 is Token.
/// </summary>
public enum AwardState { NotAchieve, Achieve, Token }

/// <summary>The next prize for a run of wins, or for a rank. Of what it holds, the first thing is shown.</summary>
public sealed record AchieveAwardBoxData(
    AwardState ResState, int winAwardType, string AwardId, string AwardName, string AwardDesc, string ResId, ResType ResType,
    string PlayerWinStreak, string ResWinStreak)
{
    public bool IsForStreak => winAwardType == 2;
}

public sealed class AchieveAwardBoxCtrl : Component
{
    public RawImage BoxImg = null!;
    public SceneObject NotAchieveTag = null!, Achieve = null!, TokenTag = null!;
    public Text NotAchieveText = null!, AwardName = null!, AwardDesc = null!;
    public ClipPlayer BoxAnim = null!;

    private AchieveAwardBoxData? _boxData;

    /// <exception cref="FormatException">The reply is malformed.</exception>
    public static AchieveAwardBoxData GetRankAchieveAwardData(object? data)
    {
        var box = new RecordReader(data);
        // Only the first entry of "resInfo" is read, and its type later picks the picture together
        // with "resId".
        var first = ResBoxSystem.GetInstance().getBoxResData([box.Element("resInfo", 0)])[0];
        return new((AwardState)box.Int("AwardState"), box.Int("awardType"), box.Text("awardId"), box.Text("awardName"),
            box.Text("awardDesc"), box.Text("resId"), first.boxResType,
            box.Text("playerWinStreak", "0"), box.Text("boxSteakWinCount", "0"));
    }

    public void ShowBox(AchieveAwardBoxData boxData)
    {
        _boxData = boxData;
        SceneObject.Active = true;
        ZrResourcesHelper.LoadTextureToRawImage(BoxImg, $"ResIcon/Res_128/{boxData.ResType}_{boxData.ResId}.png");
        AwardName.SetText(boxData.AwardName);
        AwardDesc.SetText(boxData.AwardDesc);
        // Three wins towards a box that needs five read "3/5". For a rank prize the label keeps
        // the text it had.
        if (boxData.IsForStreak)
            NotAchieveText.SetText($"{boxData.PlayerWinStreak}/{boxData.ResWinStreak}");

        NotAchieveTag.Active = boxData.ResState == AwardState.NotAchieve;
        Achieve.Active = boxData.ResState == AwardState.Achieve;
        TokenTag.Active = BoxImg.IsGrey = boxData.ResState == AwardState.Token;
        BoxAnim.Stop();
        // Set upright after the stop, so that a box with nothing to claim doesn't keep a tilt from
        // the animation.
        BoxImg.Transform.LocalRotation = Quaternion.Identity;
        if (Achieve.Active)
            BoxAnim.Play();
    }

    public void onGetWinBox()
    {
        if (_boxData is not { } box)
            return;
        // Only an achieved prize sends a request; the other two states explain themselves in a
        // short message.
        if (box.ResState != AwardState.Achieve)
        {
            var tip = box.ResState == AwardState.Token
                ? LangDicPvpScene.pvpRankTipAlreadyGet
                : LangDicPvpScene.pvpRankTipNoAchieveTip;
            AlertManager.ShowMini(tip.value);
            return;
        }

        var request = new MessageMap { ["awardType"] = box.winAwardType, ["awardId"] = box.AwardId };
        // Success and failure both reload, so the box shows the server's state again even after a
        // refused claim.
        RpcClient.For(this).Once().RpcWait(PVPScene.AwardRoutes + "on_getWinAward", request, reply =>
        {
            // A prize may hold an hourglass for the slots.
            ResBoxSystem.GetInstance().TakeIn(reply, seen: () => PVPScene.GetInstance()?.LoadPvpBattleBox());
            Reload(box);
        }, _ => Reload(box));
    }

    private static void Reload(AchieveAwardBoxData box)
    {
        if (box.IsForStreak)
            PVPScene.GetInstance()?.LoadSteakWinBox();
        else
            PVPScene.GetInstance()?.LoadRankLevelBox();
    }
}
