namespace BattleLogic;

// The nodes of a figure that effects hang on.
public partial class ArmyBaseController
{
    /// <summary>The bulkiest part of the body; the figure itself when it has none.</summary>
    public static Transform GetBodyCenterAnchor(SceneObject parent) =>
        parent.GetAllInChildren<BodyRenderer>().MaxBy(part => Volume(part.LocalBounds.Size))?.Transform ?? parent.Transform;

    /// <summary>The child at that path, else the first active descendant of that name.</summary>
    public static Transform? GetAnchorByName(string name, SceneObject parent) =>
        parent.Transform.Find(name) ?? FindDescendant(parent.Transform, name);

    /// <summary>Every active node whose name contains the text. Each is moved directly under the parent.</summary>
    public static List<Transform> GetAnchorsContainName(string name, Transform parent)
    {
        List<Transform> anchors = [];
        GetAnchorContainName(parent);
        foreach (var anchor in anchors.Where(anchor => anchor != parent))
            anchor.SetParent(parent);
        return anchors;

        void GetAnchorContainName(Transform node)
        {
            if (node.SceneObject.Name.Contains(name))
                anchors.Add(node);
            foreach (var child in node.Children)
            {
                if (child.SceneObject.Active)
                    GetAnchorContainName(child);
            }
        }
    }

    private static float Volume(Vector3 size) => size.X * size.Y * size.Z;

    private static Transform? FindDescendant(Transform node, string name)
    {
        foreach (var child in node.Children)
        {
            if (child.SceneObject.Active && (child.SceneObject.Name == name ? child : FindDescendant(child, name)) is { } found)
                return found;
        }

        return null;
    }
}
