/*
 * Fills one player's place in a report from a ReportPlayerData, or hides it when there is none.
 * Show keeps the player and the head box flag, then sets each part in turn; OnClickHead reads both
 * later, when the head is clicked. The same view can be filled again for another player, so Show
 * has to overwrite what the last one left.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Social;

namespace BattleLogic;

/// <summary>One player of a report, as every row and the deck panel show them: head, name, title, rank and flag.</summary>
public sealed class ReportPlayerView : Component
{
    public SceneObject HeadParent = null!, TitleParent = null!, WinSign = null!;
    public PlayerNameTextCtrl NameCtrl = null!;
    public MagicText NickEffect = null!;
    public Text Rank = null!, StarsCount = null!;
    public RawImage RankLevel = null!;
    public Image NationalFlag = null!;

    private PlayerHeadshotCtrl? _headShot;
    private PlayerTitleCtrl? _title;
    private ReportPlayerData? _player;
    private bool _hasHeadBox;

    /// <param name="player">None hides the place.</param>
    /// <param name="hasHeadBox">A click on the head opens the player's box, unless it is the local player's.</param>
    public void Show(ReportPlayerData? player, bool hasHeadBox)
    {
        _player = player;
        _hasHeadBox = hasHeadBox;
        SceneObject.Active = player != null;
        if (player == null)
            return;

        WinSign.Active = player.result == BattleResult.Victory;
        ShowNickName(player);
        // The alignment follows the reading direction and is set only when ShowTitle returns true,
        // since _title may be null otherwise.
        if (PlayerTitleCtrl.ShowTitle(player.title, ref _title, TitleParent))
            _title!.SetTitleAlignment(ZrLanguage.isRightToLeft ? PlayerTitleCtrl.SideType.Right : PlayerTitleCtrl.SideType.Left);
        Rank.SetText(player.rankLv);
        StarsCount.SetText(ValueText.Of(player.starCount));
        // A level below 0 is drawn as 0, so -1 loads RankIconS_00.png and 3 loads
        // RankIconS_03.png.
        ZrResourcesHelper.LoadTextureToRawImage(RankLevel, $"RankIcons/RankIconS_0{Math.Max(player.rankLevel, 0)}.png");
        NationalFlag.ShowFlag(player.nationalFlagId);
        LoadHead(PlayerHeadshotData.InitHeadData(
            player.faceId, player.faceFrameId, player.topCount, (PlayerRankLevel)player.rankLevel));
    }

    private void ShowNickName(ReportPlayerData player)
    {
        NameCtrl.Name.SetText(player.nickname);
        LogicUtils.ShowBlueVip(NameCtrl, player.blueVipInfo, isLeft: !ZrLanguage.isRightToLeft);
        // The effect and the colour go back to plain before the new effect is set; otherwise those
        // of a player shown here earlier could stay.
        NickEffect.type = MagicText.Type.None;
        NameCtrl.Name.Color = Theme.Color("text");
        TextEffectSetParamCtrl.SetEffect(player.nameEffectId, NickEffect, NameCtrl.Name);
    }

    private void LoadHead(PlayerHeadshotData headData) =>
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, HeadParent, headData, OnClickHead);

    private void OnClickHead()
    {
        // The pattern also turns away a null player.
        if (_hasHeadBox && _player is { IsLocal: false })
            PlayerHeadBoxCtrl.Show(_player.ToSimpleData(), _headShot!, inStageScene: true);
    }
}
