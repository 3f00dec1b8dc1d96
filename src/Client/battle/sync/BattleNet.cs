namespace BattleLogic;

/// <summary>
/// The battle's message hub. Whatever one client decides about the shared battle goes through here as a command, and every
/// client runs it through the same handler. Story and tutorial battles run and record their commands without the server.
/// </summary>
public sealed partial class BattleNet : Component
{
    private const char _splitChar = '*';
    private const string NullText = "null";
    private const int MillisecondsBetweenBatches = 150, MillisecondsBetweenNotes = 1000;

    /// <summary>A message of more might be too long for the line, which refuses it whole.</summary>
    private const int MostCommandsOfABatch = 300;

    private static BattleNet? _inst;

    private List<object?> _lstRequests = [];

    /// <summary>Null while no batch is being run.</summary>
    private List<Action>? _afterBatch;
    private int? _lastRunTime;
    private bool _isVideo, _isLive, _disconnected;
    private int _tempBid = 10000;
    private (long LastPlay, int Tick) _note;

    /// <summary>Null outside a battle scene.</summary>
    public static BattleNet inst => _inst!;

    public static bool IsPVE => BattlePlayerManager.inst.CurBattleMode is BattleMode.Stage or BattleMode.GuideTrain;

    /// <summary>A fight or a recording is on the screen that needs no server before its end.</summary>
    public static bool IsFoughtAlone =>
        BattleFieldController.inst is { didStart: true, IsBattleCompleted: false } battle && (IsPVE || battle.IsVideo);

    /// <summary>The newest unit of the last play that has run here. The server numbers them in the order of the plays.</summary>
    public long LastPlay { get; internal set; }

    /// <summary>
    /// How old the command is that runs now. Above 0 only as a client catches up that has joined late: what a skill did at once
    /// has its own commands, and only what it is still doing goes on.
    /// </summary>
    public float SecondsAgo { get; private set; }

    private static BattleFieldController Field => BattleFieldController.inst!;

    private static BattleTeam SelfTeam => BattlePlayerManager.inst.SelfTeam;

    private bool IsWatching => _isVideo || _isLive;

    public void Init()
    {
        _isVideo = Field.IsVideo;
        _isLive = Field.IsLive;
        if (_isVideo)
            return;
        RpcClient.For(this).On("BROADCAST_BRIDGE", OnBridge);
        RpcClient.For(this).On("BROADCAST_SETTLEMENT", OnReceiveSettlement);
        RpcClient.For(this)
            .On("BROADCAST_BATTLE_LIVE_DATA", data => BattleFieldController.inst?.LiveCtrl.OrNull()?.AddLiveData(data));
    }

    public void SendToAll(SyncCommand cmd, params IReadOnlyList<object?> msgs) => SendToBridge(cmd, SyncType.SendToAll, msgs);

    public void SendToOtherAndRunLocal(SyncCommand cmd, params IReadOnlyList<object?> paras) =>
        SendToBridge(cmd, SyncType.SendToOtherAndRunLocal, paras);

    public void SendToBridge(SyncCommand cmd, SyncType syncType, IReadOnlyList<object?> msgs)
    {
        if (!MaySend(cmd) || TextsOf(msgs) is not { } texts)
            return;

        string sParams = string.Join(_splitChar, texts);
        var envelope = Envelope(cmd, syncType, sParams);
        var (isPVE, isCompletion) = (IsPVE, cmd == SyncCommand.BattleCompleted);
        monitorNet(isSend: true, cmd);
        if (isPVE)
            RecordPVEVideo(envelope);
        if (!isPVE || isCompletion)
            _lstRequests.Add(envelope);
        if (isPVE || syncType == SyncType.SendToOtherAndRunLocal)
            ProcessReceiveCmd(isLocal: true, cmd, SelfTeam, texts);
        if (!isCompletion)
            return;

        if (isPVE)
            Field.FinishVideo();
        StartTask(YieldSendCompleteToServer(envelope));
    }

    public void onReceive(string senderPid, BattleTeam senderTeam, List<object?> recvDatas, bool isLocal)
    {
        if (!isLocal)
            monitorBatch(isSend: false, recvDatas.Count, 1);
        if (senderPid == BattlePlayerManager.inst.MainPid)
            BattlePlayerManager.inst.Spells.Hear();
        _afterBatch = [];
        foreach (object? received in recvDatas)
        {
            if (received is MessageMap envelope && int.TryParse(ValueText.Of(envelope.GetValueOrDefault("cmd")), out int cmd))
                ProcessReceiveCmd(isLocal, (SyncCommand)cmd, senderTeam, ValueText.Of(envelope.GetValueOrDefault("params")));
            else
                Log.Error($"A battle command of {senderPid} has no number and is left out.");
        }
        var due = _afterBatch;
        _afterBatch = null;
        due.ForEach(action => action());
    }

    /// <summary>Waits for the commands that have come together with the one that is running, as they may say more.</summary>
    public void AfterBatch(Action action)
    {
        if (_afterBatch == null)
            action();
        else
            _afterBatch.Add(action);
    }

    /// <summary>Runs one command. One that is malformed or fails is logged, and takes no other with it.</summary>
    /// <param name="isLocal">It did not come from the server: it is the sender's own run, or a recording's.</param>
    public void ProcessReceiveCmd(bool isLocal, SyncCommand cmd, BattleTeam senderTeam, string sParams)
    {
        ProcessReceiveCmd(isLocal, cmd, senderTeam, sParams.Split(_splitChar));

        // Whoever has told of the end may be gone before reporting it, so each player's client does.
        if (cmd == SyncCommand.BattleCompleted && !IsWatching)
            StartTask(YieldSendCompleteToServer(Envelope(cmd, SyncType.SendToOtherAndRunLocal, sParams)));
    }

