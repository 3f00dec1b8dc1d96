/*
 * Takes a battle report to a running replay: the text behind its address is downloaded or found in
 * a small cache, parsed, checked and handed to a new match scene. EnterBattleVideo chains the
 * steps, with RequestVideoData for the fetching and Enter for the checks and the scene. The chosen
 * replay is stored here before the scene is created, and BattleVideoCtrl picks it up from
 * CurrentVideoData when it is initialised.
 */
using Arvenhold.Client.Modes;

namespace BattleLogic;

public delegate void CallBackVideoSuccess(BattleVideoData video);

/// <summary>Fetches replays and leads into them, and holds the one that is being played.</summary>
public sealed class BattleVideoManager
{
    private const float DownloadSeconds = 15;
    private const int MostDownloadedBytes = 16 << 20;

    /// <summary>Keeps the last <see cref="countCache"/> replays. For scripts only.</summary>
    public bool openCache;

    /// <summary>
    /// Counts only while openCache is set. Even at zero one replay is held, since Keep adds the new
    /// one after making room.
    /// </summary>
    public int countCache = 5;

    /// <summary>
    /// Oldest first, so that the one at index 0 is the first to go.
    /// </summary>
    private readonly List<BattleVideoData> _videoDatas = [];
    private BattleVideoData? _currentVideoData;

    private BattleVideoManager()
    {
    }

    public static BattleVideoManager inst => World.Single<BattleVideoManager>();

    /// <summary>
    /// Logs an error when no replay has been chosen, but still returns null, so callers have to
    /// check.
    /// </summary>
    public BattleVideoData? CurrentVideoData
    {
        get
        {
            if (_currentVideoData == null)
                Log.Error("【严重错误】未设置当前录像数据， 箐检查代码！");
            return _currentVideoData;
        }
    }

    /// <param name="viewPlayerId">From whose side the battle is shown.</param>
    /// <param name="isShare">Another player has shared it, so it cannot be shared on.</param>
    /// <param name="playVedioBack">Runs only when the replay is really entered.</param>
    public void EnterBattleVideo(string viewPlayerId, bool isShare, ReportItemData reportData, ZrCallBackVoid? playVedioBack) =>
        RequestVideoData(reportData, isShare, video => Enter(viewPlayerId, video, playVedioBack), _ => ShowUnavailable());

    /// <summary>
    /// A cached replay reaches onSuccess, and a refused address onError, before this method
    /// returns; otherwise the callback waits for the download.
    /// </summary>
    public void RequestVideoData(
        ReportItemData reportData, bool isShare, CallBackVideoSuccess onSuccess, ZrCallBackString onError)
    {
        Log.Info("请求录像，地址：" + reportData.httpUrl);
        if (openCache && _videoDatas.Find(video => video.battleId == reportData.battleId) is { } cached)
        {
            Log.Info("使用录像缓存，忽略请求");
            // The cached object is the same one as last time, so its flag must be set anew for the
            // way it is opened now.
            cached.isShare = isShare;
            onSuccess(cached);
            return;
        }

        // The address may come from another player, who has no business with this machine's files.
        if (!Uri.TryCreate(reportData.httpUrl, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Fail("A replay's address must be one of the web.");
            return;
        }

        string loading = AlertManager.ShowLoading();
        ZrUtilDownloader.inst.WWWGetText(address.AbsoluteUri, DownloadSeconds, (text, error) =>
        {
            AlertManager.HideLoading(loading);
            if (Read(text, ref error) is { } video)
                onSuccess(video);
            else
                Fail(error);
        }, MostDownloadedBytes);

        // Null means failure, with the reason in error. A FormatException from the parser becomes
        // such a null, so the download's callback goes on to Fail instead of throwing.
        BattleVideoData? Read(string? text, ref string? error)
        {
            try
            {
                return text == null ? null : Keep(BattleVideoData.Parse(text, reportData), isShare);
            }
            catch (FormatException flaw)
            {
                error = flaw.Message;
                return null;
            }
        }

        // The reason goes to the log only; the caller gets a fixed word.
        void Fail(string? error)
        {
            Log.Error(error ?? "");
            onError("ERROR!");
        }
    }

    public void UpdateReportViewCount(string battleId) => Count("on_updateReportViewCount", battleId);

    public void UpdateReportPraiseCount(string battleId) => Count("on_updateReportPraiseCount", battleId);

    private static void Count(string handler, string battleId) =>
        RpcClient.inst.RpcWithoutBack("main.logic_battle_report." + handler, new MessageMap { ["battleId"] = battleId });

    private static void ShowUnavailable() => AlertManager.ShowMini(LangDicReport.replayUnavailable.value);

    private BattleVideoData Keep(BattleVideoData video, bool isShare)
    {
        video.isShare = isShare;
        if (!openCache)
            return video;
        // With countCache at 5 and five replays held, the oldest leaves and the new one becomes
        // the fifth.
        if (_videoDatas.Count > 0 && _videoDatas.Count >= countCache)
            _videoDatas.RemoveAt(0);
        _videoDatas.Add(video);
        Log.Info("录像缓存数量：" + _videoDatas.Count);
        return video;
    }

    private void Enter(string viewPlayerId, BattleVideoData video, ZrCallBackVoid? playVedioBack)
    {
        // Only the same version passes, so a newer replay is turned away just like an older one.
        if (video.version != BattleVideoData.LatestVersion)
        {
            Log.Error($"录像版本：{video.version}，最新版本：{BattleVideoData.LatestVersion}");
            AlertManager.Show(LangDicBattlefield.battleVedioOverdueTip.value);
            return;
        }

        // The match is read here first to find errors and the ids; the unread result is what the
        // scene gets.
        var result = FinishMatchData.simulateMatchData(video.objInitData);
        var match = MatchScene.Read(result);
        if (match.errmsg != null)
        {
            Log.Error(match.errmsg);
            ShowUnavailable();
            return;
        }

        // A battle of the player's own that still runs comes first.
        ReEnterBattleHelper.RequestIsInBattle((error, isReEntering) =>
        {
            if (!string.IsNullOrEmpty(error))
                AlertManager.Show(error);
            // Only a plain false goes on: null stops here too, as does a match scene that exists
            // by the time the answer comes.
            if (isReEntering is not false || MatchScene.inst != null)
                return;
            // Set only after the checks above, so a replay that they turn away does not displace
            // the current one.
            _currentVideoData = video;
            UpdateReportViewCount(video.battleId);
            MatchScene.CreateMatchScene(new MatchSceneData(match.stageBattleId, match.battleMode, viewPlayerId,
                isVideo: true, objFinishMatch: result, objBanInfo: video.objBanInfo), isCancelReEnter: true);
            playVedioBack?.Invoke();
        });
    }
}
