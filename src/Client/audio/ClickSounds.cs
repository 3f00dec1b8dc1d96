using Tunora;

namespace Arvenhold.Client.Audio;

/// <summary>A component that sounds its object's clicks itself, in place of the common click.</summary>
public interface IOwnClickSound;

/// <summary>Gives every button, toggle and drop-down its click, unless it is silent or has a sound of its own.</summary>
public sealed class ClickSounds
{
    public const string CommonClick = "BuildOut/Sounds/UI/ui_button_comclick.asset";

    private ClickSounds() => Control.Clicked += Play;

    /// <summary>May be called any number of times; a click still sounds once.</summary>
    public static void Listen() => World.Single<ClickSounds>();

    // The loading screen has buttons before the resource front is open.
    private static void Play(Control control)
    {
        if (control.SceneObject.Get<IOwnClickSound>() != null)
            return;
        var clip = ZrResources.hasHandler ? ZrResources.Load<TnAudioClip>(CommonClick) : Assets.Load<TnAudioClip>(CommonClick);
        AudioManager.PlayClip(clip);
    }
}
