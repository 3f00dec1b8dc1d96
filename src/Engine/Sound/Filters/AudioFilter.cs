using SoundFlow.Abstracts;

namespace Arvenhold.Engine;

/// <summary>
/// Colours the <see cref="AudioSource"/> on the same object. Changing a setting while it plays drops the filter's tail.
/// </summary>
public abstract class AudioFilter : Component
{
    internal bool IsOn { get; private set; }

    internal abstract SoundModifier MakeModifier();

    protected override void OnEnabled() => Switch(isOn: true);

    protected override void OnDisabled() => Switch(isOn: false);

    private protected void Set(ref float setting, float value, float least, float most)
    {
        setting = Math.Clamp(value, least, most);
        if (IsOn)
            Switch(isOn: true);
    }

    private void Switch(bool isOn)
    {
        IsOn = isOn;
        SceneObject.Get<AudioSource>()?.FollowFilters();
    }
}
