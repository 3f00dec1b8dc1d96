using Arvenhold.Client.Collection;

namespace BattleLogic;

/// <summary>The button of a player's race skill, which the crystal casts.</summary>
public sealed class BattleSkillItemCtrl : Component, IPointerClickHandler
{
    private const string GlowTemplate = "BuildOut/Art/Effect_Q38/ef_ui_zhongzjn.prefab";
    private const string TutorialBattle = "1004";

    /// <summary>The skill that the crystal pays for with its own life, and the affect that names the price.</summary>
    private const int BloodSkill = 2, BloodPrice = 252;

    private const float ShortestLook = 1.5f;

    /// <summary>A click that comes so much too early is kept until the skill is ready.</summary>
    private const float EarlySeconds = 1;

    /// <summary>The pointer may rest on the button while its owner looks at the field.</summary>
    private const float ReadingSeconds = 6;

    /// <summary>Whoever leaves the skill alone for so long may not know of it.</summary>
    private const float UnusedSeconds = 15;

    private SceneObject _tipInstanceObj = null!, _barred = null!;
    private RawImage _skillImg = null!;
    private Image _cdShade = null!;
    private Text _txtOfCD = null!;
    private BattlePlayerCtrl _player = null!;
    private SceneObject? _bgEff;
    private CardInfoTipCtrl? _tip;
    private bool _isShow = true, _isLangPress, _isWanted;
    private int _shownSeconds = -1;
    private float _readySeconds;

    public SkillInfo SkillInfo { get; private set; } = null!;

    public void Init(BattlePlayerCtrl player, SkillInfo skillInfo)
    {
        (_player, SkillInfo) = (player, skillInfo);
        if (BattleFieldController.inst?.StageBattleId == TutorialBattle && player.Faction == CardFaction.Local)
            SceneObject.Tag = "MarkObject";
        ZrResourcesHelper.LoadTextureToRawImage(_skillImg, "SkillIcons/" + skillInfo.skBase?.sIcon);
    }

    public void DestroyItem() => SceneObject.Destroy();

    /// <summary>A finger reads by a long press. The mouse has no need to, so its press counts however long it was.</summary>
    public void OnPointerClick(PointerEventData eventData)
    {
        if (!_isLangPress || Touches.At(0).IsMouse)
            OnClick();
    }

    /// <summary>A task that turns the camera to the crystal while the skill plays, and back unless it was moved meanwhile.</summary>
    public IEnumerator ShowCameraAnim()
    {
        if (BattleFieldController.inst is not { } field || ArmyHelper.GetFriendBoss(_player.Faction) is not { } boss)
            yield break;
        var (isSide, isInScroll, focus) = (field.GetOriginSide(), field.GetOriginInScroll(), field.GetCameraFocusePos());
        var crystal = boss.Transform.Position;
        field.LookAtFocusePos(crystal, true, isSide, false, 5, 40);
        yield return Wait.Seconds(Math.Max(SkillInfo.skBase!.PreDuration + SkillInfo.skBase.Duration, ShortestLook));
        if (field != null && field.GetCameraFocusePos() == crystal)
            field.LookAtFocusePos(focus, isInScroll, isSide, false, 5, 40);
    }

    protected override void OnAwake()
    {
        var listener = UIEventListener.Get(SceneObject);
        listener.onDown = (_, _) => _isLangPress = false;
        listener.onEnter = (_, _) => ShowTip();
        listener.onExit = (_, _) => HideTip();
        listener.onLongPress = (_, _) => OnLangPress();
        listener.onUp = (_, _) => OnUp();
    }

    protected override void OnFixedStep()
    {
        if (BattleFieldController.inst is not { IsFighting: true })
            return;
        float silenced = SecondsSilenced(ArmyHelper.GetFriendBoss(_player.Faction)), left = Math.Max(SkillInfo.CooldownTimer, silenced);
        if (left > 0 || _isShow)
            ShowCDMask(left, silenced > 0);
        if (_isWanted && left <= 0)
            OnClick();
        RemindOfSkill(left <= 0);
    }

    private void RemindOfSkill(bool isReady)
    {
        if (_player.Pid != BattlePlayerManager.inst.ViewPlayer)
            return;
        float before = _readySeconds;
        _readySeconds = isReady ? before + Clock.Step : 0;
        if (before < UnusedSeconds && _readySeconds >= UnusedSeconds)
            FirstNews.Tell(LangDicBattlefield.skillNews);
    }

    /// <summary>While an enemy keeps the crystal from its skills.</summary>
    private static float SecondsSilenced(ArmyBaseModel? crystal) =>
        crystal is { IsMute: true } ? crystal.StatusManager.SecondsLeftOf(AttributeType.IsMute) : 0;

