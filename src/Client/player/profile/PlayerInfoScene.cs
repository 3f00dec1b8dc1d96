/*
 * Builds a profile step by step: get the record, draw the common panel, ask the server for titles
 * and deck count, then add the tabs and open the overview. OnSceneForwarded uses the local
 * player's own model directly and fetches anyone else's. Open sets CurrentPlayer, on which IsOwn
 * and the pages depend, so it has to run before them. Pages are made on first visit and kept in
 * _pageDic under _currentType, which OnBtnClick changes before it shows one.
 */
using Arvenhold.Client.Shell;
using static Arvenhold.Client.Players.PlayerInfoSceneSubPageCtrl;

namespace Arvenhold.Client.Players;

/// <summary>
/// One player's profile: a panel that always shows, and beside it one page at a time.
/// Open it with a <see cref="PlayerSimpleData"/>.
/// </summary>
public sealed class PlayerInfoScene : ZrBaseScene
{
    /// <summary>
    /// The order here is the order in which the tabs are made. The head collection has no entry,
    /// because it is opened by clicking the head.
    /// </summary>
    private static readonly (PageType Page, ZrLanguageKey<LangDicPlayerInfo> Name, string Icon, bool IsOnlyOwn)[] _btnTypeArr =
    [
        (PageType.OVERVIEW, LangDicPlayerInfo.commonTxtCondition, "info_icon", false),
        (PageType.CORP, LangDicPlayerInfo.commonTxtCorp, "card_icon", false),
        (PageType.CARDBACK, LangDicPlayerInfo.cardBack, "card_icon", true),
        (PageType.NAMEEFFECT, LangDicPlayerInfo.nameEffect, "info_icon", true),
    ];

    public SceneObject CommonPageParent = null!, tagBtnParent = null!, PageParent = null!, BuyCropsPos = null!;

    private readonly Dictionary<PageType, TagBtnCtrl> _btnDic = [];
    private readonly Dictionary<PageType, PlayerInfoSceneSubPageCtrl> _pageDic = [];
    private PageType _currentType;

    public PlayerInfoCommonCtrl CommonPage { get; private set; } = null!;

    public PlayerModel CurrentPlayer { get; private set; } = null!;

    /// <summary>
    /// Compares ids, not models, so it still holds after a refresh has given the local player a new
    /// model.
    /// </summary>
    private bool IsOwn => CurrentPlayer.PlayerID == Player.LocalPlayer.PlayerID;

    public override void OnSceneForwarded()
    {
        var who = (PlayerSimpleData)sceneData.objParam!;
        if (who.Pid == Player.LocalPlayer.PlayerID)
        {
            StartTask(Open(Player.LocalPlayer.model));
            return;
        }

        // For a robot the record of a real player is fetched, and the robot's own name, face and
        // motto are laid over it below. Level, trophies and the rest remain those of the borrowed
        // record.
        Player.GetPlayerData(who.IsRobot ? who.RobotDataPid : who.Pid, fetched =>
        {
            var record = (PlayerModel)fetched!;
            if (who.IsRobot)
            {
                record.PlayerNickName = who.NickName;
                record.FaceId = int.Parse(who.FaceId);
                record.Signature = who.Signature;
            }
            // The reply may come after the player has left the screen, in which case nothing is
            // opened.
            this.OrNull()?.StartTask(Open(record));
        }, null);
    }

    /// <param name="page">A <see cref="PageType"/> as a number.</param>
    public void OnBtnClick(string page)
    {
        var type = (PageType)int.Parse(page);
        // A second click on the open page changes nothing, so its content is not set up again.
        if (type == _currentType)
            return;

        // The old page is hidden and kept for the next visit. Either lookup may find nothing: at
        // the first choice there is no page yet, and the head collection has no tab.
        _pageDic.GetValueOrDefault(_currentType)?.SceneObject.Active = false;
        _btnDic.GetValueOrDefault(_currentType)?.Deselect();
        // The assignment must happen before a case runs, because Show uses _currentType as the key
        // for the page.
        switch (_currentType = type)
        {
            case PageType.OVERVIEW: OnBtnClickOverview(); break;
            case PageType.CORP: OnBtnClickCorp(); break;
            case PageType.CARDBACK: OnBtnClickCardBack(); break;
            case PageType.NAMEEFFECT: OnBtnClickNameEffect(); break;
            case PageType.HEADCOLLEC when IsOwn: OnBtnClickHeadCollection(); break;
        }
    }

