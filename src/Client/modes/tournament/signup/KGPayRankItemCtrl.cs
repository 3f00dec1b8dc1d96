/*
 * Reads a bid from the server's reply and shows it as a row. KGPayListCtrl compares the records by
 * value to see whether anything has changed, and calls Init whenever it shows a row. Rows are
 * reused, so Init has to set everything that depends on the bid.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One bid for a seat.</summary>
public sealed record KGPayRankItemData(
    string PlayerId, string NickName, string HeadIcoId, string FaceFrame, string NationalFlag, int TopCount, int Price)
{
    /// <exception cref="FormatException">The record is malformed.</exception>
    public static KGPayRankItemData Read(object? rst)
    {
        var bid = RecordReader.Of(rst, "bid");
        // A bid without a flag gets the default one, and one without a top count gets 0; the other
        // fields have no fallback here.
        return new(bid.Text("playerId"), bid.Text("nickName"), bid.Text("faceId"), bid.Text("faceFrameId"),
            bid.Text("nationalFlag", ValueText.Of(NationalFlagItemCtrl.DEFUALT_FLAG_ID)), bid.Int("topCount", 0),
            bid.Int("price"));
    }
}

/// <summary>A row of the list of bids.</summary>
public sealed class KGPayRankItemCtrl : Component
{
    public SceneObject PlayerHeadParent = null!, OwnMark = null!;
    public Image BG = null!, Crown = null!, NationalFlag = null!;
    public Text Ranking = null!, PlayerNickName = null!, Price = null!;

    private PlayerHeadshotCtrl? _head;

    /// <summary>Rows are filled again, and the head keeps its first callback.</summary>
    private PlayerSimpleData _player = null!;

    public void Init(SceneObject parent, KGPayRankItemData record, int index)
    {
        Transform.SetParent(parent.Transform, keepWorldPlacement: false);
        _player = new PlayerSimpleData(record.PlayerId, record.NickName, isRobot: false, title: null, record.HeadIcoId,
            record.FaceFrame, PlayerRankLevel.Bronze, record.TopCount, nameEffectId: 0,
            robotDataPid: "", signature: "", blueVipInfo: "");
        // The callback reads the _player field at the click, so a reused row opens the player it
        // shows now.
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, PlayerHeadParent, _player.Head, () => PlayerHeadBoxCtrl.Show(_player, _head!));

        BG.Color = ListRows.ColorOf(index);
        OwnMark.Active = record.PlayerId == Player.LocalPlayer.PlayerID;
        // Index 0 is place 1. Where a crown is shown, it takes the place of the number.
        Ranking.SetText(Crown.ShowCrown("PVPScene", index + 1) ? "" : ValueText.Of(index + 1));
        PlayerNickName.SetText(record.NickName);
        Price.SetText(ValueText.Of(record.Price));
        NationalFlag.ShowFlag(record.NationalFlag);
    }
}
