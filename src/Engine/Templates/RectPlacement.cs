/*
 * Works out a UI rectangle from the attributes of an object and copies it to a UIRect. Read
 * settles the anchors first, then the pivot, whose default depends on them, and then size and
 * position; last, margins replace the size along each axis that stretches. The record does not
 * change afterwards, so ObjectPlan keeps one and applies it to each instance.
 */
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>The rectangle that an object's attributes describe. Without any, it fills its parent.</summary>
internal sealed record RectPlacement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 SizeDelta, Vector2 Position)
{
    public static readonly string[] AttributeNames = ["anchor", "anchorMin", "anchorMax", "pivot", "at", "size", "margin"];

    public static RectPlacement Read(Dictionary<string, XAttribute> attributes)
    {
        T Value<T>(string name, T otherwise) => attributes.TryGetValue(name, out var found) ? found.Read<T>() : otherwise;

        // With a size but no anchor the rectangle is anchored to the middle of its parent; with
        // neither, to the parent's corners so that it fills it.
        var (min, max) = attributes.TryGetValue("anchor", out var anchor) ? Preset(anchor)
            : attributes.ContainsKey("size") ? (new Vector2(0.5f), new Vector2(0.5f))
            : (Vector2.Zero, Vector2.One);
        // A written anchorMin or anchorMax replaces just that corner of the preset or default.
        min = Value("anchorMin", min);
        max = Value("anchorMax", max);

        // By default the pivot lies where the anchors do: "top-left" gives (0, 1), so the
        // rectangle's own corner sits on the parent's. A written anchorMin makes it the centre
        // instead.
        var pivot = Value("pivot", attributes.ContainsKey("anchorMin") ? new Vector2(0.5f) : (min + max) / 2);
        var size = Value("size", new Vector2(100));
        var position = Value("at", Vector2.Zero);

        // Along an axis that stretches, the margins (left, top, right, bottom) count in place of the size.
        var margin = Value("margin", Vector4.Zero);
        // Regrouped by axis: "before" holds left and bottom, "after" holds right and top, as y
        // grows upwards.
        Vector2 before = new(margin.X, margin.W), after = new(margin.Z, margin.Y);
        for (int axis = 0; axis < 2; axis++)
        {
            // The anchors meet on this axis, so the written size and position stand and the margin
            // is ignored.
            if (min[axis] == max[axis])
                continue;
            // The size is relative to the distance between the anchors, hence negative for an
            // inset. Margins of 10 left and 30 right with pivot 0.5 give size -40 and position 10
            // - 20 = -10, which puts the edges 10 and 30 inside the parent.
            size[axis] = -before[axis] - after[axis];
            position[axis] += before[axis] + size[axis] * pivot[axis];
        }
        return new RectPlacement(min, max, pivot, size, position);
    }

    public void ApplyTo(UIRect rect)
    {
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.Pivot = Pivot;
        rect.SizeDelta = SizeDelta;
        rect.AnchoredPosition = Position;
    }

    // "stretch" takes the axis that no other word names: "top-stretch" is a bar along the top edge.
    private static (Vector2 Min, Vector2 Max) Preset(XAttribute anchor)
    {
        // Null means that no word has named this axis yet.
        float? x = null, y = null;
        bool stretches = false;
        foreach (string word in anchor.Value.Split('-'))
        {
            switch (word)
            {
                case "left": x = 0; break;
                case "center": x = 0.5f; break;
                case "right": x = 1; break;
                case "bottom": y = 0; break;
                case "middle": y = 0.5f; break;
                case "top": y = 1; break;
                case "stretch": stretches = true; break;
                default:
                    throw new TemplateException(anchor, "Anchors are made of top, middle, bottom, left, center, right, stretch.");
            }
        }
        // Fills the axes left unnamed: "left" alone is centred vertically, and "stretch" alone
        // covers both axes. If both axes are named, "stretch" changes nothing.
        var (from, to) = stretches ? (0f, 1f) : (0.5f, 0.5f);
        return (new Vector2(x ?? from, y ?? from), new Vector2(x ?? to, y ?? to));
    }
}
