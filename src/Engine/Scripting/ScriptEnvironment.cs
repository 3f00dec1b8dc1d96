using System.Reflection;
using System.Text;
using NLua;

namespace Arvenhold.Engine;

/// <summary>A script could not be compiled, or raised an error.</summary>
public sealed class ScriptException(string message, Exception inner) : Exception(message, inner);

/// <summary>Answers a script's <c>require</c> with the module's text and the file name for its errors, or with null.</summary>
public delegate (byte[] Text, string FileName)? ModuleLoader(string name);

/// <summary>
/// One Lua state; two environments share nothing. Its scripts reach every class through the global <c>CS</c> and replace
/// methods with <c>hotfix</c>, so give it only text that is trusted. Main thread only.
/// </summary>
public sealed class ScriptEnvironment : IDisposable
{
    /// <summary>The binding's own module, which needs no loader.</summary>
    public const string BindingModule = "binding";

    private readonly Lua _lua = new();
    private readonly List<ModuleLoader> _loaders = [];
    private readonly MethodReplacements _replacements = new();
    private readonly Assembly[] _assemblies =
        [.. World.Current.Options.Assemblies, typeof(World).Assembly, typeof(object).Assembly, typeof(Vector3).Assembly];

    private readonly LuaFunction _run;
    private readonly LuaFunction _newTable;

    public ScriptEnvironment()
    {
        _lua.State.Encoding = Encoding.UTF8;
        using var source = new StreamReader(typeof(World).Assembly.GetManifestResourceStream("Binding.lua")!);
        using var binding = _lua.LoadString(source.ReadToEnd(), "=" + BindingModule);
        var exports = binding.Call(new Host(this));
        _run = (LuaFunction)exports[0];
        _newTable = (LuaFunction)exports[1];
        Globals = new ScriptTable(_lua.GetTable("_G"));
    }

    public ScriptTable Globals { get; }

    /// <summary>Which classes' methods scripts may replace; at first, none.</summary>
    public Predicate<Type> MayReplace { get; set; } = _ => false;

    /// <summary>Loaders are asked in turn, before the interpreter's own. One that is there already is not added again.</summary>
    public void AddLoader(ModuleLoader loader)
    {
        if (!_loaders.Contains(loader))
            _loaders.Add(loader);
    }

    /// <param name="fallback">Where names that the new table lacks are read from.</param>
    public ScriptTable NewTable(ScriptTable? fallback = null) => new((LuaTable)_newTable.Call([fallback?.Table])[0]);

    /// <param name="text">The script.</param>
    /// <param name="chunkName">What its errors call it.</param>
    /// <param name="globals">Its global table, if not the environment's.</param>
    /// <returns>What the script returns.</returns>
    /// <exception cref="ScriptException"></exception>
    public object?[] Run(string text, string chunkName, ScriptTable? globals = null) =>
        ScriptValues.Call(_run, [text, chunkName, globals ?? Globals]);

    /// <summary>Lets the collector take a step, so that objects which scripts have dropped are let go.</summary>
    public void Tick() => _lua.State.GarbageCollector(KeraLua.LuaGC.Step, 0);

    /// <summary>Gives the replaced methods their own bodies back.</summary>
    public void Dispose()
    {
        _replacements.Dispose();
        _lua.Dispose();
    }

    /// <summary>What Binding.lua calls.</summary>
    private sealed class Host(ScriptEnvironment environment)
    {
        private ILookup<string, Type> GameTypesByName => field ??=
            World.Current.Options.Assemblies.Append(typeof(World).Assembly).SelectMany(assembly => assembly.GetTypes())
                .Where(type => !type.IsNested).ToLookup(type => type.Name);

        public Type? FindType(string name) =>
            environment._assemblies.Concat(AppDomain.CurrentDomain.GetAssemblies())
                .Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type != null)
            ?? GameTypesByName[name].FirstOrDefault();

        public string? FindModule(string name, out string? fileName)
        {
            var module = environment._loaders.Select(loader => loader(name)).FirstOrDefault(found => found != null);
            fileName = module?.FileName;
            return module is { } found ? Encoding.UTF8.GetString(found.Text) : null;
        }

        /// <returns>Why it was refused, or null.</returns>
        public string? Replace(Type type, string method, LuaFunction? body) =>
            environment.MayReplace(type)
                ? environment._replacements.Replace(type, method, body)
                : $"the methods of {type.Name} cannot be replaced";

        public void Print(string line) => Log.Info("LUA: " + line);
    }
}
