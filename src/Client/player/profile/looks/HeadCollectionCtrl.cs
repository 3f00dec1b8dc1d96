/*
 * Fills two wardrobes, faces and frames, from a single server reply. When the player puts on
 * another owned item, the Wardrobe calls back with its id; the handler sets it on the local
 * player, informs the page's listener and sends it to the server. A failed update is reported, but
 * the choice is not taken back.
 */
namespace Arvenhold.Client.Players;

/// <summary>Where the local player chooses a face and its frame. A choice shows at once; the server is told afterwards.</summary>
public sealed class HeadCollectionCtrl : PlayerInfoSceneSubPageCtrl
{
    public Wardrobe Faces = null!, Frames = null!;
    public ZrCallBackString? ChangePlayerHeadIconCallBack, ChangePlayerHeadFrameCallBack;

    public void InitHeadCollection()
    {
        CurrentPage = PageType.HEADCOLLEC;
        if (Faces.IsEmpty)
            RpcClient.For(this).Once().Rpc(Routes + "on_getFaceIconData", null, Fill, Failures.TellAndLog);
    }

    /// <summary>The owned ones first.</summary>
    private static IEnumerable<PlayerNormalResData> Read(RecordReader reply, ResType type) =>
        PlayerNormalResData.ReadOffer(reply, type, "Res_128/")
            .Where(each => int.TryParse(each.Id, out _)).OrderByDescending(each => each.IsHad);

    private static void Send(string id, bool isFace) => RpcClient.For(Player.LocalPlayer)
        .Rpc(Routes + "on_updateHeadIcon", new MessageMap { ["id"] = id, ["isFace"] = isFace }, null, Failures.TellAndLog);

    private void Fill(object? data)
    {
        // Null, another type and an empty map all leave the wardrobes empty, so InitHeadCollection
        // goes to the request again next time.
        if (data is not MessageMap { Count: > 0 })
        {
            Log.Error("没有获取到数据");
            return;
        }

        var reply = new RecordReader(data);
        Faces.Fill(Read(reply, ResType.Face), Player.LocalPlayer.FaceID, headItemSelectCallBack);
        Frames.Fill(Read(reply, ResType.FaceFrame), Player.LocalPlayer.FaceFrameID, frameItemSelectCallBack);
    }

    private void headItemSelectCallBack(string id)
    {
        // Read lets through only ids that parse as integers, so this parse does not fail.
        Player.LocalPlayer.FaceID = int.Parse(id);
        ChangePlayerHeadIconCallBack?.Invoke(id);
        Send(id, isFace: true);
    }

    private void frameItemSelectCallBack(string id)
    {
        Player.LocalPlayer.FaceFrameID = int.Parse(id);
        ChangePlayerHeadFrameCallBack?.Invoke(id);
        Send(id, isFace: false);
    }
}
