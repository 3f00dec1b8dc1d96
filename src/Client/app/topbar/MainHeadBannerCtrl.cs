using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shell;

/// <summary>The player's corner of the top bar in the lobby: portrait, name, level, and the left group of buttons.</summary>
public sealed class MainHeadBannerCtrl : Component
{
    public SceneObject FaceParent = null!;
    public Text Level = null!, PlayerName = null!, TxtExperience = null!;
    public Slider? SliderExperience;
    public HeadBannerBtnGroupCtrl LeftBtnGroup = null!;
    public PlayerNameTextCtrl NameCtrl = null!;

    private PlayerHeadshotCtrl? _headShot;

    public void Show()
    {
        var player = Player.ForceGetLocalPlayer();
        ShowLevelInfo(player);
        ShowName(player);
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, FaceParent, PlayerHeadshotData.Of(player.model), OnClickPlayerFace);
        LeftBtnGroup.InitShow(null);
        SceneObject.Active = true;
    }

    /// <summary>The edge beside the portrait stays where it is.</summary>
    public void ShowName(Player player)
    {
        PlayerName.SetText(player.PlayerNickname);

        // Not by the language: after a change of it, the bar is filled before its mirror turns.
        bool isAtLeft = NameCtrl.Rect.AnchorMin.X == 0;
        LogicUtils.ShowBlueVip(NameCtrl, player.GetLocalPlayerBlueVipInfo(), isLeft: isAtLeft);
    }

    public void ShowLevelInfo(Player player)
    {
        bool isAtTop = player.Level == player.model.MAXLV;
        Level.SetText(ZrLanguageHelper.Level(player.Level));
        TxtExperience.SetText(isAtTop ? LangDicCommon.playerLvMax.value : $"{player.Experience}/{player.NextNeedExp}");
        SliderExperience?.Value = isAtTop ? 1 : player.model.ExperienceRatio;
    }

    public void OnClickPlayerFace()
    {
        var player = Player.ForceGetLocalPlayer();
        Scenes.Open(Scenes.PlayerInfoScene, new PlayerSimpleData(
            player.PlayerID, player.PlayerNickname, false, player.PlayerTitleInfo, ValueText.Of(player.FaceID),
            ValueText.Of(player.FaceFrameID), (PlayerRankLevel)player.RankLevel, player.TopCount,
            player.NameEffectId, "", "", ""));
    }
}
