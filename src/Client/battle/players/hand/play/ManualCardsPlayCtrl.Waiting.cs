using Arvenhold.Client.Cards;

namespace BattleLogic;

// Cards that are put down before they can be paid for wait there, and go out in that order, each as soon as there is the energy.
// What can be paid for at once does not wait for them: saving is the player's own choice.
public sealed partial class ManualCardsPlayCtrl
{
    /// <summary>Whoever looks at a grey hand for so long may not know that cards wait on the field.</summary>
    private const float GreySeconds = 0.7f;

    private const float GhostRadius = 15;

    private sealed record WaitingCard(ManuaCardData Data, Vector3 Place, ManualCardPlayHelper Ghost);

    private readonly List<WaitingCard> _waiting = [];
    private float _greySeconds;

    /// <summary>While a card is about to be lifted, the hand must not move under the pointer.</summary>
    private bool IsHeldBack => _isPulling || IsFieldCovered || BattleFieldController.inst is not { IsFighting: true };

    /// <returns>False where no energy will ever do.</returns>
    private bool LetWait(ManuaCardData data, Vector3 place)
    {
        if (_bpCtrl.GetCardRealCost(data.Model, 1) > _bpCtrl.MaxCostNum)
            return false;
        CancelPlayCard();
        FirstNews.Spare(LangDicBattlefield.waitingNews);
        FirstNews.Tell(LangDicBattlefield.linesUpNews);
        _waiting.Add(new(data, place, new ManualCardPlayHelper(_bpCtrl, isWaiting: true)));
        ShowWhoWaits();
        View?.PointToEnergy();
        HandSounds.PutDown();
        return true;
    }

    private void StopWaiting(CardBaseModel card)
    {
        if (_waiting.Find(waiting => waiting.Data.Model == card) is not { } stopped)
            return;
        _waiting.Remove(stopped);
        stopped.Ghost.HidePreloadAndIndicator(isHideAreaIndicator: false);
        ShowWhoWaits();
    }

    /// <summary>A click on a card that waits on the field takes it back, and so does drawing it away.</summary>
    private void TakeBackGhost(PointerEventData touch)
    {
        var place = ManualCardPlayHelper.GetRayPosFromFingerToBattle(touch.pressPosition);
        if (touch.button == PointerButton.Left && !IsInHandArea(touch.pressPosition) && place != DataDef.IllegalPos
            && _waiting.FindLast(waiting => Vector3.Distance(waiting.Place, place) < GhostRadius) is { } touched)
            StopWaiting(touched.Data.Model);
    }

    /// <returns>Whether a card was waiting.</returns>
    private bool StopLastWaiting()
    {
        if (_waiting is not [.., var last])
            return false;
        StopWaiting(last.Data.Model);
        return true;
    }

    private void StopAllWaiting()
    {
        while (StopLastWaiting()) { }
    }

    private void StepWaiting()
    {
        float cost = 0;
        for (int i = 0; i < _waiting.Count; i++)
        {
            var (data, place, ghost) = _waiting[i];
            if (!_bpCtrl.HandCards.Contains(data.Model) || WhyBanned(data.Model) != null)
            {
                StopWaiting(data.Model);
                i--;
                continue;
            }
            cost += _bpCtrl.GetCardRealCost(data.Model, 1);
            ghost.Show(data, place);
            for (int earlier = 0; earlier < i; earlier++)
                ghost.RaiseNameOver(_waiting[earlier].Ghost);
            ghost.ShowSecondsLeft(data.Model, _bpCtrl.SecondsUntil(cost));
        }

        if (_waiting is [var next, ..])
            PlayWhenPaid(next);
        else
            RemindOfWaiting();
    }

    private void PlayWhenPaid(WaitingCard next)
    {
        var (data, planned, _) = next;
        var card = data.Model;
        if (IsHeldBack || IsTooDear(card) || View?.HandCardObjs.FirstOrDefault(icon => icon.Model == card) is not { } icon)
            return;

        // Somebody may stand there by now.
        var place = Grid!.GetLegalBornPos(_bpCtrl, card, data.Skills, planned);
        Grid.ReShowAreaIndiator(_bpCtrl);
        StopWaiting(card);
        if (place != DataDef.IllegalPos)
            PlayCard(icon, place);
    }

    private void ShowWhoWaits() => View?.ShowWaiting(_waiting.ConvertAll(waiting => waiting.Data.Model));

    private void RemindOfWaiting()
    {
        float before = _greySeconds;
        _greySeconds = _bpCtrl.HandCards.Count > 0 && _bpCtrl.HandCards.TrueForAll(IsTooDear) ? before + Clock.Delta : 0;
        if (before < GreySeconds && _greySeconds >= GreySeconds)
            FirstNews.Tell(LangDicBattlefield.waitingNews);
    }
}
