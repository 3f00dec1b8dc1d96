/*
 * Fills a wardrobe with the card backs from the server, only while it is empty. Choosing another
 * owned back sends its id to the server.
 */
namespace Arvenhold.Client.Players;

/// <summary>Where the local player chooses the back of their cards.</summary>
public sealed class PlayerInfoCardBackPageCtrl : PlayerInfoSceneSubPageCtrl
{
    public Wardrobe Backs = null!;

    public void InitShow()
    {
        CurrentPage = PageType.CARDBACK;
        if (!Backs.IsEmpty)
            return;
        RpcClient.For(this).Once().Rpc(Routes + "on_playerCardBack", null, reply =>
            Backs.Fill(RecordList.Read(reply, "card back", Read), Player.LocalPlayer.CardBackId, UpdatePlayerCardBack),
            Failures.TellAndLog);
    }

    private static PlayerNormalResData Read(RecordReader back) => new()
    {
        Id = back.Text("id"), Path = $"Res_256/CardBack_{back.Int("id")}.png",
        UnlockTip = back.Text("UnlockTip"), IsHad = back.Bool("isHad"),
    };

    /// <summary>
    /// The local player's back changes only when the server has agreed, unlike a face or frame, so
    /// cards drawn from CardBackId keep the old back until then.
    /// </summary>
    private void UpdatePlayerCardBack(string id) => RpcClient.For(this).RpcWait(Routes + "on_updatePlayerCardBack",
        new MessageMap { ["cardBackId"] = id }, _ => Player.LocalPlayer.CardBackId = int.Parse(id), Failures.TellAndLog);
}
