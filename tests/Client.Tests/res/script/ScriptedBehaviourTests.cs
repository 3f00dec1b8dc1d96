/*
 * Runs small Lua scripts inside ZrLuaBehaviour components and judges them by what they print. A
 * test passes its script to Scripted, which writes it as an asset and instantiates an object that
 * names it. The test then moves the world on, by frames, a click or a trigger call. Printed reads
 * the script output back out of the log, and the tests compare the whole list, so a missing, extra
 * or misplaced line fails them. The last test needs no scene object: it checks the binding lists
 * against a bare script environment.
 */
namespace Arvenhold.Client.Tests;

public sealed class ScriptedBehaviourTests : WorldTest
{
    /// <summary>
    /// Numbers the script assets so that two scripts in one test get separate files. xUnit builds a
    /// new instance per test, so the first script of a test is Script0.lua, a name that some tests
    /// rely on.
    /// </summary>
    private int _scripts;

    /// <summary>
    /// Evaluated anew at each read. It keeps the text after the "LUA: " mark; Lua's print puts a
    /// tab between its arguments, hence the \t in the expected lines.
    /// </summary>
    private IEnumerable<string> Printed => LogLines.Where(line => line.Contains("LUA: ")).Select(line => line.Split("LUA: ")[1]);

    [Fact]
    public void A_script_lives_with_its_component_and_sees_itself_and_its_injections_from_its_first_line()
    {
        // Both injections are called friend and the later one wins, so the first line prints
        // Child. OnDestroy is defined only when Start runs, so "gone" appears only if the function
        // is looked up after that.
        var made = Scripted("""
            print(self.luaScript.Name, friend.Name)
            function Awake() print "awake" end
            function Start() print "start" function OnDestroy() print "gone" end end
            function Update() print "update" end
            """, injections: """<Item name="friend" value="@." /> <Item name="friend" value="@Child" />""");
        // Two frames give two updates but a single start.
        World.RunFrames(2);
        made.DestroyNow();

        Assert.Equal(["Script0.lua\tChild", "awake", "start", "update", "update", "gone"], Printed);
    }

    [Fact]
    public void Scripts_share_the_globals_but_not_their_own_names_and_a_missing_function_stays_missing()
    {
        // A plain assignment stays in the script's own table while _G.shared reaches the other
        // script, which therefore prints nil and 2.
        var first = Scripted("own = 1 _G.shared = 2 function Teach() function Late() print 'late' end end")
            .Get<ZrLuaBehaviour>()!;
        Scripted("print(own, shared)");

        // This failed lookup of Late is remembered. Teach defines the function afterwards, yet the
        // third call still prints nothing.
        first.DoTrigger("Late");
        first.DoTrigger("Teach");
        first.DoTrigger("Late");

        Assert.Equal(["nil\t2"], Printed);
    }

    [Fact]
    public void A_downloaded_script_replaces_the_main_script_but_no_module()
    {
        // The module exists both as a built-in asset and as a download, and the built-in one must
        // win. The main script is looked up in dicLuas by file name alone, without its Scripts
        // folder.
        WriteAsset("BuildIn/Lua/Common/a.b.lua.txt", "return 'built in'");
        LoadingClientScene.dicLuas["Script0.lua"] = "print('downloaded', (require 'a.b'))";
        LoadingClientScene.dicLuas["a.b.lua"] = "return 'downloaded'";

        Scripted("print 'shipped'");

        Assert.Equal(["downloaded\tbuilt in"], Printed);
    }

    [Fact]
    public void Only_the_first_item_of_an_event_s_kind_is_called()
    {
        // Click and Other share event type 4, so only Click, the earlier item, may run. Down is
        // listed last but prints first, because a press comes before its click.
        Scripted(
            "function Down(e) print('down', e.clickCount) end function Click() print 'click' end function Other() print 'no' end",
            """
            <Canvas /> <HitArea />
            <ZrLuaTriggerUIEvent><eventTriggers>
              <Item eventType="4" funcName="Click" /> <Item eventType="4" funcName="Other" /> <Item eventType="2" funcName="Down" />
            </eventTriggers></ZrLuaTriggerUIEvent>
            """);

        new Pilot().Click(Screen.Size / 2);

        Assert.Equal(["down\t1", "click"], Printed);
    }

