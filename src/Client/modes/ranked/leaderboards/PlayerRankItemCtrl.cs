/*
 * Fills a leaderboard row from its data: place, figure, change of place, head, names, titles, flag
 * and colour. GetItem makes an unfilled row, and Show may be called on it again with another
 * player's data, so it also clears texts that do not apply. A click on the head runs ShowHeadBox,
 * which reads the data that Show stored last.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Modes;

/// <summary>A row of a leaderboard; the local player's own, below the list, is one too.</summary>
public sealed class PlayerRankItemCtrl : ScrollBaseItem
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Rank/RankItem", NoIcon = "0";

    public SceneObject PosUp = null!, PosDown = null!, PlayerHeadParent = null!;
    public SceneObject PlayerUsingTitleParent = null!, HonorTitleParent = null!;
    public Image RankPosIcon = null!, RankDataIcon = null!, NationalFlag = null!;
    public Image? BG;
    public RawImage RankIcon = null!;
    public Text RankPos = null!, ChangePos = null!, NickName = null!, RankData = null!;
    public MagicText NickNameEffect = null!;
    public PlayerNameTextCtrl NameCtrl = null!;

    /// <summary>
    /// Read when the head is clicked, so a reused row opens the player it shows now.
    /// </summary>
    private PlayerRankItemData? _currentData;
    /// <summary>
    /// Passed by ref, so the row keeps them from one Show to the next.
    /// </summary>
    private PlayerTitleCtrl? _playerUsingTitle, _honorTitle;
    private PlayerHeadshotCtrl? _headShot;

    public static PlayerRankItemCtrl GetItem(Transform parent) =>
        LogicUtils.AddChild<PlayerRankItemCtrl>(parent.SceneObject, TemplatePath)!;

    /// <param name="parent">Null leaves the row where it is.</param>
    /// <param name="honorTitle">The title that the place earns.</param>
    /// <param name="maxShowPos">The last place that is shown as a number.</param>
    public void Show(Transform? parent, PlayerRankItemData data, string rankDataIcon, PlayerTitleData? honorTitle, int maxShowPos)
    {
        if (parent != null)
            Transform.SetParent(parent, keepWorldPlacement: false);
        _currentData = data;
        PlayerTitleCtrl.ShowTitle(honorTitle, ref _honorTitle, HonorTitleParent);
        ShowPos(data, rankDataIcon, maxShowPos);
        // Being off the list at either time counts as no change. From 8 to 5 gives 3, a rise; new
        // at 5 from 0 gives 0, not -5.
        ShowPosChange(data.RankPos == 0 || data.LastRankPos == 0 ? 0 : data.LastRankPos - data.RankPos);

        var player = data.PlayerInfo;
        var rank = (PlayerRankLevel)RecordReader.ParseInt(data.RankLevel, "rank level");
        PlayerHeadshotCtrl.ShowHeadShot(
            ref _headShot, PlayerHeadParent,
            PlayerHeadshotData.InitHeadData(player.FaceId, player.FaceFrameId, player.TopCount, rank), ShowHeadBox);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{data.RankLevel}.png");
        ShowNickName(data);
        NationalFlag.ShowFlag(data.NationalFlagId);
        BG?.Color = ListRows.ColorOf(data.RankPos);
    }

    private void ShowHeadBox()
    {
        // A click on the local player's own head does nothing.
        if (_currentData?.PlayerInfo is { } player && player.Pid != Player.LocalPlayer.PlayerID)
            PlayerHeadBoxCtrl.Show(player, _headShot!);
    }

    private void ShowPos(PlayerRankItemData data, string rankDataIcon, int maxShowPos)
    {
        int place = data.RankPos;
        // ShowCrown comes first; where it answers true the number stays empty. With a maxShowPos
        // of 2000, place 2000 reads "2000" and 2001 reads "2000+".
        RankPos.SetText(RankPosIcon.ShowCrown("RankList", place) ? ""
            : place == 0 ? LangDicPlayerRank.notOn.value
            : place > maxShowPos ? $"{maxShowPos}+" : ValueText.Of(place));
        // A player off the list gets neither a figure nor its picture.
        RankData.SetText(place == 0 ? "" : data.RankData);
        RankDataIcon.ShowPriceIcon(place == 0 || rankDataIcon == NoIcon ? null : rankDataIcon);
    }

    private void ShowPosChange(int rise)
    {
        PosUp.Active = rise > 0;
        PosDown.Active = rise < 0;
        // Widened to long because Math.Abs throws for the lowest int.
        ChangePos.SetText(rise == 0 ? "" : ValueText.Of(Math.Abs((long)rise)));
    }

    // A row that is used again must not keep the last player's effect.
    private void ShowNickName(PlayerRankItemData data)
    {
        NickName.SetText(data.PlayerInfo.NickName);
        NickName.Color = Theme.Color("text");
        LogicUtils.ShowBlueVip(NameCtrl, data.BlueVipInfo, isLeft: !ZrLanguage.isRightToLeft);
        NameCtrl.ShowAboveTitle(data.PlayerInfo.PlayerTitle, ref _playerUsingTitle, PlayerUsingTitleParent);
        NickNameEffect.Enabled = data.PlayerInfo.NameEffectId > 0;
        if (NickNameEffect.Enabled)
            TextEffectSetParamCtrl.SetEffect(data.PlayerInfo.NameEffectId, NickNameEffect, NickName);
    }
}
