/*
 * Shows the new-player, level and daily awards of the hall and claims them. Fill runs when Init's
 * answer is in, adds the rewards and sets the three buttons; clicks then go through TryClaim to
 * the base's Claim. Fill adds rewards without clearing old ones, so a second run would double
 * them.
 */
namespace Arvenhold.Client.Account;

/// <summary>The three awards of everybody who plays from the QQ Game hall. A grey button does nothing.</summary>
public sealed class QQHallAwardSceneCtrl : QQAwardDialog
{
    public SceneObject NewPlayerAwardParent = null!, GameLevelAwardParent = null!, EveryDayAwardParent = null!;
    public Text GameLevelTitle = null!;
    public QQClaimButton NewPlayerAward = null!, GameLevelAward = null!, EveryDayAward = null!;

    protected override (string Load, string Claim) Routes => ("on_getNormlAwardInfo", "on_getNormalAward");

    /// <summary>
    /// Is 0 without a level award; the button is then still Unavailable, because Show checks for
    /// the award itself.
    /// </summary>
    private int LevelLimit => AwardOf(QQAwardType.NormalLevel)?.GameLevelLimit ?? 0;

    public static QQHallAwardSceneCtrl GetDialog() => Create<QQHallAwardSceneCtrl>("QQHallAwardDialog");

    public void ClickGetNewAward() => TryClaim(NewPlayerAward, QQAwardType.NormalNew);

    public void ClickGetDayAward() => TryClaim(EveryDayAward, QQAwardType.NormalDay);

    public void ClickGetLevelAward() => TryClaim(GameLevelAward, QQAwardType.NormalLevel, LevelLimit);

    protected override void Fill(QQPlayerGetAwardData claims)
    {
        GameLevelTitle.SetText(LangDicChannels.levelAward.Format(LevelLimit));
        Show(QQAwardType.NormalNew, NewPlayerAwardParent, NewPlayerAward, ClaimedIf(claims.HallNewGeted == 1));
        // The player's level is checked before the claim. With a limit of 30, level 29 gives
        // NotReached; level 30 gives Claimed if HallGameLevel is at least 30, otherwise Claimable.
        Show(QQAwardType.NormalLevel, GameLevelAwardParent, GameLevelAward,
            Me.Level < LevelLimit ? QQClaimState.NotReached : ClaimedIf(claims.HallGameLevel >= LevelLimit));
        Show(QQAwardType.NormalDay, EveryDayAwardParent, EveryDayAward,
            ClaimedIf(QQPlayerGetAwardData.IsStillClaimed(claims.HallDayTime)));
    }

    private void Show(QQAwardType type, SceneObject parent, QQClaimButton button, QQClaimState state)
    {
        QQHallAwardItemCtrl.ShowAll(parent, AwardOf(type), QQHallAwardItemCtrl.Large);
        button.Show(AwardOf(type) == null ? QQClaimState.Unavailable : state);
    }

    private void TryClaim(QQClaimButton button, QQAwardType type, int gameLevel = 0)
    {
        if (button.CanGet)
            Claim(type, gameLevel, () => button.Show(QQClaimState.Claimed));
    }
}
