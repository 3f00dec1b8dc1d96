using Arvenhold.Client.Account;

namespace Arvenhold.Client.Shop;

/// <summary>The offer of the QQ Game hall's membership. Other editions do not show it.</summary>
public sealed class MallQQGameTipInfoCtrl : Component
{
    public void OnBuyBlueVip() => LogonQQGame.Current?.BuyBlueVip();

    protected override void OnStart() => SceneObject.Active = LogonQQGame.Current != null;
}
