namespace Arvenhold.Client.Net;

/// <summary>The texts of one line's row.</summary>
public sealed record PingInfoData(string m_area, string m_avgPing, string m_nowPing);

/// <summary>One line in the switch dialog.</summary>
public sealed class PingInfoCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/SwitchConnector/PingInfo";
    private const string Unit = " ms";

    public Text area = null!;
    public Text avgPing = null!;
    public Text nowPing = null!;

    private RpcCommon.ConnectorAddress _line;

    public static PingInfoCtrl GetPingInfo(SceneObject parent) => LogicUtils.AddChild<PingInfoCtrl>(parent, TemplatePath)!;

    public void init(string host, int port, int http, int ssl) => _line = new RpcCommon.ConnectorAddress(host, port, http, ssl);

    public void refresh(PingInfoData data)
    {
        area.SetText(data.m_area);
        avgPing.SetText(data.m_avgPing + Unit);
        nowPing.SetText(data.m_nowPing + Unit);
    }

    // The call moves the session to the new connection, so it goes out even if the dialog has been closed meanwhile.
    public void OnClickSwitchBtn() => RpcClient.inst.reInit(_line.host, _line.tcpPort, _line.webPort, _line.sslPort, () =>
    {
        var (host, port) = (RpcClient.inst.GateData!.connHost, RpcClient.inst.GateData.connTcpPort);
        var outcome = (host, port) == (_line.host, _line.tcpPort) ? LangDicCommon.lineSwitched : LangDicCommon.lineSilent;
        RpcClient.inst.Rpc("main.logic_activity.recon", null, _ => AlertManager.ShowMini(outcome.value), null);
    });
}
