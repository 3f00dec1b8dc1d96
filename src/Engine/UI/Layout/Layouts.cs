namespace Arvenhold.Engine;

/// <summary>Runs the layouts and size fitters once a frame, until they have nothing more to tell each other.</summary>
public sealed class Layouts
{
    /// <summary>A round carries a change at least one level through nested layouts; a circular set-up ends here.</summary>
    private const int MostRounds = 16;

    private readonly List<LayoutController> _controllers = [];

    private Layouts() => World.Current.On(FrameStage.Layout, Settle);

    internal static Layouts Current => World.Single<Layouts>();

    /// <summary>Lays out an object's tree now, for code that needs positions or sizes before the frame's end.</summary>
    public static void Refresh(SceneObject root) => Settle([.. root.GetAllInChildren<LayoutController>()]);

    internal void Add(LayoutController controller) => _controllers.Add(controller);

    internal void Remove(LayoutController controller) => _controllers.Remove(controller);

    private void Settle() => Settle(_controllers);

    private static void Settle(List<LayoutController> controllers)
    {
        bool changed = true;
        for (int round = 0; changed && round < MostRounds; round++)
        {
            changed = false;
            for (int i = 0; i < controllers.Count; i++)
                changed |= controllers[i].Enabled && RefreshGuarded(controllers[i]);
        }
    }

    private static bool RefreshGuarded(LayoutController controller)
    {
        try
        {
            return controller.Refresh();
        }
        catch (Exception error)
        {
            Log.Error($"{controller.GetType().Name} failed to lay out", error);
            return false;
        }
    }
}

/// <summary>A component that sets rectangles in the layout stage. Overrides of its hooks must call the base.</summary>
public abstract class LayoutController : UIComponent
{
    protected override void OnEnabled() => Layouts.Current.Add(this);

    protected override void OnDisabled() => Layouts.Current.Remove(this);

    /// <returns>Whether there was anything to do.</returns>
    internal abstract bool Refresh();
}

/// <summary>Something that knows how large it would like to be.</summary>
public interface IPreferredSize
{
    float PreferredWidth { get; }
    float PreferredHeight { get; }
}
