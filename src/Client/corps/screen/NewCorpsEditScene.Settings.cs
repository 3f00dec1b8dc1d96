using Setting = Arvenhold.Client.Corps.CorpsSettingCtrl.CurrentBtnType;

namespace Arvenhold.Client.Corps;

// What the settings dialog and the skill button do to the chosen deck.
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

    private static MessageMap RequestFor(CorpsModel deck) => new() { ["corpsId"] = ValueText.Of(deck.CorpsId) };

    private void Empty(CorpsModel deck)
    {
        deck.ClearCorpCard();
        Corps.cardInCurCorps = [];
        PutCardsAway();
        TeamListCtrl.RefreshItem(deck);
        RpcClient.For(this).RpcWait(CorpsSystem.Routes + "on_removeCardInCorps", RequestFor(deck), null, error =>
        {
            AlertManager.ShowMini(error);
            LoadCorpsInfo(null, null);
        });
    }

    private void Delete(CorpsModel deck)
    {
        if (_corpDic.Values.Count(each => each.CurrentRaceSimpleInfo.IsUnlock) <= 1)
        {
            AlertManager.ShowMini(LangDicCorps.atLeastCorp.value);
            return;
        }

        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_delete", RequestFor(deck), _ =>
        {
            _corpList.Remove(ValueText.Of(deck.CorpsId));
            _corpDic.Remove(ValueText.Of(deck.CorpsId));
            PutCardsAway();
            TeamListCtrl.OnCorpDelete();
        }, AlertManager.ShowMini);
    }

    private void ShowSetRaceSkill(string skillId)
    {
        if (Chosen is not { } deck)
            return;
        RaceSkillSetCtrl.GetRaceSkillSetDialog(AlertManager.Panel!)
            .ShowRaceSkillSet(skillId, deck.CurrentRaceSimpleInfo.TalentSkill, Store, null, isShowBG: true);

        void Store(string skillIdLv)
        {
            if (skillIdLv == deck.RaceSkillIdAndLv)
                return;
            var request = new MessageMap(RequestFor(deck)) { ["skillIdLv"] = skillIdLv };
            RpcClient.For(this).Rpc(CorpsSystem.Routes + "on_UpdateCorpRaceSkill", request, _ =>
            {
                deck.RaceSkillIdAndLv = skillIdLv;
                TeamListCtrl.RefreshItem(deck);
            }, AlertManager.ShowMini);
        }
    }
}
