using Arvenhold.Client.Modes;

namespace BattleLogic;

/// <summary>Leads into a replay, and holds the one that is being played.</summary>
public sealed partial class BattleVideoManager
{
    private BattleVideoData? _currentVideoData;

    private BattleVideoManager()
    {
    }

    public static BattleVideoManager inst => World.Single<BattleVideoManager>();

    public BattleVideoData? CurrentVideoData
    {
        get
        {
            if (_currentVideoData == null)
                Log.Error("【严重错误】未设置当前录像数据， 箐检查代码！");
            return _currentVideoData;
        }
    }

    /// <summary>Opens the match screen with the recorded start data. False for a file of another version.</summary>
    /// <param name="viewPlayerId">From whose side the battle is shown.</param>
    public bool Enter(string viewPlayerId, BattleVideoData video)
    {
        if (video.version != BattleVideoData.LatestVersion)
        {
            Log.Error($"录像版本：{video.version}，最新版本：{BattleVideoData.LatestVersion}");
            AlertManager.Show(LangDicBattlefield.battleVedioOverdueTip.value);
            return false;
        }

        var result = FinishMatchData.simulateMatchData(video.objInitData);
        var match = FinishMatchData.Parse(result);
        _currentVideoData = video;
        MatchScene.CreateMatchScene(new MatchSceneData(match.stageBattleId, match.battleMode, viewPlayerId,
            isVideo: true, objFinishMatch: result, objBanInfo: video.objBanInfo), false);
        return true;
    }
}
