namespace Arvenhold.Client.UI;

/// <summary>Gives its object a click sound of its own, in place of the common one. For scripts only.</summary>
public sealed class ZrAudio : Component, IPointerClickHandler, IOwnClickSound
{
    /// <summary>The name of a sound of the interface.</summary>
    public string audioPath = "ui_button_comclick";

    /// <summary>The click is heard from where the object is on the screen.</summary>
    public bool is3D;

    public void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left || SceneObject.Get<Control>() is { Interactable: false })
            return;

        string path = $"BuildOut/Sounds/UI/{audioPath}.asset";
        if (is3D)
            AudioManager.PlayClipUI3D(path, Transform, spatialBlend: 0.5f, minRolloff: 0.3f);
        else
            AudioManager.PlayClip(path);
    }
}
