using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>
/// The whole game as a player starts it, headless and in English, against a local server of its own.
/// Nothing runs before <see cref="StartGame"/>, so a test can prepare the server and the local store first.
/// </summary>
public abstract class GameTest : WorldTest
{
    private readonly string _stepsFolder;
    private string? _channel;

    protected GameTest()
    {
        _stepsFolder = Path.Combine(World.Options.AssetFolder, "..", "tests", "steps");
        PrepareWorld();
    }

    /// <summary>Reach its state through <c>Server.Run(() => Server.Get&lt;T&gt;()...)</c>.</summary>
    protected static GameServer Server => EmbeddedServer.Server;

    protected Pilot Pilot { get; } = new();

    /// <summary>As "--channel NAME", for restarts too. It comes before anything that starts the server.</summary>
    protected void UseChannel(string name) => ChannelSwitch.Choose(_channel = name);

    /// <summary>For a first start that no step file plays: those agree on screen.</summary>
    protected static void AgreeToTerms() => Preferences.SetInt(ZrSDKLoginAlertService.ConsentKey, 1);

    /// <summary>Runs the start-up and the loading screen, and returns in the first frame of the game scene.</summary>
    protected void StartGame()
    {
        Launch();
        WaitForGameScene();
    }

    /// <summary>Closes the game and its server, and starts both again on the same data.</summary>
    protected void RestartGame()
    {
        CloseGame();
        StartGame();
    }

    /// <summary>Leaves a new world on the same data, in which nothing runs yet.</summary>
    protected void CloseGame()
    {
        Restart();
        PrepareWorld();
    }

    /// <summary>Leaves a new world on an empty data folder.</summary>
    protected void StartOver()
    {
        CloseGame();
        Directory.Delete(DataPath, recursive: true);
        Directory.CreateDirectory(DataPath);
    }

    /// <summary>Only asks for the first scene: for tests that watch the loading screen.</summary>
    protected static void Launch() => SceneManager.Load(Startup.SceneName);

    protected void WaitForGameScene() => Pilot.Until("the game scene", () => ZrBaseApp.inst != null);

    /// <summary>Plays a file of the folder tests/steps, which must meet no stand-in on its way.</summary>
    /// <param name="isTampered">A tampered reply may name any picture: that is what stand-ins are for.</param>
    protected void PlaySteps(string name, bool isTampered = false)
    {
        string file = Path.Combine(_stepsFolder, $"{name}.steps");
        GameSteps.With(Pilot, TextWriter.Null, _ => { }).Play(file);
        if (!isTampered)
            AssertNoStandIns();
    }

    private void PrepareWorld()
    {
        ChannelSwitch.Choose(_channel);
        EmbeddedServer.Offer(new Arguments());
    }
}