    [Theory]
    [InlineData("BoxCollider", "")]
    [InlineData("BoxCollider2D", "2D")]
    public void A_trigger_hears_colliders_of_its_own_kind_enter_stay_and_leave(string collider, string ending)
    {
        // Defines all six callbacks in the script's environment, so that a call for the wrong kind
        // of collider would show up as an extra line.
        Scripted("""
            for _, name in ipairs { "Enter", "Stay", "Exit", "Enter2D", "Stay2D", "Exit2D" } do
              _ENV["OnTrigger" .. name] = function(other) print(name, other.SceneObject.Name) end
            end
            """, $"""<{collider} IsTrigger="true" /> <ZrLuaTriggerCollider />""");
        // The guest carries both kinds of collider, so only the trigger's own kind can decide
        // which callbacks run.
        var guest = Instantiate("""<object position="5,0,0"> <BoxCollider /> <BoxCollider2D /> </object>""");
        guest.Name = "Guest";
        World.FrameLength = 0.02;

        // Only 0.9 and 0 bring the guest to the trigger at the origin. The five frames must yield
        // one enter, one stay and one exit, and the repeated 5 at the end must add nothing.
        foreach (float x in (float[])[5, 0.9f, 0, 5, 5])
        {
            guest.Transform.Position = new Vector3(x, 0, 0);
            World.RunFrames();
        }

        Assert.Equal([$"Enter{ending}\tGuest", $"Stay{ending}\tGuest", $"Exit{ending}\tGuest"], Printed);
    }

    /// <summary>
    /// The rows fix the edge cases: the dictionary takes only the named entry a, so its count is 1;
    /// the list counts from 0, so [1] is 8; nil passes through both conversions; the upper bound of
    /// the random range is excluded, so 3 to 4 can only give 3.
    /// </summary>
    [Theory]
    [InlineData("U.LuaTableToDic({ 7, 8, a = 1 }).Count", "1")]
    [InlineData("U.LuaTableToList({ 7, 8, a = 1 })[1]", "8")]
    [InlineData("U.ObjectToLuaDic(U.ObjectToLuaList(nil))", "nil")]
    [InlineData("U.StrFormat('{0}-{1}', 'a', 'b')", "a-b")]
    [InlineData("U.LuaRandomInt(3, 4)", "3")]
    public void The_conveniences_can_be_called_as_scripts_call_them(string expression, string result)
    {
        Scripted($"local U = CS.LuaUtils print({expression})");

        Assert.Equal([result], Printed);
    }

    [Fact]
    public void The_binding_reaches_every_promised_class_and_fills_every_promised_callback()
    {
        using var scripts = ZrLuaLoader.NewEnvironment();
        scripts.Run("function Any() end", "test");
        // The types are known only at run time, so the generic Get is closed over each by
        // reflection. The same Lua function Any has to convert to each listed callback type.
        var read = typeof(ScriptTable).GetMethod(nameof(ScriptTable.Get))!;

        Assert.All(ZrLuaConfigCallCSharp.LuaCallCSharp,
            type => Assert.Equal(type.FullName, scripts.Run($"return typeof(CS.{type.FullName}).FullName", "test")[0]));
        Assert.All(ZrLuaConfigCallCSharp.CSharpCallLua,
            type => Assert.IsType(type, read.MakeGenericMethod(type).Invoke(scripts.Globals, ["Any"])));
    }

    private SceneObject Scripted(string script, string components = "", string injections = "")
    {
        string path = $"Scripts/Script{_scripts++}.lua";
        WriteAsset(path + ".txt", script);
        return Instantiate($"""
            <object>
              <ZrLuaBehaviour luaScript="{path}"><injections>{injections}</injections></ZrLuaBehaviour>
              {components}
              <object name="Child" />
            </object>
            """);
    }
}
