/*
 * Keeps the caller's own list of requests and reads their progress again on each update, so the
 * requests need not report anything themselves.
 */
using System.Globalization;

namespace Arvenhold.Client.UI;

/// <summary>A bar that follows the mean progress of some downloads. For scripts only.</summary>
public sealed class AlertDownload : Component
{
    public Slider barProgress = null!;
    public Text barValue = null!;

    private IReadOnlyList<WebRequest>? _downloads;

    public void Show(IReadOnlyList<WebRequest> wwwList)
    {
        _downloads = wwwList;
        SceneObject.Active = true;
    }

    public void Hide() => SceneObject.Active = false;

    public void SetProcess(float v)
    {
        barProgress.Value = v;
        barValue.SetText((v * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%");
    }

    protected override void OnUpdate()
    {
        // Average throws on an empty list, so that case shows 0.00%. Downloads at 0.5 and 1 give
        // 0.75, shown as 75.00%.
        if (_downloads != null)
            SetProcess(_downloads.Count == 0 ? 0 : _downloads.Average(download => download.Progress));
    }
}
