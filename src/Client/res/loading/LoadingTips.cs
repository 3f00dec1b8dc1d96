namespace Arvenhold.Client.Res;

/// <summary>Marks the loading screen's tip, so that a start-up script can find it. The template fills the label.</summary>
public sealed class LoadingTips : Controller
{
    public Text label = null!;
}
