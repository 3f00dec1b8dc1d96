/*
 * Runs Lua chunks against the engine's script environment and compares what they return or change
 * with what C# sees. Forge is the C# class the scripts call and whose methods they replace through
 * hotfix; its small numbers make it plain whether the C# body or the Lua one answered. Each test
 * gets a fresh environment from the constructor, which Dispose releases before the world beneath
 * it.
 */
using System.Runtime.CompilerServices;
using System.Text;

namespace Arvenhold.Engine.Tests;

public sealed class Forge
{
    /// <summary>
    /// Starts at 10, so the unreplaced Strike(2) gives 20; tests also use it to see whether a
    /// replacement changed the object itself.
    /// </summary>
    public int Heat = 10;

    public static string Name(int number) => "forge " + number;

    public static bool TryCount(string text, out int count) => int.TryParse(text, out count);

    public static int Ask(Func<int, int> question) => question(20);

    public static T Keep<T>(T item) => item;

    public float Strike(int times) => Damage(times);

    public void Cool() => Heat = 0;

    /// <summary>
    /// Keeps Strike making a real call. Were this body inlined there, replacing Damage might not
    /// show through Strike.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private float Damage(int times) => times * Heat;
}

public sealed class ScriptEnvironmentTests : WorldTest
{
    private readonly ScriptEnvironment _scripts;

    /// <summary>
    /// Names Forge as the one type whose methods scripts may replace here.
    /// </summary>
    public ScriptEnvironmentTests() => _scripts = new ScriptEnvironment { MayReplace = type => type == typeof(Forge) };

    public override void Dispose()
    {
        _scripts.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("return CS.Forge.Name(3)", "forge 3")]
    [InlineData("return CS.Arvenhold.Engine.Tests.Forge():Strike(2)", "20")]
    [InlineData("return CS.Forge.Ask(function(n) return n + 1 end)", "21")]
    [InlineData("return CS.System.Numerics.Vector2(3, 4):Length()", "5")]
    [InlineData("return CS.System.IO.Path.GetFileName('a/好.txt')", "好.txt")]
    [InlineData("return typeof(CS.SceneObject).Name", "SceneObject")]
    [InlineData("return require('binding').CS == CS", "True")]
    public void Scripts_reach_classes_objects_and_callbacks(string script, string result) =>
        Assert.Equal(result, _scripts.Run(script, "test")[0]!.ToString());

    [Fact]
    public void A_chunk_with_a_table_of_its_own_reads_the_globals_and_keeps_what_it_sets()
    {
        // Names missing from this table are looked up in the globals, while assignments stay in
        // the table.
        using var own = _scripts.NewTable(fallback: _scripts.Globals);
        _scripts.Globals.Set("bonus", 5);
        own.Set("self", new Forge());

        _scripts.Run("function Power(n) return n * self.Heat + bonus end", "own", own);
        _scripts.Tick();

        // 2 * Heat 10 + bonus 5 is 25: self comes from the chunk's own table and bonus from the
        // globals.
        Assert.Equal(25, own.Get<Func<int, int>>("Power")!(2));
        Assert.Null(_scripts.Globals.Get<Action>("Power"));
        using var other = new ScriptEnvironment();
        Assert.Null(other.Globals.Get<int?>("bonus"));
    }

    [Fact]
    public void Loaders_are_asked_in_turn_and_errors_name_the_file()
    {
        _scripts.AddLoader(_ => null);
        _scripts.AddLoader(name => name == "tools" ? (Encoding.UTF8.GetBytes("\nerror('broken')"), "tools.lua") : null);

        Assert.Contains("tools.lua:2: broken", ErrorOf("require 'tools'"));
        Assert.Contains("'absent' not found", ErrorOf("require 'absent'"));
    }

    [Fact]
    public void Replaced_methods_get_their_arguments_and_answer_every_caller_until_restored()
    {
        var forge = new Forge();
        // An instance method's replacement receives the object first, a static one just the
        // arguments. An out parameter comes back as a further result, so TryCount returns true and
        // then the length, 4.
        _scripts.Run("""
            hotfix(CS.Forge, "Damage", function(self, times) return self.Heat + times end)
            hotfix(CS.Forge, "Cool", function(self) self.Heat = self.Heat - 1 end)
            hotfix(CS.Forge, "TryCount", function(text) return true, #text end)
            """, "test");

        forge.Cool();
        // Cool now lowers Heat from 10 to 9 instead of clearing it, and the replaced Damage adds:
        // 9 + 3 = 12.
        Assert.Equal(12, forge.Strike(3));
        Assert.Equal((true, 4), (Forge.TryCount("four", out int count), count));

        // Passing nil brings the C# body back, but Heat stays at 9, hence 3 * 9 = 27 below.
        _scripts.Run("""hotfix(CS.Forge, "Damage", nil)""", "test");
        Assert.Equal(27, forge.Strike(3));
    }

    [Fact]
    public void An_error_in_a_replacement_reaches_its_caller()
    {
        _scripts.Run("""hotfix(CS.Forge, "Name", function() error("cracked") end)""", "test");

        Assert.Contains("cracked", Assert.Throws<ScriptException>(() => Forge.Name(1)).Message);
    }

    /// <summary>
    /// In turn: a misspelt name, a constructor, and a generic method.
    /// </summary>
    [Theory]
    [InlineData("Stirke", "no method Stirke")]
    [InlineData(".ctor", "it is a constructor")]
    [InlineData("Keep", "it is generic")]
    public void What_cannot_be_replaced_is_refused_with_the_reason(string method, string reason) =>
        Assert.Contains(reason, ErrorOf($"hotfix(CS.Forge, '{method}', print)"));

    private string ErrorOf(string script) => Assert.Throws<ScriptException>(() => _scripts.Run(script, "test")).Message;
}
