namespace Tunora;

/// <summary>Where a placed sound comes from. Automatic means the screen below a canvas, and the world elsewhere.</summary>
public enum SoundField { Auto, WorldSpace, ScreenSpace }

/// <summary>Plays its clip when its object is clicked. For scripts only.</summary>
public sealed class TnAudioTriggerClick : TnAudioTrigger, IPointerClickHandler, IOwnClickSound
{
    public bool is3D { get; set; }

    public SoundField soundField { get; set; }

    public float spatialBlend { get; set => field = Maths.Clamp01(value); }

    public float uiMinRolloff { get; set => field = Maths.Clamp01(value); }

    public void OnPointerClick(PointerEventData eventData) => Trigger(is3D ? [Placement()] : []);

    private TnAudioEffect Placement() =>
        soundField == SoundField.WorldSpace || soundField == SoundField.Auto && Canvas.Of(SceneObject) == null
            ? Bar.Effect3D(Transform, spatialBlend, 1, null)
            : Bar.EffectUI3D(Transform, Canvas.CameraOf(SceneObject), spatialBlend, uiMinRolloff);
}
