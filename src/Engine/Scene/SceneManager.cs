namespace Arvenhold.Engine;

/// <summary>Loads the templates in the folder "Scenes": the children of such a file's object become roots.</summary>
public static class SceneManager
{
    private const string Folder = "Scenes/";

    static SceneManager() => World.Ended += () => Loaded = null;

    /// <summary>Raised when a scene's objects are awake, before they start.</summary>
    public static event Action<Scene>? Loaded;

    /// <summary>The scene that new root objects join.</summary>
    public static Scene ActiveScene => Current.Scenes[0];

    /// <summary>The top level of all scenes, surviving objects included.</summary>
    public static ListView<Transform> Roots => new(World.Current.Roots);

    /// <summary>Of all the scenes that can be loaded, sorted.</summary>
    public static IEnumerable<string> Names =>
        Assets.ListFiles(Folder.TrimEnd('/'), "*.xml").Select(file => Path.GetFileNameWithoutExtension(file.Path));

    private static State Current => World.Single<State>();

    public static bool Exists(string name) => Assets.Exists<Template>(Folder + name);

    /// <summary>Replaces all scenes. Only roots marked with <see cref="SceneObject.KeepAcrossScenes"/> survive.</summary>
    public static SceneChange Load(string name) => Request(() => LoadNow(name, replace: true));

    public static SceneChange LoadBeside(string name) => Request(() => LoadNow(name, replace: false));

    /// <summary>Unloads a scene that was loaded beside the active one.</summary>
    public static SceneChange Unload(string name) => Request(() =>
    {
        var scene = Current.Scenes.Skip(1).FirstOrDefault(loaded => loaded.Name == name);
        if (scene != null)
        {
            DestroyRoots(root => root.OwnScene == scene);
            Current.Scenes.Remove(scene);
        }
        return scene;
    });

    internal static void RunRequests()
    {
        for (int waiting = Current.Requests.Count; waiting > 0; waiting--)
        {
            var (change, work) = Current.Requests.Dequeue();
            Listeners.Raise(() => change.Scene = work());
            change.IsDone = true;
        }
    }

    /// <summary>Goes on until none is left, since destroyed hooks may make new objects.</summary>
    internal static void DestroyRoots(Func<SceneObject, bool> isDoomed)
    {
        const int mostRounds = 10;
        for (int round = 0; round < mostRounds; round++)
        {
            var doomed = Roots.Select(root => root.SceneObject).Where(isDoomed).ToList();
            if (doomed.Count == 0)
                return;
            doomed.ForEach(root => root.DestroyNow());
        }
        Log.Error("Objects keep making new ones while they are destroyed.");
    }

    private static SceneChange Request(Func<Scene?> work)
    {
        var change = new SceneChange();
        Current.Requests.Enqueue((change, work));
        return change;
    }

    private static Scene? LoadNow(string name, bool replace)
    {
        if (Assets.Load<Template>(Folder + name) is not { } template)
        {
            Log.Error($"The scene \"{name}\" cannot be loaded.");
            return null;
        }

        if (replace)
        {
            DestroyRoots(root => root.OwnScene != null);
            Current.Scenes.Clear();
            Clock.RestartSceneTime();
        }
        var scene = new Scene(name);
        Current.Scenes.Add(scene);
        SceneObject.Release(template.InstantiateHeld(null).DissolveIntoRoots(scene));
        Listeners.Raise(Loaded, scene);
        return scene;
    }

    private sealed class State
    {
        public List<Scene> Scenes { get; } = [new Scene("")];
        public Queue<(SceneChange, Func<Scene?>)> Requests { get; } = [];
    }
}
