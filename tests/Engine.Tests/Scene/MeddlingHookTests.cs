/*
 * Tests that trees survive hooks which change them in the middle of a walk. The first tests set up
 * one awkward case apiece with Probe handlers and compare the journal or the remaining roots. The
 * last one lets Rioter components do random deeds from inside their own hooks. They share one Riot
 * per world, which picks victims and limits the deeds, while the test checks the tree after each
 * round and the recorded lives at the end.
 */
using System.Text.RegularExpressions;

namespace Arvenhold.Engine.Tests;

/// <summary>Hooks that destroy, move and switch the very tree that is being walked.</summary>
public class MeddlingHookTests : WorldTest
{
    private static Probe Member(string name, Component? parent = null) => new SceneObject(name, parent?.Transform).Add<Probe>();

    /// <summary>
    /// Handlers are added, not replaced, and the probe calls them at its other hooks too, hence the
    /// comparison.
    /// </summary>
    private static void At(Probe probe, string hook, Action action) => probe.OnHook += now =>
    {
        if (now == hook)
            action();
    };

    /// <summary>
    /// A has already had its destroyed hook when S is hung below it, yet the teardown must still
    /// find S and give it both last hooks.
    /// </summary>
    [Fact]
    public void What_a_last_hook_hangs_into_the_dying_tree_ends_with_it()
    {
        Probe parent = Member("A"), child = Member("B", parent), stranger = Member("S");
        At(child, "destroyed", () => stranger.Transform.SetParent(parent.Transform));
        Probe.Journal.Clear();

        parent.SceneObject.DestroyNow();

        Assert.Equal("A.disabled B.disabled A.destroyed B.destroyed S.disabled S.destroyed", Probe.TakeJournal());
        Assert.True(stranger == null);
    }

    /// <summary>
    /// B has been disabled with the tree when A's hook moves it out, so rescue includes enabling it
    /// again. C tries the same from its own destroyed hook, which is too late.
    /// </summary>
    [Fact]
    public void A_last_hook_can_save_a_child_but_not_its_own_object()
    {
        Probe parent = Member("A"), saved = Member("B", parent), late = Member("C", parent);
        At(parent, "destroyed", () => saved.Transform.SetParent(null));
        At(late, "destroyed", () => late.Transform.SetParent(null));

        parent.SceneObject.DestroyNow();

        Assert.Same(saved.Transform, Assert.Single(SceneManager.Roots));
        Assert.True(saved.IsActiveAndEnabled);
    }

    /// <summary>
    /// B outlived scenes only through its parent and loses that when taken out. G was marked itself
    /// and keeps the mark after moving in and out of A.
    /// </summary>
    [Fact]
    public void An_object_taken_out_of_a_survivor_ends_with_the_scene()
    {
        WriteAsset("Scenes/Empty.xml", "<object />");
        Probe survivor = Member("A"), leaver = Member("B", survivor), guest = Member("G");
        survivor.SceneObject.KeepAcrossScenes();
        guest.SceneObject.KeepAcrossScenes();
        guest.Transform.SetParent(survivor.Transform);
        guest.Transform.SetParent(null);
        leaver.Transform.SetParent(null);

        SceneManager.Load("Empty");
        World.RunFrames();

        Assert.Equal(["A", "G"], SceneManager.Roots.Select(root => root.SceneObject.Name));
    }

    /// <summary>
    /// N wakes as a new object during A's hook, so the walk must not wake it again. B destroys
    /// itself and gets no start, and C must not be skipped because the list of children changed.
    /// </summary>
    [Fact]
    public void Reuse_wakes_each_child_once_although_hooks_add_and_destroy_children()
    {
        Probe parent = Member("A"), first = Member("B", parent);
        Member("C", parent);
        World.RunFrames();
        At(parent, "awake", () => Member("N", parent));
        At(first, "awake", first.SceneObject.DestroyNow);
        Probe.Journal.Clear();

        parent.SceneObject.Reawaken();

        Assert.Equal("A.awake N.awake N.enabled A.start B.awake B.disabled B.destroyed C.awake C.start", Probe.TakeJournal());
    }

    [Fact]
    public void Whatever_hooks_do_every_component_keeps_its_life_cycle_and_the_tree_stays_whole()
    {
        WriteAsset("Scenes/Empty.xml", "<object />");
        var riot = World.Single<Riot>();
        for (int round = 0; round < 3000; round++)
        {
            // Deeds set off hooks, and hooks set off deeds; the allowance of 12 a round makes the
            // cascade end.
            riot.DeedsLeft = 12;
            Riot.Spawn(riot.Pick()?.Transform);
            riot.Meddle();
            if (round % 100 == 99)
                SceneManager.Load("Empty");
            World.RunFrames();

            Assert.All(SceneManager.Roots, root => AssertWhole(root, isActiveAbove: true));
            Assert.All(riot.Alive(), rioter => Assert.Contains(rioter.Transform.Root, SceneManager.Roots));
        }

        // With no deeds left, nothing can interfere with the final teardown, so each life that
        // began must be closed with x.
        riot.DeedsLeft = 0;
        Restart();
        // Enabled and disabled come in pairs, start comes once and updates only after it:
        // "aedesuudx" is switched off before starting, then starts, updates twice and ends. An
        // empty life belongs to a rioter that never woke.
        var lifeCycle = new Regex("^(a(ed)*(esu*d(eu*d)*)?x)?$");
        Assert.All(riot.All, rioter => Assert.Matches(lifeCycle, rioter.Life));
    }

