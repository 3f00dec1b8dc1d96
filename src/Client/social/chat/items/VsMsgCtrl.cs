/*
 * Shows a challenge with a countdown, set up by InitMsg for a channel and by InitPrivatePK for a
 * private chat. Both store the end time and state; OnUpdate then works out the seconds left and
 * passes them to ShowLeft, which alone sets the title, timer and buttons. ShowLeft redraws only
 * when the second changes. Answering a challenge first asks for a deck and then tells the server,
 * while withdrawing goes through ChatSystem.
 */
using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>A challenge in a chat, counting down. It only shows: the player's own is ended by <see cref="ChatSystem"/>.</summary>
public sealed class VsMsgCtrl : UIComponent
{
    public Text Tittle = null!, MsgInfo = null!, TrophyCount = null!, Timer = null!, TxtOver = null!;
    public SceneObject Trophies = null!, BtnVs = null!, BtnCancel = null!;

    private string _id = "";
    private bool _isOwn, _isPrivate;
    private VsState _state;
    private long _endTime, _shownLeft;

    public void InitMsg(ChatVsData record)
    {
        _id = record.id;
        _isOwn = record.IsOwn;
        _state = record.state;
        _endTime = record.endTime;
        _isPrivate = false;
        TrophyCount.SetText(Player.LocalPlayer.PlayerRankState == PlayerBattleZoneState.InPlacement
            ? LangDicCommon.noPvpLv.value
            : ValueText.Of(record.trophy));
        MsgInfo.SetText(record.content);
        // ShowLeft never gets below 0 after its clamp, so -1 differs from any count and forces the
        // first drawing, even of a challenge that is already over.
        _shownLeft = -1;
        VsTimer();
    }

    public void InitPrivatePK(PrivateChatEntity entry)
    {
        // The times of messages that came in one second lie ahead of the clock.
        long sentAt = Math.Min(entry.Seconds, RpcClient.inst.MainServerTime);
        _id = entry.pkId;
        _isOwn = entry.self;
        _state = VsState.Waiting;
        // With sentAt capped at the clock, the countdown can't start above the full time: a
        // message stamped 1003 at clock 1000 ends at 1000 + PrivateChallengeSeconds.
        _endTime = sentAt + ChatSystem.PrivateChallengeSeconds;
        _isPrivate = true;
        Trophies.Active = false;
        MsgInfo.SetText(entry.content);
        _shownLeft = -1;
        PKVsTimer();
    }

    protected override void OnUpdate()
    {
        if (_isPrivate)
            PKVsTimer();
        else
            VsTimer();
    }

    /// <summary>
    /// Any state but Waiting counts as no time left, so an answered challenge loses its timer and
    /// buttons before its end time.
    /// </summary>
    private void VsTimer() => ShowLeft(_state == VsState.Waiting ? _endTime - RpcClient.inst.MainServerTime : 0);

    /// <summary>The player's own private challenge has no record that could tell of its end.</summary>
    private void PKVsTimer() =>
        ShowLeft(!_isOwn || ChatSystem.GetInstance().hasPrivateCurVs ? _endTime - RpcClient.inst.MainServerTime : 0);

    private void ShowLeft(long seconds)
    {
        seconds = Math.Max(0, seconds);
        if (seconds == _shownLeft)
            return;
        _shownLeft = seconds;
        bool isWaiting = seconds > 0;
        Tittle.SetText(isWaiting ? LangDicChat.chatVsTittle
            : _state == VsState.InBattle && !_isOwn ? LangDicChat.chatVsTittleInbattle : LangDicChat.chatVsTittleOver);
        Timer.SetText(isWaiting ? $"({_shownLeft})" : "");
        BtnVs.Active = isWaiting && !_isOwn;
        BtnCancel.Active = isWaiting && _isOwn && !_isPrivate;
        TxtOver.SceneObject.Active = !isWaiting && _state != VsState.InBattle;
    }

    private void OnCanncelVs() => ChatSystem.GetInstance().Withdraw(_id);

    private void OnBattleBtnClick()
    {
        // The deck is chosen later, and by then InitMsg may have given this row another message,
        // so the id is copied now.
        string id = _id;
        if (ChatSystem.GetInstance().hasCurVs && ChatSystem.GetInstance().TellsOfWaitingChallenge())
            return;
        PKBoxCtrl.WithDuelDeck(deck => RpcClient.For(this).Once().Rpc("main.logic_match.on_beginVsMatch", new MessageMap
        {
            ["msgId"] = id, ["corpsId"] = deck.CorpsId, ["stageBattleId"] = InvitationAnswers.DuelBattleId,
            ["isTestNoRandHandCard"] = BattleOptions.instance.NoRandHandCard ? "1" : "0",
        }, reply =>
        {
            // A successful reply can still say that the challenge is over, so this is checked
            // apart from the error handler.
            if (ValueText.Of(new RecordReader(reply)["isOver"]) == "1")
                AlertManager.ShowMini(LangDicChat.chatVsIsOver.value);
        }, InvitationAnswers.ShowDuelError));
    }
}
