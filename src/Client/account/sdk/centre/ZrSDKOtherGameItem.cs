namespace Arvenhold.Client.Account;

/// <summary>One of the maker's other games in the user centre. A click opens its page.</summary>
public sealed class ZrSDKOtherGameItem : Component
{
    public Text textName = null!;
    public Image imgIcon = null!;

    private string _url = "";

    public static void Show(Transform parent, string gameName, string iconFile, string url)
    {
        var item = ZrSDKUIHelper.Make<ZrSDKOtherGameItem>(parent);
        item.textName.SetText(gameName);
        item.imgIcon.Sprite = Assets.Load<Sprite>("OtherGames/" + iconFile) ?? item.imgIcon.Sprite;
        item._url = url;
    }

    public void OnClickItem()
    {
        Log.Info("打开URL: " + _url);
        Application.OpenAddress(_url);
    }
}
