namespace Arvenhold.Client.Players;

/// <summary>A grid of things to wear, of which one is worn. A click on one that is not owned tells how to get it.</summary>
public sealed class Wardrobe : Component
{
    public ScrollRectCtrl Scroll = null!;
    public string ItemPath = "";

    private readonly Dictionary<string, (PlayerNormalResData Data, PlayerNormalResCtrl Item)> _itemDic = [];
    private string _currentSelectId = "";
    private ZrCallBackString _onChosen = null!;

    public bool IsEmpty => _itemDic.Count == 0;

    /// <param name="onChosen">Hears of every other one that the player puts on.</param>
    public void Fill(IEnumerable<PlayerNormalResData> offered, int wornId, ZrCallBackString onChosen)
    {
        _currentSelectId = ValueText.Of(wornId);
        _onChosen = onChosen;
        foreach (var data in offered.DistinctBy(each => each.Id))
        {
            var item = PlayerNormalResCtrl.GetResItem(Scroll.Content.SceneObject, ItemPath);
            item.SceneObject.Name = "Item" + data.Id;
            item.Init(data, data.Id == _currentSelectId, Choose);
            _itemDic[data.Id] = (data, item);
        }
        Scroll.SetConnectSizeDelta();
    }

    private void Choose(string id)
    {
        var (data, item) = _itemDic[id];
        if (!data.IsHad)
        {
            AlertManager.ShowMini(data.UnlockTip);
        }
        else if (id != _currentSelectId)
        {
            _itemDic.GetValueOrDefault(_currentSelectId).Item?.OnDeselect();
            item.OnSelect();
            _onChosen(_currentSelectId = id);
        }
    }
}
