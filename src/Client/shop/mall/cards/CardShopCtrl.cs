namespace Arvenhold.Client.Shop;

/// <summary>An empty page with a <see cref="MallCardScrollCtrl"/>, to be filled with cards. For scripts only.</summary>
public sealed class CardShopCtrl : BaseShopCtrl
{
    public static CardShopCtrl ShowShop(SceneObject parent) =>
        LogicUtils.AddChild<CardShopCtrl>(parent, MallScene.Templates + "CardShop", isSetSizeZero: true)!;
}
