/*
 * Shows one player's deck list with the chosen deck's skill, and lets the local player change
 * them. Init must come first, as IsOwn and the click handlers read what it stores. A local change
 * is shown at once, then handed to the owner's callback, and taken back if that reports an error.
 * Changes by the other member come in through the two Update methods, which call no callback. The
 * deck objects are those of the caller's dictionary, so a new skill or name is seen there too.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>
/// A player's chosen deck and its skill, 560 x 96. On the local player's panel both can be changed and the deck edited;
/// storing a choice is the owner's business. The ranked screen has one too.
/// </summary>
public sealed class LegendHall2V1RoomPlayerCorpCtrl : SeatDeckPanel
{
    private const string TemplatePath = "BuildOut/SceneTemplates/LegendHall/Room/CorpInfo";

    public Image EditBtnIcon = null!;

    private string _stageBattleId = "";
    private PlayerSimpleData _playerData = null!;
    private SimpleCorpData? _currentCorpData;
    private List<string> _corpIdList = [];
    private Dictionary<string, SimpleCorpData> _playerCorpData = [];
    private Action<string, ZrCallBackString>? _updateCorp;
    private Action<MessageMap, ZrCallBackString>? _updateCorpSkill;

    private bool IsOwn => _playerData.Pid == Player.LocalPlayer.PlayerID;

    public static LegendHall2V1RoomPlayerCorpCtrl GetLegendHall2V1RoomPlayerCorp(SceneObject parent) =>
        LogicUtils.AddChild<LegendHall2V1RoomPlayerCorpCtrl>(parent, TemplatePath)!;

    /// <param name="stageBattleId">Its record must be cached: the editor takes the deck rule from it.</param>
    /// <param name="updateCorp">Stores the deck of that id as chosen, and passes the error on if that fails.</param>
    /// <param name="updateCorpSkill">The same for a skill: a map of "corpsId", "skillIdLv" and "skillId".</param>
    public void Init(PlayerSimpleData playerData, string stageBattleId, string selectCorpId, List<string> corpIdList,
        Dictionary<string, SimpleCorpData> playerCorpData, Action<string, ZrCallBackString>? updateCorp,
        Action<MessageMap, ZrCallBackString>? updateCorpSkill)
    {
        _playerData = playerData;
        _stageBattleId = stageBattleId;
        _playerCorpData = playerCorpData;
        _updateCorp = updateCorp;
        _updateCorpSkill = updateCorpSkill;
        // Ids without a known deck are dropped, so the row lookup below cannot fail. Rows and ids
        // then share one order, which OnRowClicked needs to turn a row index back into an id.
        _corpIdList = corpIdList.FindAll(playerCorpData.ContainsKey);
        // An id that is not among the decks leaves no current deck: the skill is hidden and the
        // list gets index -1.
        Choose(selectCorpId);
        CorpList.InitDropDownList(
            _corpIdList.ConvertAll(id => RowOf(playerCorpData[id])), _corpIdList.IndexOf(selectCorpId), OnRowClicked);
        CorpList.SetCanClick(IsOwn);
        CorpList.DropDownBtn.SceneObject.Get<Button>()!.Enabled = IsOwn;
        ZrResourcesHelper.LoadSpriteToImage(EditBtnIcon, Atlas, IsOwn ? "Refresh_2" : "seeicon");
    }

    public SimpleCorpData? GetCurrentCorpData() => _currentCorpData;

    /// <summary>The other member has chosen a deck.</summary>
    public void UpdateCurrentCorp(string corpsId)
    {
        CorpList.UpdateCurrentSelectItem(_corpIdList.IndexOf(corpsId));
        Choose(corpsId);
    }

    /// <param name="skillId">Not needed: it is the head of <paramref name="skillIdLv"/>.</param>
    public void UpdateCurrentCorpSkill(string corpsId, string skillId, string skillIdLv)
    {
        // The level text is written into the shared deck object, and an unknown id changes
        // nothing. The icon drawn next is that of the current deck, whichever deck was changed.
        _playerCorpData.GetValueOrDefault(corpsId)?.SkllAndLevel = skillIdLv;
        ShowSkill();
    }

    public void ClickRaceSkillBtn()
    {
        if (IsOwn && _currentCorpData is { RaceInfo.TalentSkill: { } skills } deck)
            RaceSkillSetCtrl.GetRaceSkillSetDialog(AlertManager.Panel!)
                .ShowRaceSkillSet(deck.Skll, skills, OnSkillChosen, null, isShowBG: true);
    }

    public void ClickEditBtn()
    {
        if (_currentCorpData is not { } deck)
            return;
        if (!IsOwn)
        {
            PlayerCorpDetailCtrl.GetPlayerCorpDetailPage().Show(_playerData, deck);
            return;
        }

        // The lookup throws if the record is not cached. Only the own deck gets this far, so
        // viewing another player's deck does not need it.
        var rule = StageBattleSystem.GetInstance().DicStageBattleInfo[_stageBattleId].CorpRule!;
        // The deck is captured at the click, so a finished edit renames that deck even if another
        // has been chosen meanwhile.
        RpcClient.For(this).Once().RpcWait("main.logic_rank_list.on_getPlayerCorpDetail",
            new MessageMap { ["corpsType"] = rule.Id, ["selectedCorpsId"] = deck.CorpId },
            reply => TeamEditCtrl.CreatTeamEditUI(
                ReadDeck(new RecordReader(reply), "cardsData"), null, rule, edited => OnEdited(deck, edited)),
            AlertManager.ShowMini);
    }

    private void Choose(string corpsId)
    {
        _currentCorpData = _playerCorpData.GetValueOrDefault(corpsId);
        ShowSkill();
    }

    private void ShowSkill() => ShowSkillOf(_currentCorpData);

    private void OnRowClicked(object? index)
    {
        if (!IsOwn)
        {
            Log.Info("pid不相等");
            return;
        }

        // The former deck has to be taken before Choose replaces it, or there would be nothing to
        // return to.
        var (corpsId, former) = (_corpIdList[(int)index!], _currentCorpData);
        Choose(corpsId);
        _updateCorp?.Invoke(corpsId, error =>
        {
            AlertManager.ShowMini(error);
            // An error may come late. If the player went from A to B and then to C, the refusal of
            // B must not pull the list away from C, so only a deck still shown is undone. Without
            // a former deck the choice stays.
            if (!IsDestroyed && former != null && _currentCorpData?.CorpId == corpsId)
                UpdateCurrentCorp(former.CorpId);
        });
    }

    private void OnSkillChosen(string skillIdLv)
    {
        string skillId = RaceTalentSkillInfo.IdOf(skillIdLv);
        // Skills are compared by id alone, so choosing the same skill stores nothing, even if the
        // level in the text differs.
        if (IsDestroyed || _currentCorpData is not { } deck || skillId == deck.Skll)
            return;
        string former = deck.SkllAndLevel;
        UpdateCurrentCorpSkill(deck.CorpId, skillId, skillIdLv);
        var choice = new MessageMap { ["corpsId"] = deck.CorpId, ["skillIdLv"] = skillIdLv, ["skillId"] = skillId };
        _updateCorpSkill?.Invoke(choice, error =>
        {
            AlertManager.ShowMini(error);
            // The undo is for the captured deck, not the current one, and only while it still has
            // the refused skill. A later choice of another skill is left alone.
            if (!IsDestroyed && deck.SkllAndLevel == skillIdLv)
                UpdateCurrentCorpSkill(deck.CorpId, RaceTalentSkillInfo.IdOf(former), former);
        });
    }

    private void OnEdited(SimpleCorpData deck, object? edited)
    {
        // Anything but a deck model from the editor changes nothing. Otherwise the new name goes
        // into the shared deck, and its row is replaced in place.
        if (IsDestroyed || edited is not CorpsModel model)
            return;
        deck.Name = model.CorpsName;
        CorpList.RefreshDropDownList(RowOf(deck), _corpIdList.IndexOf(deck.CorpId));
    }
}
