/*
 * Lets the player create a room, pick one from a list or be seated in any free one. Each button
 * first checks the fee with OnGoto and needs RaceInfo, and does nothing while that is null.
 * Creating opens the room directly, joining opens the room list, and a fast join asks the server
 * for a room and enters it. All three pass on RoomReturnCallBack, through which a room's outcome
 * comes back to refresh the password button and the decks. Init must run first, since it makes the
 * password button.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The dialog before a battle of two against one. In place of a start button it has three ways into a room.</summary>
public sealed partial class LegendHall2V1BattleInfoSceneCtrl : StageBattleInfoSceneCtrl
{
    private const string TemplatePath = "BuildOut/SceneTemplates/LegendHall/LegendHall2V1BattleInfoScene";

    /// <summary>The labels of create, join and fast join.</summary>
    public Text[] UITextList = [];

    public SceneObject PasswordBtnParent = null!;

    private LegendHallInputPasswordBtnCtrl _passwordBtn = null!;

    public static LegendHall2V1BattleInfoSceneCtrl GetLegendHall2V1BattleInfoScene() =>
        LogicUtils.AddChild<LegendHall2V1BattleInfoSceneCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    public override void Init(Dictionary<string, object?> data)
    {
        base.Init(data);
        _passwordBtn = LegendHallInputPasswordBtnCtrl.GetInputPasswordBtn(PasswordBtnParent);
        _passwordBtn.Init(hadPassword: false, "", null);
    }

    /// <summary>A free battle needs no gold. Whether the legend is locked, the server says.</summary>
    public bool OnGoto()
    {
        // With no free battle left and a fee of 50, a player with 50 gold passes and one with 49
        // gets the notice.
        if (BattleLimitCount > 0 || Player.LocalPlayer.UserGoldCoin >= CostCoinCountForBattle)
            return true;
        AlertManager.ShowMini(LangDicCommon.goldNotEnough.value);
        return false;
    }

    public void ClickCreateRoom()
    {
        // The password is checked first, so a rejected one ends the click before the gold is
        // looked at.
        if (_passwordBtn.CheckPassword() && OnGoto() && RaceInfo is { } races)
        {
            // A new room has no id yet, hence the empty one, and the local player stands where a
            // joined room has its main player.
            LegendHall2V1RoomCtrl.LegendHall2V1Room().Init(Enter2V1RoomType.Create, "", StageBattleId, Battle.BattleName,
                Player.LocalPlayer.PlayerID, _passwordBtn.HadPassword, races, RoomReturnCallBack);
        }
    }

    public void ClickJoinRoom()
    {
        if (OnGoto() && RaceInfo is { } races)
        {
            LegendHall2V1RoomListCtrl.GetLegendHall2V1RoomPlayer(App.inst.defaultPanel)
                .Init(StageBattleId, Battle.BattleName, races, RoomReturnCallBack);
        }
    }

    /// <summary>
    /// The races are taken before the request is sent, so the reply can open the room without
    /// reading this dialog's decks again.
    /// </summary>
    public void ClickFastJoin()
    {
        if (!OnGoto() || RaceInfo is not { } races)
            return;
        var request = new MessageMap { ["battleId"] = StageBattleId };
        Joiner.Rpc(LegendHall2V1RoomCtrl.Routes + "on_fastJoinLegendHallRoom", request, reply =>
        {
            // The reply is either the bare refusal text or the room record itself, so the text
            // must be ruled out before the record is read.
            if (reply is NoRoom)
                AlertManager.ShowMini(LangDicLegendHall.noRoom.value);
            else
                EnterRoom(LegendHall2V1RoomData.GetDataBySeverRst(reply), races, Battle.BattleName, RoomReturnCallBack);
        }, AlertManager.ShowMini);
    }

    public void ClickBack() => HideDialog();

    /// <summary>The room has stored the deck that was chosen there, and perhaps edited, so the decks are read anew.</summary>
    public void RoomReturnCallBack(RoomReturn data)
    {
        // Rooms are joined on the player's behalf and not the dialog's, so the answer can come
        // when the dialog is already gone.
        if (this == null)
            return;
        // Null means that the room has nothing to say about a password, and the button keeps its
        // state.
        if (data.HadPass is { } hadPassword)
            _passwordBtn.Refresh(hadPassword);
        ShowCorps();
    }

    protected override void showStaticLabelText()
    {
        EnemyArmyTitleLabel.SetText(LangDicStageBattleInfo.enemygroup);
        OutPutAwardTip.SetText(LangDicStageBattleInfo.outPutPossible);
        LatterBtnLabel.SetText(LangDicStageBattleInfo.latterbattle);
        // The template must supply at least three labels in this order, as they are reached by
        // index.
        UITextList[0].SetText(LangDicStageBattleInfo.createRoom);
        UITextList[1].SetText(LangDicStageBattleInfo.joinRoom);
        UITextList[2].SetText(LangDicStageBattleInfo.fastJoin);
    }

    protected override void showStaticImg() => ZrResourcesHelper.LoadSpriteToImage(FastestPassImg, "UI", "FastestBtn2");

    protected override void showBattleCountAndCostCoin()
    {
        // The free battles and the fee are shown together or not at all: if either is NotShown,
        // both are hidden.
        BattleCount.SceneObject.Active = CostCoinContainer.Active =
            BattleLimitCount != NotShown && CostCoinCountForBattle != NotShown;
        BattleCount.SetText(LangDicStageBattleInfo.freeBattleCount.Format(BattleLimitCount));
        CostCoinLabel.SetText(ValueText.Of(CostCoinCountForBattle));
    }
}
