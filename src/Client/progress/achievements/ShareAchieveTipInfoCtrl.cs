/*
 * Opens a card for an achievement shared in chat and asks the server for its details. Init shows
 * the dialog straight away and sends the request; ShowInfo fills the card once the reply is there.
 * The achievement comes from the reply, while the sender's face, name and title come from the chat
 * message, so both are passed on.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Progress;

/// <summary>The card that opens on an achievement which somebody has shared in the chat.</summary>
public sealed class ShareAchieveTipInfoCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/AchieveTip/ShowShareAchieveInfo";

    public RawImage BG = null!;

    /// <summary>All that waits for the server's reply.</summary>
    public SceneObject Info = null!;

    public AchieveEmblem Emblem = null!;
    public RawImage HeadIcon = null!;
    public Text AchieveTittle = null!;
    public Text AchieveDesc = null!;
    public Text FinishTime = null!;
    public Text NickName = null!;
    public Text? Tittle;

    public static ShareAchieveTipInfoCtrl GetAchieveShareDialog() =>
        LogicUtils.AddChild<ShareAchieveTipInfoCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    public void Init(ChatAchieveData data)
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        RpcClient.For(this).Rpc(
            "main.logic_player_achievement.on_getPlayerOneAchieveInfo",
            new MessageMap { ["findPlayerId"] = data.pidSender, ["achieveUniqueId"] = data.achieveUniqueId },
            reply =>
            {
                // A reply that comes after the card was closed is dropped, and so is an empty one
                // or one of another shape; Info is then left as it was.
                if (reply is MessageMap { Count: > 0 } && IsOpen)
                    ShowInfo(AchieveData.Of(reply), data);
            },
            error => AlertManager.ShowMini(error));
    }

    public void Hide() => HideDialog();

    private void ShowInfo(AchieveData achievement, ChatAchieveData message)
    {
        Info.Active = true;
        Emblem.Show(achievement, wreath: achievement.Level);
        AchieveTittle.SetText(achievement.AchieveName);
        AchieveDesc.SetText(achievement.Desc);
        FinishTime.SetText($"{LangDicAchievement.gotDate.value} {achievement.FinishTime}");
        ZrResourcesHelper.LoadTextureToRawImage(HeadIcon, $"ResIcon/Res_128/Face_{message.sendPlayerFaceId}.png");
        NickName.SetText(message.sendPlayerNickName);
        // Without a title, or on a card that has no such text, nothing is written and the
        // template's text stays.
        if (message.sendPlayerTitle is { Id: not PlayerTitleData.NoTitle } title)
            Tittle?.SetText(LangDicCommon.playerTitle.Format(title.Name));
    }
}
