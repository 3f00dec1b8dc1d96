namespace BattleLogic;

/// <summary>Sits on a skill's animation, whose last event calls <see cref="OnAnimationEnd"/>.</summary>
public class SkillAnimation : Component
{
    public delegate void OnAnimationEndHandler();

    public static event OnAnimationEndHandler? AnimationEnd;

    public void OnAnimationEnd() => RaiseOnOnAnimationEnd();

    protected virtual void RaiseOnOnAnimationEnd() => AnimationEnd?.Invoke();
}
