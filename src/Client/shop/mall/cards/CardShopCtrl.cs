namespace Arvenhold.Client.Shop;

/// <summary>An empty page with a <see cref="MallCardScrollCtrl"/>, for a script to fill with cards.</summary>
public sealed class CardShopCtrl : BaseShopCtrl
{
    public static CardShopCtrl ShowShop(SceneObject parent) =>
        LogicUtils.AddChild<CardShopCtrl>(parent, MallScene.Templates + "CardShop", isSetSizeZero: true)!;
}
