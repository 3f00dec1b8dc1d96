/*
 * Animates the experience bar from the player's record and the battle's gain. InitShow starts one
 * Count up to the need at most, and if that is reached, its completion raises the level, flashes
 * the effect and starts a second Count from zero.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;

namespace BattleLogic;

/// <summary>A bar that counts a battle's experience up, and on into the next level. For scripts only.</summary>
public sealed class FinishExpBarCtrl : Component
{
    private const int HighestLevel = 15;
    private const float SecondsPerBar = 1, FlashSeconds = 0.5f;

    public Slider expBarSlider = null!;
    public Text expDataText = null!, levelText = null!;
    public SceneObject lvUpEffect = null!;

    public void InitShow(RankSettlementData data)
    {
        var player = Player.ForceGetLocalPlayer();
        var (level, needed, reached) = (player.Level, player.NextNeedExp, player.Experience + data.AddExp);
        levelText.SetText(ValueText.Of(level));
        // At this level there is nothing to count towards, so the bar is simply full.
        if (level == HighestLevel)
        {
            expDataText.SetText(LangDicCommon.playerLvMax);
            expBarSlider.Value = 1;
            return;
        }

        // With 80 of 100 and a gain of 50, the bar runs from 80 to 100, and then from 0 to 30 of
        // the next need.
        var filling = Count(player.Experience, Math.Min(reached, needed), needed);
        if (reached < needed)
            return;
        filling.OnComplete(() =>
        {
            levelText.SetText(ValueText.Of(level + 1));
            ShowEffectLvUp();
            Count(0, reached - needed, data.NextNeedExp);
        });
    }

    private void ShowEffectLvUp()
    {
        lvUpEffect.Active = true;
        CallAfter(nameof(HideEffect), FlashSeconds);
    }

    private void HideEffect() => lvUpEffect.Active = false;

    private Tween Count(int from, int to, int needed)
    {
        // At least 1, so that a need of zero does not divide by zero.
        float whole = Math.Max(needed, 1);
        Show(from);
        // The time follows the share of the bar covered, so 20 of 100 take 0.2 seconds.
        return Tween.To(() => from, Show, to, (to - from) / whole * SecondsPerBar).WithTarget(this);

        void Show(int experience)
        {
            expBarSlider.Value = experience / whole;
            expDataText.SetText($"{ValueText.Of(experience)}/{ValueText.Of(needed)}");
        }
    }
}
