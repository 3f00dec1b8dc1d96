/*
 * Leads through the choice of people and skill to the choice of flag, keeping the current values
 * in fields that the two pages update by callback. The server's reply sets the starting values and
 * decides, with the screen's parameter, which page opens. Each save sends the whole choice
 * together with the step to go to. Confirming a people moves on at once, while a match opens only
 * after the server says that the draft is open.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;
using static Arvenhold.Client.Modes.ConstructionMatchScene;

namespace Arvenhold.Client.Modes;

/// <summary>
/// A draft's choice of people and skill, and then of flag. Leaving either page saves what it shows and leads to the hub.
/// </summary>
public sealed class ConstructionRaceAndFlag : ZrBaseScene
{
    private const string DefaultFlag = "80001";

    private List<RaceSimpleInfo> _raceInfoList = [];
    private List<string> _flagList = [];
    private string _stageBattleId = StageBattleId, _choosedFlagId = DefaultFlag, _currentSelectSkill = "";
    private int _choosedRaceId;
    /// <summary>
    /// Set when the flag page opens, not when a flag is clicked. It decides which step a return
    /// saves.
    /// </summary>
    private bool _isChoosedFlag;
    private ConstructionChooseRaceCtrl? _racePage;

    public override void OnSceneCreated()
    {
        var param = sceneData.objParam as MessageMap;
        _stageBattleId = param.TryGetValue<string>("stagebattleid", StageBattleId);
        // A missing parameter, or one of another type, opens the page of the peoples.
        ConsmatchStart(isShowChooseFlag: param?.ContainsKey("currentStep") == true);
    }

    public void ConsmatchStart(bool isShowChooseFlag) => RpcClient.For(this).Rpc(
        "main.logic_gouzhu_raceflag.on_enterConsRaceFlag", null,
        reply => InitData(new RecordReader(reply), isShowChooseFlag), Failures.TellAndLog);

    public override void OnSceneWillReturn(ZrCallBackBool allow)
    {
        allow(false);
        // From the flag page the run goes on to the battles; from the peoples' page, after a
        // question, to the flag. Before either page exists there is nothing to save.
        if (_isChoosedFlag)
            SaveAndLeave(Step.InGame);
        else if (_racePage != null)
            AlertManager.ShowModal(LangDicRaceFlag.needChooseFlag.value, () => SaveAndLeave(Step.Flag));
        else
            GoToHub();

        // A choice that cannot be saved must not keep the player here. The hub shows what the server has.
        void SaveAndLeave(Step step) => UpdateRaceAndFlagToSever(step, _ => GoToHub(), failed: GoToHub);

        void GoToHub() => Scenes.Open(Scenes.ConstructionMatchScene, new MessageMap { ["stagebattleid"] = _stageBattleId });
    }

    private void InitData(RecordReader reply, bool isShowChooseFlag)
    {
        // Ordered as text, character by character, so "10" would come before "9".
        _flagList = [.. reply.List("flagIdList").Select(id => ValueText.Of(id)).Order(StringComparer.Ordinal)];
        _raceInfoList = [.. reply.List("raceDataList").Select(RaceSimpleInfo.ReadLent).OrderBy(people => people.Race)];
        // The peoples' page starts at index 0, so a reply without any people is refused here.
        if (_raceInfoList.Count == 0)
            throw new FormatException("\"raceDataList\" is empty.");
        _choosedRaceId = reply.Int("currentRace", 0);
        _currentSelectSkill = reply.Text("currentSkill", "");
        // A missing flag and the server's sign for no flag both become the default one.
        _choosedFlagId = reply.Text("currentFlag", DefaultFlag) is not ConstructionRun.NoFlag and var flag ? flag : DefaultFlag;

        // The flag page needs the saved people's data. If the list lacks that people, the choice
        // starts from the peoples even when the flag was asked for.
        if (isShowChooseFlag && _raceInfoList.Exists(people => (int)people.Race == _choosedRaceId))
            ShowChooseFlag();
        else
            _racePage = ConstructionChooseRaceCtrl.GetChooseRacePage(SceneObject, _raceInfoList, ConfirmRace, UpdateCurrentRace);
    }

    private void UpdateCurrentRace(int race, string skill)
    {
        _choosedRaceId = race;
        _currentSelectSkill = skill;
    }

    private void ConfirmRace()
    {
        // The page changes without waiting for the reply. A failure is only told, and the next
        // save sends people and skill again.
        UpdateRaceAndFlagToSever(Step.Flag, null);
        ShowChooseFlag();
        _racePage!.SceneObject.Active = false;
    }

    private void ShowChooseFlag()
    {
        _isChoosedFlag = true;
        ConstructionChooseFlagCtrl.GetChooseFlagPage(
            SceneObject, _raceInfoList.Find(people => (int)people.Race == _choosedRaceId),
            _flagList, id => _choosedFlagId = id, OnBtnClickStartMatch);
    }

    /// <summary>
    /// The flag page stays when the draft is closed or the save fails, so the player can press
    /// again.
    /// </summary>
    private void OnBtnClickStartMatch() => UpdateRaceAndFlagToSever(Step.InGame, isOpen =>
    {
        if (isOpen)
            OpenMatch(_stageBattleId, isFromRaceScene: true);
    });

    /// <param name="saved">Hears whether the draft is open. The step to the battles is sent one at a time.</param>
    private void UpdateRaceAndFlagToSever(Step newStep, ZrCallBackBool? saved, Action? failed = null)
    {
        var choice = new MessageMap
        {
            ["currentFlag"] = _choosedFlagId, ["currentRace"] = ValueText.Of(_choosedRaceId),
            ["currentRaceSkill"] = _currentSelectSkill, ["currentStep"] = (int)newStep,
        };
        var calls = newStep == Step.InGame ? RpcClient.For(this).Once() : RpcClient.For(this);
        calls.Rpc(Routes + "on_updateRaceAndFlag", choice, reply =>
        {
            bool isOpen = new RecordReader(reply).Text("isOpen", "") == "1";
            // Runs for a closed draft too, so a player who is leaving still reaches the hub.
            saved?.Invoke(isOpen);
            if (!isOpen)
                AlertManager.ShowMini(LangDicConsMatch.construcFieldNotOpen.value);
        }, error =>
        {
            Failures.TellAndLog(error);
            failed?.Invoke();
        });
    }
}
