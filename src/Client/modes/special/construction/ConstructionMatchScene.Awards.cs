/*
 * Fills the prize lines, card slots, buff tags and crystal from the run, and plays the motions
 * that follow a battle. ShowCrystalInfo writes the values first and then starts the crystal's
 * animation, which calls back to light the front effect and, a little later, to make the prize
 * icons jump. The crystal and both effects are made once and kept for later entries; a claim hides
 * the effects and LoadEffects brings the front one back.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

// The prize and the crystal. The screen's parameter, "1" after a victory and "0" otherwise, only chooses their motions.
public sealed partial class ConstructionMatchScene
{
    private const string BackEffect = "BuildOut/Art/Effect_Q38/ef_ui_gouzhusaibeijing";
    private const string FrontEffect = Templates + "ef_ui_racecrystal_up";
    private const float JumpSeconds = 0.6f;

    /// <summary>One for gold, one for essence.</summary>
    public Text[] currentAward = [], finalAward = [];

    /// <inheritdoc cref="currentAward"/>
    public Slider[] awardSlider = [];

    public Text[] CardInfoList = [];

    /// <summary>The chest, then the card slots.</summary>
    public SceneObject[] BottomAwardInfoList = [];

    public ClipPlayer[] AwardIconJumpAnimation = [];
    public SceneObject[] AwardIconJumpAnimationEff = [];
    public RawImage BoxAward = null!, RenederTarget = null!;
    public Text BoxAwardName = null!, crystalInfoTittle = null!;
    public SceneObject GoldLukyBuffParent = null!, EnsenceLukyBuffParent = null!;
    public SceneObject crystalShowUI = null!, CrystalEffectBottom = null!, CrystalEffect = null!;

    private SceneObject? _bgEff, _frontEff;
    /// <summary>
    /// Keeps the icons from jumping again when the screen is filled anew, for instance after the
    /// deck is closed.
    /// </summary>
    private bool _hasJumped;

    public ConstructionCrystalLayerCtrl? Crystal { get; private set; }

    private void ShowCrystalInfo(ConstructionRun run)
    {
        // Before the battles the final prize stands in both places, so each bar compares it with
        // itself.
        var shown = run.HasBattles ? run.CurrentAward : run.FinalAward;
        crystalInfoTittle.SetText(run.HasBattles ? LangDicConsMatch.currentAward : LangDicConsMatch.finalAward);
        for (int line = 0; line < awardSlider.Length; line++)
        {
            currentAward[line].SetText(shown.Amounts[line]);
            finalAward[line].SetText("/" + run.FinalAward.Amounts[line]);
            awardSlider[line].Value = shown.ShareOf(run.FinalAward, line);
        }

        // The chest comes from the current prize, even while the amounts shown are the final ones.
        // Without a default box the earlier picture and name stay.
        if (run.CurrentAward.DefaultBox is { } box)
        {
            BoxAward.Load(box.LargeIconPath);
            BoxAwardName.SetText(box.resName);
        }
        foreach (var (slot, label) in CardInfoList.Index())
        {
            // A slot with no entry counts as "0" and is hidden like one that says so.
            string cards = shown.Cards.ElementAtOrDefault(slot) ?? "0";
            label.SetText(cards);
            // Index 0 is the chest, so card slot 0 belongs to entry 1.
            BottomAwardInfoList[slot + 1].Active = cards != "0";
        }

        ShowAwardLuckyBuff(run, LuckyPoolAwardsType.ArenaGoldImprovePersent, GoldLukyBuffParent);
        ShowAwardLuckyBuff(run, LuckyPoolAwardsType.ArenaEssenceImprovePersent, EnsenceLukyBuffParent);
        Crystal ??= ConstructionCrystalLayerCtrl.GetCrystalLayer(crystalShowUI, RenederTarget);
        Crystal.CrystalFillAnimation(
            run, isNeedHideFire: sceneData.objParam is "0", () => CrystalEffect.Active = true, CheckNeedJumpAwardIcon);
    }

    private static void ShowAwardLuckyBuff(ConstructionRun run, LuckyPoolAwardsType type, SceneObject anchor)
    {
        // The tag appears only if the run has this buff. One that is already under the anchor is
        // used again, so repeated calls do not pile up tags.
        anchor.Active = run.LuckyBuffs.TryGetValue(type, out int percent);
        if (anchor.Active)
            (anchor.GetInChildren<LuckyPoolBuffTagCtrl>() ?? LuckyPoolBuffTagCtrl.GetTag(anchor)).Show(percent);
    }

    private void CheckNeedJumpAwardIcon()
    {
        if (_hasJumped || sceneData.objParam is not "1")
            return;
        _hasJumped = true;
        Array.ForEach(AwardIconJumpAnimation, icon => icon.Play("AwardJump"));
        Array.ForEach(AwardIconJumpAnimationEff, effect => effect.Active = true);
        Tween.After(JumpSeconds, () => Array.ForEach(AwardIconJumpAnimationEff, effect => effect.Active = false))
            .WithTarget(this);
    }

    // Made once: a claim has only hidden them.
    private void LoadEffects()
    {
        // On the first call there is no front effect yet and the state stays as it is. Later calls
        // switch its holder on again.
        CrystalEffect.Active |= _frontEff != null;
        _bgEff ??= LogicUtils.AddSceneObjectChild(CrystalEffectBottom, BackEffect);
        _frontEff ??= LogicUtils.AddSceneObjectChild(CrystalEffect, FrontEffect);
    }

    private void HideEffects() => CrystalEffectBottom.Active = CrystalEffect.Active = false;
}
