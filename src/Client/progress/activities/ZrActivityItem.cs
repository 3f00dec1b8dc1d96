namespace Arvenhold.Client.Progress;

/// <summary>Something that is going on: an event or an offer.</summary>
/// <param name="img">The banner's picture.</param>
/// <param name="address">The template of its page, if it begins with "BuildOut".</param>
public sealed record ZrActivityItem(string id, string name, string img, string address)
{
    internal const string Templates = "BuildOut/SceneTemplates/Activity/";

    /// <summary>This player has had its page on show.</summary>
    public bool IsSeen => !string.IsNullOrEmpty(Cookie.GetPrivate("Activity" + id));

    public void MarkSeen() => Cookie.SetPrivate("Activity" + id, "1");

    internal static void Fetch(Component owner, Action<List<ZrActivityItem>> onFetched) => RpcClient.For(owner).Newest().Rpc(
        "main.logic_activity.on_getActivities", new MessageMap(),
        reply => onFetched(RecordList.Read(reply as List<object?> ?? [], "activity", Read)), error => Log.Error(error));

    /// <summary>Gives the group a toggle for each activity. The listener hears the index and the new value.</summary>
    internal static List<Toggle> MakeToggles(ToggleGroup group, string template, int count, Action<int, bool> onChanged) =>
    [
        .. Enumerable.Range(0, count).Select(index =>
        {
            var toggle = LogicUtils.AddChild<Toggle>(group.SceneObject, Templates + template)!;
            toggle.Group = group;
            toggle.ValueChanged.AddListener(isOn => onChanged(index, isOn));
            return toggle;
        }),
    ];

    private static ZrActivityItem Read(RecordReader entry) =>
        new(entry.Text("id"), entry.Text("name"), entry.Text("img"), entry.Text("address"));
}
