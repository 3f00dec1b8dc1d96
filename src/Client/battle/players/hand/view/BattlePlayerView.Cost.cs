/*
 * Draws a player's energy and redraws only what has changed. A full refresh updates ticks, cards,
 * bar and numbers, while choosing a card moves only the mask. SetSliderMask never sets that slider
 * itself: it stores a start and a target, and OnUpdate carries the value between them frame by
 * frame. The values last drawn are kept in fields, and the methods compare against them before
 * they touch a text or a tick.
 */
namespace BattleLogic;

// The energy: a bar with a tick for each point, the numbers, and the ring that fills until the next gain.
public partial class BattlePlayerView
{
    private const string TickTemplate = "BuildOut/BattlePrefabs/CostScale.prefab";
    private const float GlideSeconds = 0.5f;

    /// <summary>For a shorter wait the ring says enough.</summary>
    private const float ShortestCountdown = 5;

    /// <summary>What is unlocked of the bar, and what would be left after the chosen card.</summary>
    public Slider Slider_cost = null!, Slider_cost_mask = null!;
    public Text text_currentCost = null!, text_maxCost = null!, Text_CD_Time = null!;

    /// <summary>The ring's three colours, one over the other.</summary>
    public Image[] Slider_CD_Fills = [];

    // These change ten times a second for the whole battle, so their texts are kept and the bar glides without a tween.
    private readonly Dictionary<int, string> _countdownTexts = [];
    /// <summary>
    /// Starting at -1 makes the first refresh write both numbers, even when they are zero.
    /// </summary>
    private float _selectedCost, _lastMaxNum, _lastCycle, _shownCost = -1, _shownMaxCost = -1;
    private float _glideFrom, _glideTo, _glided = GlideSeconds;

    public void RefreshCostSliderAndCardsState(BattlePlayerCtrl player)
    {
        RefreshCostSliderScale(player);
        RefreshCardsState(player);
        SetSliderMask(player);
        SetSliderBg(player);
        ShowNumber(text_maxCost, ref _shownMaxCost, player.CurrentMaxCostNum);
        ShowNumber(text_currentCost, ref _shownCost, MathF.Floor(player.CurrentCostNum));
    }

    public void SetSelectedCardCost(BattlePlayerCtrl player, float cost)
    {
        _selectedCost = cost;
        SetSliderMask(player);
    }

    public void SetCDSlifer(BattlePlayerCtrl player)
    {
        var (timer, cycle) = (player.RecoverCostCoolDownTimer, player.Cost_recovery_cycle);
        Text_CD_Time.SetText(CountdownText(timer, cycle));
        Text_CD_Time.Transform.Parent?.SceneObject.Active = cycle >= ShortestCountdown;

        // Without a cycle the ring counts as full, which also avoids dividing by zero.
        float share = cycle > 0 ? Maths.Clamp01(timer / cycle) : 1;
        // A share of 0.65 picks stage 1: that fill gets 0.585, the one after it is emptied, and
        // the one before keeps its last amount.
        int stage = share >= 0.8f ? 2 : share >= 0.5f ? 1 : 0;
        Slider_CD_Fills[stage].FillAmount = 0.9f * share;
        for (int later = stage + 1; later < Slider_CD_Fills.Length; later++)
            Slider_CD_Fills[later].FillAmount = 0;
    }

    protected override void OnUpdate()
    {
        if (_glided >= GlideSeconds)
            return;
        _glided += Clock.Delta;
        // Squaring what is left makes the glide start fast and end softly: after 0.25 s only a
        // quarter of the way remains.
        float left = 1 - Maths.Clamp01(_glided / GlideSeconds);
        Slider_cost_mask.Value = float.Lerp(_glideTo, _glideFrom, left * left);
    }

    private static float ShareOfBar(BattlePlayerCtrl player, float cost) =>
        player.MaxCostNum > 0 ? Maths.Clamp01(cost / player.MaxCostNum) : 0;

    private static void ShowNumber(Text label, ref float shown, float number)
    {
        if (shown == number)
            return;
        shown = number;
        label.Transform.KillTweens();
        LogicUtils.TextScaleAnimation(label.Transform);
        label.SetText(ValueText.Of(number));
    }

    /// <summary>
    /// The cycle is part of each text, so a new cycle length empties the cache. A timer of 3.24 in
    /// a cycle of 5 gives the key 32 and the text 3.2/5.
    /// </summary>
    private string CountdownText(float timer, float cycle)
    {
        if (cycle != _lastCycle)
            _countdownTexts.Clear();
        _lastCycle = cycle;

        int tenths = (int)MathF.Round(Math.Min(timer, cycle) * 10);
        if (!_countdownTexts.TryGetValue(tenths, out string? text))
            _countdownTexts[tenths] = text = FormattableString.Invariant($"{tenths / 10f:0.0}/{cycle:0.##}");
        return text;
    }

    private void SetSliderBg(BattlePlayerCtrl player) => Slider_cost.Value = ShareOfBar(player, player.CurrentMaxCostNum);

    private void SetSliderMask(BattlePlayerCtrl player)
    {
        // With 7 of 10 energy and a card for 3 chosen, the target is 0.4. A card dearer than the
        // energy gives 0, as the share is clamped.
        float share = ShareOfBar(player, player.CurrentCostNum - _selectedCost);
        // An unchanged target leaves a running glide alone; restarting it at each refresh would
        // keep stretching it.
        if (share != _glideTo)
        {
            _glideFrom = Slider_cost_mask.Value;
            _glideTo = share;
            _glided = 0;
        }
    }

    private void RefreshCostSliderScale(BattlePlayerCtrl player)
    {
        if (player.MaxCostNum == _lastMaxNum)
            return;
        _lastMaxNum = player.MaxCostNum;

        var scale = Slider_cost.Transform.Find("Scale")!;
        LogicUtils.ClearAllOldContents(scale, clearImmedatia: true);
        // The bar's ends get no tick: a maximum of 10 on a width of 500 gives nine, from 50 to
        // 450.
        for (int i = 1; i < (int)_lastMaxNum; i++)
        {
            LogicUtils.AddSceneObjectChild(scale.SceneObject, TickTemplate)?.Transform.LocalPosition =
                new Vector3(Slider_cost.Rect.Width / _lastMaxNum * i, 0, 0);
        }
    }
}
