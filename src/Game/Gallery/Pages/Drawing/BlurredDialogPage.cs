/*
 * Opens a dialog over a blurred picture of the frame behind it. Open starts a task on the board's
 * camera, which hides the dialog, waits for the frame's end, grabs the screen, blurs the grab and
 * shows the dialog again. The second step destroys the dialog during that wait.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>A dialog that stays hidden until the frame behind it has been grabbed and blurred.</summary>
public sealed class BlurredDialogPage : BoardPage
{
    private SceneObject? _dialog;

    protected override void Furnish()
    {
        // Even columns get towers and odd ones lancers in a wedge: column 0 stands at Z 40,
        // columns -3 and 3 at -44.
        foreach (int column in Enumerable.Range(-3, 7))
            Place(column % 2 == 0 ? "watchtower" : "lancer", column * 32, 40 - Math.Abs(column) * 28);

        Step("open", Open);
        Step("destroy before the grab", () =>
        {
            Open();
            _dialog!.DestroyNow();
        });
    }

    private static RenderTexture Blur(Texture picture)
    {
        var blur = new Material("FastBlur");
        var result = new RenderTexture(picture.Width / 4, picture.Height / 4);
        var between = RenderTexture.GetTemporary(result.Width, result.Height);
        Graphics.Blit(picture, result, blur, pass: 0);
        // Each round goes to the temporary texture and back, so the finished picture is always in
        // result, a quarter of the screen's width and height.
        foreach (float spread in (float[])[0.25f, 1.25f])
        {
            blur.SetVector("_Parameter", new Vector4(spread, -spread, 0, 0));
            Graphics.Blit(result, between, blur, pass: 1);
            Graphics.Blit(between, result, blur, pass: 2);
        }
        RenderTexture.ReleaseTemporary(between);
        return result;
    }

    private static IEnumerator ShowOverGrab(SceneObject dialog)
    {
        // Hidden first, or the dialog would be in its own background.
        dialog.Active = false;
        yield return Wait.EndOfFrame;
        // The dialog may have been destroyed during the wait, and then there is nothing left to
        // show.
        if (dialog == null)
            yield break;

        var grab = ScreenGrab.Take();
        dialog.Child("Behind")!.Get<RawImage>()!.Texture = Blur(grab);
        grab.Destroy();
        dialog.Active = true;
    }

    // The task runs on the camera, because hiding the dialog would end one of its own.
    private void Open()
    {
        // OrNull keeps a dialog that the other step has already destroyed from being destroyed
        // again.
        _dialog.OrNull()?.DestroyNow();
        BoardCamera.StartTask(ShowOverGrab(_dialog = Show("Gallery/Drawing/BlurredDialog")));
    }
}
