using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

// The one way in for whatever a reply brings: its rewards are shown, the balance and the badges become new, its news follow.
// Whoever has gone on to another screen meanwhile is told there.
public sealed partial class ResBoxSystem
{
    /// <param name="key">Names the reply's reward list. A reply without one may still bring news.</param>
    /// <param name="seen">Runs when the rewards have been seen. What it asks the server for comes after the new balance.</param>
    /// <param name="told">Runs after the news, unless the player follows an unlock to its screen or a guide takes over.</param>
    public void TakeIn(object? reply, string key = "resInfo", ZrCallBackVoid? seen = null, ZrCallBackVoid? told = null) =>
        TakeIn(reply, next =>
        {
            if (new RecordReader(reply)[key] is List<object?> { Count: > 0 } rewards)
                ShowResDialog(rewards, finishCallBack: next);
            else
                next();
        }, seen, told);

    /// <inheritdoc cref="TakeIn(object?, string, ZrCallBackVoid?, ZrCallBackVoid?)"/>
    /// <param name="show">Shows the rewards in a way of its own, and calls on when the player has seen them.</param>
    public void TakeIn(object? reply, Action<ZrCallBackVoid> show, ZrCallBackVoid? seen = null, ZrCallBackVoid? told = null) =>
        ZrSceneManager.inst.WhenLoaded(() => show(() =>
        {
            Player.ForceGetLocalPlayer().UpdatePlayerData();
            seen?.Invoke();
            ExtraTipShowCtrl.GetInstance().ShowWithReturnData(reply, told);
        }));

    /// <summary>The same for news that bring their rewards with them, or that were kept for later.</summary>
    public void TakeInNews(List<object?> tips, ZrCallBackVoid? told = null) => ZrSceneManager.inst.WhenLoaded(() =>
    {
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        ExtraTipShowCtrl.GetInstance().InitShow(tips, told);
    });
}
