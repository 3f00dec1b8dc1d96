/*
 * Fills one line of a chest's contents with the picture named by its ResId and a description;
 * PVPBoxTipCtrl makes one for each award it lists.
 */
namespace Arvenhold.Client.Modes;

public sealed class PVPBoxAwardItemCtrl : Component
{
    public RawImage ResIcon = null!;
    public Text ResDesc = null!;

    public static PVPBoxAwardItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<PVPBoxAwardItemCtrl>(parent, RankedAssets.Templates + "PVPBoxAwardItem", isSetSizeZero: true)!;

    public void InitItem(PvpBoxAwardDetailData data)
    {
        ZrResourcesHelper.LoadTextureToRawImage(ResIcon, $"ResIcon/Res_128/{data.ResId}.png");
        ResDesc.SetText(data.ResDesc);
    }
}
