/*
 * Shows and claims the new-player, daily and level awards of blue members. Init's answer leads to
 * Fill, which opens the first tab; ShowTab then switches panels and builds a tab's content from
 * Claims once. Buttons outside the level tab go through TryClaim, while level rows call back into
 * OnClickGetBlueLevelAwardCallBack, which checks the order before claiming. Claims.BlueGameLevel
 * and _levelRows carry the progress of level claims between clicks, so both must be kept in step
 * with the server's answers.
 */
using static Arvenhold.Client.Account.QQPlayerGetAwardData;

namespace Arvenhold.Client.Account;

/// <summary>The awards of the hall's blue members, on three tabs. Each tab is built when it is first shown.</summary>
public sealed class QQBlueAwardSceneCtrl : QQAwardDialog
{
    private const int NewTab = 0, DayTab = 1, LevelTab = 2;

    private static readonly Color ChosenLabel = new(168 / 255f, 71 / 255f, 7 / 255f, 1);
    private static readonly Color OtherLabel = new(251 / 255f, 249 / 255f, 253 / 255f, 1);

    public SceneObject PanelNew = null!, PanelDay = null!, PanelLevel = null!;
    public List<Image> LabelImgList = [];
    public List<Text> LabelTextList = [];
    public SceneObject NewPlayerAwardParent = null!, SuperDayAwardParent = null!, YearDayAwardParent = null!;
    public GridLayout EveryDayAwardListParent = null!, GameLevelAwardListParent = null!;
    public QQClaimButton NewPlayerAward = null!, EveryDayAward = null!, SuperDayAward = null!, YearDayAward = null!;

    private readonly HashSet<int> _builtTabs = [];
    /// <summary>
    /// Rows by game level, filled when the level tab is built. Clicks on level awards come from
    /// these rows, so the lookup after a claim finds its row.
    /// </summary>
    private readonly Dictionary<int, QQBlueLevelAwardParentCtrl> _levelRows = [];

    protected override (string Load, string Claim) Routes => ("on_getBlueAwardInfo", "on_getBlueAward");

    private static bool IsMember => Me.BlueVipLevel > 0;

    public static QQBlueAwardSceneCtrl GetDialog() => Create<QQBlueAwardSceneCtrl>("QQBlueAwardDialog");

    public void ClickNewLabel() => ShowTab(NewTab, BuildNewTab);

    public void ClickDayLabel() => ShowTab(DayTab, BuildDayTab);

    public void ClickLevelLabel() => ShowTab(LevelTab, BuildLevelTab);

    public void OnClickGetBlueNewPlayerAward() => TryClaim(NewPlayerAward, QQAwardType.BlueNew);

    public void OnClickGetBlueEveryDayAward() => TryClaim(EveryDayAward, QQAwardType.BlueDay);

    public void OnClickGetBlueSuperDayAward() => TryClaim(SuperDayAward, QQAwardType.BlueSuperDay);

    public void OnClickGetBlueYearDayAward() => TryClaim(YearDayAward, QQAwardType.BlueYearDay);

    /// <summary>Level awards are claimed in order.</summary>
    public void OnClickGetBlueLevelAwardCallBack(int level)
    {
        // Takes the first award above the last claimed level, which is the next one due only while
        // the server lists them by ascending level. With 10 claimed and awards at 10, 20 and 30,
        // next is 20, so a click on 30 is turned down. No award above the claimed level leads to
        // the try-again message.
        if (AwardsOf(QQAwardType.BlueLevel).Find(award => award.GameLevelLimit > Claims!.BlueGameLevel) is not { } next)
        {
            AlertManager.ShowMini(LangDicChannels.tryAgain.value);
            return;
        }
        if (next.GameLevelLimit != level)
        {
            AlertManager.ShowMini(LangDicChannels.earlierLevelsFirst.value);
            return;
        }
        Claim(QQAwardType.BlueLevel, level, () =>
        {
            _levelRows[level].UpdateData();
            // Moves the progress on without a reload, so that the next level's row passes the
            // check above.
            Claims!.BlueGameLevel = level;
        });
    }

    public void OnClickGotoBlueWeb() => ZrUtils.OpenPage(ChannelSettings.Current.HallVipPage + "?ADTAG=VIP.WEB.HTRBN");

