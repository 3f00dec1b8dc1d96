namespace Arvenhold.Bench;

/// <summary>A record of about the size of a synced skill, with a field of each common kind.</summary>
public sealed class SampleRecord : ZrStringBasedSerialize
{
    private int _id;
    private string? _name;
    private float _amount;
    private bool _isOn;
    private SampleRecord? _inner;
    private List<int>? _targets;
    private Dictionary<int, float>? _extras;

    public static SampleRecord Filled() =>
        new() { _id = 7, _name = "a^b", _amount = -1.5f, _isOn = true, _targets = [1, 2], _extras = [] };

    protected override void OnStreaming()
    {
        Stream(ref _id);
        Stream(ref _name);
        Stream(ref _amount);
        Stream(ref _isOn);
        Stream(ref _inner);
        Stream(ref _targets);
        Stream(ref _extras);
    }
}
