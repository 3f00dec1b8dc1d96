/*
 * Opens a sample screen that is driven by Lua and checks it as a player would see it. OpenSample
 * goes through terms, start and guest choice before it forwards to the sample, so whatever must be
 * in place at startup has to be prepared before that call.
 */
namespace Arvenhold.Client.Tests;

public sealed class ScriptedScreenTests : LoadingTest
{
    private const string Sample = "Gallery/Scripted/Screen";

    [Fact]
    public void A_scripted_screen_answers_clicks_and_may_take_its_time_to_let_the_player_go()
    {
        OpenSample();
        Pilot.Click("Screen");
        Pilot.Expect("\"Clicks so far: 1\"");

        // This only asks to leave: a second later the scripted scene is still current, and it goes
        // once the confirm button is clicked.
        ZrSceneManager.inst.ReturnScene();
        World.RunSeconds(1);
        Assert.IsType<ZrLuaScene>(ZrSceneManager.inst.CurScene);
        Pilot.Click($"\"{ZrLanguageBuiltin.confirm.value}\"");
        Pilot.WaitUntilGone("Screen");
    }

    [Fact]
    public void A_signed_package_rewrites_the_screen_and_replaces_a_method_of_the_battle()
    {
        // Published before OpenSample starts the game. The script changes the screen's text and
        // swaps a C# method for a Lua function, whose print proves the replacement.
        Releases.PublishScripts(Zip(("Tally.lua.txt", """
            CS.LuaUtils.GetComponent(count, typeof(CS.Text)).Value = "From the package"
            hotfix(CS.BattlePlayerManager, "GetCtrlByPid", function(self, pid) print("asked for", pid) end)
            """)));

        OpenSample();

        Pilot.Expect("\"From the package\"");
        typeof(BattlePlayerManager).GetMethod(nameof(BattlePlayerManager.GetCtrlByPid))!.Invoke(BattlePlayerManager.inst, ["7"]);
        AssertLogged("LUA: asked for\t7");
    }

    private void OpenSample()
    {
        AgreeToTerms();
        StartGame();
        Pilot.Reach("Choice/Guest");
        ZrSceneManager.inst.Forward(Sample);
        Pilot.Reach("Screen");
    }
}