    /// <param name="left">The seconds until the skill is ready; 0 if it is.</param>
    private void ShowCDMask(float left, bool isBarred)
    {
        bool isSHow = left > 0;
        _cdShade.SceneObject.Parent!.Active = _isShow = isSHow;
        _cdShade.FillAmount = Maths.Clamp01(left / Math.Max(SkillInfo.skBase!.MaxCoolDownTime, Clock.Step));
        _barred.Active = isBarred;

        // Rounded up, since nobody takes 0 for a wait.
        int seconds = (int)MathF.Ceiling(left);
        if (_shownSeconds != seconds)
            _txtOfCD.SetText(ValueText.Of(_shownSeconds = seconds));

        _skillImg.IsGrey = isSHow;
        _bgEff ??= LogicUtils.AddSceneObjectChild(SceneObject, GlowTemplate, siblingIndex: 0);
        _bgEff?.Active = !isSHow;
    }

    private void OnClick()
    {
        _isWanted = false;
        if (BattleFieldController.inst is not { IsFighting: true, IsWatched: false })
            return;
        if (_player.Pid != BattlePlayerManager.inst.ViewPlayer)
            return;

        // An ally fights on, but the skill fell with the crystal.
        if (ArmyHelper.GetFriendBoss(_player.Faction) is { IsDead: true })
            return;

        if (ArmyHelper.GetFriendBoss(_player.Faction) is not { } boss)
            Log.Error("ERROR! BOSS获取失败！ boss == null");
        else if (boss.SceneObject.Get<SkillController>() is not { } skills)
            Log.Error("ERROR! skCtrl == null");
        else if (!skills.CheckCD(SkillInfo) || boss.IsMute)
            AskToWait(Math.Max(SkillInfo.CooldownTimer, SecondsSilenced(boss)), boss.IsMute);
        else if (WouldKill(SkillInfo, boss))
            AlertManager.ShowMini(LangDicBattlefield.crystalHpNotEnough.value);
        else
            Cast(boss);
    }

    private void AskToWait(float seconds, bool isSilenced)
    {
        Log.Info("CD：" + ValueText.Of(seconds));
        _isWanted = seconds is > 0 and <= EarlySeconds;
        if (_isWanted || seconds <= 0)
            return;
        HandSounds.Refuse();
        var reason = isSilenced ? LangDicBattlefield.skillSilenced : LangDicBattlefield.skillRecovers;
        AlertManager.ShowBattleTip(reason.Format((int)MathF.Ceiling(seconds)), Color.Black, Color.White);
    }

    private void Cast(ArmyBaseModel boss)
    {
        HideTip();
        FirstNews.Spare(LangDicBattlefield.skillNews);
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.BossSkill, boss.Bid, SkillInfo.ID, SkillInfo.Lv, _player.Pid);
        if (SkillInfo.CooldownTimer <= 0)
        {
            AlertManager.ShowMini(LangDicBattlefield.skillFindsNobody.value);
            return;
        }

        // From afar the crystal is in the picture anyway.
        if (BattleFieldController.inst!.GetOriginInScroll())
            StartTask(ShowCameraAnim());
    }

    /// <summary>Whether the skill asks a price in life that the boss would not survive.</summary>
    internal static bool WouldKill(SkillInfo skill, ArmyBaseModel boss) => skill.ID == BloodSkill && skill.SkillAffects.Any(affect =>
        affect.id == BloodPrice && LogicUtils.GetParameterByIndex(affect.affectParam, 0) >= boss.Hp);

    private void OnLangPress()
    {
        _isLangPress = true;
        ShowTip();
    }

    private void OnUp()
    {
        if (_isLangPress)
            HideTip();
    }

    private void ShowTip()
    {
        if (_tip != null || SkillSystem.CompoundSkillDescription(SkillInfo.skBase!.Name, 0, 0, SkillInfo) is not { } words)
            return;
        var screen = BattleFieldController.inst?.BattleFieldUIAnchor.OrNull()?.SceneObject;
        words += "\n" + LangDicBattlefield.skillTerms.Format((int)SkillInfo.skBase!.MaxCoolDownTime);
        _tip = CardInfoTipCtrl.Show(_tipInstanceObj, words, AnchorPoint.Top, screen, isClick: false);
        _tip?.HideByFadeOut(ReadingSeconds, fadeTime: 0.5f);
    }

    private void HideTip()
    {
        _tip.OrNull()?.SceneObject.Destroy();
        _tip = null;
    }
}
