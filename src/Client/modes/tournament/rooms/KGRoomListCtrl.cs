/*
 * Turns a server reply into a dialog with one row for each room. Init follows
 * GetKnockoutGamePlayerRooms; without rooms it shows a tip and destroys the object before the
 * dialog opens.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The local player's own rooms of this season.</summary>
public sealed class KGRoomListCtrl : ZrBaseDialog
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Room/KGRoomList";

    public RawImage BG = null!;
    public SceneObject ItemParent = null!;

    /// <param name="parent">The list fills it.</param>
    public static KGRoomListCtrl GetKnockoutGamePlayerRooms(SceneObject parent) =>
        LogicUtils.AddChild<KGRoomListCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    public void Init(object? rst)
    {
        var rooms = KGRoomData.ListOf(rst);
        if (rooms.Count == 0)
        {
            AlertManager.ShowMini(LangDicKnockoutGame.noOwnRooms.value);
            SceneObject.Destroy();
            return;
        }

        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        // A room that the reply lists twice gets one row, made from its first record.
        foreach (var room in rooms.DistinctBy(room => room.RoomId))
            KGRoomItemCtrl.GetKGRoomItem(ItemParent).Init(room, isSelf: true);
    }

    public void OnClickReturn() => HideDialog();
}
