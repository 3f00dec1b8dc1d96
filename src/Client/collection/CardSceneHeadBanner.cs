using Arvenhold.Client.Players;

namespace Arvenhold.Client.Collection;

/// <summary>A bar for the card screens, with a player's level, name and purse. For scripts only.</summary>
public sealed class CardSceneHeadBanner : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/CardsInfo/CardSceneHeadBanner";

    public Text playerName = null!, playerLV = null!, playerEXP = null!, trophyCount = null!, coinCount = null!;
    public Slider playerEXPImage = null!;

    /// <summary>Shows the essence.</summary>
    public Text dimondCount = null!;

    /// <summary>Shows the chests.</summary>
    public Text AwakeStone = null!;

    private int? _shownLevel;

    /// <param name="cuPlayer">Null for the local player, whose trophies are shown in any case.</param>
    public void ShowPlayerInfo(PlayerModel? cuPlayer)
    {
        var player = cuPlayer ?? Player.LocalPlayer.model;
        if (_shownLevel < player.Level)
            AlertManager.ShowMini(LangDicCardInfo.tipStrPlaterlvup.Format(player.Level));
        _shownLevel = player.Level;

        playerLV.SetText(ValueText.Of(player.Level));
        playerName.SetText(player.PlayerNickName);
        playerEXPImage.Value = player.ExperienceRatio;
        playerEXP.SetText($"{player.Experience}/{player.NextNeedExp}");
        LogicUtils.PlayerTrophyCountShow(Player.LocalPlayer.model, trophyCount);
        coinCount.SetText(ValueText.Of(player.GoldCoin));
        dimondCount.SetText(ValueText.Of(player.CrystalEssence));
        AwakeStone.SetText(ValueText.Of(player.PlayerBox));
    }

    public void OnBtnClickAddRes() => LangDicCommon.notOpen.Value(AlertManager.ShowMini);
}
