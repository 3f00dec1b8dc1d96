using Tunora;

namespace Arvenhold.Client.Audio;

/// <summary>
/// Keeps music running: tracks never loop, so whenever none plays it starts the next from the lobby's or the battle's list.
/// </summary>
public sealed class PlayBGMCtrl : Component
{
    private const string Folder = "BuildOut/Sounds/BGM/";
    private const double SecondsBeforeRetry = 5;

    private readonly string[] _bgmArr = ["zjm.asset", "zjm2.asset", "zjm3.asset", "zjm4.asset"];
    private readonly string[] _battleBgmArr = ["zdbj1.asset", "zdbj2.asset", "zdbj3.asset", "zdbj4.asset", "zdbj5.asset"];
    private string _currentBattleBgm = "";
    private bool _whetherToAllowPlay;
    private bool _isUIBgm = true;
    private bool _isLoading;
    private double _nextTryAt;

    // Counts the changes of mind, so that a track that arrives after one is not played.
    private int _wish;

    public static PlayBGMCtrl inst => Resident.Of<PlayBGMCtrl>();

    /// <summary>Turns to the lobby's music, unless some music is playing.</summary>
    public void PlayUIBGM()
    {
        if (!AudioManager.IsInPlay())
            Choose(mayPlay: true, isUI: true);
    }

    /// <summary>Turns to the battle's music, which begins when the present track has ended or is stopped.</summary>
    public void PlayBattleBGM() => Choose(mayPlay: true, isUI: false);

    public void Stop()
    {
        Choose(mayPlay: false, _isUIBgm);
        AudioManager.StopBGM();
    }

    /// <summary>Asks for the next track, unless one is on its way.</summary>
    public void PlayBGM()
    {
        if (_isLoading)
            return;
        _isLoading = true;
        int wish = _wish;
        ZrResources.LoadAsync<TnAudioClip>(Folder + NextTrack(), asset =>
        {
            _isLoading = false;
            if (wish != _wish)
                return;
            AudioManager.PlayBGM(asset as TnAudioClip, fromLastPosition: false);
            _nextTryAt = AudioManager.IsInPlay() ? 0 : Clock.RealTime + SecondsBeforeRetry;
        });
    }

    protected override void OnUpdate()
    {
        if (_whetherToAllowPlay && AudioManager.enableBGM && !AudioManager.IsInPlay() && Clock.RealTime >= _nextTryAt)
            PlayBGM();
    }

    private void Choose(bool mayPlay, bool isUI)
    {
        if ((mayPlay, isUI) == (_whetherToAllowPlay, _isUIBgm))
            return;
        _whetherToAllowPlay = mayPlay;
        _isUIBgm = isUI;
        _nextTryAt = 0;
        _wish++;
    }

    private string NextTrack()
    {
        if (_isUIBgm)
            return TnChance.Pick(_bgmArr);
        if (_currentBattleBgm == "")
            _currentBattleBgm = TnChance.Pick(_battleBgmArr);
        return _currentBattleBgm;
    }
}
