using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>
/// A tree of groups, read from a ".mixer" file. Each group exposes the floats "NAME_vol" (dB) and "NAME_pitch"; one that
/// ducks also "NAME_duckThreshold" (dB), and one that sends to a ducking group "NAME_sendDuckLevel" (dB).
/// </summary>
public sealed class AudioMixer : Asset
{
    private readonly List<AudioMixerGroup> _groups = [];
    private readonly Dictionary<string, (Func<float> Get, Action<float> Set)> _parameters = [];
    private readonly Bus _output = SoundSystem.Current.Output;

    public AudioMixer(XElement root)
    {
        AddGroup(root, null);
        foreach (var (group, element) in _groups.Zip(root.DescendantsAndSelf("group")))
        {
            if (element.Element("send") is { } send)
                AddSend(group, send);
        }
        _output.Add(_groups[0].Bus);
    }

    /// <summary>The group at a path such as "Master/Effect" and all below it, parents first.</summary>
    public List<AudioMixerGroup> FindGroups(string path) =>
        _groups.FindAll(group => group.Path == path || group.Path.StartsWith(path + "/", StringComparison.Ordinal));

    public bool TryGetFloat(string name, out float value)
    {
        bool isExposed = _parameters.TryGetValue(name, out var parameter);
        value = isExposed ? parameter.Get() : 0;
        return isExposed;
    }

    /// <returns>Whether there is such a parameter.</returns>
    public bool SetFloat(string name, float value)
    {
        if (!_parameters.TryGetValue(name, out var parameter))
            return false;
        parameter.Set(value);
        return true;
    }

    protected override void OnDestroyed() => _output.Remove(_groups[0].Bus);

    private void AddGroup(XElement element, AudioMixerGroup? parent)
    {
        string name = (string?)element.Attribute("name") ?? throw new FormatException("A group needs a name.");
        var group = new AudioMixerGroup(name, parent);
        _groups.Add(group);
        _parameters[name + "_vol"] = (() => group.VolumeDb, value => group.VolumeDb = value);
        _parameters[name + "_pitch"] = (() => group.Pitch, value => group.Pitch = value);

        if (element.Element("duck") is { } duck)
        {
            float Number(string setting) => (float?)duck.Attribute(setting) ?? throw new FormatException($"No {setting}.");
            var ducker = new Ducker(Number("ratio"), Number("attack"), Number("release")) { ThresholdDb = Number("threshold") };
            group.Bus.DuckWith(ducker);
            _parameters[name + "_duckThreshold"] = (() => ducker.ThresholdDb, value => ducker.ThresholdDb = value);
        }
        foreach (var child in element.Elements("group"))
            AddGroup(child, group);
    }

    private void AddSend(AudioMixerGroup group, XElement element)
    {
        string? target = (string?)element.Attribute("to");
        var ducker = _groups.Find(other => other.Name == target)?.Bus.Ducker ??
                     throw new FormatException($"{group.Name} sends to \"{target}\", which is no group that ducks.");
        var send = new DuckSend(ducker) { LevelDb = (float?)element.Attribute("level") ?? 0 };
        group.Bus.AddModifier(send);
        _parameters[group.Name + "_sendDuckLevel"] = (() => send.LevelDb, value => send.LevelDb = value);
    }
}

internal sealed class AudioMixerReader : AssetReader
{
    public override Type AssetType => typeof(AudioMixer);

    public override string[] Endings => [".mixer"];

    public override Asset Read(AssetFile file) => new AudioMixer(XElement.Parse(file.ReadText()));
}
