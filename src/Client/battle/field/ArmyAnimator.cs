namespace BattleLogic;

/// <summary>The names are those of the states in the units' graph, and in lower case those of its slots.</summary>
public enum ActionState { None, Build, Birth, Attack, Idle, Issue, Repel, Move, Dead, Win, Suffer }

public enum AnimClipLoadState { None, LoadEmpty, LoadNormal }

/// <summary>Plays a unit's actions on its figure.</summary>
public sealed class ArmyAnimator : Component
{
    private const string GraphPath = "BuildOut/ArmyAnimator/AnimCtrlOfBattleUnit_Override.overrideController";

    private readonly Dictionary<ActionState, AnimClipLoadState> _loadStates = [];
    private Animator _role = null!;
    private ActionState _state;

    public static bool IsLoop(ActionState state) =>
        state is ActionState.Build or ActionState.Idle or ActionState.Move or ActionState.Win;

    /// <param name="clips">Null for an action whose clip could not be loaded.</param>
    public void Init(IReadOnlyDictionary<ActionState, AnimationClip?> clips)
    {
        var graph = ZrResources.Load<AnimatorGraph>(GraphPath)!.Copy();
        foreach (var (state, clip) in clips)
        {
            _loadStates[state] = clip == null ? AnimClipLoadState.LoadEmpty : AnimClipLoadState.LoadNormal;
            if (clip != null)
                graph.SetClip(state.ToString().ToLowerInvariant(), clip);
        }

        _role = SceneObject.GetOrAdd<Animator>();
        _role.Graph = graph;
    }

    public AnimClipLoadState GetClipLoadState(ActionState state) => _loadStates.GetValueOrDefault(state);

    /// <summary>The whole part counts the finished passes of the present action.</summary>
    public float GetPlayCount() => _role.NormalizedTime;

    public bool IsPlayingForState(ActionState state) => _role.State == state.ToString();

    /// <summary>A looping action that is playing already just goes on.</summary>
    public void Play(ActionState state)
    {
        if (state == _state && IsLoop(state))
            return;
        _state = state;
        _role.Play(state.ToString());
    }
}
