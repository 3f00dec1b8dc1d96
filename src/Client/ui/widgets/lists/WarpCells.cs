/*
 * Turns row indexes into cell centres measured from the content's pivot and prepares new items to
 * stand there; it keeps no state, so a grid passes in its own line length, pitch and scale.
 */
namespace Arvenhold.Client.UI;

/// <summary>How both recycling grids make, name and place their items.</summary>
internal static class WarpCells
{
    public static Vector3 CellOf(int index, int maxPerLine, Vector2 pitch, bool isVertical)
    {
        var (line, place) = Math.DivRem(index, maxPerLine);
        var centre = (new Vector2(isVertical ? place : line, isVertical ? line : place) + new Vector2(0.5f)) * pitch;
        return new Vector3(centre.X, -centre.Y, 0);
    }

    public static string NameOf(int index) => index < 10 ? $"0{index}" : $"{index}";

    public static SceneObject? MakeChild(Template? template, Transform? parent, float scale)
    {
        if (template == null || parent == null)
        {
            Log.Error("异常。UIWarpContent addChild(goTemplate = null  || parent = null)");
            return null;
        }

        var child = template.Instantiate(parent);
        child.Layer = parent.SceneObject.Layer;
        child.Transform.LocalScale = new Vector3(scale);
        return child;
    }

    /// <summary>Hung anywhere else, an item would leave its cell whenever the content is resized.</summary>
    public static void HangOnPivot(SceneObject? item, UIRect content)
    {
        // A null from MakeChild may be passed on to here and is skipped.
        if (item?.Rect is { } rect)
        {
            rect.AnchorMin = content.Pivot;
            rect.AnchorMax = content.Pivot;
            rect.SizeDelta = rect.Size;
        }
    }
}
