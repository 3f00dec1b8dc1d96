namespace Arvenhold.Engine;

/// <summary>Finds what lies under a point of the screen, as the scene stands at this moment.</summary>
public static class HitTest
{
    /// <summary>The topmost object that catches the pointer there.</summary>
    public static SceneObject? At(Vector2 screenPoint)
    {
        var canvases = CanvasStack.Current.Sorted();
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (!canvas.TakesHits)
                continue;

            var camera = canvas.EventCamera;
            var probe = new Probe(canvas, screenPoint, camera, RectTools.RayThrough(screenPoint, camera));
            if (AncestorsLetThrough(probe) && Search(canvas.SceneObject, probe) is { } hit)
                return hit;
        }
        return null;
    }

    /// <summary>A canvas with an order of its own escapes the masks above it, but not the filters.</summary>
    private static bool AncestorsLetThrough(in Probe probe)
    {
        for (var at = probe.Canvas.Transform.Parent; at != null; at = at.Parent)
        {
            foreach (var component in at.SceneObject.ComponentSpan)
            {
                if (component is IHitFilter filter and not Mask && component.Enabled && !probe.Passes(filter))
                    return false;
            }
        }
        return true;
    }

    private static SceneObject? Search(SceneObject sceneObject, in Probe probe)
    {
        Graphic? graphic = null;
        bool isControl = false;
        foreach (var component in sceneObject.ComponentSpan)
        {
            if (component is Canvas canvas && canvas != probe.Canvas && (!canvas.Enabled || canvas.OverrideOrder))
                return null;
            if (!component.Enabled)
                continue;
            if (component is IHitFilter filter && !probe.Passes(filter))
                return null;
            isControl |= component is (Control or ScrollView) and not Slider { IsDisplayOnly: true };
            graphic ??= component as Graphic;
        }

        var children = sceneObject.Transform.Children;
        for (int i = children.Count - 1; i >= 0; i--)
        {
            var child = children[i].SceneObject;
            if (child.Active && Search(child, probe) is { } hit)
                return hit;
        }

        // A control without a picture of its own catches the pointer in its whole rectangle.
        bool catches = graphic is { CatchesPointer: true } || (isControl && graphic is null or Text);
        return catches && sceneObject.Rect!.IsHitBy(probe.Ray) ? sceneObject : null;
    }

    private readonly record struct Probe(Canvas Canvas, Vector2 Point, Camera? Camera, Ray Ray)
    {
        public bool Passes(IHitFilter filter) => filter.IsRaycastLocationValid(Point, Camera);
    }
}
