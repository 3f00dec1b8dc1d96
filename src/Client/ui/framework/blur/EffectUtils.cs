using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>Gives dialogs their background: a darkened, blurred picture of what lies behind them.</summary>
public static class EffectUtils
{
    private static readonly Color Darkened = Color.FromBytes(63, 63, 63);
    private static readonly Color PlainVeil = Color.FromBytes(0, 0, 0, 200);

    /// <summary>The backgrounds that wait for the frame's end, each with the object that is to appear along with it.</summary>
    private static readonly Dictionary<RawImage, SceneObject?> Waiting = new(ReferenceEqualityComparer.Instance);

    static EffectUtils() => World.Ended += Waiting.Clear;

    /// <summary>Hides both for this frame, so that they stay out of the picture, and shows them at its end.</summary>
    /// <param name="uiObject">The box. A dialog that calls ShowDialog passes none: hidden objects play no animations.</param>
    /// <param name="bg">Gets the picture and is stretched over the screen.</param>
    public static void ShowBlurEffect(SceneObject? uiObject, RawImage bg)
    {
        if (Grabber() is not { isSupport: true } grabber)
        {
            SetActive(uiObject, bg, true);
            bg.Color = PlainVeil;
            Log.Info("not support blur effect, use transparent bg");
            return;
        }

        SetActive(uiObject, bg, false);
        Waiting[bg] = uiObject;
        grabber.GrabEndOfFrame(picture => Reveal(bg, picture!));
    }

    /// <summary>For a box that is closed in the frame in which it was opened: it does not appear at that frame's end.</summary>
    public static void CancelBlurEffect(SceneObject uiObject)
    {
        foreach (var (bg, owner) in Waiting)
        {
            if (ReferenceEquals(owner, uiObject))
                Waiting.Remove(bg);
        }
    }

    private static GrabBlurTexture? Grabber()
    {
        if (ZrBaseApp.inst?.defaultCamera.SceneObject is not { IsActiveInTree: true } camera)
            return null;
        if (camera.Get<GrabBlurTexture>() is { } grabber)
            return grabber;

        grabber = camera.Add<GrabBlurTexture>();
        grabber.downsample = 2;
        grabber.blurSize = 1;
        return grabber;
    }

    private static void Reveal(RawImage bg, RenderTexture picture)
    {
        if (!Waiting.Remove(bg, out var uiObject) || bg == null)
        {
            picture.Destroy();
            return;
        }

        bg.SceneObject.Get<ZrRenderTextureDepositor>()?.ReleaseAll();
        ZrRenderTextureDepositor.Deposit(bg, picture);
        bg.Texture = picture;
        bg.Color = Darkened;
        SetActive(uiObject, bg, true);

        var canvas = ZrBaseApp.inst!.defaultScreenSpaceCanvas.Rect!;
        bg.Rect.AnchorMin = canvas.AnchorMin;
        bg.Rect.AnchorMax = canvas.AnchorMax;
        bg.Rect.SizeDelta = canvas.SizeDelta;
        bg.Transform.Position = canvas.Transform.Position;
    }

    private static void SetActive(SceneObject? uiObject, RawImage bg, bool isActive)
    {
        bg.SceneObject.Active = isActive;
        uiObject.OrNull()?.Active = isActive;
    }
}
