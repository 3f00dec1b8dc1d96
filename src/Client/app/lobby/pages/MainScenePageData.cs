using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shell;

/// <summary>A page's id, which is also its place in the row and the name of its template.</summary>
public enum MainScenePage { Challenge, PVE, Collection }

/// <summary>One page of the lobby, as the server describes it.</summary>
/// <param name="CanDrag">A swipe moves and turns this page.</param>
/// <param name="UnlockLevel">The player level from which the page can be turned to.</param>
public sealed record MainScenePageData(
    int Id, string Name, bool CanDrag, int UnlockLevel, string UnlockTip, List<MainSceneItemData> ItemDataList)
{
    public bool IsLocked => Player.ForceGetLocalPlayer().Level < UnlockLevel;

    /// <summary>The pages from 0 on, up to the first id that is missing or has no template.</summary>
    public static List<MainScenePageData> ReadAll(object? pageInfo, List<MainSceneItemData> items)
    {
        var listed = RecordList.Read(pageInfo, "lobby page", page => new MainScenePageData(
            page.Int("id"), page.Text("name"), page.IsOne("can_drag"),
            LogicOptions.instance.ignoreLock ? 1 : page.Int("unlock_level"), page.Text("unlock_tip"),
            Pick(page.Text("item"), items)));
        var pages = listed.OrderBy(page => page.Id)
            .TakeWhile((page, place) => page.Id == place && Enum.IsDefined((MainScenePage)place)).ToList();
        if (pages.Count < listed.Count)
            Log.Error($"The lobby's pages from place {pages.Count} on are left out: their ids do not fit.");
        return pages;
    }

    private static List<MainSceneItemData> Pick(string ids, List<MainSceneItemData> items)
    {
        var picked = new List<MainSceneItemData>();
        foreach (string id in ids.Split(';', StringSplitOptions.RemoveEmptyEntries).Distinct().Where(id => id != "-1"))
        {
            if (items.Find(each => ValueText.Of(each.Id) == id) is not { } item)
                Log.Error($"The lobby has no item {id}; it is left out.");
            else if (item.Id != (int)MainSceneItemType.PaiHangBang || !LogicUtils.IsOpenIOSVerifying())
                picked.Add(item);
        }
        return picked;
    }
}
