/*
 * Fetches the activities and shows them one page at a time, with one toggle per activity. After
 * the first page, pages turn by setting a toggle's IsOn: the timer, the side buttons, the wheel
 * and drags all do so, and OnToggleClick then moves _curIndex and loads the picture. Toggles and
 * ActivityItemsLst share their indexes, and both stay empty until the reply arrives.
 */
namespace Arvenhold.Client.Progress;

/// <summary>
/// The banner that slides through the activities' pictures, and opens the one on show. Without any it goes away.
/// </summary>
public sealed class ZrActivitySmallPannel : Component
{
    private const float SlideSeconds = 5, FadeSeconds = 0.5f;

    public RawImage Content = null!;
    public ToggleGroup ToggleGroup = null!;
    public RedPointCtrl _redPointCtrl = null!;

    private List<ZrActivityItem> ActivityItemsLst = [];
    private List<Toggle> Toggles = [];
    private int _curIndex;
    private float _beginDragX;
    /// <summary>
    /// _isCanClick is false from the start of a drag until its end or a left click, so a click that
    /// arrives in between opens nothing.
    /// </summary>
    private bool _isCanClick = true, _isPointedAt;

    public static ZrActivitySmallPannel Show(SceneObject parent)
    {
        var banner = LogicUtils.AddChild<ZrActivitySmallPannel>(
            parent, ZrActivityItem.Templates + "ActivitySmallPanel.prefab", isSetSizeZero: true)!;
        banner.Init();
        return banner;
    }

    public void Init() => ZrActivityItem.Fetch(this, activities =>
    {
        if (activities.Count == 0)
        {
            SceneObject.Destroy();
            return;
        }

        ActivityItemsLst = activities;
        Toggles = ZrActivityItem.MakeToggles(ToggleGroup, "ToggleActivitySmall.prefab", activities.Count, OnToggleClick);
        Toggles[0].SetSilently(true);
        OnToggleClick(0, isOn: true);
        RestartSlide();
    });

    /// <summary>
    /// Wraps round, unlike Page: with 3 activities, index 2 leads to (2 + 1) % 3 = 0. RestartSlide
    /// starts the timer only when there are toggles, which keeps the divisor above 0.
    /// </summary>
    public void InvokeShow() => Toggles[(_curIndex + 1) % Toggles.Count].IsOn = true;

    public void OnClickLeft() => Page(-1);

    public void OnCLickRight() => Page(1);

    public void OnClickActivity(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left)
            return;
        if (_isCanClick && ActivityItemsLst.Count > 0)
        {
            _redPointCtrl.ShowRedPoint(0);
            ZrActivityPannel.Inst.Show(ActivityItemsLst[_curIndex].id);
        }
        _isCanClick = true;
    }

    /// <summary>
    /// Only the direction counts: a delta of 120 goes back one page, -120 goes on one, and 0 does
    /// nothing.
    /// </summary>
    public void OnScrollActivity(PointerEventData eventData) => Page(-Math.Sign(eventData.scrollDelta.Y));

    public void OnPoninterEnterActivity()
    {
        _isPointedAt = true;
        RestartSlide();
    }

    public void OnPoninterExitActivity()
    {
        _isPointedAt = false;
        RestartSlide();
    }

    public void OnBeginDragActivity(PointerEventData eventData)
    {
        _beginDragX = eventData.position.X;
        _isCanClick = false;
    }

    /// <summary>Bound so that the drag is the banner's, and does not turn the page that it lies on.</summary>
    public void OnDragActivity()
    {
    }

    public void OnEndDragActivity(PointerEventData eventData)
    {
        _isCanClick = true;
        // A drag from x = 300 to 180 goes to the next page. One that ends where it began counts as
        // a drag to the right.
        Page(eventData.position.X < _beginDragX ? 1 : -1);
    }

    private void Page(int step)
    {
        // ElementAtOrDefault yields null below 0 and past the end, so paging stops at both ends
        // and does nothing before the activities have loaded. The slide timer then runs on
        // undisturbed.
        if (step == 0 || Toggles.ElementAtOrDefault(_curIndex + step) is not { } next)
            return;
        next.IsOn = true;
        RestartSlide();
    }

    private void RestartSlide()
    {
        // Cancelling first keeps a single repeating call, and gives a page turned by hand its full
        // five seconds.
        CancelCalls();
        if (!_isPointedAt && Toggles.Count > 0)
            CallEvery(nameof(InvokeShow), SlideSeconds, SlideSeconds);
    }

    private void OnToggleClick(int index, bool isOn)
    {
        if (!isOn)
            return;
        var activity = ActivityItemsLst[_curIndex = index];
        _redPointCtrl.ShowRedPoint(activity.IsSeen ? 0 : 1);
        ShowActivityInfo(activity);
    }

    private void ShowActivityInfo(ZrActivityItem activity)
    {
        ZrResourcesHelper.LoadTextureToRawImage(Content, activity.img);
        // A page may turn while the last fade still runs; two tweens would then both drive the
        // alpha.
        Tween.KillAll(Content, complete: false);
        Content.Alpha = 0;
        Content.TweenAlpha(1, FadeSeconds);
    }
}
