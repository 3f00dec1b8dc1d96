/*
 * Keeps the set of held states and derives Clock.Scale from it. The buttons call EnterState, which
 * updates the set, the button colours and the scale; ExitState reverses that for one state.
 * _orgTimeScale remembers the chosen speed while a pause holds the clock at 0, and OnLateUpdate
 * lets single frames through while stepping. Initialize must come first, because the states
 * recolour the panel's buttons.
 */
using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>
/// Normal is a request to leave the others and is never put in the set, so IsInState(Normal) is
/// false.
/// </summary>
public enum TimeState { Normal, Pause, Step, Speed }

/// <summary>Stops game time, lets it run a frame at a time, or changes its speed. The three can hold together.</summary>
public sealed class ZrDebugTimeControl : Component
{
    private const string _speedUpText = "▶▶";
    private const string _speedDownText = "◀◀";

    private static readonly float[] _speedShifts = [1.5f, 2, 3, 0.75f, 0.5f, 0.25f];

    private readonly HashSet<TimeState> _enteredState = [];
    private ZrDebugPanel _panel = null!;

    /// <summary>The scale whenever time is not held.</summary>
    private float _orgTimeScale = 1;

    private bool _stepPulse;
    /// <summary>
    /// Index of the speed that the next press takes, not of the one in use.
    /// </summary>
    private int _curShift;

    private Text SpeedText => LabelOf(_panel.speedButton, "SpeedText");

    public void Initialize(ZrDebugPanel panel) => _panel = panel;

    public bool IsInState(TimeState state) => _enteredState.Contains(state);

    public void Resume() => EnterState(TimeState.Normal);

    public void Pause() => EnterState(TimeState.Pause);

    public void Step() => EnterState(TimeState.Step);

    public void Speed() => EnterState(TimeState.Speed);

    /// <summary>A second pause lets time run again and ends the stepping. Another speed press takes the next speed.</summary>
    public void EnterState(TimeState state)
    {
        switch (state)
        {
            case TimeState.Normal:
                ExitAllState();
                Clock.Scale = _orgTimeScale = 1;
                break;
            // Must stand before the plain Pause case, which would otherwise take the second press
            // too.
            case TimeState.Pause when IsInState(TimeState.Pause):
                ExitState(TimeState.Pause);
                break;
            case TimeState.Pause:
                _enteredState.Add(TimeState.Pause);
                SetButtonHighlight(_panel.pauseButton);
                Clock.Scale = 0;
                break;
            case TimeState.Step:
                // Entering Pause while it is held would lift it, so it is entered only when
                // missing.
                if (!IsInState(TimeState.Pause))
                    EnterState(TimeState.Pause);
                _enteredState.Add(TimeState.Step);
                SetButtonHighlight(_panel.stepButton);
                _stepPulse = true;
                break;
            case TimeState.Speed:
                _enteredState.Add(TimeState.Speed);
                SetButtonHighlight(_panel.speedButton);
                SpeedText.SceneObject.Active = true;
                _curShift = ShiftSpeed(_curShift);
                break;
        }
    }

    public void ExitState(TimeState state)
    {
        // Leaving a state that is not held must not touch the clock.
        if (!_enteredState.Remove(state))
            return;

        switch (state)
        {
            case TimeState.Pause:
                SetButtonNormal(_panel.pauseButton);
                // Stepping makes sense only within a pause, so it ends with it.
                ExitState(TimeState.Step);
                break;
            case TimeState.Step:
                SetButtonNormal(_panel.stepButton);
                break;
            case TimeState.Speed:
                SetButtonNormal(_panel.speedButton);
                SpeedText.SceneObject.Active = false;
                LabelOf(_panel.speedButton).Value = _speedUpText;
                _orgTimeScale = 1;
                _curShift = 0;
                break;
        }
        // After a pause at x2 this brings back 2; leaving Speed has just reset the value to 1.
        Clock.Scale = _orgTimeScale;
    }

    public void ExitAllState()
    {
        foreach (var state in Enum.GetValues<TimeState>())
            ExitState(state);
    }

    /// <returns>The index of the speed that comes next.</returns>
    public int ShiftSpeed(int index)
    {
        _orgTimeScale = _speedShifts[index];
        // While time is held only _orgTimeScale changes; the new speed shows in the next step or
        // when the pause ends.
        if (!IsInState(TimeState.Pause) && !IsInState(TimeState.Step))
            Clock.Scale = _orgTimeScale;
        SpeedText.Value = "x" + _orgTimeScale.ToString(CultureInfo.InvariantCulture);
        LabelOf(_panel.speedButton).Value = _orgTimeScale >= 1 ? _speedUpText : _speedDownText;
        // Wraps round: index 5 sets 0.25 and returns 0, which is 1.5 again. The caller has to
        // store the result.
        return (index + 1) % _speedShifts.Length;
    }

    public void SetButtonHighlight(Button button) => LabelOf(button).Color = Color.Blue;

    public void SetButtonNormal(Button button) => LabelOf(button).Color = Color.Black;

    // The scale that a frame ends with is that of the next frame.
    protected override void OnLateUpdate()
    {
        if (!IsInState(TimeState.Step))
            return;
        // A step pressed in frame 1 sets the running scale at that frame's end, frame 2 runs, and
        // its end sets 0 again, so frame 3 stands still.
        Clock.Scale = _stepPulse ? _orgTimeScale : 0;
        _stepPulse = false;
    }

    private static Text LabelOf(Button button, string name = "Text") => button.SceneObject.Child(name)!.Get<Text>()!;
}
