/*
 * Loads model figures outside the canvas and gives each to a view, which shows it in the raw image
 * on its own object. The first view is filled a second time, the other taken down.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Models in picture controls, each before a camera of its own.</summary>
public sealed class ModelViewsPage : GalleryPage
{
    protected override void Build()
    {
        var views = Show("Gallery/Drawing/ModelViews").GetAllInChildren<ZrUI3DEffectManager>();
        Put(views[0], "aldith");
        Put(views[1], "odo");
        Step("another model", () => Put(views[0], "gorrak"));
        Step("take one down", views[1].DestroyThis);
    }

    private static void Put(ZrUI3DEffectManager view, string model)
    {
        var figure = Instantiate($"BuildOut/ArmyAnimator/auto/{model}/{model}", null);
        view.ShowModel(figure, new Vector3(0, -3.4f, 50), new Vector3(2), view.SceneObject.Get<RawImage>()!);
        // From 140 to 500 is one full turn of 360 degrees, so the endless loop restarts without a
        // jump.
        Tween.Between(140, 500, 8, yaw => figure.Transform.LocalEulerAngles = new Vector3(0, yaw, 0))
            .WithEase(Ease.Linear).WithLoops(Tween.Endless).WithTarget(figure);
    }
}
