namespace Arvenhold.Engine;

/// <summary>The ears from which placed sounds are heard. Of several enabled ones, the first in scene order counts.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnabled() => SoundSystem.Current.ForgetListener();

    protected override void OnDisabled() => SoundSystem.Current.ForgetListener();
}
