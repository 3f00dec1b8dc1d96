/*
 * Shows a page of controls before a field of sparks and runs LogicUtils on its parts. Parts are
 * looked up by path under _page, so the page has to be shown before the button is wired, the
 * options are built or a step runs. The debug options reach the fountain, the pool and the clock
 * through closures.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>What screens do with <see cref="LogicUtils"/>, beside a fountain of pooled effects.</summary>
public sealed class HelpersPage : GalleryPage
{
    private const int LiftedOrder = 10;

    private SceneObject _page = null!;
    private int _count;

    private SceneObject Rows => Part("Rows/List/Content");

    protected override void Build()
    {
        ZrResources.InitHandler();
        Backdrop.Active = false;
        var fountain = Instantiate("Gallery/Helpers/Field", null).Add<SparkFountain>();
        _page = Show("Gallery/Helpers/Page");
        Part("Controls/Count").Get<Button>()!.Click.AddListener(Count);
        ShowOptions(fountain);

        Step("add rows", AddRows);
        Step("grey", () => LogicUtils.SetUI2Gray(Part("Controls/Rank"), isGray: true));
        Step("lift", () => Lift(true));
        // The click goes through the button and so runs Count, while the controls are still lifted
        // above the dimmed page.
        Step("pop", () => Pilot.Click(Part("Controls/Count")));
        Step("lower", () => Lift(false));
        Step("clear rows", () => LogicUtils.ClearAllOldContents(Rows.Transform));
    }

    /// <summary>
    /// A path that does not exist yields null here despite the mark, and fails where the part is
    /// used.
    /// </summary>
    private SceneObject Part(string path) => _page.Child(path)!;

    private void ShowOptions(SparkFountain fountain)
    {
        // Set to match the toggle's starting value below, so that overlay and option agree from
        // the start.
        ObjectPoolManager.instance.debug = true;
        ZrDebugPanel.AddToggleOption("Pool overlay", true, isOn => ObjectPoolManager.instance.debug = isOn);
        ZrDebugPanel.AddIntRangeOption("Effects a second", fountain.Rate, 0, 1000, rate => fountain.Rate = rate);
        // The choice is halved into a time scale: 0 stops, 1 gives 0.5 and 2, the one chosen at
        // first, gives 1.
        ZrDebugPanel.AddEnumOption("Time", ["Stopped", "Half speed", "Full speed"], 2, index => Clock.Scale = index / 2f);

        var control = Part("Options").Add<ZrDebugOptionControl>();
        control.Initialize(Part("Options").Get<ZrDebugPanel>()!);
        control.UpdatePanel(Part("Options/List").Transform);
    }

    private void AddRows()
    {
        for (var i = 0; i < 12; i++)
        {
            var row = LogicUtils.AddSceneObjectChild(Rows, "Gallery/Helpers/Row")!;
            // Counted after the row has joined, so twelve rows added to an empty list read Row 1
            // to Row 12.
            row.GetInChildren<Text>()!.Value = $"Row {Rows.Transform.Children.Count}";
        }
    }

    private void Lift(bool isHigh)
    {
        Part("Dim").Active = isHigh;
        LogicUtils.HighlightSceneObject(Part("Controls/Count"), isHigh, LiftedOrder);
        LogicUtils.HighlightSceneObject(Part("Controls/Number"), isHigh, LiftedOrder);
    }

    private void Count()
    {
        var number = Part("Controls/Number");
        number.Get<Text>()!.Value = $"{++_count}";
        LogicUtils.TextScaleAnimation(number.Transform);
    }
}
