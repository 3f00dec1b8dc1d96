using System.Reflection;
using System.Runtime.CompilerServices;
using Arvenhold.LocalServer;

namespace Arvenhold.Game;

/// <summary>
/// Compiles the game's code beside the frames, while the player still logs in. The runtime would leave each method to its first
/// call, and the first page, chest or battle of an evening would stand still for hundreds of them.
/// </summary>
public static class CodePreparation
{
    private const string AnyModel = "BuildOut/ArmyAnimator/auto/pikeman/pikeman.glb";

    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // Among the libraries, only the one that reads models has enough code to be felt.
    private static IEnumerable<Assembly> Assemblies =>
        [
            typeof(World).Assembly, .. GameWorld.Assemblies, typeof(MessageMap).Assembly, typeof(GameServer).Assembly,
            Assembly.Load("SharpGLTF.Core"),
        ];

    /// <summary>Nothing of the running world is touched, so this may go on beside anything.</summary>
    public static Task Start() => Task.Factory.StartNew(
        () =>
        {
            // First, as it weighs most in a single frame: a battle may begin before all the rest is done.
            ReadModel();
            foreach (var method in Assemblies.SelectMany(assembly => assembly.GetTypes()).SelectMany(MethodsOf))
            {
                // Without an address the runtime passes over those that are called through an interface, as each step of a task
                // is.
                method.MethodHandle.GetFunctionPointer();
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        },
        TaskCreationOptions.LongRunning);

    /// <summary>Much of that library is generic, and so is compiled only when it reads.</summary>
    private static void ReadModel()
    {
        string file = Path.Combine(new WorldOptions { DataFolder = "" }.AssetFolder, AnyModel);
        if (File.Exists(file))
            Model.FromBytes(File.ReadAllBytes(file));
    }

    // Without the generic ones, whose code depends on who calls them, and those that the runtime brings by itself.
    private static IEnumerable<MethodBase> MethodsOf(Type type) => type.IsSubclassOf(typeof(Delegate))
        ? []
        : type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)).Where(method =>
            !method.IsAbstract && !method.ContainsGenericParameters && (method.Attributes & MethodAttributes.PinvokeImpl) == 0);
}
