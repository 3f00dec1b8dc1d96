/*
 * Shows a player's race skill with its cooldown and tip, and casts it on a click. Init has to
 * supply the player and skill before the fight starts, because every fixed step of the fight reads
 * the skill's timer and redraws the shade while it runs. Pointer events open and close the tip. A
 * click passes a chain of checks in OnClick; Cast then sends the command, runs it locally and
 * judges by the timer whether to turn the camera.
 */
using Arvenhold.Client.Collection;
using Arvenhold.Client.Progress;

namespace BattleLogic;

/// <summary>The button of a player's race skill, which the crystal casts.</summary>
public sealed class BattleSkillItemCtrl : Component
{
    private const string GlowTemplate = "BuildOut/Art/Effect_Q38/ef_ui_zhongzjn.prefab";

    /// <summary>The skill that the crystal pays for with its own life, and the affect that names the price.</summary>
    private const int BloodSkill = 2, BloodPrice = 252;

    private SceneObject _tipInstanceObj = null!;
    private RawImage _skillImg = null!;
    private Image _cdShade = null!;
    private Text _txtOfCD = null!;
    private BattlePlayerCtrl _player = null!;
    private SceneObject? _bgEff;
    private CardInfoTipCtrl? _tip;
    /// <summary>
    /// _isShow starts true so that the first step of the fight draws the button even if the skill
    /// is ready; otherwise the shade would stay as the scene has it.
    /// </summary>
    private bool _isShow = true, _isLangPress;
    /// <summary>
    /// Differs from any cooldown of 0 or more, so the first draw writes the text.
    /// </summary>
    private int _shownSeconds = -1;

    /// <summary>
    /// Set in Init alone. After a player's race skill is exchanged, the button keeps the old one
    /// until Init is called again.
    /// </summary>
    public SkillInfo SkillInfo { get; private set; } = null!;

    private static bool IsOver => BattleFieldController.inst is { IsBattleCompleted: true };

    public void Init(BattlePlayerCtrl player, SkillInfo skillInfo)
    {
        _player = player;
        SkillInfo = skillInfo;
        if (BattleFieldController.inst?.StageBattleId == Lessons.LastBattle && player.Faction == CardFaction.Local)
            SceneObject.Tag = "MarkObject";
        ZrResourcesHelper.LoadTextureToRawImage(_skillImg, "SkillIcons/" + skillInfo.skBase?.sIcon);
    }

    public void DestroyItem() => SceneObject.Destroy();

    /// <summary>
    /// True while the skill cools: the shade is on and the glow off. False turns both round.
    /// </summary>
    public void ShowCDMask(bool isSHow)
    {
        float left = SkillInfo.CooldownTimer;
        _cdShade.SceneObject.Parent!.Active = _isShow = isSHow;
        // With 5 of 20 seconds left, a quarter is filled. The clock step as lower bound prevents a
        // division by zero for a skill without cooldown, and the clamp covers a timer above the
        // maximum.
        _cdShade.FillAmount = Maths.Clamp01(left / Math.Max(SkillInfo.skBase!.MaxCoolDownTime, Clock.Step));
        // The text is set only when the whole second changes. Fractions are cut off, so 4.9 shows
        // 4 and the last second shows 0.
        if (_shownSeconds != (int)left)
            _txtOfCD.SetText(ValueText.Of(_shownSeconds = (int)left));

        // Made at the first draw and then kept. If that fails, the next draw tries again.
        _bgEff ??= AddGlow();
        _bgEff?.Active = !isSHow;
    }

    public void ShowTip()
    {
        if (IsOver)
            return;
        // The tip is built once, at the first request; later calls only switch it on again.
        if (_tip == null && SkillSystem.CompoundSkillDescription(SkillInfo.skBase!.Name, 0, 0, SkillInfo) is { } words)
        {
            var screen = BattleFieldController.inst?.BattleFieldUIAnchor.OrNull()?.SceneObject;
            _tip = CardInfoTipCtrl.Show(_tipInstanceObj, words, AnchorPoint.Top, screen, isClick: false);
        }
        _tip?.SceneObject.Active = true;
    }

