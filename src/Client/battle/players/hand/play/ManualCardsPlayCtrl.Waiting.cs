using Arvenhold.Client.Cards;

namespace BattleLogic;

// A card that is put down before it can be paid for waits there, and goes out as soon as there is the energy. One at a time does.
public sealed partial class ManualCardsPlayCtrl
{
    /// <summary>Whoever looks at a grey hand for so long may not know that cards wait on the field.</summary>
    private const float GreySeconds = 1.5f;

    private ManualCardPlayHelper _waitingHelper = null!;
    private float _greySeconds;
    private ManuaCardData? _waiting;
    private Vector3 _waitingPlace;

    /// <summary>It also waits for whatever its player is about to play before it.</summary>
    private bool IsHeldBack => IsHandlingCard || IsFieldCovered || BattleFieldController.inst is not { IsFighting: true };

    /// <returns>False where no energy will ever do.</returns>
    private bool LetWait(ManuaCardData data, Vector3 place)
    {
        if (_bpCtrl.GetCardRealCost(data.Model, 1) > _bpCtrl.MaxCostNum)
            return false;
        CancelPlayCard();
        StopWaiting();
        FirstNews.Spare(LangDicBattlefield.waitingNews);
        (_waiting, _waitingPlace) = (data, place);
        View?.WaitingCard = data.Model;
        View?.PointToEnergy();
        HandSounds.PutDown();
        return true;
    }

    /// <returns>Whether a card was waiting.</returns>
    private bool StopWaiting()
    {
        if (_waiting == null)
            return false;
        _waiting = null;
        _waitingHelper.HidePreloadAndIndicator(isHideAreaIndicator: false);
        View?.WaitingCard = null;
        return true;
    }

    private void StepWaiting()
    {
        if (_waiting is not { Model: var card } data)
        {
            RemindOfWaiting();
            return;
        }
        if (!_bpCtrl.HandCards.Contains(card) || WhyBanned(card) != null)
        {
            StopWaiting();
            return;
        }

        _waitingHelper.Show(data, _waitingPlace);
        _waitingHelper.ShowSecondsLeft(card, _bpCtrl.SecondsUntil(_bpCtrl.GetCardRealCost(card, 1)));
        if (IsHeldBack || IsTooDear(card) || View?.HandCardObjs.FirstOrDefault(icon => icon.Model == card) is not { } icon)
            return;

        // Somebody may stand there by now.
        var place = Grid!.GetLegalBornPos(_bpCtrl, card, data.Skills, _waitingPlace);
        Grid.ShowAreaIndiator(_bpCtrl, isShow: false, null, isBuff: false);
        StopWaiting();
        if (place != DataDef.IllegalPos)
            PlayCard(icon, place);
    }

    private void RemindOfWaiting()
    {
        float before = _greySeconds;
        _greySeconds = _bpCtrl.HandCards.Count > 0 && _bpCtrl.HandCards.TrueForAll(IsTooDear) ? before + Clock.Delta : 0;
        if (before < GreySeconds && _greySeconds >= GreySeconds)
            FirstNews.Tell(LangDicBattlefield.waitingNews);
    }
}
