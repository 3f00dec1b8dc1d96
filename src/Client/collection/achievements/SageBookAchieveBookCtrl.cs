using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>
/// The book of achievements. It lives as long as its lobby, and fetches each double page once, when it is first shown.
/// </summary>
public sealed class SageBookAchieveBookCtrl
{
    private const string Module = "main.logic_player_achievement.";

    private static readonly (AchieveSortType Sort, string NameKey)[] Tags =
    [
        (AchieveSortType.Collection, "ACHIEVE_COLLECTION"), (AchieveSortType.Story, "ACHIEVE_STORY"),
        (AchieveSortType.Battle, "ACHIEVE_BATTLE"),
    ];

    private readonly AchieveShelf _shelf = new();
    private readonly List<AchieveItemCtrl> _pageShowItem = [];

    public SageBookPageCtrl? BookPageCtrl { get; private set; }

    /// <summary>Not that of the first tag while the book is closed, so that opening it counts as a change.</summary>
    public AchieveSortType CurrentSortType { get; private set; } = AchieveSortType.Story;

    /// <summary>From 0; -1 during the turn to a new sort.</summary>
    public int CurrentShowPageNum { get; private set; }

    private int PageCount => _shelf.PagesOf(CurrentSortType);

    /// <summary>Asks which achievements there are, unless that is known.</summary>
    public void Init()
    {
        if (!_shelf.HasSummary)
            RpcClient.For(this).Once().Rpc(Module + "on_getAchieveSimpleInfo", null, OnSummary, AlertManager.ShowMini);
    }

    public void ShowBook()
    {
        if (BookPageCtrl != null)
            return;
        Init();
        BookPageCtrl = SageBookPageCtrl.GetBook(ZrBaseApp.inst!.defaultPanel);
        BookPageCtrl.Init(AchieveShelf.PageItemCount, Tags.Length, [.. Tags.Select(tag => tag.NameKey)],
            AchievePageTagClick, AchievePageFlip, HideCall);
        BookPageCtrl.ClickTag(0);

        var bar = HeadBannerCtrl.GetInstance();
        bar?.ShowCommonHeadBanner();
        bar?.ShowTitle(LangDicAchievement.achieve.value);
        bar?.SetCustomReturn(BookPageCtrl.HidePage);
    }

    public void Clear() => BookPageCtrl.OrNull()?.DestroySelf();

    public void AchievePageTagClick(int idx)
    {
        if (Tags[idx].Sort == CurrentSortType)
            return;
        CurrentSortType = Tags[idx].Sort;
        CurrentShowPageNum = -1;
        BookPageCtrl!.ChangePage(1);
        BookPageCtrl.SetTipTitle(Tags[idx].NameKey);
    }

    public void AchievePageFlip(int value)
    {
        CurrentShowPageNum = Math.Clamp(CurrentShowPageNum + value, 0, Math.Max(PageCount - 1, 0));
        BookPageCtrl!.PrePageBtn.Active = CurrentShowPageNum > 0;
        BookPageCtrl.NextPageBtn.Active = CurrentShowPageNum < PageCount - 1;
        RefreshAchievePageShow();
        if (PageCount > 0 && !_shelf.Has(CurrentSortType, CurrentShowPageNum))
            GetAchieveData(CurrentSortType, CurrentShowPageNum);
    }

    public void HideCall()
    {
        BookPageCtrl = null;
        CurrentSortType = AchieveSortType.Story;
        _pageShowItem.Clear();
        HeadBannerCtrl.GetInstance()?.ShowMainHeadBanner();
    }

    private void OnSummary(object? reply)
    {
        if (reply is not List<object?> entries)
            return;
        _shelf.ReadSummary(entries);

        // What was still due has been granted with the reply.
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        if (BookPageCtrl.OrNull() is { Turning.IsTurning: false })
            AchievePageFlip(0);
    }

    // Every reply is kept, but one for a page that has been turned since is not shown.
    private void GetAchieveData(AchieveSortType sort, int page) => RpcClient.For(this).Rpc(
        Module + "on_getAchieveData", new MessageMap { ["idList"] = _shelf.SeriesOn(sort, page).ToList<object?>() }, reply =>
        {
            if (reply == null)
                return;
            _shelf.ReadPage(sort, page, new RecordReader(reply));
            if (BookPageCtrl != null && (sort, page) == (CurrentSortType, CurrentShowPageNum))
                RefreshAchievePageShow();
        }, AlertManager.ShowMini);

    private void RefreshAchievePageShow()
    {
        var series = _shelf.LevelsOn(CurrentSortType, CurrentShowPageNum);
        while (_pageShowItem.Count < series.Count)
            _pageShowItem.Add(AchieveItemCtrl.GetAchieveItem(BookPageCtrl!.SceneObject, isSimple: true));
        foreach (var (place, item) in _pageShowItem.Index())
        {
            item.SceneObject.Active = place < series.Count;
            if (place < series.Count)
                item.Init(series[place][0], isSimple: true, isShowArrow: false, series[place]);
        }
        BookPageCtrl!.ShowItem([.. _pageShowItem.Take(series.Count).Select(item => item.SceneObject)]);
    }
}
