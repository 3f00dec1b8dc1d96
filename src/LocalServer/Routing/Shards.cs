namespace Arvenhold.LocalServer;

/// <summary>Joins the pieces of calls whose data was too long for one frame.</summary>
public sealed class Shards
{
    internal const string RouteEnding = ".public_logic_common.on_processShardData";

    private const int MaxPieces = 256;
    private const int MaxUnfinishedCalls = 32;

    private readonly OrderedDictionary<(string Uid, string DataId), (string Route, string?[] Pieces)> _unfinished = [];

    /// <summary>The whole call once this was its last missing piece, otherwise null.</summary>
    internal Call? Add(Call piece)
    {
        var key = (piece.VerifiedSession?.Uid ?? "", piece.Data.Text("dataId"));
        if (piece.Data.Int("index") == 0)
            Begin(key, piece.Data);
        if (!_unfinished.TryGetValue(key, out var call))
            throw piece.Data["dataId"].Error("names no call whose first piece arrived");

        call.Pieces[piece.Data["index"].AsInt(0, call.Pieces.Length - 1)] = piece.Data.Text("shard");
        if (call.Pieces[^1] == null)
            return null;

        _unfinished.Remove(key);
        if (call.Pieces.Contains(null) || !MessageJson.TryRead(string.Concat(call.Pieces), out var data))
            throw piece.Data["shard"].Error("ends a call whose pieces do not add up to JSON");
        return piece.Redirect(call.Route, data);
    }

    private void Begin((string, string) key, Node first)
    {
        _unfinished[key] = (first.Text("realRpcCmd"), new string?[first["count"].AsInt(1, MaxPieces)]);
        if (_unfinished.Count > MaxUnfinishedCalls)
            _unfinished.RemoveAt(0);
    }
}
