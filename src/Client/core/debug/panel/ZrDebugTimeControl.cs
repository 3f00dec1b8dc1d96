using System.Globalization;

namespace Arvenhold.Client.Core;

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
    private int _curShift;

    public void Initialize(ZrDebugPanel panel) => _panel = panel;

    public bool IsInState(TimeState state) => _enteredState.Contains(state);

    public void Resume()
    {
        _enteredState.Clear();
        (_orgTimeScale, _curShift) = (1, 0);
        Apply();
    }

    /// <summary>A second press lets time run again, and ends the stepping.</summary>
    public void Pause()
    {
        if (!_enteredState.Add(TimeState.Pause))
            _enteredState.ExceptWith([TimeState.Pause, TimeState.Step]);
        Apply();
    }

    public void Step()
    {
        _enteredState.UnionWith([TimeState.Pause, TimeState.Step]);
        _stepPulse = true;
        Apply();
    }

    public void Speed()
    {
        _enteredState.Add(TimeState.Speed);
        _orgTimeScale = _speedShifts[_curShift];
        _curShift = (_curShift + 1) % _speedShifts.Length;
        Apply();
    }

    // The scale that a frame ends with is that of the next frame.
    protected override void OnLateUpdate()
    {
        if (!IsInState(TimeState.Step))
            return;
        Clock.Scale = _stepPulse ? _orgTimeScale : 0;
        _stepPulse = false;
    }

    private static Text LabelOf(Button button, string name = "Text") => button.SceneObject.Child(name)!.Get<Text>()!;

    private void Apply()
    {
        Clock.Scale = IsInState(TimeState.Pause) ? 0 : _orgTimeScale;
        Highlight(_panel.pauseButton, TimeState.Pause);
        Highlight(_panel.stepButton, TimeState.Step);
        Highlight(_panel.speedButton, TimeState.Speed);
        LabelOf(_panel.speedButton).Value = _orgTimeScale >= 1 ? _speedUpText : _speedDownText;

        var speed = LabelOf(_panel.speedButton, "SpeedText");
        speed.Value = "x" + _orgTimeScale.ToString(CultureInfo.InvariantCulture);
        speed.SceneObject.Active = IsInState(TimeState.Speed);
    }

    private void Highlight(Button button, TimeState state) => LabelOf(button).Color = IsInState(state) ? Color.Blue : Color.Black;
}
