using System.Globalization;
using System.Text;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>Records a battle whose commands the server never sees, and uploads the replay when it ends.</summary>
public sealed class BattlePVEVideoCtrl
{
    private static readonly TimeSpan ZoneOfStamps = TimeSpan.FromHours(8);

    private readonly StringBuilder _netCmds = new();
    private MessageMap _videoInfo = [];
    private long _beginTime;
    private bool _isSendVideo;
    private bool _isVideo = true;
    private string _battleId = "";

    private static long Now => RpcClient.inst.ServerTimeMS;

    /// <param name="isVideo">The battle is itself a replay, so nothing is recorded.</param>
    public void InitPVEVideo(bool isVideo, string battleId, object? initBattleData)
    {
        _isVideo = isVideo;
        if (isVideo)
            return;
        _battleId = battleId;
        _beginTime = Now;
        _netCmds.Clear();
        _videoInfo = new MessageMap
        {
            ["version"] = BattleVideoData.LatestVersion,
            ["battleId"] = battleId,
            ["initTime"] = _beginTime,
            ["initData"] = initBattleData,
            ["banCardInfo"] = BattlePlayerManager.inst.GetLocalPlayerCtrl()?.View?.PveBanCardInfo,
        };
    }

    public void AddVideo(MessageMap dicSend)
    {
        if (_isVideo)
            return;

        // A replay has no talks, and does not wait for them either.
        int stoodStill = BattleClock.inst.StoodStill;
        object? parameters = dicSend["params"];
        if (dicSend["cmd"] is (int)SyncCommand.MoveToPosition)
            parameters = MoveOrder.Earlier(ValueText.Of(parameters), stoodStill);

        var players = BattlePlayerManager.inst;
        string body = string.Join(BaseBattleCmd.FieldSeparator,
            Now - _beginTime - stoodStill, dicSend["cmd"], players.MainLocalPlayerId, (int)players.SelfTeam, parameters);
        if (body.Contains(BattleVideoData.RecordSeparator))
            Log.Error($"error! 不能包含保留字符：{BattleVideoData.RecordSeparator}，问题字符串：{body}");
        else
            Append(BattleVideoRecordType.BRIDGE, body);
    }

    public void FinishVideo()
    {
        if (_isVideo || _isSendVideo)
            return;
        _isSendVideo = true;
        try
        {
            Upload(end: Now);
        }
        catch (Exception error)
        {
            Log.Error(error.Message, error);
        }
    }

    private void Append(BattleVideoRecordType type, string body) =>
        (_netCmds.Length > 0 ? _netCmds.Append(BattleVideoData.RecordSeparator) : _netCmds)
        .Append((int)type).Append(BaseBattleCmd.FieldSeparator).Append(body);

    private void Upload(long end)
    {
        Append(BattleVideoRecordType.END_FLAG, $"{end}{BaseBattleCmd.FieldSeparator}0");
        _videoInfo["netCmds"] = _netCmds.ToString();
        Log.Info("开始压缩录像文件");
        string? content = ZlibCompress.CompressString(MessageJson.Write(_videoInfo));
        Log.Info("压缩录像文件完成");

        string stamp = DateTimeOffset.FromUnixTimeMilliseconds(end).ToOffset(ZoneOfStamps)
            .ToString("yyyyMMddHH", CultureInfo.InvariantCulture);
        string key = AppBuildInfo.buildType == ZrBuildType.Debug ? "DebugVideoServerURL" : "ReleaseVideoServerURL";
        if (ConfigSystem.GetInstance().GetValueByKey(key) is { Length: > 0 } url)
        {
            ZrHttpClient.GetInstance().wwwPostForm(
                url, new MessageMap { ["filePath"] = $"/cluster_videos/{stamp}/{_battleId}.video", ["fileContent"] = content });
        }
    }
}
