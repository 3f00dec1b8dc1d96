namespace Arvenhold.Client.Shell;

/// <summary>While a store reviews this version, turns every picture below this object a little bluer, once each.</summary>
public sealed class StoreReviewTint : Component
{
    private const float Step = 50 / 255f;

    private readonly HashSet<Graphic> _tinted = [];
    private readonly List<Graphic> _graphics = [];

    // The switches arrive once, before the game scene is loaded.
    protected override void OnStart() => Enabled = LogicUtils.IsOpenIOSVerifying();

    protected override void OnUpdate() => changeIosVerifyColor();

    private static bool TakesTint(Graphic graphic) =>
        graphic is Image || (graphic is RawImage && !graphic.SceneObject.Parent!.Name.StartsWith("AlertLoading"));

    private void changeIosVerifyColor()
    {
        _tinted.RemoveWhere(static graphic => graphic == null);
        foreach (var graphic in SceneObject.GetAllInChildren(_graphics))
        {
            if (TakesTint(graphic) && _tinted.Add(graphic))
                graphic.Color = graphic.Color with { R = graphic.Color.R - Step, G = graphic.Color.G - Step };
        }
        _graphics.Clear();
    }
}
