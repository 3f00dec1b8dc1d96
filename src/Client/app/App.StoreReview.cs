/*
 * Lowers red and green of the pictures below the app object, remembering which are done so that a
 * call on every frame changes each only once.
 */
namespace Arvenhold.Client.Shell;

public sealed partial class App
{
    private const float TintStep = 50 / 255f;

    private readonly HashSet<Graphic> _tinted = [];
    private readonly List<Graphic> _graphics = [];
    private bool _isInReview;

    /// <summary>Turns every picture below this object a little bluer, once each, while a store reviews this version.</summary>
    public void changeIosVerifyColor()
    {
        _tinted.RemoveWhere(static graphic => graphic == null);
        foreach (var graphic in SceneObject.GetAllInChildren(_graphics))
        {
            // Add is false for a picture already done. A red of 1.0 becomes about 0.80, and blue
            // stays.
            if (TakesTint(graphic) && _tinted.Add(graphic))
                graphic.Color = graphic.Color with { R = graphic.Color.R - TintStep, G = graphic.Color.G - TintStep };
        }
        _graphics.Clear();
    }

    private static bool TakesTint(Graphic graphic) =>
        graphic is Image || (graphic is RawImage && !graphic.SceneObject.Parent!.Name.StartsWith("AlertLoading"));
}
