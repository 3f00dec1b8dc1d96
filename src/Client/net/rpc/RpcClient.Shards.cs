/*
 * Writes the data as JSON and makes an ordinary call if the text is short enough. Longer text is
 * cut into pieces that share a dataId and go out in order to a common shard route; only the last
 * piece carries the caller's needBack and callbacks.
 */
namespace Arvenhold.Client.Net;

// Calls whose data may be too long for one frame. The caller's callbacks get the outcome of the last piece.
public sealed partial class RpcClient
{
    private const int ShardLength = Frame.MaxSize;

    public void RpcShard(string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        RpcShard(rpcCmd, data, needBack: true, cbSuccuss, cbError);

    public void RpcShardWithoutBack(string rpcCmd, object? data) => RpcShard(rpcCmd, data, needBack: false, null, null);

    public void RpcShard(string rpcCmd, object? data, bool needBack, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        var json = MessageJson.Write(data);
        if (json.Length <= ShardLength)
        {
            RpcTcp(rpcCmd, data, needBack, needWait: false, null, cbSuccuss, cbError);
            return;
        }

        // Keeps just the first segment: "main.logic_player.on_enter" gives
        // "main.public_logic_common.on_processShardData".
        var route = rpcCmd.Split('.')[0] + ".public_logic_common.on_processShardData";
        var dataId = ZrUtils.UUID();
        // Text one character longer than two shards gives three pieces, index 0 to 2, with one
        // character in the last.
        var shards = json.Chunk(ShardLength).ToList();
        foreach (var (index, shard) in shards.Index())
        {
            var piece = new MessageMap { ["dataId"] = dataId, ["index"] = index, ["shard"] = new string(shard) };
            if (index == 0)
            {
                piece["count"] = shards.Count;
                piece["realRpcCmd"] = rpcCmd;
            }
            if (index < shards.Count - 1)
                RpcWithoutBack(route, piece);
            else
                RpcTcp(route, piece, needBack, needWait: false, null, cbSuccuss, cbError);
        }
    }
}
