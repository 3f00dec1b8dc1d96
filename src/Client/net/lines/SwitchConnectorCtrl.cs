/*
 * Builds a dialog with one row for each connector line and keeps the rows current from CountPing.
 * GetSwitchConnector creates the dialog; init must follow, as it shows it, builds the rows and
 * only then registers getNowPingData. From there CountPing's callback drives the texts until
 * closing or destruction removes it.
 */
using System.Globalization;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Net;

/// <summary>Shows how fast each connector line answers, and moves the connection to the one that the player picks.</summary>
public sealed class SwitchConnectorCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/SwitchConnector/SwitchConnector";
    private const string NoAnswer = "999";

    public RawImage BG = null!;
    public SceneObject connector = null!;

    /// <summary>
    /// Area is the key that finds a row's figures. Rows are only appended, so a second initPingInfo
    /// would show the lines twice.
    /// </summary>
    private readonly List<(string Area, PingInfoCtrl Row)> m_listPingInfoCtrl = [];

    public static SwitchConnectorCtrl GetSwitchConnector() =>
        LogicUtils.AddChild<SwitchConnectorCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    public void init()
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();

        // Nobody else looks at the figures, so the counting waits for the first look.
        if (CountPing.inst.getDicCon != RpcClient.inst.Lines)
            RpcClient.inst.startCountPingTime(RpcClient.inst.Lines);
        initPingInfo(CountPing.inst.getDicCon);
        CountPing.inst.callback_getNowPingData = getNowPingData;
    }

    public void initPingInfo(OrderedDictionary<string, RpcCommon.ConnectorAddress> dicCon)
    {
        foreach (var (area, line) in dicCon)
        {
            var row = PingInfoCtrl.GetPingInfo(connector);
            row.init(line.host, line.tcpPort, line.webPort, line.sslPort);
            row.SceneObject.Name = area;
            m_listPingInfoCtrl.Add((area, row));
            row.area.SetText(area);
        }
    }

    public void getNowPingData(Dictionary<string, PingData> nowPingData)
    {
        foreach (var (area, row) in m_listPingInfoCtrl)
        {
            // A line without a figure in this round keeps the texts it had.
            if (nowPingData.TryGetValue(area, out var latest))
                row.refresh(TextsOf(area, latest));
        }
    }

    public void onClickDestroy()
    {
        StopListening();
        HideDialog();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    /// <summary>
    /// A time-out shows 999 for both figures and asks for no average. Otherwise an average of 41.25
    /// reads "41.25", with a point in every culture.
    /// </summary>
    private static PingInfoData TextsOf(string area, PingData latest) => latest.isTimeOut
        ? new PingInfoData(area, NoAnswer, NoAnswer)
        : new PingInfoData(
            area, CountPing.inst.getAvgPingTime(area).ToString("G7", CultureInfo.InvariantCulture), $"{latest.time}");

    /// <summary>
    /// Runs on closing and again on destruction, which is harmless: removing an absent handler does
    /// nothing, and a handler that another dialog has set since stays.
    /// </summary>
    private void StopListening() => Resident.Existing<CountPing>()?.callback_getNowPingData -= getNowPingData;
}
