using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One player's half of a room: name and score on the board, the seat, and the clock that runs in their turn.</summary>
public sealed class KGRoomSide : Component
{
    public SceneObject SeatParent = null!, Light = null!;
    public Text NameText = null!, ScoreText = null!, CountText = null!, CountTip = null!, TopCountText = null!;
    public RawImage Banner = null!;
    public bool IsMain;

    private KGBattleInfo _player;

    public string Pid => _player.Pid;

    public string NickName => _player.PlayerNickName;

    public KGRoomPlayerCtrl Seat { get; private set; } = null!;

    public bool IsPresent => Seat.Corp != null;

    public bool IsReady { get; set; }

    /// <summary>The one that is shown comes first.</summary>
    public List<SimpleCorpData> Corps { get; set; } = [];

    public void Init(KGRoomData room, ZrCallBackString syncSelectedCorp)
    {
        _player = IsMain ? room.PlayerOne : room.PlayerTwo;
        NameText.SetText(NickName);

        // A player's own side is blue, as in the battle.
        string me = Player.LocalPlayer.PlayerID;
        bool isBlue = room.Seats(me) ? Pid == me : IsMain;
        ZrResourcesHelper.LoadTextureToRawImage(Banner, isBlue ? "Match/Banner_own.png" : "Match/Banner_other.png");
        ShowScore(_player.WinCount);
        Seat = KGRoomPlayerCtrl.GetKGRoomPlayer(SeatParent);
        Seat.Init(room, syncSelectedCorp);
        Seat.SceneObject.Active = false;
    }

    public void ShowScore(int wins) => ScoreText.SetText(ValueText.Of(wins));

    public void ShowPresence(bool isPresent)
    {
        Seat.SceneObject.Active = true;
        Seat.Refresh(isPresent ? new KGRoomPlayerData(_player.ToSimpleData(), Corps, IsMain) : null);
    }

    /// <summary>The seat shows it too when it is made anew for its player.</summary>
    public void RememberChoice(string corpId) => Corps = [.. Corps.OrderBy(deck => deck.CorpId != corpId)];

    public void ShowChoice(string corpId)
    {
        RememberChoice(corpId);
        Seat.Corp?.updateFriendCorpData(corpId);
    }

    public void ShowClock(string seconds, string tip)
    {
        CountText.SetText(seconds);
        TopCountText.SetText(seconds);
        CountTip.SetText(tip);
    }

    public void ClearClock() => ShowClock("", "");
}