    /// <summary>
    /// A task that turns the camera to the crystal while the skill plays, and back unless it was moved meanwhile.
    /// </summary>
    public IEnumerator ShowCameraAnim()
    {
        if (BattleFieldController.inst is not { } field || ArmyHelper.GetFriendBoss(_player.Faction) is not { } boss)
            yield break;
        // Read before the camera moves, as these values describe the view to return to.
        var (isSide, isInScroll, focus) = (field.GetOriginSide(), field.GetOriginInScroll(), field.GetCameraFocusePos());
        var crystal = boss.Transform.Position;
        field.LookAtFocusePos(crystal, true, isSide, false, 5, 40);
        yield return Wait.Seconds(SkillInfo.skBase!.PreDuration + SkillInfo.skBase.Duration);
        // Checked anew because the field may be gone after the wait. The camera counts as
        // untouched only if its focus still equals the crystal's position exactly.
        if (field != null && field.GetCameraFocusePos() == crystal)
            field.LookAtFocusePos(focus, isInScroll, isSide, false, 5, 40);
    }

    /// <summary>Whether the skill asks a price in life that the boss would not survive.</summary>
    internal static bool WouldKill(SkillInfo skill, ArmyBaseModel boss) =>
        skill.ID == BloodSkill && skill.SkillAffects.Any(affect =>
        affect.id == BloodPrice && LogicUtils.GetParameterByIndex(affect.affectParam, 0) >= boss.Hp);

    protected override void OnAwake()
    {
        var listener = UIEventListener.Get(SceneObject);
        listener.onClick = (_, _) => OnClick();
        listener.onLongPress = (_, _) => OnLangPress();
        listener.onEnter = (_, _) => ShowTip();
        listener.onExit = (_, _) => HideTip();
        listener.onUp = (_, _) => OnUp();
    }

    protected override void OnFixedStep()
    {
        // Stands before the fighting check, so that an open tip also closes once the battle is
        // completed.
        if (IsOver)
            HideTip();
        if (BattleFieldController.inst is not { IsFighting: true })
            return;
        bool isCooling = SkillInfo.CooldownTimer > 0;
        // Draws during the cooldown and once more after it: when the timer reaches 0, _isShow is
        // still true, the call sets it to false, and later steps skip the drawing until the next
        // cast.
        if (isCooling || _isShow)
            ShowCDMask(isCooling);
    }

    private SceneObject? AddGlow()
    {
        var glow = LogicUtils.AddSceneObjectChild(SceneObject, GlowTemplate, siblingIndex: 0);
        glow?.Transform.LocalPosition = new Vector3(1, -15, 0);
        glow?.Transform.LocalScale = new Vector3(0.8f, 0.8f, 0);
        return glow;
    }

    /// <summary>
    /// Clicks that do not count end silently at the top; the chain below answers the rest, and its
    /// first failed check decides the message. A missing boss does not match IsDead and so reaches
    /// the error log.
    /// </summary>
    private void OnClick()
    {
        // Of two buttons on the screen, one is the opponent's. An ally fights on, but the skill fell with the crystal.
        if (BattleFieldController.inst is not { IsFighting: true, IsWatched: false }
            || _player.Pid != BattlePlayerManager.inst.ViewPlayer
            || ArmyHelper.GetFriendBoss(_player.Faction) is { IsDead: true })
            return;

        if (ArmyHelper.GetFriendBoss(_player.Faction) is not { } boss)
            Log.Error("ERROR! BOSS获取失败！ boss == null");
        else if (boss.SceneObject.Get<SkillController>() is not { } skills)
            Log.Error("ERROR! skCtrl == null");
        else if (!skills.CheckCD(SkillInfo))
            Log.Info("CD：" + ValueText.Of(SkillInfo.CooldownTimer));
        else if (WouldKill(SkillInfo, boss))
            AlertManager.ShowMini(LangDicBattlefield.crystalHpNotEnough.value);
        else
            Cast(boss);
    }

    private void Cast(ArmyBaseModel boss)
    {
        // Must come before the timer test, which reads the cooldown that the local run has set.
        // OnClick has let only a skill past CheckCD, so a running timer now means that the cast
        // took place.
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.BossSkill, boss.Bid, SkillInfo.ID, SkillInfo.Lv, _player.Pid);

        // A silenced crystal casts nothing, and from afar it is in the picture anyway.
        if (SkillInfo.CooldownTimer > 0 && BattleFieldController.inst!.GetOriginInScroll())
            StartTask(ShowCameraAnim());
    }

    private void OnLangPress()
    {
        _isLangPress = true;
        ShowTip();
    }

    private void OnUp()
    {
        // Only a release after a long press closes the tip. After a plain click it stays open
        // while the pointer is still over the button.
        if (_isLangPress)
            HideTip();
        _isLangPress = false;
    }

    /// <summary>
    /// Switches the tip off but keeps it for the next ShowTip; before the first one there is
    /// nothing to hide.
    /// </summary>
    private void HideTip() => _tip.OrNull()?.SceneObject.Active = false;
}
