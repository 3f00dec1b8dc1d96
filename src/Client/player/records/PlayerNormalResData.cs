namespace Arvenhold.Client.Players;

/// <summary>Something a player can choose to wear: a face, a frame, a card back, a deck's flag.</summary>
public class PlayerNormalResData
{
    public string Id = "";

    /// <summary>The icon, below the folder of resource icons.</summary>
    public string Path = "";

    /// <summary>How to get it; shown when it is clicked but not owned.</summary>
    public string UnlockTip = "";

    public bool IsHad;

    /// <summary>Reads a reply's "allFace" and "hadFace", or the like of another type, in the server's order.</summary>
    public static List<PlayerNormalResData> ReadOffer(RecordReader reply, ResType type, string folder)
    {
        List<string> ids = [];
        var offered = GetDataDic(reply[$"all{type}"], ref ids, type, folder);
        foreach (var owned in reply.List($"had{type}"))
            offered.GetValueOrDefault(ValueText.Of(owned))?.IsHad = true;
        return ids.ConvertAll(id => offered[id]);
    }

    /// <summary>Reads a list of {"res_id", "param"}, none of them owned yet, and appends their ids to the list.</summary>
    public static Dictionary<string, PlayerNormalResData> GetDataDic(
        object? data, ref List<string> idList, ResType type, string folder)
    {
        var byId = new Dictionary<string, PlayerNormalResData>();
        foreach (var item in (data as List<object?> ?? []).Select(item => new RecordReader(item)))
        {
            var id = item.Text("res_id");
            if (byId.TryAdd(id, new() { Id = id, Path = $"{folder}{type}_{id}.png", UnlockTip = item.Text("param") }))
                idList.Add(id);
        }
        return byId;
    }
}
