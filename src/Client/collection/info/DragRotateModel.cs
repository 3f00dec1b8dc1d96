using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>The surface over a card's figure: a drag turns the figure, and a tap has it show its next action.</summary>
public sealed class DragRotateModel : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerClickHandler
{
    private const float DegreesPerUnit = -0.3f;

    private static readonly ActionState[] Repertoire =
        [ActionState.Attack, ActionState.Issue, ActionState.Win, ActionState.Move, ActionState.Idle];

    private readonly List<ActionState> _cycle = [];
    private SceneObject? _model;
    private CardBaseModel? _card;
    private ArmyAnimator? _modelAnimation;
    private int _currentIndex;

    /// <summary>What the figure stands on. It turns along.</summary>
    public SceneObject? BottomPlate { get; set; }

    public void InitAnimationData(SceneObject? model, CardBaseModel cbm)
    {
        if (model == null)
            return;
        _model = model;
        _card = cbm;
        _modelAnimation = model.Get<ArmyAnimator>();
        _currentIndex = 0;
        _cycle.Clear();
        foreach (var state in Repertoire)
            AddNormalStateToList(state);
        PlayBirth();
    }

    public void AddNormalStateToList(ActionState state)
    {
        if (_modelAnimation?.GetClipLoadState(state) == AnimClipLoadState.LoadNormal)
            _cycle.Add(state);
    }

    public void PlayBirth()
    {
        if (_modelAnimation == null)
        {
            Log.Error("ERROR! _modelAnimation == null");
            return;
        }

        PlayModelVoice();
        _modelAnimation.Play(ActionState.Birth);
    }

    /// <summary>An action is not cut short before it has been through once.</summary>
    public void ChangeModelAnimation()
    {
        if (_modelAnimation == null || _cycle.Count == 0)
            return;
        if (!_modelAnimation.IsPlayingForState(ActionState.Idle) && _modelAnimation.GetPlayCount() <= 1)
            return;
        PlayAnimationClip();
        PlayModelVoice();
    }

    public void PlayAnimationClip()
    {
        if (_modelAnimation == null || _cycle.Count == 0)
            return;
        _modelAnimation.Play(_cycle[_currentIndex]);
        _currentIndex = (_currentIndex + 1) % _cycle.Count;
    }

    /// <summary>For scripts only.</summary>
    public void PlayWinAnimation()
    {
        if (!SceneObject.IsActiveInTree || _modelAnimation == null)
            return;
        _modelAnimation.Play(ActionState.Win);
        PlayModelVoice();
    }

    public void PlayModelVoice()
    {
        if (_card is ArmyCardModel { Type: CardType.Hero or CardType.Pawn, SoundBirth: not ("" or "0") } unit)
            AudioManager.PlayClip(unit.SoundBirth + ".asset");
    }

    public void RotateModel(float deltax)
    {
        var turn = Quaternion.Euler(new Vector3(0, DegreesPerUnit * deltax, 0));
        _model.OrNull()?.Transform.LocalRotation *= turn;

        // The plate lies on its back, so its own up axis is not the one to turn about.
        if (BottomPlate != null)
            BottomPlate.Transform.LocalRotation = turn * BottomPlate.Transform.LocalRotation;
    }

    /// <summary>With the pointer passing through, the release cannot count as a tap.</summary>
    public void OnBeginDrag(PointerEventData eventData) => SceneObject.GetOrAdd<IgnoreRaycast>();

    public void OnDrag(PointerEventData eventData) => RotateModel(eventData.delta.X);

    public void OnEndDrag(PointerEventData eventData) => SceneObject.DestroyComponent<IgnoreRaycast>();

    public void OnPointerClick(PointerEventData eventData) => ChangeModelAnimation();

    // A drag that is under way when the surface is hidden never ends.
    protected override void OnEnabled() => SceneObject.DestroyComponent<IgnoreRaycast>();
}
