using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// Saving, renaming and closing. The editor never closes on a change that the server has not taken.
public partial class TeamEditCtrl
{
    protected bool CanBeFilled => IsLoaded && MissingCards > 0 && _corpsModel.TotalCount < Corps.GetCardCountInList(StackCards!);

    public void OnBtnSaveClick() => OnFinishiEdit(null);

    /// <summary>Offers to fill a short deck, if the player owns the cards for that. A guide fills it without asking.</summary>
    public virtual void Close()
    {
        if (IsLoaded && _isHadGuide)
            FillAndClose();
        else if (CanBeFilled)
            AskAboutMissingCards(doWhenClose, FillAndClose);
        else
            doWhenClose();
    }

    public void RenameBtnClick() => DialogManager.ShowChangeNameBox(LangDicTeamEdit.inputNameTip.value, RenameConfirm);

    public void RenameConfirm(string name)
    {
        name = name.Trim();
        if (name == "")
        {
            AlertManager.ShowMini(LangDicTeamEdit.corpsNameNullTip.value);
        }
        else if (LogicUtils.GetStringWeight(name) > LogicUtils.GetNameMaxWeight(InputStringType.CorpName))
        {
            AlertManager.ShowMini(LangDicTeamEdit.corpsNameLengthLimitTip.value);
        }
        else
        {
            var request = new MessageMap { ["corpsId"] = _corpsModel.CorpsId, ["name"] = name };
            RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_updateCorpNameInfo", request, _ =>
            {
                (_corpsModel.CorpsName, _needReLoad) = (name, true);
                TxtTeamName.SetText(name);
            }, _ => AlertManager.ShowMini(LangDicTeamEdit.serverConnectError.value));
        }
    }

    /// <summary>Saves the owned part of the deck if it has changed. Calls back unless that fails.</summary>
    public void OnFinishiEdit(ZrCallBackVoid? callback)
    {
        if (!_corpsIsChange)
        {
            callback?.Invoke();
            return;
        }

        SyncDeck();
        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_save", _corpsModel.SaveRequest(), reply =>
        {
            Corps.SelectedCorps = _corpsModel =
                new CorpsModel(reply) { CurrentRaceSimpleInfo = _corpsModel.CurrentRaceSimpleInfo };
            CorpsCards!.RemoveAll(entry => entry.DotHave);
            _corpsIsChange = BtnSave.Active = false;
            SyncDeck();
            ShowCorpsCards();
            AlertManager.ShowMini(LangDicTeamEdit.corpsAlreadySave.value);
            callback?.Invoke();
        }, _ => AlertManager.ShowMini(LangDicCommon.saveWrong.value));
    }

    protected void AskAboutMissingCards(AlertBox.OnOk ignore, AlertBox.OnCancel fill) =>
        AlertManager.Show(LangDicTeamEdit.corpsLackCardCountTip.Format(MissingCards), ignore, fill,
            clickMaskCallBack: () => { }, LangDicTeamEdit.saveIgnoreLackCard.value, LangDicTeamEdit.fillCorpsAuto.value);

    protected void doWhenClose() => OnFinishiEdit(() =>
    {
        CardDataManager.SetCardNewTag(_newCardIdList, isNew: false, null);
        SceneObject.Active = false;
        SceneObject.Destroy();
        _callbackWhenClose?.Invoke(_needReLoad ? _corpsModel : null);
    });

    private void FillAndClose()
    {
        OnAutoAddCardClick();
        doWhenClose();
    }
}
