using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Players;

/// <summary>A player whose model is replaced by each new record, so that screens may keep hold of it.</summary>
public sealed partial class Player
{
    private const string RecordRoute = "main.logic_player_information.on_updatePlayerInfo";

    private static Player? _localPlayer;

    static Player() => World.Ended += () => _localPlayer = null;

    public Player(PlayerModel model) => Install(model);

    public Player(string pid) : this(new PlayerModel { PlayerID = pid })
    {
    }

    public delegate void OnUpdatePlayerDataHandler();

    /// <summary>
    /// Raised after each refresh that brought a record. The top bar, the badges and whatever shows a balance listen.
    /// </summary>
    public static event OnUpdatePlayerDataHandler? UpdatePlayDataEvent;

    /// <summary>Logs an error at every read in a battle, where the battle's own players count: a replay has other ones.</summary>
    public static Player LocalPlayer
    {
        get
        {
            if (ZrSceneManager.inst.CurSceneData is { } scene && ZrSceneManager.IsBattleScene(scene.cmd))
            {
                Log.Error("警告：当前处于战斗界面，使用Player模型可能会引起录像异常，"
                    + "请尽量使用BattlePlayerManager来获取玩家数据！如果确定不会引起录像异常，"
                    + "也可以调用ForceGetLocalPlayer()来获取Player模型以便消除此警告！");
            }
            return ForceGetLocalPlayer();
        }
    }

    public PlayerModel model { get; private set; } = null!;

    /// <summary>The deck to play with: the one set last, or the record's when none was set since it came.</summary>
    public int SelectedCorpsId { get; set; }

    /// <summary>The user name of the channel's account.</summary>
    public string User3rdID => Cookie.GetPublic("Username")!;

    /// <summary>The local player, without the warning in battles. Before the login it has an empty model.</summary>
    public static Player ForceGetLocalPlayer() => _localPlayer ??= new Player(new PlayerModel());

    public static bool IsPlayerInit() => _localPlayer != null;

    public static void InitLocalPlayer(PlayerModel model) => ForceGetLocalPlayer().Install(model);

    /// <summary>Fetches any player's record. The success callback gets a <see cref="PlayerModel"/>.</summary>
    public static void GetPlayerData(string? playerID, ZrCallBackobject? successCallBack, ZrCallBackString? faildCallBack)
    {
        if (string.IsNullOrEmpty(playerID))
            AlertManager.ShowMini(LangDicPlayerInfo.pidError.value);
        else
            Fetch(playerID, fetched => successCallBack?.Invoke(fetched), null, faildCallBack);
    }

    /// <summary>Draws a balance that the client has changed by itself. The server's next record replaces it.</summary>
    public static void ShowLocalChange() => Listeners.Each(UpdatePlayDataEvent, 0, static (listener, _) => listener());

    /// <summary>
    /// Fetches the local player's record anew: for after anything that may have cost something. What a reply brings is taken in
    /// by <see cref="Shop.ResBoxSystem"/>.
    /// </summary>
    public void UpdatePlayerData(ZrCallBackVoid? successCallBack = null, ZrCallBackString? faildCallBack = null)
    {
        if (string.IsNullOrEmpty(PlayerID))
        {
            faildCallBack?.Invoke(LangDicPlayerInfo.pidError.value);
            AlertManager.ShowMini(LangDicPlayerInfo.pidError.value);
            return;
        }

        Fetch(PlayerID, Refresh, successCallBack, faildCallBack);

        void Refresh(PlayerModel fetched)
        {
            InitLocalPlayer(fetched);
            Install(fetched);
            successCallBack?.Invoke();
            ShowLocalChange();
        }
    }

    public CorpsModel? GetCorpsBySlot(int slotId) => CorpsList.Find(deck => deck.CorpsSlotId == slotId);

    /// <summary>A hook for scripts, which may supply a "blueVipInfo" text. Empty means no badge.</summary>
    public string GetLocalPlayerBlueVipInfo() => "";

    /// <summary>An empty hook for scripts: the server keeps the record.</summary>
    public void StorePlayerData()
    {
    }

    private static void Fetch(string pid, Action<PlayerModel> onRecord, ZrCallBackVoid? onEmpty, ZrCallBackString? onFailure)
    {
        RpcClient.For(ForceGetLocalPlayer()).Rpc(RecordRoute, new MessageMap { ["pid"] = pid }, OnReply, OnError);

        void OnReply(object? reply)
        {
            if (reply == null)
            {
                onEmpty?.Invoke();
                Log.Error("没有获取到数据");
            }
            else if (Read(reply) is { } fetched)
                onRecord(fetched);
            else
                onFailure?.Invoke(LangDicCommon.resWrongServer.value);
        }

        void OnError(string error)
        {
            AlertManager.ShowMini(error);
            Log.Error("更新失败！");
            onFailure?.Invoke(error);
        }
    }

    private static PlayerModel? Read(object record)
    {
        try
        {
            return new PlayerModel(record);
        }
        catch (FormatException problem)
        {
            Log.Error($"The player record cannot be read: {problem.Message}", problem);
            return null;
        }
    }

    private void Install(PlayerModel record)
    {
        model = record;
        SelectedCorpsId = record.DefaultCorpsID;
    }
}
