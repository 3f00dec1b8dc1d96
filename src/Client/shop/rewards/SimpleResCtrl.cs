namespace Arvenhold.Client.Shop;

/// <summary>A small picture of a resource, over its name and count.</summary>
public sealed class SimpleResCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Common/SimpleRes.prefab";

    public RawImage Icon = null!;
    public Text Name = null!;

    public static SimpleResCtrl GetSimpleRes(SceneObject parent) =>
        LogicUtils.AddChild<SimpleResCtrl>(parent, TemplatePath, goName: nameof(SimpleResCtrl))!;

    public void Show(ResData res)
    {
        ZrResourcesHelper.LoadTextureToRawImage(
            Icon, res is { boxResType: ResType.Card, cardInfo: { } card } ? $"CardFaces/cs{card.FaceId}.jpg" : res.SmallIconPath);
        Name.SetText(res.NameAndCount());
    }
}
