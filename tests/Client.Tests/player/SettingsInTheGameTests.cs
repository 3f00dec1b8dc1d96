namespace Arvenhold.Client.Tests;

/// <summary>What a player does in the settings, in the whole game and by mouse and keys.</summary>
public sealed class SettingsInTheGameTests : GameTest
{
    private const string Password = "lantern-42";

    private static Player Me => Player.ForceGetLocalPlayer();

    [Fact]
    public void Each_choice_is_kept_by_itself_for_the_next_start()
    {
        OpenAsNewPlayer();
        foreach (var control in new[] { "Music/On", "Shadow/Off", "Effect/On", "ClickPlayCard/Off", "Choices/Low" })
            Pilot.Click(control);
        Pilot.Press(KeyCode.Escape);
        Pilot.WaitUntilGone("SettingBox");

        RestartGame();
        OpenSettings();

        Assert.Equal((false, true), (AudioManager.enableBGM, AudioManager.enableEffect));
        foreach (var control in new[] { "Music/Off", "Sound/On", "Shadow/On", "Effect/Off", "ClickPlayCard/On" })
            Pilot.Expect(control);
        Assert.Equal([true, false, false], SettingBox._instance!.SelectRenderQuality.Toggles.Select(toggle => toggle.IsOn));

        Pilot.Click("Music/Off");
        Pilot.Click("Sound/On");
        RestartGame();

        Assert.Equal((true, false), (AudioManager.enableBGM, AudioManager.enableEffect));
    }

    [Fact]
    public void A_gift_code_shows_its_rewards_and_then_refreshes_the_balance()
    {
        OpenAsNewPlayer();
        var before = Me.UserGoldCoin;

        Pilot.Click("Btns/Code");
        Assert.False(Pilot.Sees("SettingBox")); // or the question would have a picture of it behind
        Pilot.Click("Box/Input");
        Pilot.Type("WELCOME");
        Pilot.Press(KeyCode.Return);

        Pilot.WaitFor("ShowResDialog");
        for (int clicks = 0; clicks < 10 && Me.UserGoldCoin == before; clicks++)
        {
            Pilot.Click("ShowResDialog");
            Pilot.Wait(2);
        }
        Assert.True(Me.UserGoldCoin > before);
    }

    [Fact]
    public void A_guest_links_an_account_logs_out_and_returns_with_it()
    {
        OpenAsNewPlayer();
        var id = Me.PlayerID;
        Pilot.Click("Btns/Bind");
        Pilot.Click("Ways/Own");
        Pilot.Wait(1);
        Pilot.Click(Pilot.WaitFor("AccountBound").GetInChildren<InputField>()!.SceneObject);
        TypeFields("ann", Password, Password);
        Pilot.WaitUntilGone("AccountBound");

        LogOut();
        Pilot.WaitFor("LogIn/Username");
        TypeFields("ann", Password);
        OpenSettings();
        Assert.Equal(id, Me.PlayerID);

        LogOut();
        Pilot.WaitFor("\"ann\"");
    }

    private void OpenAsNewPlayer()
    {
        StartGame();
        PlaySteps("new-player");
        OpenSettings();
    }

    private void OpenSettings()
    {
        Pilot.WaitFor("MainScene");
        Pilot.Wait(2);
        Pilot.Press(KeyCode.F12);
        Pilot.WaitFor("SettingBox");
    }

    private void LogOut()
    {
        Cookie.SetPublic("SelectedBattleMode", "2");
        Pilot.Click("Btns/Logout");
        Pilot.Click("Choice/OwnAccount");
        Assert.False(RpcClient.inst.IsVerified);
        Assert.Equal("", Cookie.GetPublic("SelectedBattleMode"));
    }

    private void TypeFields(params string[] texts)
    {
        foreach (var (index, text) in texts.Index())
        {
            Pilot.Type(text);
            Pilot.Press(index < texts.Length - 1 ? KeyCode.Tab : KeyCode.Return);
        }
    }
}
