/*
 * Shows a seat's deck and lets the local player change and confirm it in their turn. The row
 * selected in CorpList and _currentCorpData must stay in step, so each change of deck goes through
 * Show. OnRowClicked reports a local choice through the callback, while updateFriendCorpData takes
 * in one made elsewhere. updateHandleCorpState opens and closes the turn, and ClickConfirmCorp
 * closes it before it tells the server.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A seat's deck for the next battle. The local player may choose and confirm another while it is their turn.</summary>
public sealed class KGRoomPlayerCorpCtrl : SeatDeckPanel
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Room/KGCorpInfo";

    public SceneObject EditBtn = null!;
    public Button ConfirmBtn = null!;
    public Text CorpStateText = null!;

    private PlayerSimpleData _playerData = null!;
    private List<SimpleCorpData> _corps = [];
    private SimpleCorpData _currentCorpData = null!;
    private ZrCallBackString? _syncSelectedCorpCallBack;
    private string _roomId = "";
    /// <summary>
    /// The step of the latest turn, sent along with the confirmation; -1 until
    /// updateHandleCorpState brings one.
    /// </summary>
    private int _step = -1;
    private KGTeamEditCtrl? _editor;

    public static KGRoomPlayerCorpCtrl GetKGRoomPlayerCorp(SceneObject parent) =>
        LogicUtils.AddChild<KGRoomPlayerCorpCtrl>(parent, TemplatePath)!;

    /// <param name="corps">The first is shown.</param>
    public void Init(PlayerSimpleData playerData, List<SimpleCorpData> corps, ZrCallBackString? syncSelectedCorpCallBack,
        string roomId)
    {
        _playerData = playerData;
        _corps = corps;
        _syncSelectedCorpCallBack = syncSelectedCorpCallBack;
        _roomId = roomId;
        // The rows keep the order of the decks, so a row's number is also the index into _corps,
        // both here and in OnRowClicked.
        CorpList.InitDropDownList(corps.ConvertAll(RowOf), 0, OnRowClicked);
        CorpList.SetCantClickTip(LangDicKnockoutGame.cantChangeCorp.value);
        EditBtn.Active = playerData.Pid == Player.LocalPlayer.PlayerID;
        CorpStateText.SetText(LangDicKnockoutGame.roomCorpComfirm);
        // The panel starts locked, and passing _step back leaves the known step as it is.
        updateHandleCorpState(false, _step);
        // Needs at least one deck. Editing and the detail page rely on the current deck that this
        // sets.
        Show(corps[0]);
    }

    public SimpleCorpData GetCurrentCorpData() => _currentCorpData;

    /// <summary>Only the local player's own list is ever opened.</summary>
    public void updateHandleCorpState(bool state, int step)
    {
        ConfirmBtn.Interactable = state;
        _step = step;
        CorpList.SetCanClick(state);
        // Closing a turn leaves the text alone, so "confirmed" stays readable until the next turn
        // opens and resets it.
        if (!state)
            return;
        CorpStateText.SetText(LangDicKnockoutGame.roomCorpComfirm);

        // The clock runs behind the editor, which keeps its changes.
        if (_editor.OrNull() is not { } editor)
            return;
        editor.SceneObject.Destroy();
        AlertManager.ShowMini(LangDicKnockoutGame.yourTurnTip.value);
    }

    public void updateFriendCorpData(string corpId)
    {
        // A deck that is not among the seat's own changes nothing.
        int row = _corps.FindIndex(deck => deck.CorpId == corpId);
        if (row < 0)
            return;
        CorpList.UpdateCurrentSelectItem(row);
        Show(_corps[row]);
    }

    public void showComfirmCorpText() => CorpStateText.SetText(LangDicKnockoutGame.roomCorpComfirmed);

    public void ClickConfirmCorp()
    {
        if (!CorpList.CanClick)
            return;
        // Locked before the request goes out, so that a second click stops at the check above and
        // sends no second confirmation.
        updateHandleCorpState(false, _step);
        showComfirmCorpText();
        RpcClient.inst.RpcWithoutBack(KnockoutGameSceneCtrl.Routes + "on_comfirmSelectedCorp",
            new MessageMap(KGRoomDoor.Naming(_roomId)) { ["step"] = _step, ["point"] = RpcClient.inst.MainServerTime });
    }

    public void ClickEditBtn() => RpcClient.For(this).Once().RpcWait(KnockoutGameSceneCtrl.Routes + "on_editCorpInKGRoom",
        new MessageMap { ["corpId"] = _currentCorpData.CorpId }, reply => OpenEditor(new(reply)), AlertManager.ShowMini);

    public void ShowFriendCorp() => PlayerCorpDetailCtrl.GetPlayerCorpDetailPage().Show(_playerData, _currentCorpData);

    private void OpenEditor(RecordReader reply)
    {
        var deck = ReadDeck(reply, "corpCardsData");
        // Kept so that updateHandleCorpState can close the editor when the player's turn begins.
        _editor =
            KGTeamEditCtrl.CreatTeamEditUI(deck, deck.Cards, CorpsRuleData.GetDataFromRst(reply.Required("ruleData"))!, null,
            isCreateKGCorps: false, isEditKGCorp: true, reply.List("allCardsData"));
    }

    private void OnRowClicked(object? row)
    {
        // Show comes first, because the callback is given the id of the deck that it makes
        // current.
        Show(_corps[(int)row!]);
        _syncSelectedCorpCallBack?.Invoke(_currentCorpData.CorpId);
    }

    private void Show(SimpleCorpData deck)
    {
        _currentCorpData = deck;
        ShowSkillOf(deck);
    }
}
