namespace Arvenhold.Client.Core;

/// <summary>Keeps drawing developers' shapes until their game time has run out, or the scene ends. For scripts only.</summary>
public sealed class ZrGizmosDrawer : Component
{
    private static ZrGizmosDrawer? _drawer;

    private readonly ZrTick _tick = new(frameRate: 60, epsilon: 0.001f);
    private readonly List<GizmosItem> _itemList = [];

    public static ZrGizmosDrawer drawer => _drawer.OrNull() ?? new SceneObject(nameof(ZrGizmosDrawer)).Add<ZrGizmosDrawer>();

    public static void DrawRaycast(Vector3 from, Vector3 to, float duration) =>
        drawer.AddItem(new RaycastGizmo(from, to, duration));

    public void AddItem(GizmosItem item) => _itemList.Add(item);

    public void UpdateItems(float deltaTime)
    {
        foreach (var item in _itemList)
            item.UpdateTime(deltaTime);
        _itemList.RemoveAll(static item => item.IsDone());
    }

    protected override void OnAwake() => _drawer = this;

    protected override void OnUpdate()
    {
        if (_tick.Tick())
            UpdateItems(_tick.PopDelta());
    }

    protected override void OnLateUpdate() => _itemList.ForEach(static item => item.Draw());

    public abstract class GizmosItem
    {
        public abstract void Draw();
        public abstract bool IsDone();
        public abstract void UpdateTime(float deltaTime);
    }

    private sealed class RaycastGizmo(Vector3 from, Vector3 to, float duration) : GizmosItem
    {
        private static readonly Color Cyan = new(0, 1, 1);

        public override void Draw()
        {
            Gizmos.Color = Cyan;
            Gizmos.DrawLine(from, to);
        }

        public override bool IsDone() => duration < 0;

        public override void UpdateTime(float deltaTime) => duration -= deltaTime;
    }
}

/// <summary>Has no behaviour: it marks the object on which a script draws its own handles. For scripts only.</summary>
public sealed class ZrHandlesDrawer : Component;
