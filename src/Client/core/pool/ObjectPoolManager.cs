using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

/// <summary>
/// Hands out copies of templates and takes them back, for objects that come and go many times a second. A reused copy is woken
/// and started again. The manager, its pools and their copies end with the scene.
/// </summary>
public sealed partial class ObjectPoolManager : Component
{
    private static readonly Vector3 FarOutside = new(-1000);
    private static ObjectPoolManager? _instance;

    private readonly Dictionary<Template, ObjectPool> _pools = [];
    private readonly Dictionary<SceneObject, Loan> _loans = [];
    private long _loanCount;

    public static ObjectPoolManager instance => _instance = _instance.OrNull()
        ?? SceneObject.FindFirst<ObjectPoolManager>()
        ?? new SceneObject("ObjectPoolManager").Add<ObjectPoolManager>();

    [return: NotNullIfNotNull(nameof(template))]
    public static SceneObject? CreatePooled(Template? template) => CreatePooled(template, FarOutside, Quaternion.Identity);

    [return: NotNullIfNotNull(nameof(template))]
    public static SceneObject? CreatePooled(Template? template, Vector3 position, Quaternion rotation)
    {
        if (template != null)
            return instance.Lend(template, position, rotation);
        Log.Error("null prefab!");
        return null;
    }

    /// <summary>Makes further copies for later, which wait below a panel.</summary>
    public static void Stock(Template template, SceneObject panel, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var copy = instance.Lend(template, FarOutside, Quaternion.Identity, isNew: true);
            copy.Transform.SetParent(panel.Transform, keepWorldPlacement: false);
            DestroyPooled(copy);
        }
    }

    /// <summary>Gives a copy back. An object that no pool knows is destroyed.</summary>
    public static void DestroyPooled(SceneObject? copy)
    {
        if (copy == null)
            return;
        if (_instance != null && _instance._loans.TryGetValue(copy, out var loan))
        {
            loan.Pool.Recycle(copy);
            return;
        }

        Log.Info("Destroying non-pooled object " + copy.Name);
        copy.Destroy();
    }

    /// <summary>Gives a copy back after scaled seconds, unless it has gone to another user by then.</summary>
    public static TaskHandle DestroyPooled(SceneObject? copy, float delay) =>
        instance.StartTask(instance.ReturnLater(copy, delay));

    /// <summary>The copy stays with its user. For scripts only.</summary>
    public static void StopDelayDestroy(TaskHandle? handle) => handle?.Stop();

    /// <summary>Empties and forgets every pool. Copies still in use are destroyed when they are given back.</summary>
    public static void DestroyAll()
    {
        if (_instance == null)
            return;
        foreach (var pool in _instance._pools.Values)
            pool.DestroyAll();
        _instance._pools.Clear();
        _instance._loans.Clear();
    }

    private SceneObject Lend(Template template, Vector3 position, Quaternion rotation, bool isNew = false)
    {
        if (!_pools.TryGetValue(template, out var pool))
        {
            _pools[template] = pool = new SceneObject(template.Name + " Pool", Transform).Add<ObjectPool>();
            pool.Template = template;
        }

        // Numbered before the copy wakes, since its own scripts may ask for its return while they start.
        var loan = new Loan(pool, ++_loanCount);
        var copy = isNew ? template.Instantiate(position, rotation) : pool.Instantiate(position, rotation);
        _loans[copy] = loan;
        return copy;
    }

    private IEnumerator ReturnLater(SceneObject? copy, float delay)
    {
        var newestLoan = _loanCount;
        yield return Wait.Seconds(delay);
        if (copy != null && _loans.GetValueOrDefault(copy).Number <= newestLoan)
            DestroyPooled(copy);
    }

    private readonly record struct Loan(ObjectPool Pool, long Number);
}
