/*
 * Runs the settings dialog of one deck. GetCorpSetting creates it and Show fills it and asks the
 * server for the flags. A button then opens its panel through Open, which records the setting in
 * _cuClickBtn, and ClickConfirmBtn acts on that record. Name and flag go to the server first and
 * reach Finish when it agrees, while emptying and deleting go to Finish at once. The skill has a
 * dialog of its own, RaceSkillSetCtrl, which answers to ChooseRaceSkillCallBack.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>A tournament's decks keep their skill, cannot be deleted, and have routes of their own.</summary>
public enum SettingBtnType { Normal, KGGame }

/// <summary>
/// A deck's settings. It stores a new name, flag or skill on the server itself; emptying and deleting it only asks about.
/// Each change is reported to the caller and closes the dialog.
/// </summary>
public sealed class CorpsSettingCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/CorpsSettingFlame";
    private const string TournamentRoutes = "main.logic_knockoutGame.";

    public RawImage BG = null!, SetBG = null!;
    public TeamDetailCtrl CorpInfo = null!;
    public SceneObject RenameUI = null!, ClearUI = null!, SkillSetParent = null!, SkillObj = null!, DeleteObj = null!;
    public InputField Name = null!;
    public Text NamePlaceHolder = null!, DeleteTip = null!;
    public ChooseCorpFlagCtrl ChooseFlag = null!;

    /// <summary>
    /// Empty until the server's reply reaches ReadFlags.
    /// </summary>
    private List<PlayerNormalResData> _flags = [];
    /// <summary>
    /// The setting whose panel is open, or None. Both ClickConfirmBtn and ReadFlags decide by it.
    /// </summary>
    private CurrentBtnType _cuClickBtn;
    private CorpsModel _cuCorpData = null!;
    private CorpSettingCallBack? _settingCallBack;
    private bool _isTournament;

    /// <param name="data">The new name, the flag's id or the skill's "id_level"; null for the others.</param>
    public delegate void CorpSettingCallBack(CurrentBtnType type, object? data);

    public enum CurrentBtnType { None, Rename, Flag, CardBack, Clear, Skill, Delete }

    public static CorpsSettingCtrl GetCorpSetting() =>
        LogicUtils.AddChild<CorpsSettingCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;

    public void Show(CorpsModel corp, int corpMaxCardCount, CorpSettingCallBack? settingCallBack, SettingBtnType settingBtnType)
    {
        _cuCorpData = corp;
        _settingCallBack = settingCallBack;
        // Decides which routes a new name or flag takes, and whether skill and deletion are
        // offered.
        _isTournament = settingBtnType == SettingBtnType.KGGame;
        SkillObj.Active = DeleteObj.Active = !_isTournament;
        CorpInfo.ShowTeamDetail(corp, corpMaxCardCount);
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        RpcClient.For(this).Rpc(CorpsSystem.Routes + "on_getFlagId", null, ReadFlags, AlertManager.ShowMini);
    }

    public void RenameBtnClicked()
    {
        Open(CurrentBtnType.Rename);
        NamePlaceHolder.SetText(_cuCorpData.CorpsName);
        RenameUI.Active = true;
        Name.Focus();
    }

    /// <summary>
    /// May run twice for one click: ReadFlags calls it again if the row was opened before the flags
    /// came. InitShow rebuilds the row, so the second call replaces the empty one.
    /// </summary>
    public void FlagBtnClicked()
    {
        Open(CurrentBtnType.Flag);
        ChooseFlag.InitShow(_flags, _cuCorpData.FlagID);
    }

    public void CardBackBtnClicked() => AlertManager.ShowMini(LangDicCorps.settingNotOpen.value);

    public void ClearBtnClicked() => Ask(CurrentBtnType.Clear, LangDicCorps.clearCorpTip.value);

    public void DeleteBtnClicked() => Ask(CurrentBtnType.Delete, LangDicCorps.deleteCorpTip.value);

    public void RaceSkillBtnClicked()
    {
        Open(CurrentBtnType.Skill);
        // Without a background the skill dialog does not close itself on a choice; Finish hides
        // this whole dialog once the server has stored the skill. Cancelling there also runs
        // ClickCancelBtn here, which resets the panel.
        RaceSkillSetCtrl.GetRaceSkillSetDialog(SkillSetParent).ShowRaceSkillSet(CorpInfo.SkillId,
            _cuCorpData.CurrentRaceSimpleInfo.TalentSkill, ChooseRaceSkillCallBack, ClickCancelBtn, isShowBG: false);
    }

    /// <summary>
    /// Clear and Delete take the last branch: the caller learns the type with null data and has to
    /// carry it out.
    /// </summary>
    public void ClickConfirmBtn()
    {
        if (_cuClickBtn == CurrentBtnType.Rename)
            UpdateNameToSever(Name.Value.Trim());
        else if (_cuClickBtn == CurrentBtnType.Flag)
            UpdateFlagToSever(ChooseFlag.CurrentFlag!);
        else
            Finish(_cuClickBtn, null);
    }

    /// <summary>
    /// Closes the open panel but not the dialog. Resetting the type to None also keeps a late reply
    /// with the flags from opening the flag row again.
    /// </summary>
    public void ClickCancelBtn()
    {
        _cuClickBtn = CurrentBtnType.None;
        RenameUI.Active = ClearUI.Active = ChooseFlag.SceneObject.Active = SetBG.SceneObject.Active = false;
    }

    public void ClickBG() => HideDialog();

    private void Open(CurrentBtnType setting)
    {
        _cuClickBtn = setting;
        SetBG.SceneObject.Active = true;
    }

    private void Ask(CurrentBtnType setting, string question)
    {
        Open(setting);
        DeleteTip.SetText(question);
        ClearUI.Active = true;
    }

    /// <summary>
    /// The dialog is hidden before the caller is told, so the callback runs after HideDialog.
    /// </summary>
    private void Finish(CurrentBtnType setting, object? data)
    {
        HideDialog();
        _settingCallBack?.Invoke(setting, data);
    }

    private void ReadFlags(object? reply)
    {
        _flags = PlayerNormalResData.ReadOffer(new RecordReader(reply), ResType.Flag, "Res_256/");

        // The player was quicker than the server.
        if (_cuClickBtn == CurrentBtnType.Flag)
            FlagBtnClicked();
    }

    /// <summary>
    /// A name that is refused or unchanged sends nothing and leaves the dialog open.
    /// ClickConfirmBtn has trimmed it, so added spaces at the ends do not make a new name.
    /// </summary>
    private void UpdateNameToSever(string name)
    {
        if (!DeckNames.Accept(name) || name == _cuCorpData.CorpsName)
            return;
        string route = _isTournament ? TournamentRoutes + "on_updateCorpName" : CorpsSystem.Routes + "on_updateCorpNameInfo";
        // A failure shows a fixed text in place of the server's message, and the panel stays open
        // for another try.
        RpcClient.For(this).Once().RpcWait(route, new MessageMap { ["corpsId"] = _cuCorpData.CorpsId, ["name"] = name },
            _ => Finish(CurrentBtnType.Rename, name), _ => AlertManager.ShowMini(LangDicCorps.renameCorpsFail.value));
    }

    private void UpdateFlagToSever(string flagId)
    {
        // Confirming the flag that the deck already has closes the dialog without a request and
        // without telling the caller.
        if (flagId == _cuCorpData.FlagID)
        {
            HideDialog();
            return;
        }

        RpcClient.For(this).Once().RpcWait((_isTournament ? TournamentRoutes : CorpsSystem.Routes) + "on_updateCorpFlag",
            new MessageMap { ["corpId"] = _cuCorpData.CorpsId, ["flagId"] = flagId },
            _ => Finish(CurrentBtnType.Flag, flagId), AlertManager.ShowMini);
    }

    /// <summary>
    /// Takes "id_level" and compares it with the deck's value of the same form, so another level of
    /// the same skill counts as a change. There is no tournament route, as Show hides SkillObj for
    /// a tournament.
    /// </summary>
    private void ChooseRaceSkillCallBack(string skillIdLv)
    {
        if (skillIdLv == _cuCorpData.RaceSkillIdAndLv)
            return;
        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_UpdateCorpRaceSkill",
            new MessageMap { ["corpsId"] = _cuCorpData.CorpsId, ["skillIdLv"] = skillIdLv },
            _ => Finish(CurrentBtnType.Skill, skillIdLv), AlertManager.ShowMini);
    }
}
