using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>A challenge in a chat, counting down. It only shows: the player's own is ended by <see cref="ChatSystem"/>.</summary>
public sealed class VsMsgCtrl : UIComponent
{
    public Text Tittle = null!, MsgInfo = null!, TrophyCount = null!, Timer = null!, TxtOver = null!;
    public SceneObject Trophies = null!, BtnVs = null!, BtnCancel = null!;

    private string _id = "";
    private bool _isOwn, _canBeWithdrawn;
    private VsState _state;
    private long _endTime, _shownLeft;

    private long SecondsLeft =>
        _state == VsState.Waiting && !IsGivenUp ? Math.Max(0, _endTime - RpcClient.inst.MainServerTime) : 0;

    /// <summary>An own private challenge has no record that could tell of its end.</summary>
    private bool IsGivenUp => _isOwn && !_canBeWithdrawn && !ChatSystem.GetInstance().hasPrivateCurVs;

    public void InitMsg(ChatVsData record)
    {
        _id = record.id;
        _isOwn = record.IsOwn;
        _state = record.state;
        _endTime = record.endTime;
        _canBeWithdrawn = true;
        TrophyCount.SetText(Player.LocalPlayer.PlayerRankState == PlayerBattleZoneState.InPlacement
            ? LangDicCommon.noPvpLv.value
            : ValueText.Of(record.trophy));
        MsgInfo.SetText(record.content);
        ShowState();
    }

    public void InitPrivatePK(PrivateChatEntity entry)
    {
        // The times of messages that came in one second lie ahead of the clock.
        long sentAt = Math.Min(entry.Seconds, RpcClient.inst.MainServerTime);
        _id = entry.pkId;
        _isOwn = entry.self;
        _state = VsState.Waiting;
        _endTime = sentAt + ChatSystem.PrivateChallengeSeconds;
        _canBeWithdrawn = Trophies.Active = false;
        MsgInfo.SetText(entry.content);
        ShowState();
    }

    protected override void OnUpdate()
    {
        if (SecondsLeft != _shownLeft)
            ShowState();
    }

    private void ShowState()
    {
        bool isWaiting = (_shownLeft = SecondsLeft) > 0;
        Tittle.SetText(isWaiting ? LangDicChat.chatVsTittle
            : _state == VsState.InBattle && !_isOwn ? LangDicChat.chatVsTittleInbattle : LangDicChat.chatVsTittleOver);
        Timer.SetText(isWaiting ? $"({_shownLeft})" : "");
        BtnVs.Active = isWaiting && !_isOwn;
        BtnCancel.Active = isWaiting && _isOwn && _canBeWithdrawn;
        TxtOver.SceneObject.Active = !isWaiting && _state != VsState.InBattle;
    }

    private void OnCanncelVs() => ChatSystem.GetInstance().Withdraw(_id);

    private void OnBattleBtnClick()
    {
        string id = _id;
        if (ChatSystem.GetInstance().hasCurVs && ChatSystem.GetInstance().TellsOfWaitingChallenge())
            return;
        PKBoxCtrl.WithDuelDeck(deck => RpcClient.For(this).Once().Rpc("main.logic_match.on_beginVsMatch", new MessageMap
        {
            ["msgId"] = id, ["corpsId"] = deck.CorpsId, ["stageBattleId"] = InvitationAnswers.DuelBattleId,
            ["isTestNoRandHandCard"] = BattleOptions.instance.NoRandHandCard ? "1" : "0",
        }, reply =>
        {
            if (ValueText.Of(new RecordReader(reply)["isOver"]) == "1")
                AlertManager.ShowMini(LangDicChat.chatVsIsOver.value);
        }, InvitationAnswers.ShowDuelError));
    }
}
