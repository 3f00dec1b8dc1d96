/*
 * Lists the rooms open for one battle and lets the player join them. Init asks the server once,
 * and ShowRooms makes an item for each room, whose button calls JoinRoom with that room's record.
 * When a joined room reports back, the result is held in _returnData, and OnClickReturn gives it
 * to the callback of whoever opened the list. The list is not asked for again in between.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The rooms of one legend, as they were when the list opened.</summary>
public sealed class LegendHall2V1RoomListCtrl : ZrBaseDialog
{
    internal const string Folder = "BuildOut/SceneTemplates/LegendHall/RoomList/";

    public RawImage BG = null!;
    public Text Title = null!;
    public SceneObject ItemParent = null!, NoneTip = null!;

    /// <summary>Of the last room that the player has left; it is handed on when the list closes.</summary>
    private RoomReturn? _returnData;

    private Action<RoomReturn>? _returnCallBack;

    public static LegendHall2V1RoomListCtrl GetLegendHall2V1RoomPlayer(SceneObject parent) =>
        LogicUtils.AddChild<LegendHall2V1RoomListCtrl>(parent, Folder + "LegendHallRoomList", isSetSizeZero: true)!;

    public void Init(
        string stageBattleId, string stageName, Dictionary<CardRace, RaceSimpleInfo> raceInfo, Action<RoomReturn>? returnCallBack)
    {
        _returnCallBack = returnCallBack;
        Title.SetText(stageName);
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        // Asked on behalf of the list itself, unlike a join, which is asked on behalf of the
        // player.
        RpcClient.For(this).Rpc(LegendHall2V1RoomCtrl.Routes + "on_get2V1RoomListByBattleId",
            new MessageMap { ["battleId"] = stageBattleId }, reply => ShowRooms(new RecordReader(reply)), AlertManager.ShowMini);

        void ShowRooms(RecordReader reply)
        {
            // One table of players serves all rooms; each room's member ids are looked up in it.
            var players = new RecordReader(reply["playerDic"]);
            var rooms = RecordList.Read(reply["roomInfoArr"], "room", room => LegendHall2V1RoomData.GetDataBySeverRst(room.Map));
            NoneTip.Active = rooms.Count == 0;
            foreach (var room in rooms)
            {
                var members = room.PidList.ConvertAll(pid => ReadPlayer(players, pid));
                // The races and the name are already known here, so the join request need not ask
                // for them, unless the name is empty. A locked room prompts for its password
                // first. Each return overwrites the one before, so after visits to two rooms only
                // the second is handed on.
                LegendHall2V1RoomListItemCtrl.GetLegendHall2V1RoomItem(ItemParent).Init(room, members, () =>
                    LegendHall2V1BattleInfoSceneCtrl.JoinRoom(room, raceInfo, stageName, checkPassword: true,
                        data => _returnData = data));
            }
        }
    }

    public void OnClickReturn()
    {
        // If no room has reported back, the callback is not called and the opener's decks and
        // password button stay as they are.
        if (_returnData is { } data)
            _returnCallBack?.Invoke(data);
        HideDialog();
    }

    /// <summary>
    /// Builds a player from an entry read by position: 1 is the face, 2 its frame and 3 the top
    /// count, which is parsed as a number. The rest, apart from the id and position 0, is filled
    /// with fixed values.
    /// </summary>
    private static PlayerSimpleData ReadPlayer(RecordReader players, string pid)
    {
        return new(pid, Part(0), isRobot: false, title: null, faceId: Part(1), faceFrameId: Part(2), PlayerRankLevel.None,
            topCount: RecordReader.ParseInt(Part(3), "top count"), nameEffectId: 0, robotDataPid: "",
            signature: "", blueVipInfo: "");

        string Part(int index) => ValueText.Of(players.Element(pid, index));
    }
}

/// <summary>A room in the list: its host, whether it is locked, and who sits in it.</summary>
public sealed class LegendHall2V1RoomListItemCtrl : Component
{
    public Text RoomTitle = null!, BtnText = null!;
    /// <summary>
    /// One slot for each seat, in the order in which the members are listed.
    /// </summary>
    public SceneObject[] HeadIconParents = [];
    public Button Btn = null!;
    public SceneObject LockIcon = null!;

    private Action _join = null!;

    public static LegendHall2V1RoomListItemCtrl GetLegendHall2V1RoomItem(SceneObject parent) =>
        LogicUtils.AddChild<LegendHall2V1RoomListItemCtrl>(parent, LegendHall2V1RoomListCtrl.Folder + "LegendHallRoomItem")!;

    public void Init(LegendHall2V1RoomData record, List<PlayerSimpleData> members, Action join)
    {
        _join = join;
        LockIcon.Active = record.Password != "";
        // A full room only looks different here. Its button still calls the join action, and
        // JoinRoom returns at once for a full record.
        ZrResourcesHelper.LoadSpriteToImage(
            Btn.SceneObject.Get<Image>()!, LegendHall2V1RoomCtrl.Atlas, record.IsFull ? "CommonBtn_U" : "CommonBtn_G");
        // The title is the main player's name, found by id and not by place in the list; it is
        // null if that player is not among the members.
        RoomTitle.SetText(members.Find(member => member.Pid == record.MainPlayerId)?.NickName);
        BtnText.SetText(record.IsFull ? LangDicLegendHall.full : LangDicLegendHall.join);
        // Pairing stops at the shorter list: two members and three slots fill the first two and
        // leave the third empty.
        foreach (var (member, slot) in members.Zip(HeadIconParents))
            PlayerHeadshotCtrl.GetHeadshotAndShow(slot, member.Head);
    }

    public void ClickKJoinIn() => _join();
}
