/*
 * Pins down the life of pooled scene objects: handed out by CreatePooled, returned by
 * DestroyPooled at once or after a delay, and ended by a scene change or DestroyAll. The
 * constructor writes a small template whose nested object carries PooledProbe, and Take hands out
 * copies of it. The probe records its hooks, which shows when a copy wakes and where it stood at
 * that moment.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class ObjectPoolTests : WorldTest
{
    private readonly Template _spark;

    public ObjectPoolTests()
    {
        WriteAsset("Test/Spark.xml", """<object><object name="Core"><PooledProbe /></object></object>""");
        _spark = Assets.Load<Template>("Test/Spark")!;
    }

    [Fact]
    public void Copies_come_back_oldest_first_and_only_once()
    {
        var (a, b) = (Take(), Take());
        ObjectPoolManager.DestroyPooled(a);
        ObjectPoolManager.DestroyPooled(b);
        // The second return of a is logged and ignored. Queued twice, it would be handed out to
        // two users, which the three hand-outs below would reveal.
        ObjectPoolManager.DestroyPooled(a);
        AssertLogged("Spark(Clone) has been recycled");
        Assert.False(a.Active);

        Assert.Equal([a, b], [Take(), Take()]);
        Assert.DoesNotContain(Take(), new[] { a, b });
    }

    [Fact]
    public void New_and_reused_copies_wake_in_their_place_at_the_top_level()
    {
        var copy = ObjectPoolManager.CreatePooled(_spark, Vector3.UnitX, Quaternion.Identity);
        World.RunFrames(1);
        // The copy is returned while it hangs under an inactive parent. Reuse has to detach it, or
        // it would stay inactive and never wake.
        copy.Transform.SetParent(new SceneObject { Active = false }.Transform);
        ObjectPoolManager.DestroyPooled(copy);

        ObjectPoolManager.CreatePooled(_spark, Vector3.UnitX * 2, Quaternion.Identity);
        World.RunFrames(1);
        // The second position is already visible in the awake hook, so a copy is placed before it
        // is activated. One probe holds all four entries, which proves that the same copy was
        // reused.
        Assert.Equal(["awake at 1", "start", "awake at 2", "start"], copy.GetInChildren<PooledProbe>()!.Hooks);
        Assert.Null(copy.Parent);
    }

    [Fact]
    public void A_delayed_return_acts_only_on_its_own_hand_out()
    {
        var copy = Take();
        // This one-second return belongs to the first hand-out and must lapse when the copy is
        // returned early on the next line.
        ObjectPoolManager.DestroyPooled(copy, 1);
        ObjectPoolManager.DestroyPooled(copy);
        Assert.Same(copy, Take());
        ObjectPoolManager.DestroyPooled(copy, 2);
        ObjectPoolManager.StopDelayDestroy(ObjectPoolManager.DestroyPooled(copy, 0.5f));
        // Another copy goes out, which must leave the pending return of the first one alone.
        Take();

        // After 1.5 seconds the lapsed return and the stopped one of 0.5 seconds would both have
        // acted. Only the two-second return is left, and it is due before 2.5 seconds.
        World.RunSeconds(1.5);
        Assert.True(copy.Active);
        World.RunSeconds(1);
        Assert.False(copy.Active);
    }

    [Fact]
    public void A_destroyed_copy_is_never_handed_out()
    {
        var copy = Take();
        ObjectPoolManager.DestroyPooled(copy);
        copy.DestroyNow();
        Assert.False(Take().IsDestroyed);
    }

    [Fact]
    public void A_scene_change_ends_the_pool()
    {
        var survivor = new SceneObject();
        survivor.KeepAcrossScenes();
        var (manager, copy) = (ObjectPoolManager.instance, Take());
        // The parent outlives the scene, so the queued copy would survive as its child unless the
        // pool's end destroys it.
        copy.Transform.SetParent(survivor.Transform);
        ObjectPoolManager.DestroyPooled(copy);

        WriteAsset("Scenes/Empty.xml", "<object />");
        SceneManager.Load("Empty");
        World.RunFrames(2);
        Assert.True(manager.IsDestroyed && copy.IsDestroyed);
        Assert.False(Take().IsDestroyed);
    }

    [Fact]
    public void After_a_battle_copies_still_out_are_destroyed_on_return()
    {
        var (queued, inUse) = (Take(), Take());
        ObjectPoolManager.DestroyPooled(queued);
        ObjectPoolManager.DestroyAll();
        World.RunFrames(1);
        // DestroyAll removes queued copies only. One still in use lives on until its user returns
        // it, and is then destroyed and not queued.
        Assert.Equal((true, false), (queued.IsDestroyed, inUse.IsDestroyed));

        ObjectPoolManager.DestroyPooled(inUse);
        World.RunFrames(1);
        Assert.True(inUse.IsDestroyed);
        AssertLogged("Destroying non-pooled object Spark(Clone)");
    }

    private SceneObject Take() => ObjectPoolManager.CreatePooled(_spark);
}

/// <summary>
/// Its list stays with the component across reuse, so the hooks of successive hand-outs follow one
/// another.
/// </summary>
public sealed class PooledProbe : Component
{
    public List<string> Hooks { get; } = [];

    protected override void OnAwake() => Hooks.Add($"awake at {Transform.Position.X}");

    protected override void OnStart() => Hooks.Add("start");
}
