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
        // There are no icons of single cards: a record that names none shows the face.
        bool hasIcon = res.boxResType != ResType.Card || res.ResIconName != $"{ResType.Card}_{res.Id}";
        ZrResourcesHelper.LoadTextureToRawImage(
            Icon, !hasIcon && res.cardInfo is { } card ? $"CardFaces/cs{card.FaceId}.jpg" : res.SmallIconPath);
        Name.SetText(res.NameAndCount());
    }
}
