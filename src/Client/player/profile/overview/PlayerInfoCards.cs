/*
 * Turns the data of one overview card into what the player sees. InitShow is the way in for each
 * kind of card: an override first lets the base fill the background and titles, then adds its own
 * part, an emblem with figures or a column of count rows. A count row is a child of its own, made
 * by GetItem and filled by Show.
 */
namespace Arvenhold.Client.Players;

/// <summary>The frame and titles of a card of the overview.</summary>
public class PlayerInfoCardBaseCtrl : Component
{
    public Image Bg = null!;
    public Text UpTitle = null!, BottomTitle = null!;

    public virtual void InitShow(PlayerInfoCardItemData data)
    {
        UpTitle.SetText(data.UpTitle);
        BottomTitle.SetText(data.BottomTitle);
        ZrResourcesHelper.LoadSpriteToImage(Bg, PlayerInfoCardItemData.Atlas, data.BgName);
    }
}

/// <summary>A card with an emblem and one or two figures.</summary>
public sealed class PlayerInfoCardNormalCtrl : PlayerInfoCardBaseCtrl
{
    public RawImage IconRawImage = null!;
    public Image IconImage = null!, InfoIcon = null!;
    public Text Info = null!, Info2 = null!;
    public SceneObject InfoParent = null!;

    public override void InitShow(PlayerInfoCardItemData data)
    {
        base.InitShow(data);
        Info.SetText(data.Info);
        Info2.SetText(data.Info2);
        // Info alone decides this: when it is empty the parent is hidden, whatever Info2 holds.
        InfoParent.Active = data.Info != "";
        // With NoIcon the image keeps the sprite and size that the template gave it.
        if (data.InfoIconName != PlayerInfoCardItemData.NoIcon)
        {
            InfoIcon.Rect.SizeDelta = data.InfoIconSize;
            ZrResourcesHelper.LoadSpriteToImage(InfoIcon, PlayerInfoCardItemData.Atlas, data.InfoIconName);
        }

        IconRawImage.Transform.LocalScale = new Vector3(data.IconScale, data.IconScale, 1);
        // For a rank, IconNameOrPath is the path of a texture; for other types it names a sprite
        // in the atlas, and an empty name loads nothing.
        if (data.Type == InfoCardType.Rank)
            ZrResourcesHelper.LoadTextureToRawImage(IconRawImage, data.IconNameOrPath);
        else if (data.IconNameOrPath != "")
            ZrResourcesHelper.LoadSpriteToImage(IconImage, PlayerInfoCardItemData.Atlas, data.IconNameOrPath);
    }
}

/// <summary>A card with a row for each rarity, the rarest first.</summary>
public sealed class PlayerInfoCardCountCtrl : PlayerInfoCardBaseCtrl
{
    public SceneObject CardCountItemParent = null!;

    public override void InitShow(PlayerInfoCardItemData data)
    {
        base.InitShow(data);
        // The index is the rarity, so five entries give the rows 4, 3, 2, 1, 0, and an empty list
        // gives none.
        for (int rarity = data.CardInfoList.Count - 1; rarity >= 0; rarity--)
            PlayerInfoCardCountItemCtrl.GetItem(CardCountItemParent).Show(rarity, data.CardInfoList[rarity], data.IsFlash);
    }
}

public sealed class PlayerInfoCardCountItemCtrl : Component
{
    public Image CardIcon = null!;
    public Text Count = null!;

    public static PlayerInfoCardCountItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<PlayerInfoCardCountItemCtrl>(
            parent, PlayerInfoSceneSubPageCtrl.Templates + "PlayerInfoCard/CardItem")!;

    public void Show(int rarity, string countInfo, bool isFlash)
    {
        // Rarity 3 loads "res_card_l_3", or "res_card_l_3_s" when isFlash is set.
        ZrResourcesHelper.LoadSpriteToImage(
            CardIcon, PlayerInfoCardItemData.Atlas, $"res_card_l_{rarity}{(isFlash ? "_s" : "")}");
        Count.SetText(countInfo);
    }
}
