using Arvenhold.Client.Account;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>The chest of cards that ends the lessons and leads to the lobby.</summary>
public static class LessonAward
{
    public const string Icon = "ResIcon/Res_256/Box_666.png";

    public static ResData Of(int cardCount) => new()
    {
        boxResType = ResType.Box, Id = "666", resName = LangDicGuideTrain.card.value, count = cardCount, ResIconName = "Box_666",
    };

    public static void Claim(Component asker) =>
        RpcClient.For(asker).Once().RpcWait("main.logic_guideTrain.on_getGuideTrainAward", null, reply =>
        {
            if (!int.TryParse(ValueText.Of(reply), out int count) || count <= 0)
                return;

            // The player is new no longer, and the lobby has guides for those who have come this far.
            Player.ForceGetLocalPlayer().UpdatePlayerData();
            GuideSystem.GetInstance().DicGuideData = null;
            ShowResDialogCtrl.GetShowResDialog()
                .Show([Of(count)], finishCallBack: () => GameEntry.OpenLobby(withLoadingDialog: true));
        }, error =>
        {
            AlertManager.ShowMini(error);
            Log.Error(error);
        });
}
