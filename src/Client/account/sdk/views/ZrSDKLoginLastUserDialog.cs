namespace Arvenhold.Client.Account;

/// <summary>The accounts that were used on this device, to pick one.</summary>
public sealed class ZrSDKLoginLastUserDialog : Component
{
    public Transform grid = null!;

    /// <summary>Stands in place of an empty list.</summary>
    public SceneObject goEmpty = null!;

    public static ZrSDKLoginLastUserDialog Create(Transform parent) => ZrSDKUIHelper.Make<ZrSDKLoginLastUserDialog>(parent);

    public void Init(List<string> usernames, ZrCallBackString onClickItem)
    {
        LogicUtils.ClearAllOldContents(grid);
        goEmpty.Active = usernames.Count == 0;
        foreach (string username in usernames)
            ZrSDKLoginLastUserItem.Show(grid, username, onClickItem);
    }

    public void OnClickClose() => Close();

    public void Close() => SceneObject.Destroy();

    protected override void OnDisabled() => Close();
}

public sealed class ZrSDKLoginLastUserItem : Component
{
    public Text usernameText = null!;

    private string _username = "";
    private ZrCallBackString? _onClickItem;

    public static void Show(Transform parent, string username, ZrCallBackString onClickItem)
    {
        var item = ZrSDKUIHelper.Make<ZrSDKLoginLastUserItem>(parent);
        item._username = username;
        item._onClickItem = onClickItem;
        item.usernameText.Value = username;
    }

    public void OnClickItem() => _onClickItem?.Invoke(_username);
}
