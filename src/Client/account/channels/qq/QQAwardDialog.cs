/*
 * Loads the awards and the player's claims for a QQ hall award dialog, and sends the claim of an
 * award back to the server. A subclass is made through Create and needs Init, which shows the
 * dialog before the answer has arrived. The answer sets the award list and Claims and only then
 * calls the subclass's Fill, which works out button states from them. Later clicks go through
 * Claim, whose callback runs only when the server lists something gained.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Account;

public enum QQClaimState { Unavailable, NotReached, Claimable, Claimed }

/// <summary>The button that claims one award. It still takes clicks while it is grey.</summary>
public sealed class QQClaimButton : Component
{
    public Text Label = null!;

    public bool CanGet { get; private set; }

    public void Show(QQClaimState state)
    {
        CanGet = state == QQClaimState.Claimable;
        LogicUtils.SetUI2Gray(SceneObject, !CanGet);
        // Claimable and Unavailable leave the label alone, so the text from OnAwake stays until
        // the award is Claimed or NotReached.
        if (state is QQClaimState.Claimed or QQClaimState.NotReached)
            Label.SetText(state == QQClaimState.Claimed ? LangDicChannels.claimed : LangDicChannels.notReached);
    }

    protected override void OnAwake()
    {
        Label.SetText(LangDicChannels.claim);
        // Keeps CanGet false, so that clicks before the server's answer claim nothing.
        Show(QQClaimState.Unavailable);
    }
}

/// <summary>What the hall's two award dialogs share. Each loads once, and from then on only its buttons change.</summary>
public abstract class QQAwardDialog : ZrBaseDialog
{
    public const string Templates = "BuildOut/SceneTemplates/QQAward/";

    public RawImage BG = null!;

    private List<QQAwardInfoData> _awards = [];

    /// <summary>Null until the server has answered.</summary>
    protected QQPlayerGetAwardData? Claims { get; private set; }

    protected abstract (string Load, string Claim) Routes { get; }

    protected static Player Me => Player.ForceGetLocalPlayer();

    public void Init()
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        RpcClient.For(this).Rpc(LogonQQGame.Module + Routes.Load, null, data =>
        {
            var reply = new RecordReader(data);
            // Must come before Fill, which reads this list through AwardsOf and AwardOf.
            _awards = reply.Records("resData").ConvertAll(QQAwardInfoData.Read);
            Fill(Claims = new QQPlayerGetAwardData(reply.Record("playerData")));
        }, AlertManager.Show);
    }

    protected static T Create<T>(string template) where T : QQAwardDialog =>
        LogicUtils.AddChild<T>(App.inst.defaultPanel, Templates + template, isSetSizeZero: true)!;

    /// <summary>
    /// A claim outranks isOpen: a claimed award shows Claimed even if the player no longer
    /// qualifies for it.
    /// </summary>
    protected static QQClaimState ClaimedIf(bool isClaimed, bool isOpen = true) =>
        isClaimed ? QQClaimState.Claimed : isOpen ? QQClaimState.Claimable : QQClaimState.Unavailable;

    protected abstract void Fill(QQPlayerGetAwardData claims);

    protected List<QQAwardInfoData> AwardsOf(QQAwardType type) => _awards.FindAll(award => award.Type == type);

    protected QQAwardInfoData? AwardOf(QQAwardType type) => _awards.FindLast(award => award.Type == type);

    protected void Claim(QQAwardType type, int gameLevel, Action onClaimed)
    {
        var data = new MessageMap { ["type"] = (int)type, ["gameLevel"] = gameLevel };
        RpcClient.For(this).Once().RpcWait(LogonQQGame.Module + Routes.Claim, data, reply =>
        {
            const string awards = "awardsGainForShow";
            // A missing or empty list ends the claim here: nothing is taken in, onClaimed does not
            // run and the button keeps its state.
            if (new RecordReader(reply)[awards] is not List<object?> { Count: > 0 })
                return;
            ResBoxSystem.GetInstance().TakeIn(reply, awards);
            onClaimed();
        }, AlertManager.Show);
    }
}
