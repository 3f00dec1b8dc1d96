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
            RpcClient.For(asker).RpcWait(Module + "on_getAwardContents", null, Show, error =>
            {
                Log.Error(error);
                Show(null);
            });

            void Show(object? contents) => ResBoxSystem.GetInstance().TakeIn(
                null, next => Open(contents, count, next), seen: () => GameEntry.OpenLobby(withLoadingDialog: true));
        }, Failures.TellAndLog);

    /// <summary>Opens the chest on its cards. From a server that does not tell them, it shows how many there are.</summary>
    public static void Open(object? contents, int count, ZrCallBackVoid next)
    {
        if (ResBoxSystem.GetInstance().getBoxResData(contents as List<object?>) is { Count: > 0 } cards)
            OpenBoxEffectCtrl.GetOpenBoxEffect().Show(Chest, cards, shareCount: 0, limit: 0, luckValue: 0, next);
        else
            ShowResDialogCtrl.GetShowResDialog().Show([Of(count)], finishCallBack: next);
    }

    private static ResData Of(int cardCount) => new()
    {
        boxResType = ResType.Box, Id = $"{Chest}", resName = LangDicGuideTrain.card.value, count = cardCount,
        ResIconName = $"Box_{Chest}",
    };
}
