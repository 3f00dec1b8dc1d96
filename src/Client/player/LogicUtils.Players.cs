using Arvenhold.Client.Players;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>Shows the trophies; during placement and promotion, what the player is playing for instead.</summary>
    public static void PlayerTrophyCountShow(PlayerModel model, Text RankScoreLabel, RawImage? rankIcon = null) =>
        LangDicCommon.Update(() =>
        {
            var state = model.PlayerRankState;
            var text = state switch
            {
                PlayerBattleZoneState.InPlacement => model.RankLVName,
                PlayerBattleZoneState.InRiseRank => LangDicCommon.inPvpLvup.value,
                _ => ValueText.Of(model.PlayertrophyCount),
            };
            RankScoreLabel.OrNull()?.SetText(text, useHinduNumber: false);

            var icon = state == PlayerBattleZoneState.InPlacement ? "77" : ValueText.Of(model.RankLevel);
            if (rankIcon != null)
                ZrResourcesHelper.LoadTextureToRawImage(rankIcon, $"RankIcons/RankIconL_0{icon}.png");
        });

    /// <summary>Lays out a name. This build shows no membership badges, whatever it is told; a channel's script may.</summary>
    public static void ShowBlueVip(PlayerNameTextCtrl nameCtrl, string? blueVipInfo, bool isLeft) =>
        nameCtrl.Show(0, isSuperVip: false, isYearVip: false, isLeft);

    public static void ShowBlueVip(PlayerNameTextCtrl nameCtrl, int blueVipLevel, bool isSuperVip, bool isYearVip, bool isLeft) =>
        ShowBlueVip(nameCtrl, $"{blueVipLevel}_{(isSuperVip ? 1 : 0)}_{(isYearVip ? 1 : 0)}", isLeft);
}
