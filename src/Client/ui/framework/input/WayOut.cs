using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>Beside the button that closes a box or leaves a screen: the back keys press it too.</summary>
public sealed class WayOut : UIComponent
{
    public bool IsTopBars => SceneObject.GetInParents<HeadBannerCtrl>() != null;

    /// <summary>What keeps the pointer from the button keeps the keys from it.</summary>
    private bool IsInReach => HitTest.At(Rect.ScreenBounds().Center)?.Transform.IsWithin(Transform) == true;

    /// <summary>Presses the last one in the box, which belongs to the part that was opened last.</summary>
    public static void PressIn(SceneObject box) => box.GetAllInChildren<WayOut>().LastOrDefault(way => way.Enabled)?.Press();

    /// <summary>One of the screen's own, or else the top bar's.</summary>
    public static WayOut? OnScreen()
    {
        var ways = SceneObject.FindAll<WayOut>().FindAll(way => way.Enabled && way.IsInReach);
        return ways.FindLast(way => !way.IsTopBars) ?? ways.LastOrDefault();
    }

    /// <returns>Whether there is any.</returns>
    public static bool PressOnScreen()
    {
        if (OnScreen() is not { } way)
            return false;
        way.Press(); // which may destroy it at once
        return true;
    }

    public void Press() => SceneObject.Get<Button>()!.Press();
}