    /// <summary>
    /// Walks down from a root, passing on whether everything above is active, and checks that both
    /// directions of the parent link agree.
    /// </summary>
    private static void AssertWhole(Transform transform, bool isActiveAbove)
    {
        var owner = transform.SceneObject;
        Assert.False(owner.IsDestroyed);
        Assert.Equal(isActiveAbove && owner.Active, owner.IsActiveInTree);
        Assert.All(owner.GetAll<Rioter>(), rioter => Assert.Equal(rioter.IsActiveAndEnabled, rioter.IsRunning));
        foreach (var child in transform.Children)
        {
            Assert.Same(transform, child.Parent);
            AssertWhole(child, owner.IsActiveInTree);
        }
    }

    private sealed class Riot
    {
        private readonly List<Rioter> _alive = [];

        /// <summary>
        /// Keeps the destroyed ones as well, since their lives are judged after the world has
        /// ended.
        /// </summary>
        public List<Rioter> All { get; } = [];

        public int DeedsLeft { get; set; }

        public static void Spawn(Transform? parent) => SceneObject.Build("R", parent, root =>
        {
            root.Add<Rioter>();
            new SceneObject("C", root.Transform).Add<Rioter>();
        });

        public void Enlist(Rioter rioter)
        {
            All.Add(rioter);
            _alive.Add(rioter);
        }

        /// <summary>
        /// Drops the destroyed rioters only when asked, and returns the list itself, not a copy.
        /// Pick calls it first so that its index fits the pruned list.
        /// </summary>
        public List<Rioter> Alive()
        {
            _alive.RemoveAll(rioter => rioter.IsDestroyed);
            return _alive;
        }

        public Rioter? Pick() => Alive().Count == 0 ? null : _alive[Chance.Range(0, _alive.Count)];

        /// <summary>
        /// Without self, the 0.4 branch finds no victim and the call does nothing. The pattern
        /// tests the bare reference, so a rioter in its destroyed hook can still be chosen.
        /// </summary>
        public void Meddle(Rioter? self = null)
        {
            if (DeedsLeft <= 0 || (Chance.Value < 0.4f ? self : Pick()) is not { } victim)
                return;

            // Must be counted before the deed, whose hooks may call Meddle again before it
            // returns.
            DeedsLeft--;
            var other = (Chance.Value < 0.3f ? self?.Transform.Parent : Pick()?.Transform).OrNull();
            // An 11 matches no case, so that deed is spent without effect, as is a move the guard
            // below refuses.
            switch (Chance.Range(0, 12))
            {
                case 0: victim.SceneObject.DestroyNow(); break;
                case 1: victim.SceneObject.Destroy(); break;
                case 2: victim.Remove(); break;
                case 3: victim.SceneObject.Add<Rioter>(); break;
                case 4: victim.Enabled = !victim.Enabled; break;
                case 5 or 6: victim.SceneObject.Active = !victim.SceneObject.Active; break;
                case 7 or 8: Spawn(other); break;
                // A null target makes the victim a root. A target inside the victim's own tree
                // would close a loop.
                case 9 or 10 when other == null || !other.IsWithin(victim.Transform): victim.Transform.SetParent(other); break;
            }
        }
    }

    private sealed class Rioter : Component
    {
        private readonly Riot _riot = World.Single<Riot>();

        /// <summary>
        /// Enlisting on construction also catches rioters that are destroyed without ever waking.
        /// </summary>
        private Rioter() => _riot.Enlist(this);

        /// <summary>A letter a hook: awake, enabled, start, update, disabled, and x for destroyed.</summary>
        public string Life { get; private set; } = "";

        protected override void OnAwake() => Note('a');

        protected override void OnEnabled() => Note('e');

        protected override void OnStart() => Note('s');

        protected override void OnUpdate() => Note('u');

        protected override void OnDisabled() => Note('d');

        protected override void OnDestroyed() => Note('x');

        private void Note(char hook)
        {
            // The letter comes before the meddling because a deed may run further hooks of this
            // same rioter. Destroyed during enabled, it reads "aedx"; noted afterwards, the e
            // would come last.
            Life += hook;
            if (Chance.Value < (hook == 'u' ? 0.05f : 0.5f))
                _riot.Meddle(this);
        }
    }
}
