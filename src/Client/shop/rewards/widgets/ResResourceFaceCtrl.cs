namespace Arvenhold.Client.Shop;

/// <summary>The face of a revealed reward that is no card: its picture and how many were added.</summary>
public sealed class ResResourceFaceCtrl : Component
{
    public RawImage ResIconRaw = null!;
    public Image ResIcon = null!;
    public Text ResGetCount = null!;

    public void Init(ResData boxResData)
    {
        var isBox = boxResData.boxResType == ResType.Box;
        ResIconRaw.SceneObject.Active = false;
        ResIcon.SceneObject.Active = !isBox;
        if (isBox)
            ZrResourcesHelper.LoadTextureToRawImage(ResIconRaw, $"AwardIcons/{boxResData.img}.png");
        else
            ResIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UI", boxResData.resCardImg);
        ResGetCount.SetText($"+{boxResData.count}");
    }
}
