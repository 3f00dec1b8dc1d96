/*
 * Applies the outcome of the settings dialog to the chosen deck. Name, flag and skill go to
 * TeamListCtrl, which updates the model it shares with this screen. Emptying shows its result
 * before the server answers and reloads the list on an error, whereas deleting changes nothing
 * until the server has agreed.
 */
using Setting = Arvenhold.Client.Corps.CorpsSettingCtrl.CurrentBtnType;

namespace Arvenhold.Client.Corps;

// What the settings dialog does to the chosen deck.
public sealed partial class NewCorpsEditScene
{
    /// <summary>The dialog has stored name, flag and skill itself; emptying and deleting it has only asked about.</summary>
    private void CorpSettingCallBack(Setting type, object? data)
    {
        if (Chosen is not { } deck)
            return;
        switch (type)
        {
            case Setting.Rename: TeamListCtrl.Rename(ValueText.Of(data)); break;
            case Setting.Flag: TeamListCtrl.RefreshFlag(ValueText.Of(data)); break;
            case Setting.Skill: TeamListCtrl.RefreshSkill(ValueText.Of(data)); break;
            case Setting.Clear: Empty(deck); break;
            case Setting.Delete: Delete(deck); break;
        }
    }

    private void Empty(CorpsModel deck)
    {
        ShowEmptied(deck);
        RpcClient.For(this).RpcWait(CorpsSystem.Routes + "on_removeCardInCorps", RequestFor(deck), null, error =>
        {
            AlertManager.ShowMini(error);
            LoadCorpsInfo(null, null);
        });
    }

    private void Delete(CorpsModel deck)
    {
        // With two unlocked decks one may go; with one left the request is refused, however many
        // locked decks there are.
        if (_corpDic.Values.Count(each => each.CurrentRaceSimpleInfo.IsUnlock) <= 1)
        {
            AlertManager.ShowMini(LangDicCorps.atLeastCorp.value);
            return;
        }

        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_delete", RequestFor(deck), _ =>
        {
            // Both collections must drop the deck before OnCorpDelete, which chooses another deck
            // and so calls back into OnCorpSelect.
            _corpList.Remove(ValueText.Of(deck.CorpsId));
            _corpDic.Remove(ValueText.Of(deck.CorpsId));
            PutCardsAway();
            TeamListCtrl.OnCorpDelete();
        }, AlertManager.ShowMini);
    }
}