    public void OnClickBuyBlue() => LogonQQGame.Current?.BuyBlueVip();

    /// <summary>
    /// The base has already set Claims, which ShowTab reads, so the tab is built at once.
    /// </summary>
    protected override void Fill(QQPlayerGetAwardData claims) => ClickNewLabel();

    /// <summary>
    /// Height of all rows plus the gaps between them: 3 rows of 40 with a spacing of 5 give 130.
    /// For no rows the sum would be -5, which Max turns into 0.
    /// </summary>
    private static void FitToRows(GridLayout list, int count) =>
        list.Rect.SizeDelta = new(list.CellSize.X, Math.Max(0, list.CellSize.Y * count + list.Spacing.Y * (count - 1)));

    private void ShowTab(int tab, Action<QQPlayerGetAwardData> build)
    {
        PanelNew.Active = tab == NewTab;
        PanelDay.Active = tab == DayTab;
        PanelLevel.Active = tab == LevelTab;
        // The position in the lists is compared with the tab number, so both must hold their
        // entries in the order new, day, level.
        foreach (var (index, (image, label)) in LabelImgList.Zip(LabelTextList).Index())
        {
            image.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("QQAward", index == tab ? "btn1" : "btn2");
            label.Color = index == tab ? ChosenLabel : OtherLabel;
        }
        // Claims is tested first so that a click before the answer does not mark the tab as built;
        // it would otherwise stay empty. Add returns false for a tab already built, which keeps
        // its rows from being added again.
        if (Claims != null && _builtTabs.Add(tab))
            build(Claims);
    }

    private void BuildNewTab(QQPlayerGetAwardData claims)
    {
        NewPlayerAward.Show(ClaimedIf(claims.BlueNewGeted == 1, IsMember));
        QQHallAwardItemCtrl.ShowAll(NewPlayerAwardParent, AwardOf(QQAwardType.BlueNew), QQHallAwardItemCtrl.Large);
    }

    private void BuildDayTab(QQPlayerGetAwardData claims)
    {
        QQHallAwardItemCtrl.ShowAll(SuperDayAwardParent, AwardOf(QQAwardType.BlueSuperDay), QQHallAwardItemCtrl.Small);
        // Needs super membership, not just a blue level; without it the button is Unavailable even
        // while the last claim still counts.
        SuperDayAward.Show(Me.SuperBlueVip ? ClaimedIf(IsStillClaimed(claims.BlueSuperDayTime)) : QQClaimState.Unavailable);
        QQHallAwardItemCtrl.ShowAll(YearDayAwardParent, AwardOf(QQAwardType.BlueYearDay), QQHallAwardItemCtrl.Small);
        YearDayAward.Show(Me.BlueVipYear ? ClaimedIf(IsStillClaimed(claims.BlueYearDayTime)) : QQClaimState.Unavailable);

        var daily = AwardsOf(QQAwardType.BlueDay);
        foreach (var (index, award) in daily.Index())
            QQBlueDayAwardParentCtrl.Show(EveryDayAwardListParent.SceneObject, award, index);
        FitToRows(EveryDayAwardListParent, daily.Count);
        // Claimed until the server's time reaches BlueDayTime; after that a blue level above 0 is
        // needed. One button covers the whole list of daily rows.
        EveryDayAward.Show(ClaimedIf(IsStillClaimed(claims.BlueDayTime), IsMember));
    }

    private void BuildLevelTab(QQPlayerGetAwardData claims)
    {
        var awards = AwardsOf(QQAwardType.BlueLevel);
        foreach (var award in awards)
        {
            _levelRows[award.GameLevelLimit] = QQBlueLevelAwardParentCtrl.Show(
                GameLevelAwardListParent.SceneObject, award, claims.BlueGameLevel, OnClickGetBlueLevelAwardCallBack);
        }
        FitToRows(GameLevelAwardListParent, awards.Count);
    }

    /// <summary>
    /// Sends game level 0, as these awards do not depend on one. The button turns to Claimed only
    /// after the server has granted something.
    /// </summary>
    private void TryClaim(QQClaimButton button, QQAwardType type)
    {
        if (button.CanGet)
            Claim(type, 0, () => button.Show(QQClaimState.Claimed));
        else
            AlertManager.ShowMini(LangDicChannels.cannotClaim.value);
    }
}
