/*
 * Keeps a spectator's view of the room in step with the room's messages. AfterInitRoomData sets
 * the button that leads into a running battle and makes the bullet screen once; after that
 * OnGetMsg passes each message to the side, button or counter it concerns. The way into a battle
 * goes through a server request, and Watch checks the reply before it opens anything, as the
 * battle may be over by then.
 */
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>The room as a spectator sees it: the seats, the spectators' comments, and the way into a running battle.</summary>
public sealed class KGRoomForAudienceCtrl : KGRoomBaseCtrl
{
    public SceneObject EnterLiveBtn = null!, BulletScreenParent = null!;
    public Text AudienceCount = null!;

    private BulletScreenCtrl? _bulletScreenCtrl;

    public void OnClickEnterLive() =>
        RpcClient.For(this).Once().RpcWait(KnockoutGameSceneCtrl.Routes + "on_enterLiveBattle", Naming, Watch, OnLiveRefused);

    protected override void AfterInitRoomData(bool isInBattle)
    {
        // Set before the early return, so that a repeated call still updates the button while the
        // bullet screen is made only once.
        EnterLiveBtn.Active = isInBattle;
        if (_bulletScreenCtrl != null)
            return;
        _bulletScreenCtrl = BulletScreenCtrl.GetBulletScreen(BulletScreenParent);
        _bulletScreenCtrl.Init("BROADCAST_KGROOM_BULLETSCREEN_DATA", comment => RpcClient.inst.RpcWithoutBack(
            KnockoutGameSceneCtrl.Routes + "on_sendBulletScreen", new MessageMap(Naming) { ["info"] = comment }));
    }

    protected override void OnGetMsg(KGChatMsgType type, KGChatMsg data)
    {
        switch (type)
        {
            case KGChatMsgType.FriendIn or KGChatMsgType.FriendOut:
                SideOf(data.Text(0))?.ShowPresence(type == KGChatMsgType.FriendIn);
                break;
            case KGChatMsgType.SelectedCorp:
                // Here text 1 names the side and text 0 the deck, whereas the presence messages
                // carry the side in text 0.
                SideOf(data.Text(1))?.ShowChoice(data.Text(0));
                break;
            case KGChatMsgType.LiveBegin:
                EnterLiveBtn.Active = true;
                // The player may answer when this room is already gone, hence the OrNull check at
                // the time of the click.
                AlertManager.ShowModal(LangDicKnockoutGame.liveHasBegun.value, () => this.OrNull()?.OnClickEnterLive(), null);
                break;
            case KGChatMsgType.Score:
                EnterLiveBtn.Active = false;
                break;
            case KGChatMsgType.AudienceCount:
                AudienceCount.SetText(LangDicKnockoutGame.inRoomWatchCount.Format(data.Text(0)));
                break;
        }
    }

    private static void Watch(object? reply)
    {
        var battle = new RecordReader(reply);
        if (reply == null || battle.IsOne("isEnd") || battle.IsOne("isEnding"))
            AlertManager.ShowMini(LangDicKnockoutGame.noLiveBattle.value);
        else
            BattleLiveCtrl.Watch(battle["battleInitData"], battle["banCardInfo"]);
    }

    private static void OnLiveRefused(string error)
    {
        Log.Info(error);
        // The codes are matched whole: "ROOM_FINISH:2" has its own text, while any code not listed
        // is shown as it came.
        AlertManager.ShowMini(error switch
        {
            "ROOM_FINISH:0" or "ROOM_FINISH:1" or "ROOM_FINISH:2" => LangDicKnockoutGame.liveRoomOver.value,
            "BATTLE_FINISH:0" or "BATTLE_FINISH:1" => LangDicKnockoutGame.liveBattleOver.value,
            "BATTLE_NOT_READY" => LangDicKnockoutGame.liveNotReady.value,
            _ => error,
        });
    }
}
