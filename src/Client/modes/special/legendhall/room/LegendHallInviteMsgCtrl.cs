using Arvenhold.Client.Social;

namespace Arvenhold.Client.Modes;

/// <summary>A message of the world chat that calls for an ally.</summary>
public sealed class LegendHall2V1InviteData : ChatBaseData
{
    /// <summary>With the room's true password.</summary>
    public LegendHall2V1RoomData? RoomData;

    protected override void InitData(RecordReader record)
    {
        base.InitData(record);
        RoomData = record.HasValue("param") ? LegendHall2V1RoomData.GetDataBySeverRst(record["param"]) : null;
    }
}

/// <summary>A call for an ally in the chat, with the button that leads into its room.</summary>
public sealed class LegendHallInviteMsgCtrl : Component
{
    public Text Info = null!;
    public Button JoinBtn = null!;

    /// <summary>Points at the sender.</summary>
    public UIRect Arrow = null!;

    private LegendHall2V1InviteData _data = null!;

    public void InitMsg(LegendHall2V1InviteData record)
    {
        _data = record;
        JoinBtn.Interactable = record is { RoomData: not null, IsOwn: false };
        Info.SetText(record.content);
        Arrow.AnchoredPosition = Arrow.AnchoredPosition.WithX(Math.Abs(Arrow.AnchoredPosition.X) * (record.IsOwn ? 1 : -1));
    }

    public void ClickJoin() => LegendHall2V1BattleInfoSceneCtrl.JoinRoom(_data.RoomData!, null, "", checkPassword: false, null);
}
