using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>An open book with tags at its side. It knows nothing of the items that its owner puts on the pages.</summary>
public sealed class SageBookPageCtrl : ZrBaseDialog
{
    public PageTurn Turning = null!;
    public SceneObject LeftCardContainer = null!, RightCardContainer = null!;
    public Text LeftTitle = null!, RightTitle = null!;

    /// <summary>The owner decides when these show.</summary>
    public SceneObject PrePageBtn = null!, NextPageBtn = null!;

    public SceneObject TagBtnHideParent = null!, TagBtnShowParent = null!;

    private readonly Queue<SageBookTagBtnCtrl> _tagBtnHideQueue = [];
    private readonly List<SageBookTagBtnCtrl> _tagBtnList = [];
    private int _itemPageCount = 8;
    private ZrCallBackInt? _tagBtnClick, _finishChangePage;
    private ZrCallBackVoid? _hideCallBack;

    public static SageBookPageCtrl GetBook(SceneObject parent) =>
        SageBook.Make<SageBookPageCtrl>(parent, "BuildOut/SceneTemplates/MainScene/AchieveBook", isSetSizeZero: true);

    /// <param name="itemPageCount">How many items a double page holds.</param>
    /// <param name="btnName">The tags' keys in the dictionary of achievements.</param>
    /// <param name="finishChangePage">Gets the direction of a turn that is over, and is to put the new items on the
    /// pages.</param>
    public void Init(
        int itemPageCount, int tagCount, string[] btnName, ZrCallBackInt? tagBtnClick, ZrCallBackInt? finishChangePage,
        ZrCallBackVoid? hideCallBack)
    {
        _itemPageCount = itemPageCount;
        _tagBtnClick = tagBtnClick;
        _finishChangePage = finishChangePage;
        _hideCallBack = hideCallBack;
        for (int index = 0; index < tagCount; index++)
        {
            var tag = _tagBtnHideQueue.TryDequeue(out var idle) ? idle : SageBookTagBtnCtrl.GetTagBtn(TagBtnHideParent);
            tag.Transform.SetParent(TagBtnShowParent.Transform, keepWorldPlacement: false);
            tag.Init(btnName[index], index, TagBtnClickCallBack);
            _tagBtnList.Add(tag);
        }
        Transform.SetAsLastSibling();
        ShowDialog();
    }

    public void ClickTag(int idx) => _tagBtnList[idx].OnClickBtn();

    /// <summary>Puts the items after those that are there; hiding the old ones is the owner's business.</summary>
    public void ShowItem(List<SceneObject> itemList)
    {
        foreach (var (place, item) in itemList.Take(_itemPageCount).Index())
        {
            item.Transform.SetParent(
                (place < _itemPageCount / 2 ? LeftCardContainer : RightCardContainer).Transform, keepWorldPlacement: false);
            item.Transform.SetAsLastSibling();
            item.Transform.LocalScale = Vector3.One;
            item.Active = true;
        }
    }

    /// <param name="value">-1 turns back, 1 onward. Ignored during a turn.</param>
    public void ChangePage(int value)
    {
        if (Turning.IsTurning || value == 0)
            return;
        LeftCardContainer.Active = value != -1;
        RightCardContainer.Active = value == -1;
        Turning.Turn(value, () =>
        {
            LeftCardContainer.Active = RightCardContainer.Active = true;
            _finishChangePage?.Invoke(value);
        });
    }

    public void OnClickPreBtn() => ChangePage(-1);

    public void OnClickNextBtn() => ChangePage(1);

    public void SetTipTitle(string title)
    {
        LangDicAchievement.GetStringForText(LeftTitle, title);
        LangDicAchievement.GetStringForText(RightTitle, title);
    }

    /// <summary>Calls the owner back at once, while the book is still fading.</summary>
    public void HidePage()
    {
        Turning.Stop();
        HideDialog();
        _hideCallBack?.Invoke();
    }

    /// <summary>For scripts only.</summary>
    public void HideTagBtn()
    {
        foreach (var tag in _tagBtnList)
        {
            tag.Transform.SetParent(TagBtnHideParent.Transform, keepWorldPlacement: false);
            _tagBtnHideQueue.Enqueue(tag);
        }
        _tagBtnList.Clear();
    }

    /// <summary>The button is the top bar's.</summary>
    public override void GoBack() => HidePage();

    public void DestroySelf() => SceneObject.Destroy();

    private void TagBtnClickCallBack(int idx)
    {
        _tagBtnClick?.Invoke(idx);
        foreach (var other in _tagBtnList.Where((_, index) => index != idx))
            other.Deselect();
    }
}
