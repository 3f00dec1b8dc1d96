/*
 * Shows one deck in the list and switches between a short and a tall form. InitItem fills the row,
 * which may have shown another deck before, and opens it if it is the chosen one. Opening goes
 * through OnClickDetailItem for both a click and a choice made by the list, and reports the deck's
 * id; closing is left to the list, which calls ShowSimple. The Refresh methods write to the model
 * as well as to the display.
 */
namespace Arvenhold.Client.Corps;

/// <summary>A row of the deck list: short, or tall with the deck's skill and settings while it is the chosen one.</summary>
public sealed class TeamEditSettingItemCtrl : DeckPlateCtrl
{
    private const string TemplateName = "TeamEditSettingDetailItem";
    private const float SmallHeight = 124, BigHeight = 466;

    public Image LockIcon = null!;
    public Text TxtUnlockTip = null!;
    public SceneObject DetailParent = null!;

    private bool _isDetail;
    /// <summary>
    /// Kept from InitItem, because a later refresh brings a new card count but not the maximum.
    /// </summary>
    private int _maxCorpCardCount;
    private ZrCallBackString? _itemSelectCallBack;
    private CorpsSettingCtrl.CorpSettingCallBack? _corpSettingCallBack;
    private SettingBtnType _settingBtnType;

    public static TeamEditSettingItemCtrl GetItem(SceneObject parentObj) => LogicUtils.AddChild<TeamEditSettingItemCtrl>(
        parentObj, "BuildOut/SceneTemplates/NewCorps/" + TemplateName, goName: TemplateName)!;

    /// <param name="isDetail">The row is the chosen one, and says so at once through <paramref name="selectCallBack"/>.</param>
    public void InitItem(CorpsModel corpsModel, bool isDetail, int maxCardCount, ZrCallBackString? skillBtnClickCallBack,
        ZrCallBackString? selectCallBack, CorpsSettingCtrl.CorpSettingCallBack? corpSettingCallBack,
        SettingBtnType settingBtnType)
    {
        _maxCorpCardCount = maxCardCount;
        _itemSelectCallBack = selectCallBack;
        _corpSettingCallBack = corpSettingCallBack;
        _settingBtnType = settingBtnType;
        ShowDeck(corpsModel, corpsModel.CurrentRaceSimpleInfo, skillBtnClickCallBack);
        ShowCardCount(corpsModel.CardCount, maxCardCount);
        SetLockShow(corpsModel.CurrentRaceSimpleInfo.IsUnlock);
        // Resets a reused row. Were _isDetail still true, OnClickDetailItem would neither open the
        // row nor report it.
        ShowSimple();
        if (isDetail)
            OnClickDetailItem();
    }

    /// <summary>Draws the row again after its deck has changed.</summary>
    public void EditFinishRefresh(CorpsModel corpsModel)
    {
        // Comes first because it swaps in the new model, to which the name and flag calls then
        // write.
        RefreshCorpCardCount(corpsModel);
        RefreshCorpName(corpsModel.CorpsName);
        RefreshCorpFlag(corpsModel.FlagID);
        if (corpsModel.RaceSkillIdAndLv != RaceSkill?.SkillIDAndLevel)
            UpdateSkillBtn(corpsModel.RaceSkillIdAndLv);
    }

    public void RefreshCorpCardCount(CorpsModel corpsModel)
    {
        CorpsModel = corpsModel;
        ShowCardCount(corpsModel.CardCount, _maxCorpCardCount);
    }

    public void RefreshCorpName(string name)
    {
        CorpsModel.CorpsName = name;
        TeamName.SetText(name);
    }

    public void RefreshCorpFlag(string flagId)
    {
        CorpsModel.FlagID = flagId;
        ShowFlag(flagId);
    }

    public void OnClickDetailItem()
    {
        // A locked deck explains itself and stays short, and its id is not reported.
        if (!CorpsModel.CurrentRaceSimpleInfo.IsUnlock)
        {
            AlertManager.ShowMini(CorpsModel.CurrentRaceSimpleInfo.UnlockTip);
        }
        else if (!_isDetail)
        {
            _isDetail = true;
            // The row takes its new height before the callback, since the list works out the
            // positions from there.
            SetItemShow();
            _itemSelectCallBack?.Invoke(ValueText.Of(CorpsModel.CorpsId));
        }
    }

    public void ShowSimple()
    {
        _isDetail = false;
        SetItemShow();
    }

    public void ClickSettingBtn() =>
        CorpsSettingCtrl.GetCorpSetting().Show(CorpsModel, _maxCorpCardCount, _corpSettingCallBack, _settingBtnType);

    public void SetItemShow()
    {
        DetailParent.Active = _isDetail;
        ItemRect.Height = _isDetail ? BigHeight : SmallHeight;
        SetSelected(_isDetail);
    }

    public void SetLockShow(bool isUnlock)
    {
        TeamName.SceneObject.Active = TxtCardCountInCorps.SceneObject.Active = isUnlock;
        // Locked, the row shows icon and tip on a grey background; unlocked, it shows name and
        // card count instead.
        LockIcon.SceneObject.Active = TxtUnlockTip.SceneObject.Active = RaceBg.IsGrey = !isUnlock;
        TxtUnlockTip.SetText(CorpsModel.CurrentRaceSimpleInfo.UnlockTip);
    }
}
