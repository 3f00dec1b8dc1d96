namespace Arvenhold.LocalServer;

/// <summary>Joins the pieces of calls whose data was too long for one frame.</summary>
public sealed class Shards
{
    internal const string RouteEnding = ".public_logic_common.on_processShardData";

    private const int MaxPieces = Frame.MaxTextBytes / Frame.MaxSize;

    // A client sends a call's pieces in one go, so a user has one unfinished call at most.
    private readonly Dictionary<string, (string DataId, string Route, string?[] Pieces)> _unfinished = [];

    /// <summary>The whole call once this was its last missing piece, otherwise null.</summary>
    internal Call? Add(Call piece)
    {
        var data = piece.Data;
        if (data.Int("index") == 0)
        {
            var pieces = new string?[data["count"].AsInt(1, MaxPieces)];
            _unfinished[piece.Uid] = (data.Text("dataId"), data.Text("realRpcCmd"), pieces);
        }
        if (!_unfinished.TryGetValue(piece.Uid, out var call) || call.DataId != data.Text("dataId"))
            throw data["dataId"].Error("names no call whose first piece arrived");

        call.Pieces[data["index"].AsInt(0, call.Pieces.Length - 1)] =
            data.Text("shard") is { Length: <= Frame.MaxSize } shard ? shard : throw data["shard"].Error("is too long");
        if (call.Pieces[^1] == null)
            return null;

        _unfinished.Remove(piece.Uid);
        if (call.Pieces.Contains(null) || !MessageJson.TryRead(string.Concat(call.Pieces), out var joined))
            throw data["shard"].Error("ends a call whose pieces do not add up to JSON");
        return piece.Redirect(call.Route, joined);
    }
}
