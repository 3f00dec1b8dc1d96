using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>The chests, and the button to where they are opened.</summary>
public class TreasureBoxShopCtrl : BaseHadRefreshShopCtrl
{
    public Transform BoxTarget = null!;

    // Bought goods fly within the whole screen, whose middle is not the page's.
    public override Dictionary<ResType, Vector3> GetResTargetPos() =>
        new() { [ResType.Box] = (MallScene.GetInstance()?.Transform ?? Transform).PointToLocal(BoxTarget.Position) };

    public void ToBoxPackage() => Scenes.Open(Scenes.OpenBoxScene);

    protected override void SetItemPath() => _itemPath = MallBoxPath;
}
