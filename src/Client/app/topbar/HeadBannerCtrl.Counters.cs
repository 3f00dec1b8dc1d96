/*
 * Fills the bar's counters from the local player's record. Coins and diamonds run to their new
 * value through a tween, while crystal essence and refresh count jump. Both ways end in
 * ShowAmount, which records the number on display, and the next run starts from there.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shell;

public sealed partial class HeadBannerCtrl
{
    private const float CountSeconds = 0.5f;

    /// <summary>What the counters show.</summary>
    private readonly Dictionary<Text, int> _amounts = [];

    public Text Trophy = null!;
    public Image coinIcon = null!, diamondIcon = null!, crystalEssenceIcon = null!;
    public Text cionText = null!, diamondText = null!, crystalEssence = null!, changeCount = null!;

    /// <summary>Brings trophies, money and, in the lobby, name and level up to date. The bar does so by itself whenever the player's record changes.</summary>
    public void UpdateHeadBannerData()
    {
        var player = Player.ForceGetLocalPlayer();
        LogicUtils.PlayerTrophyCountShow(player.model, Trophy);
        CountTo(cionText, player.UserGoldCoin);
        CountTo(diamondText, player.UserDiamond);
        ShowAmount(crystalEssence, player.UserCrystalEssence);
        ShowAmount(changeCount, player.UserRefreshCount);
        if (!goMainHeadPart.IsActiveAndEnabled)
            return;
        goMainHeadPart.ShowLevelInfo(player);
        goMainHeadPart.ShowName(player);
    }

    private void CountTo(Text counter, int amount)
    {
        Tween.KillAll(counter, complete: false);
        // A counter not shown before starts at its target, so it does not run up from zero. If a
        // run from 100 to 300 is cut off at 200 by a new amount of 500, the next one goes from 200
        // to 500.
        double start = _amounts.GetValueOrDefault(counter, amount);
        Tween.To(() => 0f, share => ShowAmount(counter, (int)Math.Round(double.Lerp(start, amount, share))), 1f, CountSeconds)
            .WithTarget(counter);
    }

    private void ShowAmount(Text counter, int amount) =>
        counter.SetText(ValueText.Of(_amounts[counter] = amount), useHinduNumber: false);
}
