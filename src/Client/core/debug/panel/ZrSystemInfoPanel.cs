/*
 * Shows text reports from ZrSystemInfo in one shared text field and refreshes the frame time label
 * on each update. OnStart registers the object in _instance, which Create checks and Destroy
 * clears.
 */
using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>The device's reports, the frame time in the screen's corner, and a page on which to try display settings.</summary>
public sealed partial class ZrSystemInfoPanel : DebugWindow
{
    private const string resPath = "Prefabs/Common/ZrSystemInfoPanel";
    private const float Smoothing = 0.1f;

    private static SceneObject? _instance;

    public Text infoText = null!;
    public Text fpsLabel = null!;

    private float deltaTime;

    public static void Create()
    {
        if (_instance == null)
            Instantiate(resPath)?.KeepAcrossScenes();
    }

    public static void Destroy()
    {
        _instance.OrNull()?.Destroy();
        _instance = null;
    }

    public override void OpenPanel()
    {
        base.OpenPanel();
        ViewSystem();
    }

    public void ViewSystem() => ShowReport(ZrSystemInfo.GenSystemInfo());

    public void ViewFeatures() => ShowReport(ZrSystemInfo.GenSystemFeaturesInfo());

    protected override void OnStart()
    {
        _instance = SceneObject;
        InitPanel();
    }

    protected override void OnUpdate()
    {
        // Moves a tenth of the way to the newest frame time: steady 20 ms frames give 2, then 3.8,
        // and settle near 20, so the first readings are too fast. Unscaled time keeps it
        // independent of pauses and speed changes.
        deltaTime += (Clock.UnscaledDelta - deltaTime) * Smoothing;
        DrawFPS();
    }

    private void DrawFPS() =>
        fpsLabel.Value = string.Format(CultureInfo.InvariantCulture, "{0:0.0} ms ({1:0.} fps)", deltaTime * 1000, 1 / deltaTime);

    private void ShowReport(string report)
    {
        infoText.Value = report;
        SwitchContent(infoText.Rect);
    }
}
