/*
 * Draws one seat and passes its events between the deck panel and the room. Init keeps the
 * callbacks and then calls Refresh, which can be called again whenever the occupant changes and
 * builds a new deck panel each time. The current data object belongs to the caller and is written
 * to: its SelectCorpId follows both local choices and pushed ones. A local choice goes up through
 * OnDeckChosen, and a refusal comes back down the same way.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One seat of a room. Without a player it is the empty one.</summary>
public sealed class LegendHall2V1RoomPlayerData
{
    public PlayerSimpleData? PlayerData;
    /// <summary>
    /// Null means no deck panel is made, even with a player in the seat.
    /// </summary>
    public List<string>? CorpIdList;

    /// <summary>The decks of the whole room, by id.</summary>
    public Dictionary<string, SimpleCorpData> PlayerCorpData = [];

    public Dictionary<CardRace, RaceSimpleInfo> RaceDic = [];
    public string SelectCorpId = "";
    public bool IsMainPlayer;
}

/// <summary>A seat's panel, 624 x 560: who sits there, whether they lead the room and are ready, and with which deck.</summary>
public sealed class LegendHall2V1RoomPlayerCtrl : SeatPanel
{
    private const string TemplatePath = "BuildOut/SceneTemplates/LegendHall/Room/RoomPlayer";

    public SceneObject MainPlayerAccess = null!, ReadyUI = null!;

    private string _stageBattleId = "";
    private LegendHall2V1RoomPlayerData _currentData = new();
    private LegendHall2V1RoomPlayerCorpCtrl? _playerCorp;
    private ZrCallBackVoid? _clickSetMainBtn, _clickClearOutBtn;
    private Action<string, ZrCallBackString>? _updateCorp;
    private Action<MessageMap, ZrCallBackString>? _updateCorpSkill;

    /// <summary>Null for an empty seat.</summary>
    public string? Pid => _currentData.PlayerData?.Pid;

    public static LegendHall2V1RoomPlayerCtrl GetLegendHall2V1RoomPlayer(SceneObject parent) =>
        LogicUtils.AddChild<LegendHall2V1RoomPlayerCtrl>(parent, TemplatePath)!;

    public void Init(string stageBattleId, LegendHall2V1RoomPlayerData data, ZrCallBackVoid? clickSetMainBtn,
        ZrCallBackVoid? clickClearOutBtn, Action<string, ZrCallBackString>? updateCorp,
        Action<MessageMap, ZrCallBackString>? updateCorpSkill)
    {
        _stageBattleId = stageBattleId;
        _clickSetMainBtn = clickSetMainBtn;
        _clickClearOutBtn = clickClearOutBtn;
        _updateCorp = updateCorp;
        _updateCorpSkill = updateCorpSkill;
        Refresh(data);
    }

    /// <summary>The ready mark stays as it is.</summary>
    public void Refresh(LegendHall2V1RoomPlayerData data)
    {
        _currentData = data;
        // The old panel is tied to the former player and deck list, so it goes first. Clearing the
        // field lets later updates pass over a seat without a panel instead of reaching a
        // destroyed one.
        _playerCorp?.SceneObject.Destroy();
        _playerCorp = null;

        var player = data.PlayerData;
        ShowPlayer(player, data.IsMainPlayer);
        // Shown only for somebody else who does not lead: an empty seat, the leader's and the
        // local player's own go without.
        MainPlayerAccess.Active = player != null && !data.IsMainPlayer && player.Pid != Player.LocalPlayer.PlayerID;
        if (player == null || data.CorpIdList == null)
            return;
        _playerCorp = LegendHall2V1RoomPlayerCorpCtrl.GetLegendHall2V1RoomPlayerCorp(CorpInfoParent);
        // Deck choices pass through OnDeckChosen so that the seat's data can follow them. Skill
        // choices go straight to the owner, since the panel writes them into the deck object
        // itself.
        _playerCorp.Init(
            player, _stageBattleId, data.SelectCorpId, data.CorpIdList, data.PlayerCorpData, OnDeckChosen, _updateCorpSkill);
    }

    public LegendHall2V1RoomPlayerData GetCurrentPlayerData() => _currentData;

    public SimpleCorpData? GetCurrentCorpInfo() => _playerCorp?.GetCurrentCorpData();

    /// <summary>The other member's pushed choice.</summary>
    public void UpdateCurrentCorp(string corpsId)
    {
        // The data is set even without a panel, so that a later Refresh with the same object shows
        // this deck.
        _currentData.SelectCorpId = corpsId;
        _playerCorp?.UpdateCurrentCorp(corpsId);
    }

    /// <inheritdoc cref="UpdateCurrentCorp"/>
    public void UpdateCurrentCorpSkill(string corpsId, string skillId, string skillIdLv) =>
        _playerCorp?.UpdateCurrentCorpSkill(corpsId, skillId, skillIdLv);

    public void ShowReady(bool isReady) => ReadyUI.Active = isReady;

    public void ClickSetMain() => _clickSetMainBtn?.Invoke();

    public void ClickClearOut() => _clickClearOutBtn?.Invoke();

    private void OnDeckChosen(string corpsId, ZrCallBackString onRefused)
    {
        // The data object is captured because Refresh may put another one in the seat before the
        // answer comes. A refusal then restores the object the choice was made on, and onRefused
        // lets the panel undo its own display.
        var (data, former) = (_currentData, _currentData.SelectCorpId);
        data.SelectCorpId = corpsId;
        _updateCorp?.Invoke(corpsId, error =>
        {
            data.SelectCorpId = former;
            onRefused(error);
        });
    }
}
