using Arvenhold.Client.Account;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>The chest of cards that ends the lessons and leads to the lobby.</summary>
public static class LessonAward
{
    public const string Icon = "ResIcon/Res_256/Box_666.png";

    private const string Module = "main.logic_guideTrain.";
    private const int Chest = 666;

    public static void Claim(Component asker) =>
        RpcClient.For(asker).Once().RpcWait(Module + "on_getGuideTrainAward", null, reply =>
        {
            if (!int.TryParse(ValueText.Of(reply), out int count) || count <= 0)
                return;

            // The lobby has guides for those who have come this far.
            GuideSystem.GetInstance().DicGuideData = null;
            Show(count, () => GameEntry.OpenLobby(withLoadingDialog: true));
        }, Failures.TellAndLog);

    /// <summary>Shows the chest with the number of its cards.</summary>
    public static void Show(int cardCount, ZrCallBackVoid seen)
    {
        var chest = new ResData
        {
            boxResType = ResType.Box, Id = $"{Chest}", resName = LangDicGuideTrain.card.value, count = cardCount,
            ResIconName = $"Box_{Chest}",
        };
        ResBoxSystem.GetInstance().TakeIn(
            null, next => ShowResDialogCtrl.GetShowResDialog().Show([chest], finishCallBack: next), seen);
    }
}
