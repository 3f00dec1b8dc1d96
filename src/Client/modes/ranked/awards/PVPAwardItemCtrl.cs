using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>One rank's reward at the season's end.</summary>
/// <param name="CoinInfo">The gold; of a span such as "200~300" the first is shown.</param>
/// <param name="CardResList">How many cards of each rarity.</param>
public sealed record RankAwardItemData(
    string RankLevel, string RankName, BoxType RankBox, string CoinInfo, string CardCount, List<object?> CardResList,
    string AwardDesc, string BoxId);

public sealed class PVPAwardItemCtrl : Component
{
    public RawImage RankIcon = null!;
    public Text RankName = null!, GoldCount = null!, AwardDesc = null!;

    /// <summary>Each lies in a group of its own, with its picture.</summary>
    public Text[] ListCardTypeCount = [];

    /// <summary>Marks the rank that the player holds.</summary>
    public SceneObject OwnMark = null!;

    public static PVPAwardItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<PVPAwardItemCtrl>(parent, RankedAssets.Templates + "PVPAwardItem", isSetSizeZero: true)!;

    public void InitItem(RankAwardItemData data)
    {
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, RankedAssets.Shield(data.RankLevel));
        RankName.SetText(data.RankName);
        GoldCount.SetText(data.CoinInfo.Split('~')[0]);
        AwardDesc.SetText(data.AwardDesc);
        OwnMark.Active = data.RankLevel == ValueText.Of(Player.LocalPlayer.RankLevel);
        foreach (var (i, label) in ListCardTypeCount.Index())
        {
            string count = ValueText.Of(data.CardResList.ElementAtOrDefault(i) ?? 0);
            label.SetText(count);
            label.Transform.Parent!.SceneObject.Active = count != "0";
        }
    }
}
