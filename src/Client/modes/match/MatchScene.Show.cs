/*
 * Drives what the screen shows, from the search to the closing clip. ShowmatchUI chooses between a
 * loading picture and the search; after that the clips carry the flow, as HandleAnimationEnd
 * starts the next step whenever one reports its end. JudgeProcessMatched is where the search clip
 * and the result meet, and both must be in before the screen moves on. The clips after it read the
 * two player infos, which have to be filled by then.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Modes;

// What the player sees: a loading picture, or the search, the two faces and the two cards.
public sealed partial class MatchScene
{
    /// <summary>
    /// A gap of 150 trophies still counts as even, one of 151 does not.
    /// </summary>
    private const int PictureCount = 12, ClearDifference = 151;

    /// <summary>The first plays the search and the find, the second the two cards and the closing.</summary>
    public Animator[] MatchAnims = [];

    public SceneObject NomalMatchUI = null!, CanncelMatchBtn = null!;
    public RawImage LoadingTex = null!, MatchedIconForSelf = null!, MatchedIconForOpponent = null!;
    public Image LoadingTexColor = null!;
    public Text txtCurrentTime = null!, txtPredictTime = null!, CompareTipInfo = null!;
    public PlayerInfoItem LocalPlayer = null!, OpponentPlayer = null!;

    /// <summary>The second stands in for the first while a store reviews the game.</summary>
    public SceneObject ProgressParent = null!, IOSVerifyProgressParent = null!;

    /// <summary>
    /// True once the search clip has ended, or from the start when there is no search to show.
    /// </summary>
    private bool _isSearchShown;

    /// <summary>
    /// The names must match the constants in MatchAnimationState; others are ignored. A clip that
    /// does not report its end stops the chain: without the one from FadeOut, for example, Close is
    /// not reached and its callback does not run.
    /// </summary>
    public void HandleAnimationEnd(string clipName)
    {
        switch (clipName)
        {
            case MatchAnimationState.Matching:
                JudgeProcessMatched(isFromNetOrAnimEnd: false);
                break;
            case MatchAnimationState.Matched:
                PlayAnim(MatchAnimationState.ShowInfo);
                break;
            case MatchAnimationState.ShowInfo:
                EnterBattle();
                break;
            case MatchAnimationState.FadeOut:
                Close();
                break;
        }
    }

    private void ShowmatchUI()
    {
        NomalMatchUI.Active = _matchData.ShowsLoadingPicture;
        if (NomalMatchUI.Active)
            AlertLoadingFullWithProgressBar.ShowPicture(Chance.Range(1, PictureCount + 1), LoadingTex, LoadingTexColor);
        if (LogicUtils.IsOpenIOSVerifying())
        {
            ProgressParent.Active = false;
            IOSVerifyProgressParent.Active = true;
        }

        // With a picture, or a battle under way, no search clip will end, so the flag is set here
        // and the result alone is enough to go on.
        _isSearchShown = _matchData.ShowsLoadingPicture || _matchData.IsUnderWay;
        // There is no cancelling in a duel or during the guide, nor where no search is shown.
        CanncelMatchBtn.Active = !_isSearchShown && _matchData.mode != BattleMode.Vs
            && !GuideSystem.GetInstance().IsInGuideProcess;
        if (_isSearchShown)
            return;
        txtPredictTime.SetText("0");
        StartTask(WaitMatch());
        PlayAnim(MatchAnimationState.Matching);
    }

    private IEnumerator WaitMatch()
    {
        for (int seconds = 0; _finishMactchData == null; seconds++)
        {
            txtCurrentTime.SetText(ValueText.Of(seconds));
            yield return TaskWaits.Seconds(1);
        }
    }

    /// <summary>Goes on when the result has come and the search has been shown, whichever is later.</summary>
    /// <param name="isFromNetOrAnimEnd">False when it is the search that has ended.</param>
    private void JudgeProcessMatched(bool isFromNetOrAnimEnd)
    {
        // If the result comes first, its call leaves the flag false and returns, and the end of
        // the clip goes on. If the clip ends first, the flag is set but there is no result yet,
        // and the result's own call goes on.
        _isSearchShown |= !isFromNetOrAnimEnd;
        if (!_isSearchShown || _finishMactchData == null)
            return;
        // The match now stands, and OnClickCancel would do nothing any more.
        CanncelMatchBtn.Active = false;
        if (_matchData.ShowsLoadingPicture)
            EnterBattle();
        else
            PlayAnim(MatchAnimationState.Matched);
    }

    private void PlayAnim(string state)
    {
        // The two animators take turns, and the faces or cards are filled in before the clip
        // starts. Matched and ShowInfo therefore need a result whose players were created;
        // Matching and FadeOut do not.
        bool isAboutCards = state is MatchAnimationState.ShowInfo or MatchAnimationState.FadeOut;
        MatchAnims[0].SceneObject.Active = !isAboutCards;
        MatchAnims[1].SceneObject.Active = isAboutCards;
        if (state == MatchAnimationState.Matched)
            ShowMatchedInfo();
        else if (state == MatchAnimationState.ShowInfo)
            ShowPlayerInfo();
        MatchAnims[isAboutCards ? 1 : 0].Play(state);
    }

    private void ShowMatchedInfo()
    {
        ZrResourcesHelper.LoadTextureToRawImage(MatchedIconForSelf, $"ResIcon/Res_128/Face_{_localMatchPlayerInfo.FaceId}.png");
        ZrResourcesHelper.LoadTextureToRawImage(MatchedIconForOpponent,
            $"ResIcon/Res_128/Face_{_opponentMatchPlayerInfo.FaceId}.png");
    }

    private void ShowPlayerInfo()
    {
        LocalPlayer.LoadPlayerInfo(_localMatchPlayerInfo, _matchData.mode);
        OpponentPlayer.LoadPlayerInfo(_opponentMatchPlayerInfo, _matchData.mode);
        // Cleared first, because the comparison is left out when either side has no trophies to
        // show, as during placement.
        CompareTipInfo.SetText("");
        if (_localMatchPlayerInfo.Trophies is { } own && _opponentMatchPlayerInfo.Trophies is { } other)
            ShowPlayerCompare(own, other);
    }

    /// <summary>Says who is the favourite and what a win brings.</summary>
    private void ShowPlayerCompare(int selfTrophy, int enemyTrophy)
    {
        if (_matchData is not { mode: BattleMode.OneVsOne, isVideo: false })
            return;
        // Own trophies minus the opponent's: 1000 against 1151 gives -151 and the first tip, 1000
        // against 1150 gives -150 and the even one.
        var tip = (selfTrophy - enemyTrophy) switch
        {
            <= -ClearDifference => LangDicMatch.compareInfoTip1,
            >= ClearDifference => LangDicMatch.compareInfoTip2,
            _ => LangDicMatch.compareInfoTip0,
        };
        CompareTipInfo.SetText(tip.Format(GetSettlementScore(selfTrophy, enemyTrophy), 0));
    }

    /// <summary>The trophies that a win would bring.</summary>
    private int GetSettlementScore(int selfTrophy, int enemyTrophy) =>
        TrophyOdds.Gain(selfTrophy, enemyTrophy, _localMatchPlayerInfo.SettlementScore);
}
