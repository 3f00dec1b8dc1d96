namespace BattleLogic;

/// <summary>
/// The players of the current battle, whose side this client shows, and who holds the authority. "Local" is the main player
/// of the viewer's team, who need not be the viewer.
/// </summary>
public sealed partial class BattlePlayerManager
{
    private static BattlePlayerManager? _inst;

    private readonly OrderedDictionary<string, BattlePlayerCtrl> _allPlayerCtrls = [];
    private readonly OrderedDictionary<string, BattlePlayerModel> _dicPlayerModels = [];
    private bool _isVideo, _isLive;

    static BattlePlayerManager() => World.Ended += () => _inst = null;

    private BattlePlayerManager() { }

    public static BattlePlayerManager inst => _inst ??= new BattlePlayerManager();

    public BattleTeam SelfTeam { get; private set; }
    public BattleMode CurBattleMode { get; private set; }
    public bool IsMatchedRobot { get; private set; }

    /// <summary>No other person has begun this battle, so nobody who left it may come back. Never so for a spectator.</summary>
    public bool IsViewerAlone { get; private set; }

    /// <summary>The player whose client runs the units and sends what robots, neutrals and skills do.</summary>
    public string MainPid { get; private set; } = "";

    /// <summary>The player whose side this client shows.</summary>
    public string ViewPlayer { get; private set; } = "";
    public bool IsCreatedAnyPlayer { get; private set; }

    internal UnansweredSpells Spells { get; } = new();

    /// <summary>
    /// Whoever only watches decides nothing, not even from the main player's side. Nor does a client that catches up: what its
    /// commands once led to has commands of its own, right after them.
    /// </summary>
    public bool IsMainPlayer => ViewPlayer == MainPid && !_isVideo && !_isLive && BattleNet.inst is not { SecondsAgo: > 0 };

    public string? MainLocalPlayerId => PidOnSide(isLocal: true, isTeamMain: true);

    public string? MainOpponentPlayerId => PidOnSide(isLocal: false, isTeamMain: true);

    /// <summary>For scripts only.</summary>
    public string? FriendOpponentPlayerId => PidOnSide(isLocal: false, isTeamMain: false);

    public string? FriendLocalPlayerId
    {
        get
        {
            if (GetFriendPlayerByTeam(BattleTeam.One) != null || GetFriendPlayerByTeam(BattleTeam.Two) != null)
                return PidOnSide(isLocal: true, isTeamMain: false);
            Log.Error("ERROR！角色是为空：player1:null, player2:null");
            return null;
        }
    }

    public bool IsAuthRequest() => IsMainPlayer;

    public OrderedDictionary<string, BattlePlayerCtrl> GetAllBattlePlayerCtrls() => _allPlayerCtrls;

    public OrderedDictionary<string, BattlePlayerModel> GetAllBattlePlayerModels() => _dicPlayerModels;

    public BattlePlayerCtrl? GetCtrlByPid(string? pid)
    {
        if (pid != null && _allPlayerCtrls.TryGetValue(pid, out var player))
            return player;
        Log.Error("没有找到此pid:" + pid);
        return null;
    }

    public BattlePlayerModel? GetModelByPid(string? pid) => pid == null ? null : _dicPlayerModels.GetValueOrDefault(pid);

    public BattlePlayerCtrl? GetLocalPlayerCtrl() => _allPlayerCtrls.GetValueOrDefault(ViewPlayer);

    public BattlePlayerModel? GetLocalPlayerModel() => GetModelByPid(ViewPlayer);

    public BattlePlayerModel? GetOpponentPlayerModel() => GetModelByPid(MainOpponentPlayerId);

    /// <summary>Whom a unit serves: the player who brought it or, once it has changed sides, that side's.</summary>
    public BattlePlayerCtrl? CommanderOf(string pid, CardFaction side)
    {
        var owner = _allPlayerCtrls.GetValueOrDefault(pid);
        if (owner?.Faction == side)
            return owner;
        foreach (var (_, player) in _allPlayerCtrls)
        {
            if (player.Faction == side)
                return player;
        }

        return owner;
    }

    public BattlePlayerModel? GetMainPlayerByTeam(BattleTeam team) => FindPlayer(team, isTeamMain: true);

    public BattlePlayerModel? GetFriendPlayerByTeam(BattleTeam team) => FindPlayer(team, isTeamMain: false);

    /// <summary>A wave that is not configured repeats the last one.</summary>
    public List<NeutralData>? GetNeutralCardByWaveOrder(int waveOrder)
    {
        if (GetMainPlayerByTeam(BattleTeam.Neutral) is not { } neutral)
        {
            Log.Error("此角色不包含中立怪物数据！");
            return null;
        }

        var all = neutral.NeutralDatas ?? [];
        int wave = all.Count == 0 || all.Exists(data => data.WaveOrder == waveOrder) ? waveOrder : all[^1].WaveOrder;
        return all.FindAll(data => data.WaveOrder == wave);
    }

    public NeutralData? GetNeutralCardByPrid(string prid) =>
        GetMainPlayerByTeam(BattleTeam.Neutral)?.NeutralDatas?.FindLast(data => data.Prid == prid);

    /// <summary>Tells the other clients in which order the viewer's cards lie after the opening swap.</summary>
    public void OnSyncLocalPlayerStackCardsOrder() => GetLocalPlayerCtrl()?.TellOrder();

    private BattlePlayerModel? FindPlayer(BattleTeam team, bool isTeamMain)
    {
        foreach (var (_, model) in _dicPlayerModels)
        {
            if (model.Team == team && model.IsTeamMain == isTeamMain)
                return model;
        }

        return null;
    }

    private string? PidOnSide(bool isLocal, bool isTeamMain)
    {
        var one = FindPlayer(BattleTeam.One, isTeamMain);
        var two = FindPlayer(BattleTeam.Two, isTeamMain);
        var picked = isLocal == (SelfTeam == BattleTeam.One) ? one : two;

        // Two against one is no mistake: only one side has a second player there.
        if (isTeamMain ? one is null || two is null : picked is null)
        {
            Log.Error($"ERROR！角色是否为空：player1:{one is null}, player2:{two is null}");
            foreach (string pid in _dicPlayerModels.Keys)
                Log.Error("存在的pid" + pid);
        }

        return picked?.Pid;
    }
}
