using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Shell;

public sealed partial class MainScene : IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>The way that the backgrounds travel: to the left for the next page.</summary>
    private const int Onward = -1, Backward = 1;

    private const float FadeSeconds = 0.3f, SwapSeconds = 0.1f, MaskAlpha = 0.9f, ShortestSwipe = 5, LongestWait = 20;
    private const string PageTurnSound = "BuildOut/Sounds/UI/ui_pageturn.asset";

    public SceneObject PagePagent = null!;
    public Image ChangePageMask = null!;
    public SceneObject ChangeBtnParent = null!;
    public Text LastBtnText = null!, NextBtnText = null!, PageName = null!;

    private readonly Dictionary<int, MainSceneBasePage> _pageDic = [];

    /// <summary>A page's id is its place in this list.</summary>
    private List<MainScenePageData> _pages = [];

    private int _currentPage = -1;
    private float? _dragStartXPos;

    /// <summary>What has been scrolled of the next notch. A touchpad sends it in parts.</summary>
    private float _partOfNotch;

    private TaskHandle? _change;

    /// <summary>The page of a change that has not ended yet.</summary>
    private int? _comingPage;

    /// <summary>None until the server has answered.</summary>
    public MainSceneBasePage? CurrentPage => _pageDic.GetValueOrDefault(_currentPage);

    private bool IsInChange => _comingPage != null;

    /// <summary>A page is shown, has others beside it, is not being turned, and has not put the page buttons away.</summary>
    private bool CanTurn => !IsInChange && ChangeBtnParent.Active && _pages.Count > 1 && !LogicUtils.IsOpenIOSVerifying();

    private bool IsSwiping => _dragStartXPos != null && CanTurn && _pages[_currentPage].CanDrag;

    /// <summary>Turns to that page whatever the player's level, even in the middle of another turn.</summary>
    public void ChangeToTargetPage(MainScenePage target) => StartPageChange((int)target, Onward);

    public void ClickNext() => TurnByButton(Onward);

    public void ClickLast() => TurnByButton(Backward);

    /// <param name="data">True or false, or their texts.</param>
    public void ShowChangePageBtn(object? data) =>
        ChangeBtnParent.Active = bool.TryParse(ValueText.Of(data), out bool isShown) && isShown;

    public void OnScroll(PointerEventData eventData)
    {
        float delta = eventData.scrollDelta.Y;
        _partOfNotch = delta + (delta * _partOfNotch < 0 ? 0 : _partOfNotch);
        if (Math.Abs(_partOfNotch) < 1)
            return;
        _partOfNotch = 0;
        if (InputManager.GetInstance().checkIsCanInput())
            TurnByButton(delta < 0 ? Onward : Backward);
    }

    public void OnBeginDrag(PointerEventData eventData) => _dragStartXPos = IsInChange ? null : eventData.position.X;

    public void OnDrag(PointerEventData eventData)
    {
        if (IsSwiping)
            CurrentPage!.BGCtrl.DeltaMove(eventData.delta.X);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        if (!IsSwiping)
            return;
        float distance = eventData.position.X - _dragStartXPos!.Value;
        int direction = distance > 0 ? Backward : Onward;
        if (Math.Abs(distance) >= ShortestSwipe && Neighbour(direction) is { IsLocked: false } target)
            StartPageChange(target.Id, direction, isShowHideAnimation: false);
        else
            CurrentPage!.BGCtrl.SlideHome();
    }

    // A card's screen hides the lobby, which ends its tasks.
    protected override void OnEnabled()
    {
        if (_comingPage is { } page)
            StartPageChange(page, Onward, isShowHideAnimation: false);
    }

    private static string TemplateOf(int pageId) => $"BuildOut/SceneTemplates/MainScene/Page/{(MainScenePage)pageId}Page.prefab";

    /// <summary>Has the page's pictures decoded while the old page fades out, and not sooner: they take much memory.</summary>
    private static void LoadAhead(MainScenePageData page)
    {
        ZrResources.LoadAsync<Template>(TemplateOf(page.Id), template => template?.LoadAhead());
        page.ItemDataList.ForEach(item => LobbyDiorama.Preload(item.Id));
        if (page.Id == (int)MainScenePage.PVE)
            PVEMapCtrl.Preload();
    }

    private MainScenePageData Neighbour(int direction) => _pages[(_currentPage - direction + _pages.Count) % _pages.Count];

    private void TurnByButton(int direction)
    {
        if (!CanTurn)
            return;
        var target = Neighbour(direction);
        if (target.IsLocked)
            AlertManager.ShowMini(target.UnlockTip);
        else
            StartPageChange(target.Id, direction);
    }

    private void StartPageChange(int target, int direction, bool isShowHideAnimation = true)
    {
        if (_pages.Count == 0)
            return;
        if (LogicUtils.IsOpenIOSVerifying())
            target = (int)MainScenePage.PVE;
        StopTask(_change);
        Tween.KillAll(ChangePageMask, complete: false);
        _comingPage = target >= 0 && target < _pages.Count ? target : 0;
        LoadAhead(_pages[_comingPage.Value]);
        if (SceneObject.IsActiveInTree)
            _change = StartTask(ChangePage(_comingPage.Value, direction, isShowHideAnimation));
    }

    private IEnumerator ChangePage(int targetPage, int direction, bool isShowHideAnimation)
    {
        AudioManager.PlayClip(PageTurnSound);
        ChangePageMask.SceneObject.Active = true;
        if (CurrentPage is { } old)
        {
            if (isShowHideAnimation)
                old.BGCtrl.ShowOutAnimation(direction);
            ChangePageMask.TweenAlpha(MaskAlpha, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);
            old.PageHide();
        }

        yield return AwaitPictures();

        _currentPage = targetPage;
        ShowBtnText();
        ShowPage(targetPage);

        // Held at the start of its way, so that the page does not jump when it begins to travel.
        CurrentPage!.BGCtrl.PlaceAside(-direction);
        yield return Wait.Seconds(SwapSeconds);

        yield return AwaitPictures();

        _isLit = true;
        CurrentPage.BGCtrl.ShowInAnimation(-direction);
        ChangePageMask.TweenAlpha(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);

        ChangePageMask.SceneObject.Active = false;
        _comingPage = null;
        PageChangeComplete();
    }

    /// <summary>On a slow machine the name plates would come long before the table and the figures that they stand at.</summary>
    private static IEnumerator AwaitPictures()
    {
        for (double end = Clock.RealTime + LongestWait; Graphics.IsLoadingAhead && Clock.RealTime < end;)
            yield return null;
    }

    private void ShowBtnText()
    {
        PageName.SetText(_pages[_currentPage].Name);
        PageName.SceneObject.Active = true;
        foreach (var (label, direction) in new[] { (LastBtnText, Backward), (NextBtnText, Onward) })
        {
            label.SetText(Neighbour(direction).Name);
            label.Transform.Parent!.SceneObject.Active = _pages.Count > 1 && !LogicUtils.IsOpenIOSVerifying();
        }
    }

    private void ShowPage(int pageId)
    {
        if (!_pageDic.TryGetValue(pageId, out var page))
            page = _pageDic[pageId] = MainSceneBasePage.CreatePage(PagePagent, TemplateOf(pageId));
        page.ShowPage(_pages[pageId], OnModelItemClick, ShowChangePageBtn, _starDic);
        Update7DayState(_show7DayState);
    }
}
