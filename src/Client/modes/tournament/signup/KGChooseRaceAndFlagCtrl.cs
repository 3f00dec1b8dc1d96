/*
 * Runs the sign-up dialog from the choice of peoples to the request that creates the corps. Show
 * opens it and asks the server for the peoples and for whether the fee is already paid; both come
 * in one reply. Comfirm then calls createCorps directly, or first asks the player and goes through
 * Pay, which calls createCorps itself. The choices live in RaceItemManager and are read from there
 * at each step.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The first step of a sign-up: three peoples with a skill each, and the fee. It ends in the editor.</summary>
public sealed class KGChooseRaceAndFlagCtrl : ZrBaseDialog
{
    public const int Fee = 1000;

    private const string Routes = KnockoutGameSceneCtrl.Routes;

    public RawImage BG = null!;
    public KGRaceItemManager RaceItemManager = null!;
    public Button ConfirmBtn = null!;

    private ZrCallBackobject? _chooseCaback;
    private bool _isFeePaid;

    public static KGChooseRaceAndFlagCtrl GetChooseRaceFlagDialog() => LogicUtils.AddChild<KGChooseRaceAndFlagCtrl>(
        AlertManager.Panel, KnockoutGameSceneCtrl.Templates + "SignUp/KGRaceAndFlag", isSetSizeZero: true)!;

    /// <param name="chooseCaback">Gets the number of each <see cref="PlyerSignUpStatus"/> that is reached.</param>
    public void Show(ZrCallBackobject? chooseCaback)
    {
        _chooseCaback = chooseCaback;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        RpcClient.For(this).Rpc(Routes + "on_chooseRaceAndFlag", null, reply =>
        {
            RaceItemManager.ShowRaceItem(CorpsSystem.GetInstance().GetRaceSimpleInfo(reply).OrderBy(people => people.Race));
            _isFeePaid = (reply as MessageMap).TryGetValue<bool>("isFeePaid");
        }, AlertManager.ShowMini);
    }

    public void Comfirm()
    {
        if (RaceItemManager.GetlSelectedRace().Count != KGRaceItemManager.RacesToChoose)
        {
            AlertManager.ShowMini(LangDicKnockoutGame.chooseRacesTip.value);
        }
        else if (_isFeePaid)
        {
            createCorps();
        }
        else
        {
            AlertManager.Show(LangDicKnockoutGame.signupUseGoldsTip.value,
                () => Player.LocalPlayer.UpdatePlayerData(Pay), () => { },
                clickMaskCallBack: () => { }, LangDicFriend.hintComfirm.value, LangDicFriend.hintCancel.value);
        }
    }

    public void Close() => HideDialog();

    /// <summary>
    /// Handed to UpdatePlayerData as its callback, so the dialog may already be destroyed when it
    /// runs.
    /// </summary>
    private void Pay()
    {
        if (IsDestroyed)
            return;
        if (Player.LocalPlayer.UserGoldCoin < Fee)
        {
            AlertManager.ShowMini(LangDicCommon.tipStrNocoin2.value);
            return;
        }

        RpcClient.For(this).Once(ConfirmBtn).RpcWait(Routes + "on_signUpUseGolds", null, _ =>
        {
            // Remembered before the corps is created: if that request is refused, the next Comfirm
            // neither asks nor pays again.
            _isFeePaid = true;
            Player.LocalPlayer.UpdatePlayerData();
            createCorps();
        }, AlertManager.ShowMini);
    }

    private void createCorps()
    {
        var choices = RaceItemManager.GetlSelectedRace();
        // Keys and values of one dictionary come in the same order, so the n-th skill belongs to
        // the n-th people: with 1, 3 and 4 chosen, races is "1,3,4" and skills is something like
        // "a_1;b_2;c_1".
        var request =
            new MessageMap { ["races"] = string.Join(',', choices.Keys), ["skills"] = string.Join(';', choices.Values) };
        RpcClient.For(this).Once(ConfirmBtn).RpcWait(Routes + "on_createKnockoutgameCorps", request, reply =>
        {
            _chooseCaback?.Invoke((int)PlyerSignUpStatus.CreatingCorps);
            KGTeamEditCtrl.OpenForSignUp(reply, _chooseCaback);
            Close();
        }, AlertManager.ShowMini);
    }
}
