/*
 * Shows a skill's name, icon and lock state, and passes its id to a callback. Init stores the
 * skill and callback that the other members read, so it comes first; a derived control decides
 * when to call ReportClick.
 */
namespace Arvenhold.Client.Corps;

/// <summary>The base of the controls that stand for one of a people's skills.</summary>
public abstract class RaceSkillView : Component
{
    public Text SkillName = null!;
    public RawImage Icon = null!;
    public SceneObject? SelectEff;
    public SceneObject? LockIcon;
    public Text? UnlockTip;

    private ZrCallBackString? _clickCallBack;

    public RaceTalentSkillInfo Skill { get; private set; }

    public string SkillIDAndLevel => Skill.SkillIDAndLevel;

    public bool SkillIsUnlock => Skill.IsUnlock;

    /// <param name="clickCallBack">Gets the bare id of the skill.</param>
    public virtual void Init(RaceTalentSkillInfo talentSkillInfo, ZrCallBackString? clickCallBack)
    {
        Skill = talentSkillInfo;
        _clickCallBack = clickCallBack;
        // DeckPlateCtrl gives the object another name, which lasts only because it does so after
        // Init.
        SceneObject.Name = Skill.SkillId;
        SceneObject.Tag = "MarkObject";
        SkillName.SetText(Skill.SkillName);
        Icon.Load(Skill.IconPath);
        Icon.IsGrey = !SkillIsUnlock;
        LockIcon?.Active = !SkillIsUnlock;
        UnlockTip?.SceneObject.Active = !SkillIsUnlock;
        UnlockTip?.SetText(Skill.UnlockTip);
    }

    /// <summary>
    /// Locked skills are reported too.
    /// </summary>
    protected void ReportClick() => _clickCallBack?.Invoke(Skill.SkillId);
}
