/*
 * Fills one player's card from a MatchPlayerInfo record and the battle's mode. LoadPlayerInfo sets
 * what is shown in any mode, then hands over to PlayerInfoShowCtrl for the flame, the rank and the
 * draft parts. Both write every part anew, so a card can be loaded again for another player or
 * mode.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A player's card on the match screen: face, name, flag, and what the mode knows of the player's standing.</summary>
public sealed class PlayerInfoItem : Component
{
    private const int HighestRank = 7;

    public SceneObject HeadParent = null!;
    public Text txtName = null!, txtLevel = null!, txtRankScore = null!, txtWinCount = null!;
    public PlayerNameTextCtrl NameCtrl = null!;
    public Image imgNationalFlag = null!;
    public RawImage imgFlag = null!, RankFlame = null!;

    /// <summary>The parts that only ranked modes show, and that only a draft does.</summary>
    public SceneObject rankInfo = null!, consMatchInfo = null!;

    /// <summary>
    /// Passed by ref on each load, so the headshot call can set it and gets the same control back
    /// next time.
    /// </summary>
    private PlayerHeadshotCtrl? _headShot;

    public void LoadPlayerInfo(MatchPlayerInfo matchInfo, BattleMode mode)
    {
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, HeadParent, PlayerHeadshotData.InitHeadData(
            ValueText.Of(matchInfo.FaceId), ValueText.Of(matchInfo.FaceFrameId), matchInfo.TopCount,
            (PlayerRankLevel)matchInfo.PlayerRankLevel));
        txtName.SetText(matchInfo.NickName);
        txtLevel.SetText(ZrLanguageHelper.Level(matchInfo.Level));

        // The name grows from one edge, but belongs under the face.
        LogicUtils.ShowBlueVip(NameCtrl, matchInfo.BlueVipInfo, isLeft: true);
        NameCtrl.Transform.LocalPosition = NameCtrl.Transform.LocalPosition.WithX(0);
        ZrResourcesHelper.LoadTextureToRawImage(imgFlag, $"ResIcon/Res_256/Flag_{matchInfo.FlagId}.png");
        imgNationalFlag.Sprite = NationalFlagItemCtrl.GetNationalFlag(matchInfo.NationalFlagId);
        PlayerInfoShowCtrl(matchInfo, mode);
    }

    private void PlayerInfoShowCtrl(MatchPlayerInfo matchInfo, BattleMode mode)
    {
        // A rank outside 0 to 7 falls back to 0, so 8 or -1 loads pipei_headflame_0.png; the
        // headshot gets the raw rank.
        int rank = matchInfo.PlayerRankLevel is >= 0 and <= HighestRank ? matchInfo.PlayerRankLevel : 0;
        ZrResourcesHelper.LoadTextureToRawImage(RankFlame, $"RankIcons/pipei_headflame_{rank}.png");

        rankInfo.Active = mode is BattleMode.OneVsOne or BattleMode.MatchOneVsOne or BattleMode.Vs;
        // During placement or a rank-up a fixed text stands in for the trophy count.
        txtRankScore.SetText(matchInfo.RankState switch
        {
            PlayerBattleZoneState.InPlacement => LangDicCommon.noPvpLv.value,
            PlayerBattleZoneState.InRiseRank => LangDicCommon.inPvpLvup.value,
            _ => matchInfo.TrophyCount,
        });

        consMatchInfo.Active = mode == BattleMode.ConstructionOneToOne;
        // Reads the state set just above, so the order matters: the level gives way to the draft
        // part.
        txtLevel.SceneObject.Active = !consMatchInfo.Active;
        txtWinCount.SetText(matchInfo.WinPoint);
    }
}
