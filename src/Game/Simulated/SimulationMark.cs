namespace Arvenhold.Game;

/// <summary>
/// Says on screen that the channel is simulated. It and the simulated web accounts speak the player's language.
/// </summary>
public sealed class SimulationMark : Component
{
    private string _channel = "", _server = "";
    private ZrLanguage.Language? _language;

    /// <param name="server">Where the web services are played.</param>
    public static void Show(string channel, string server)
    {
        var mark = Assets.Load<Template>("Gallery/SimulationMark")!.Instantiate().Add<SimulationMark>();
        mark.SceneObject.KeepAcrossScenes();
        mark._channel = channel;
        mark._server = server;
    }

    protected override void OnUpdate()
    {
        if (_language == ZrLanguage.language)
            return;
        _language = ZrLanguage.language;
        SceneObject.GetInChildren<Text>()!.SetText(LangDicChannels.simulated.Format(_channel));
        ChannelSettings.Current = ChannelSettings.Current with { KovalenService = $"{_server}/{_language}" };
    }
}