    /// <summary>Deck slots are not for sale.</summary>
    public void OnBtnClickBuyCropsPos() => AlertManager.ShowMini(LangDicCommon.notOpen.value);

    private void OnBtnClickOverview() => Show<PlayerInfoOverviewCtrl>("ConditionPage").InitOverview(CurrentPlayer);

    private void OnBtnClickCorp() => Show<CorpPageCtrl>("CorpsPage").InitCorpPage(CurrentPlayer);

    private void OnBtnClickCardBack() => Show<PlayerInfoCardBackPageCtrl>("CardBack/CardBackPage").InitShow();

    private void OnBtnClickNameEffect() => Show<PlayerInfoNameEffectPageCtrl>("NameEffect/NameEffectPage").InitShow();

    private void OnBtnClickHeadCollection()
    {
        var page = Show<HeadCollectionCtrl>("HeadCollectionUI");
        // Let a choice in the collection change the head on the common panel at once, without
        // setting that panel up again.
        page.ChangePlayerHeadIconCallBack = CommonPage.setPlayerHeadIcon;
        page.ChangePlayerHeadFrameCallBack = CommonPage.setPlayerHeadFrame;
        page.InitHeadCollection();
    }

    /// <summary>The current page, made at its first visit.</summary>
    private T Show<T>(string template) where T : PlayerInfoSceneSubPageCtrl
    {
        // Only the making is skipped on later visits; the callers run the page's init each time.
        // Each page type must always be asked for with the same T, or the cast below fails.
        if (!_pageDic.TryGetValue(_currentType, out var page))
            _pageDic[_currentType] = page = LogicUtils.AddChild<T>(PageParent, Templates + template, isSetSizeZero: true)!;
        page.SceneObject.Active = true;
        return (T)page;
    }

    // One thing a frame from here on, so that the screen's entrance does not stutter.
    private IEnumerator Open(PlayerModel player)
    {
        // Needed first: IsOwn, the tabs and the pages all read CurrentPlayer.
        CurrentPlayer = player;
        yield return Wait.EndOfFrame;
        CommonPage = LogicUtils.AddChild<PlayerInfoCommonCtrl>(CommonPageParent, Templates + "Common", isSetSizeZero: true)!;
        CommonPage.Init(player, OnBtnClick);
        BuyCropsPos.Active = IsOwn;
        yield return Wait.EndOfFrame;
        RpcClient.For(this).Rpc(Routes + "on_enter", new MessageMap { ["pid"] = player.PlayerID }, OnEntered, error =>
        {
            Failures.TellAndLog("获取角色信息失败：", error);
        });
    }

    private void OnEntered(object? data)
    {
        // An empty map counts as no data. The common panel then stays without titles, and no tabs
        // are made.
        if (data is not MessageMap { Count: > 0 })
        {
            Log.Error("没有获取到数据");
            return;
        }

        var reply = new RecordReader(data);
        var titles = RecordList.Read(reply["titles"], "title", title => new Title(title.Text("res_id"), title.Text("name")));
        CommonPage.ShowCorpCount(reply.Text("corpsCount"));
        StartTask(ShowTitlesAndTabs(titles));
    }

    private IEnumerator ShowTitlesAndTabs(List<Title> titles)
    {
        yield return Wait.EndOfFrame;
        // The index, the rows and the ids come from the same list in the same order, so a chosen
        // row leads back to its id. If the third title is worn, the index is 2; if none matches,
        // it is -1.
        CommonPage.ShowTitle(titles.FindIndex(title => title.Id == CurrentPlayer.TitleId),
            titles.ConvertAll(title => new DropDownListItemData(title.Name)), titles.ConvertAll(title => title.Id));

        foreach (var (page, name, icon, isOnlyOwn) in _btnTypeArr)
        {
            yield return Wait.EndOfFrame;
            var tab = _btnDic[page] = TagBtnCtrl.GetTagBtn(tagBtnParent);
            tab.Init(ValueText.Of((int)page), name.value, icon, false, OnBtnClick, "0");
            // On another player's profile the tabs for card backs and name effects are made but
            // hidden.
            tab.SceneObject.Active = IsOwn || !isOnlyOwn;
        }

        yield return Wait.EndOfFrame;
        // The head can be clicked while the tabs are still being built. A page opened that way is
        // kept; otherwise the overview is opened through its tab.
        if (_currentType == PageType.NONE)
            _btnDic[PageType.OVERVIEW].OnClick();
    }

    private sealed record Title(string Id, string Name);
}
