/*
 * Both panels take the win and battle counts as ready text and pass them to the shared ShowCounts,
 * so that line reads alike in either. The ranked panel also reads rank, name and trophies from the
 * local player at the moment of the call; the placement panel shows a fixed title and a progress
 * text instead.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>The two panels that tell where the player stands. One of them is shown at a time.</summary>
public abstract class StandingPanel : Component
{
    public Text BattleCountInfo = null!;

    protected void ShowCounts(string winCount, string battleCount) => BattleCountInfo.SetText(
        $"{LangDicPvpScene.pvpBattleVictory.value}{winCount} {LangDicPvpScene.pvpBattleCount.value}{battleCount}");
}

public sealed class PVPRankInfoCtrl : StandingPanel
{
    public RawImage RankIcon = null!;
    public Text RankLvName = null!, RankScore = null!, BattleZoneName = null!;

    public void ShowRankInfo(string battleZoneName, string winCount, string battleCount)
    {
        var player = Player.LocalPlayer;
        // SetNativeSize waits for the callback because the size comes from the texture, which is
        // there only after loading.
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon,
            RankedAssets.Shield(ValueText.Of(player.RankLevel)), _ => RankIcon.SetNativeSize());
        RankLvName.SetText(player.RankLevelName);
        LogicUtils.PlayerTrophyCountShow(player.model, RankScore);
        BattleZoneName.SetText(battleZoneName);
        ShowCounts(winCount, battleCount);
    }
}

public sealed class PVPPlacementInfoCtrl : StandingPanel
{
    public Text Tittle = null!, Progress = null!;

    public void ShowPlacementInfo(string progress, string wincount, string battleCount)
    {
        Tittle.SetText(LangDicPvpScene.pvpTempNoRanklevel);
        Progress.SetText(progress);
        ShowCounts(wincount, battleCount);
    }
}
