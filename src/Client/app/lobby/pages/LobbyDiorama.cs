/*
 * Shows an item's picture and moves it between lying flat and being lifted. The single value
 * _raised, from 0 to 1, drives both the glow and the height through Raise. Pointer events start a
 * tween towards either end, and disabling the component drops it back to 0 at once.
 */
namespace Arvenhold.Client.Shell;

/// <summary>The carved scene of a lobby item. Under the pointer it is lifted off the table and lit.</summary>
public sealed class LobbyDiorama : Component, IPointerEnterHandler, IPointerExitHandler
{
    private const float Seconds = 0.15f;

    /// <summary>Takes the picture's size; everything that belongs to the diorama is anchored in it.</summary>
    public UIRect Stand = null!;

    public RawImage Picture = null!;
    public Image Glow = null!;
    public SceneObject Padlock = null!, Invitation = null!;
    public float UnitsPerPixel = 1, Lift;
    public Color LockedTint = Color.White;

    private float _raised;
    private Tween? _motion;

    public static void Preload(int itemId) => ZrResourcesHelper.LoadTextureFromContainerAsync(PictureOf(itemId), null);

    public void Show(int itemId)
    {
        Picture.Texture = ZrResourcesHelper.LoadTextureFromContainer(PictureOf(itemId));
        // The stand is a square of the picture's width: 512 pixels at 0.5 units give 256 by 256.
        // Without a texture it shrinks to zero.
        Stand.SizeDelta = new Vector2(Picture.Texture?.Width ?? 0) * UnitsPerPixel;
    }

    public void Lock()
    {
        Picture.IsGrey = true;
        Picture.Color = LockedTint;
        Padlock.Active = true;
    }

    public void Beckon() => Invitation.Active = true;

    /// <summary>
    /// The padlock doubles as the locked state, so a locked diorama stays down.
    /// </summary>
    public void OnPointerEnter(PointerEventData eventData) => MoveTo(Padlock.Active ? 0 : 1);

    public void OnPointerExit(PointerEventData eventData) => MoveTo(0);

    protected override void OnDisabled()
    {
        _motion?.Kill();
        Raise(0);
    }

    private static string PictureOf(int itemId) => $"Lobby/Item_{itemId}.png";

    private void MoveTo(float raised)
    {
        // Two running tweens would both write _raised. The new one starts from the current value,
        // so turning back halfway does not jump.
        _motion?.Kill();
        _motion = Tween.To(() => _raised, Raise, raised, Seconds).WithTarget(this);
    }

    private void Raise(float raised)
    {
        Glow.Alpha = _raised = raised;
        Picture.Rect.AnchoredPosition = new Vector2(0, Lift * raised);
    }
}
