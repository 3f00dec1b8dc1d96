namespace Arvenhold.Client.Shop;

/// <summary>All of the player's chests of one kind.</summary>
/// <param name="Odds">Each card's chance of a rarity, in percent, from white to orange.</param>
public sealed record OwnedBox(int Id, string Name, int Count, int Cards, List<int> Odds)
{
    public static OwnedBox Read(RecordReader box) => new(
        box.Int("id"), box.Text("name"), box.Int("count"), box.Int("cards"),
        box.List("odds").ConvertAll(percent => RecordReader.ParseInt(percent, "odds")));
}

/// <summary>A kind of chest on the shelf. A click puts it on the table; dragged there, it opens.</summary>
public sealed class BoxItemCtrl : UIComponent, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public Button Button = null!;
    public RawImage Icon = null!;
    public Text Name = null!, Count = null!;
    public BoxAnimCtrl Rocking = null!;
    public BoxPosAnimCtrl Hop = null!;

    private BoxPackageScene _scene = null!;

    public OwnedBox Box { get; private set; } = null!;

    public static BoxItemCtrl Show(SceneObject shelf, OwnedBox box, BoxPackageScene scene)
    {
        var item =
            LogicUtils.AddChild<BoxItemCtrl>(shelf, "BuildOut/SceneTemplates/BoxPackage/BoxItem.prefab", goName: $"Box{box.Id}")!;
        item.Box = box;
        item._scene = scene;
        item.Name.SetText(box.Name);
        item.Count.SetText(ValueText.Of(box.Count));
        ZrResourcesHelper.LoadTextureToRawImage(item.Icon, $"ResIcon/Res_256/Box_{box.Id}.png");
        return item;
    }

    public void Mark(bool isChosen) => Button.Chosen = Rocking.SetAnim = isChosen;

    public void OnClick()
    {
        Hop.IsMove = true;
        _scene.Choose(Box);
    }

    public void OnBeginDrag(PointerEventData eventData) => _scene.Lift(Icon.Texture);

    public void OnDrag(PointerEventData eventData) => _scene.Carry(eventData.position);

    public void OnEndDrag(PointerEventData eventData) => _scene.Drop(Box, eventData.position);
}
