using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Net;

public enum SessionState
{
    /// <summary>Nobody is logged in.</summary>
    None,

    Ready,

    /// <summary>There is no line. It is tried again by itself.</summary>
    LineLost,

    /// <summary>The session is on its way to another line.</summary>
    Moving,

    /// <summary>There is a line again, and the server is asked whether it still knows the player.</summary>
    Checking,

    /// <summary>The stored account logs in again, after a long pause or since the server has forgotten the session.</summary>
    LoggingIn,
}

/// <summary>
/// The only place that knows in which state the player's session is. It reconnects after a lost line and renews a
/// forgotten session without the player's doing; until then the screens' calls wait here.
/// </summary>
public sealed partial class GameSession : Component
{
    public const string HeartbeatRoute = "main.logic_player.on_recvPlayerHeart";
    public const string EnterRoute = "main.logic_player.on_enter";

    /// <summary>The server's TimeToReturn is ten seconds. Not all of them are ours.</summary>
    private const double Moment = 8;

    private static readonly Wait BetweenHeartbeats = Wait.RealSeconds(30);

    private readonly List<(object Owner, Action<bool> CatchUp)> _returns = [];

    /// <summary>Each is told whether it may go out.</summary>
    private List<Action<bool>> _held = [];

    /// <summary>None while the session can be used, or nobody is logged in.</summary>
    private SessionState? _trouble;

    private double _lostAt;
    private bool _isForgotten;

    public static GameSession inst => Resident.Of<GameSession>();

    /// <summary>
    /// For what cannot wait: a fight between clients goes on without this one. Raised again for each failed attempt.
    /// </summary>
    public event Action? OnLineLost;

    /// <summary>The session cannot go on, for the reason that it gives.</summary>
    public event Action<string>? OnGivenUp;

    public SessionState State => _trouble ?? (RpcClient.inst.IsVerified ? SessionState.Ready : SessionState.None);

    /// <summary>Somebody was logged in, and nobody is now.</summary>
    public bool HasEnded => State == SessionState.None && RpcClient.inst.Logouts > 0;

    /// <summary>Keeps the session alive from now on.</summary>
    public void Watch() => StartTask(SendHeartbeats());

    /// <summary>
    /// Runs each time that the line was lost and the server knows the player again. It ends with the owner; each has one.
    /// </summary>
    /// <param name="catchUp">
    /// Told whether the server may have forgotten what the owner told it, such as a search, a room or a place. After a moment it
    /// has not, and only a push that was on its way may be lost.
    /// </param>
    public void WhenBack(object owner, Action<bool> catchUp)
    {
        _returns.RemoveAll(each => each.Owner == owner);
        _returns.Add((owner, catchUp));
    }

    /// <summary>At once, or as soon as the session can be used again. Never after a logout.</summary>
    public void WhenReady(Action action)
    {
        if (_trouble == null)
            action();
        else
            _held.Add(isReady => (isReady ? action : null)?.Invoke());
    }

    /// <summary>As soon as it is clear whether the session can be used again.</summary>
    internal void WhenSettled(Action action)
    {
        if (_trouble == null)
            action();
        else
            _held.Add(_ => action());
    }

    /// <summary>Whether a call has to wait until the session can be used.</summary>
    internal bool Holds(string rpcCmd, LineLoss lineLoss)
    {
        // The line may be gone for some frames before that is reported.
        var state = State == SessionState.Ready && !RpcClient.inst.isConnected ? SessionState.LineLost : _trouble;
        return state != null && (state != SessionState.LineLost || lineLoss != LineLoss.Fails)
            && !(rpcCmd is HeartbeatRoute or EnterRoute || rpcCmd.StartsWith("logon.", StringComparison.Ordinal));
    }

    /// <param name="send">Gets false when the call has to fail as without a line.</param>
    internal bool TryHold(string rpcCmd, LineLoss lineLoss, Action<bool> send)
    {
        if (!Holds(rpcCmd, lineLoss))
            return false;
        _held.Add(send);
        return true;
    }

