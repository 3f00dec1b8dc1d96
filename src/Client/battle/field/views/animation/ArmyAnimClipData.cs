namespace BattleLogic;

public enum AnimClipLoadState { None, LoadEmpty, LoadNormal }

/// <param name="clip">The table's own copy, so that events added to it reach no other unit.</param>
public sealed record AnimLoadData(AnimationClip clip, AnimClipLoadState clipState);

/// <summary>The clips of one animator: each is loaded once, and a missing one is replaced by an empty second.</summary>
public sealed class ArmyAnimClipData
{
    private const string HighDetail = "_max";

    private readonly Dictionary<ActionState, AnimClipLoadState> _curClipLoadState = [];
    private readonly Dictionary<(ActionState, string), AnimLoadData> _loadedClips = [];
    private readonly Animator _animator;
    private readonly bool _ignoreSmallAnim;

    /// <param name="ignoreSmallAnim">A missing high-detail clip does not fall back to the plain one.</param>
    public ArmyAnimClipData(Animator animator, ArmyAnimPreloadInfo animInfo, bool ignoreSmallAnim)
    {
        _animator = animator;
        _ignoreSmallAnim = ignoreSmallAnim;
        foreach (var (state, path) in animInfo.ClipPaths)
            SetNewClip(state, path);
    }

    public AnimClipLoadState GetClipLoadState(ActionState state) => _curClipLoadState.GetValueOrDefault(state);

    /// <summary>An empty path leaves the action's clip as it is.</summary>
    public void SetNewClip(ActionState state, string? clipPath)
    {
        if (string.IsNullOrEmpty(clipPath))
            return;
        var data = GetOrLoadClip(state, clipPath);
        _curClipLoadState[state] = data.clipState;
        ArmyAnimatorHelper.SetAnimClip(_animator, state, data.clip);
    }

    private AnimLoadData GetOrLoadClip(ActionState state, string clipPath)
    {
        if (_loadedClips.TryGetValue((state, clipPath), out var known))
            return known;

        var clip = Load(clipPath);
        if (clip == null && !_ignoreSmallAnim && clipPath.EndsWith(HighDetail, StringComparison.Ordinal))
            clip = Load(clipPath.Replace(HighDetail, ""));
        return _loadedClips[(state, clipPath)] = clip != null
            ? new AnimLoadData(clip.Copy(), AnimClipLoadState.LoadNormal)
            : new AnimLoadData(EmptyClip(state), AnimClipLoadState.LoadEmpty);
    }

    private static AnimationClip? Load(string path) => ZrResources.Load<AnimationClip>(path + ".anim");

    private static AnimationClip EmptyClip(ActionState state) =>
        ArmyAnimatorHelper.SharedGraph.GetClip(ArmyAnimatorHelper.TransformToClipName(state))?.Copy()
        ?? new AnimationClip("empty", [], 1);
}
