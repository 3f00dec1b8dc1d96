namespace BattleLogic;

/// <summary>An arrow of the scenery. It falls until it is under the ground, and hurts nobody.</summary>
public sealed class Arrow : Component
{
    private const float Gravity = 100;
    private const float Speed = 40;
    private const float Buried = -2;

    public Vector3 Velocity { get; set; }

    /// <summary>Lobs a pooled arrow at a point.</summary>
    /// <param name="assumedSpeed">The speed that the arc's height is worked out for; with another, it lands short or long.</param>
    public static Arrow Shoot(Template template, Vector3 from, Vector3 at, float assumedSpeed = Speed)
    {
        var velocity = ((at - from).Normalized * Speed).WithY(Vector3.Distance(from, at) / assumedSpeed * Gravity / 2);
        var arrow = ObjectPoolManager.CreatePooled(template, from, Quaternion.LookRotation(velocity)).Get<Arrow>()!;
        arrow.Velocity = velocity;
        return arrow;
    }

    internal static Vector3 Scatter(float x, float y, float z) =>
        new(Chance.Range(-x, x), Chance.Range(-y, y), Chance.Range(-z, z));

    protected override void OnFixedStep()
    {
        Transform.Position += Velocity * Clock.Step;
        Velocity -= Vector3.UnitY * Gravity * Clock.Step;
        Transform.Rotation = Quaternion.LookRotation(Velocity);
        if (Transform.Position.Y < Buried)
            ObjectPoolManager.DestroyPooled(SceneObject);
    }
}

/// <summary>An archer of the scenery in the cloth of neither side, whose clip calls <see cref="OnFire"/>.</summary>
public sealed class ArcherArrow : Component
{
    private const int Volley = 3;

    public Template arrowTemplate = null!;
    public SceneObject Target = null!;
    public float kXRange = 4;
    public float kZRange = 4;
    public Color Cloth = Color.White;

    public void OnFire()
    {
        var bow = Transform.Position + Transform.Forward + Vector3.UnitY;
        for (int i = 0; i < Volley; i++)
            Arrow.Shoot(arrowTemplate, bow, Target.Transform.Position + Arrow.Scatter(kXRange, 0, kZRange));
    }

    protected override void OnStart() => MeshRenderer.SetTeamColor(SceneObject, Cloth);
}

/// <summary>A wall of the scenery, which shoots from all along its battlements.</summary>
public sealed class DefendArcherTower : Component
{
    private const int Volley = 10;

    public Template arrowTemplate = null!;
    public SceneObject Target = null!;
    public float ArrowVolectiy = 40;

    public void OnFire()
    {
        for (int i = 0; i < Volley; i++)
        {
            var loophole = Transform.Position + new Vector3(Chance.Range(-40f, 40f), Chance.Range(10f, 15f), 0);
            var arrow = Arrow.Shoot(arrowTemplate, loophole, Target.Transform.Position + Arrow.Scatter(4, 0, 4), ArrowVolectiy);
            arrow.SceneObject.Name = "DefendArrow";
            arrow.Velocity += Arrow.Scatter(1, 1, 1);
        }
    }
}
