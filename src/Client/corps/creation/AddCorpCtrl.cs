using Arvenhold.Client.Players;

namespace Arvenhold.Client.Corps;

/// <summary>Creates a deck: its people, its skill and its name.</summary>
public sealed class AddCorpCtrl : RaceSheetDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/AddCorp";

    public AddCorpRaceItemManager RaceItemManager = null!;
    public Button ConfirmBtn = null!;

    private List<RaceSimpleInfo> _raceInfoList = [];
    private CorpsRuleData _corpsRule = null!;
    private int _newCorpDefaultIndex;
    private ZrCallBackobject? _createSuccessCaback;

    protected override string FallbackName => LangDicCorps.corp.value + ValueText.Of(_newCorpDefaultIndex);

    public static AddCorpCtrl GetAddCorpDialog() =>
        LogicUtils.AddChild<AddCorpCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;

    /// <summary>The people that a pending guide to the deck screen is about, or else the first.</summary>
    public static int SetStartIdx() =>
        Player.LocalPlayer.PlayerSpecialGuideId != PlayerModel.NoSpecialGuide
        && Cookie.GetPrivate("SpecialGuideScene")?.Split('_') is ["0", var race, ..]
        && int.TryParse(race, out int start) ? start : 0;

    /// <param name="currentCardCount">How many decks the player has.</param>
    /// <param name="createSuccessCaback">Gets the new <see cref="CorpsModel"/>.</param>
    public void Show(CorpsRuleData corpsRule, int currentCardCount, int currentRace, ZrCallBackobject? createSuccessCaback)
    {
        _corpsRule = corpsRule;
        _newCorpDefaultIndex = currentCardCount + 1;
        _createSuccessCaback = createSuccessCaback;
        Open(FallbackName);
        RpcClient.For(this).Once(ConfirmBtn).Rpc(CorpsSystem.Routes + "on_getRaceSimpleInfo", null, reply =>
        {
            _raceInfoList = [.. CorpsSystem.GetInstance().GetRaceSimpleInfo(reply).OrderBy(people => people.Race)];
            int start = Math.Max(0, _raceInfoList.FindIndex(people => (int)people.Race == currentRace));
            RaceItemManager.ShowRaceItem(_raceInfoList, start, race => ShowPeople(PeopleOf(race)));
        }, AlertManager.ShowMini);
    }

    public void CreateCorp()
    {
        if (_raceInfoList.Count == 0)
            return;
        if (!PeopleOf(RaceItemManager.CurrentRace).IsUnlock || ChosenSkill == null)
        {
            AlertManager.ShowMini(LangDicCorps.addCorpRaceLock.value);
            return;
        }

        var request = new MessageMap
        {
            ["corpsName"] = DeckName,
            ["corpsType"] = _corpsRule.Id,
            ["corpsRace"] = RaceItemManager.CurrentRace,
            ["raceTalentSkill"] = ChosenSkill,
        };
        RpcClient.For(this).Once(ConfirmBtn).RpcWait(CorpsSystem.Routes + "on_create", request, reply =>
        {
            var deck = reply is MessageMap ? new CorpsModel(reply) : null;
            HideDialog();
            if (deck == null)
                return;
            deck.CurrentRaceSimpleInfo = PeopleOf((int)deck.BaseRace);
            _createSuccessCaback?.Invoke(deck);
        }, _ => AlertManager.ShowMini(LangDicCorps.corpsCreateFail.value));
    }

    private RaceSimpleInfo PeopleOf(int race) => _raceInfoList.Find(people => (int)people.Race == race);
}
