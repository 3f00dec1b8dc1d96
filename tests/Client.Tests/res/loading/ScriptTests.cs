/*
 * Checks the two kinds of Lua the client gets from the server: the start-up script, set through
 * StartupScript, and the package of scripts, published through Releases. Both must carry the
 * operator's signature. A start-up script that fails is logged and the start goes on, while a
 * package that fails its signature check is asked for again until a good one arrives. Patch
 * replaces a method whose result is easy to read back, which shows whether a script ran.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ScriptTests : LoadingTest
{
    private const string Patch = """hotfix(CS.ZrUtils, "GetProjectKey", function() return "patched 好" end)""";

    private static string StartupScript
    {
        set => Server.Get<Switches>().StartupScript = value;
    }

    [Fact]
    public void The_start_up_script_replaces_a_method_for_this_run_only()
    {
        StartupScript = "\uFEFF" + Patch;
        Launch();
        RunUntil(() => Pilot.Texts.Any(text => text.EndsWith(" [fix]")));
        WaitForGameScene();
        Assert.Equal("patched 好", ZrUtils.GetProjectKey());

        RestartGame();
        Assert.NotEqual("patched 好", ZrUtils.GetProjectKey());
    }

    [Fact]
    public void A_script_that_another_key_signed_does_not_run()
    {
        StartupScript = Patch;
        // The client is given the public key of a different key pair, made in another data folder,
        // while the server goes on signing with its own.
        NetSettings.inst.PublicKey = new SigningKey(new ServerOptions { DataFolder = DataFolder.PathOf("other") }).PublicKey;

        StartGame();

        Assert.False(AppBuildInfo.isHotFixed);
        Assert.NotEqual("patched 好", ZrUtils.GetProjectKey());
        AssertLogged("下载启动脚本发生例外，跳过，错误信息：The start-up script does not carry the operator's signature");
    }

    [Theory]
    [InlineData("this is not Lua", "url:1:")]
    [InlineData("""hotfix(CS.ObjectPoolManager, "CreatePooled", function() end)""", "cannot be replaced")]
    [InlineData("""hotfix(CS.Clock, "get_Time", function() end)""", "cannot be replaced")]
    [InlineData("require 'absent'", "ERROR! 没有找到文件：absent.lua")]
    public void A_failing_script_does_not_stop_the_start(string script, string logged)
    {
        StartupScript = script;

        StartGame();

        Assert.False(AppBuildInfo.isHotFixed);
        AssertLogged(logged);
        AssertLogged("The start-up script failed");
    }

    [Fact]
    public void A_script_step_that_breaks_says_so_and_lets_the_start_go_on_once()
    {
        int continued = 0;
        Launch();
        World.RunFrame(World.FrameLength);
        // Replaces the very method that runs scripts, so that the next script breaks inside the
        // step itself.
        Screen.DoLuaStartup("""hotfix(CS.LoadingClientScene, "DoLuaStartup", function() error("broken") end)""", "test");

        // The signature is valid for these bytes, so the failure comes from the replaced method.
        // The continuation must run once, not once for the failure and again for the normal end.
        Screen.ProcessStartupScript("return", Server.Get<SigningKey>().Sign("return"u8.ToArray()), () => continued++);

        Assert.Equal((1, ZrLanguageBuiltin.tryFixFailed.value), (continued, Screen.textDownloadInfo.Value));
        AssertLogged("下载启动脚本发生例外");
    }

    [Fact]
    public void A_script_requires_built_in_modules_and_hears_of_its_end()
    {
        // The dot in "a.b" belongs to the file's name and does not stand for a folder; the byte
        // order mark must not disturb the Lua parser.
        WriteAsset("BuildIn/Lua/Common/a.b.lua.txt", "\uFEFFreturn 'farewell'");
        StartupScript = """hotfix(CS.Startup, "OnLuaClear", function(self) print(require "a.b", self.SceneObject.Name) end)""";

        StartGame();
        CloseGame();

        AssertLogged("LUA: farewell\tStartup");
    }

    [Fact]
    public void A_debug_build_runs_its_own_script_and_never_the_server_s()
    {
        WriteAsset("Startup/StartupTest/Startup.lua.txt", "origin = 'local'");
        StartupScript = "origin = 'server'";
        SceneManager.Loaded += _ => AppBuildInfo.buildType = ZrBuildType.Debug;

        StartGame();

        // Both scripts set the same global, so its value tells whose assignment stood at the end.
        Assert.Equal("local", Startup.inst!.Luaenv.Globals.Get<string>("origin"));
        AssertLogged("注意：开始测试LUA启动脚本");
    }

    [Fact]
    public void The_package_s_scripts_are_kept_by_name_and_the_first_of_a_name_stays()
    {
        // The deeper Shop comes first in the archive, but the one at the top is kept, under its
        // name without ".txt". Plain.lua lacks that ending and is passed over.
        Releases.PublishScripts(Zip(("deep/Shop.lua.txt", "second"), ("Shop.lua.txt", "\uFEFFfirst"), ("Plain.lua", "ignored")));

        StartGame();

        Assert.Equal(new Dictionary<string, string> { ["Shop.lua"] = "first" }, LoadingClientScene.dicLuas);
        AssertLogged("不能出现同名lua文件：Shop.lua");
    }

    [Fact]
    public void A_tampered_package_is_not_unpacked_and_is_asked_for_again()
    {
        Releases.PublishScripts(Zip(("Shop.lua.txt", "honest")));
        // Replaces the archive alone, so the signature published with the honest one no longer
        // fits.
        Releases.Write("scripts.zip", Zip(("Shop.lua.txt", "forged")));
        Launch();

        WaitForStatus(ZrLanguageBuiltin.gettingRespathAgain);
        Assert.Empty(Directory.GetFileSystemEntries(DataFolder.PathOf("DownloadLuas")));
        AssertLogged("does not carry the operator's signature");

        // No click is needed: the client keeps asking and takes the honest package once it is
        // there.
        Releases.PublishScripts(Zip(("Shop.lua.txt", "honest")));
        WaitForGameScene();
        Assert.Equal("honest", LoadingClientScene.dicLuas["Shop.lua"]);
    }

    [Fact]
    public void A_package_cannot_write_outside_its_folder()
    {
        // One step up from DownloadLuas is the data folder itself, where the check below looks for
        // the file.
        Releases.PublishScripts(Zip(("../Escaped.lua.txt", "out")));

        StartGame();

        Assert.False(File.Exists(DataFolder.PathOf("Escaped.lua.txt")));
        AssertLogged("would leave its folder");
    }
}
