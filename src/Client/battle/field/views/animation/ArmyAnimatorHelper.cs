namespace BattleLogic;

/// <summary>Works on the slots of a unit's own copy of the graph that all units share.</summary>
public static class ArmyAnimatorHelper
{
    private const string GraphPath = "BuildOut/ArmyAnimator/AnimCtrlOfBattleUnit_Override.overrideController";

    private static readonly string[] StateNames = Enum.GetNames<ActionState>();
    private static readonly string[] SlotNames = Array.ConvertAll(StateNames, name => name.ToLowerInvariant());

    public static AnimatorGraph SharedGraph => ZrResources.Load<AnimatorGraph>(GraphPath)!;

    public static string StateName(ActionState state) => StateNames[(int)state];

    public static string TransformToClipName(ActionState state) => SlotNames[(int)state];

    public static AnimationClip? GetAnimClip(Animator animator, ActionState state) =>
        animator.Graph?.GetClip(TransformToClipName(state));

    public static void SetAnimClip(Animator animator, ActionState state, AnimationClip clip)
    {
        if (animator.Graph?.SetClip(TransformToClipName(state), clip) == true)
            animator.Evaluate();
        else
            Log.Error("ERROR! 没有找到此状态对应的动作：" + state);
    }

    /// <summary>The seconds that the action's clip lasts at its own pace.</summary>
    public static float GetNormalizedLength(Animator animator, ActionState state)
    {
        if (GetAnimClip(animator, state) is { } clip)
            return clip.Length;
        Log.Error("没有找到此动作:" + state);
        return 0;
    }

    /// <summary>A clip that calls this method already keeps its time. A time past the end means the end.</summary>
    public static void AddEventFunc(AnimationClip clip, float eventTime, string eventFunc)
    {
        for (int i = 0; i < clip.Events.Count; i++)
        {
            if (clip.Events[i].Method == eventFunc)
                return;
        }
        clip.AddEvent(eventTime, eventFunc);
    }

    /// <summary>Starts the action from its beginning, and wakes an animator that a death has frozen.</summary>
    public static void PlayAnim(Animator animator, ActionState state)
    {
        animator.Enabled = true;
        animator.Play(StateName(state));
    }
}