    /// <summary>Runs a command that was relayed before this client joined the battle.</summary>
    public void CatchUp(BaseBattleCmd command)
    {
        SecondsAgo = Math.Max((ServerTime - command.serverTime) / 1000f, 0.001f);
        command.Run();
        SecondsAgo = 0;
    }

    /// <summary>Reserves ids for that many units and returns the last: the units of a pawn card count down from it.</summary>
    public int PVEGetArmyBid(int amount = 1) => (_tempBid += Math.Max(amount, 1)) - 1;

    public void RecordPVEVideo(MessageMap data)
    {
        data["senderTeam"] = (int)SelfTeam;
        data["timeMS"] = ValueText.Of(RpcClient.inst.ServerTimeMS);
        Field.AddVideo(data);
    }

    protected override void OnAwake() => _inst = this;

    protected override void OnEnabled() => GameSession.inst.OnLineLost += OnLineLost;

    protected override void OnFixedStep()
    {
        StepClock();
        Flush();
    }

    protected override void OnDisabled()
    {
        if (!World.Current.IsEnding)
            GameSession.inst.OnLineLost -= OnLineLost;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_inst, this))
            _inst = null;
    }

    private static MessageMap Envelope(SyncCommand cmd, SyncType syncType, string sParams) =>
        new() { ["cmd"] = (int)cmd, ["syncType"] = (int)syncType, ["params"] = sParams };

    private static void Run(SyncCommand cmd, Action<BattleTeam, string[]> handler, BattleTeam senderTeam, string[] texts)
    {
        try
        {
            texts.AsSpan().Replace(NullText, null!);
            handler(senderTeam, texts);
        }
        catch (Exception error)
        {
            Log.Error($"The battle command {cmd} failed: {error.Message}", error);
        }
    }

    private void ProcessReceiveCmd(bool isLocal, SyncCommand cmd, BattleTeam senderTeam, string[] texts)
    {
        if (BattleFieldController.inst is not { IsBattleCompleted: false } field)
            return;
        if (!field.IsBattleStarted)
        {
            Log.Error("ERROR！战斗还未开始就收到发送请求，此请求无法记录到录像！cmd：" + cmd);
            return;
        }

        if (!isLocal)
            monitorNet(isSend: false, cmd);
        if (Handlers.TryGetValue(cmd, out var handler))
            Run(cmd, handler, senderTeam, texts);
        else
            Log.Error("没有定义此战斗命令：" + cmd);
    }

    private bool MaySend(SyncCommand cmd)
    {
        var field = BattleFieldController.inst;
        if (field is { IsBattleStarted: false })
            Log.Error("ERROR！战斗还未开始就在发送请求，此请求无法记录到录像！cmd：" + cmd);
        else if (field is not { IsBattleCompleted: false })
            Log.Info("提示：战斗结束后还在发送战斗请求，忽略！cmd:" + cmd);
        else
            return !IsWatching && !_disconnected;
        return false;
    }

    /// <summary>
    /// The parameters as they travel, and as the sender's own run gets them too. Null, and an error log, when one holds the
    /// separator.
    /// </summary>
    private static string[]? TextsOf(IReadOnlyList<object?> msgs)
    {
        if (msgs.Count == 0)
            return [""];
        string[] texts = new string[msgs.Count];
        for (int i = 0; i < texts.Length; i++)
        {
            texts[i] = msgs[i] switch { null => NullText, Enum name => name.ToString("D"), var value => ValueText.Of(value) };
            if (!texts[i].Contains(_splitChar))
                continue;
            Log.Error("ERROR! 请求数据中不能包含内建分隔符：" + _splitChar);
            return null;
        }
        return texts;
    }

    private void Flush()
    {
        if (_lastRunTime != null && unchecked(ZrUtils.Tick - _lastRunTime) < MillisecondsBetweenBatches)
            return;
        NoteBattle();
        SendQueued();
    }

    /// <summary>Once a second and after a play. It goes behind all commands whose work it holds.</summary>
    private void NoteBattle()
    {
        if (IsPVE || !BattlePlayerManager.inst.IsMainPlayer || BattleFieldController.inst is not { IsFighting: true } field
            || (LastPlay == _note.LastPlay && unchecked(ZrUtils.Tick - _note.Tick) < MillisecondsBetweenNotes))
            return;
        _note = (LastPlay, ZrUtils.Tick);
        SendToBridge(SyncCommand.Note, SyncType.SendToServer, field.Note());
    }

    private void SendQueued()
    {
        if (_lstRequests.Count == 0)
            return;
        var requests = _lstRequests;
        _lstRequests = [];
        _lastRunTime = ZrUtils.Tick;
        foreach (object?[] batch in requests.Chunk(MostCommandsOfABatch))
        {
            RpcClient.inst.RpcWithoutBack("battle.logic_bridge.on_sendToBridge",
                new List<object?> { BattlePlayerManager.inst.ViewPlayer, (int)SelfTeam, batch.ToList() });
            monitorBatch(isSend: true, batch.Length, 1);
        }
    }

    // The server must have relayed the completion before it hears that the battle is over.
    private IEnumerator YieldSendCompleteToServer(MessageMap envelope)
    {
        while (_lstRequests.Count > 0)
            yield return Wait.EndOfFrame;
        BattleFieldController.inst?.SendCompleteToServer(envelope);
    }

    private void OnBridge(object? data)
    {
        if (data is List<object?> and [var pid, var team, List<object?> envelopes])
            onReceive(ValueText.Of(pid), (BattleTeam)RecordReader.ParseInt(team, "team"), envelopes, isLocal: false);
        else
            Log.Error("A batch of battle commands is malformed and is left out.");
    }
}
