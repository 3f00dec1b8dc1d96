using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>
/// Shows a model or an effect in a picture control, through a camera of its own that stands far from all else.
/// For scripts only.
/// </summary>
public sealed class ZrUI3DEffectManager : UIComponent
{
    private const float Spacing = 10000;

    private SceneObject? effectAnchor;
    private RenderTexture? renderTexture;
    private Camera? rtCamera;
    private RawImage? rawImage;

    /// <summary>The cameras by their place. Free places are used again: far out, positions are too coarse to draw with.</summary>
    private static List<Camera?> AllEffects => World.Single<Places>().Cameras;

    /// <summary>Takes the object over. It is seen between 5 and 100 units before the camera, within 10 degrees.</summary>
    public void ShowModel(SceneObject? effectGO, Vector3 effectPos, Vector3 effectScale, RawImage rawImage)
    {
        if (effectGO == null)
        {
            rawImage.Texture = null;
            Log.Error("EffectTemplate can't be null");
            return;
        }

        // It may be the object that is on show, and must not go down with the old camera.
        effectGO.Transform.SetParent(null, keepWorldPlacement: false);
        DestroyThis();
        this.rawImage = rawImage;

        rtCamera = new SceneObject("UIEffectCamera_" + effectGO.Name, Anchor().Transform).Add<Camera>();
        rtCamera.Transform.LocalPosition = new Vector3(TakePlace(rtCamera) * Spacing, 0, 0);
        rtCamera.Background = new Color(0, 0, 0, 0);
        rtCamera.Near = 5;
        rtCamera.Far = 100;
        rtCamera.FieldOfView = 10;
        rawImage.Texture = rtCamera.TargetTexture = renderTexture = RenderTextureCtrl.TextureFor(Rect);
        rawImage.Enabled = true;

        effectGO.Transform.SetParent(rtCamera.Transform, keepWorldPlacement: false);
        effectGO.Transform.LocalPosition = effectPos;
        effectGO.Transform.LocalScale = effectScale;
    }

    public void DestroyThis()
    {
        if (rtCamera != null)
        {
            rtCamera.SceneObject.Active = false;
            rtCamera.SceneObject.Destroy();
        }
        renderTexture?.Destroy();
        rawImage.OrNull()?.Enabled = false;
        rtCamera = null;
        renderTexture = null;
    }

    protected override void OnDestroyed()
    {
        DestroyThis();
        effectAnchor.OrNull()?.Destroy();
    }

    private static int TakePlace(Camera camera)
    {
        int place = AllEffects.FindIndex(other => other == null || !other.SceneObject.Active);
        if (place >= 0)
            AllEffects[place] = camera;
        else
            AllEffects.Add(camera);
        return place >= 0 ? place : AllEffects.Count - 1;
    }

    private SceneObject Anchor()
    {
        if (effectAnchor == null)
        {
            effectAnchor = new SceneObject("EffectsAnchor", (ZrBaseApp.inst as App)?.defaultUIEffectPanel.Transform);
            effectAnchor.Transform.Position = new Vector3(0, Spacing, 0);
        }
        return effectAnchor;
    }

    private sealed class Places
    {
        public List<Camera?> Cameras { get; } = [];
    }
}
