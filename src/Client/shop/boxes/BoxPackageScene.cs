/*
 * Asks the server for the chests when the scene comes forward, builds one shelf item for each
 * entry and keeps one chosen. Choose is reached from a click on an item and from ShowBoxes, while
 * a drag runs through Lift, Carry and Drop. The button and a successful drop both open through
 * OnClickOpen, which sends the chosen id; ShowHaul then passes the reply to TakeIn together with
 * the opening effect and RequestBoxes.
 */
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>The player's unopened chests on a shelf, and the table on which the chosen one stands with its odds.</summary>
public sealed class BoxPackageScene : ZrBaseScene
{
    private const string Module = "main.logic_res_box.";

    public SceneObject Shelf = null!, EmptyTip = null!, Details = null!;
    public BoxAnimator Chest = null!;
    public Text BoxName = null!, CardCount = null!, Promise = null!;
    public Text[] Odds = [];
    public Button OpenBtn = null!;

    /// <summary>A chest that is let go here opens.</summary>
    public UIRect DragTarget = null!;

    /// <summary>Follows the pointer while a chest is dragged.</summary>
    public RawImage Carried = null!;

    private List<BoxItemCtrl> _items = [];
    /// <summary>
    /// Outlives a refresh of the shelf: ShowBoxes looks for the same Id among the newly read
    /// records.
    /// </summary>
    private OwnedBox? _chosen;

    public override void OnSceneForwarded() => RequestBoxes();

    public void Choose(OwnedBox? box)
    {
        _chosen = box;
        // With null no item matches, so all of them lose their mark and stop rocking.
        _items.ForEach(item => item.Mark(item.Box == box));
        Details.Active = Chest.SceneObject.Active = box != null;
        if (box == null)
            return;

        Chest.Show(box.Id);
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_boxland.asset");
        BoxName.SetText(box.Name);
        CardCount.SetText(LangDicOpenBox.cardCount.Format(box.Cards));
        // Zip stops at the shorter of the two, so a differing number of labels and odds does not
        // throw.
        foreach (var (label, percent) in Odds.Zip(box.Odds))
            label.SetText($"{percent}%");
    }

    public void Lift(Texture? picture)
    {
        Carried.Texture = picture;
        Carried.SceneObject.Active = true;
    }

    public void Carry(Vector2 screenPoint)
    {
        // The point is converted into the scene's own rectangle; if that fails, the picture stays
        // where it was.
        if (SceneObject.Rect!.ScreenToLocal(screenPoint, Canvas.CameraOf(SceneObject), out var place))
            Carried.Transform.LocalPosition = new Vector3(place, 0);
    }

    public void Drop(OwnedBox box, Vector2 screenPoint)
    {
        // Hidden before the test, so that a drop outside the target also takes the picture away.
        Carried.SceneObject.Active = false;
        if (!DragTarget.ContainsScreenPoint(screenPoint, Canvas.CameraOf(SceneObject)))
            return;
        // Choose is bypassed: opening needs only the id, and the table need not show this chest
        // first.
        _chosen = box;
        OnClickOpen();
    }

    public void OnClickOpen()
    {
        if (_chosen == null)
            return;
        GuideSystem.GetInstance().FnishOpenBoxDragStep();
        RpcClient.For(this).Once(OpenBtn)
            .RpcWait(Module + "on_openBox", new MessageMap { ["boxId"] = _chosen.Id }, ShowHaul, AlertManager.ShowMini);
    }

    public void OnClickShop() => Scenes.Open(Scenes.MallScene);

    private void RequestBoxes() =>
        RpcClient.For(this).Newest().Rpc(Module + "on_getBoxes", null, ShowBoxes, AlertManager.ShowMini);

    private void ShowBoxes(object? data)
    {
        var reply = new RecordReader(data);
        var boxes = RecordList.Read(reply["boxes"], "chest", OwnedBox.Read);
        int untilOrange = reply.Int("untilOrange");
        // A count of 10 is written into the text, while 1 or less gets the wording for the very
        // next chest.
        Promise.SetText(untilOrange > 1 ? LangDicOpenBox.legendWithin.Format(untilOrange) : LangDicOpenBox.legendNext.value);

        LogicUtils.ClearAllOldContents(Shelf.Transform, clearImmedatia: true);
        _items = boxes.ConvertAll(box => BoxItemCtrl.Show(Shelf, box, this));
        EmptyTip.Active = boxes.Count == 0;
        // The chosen kind stays chosen while it is still listed. If 3 was chosen and the reply
        // holds 1 and 2, then 1 takes over; an empty reply gives null, which hides the details.
        Choose(boxes.Find(box => box.Id == _chosen?.Id) ?? boxes.FirstOrDefault());
        ShowGuide();
    }

    private void ShowGuide()
    {
        var guides = GuideSystem.GetInstance();
        // The list pattern fails on an empty shelf, so a guide is considered only when there is a
        // first item to drag.
        if (_items is not [var first, ..] || !guides.JudgeIsNeedGuide(GuideSystem.ChestGuide, 0))
            return;
        first.SceneObject.Name = "Drag_Origin";
        first.SceneObject.Tag = "MarkObject";
        guides.ShowGuide(GuideSystem.ChestGuide, 0, asker: this);
    }

    private void ShowHaul(object? data)
    {
        var reply = new RecordReader(data);
        var items = ResBoxSystem.GetInstance().getBoxResData(reply.List("boxRes"));
        var boxId = reply.Int("boxId");
        var limit = reply.Int("refreshLimit");
        var luck = reply.Int("luckValue");
        Details.Active = Chest.SceneObject.Active = false;
        ResBoxSystem.GetInstance().TakeIn(data, next => OpenBoxEffectCtrl.GetOpenBoxEffect()
            .Show(boxId, items, reply.Int("shareCount", 0), limit, luck, next), RequestBoxes);
    }
}
