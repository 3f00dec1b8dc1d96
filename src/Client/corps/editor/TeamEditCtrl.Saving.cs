using Arvenhold.Client.Cards;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

// Saving, renaming and closing. The editor never closes on a change that the server has not taken, unless the player says so.
public partial class TeamEditCtrl
{
    /// <summary>Where the deck is stored. Different routes have decks of the same id.</summary>
    protected virtual string SaveRoute => CorpsSystem.Routes + "on_save";

    /// <summary>Storing the deck does nothing else, so it needs no word from the player.</summary>
    protected virtual bool IsSavedQuietly => MissingCards <= 0;

    protected bool CanBeFilled => IsLoaded && MissingCards > 0 && _corpsModel.TotalCount < Corps.GetCardCountInList(StackCards!);

    // A logout takes the editor away too, and the next to log in may be somebody else.
    private (string, string, string) KeptChangesKey =>
        (Player.ForceGetLocalPlayer().PlayerID, SaveRoute, ValueText.Of(_corpsModel.CorpsId));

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
        if (!DeckNames.Accept(name))
            return;
        var request = new MessageMap { ["corpsId"] = _corpsModel.CorpsId, ["name"] = name };
        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_updateCorpNameInfo", request, _ =>
        {
            _corpsModel.CorpsName = name;
            _changes.NoteName();
            TxtTeamName.SetText(name);
        }, _ => AlertManager.ShowMini(LangDicTeamEdit.serverConnectError.value));
    }

    /// <summary>Saves the owned part of the deck if it has changed. Calls back unless that fails.</summary>
    public void OnFinishiEdit(ZrCallBackVoid? callback)
    {
        if (!_changes.CorpsIsChange)
        {
            callback?.Invoke();
            return;
        }

        RpcClient.For(this).Once().RpcWait(SaveRoute, SaveRequest(), reply =>
        {
            var saved = _corpsModel;
            _deck.Model = new CorpsModel(reply) { CurrentRaceSimpleInfo = saved.CurrentRaceSimpleInfo };
            LaySaved(saved.Cards);
            ShowSaveButton();
            ShowCorpsCards();
            AlertManager.ShowMini(LangDicTeamEdit.corpsAlreadySave.value);
            callback?.Invoke();
        }, _ => TellOfFailedSave(callback));
    }

    protected virtual MessageMap SaveRequest() => _corpsModel.SaveRequest();

    protected void Leave()
    {
        _changes.Settle();
        SceneObject.Active = false;
        SceneObject.Destroy();
    }

    /// <summary>
    /// A battle or another screen has taken the editor away. A full deck is stored; any other waits until it is edited again.
    /// </summary>
    private void KeepChanges()
    {
        if (!_changes.CorpsIsChange || !IsLoaded)
            return;
        var kept = Corps.KeptChanges;
        var key = KeptChangesKey;
        var changes = new KeptDeck(_corpsModel.Cards, _changes.SavedCards);
        if (IsSavedQuietly)
            RpcClient.inst.Rpc(SaveRoute, SaveRequest(), null, _ => kept[key] = changes);
        else
            kept[key] = changes;
    }

    private void TakeUpKeptChanges()
    {
        if (!Corps.KeptChanges.Remove(KeptChangesKey, out var changes) || !changes.Fits(_changes.SavedCards))
            return;
        ShowCards(changes.Cards.ConvertAll(entry => DeckSummary.WithCount(entry.CM, entry.Count)));
        AlertManager.ShowMini(LangDicTeamEdit.editsKeptTip.value);
    }

    /// <param name="close">What a save would have been followed by; null if the editor was to stay open.</param>
    /// <param name="reason">A sentence of the server's, in place of the advice to try again.</param>
    protected void TellOfFailedSave(ZrCallBackVoid? close, string? reason = null)
    {
        if (close == null || !_changes.HasSaveFailed)
        {
            AlertManager.ShowMini(reason ?? LangDicCommon.saveWrong.value);
            _changes.NoteFailedSave();
            return;
        }

        AlertManager.Show(LangDicTeamEdit.leaveUnsavedTip.value, () =>
        {
            if (this == null)
                return;
            _deck.Lay(_changes.SavedCards);
            _corpsModel.ConstructCardListInfo();
            close();
        }, null, btnOkLabel: LangDicTeamEdit.leaveUnsaved.value);
    }

    protected void AskAboutMissingCards(AlertBox.OnOk ignore, AlertBox.OnCancel fill) =>
        AlertManager.Show(LangDicTeamEdit.corpsLackCardCountTip.Format(MissingCards), ignore, fill,
            clickMaskCallBack: () => { }, LangDicTeamEdit.saveIgnoreLackCard.value, LangDicTeamEdit.fillCorpsAuto.value);

    protected void doWhenClose() => OnFinishiEdit(() =>
    {
        CardDataManager.SetCardNewTag(_newCardIdList, isNew: false, null);
        Leave();
        _callbackWhenClose?.Invoke(_changes.NeedReLoad ? _corpsModel : null);
    });

    private void FillAndClose()
    {
        OnAutoAddCardClick();
        doWhenClose();
    }
}