    internal void BeginMove()
    {
        _trouble = SessionState.Moving;
        _lostAt = Clock.RealTime;
    }

    /// <param name="first">May make a call that has to go out before the others.</param>
    internal void EndMove(ZrCallBackVoid? first)
    {
        _trouble = null;
        _isForgotten = Clock.RealTime - _lostAt > Moment;
        Listeners.Each(first, 0, static (listener, _) => listener());
        Resume();
    }

    /// <summary>The stored account is about to log in.</summary>
    internal void BeginLogin(bool isForgotten)
    {
        _trouble = SessionState.LoggingIn;
        _isForgotten = isForgotten;
    }

    /// <summary>The session can be used again.</summary>
    internal void Resume()
    {
        bool isForgotten = _isForgotten;
        _isForgotten = false;
        _trouble = null;
        RpcClient.inst.EndUnanswered(isForgotten);
        foreach (var (owner, catchUp) in _returns.ToList())
        {
            if (State == SessionState.Ready && owner is not EngineObject { IsDestroyed: true })
                Listeners.Raise(catchUp, isForgotten);
        }
        Release(isReady: true);
    }

    /// <summary>The player has logged out. Calls that waited fail as if there were no line.</summary>
    internal void End()
    {
        _trouble = null;
        _isForgotten = false;
        ReEnterBattleHelper.needCheckReEnter = true;
        Release(isReady: false);
        World.Single<Singles>().Dispose();
        _returns.RemoveAll(each => each.Owner is not EngineObject);
    }

    protected override void OnAwake()
    {
        RpcClient.inst.OnDisconnected += OnDisconnected;
        RpcClient.inst.OnReconnected += OnReconnected;
    }

    private void OnDisconnected()
    {
        _isForgotten |= State == SessionState.LoggingIn;

        // A change of line or a login goes on by itself.
        if (State == SessionState.Ready)
            _lostAt = Clock.RealTime;
        if (State is SessionState.Ready or SessionState.Checking)
            _trouble = SessionState.LineLost;
        if (_trouble != null)
            Listeners.Raise(OnLineLost);
    }

    private void OnReconnected()
    {
        if (_trouble == SessionState.LineLost)
            Check();
    }

    // A signed call tells the server whose the new connection is, and tells us whether the server still knows the session.
    private void Check()
    {
        _trouble = SessionState.Checking;
        _isForgotten |= RpcClient.inst.HasFallenSilent || Clock.RealTime - _lostAt > Moment;
        SendHeartbeat();
    }

    private IEnumerator SendHeartbeats()
    {
        while (true)
        {
            yield return BetweenHeartbeats;

            // A screen or a battle that is over would stay in memory with what it left here.
            _returns.RemoveAll(each => each.Owner is EngineObject { IsDestroyed: true });

            // Guarded, like all that runs as long as the game: one that fails must not be the last.
            if (State == SessionState.Ready)
                Listeners.Raise(SendHeartbeat);
        }
    }

    private void SendHeartbeat() => RpcClient.inst.Rpc(
        HeartbeatRoute, new MessageMap { ["version"] = AppBuildInfo.version }, _ => EndCheck(), OnHeartbeatRefused);

    private void OnHeartbeatRefused(string error)
    {
        Log.Error($"心跳处理失败：{error}");
        if (error == "VERSION_ERROR")
            OnGivenUp?.Invoke(ZrLanguageBuiltin.wrongClientVersion.value);
        else if (RpcClient.IsLineFailure(error))
            CheckAgain();
        else if (error != RpcClient.SIGN_ERROR)
            EndCheck();
    }

    // Unless the line is gone too: its return brings the next check.
    private void CheckAgain()
    {
        if (_trouble == SessionState.Checking && RpcClient.inst.isConnected)
            Check();
    }

    private void EndCheck()
    {
        if (_trouble == SessionState.Checking)
            Resume();
    }

    private void Release(bool isReady)
    {
        (var held, _held) = (_held, []);

        // Guarded one by one: a call that was lost here would never end.
        held.ForEach(release => Listeners.Raise(release, isReady));
    }
}
