/*
 * Shows offered cards in two rows, one for each side, and tracks them in _offerings by prId. Init
 * must run first, since it creates the shelves that hand out the slots. ShowEffect and ShowAtOnce
 * both reserve a slot through Place, but the former creates the card only after a flight of light.
 * ShowPutCardIntoStackEffect and ClearOneCard both go through Remove, which destroys the card and
 * frees its slot.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// Shows the cards that have been offered up. Each rises as a light, comes down in a slot beside the field and floats there
/// until it is put back into its pile.
/// </summary>
public sealed class OblationSkillManager
{
    private const string Rail = "BuildOut/Art/Effect_Q38/ef_rail_fengx";
    private const string Burst = "BuildOut/Art/Effect_Q38/ef_buff_fengx";
    private const string CardGlow = "BuildOut/Art/Effect_Q38/ef_buff_fengxkp";
    private const float FirstSlot = 60, _posDelta = 15;
    private const float PauseSeconds = 0.5f, FlightSeconds = 0.8f, GlowSeconds = 3;

    private readonly List<Offering> _offerings = [];
    private Shelf _own = null!, _other = null!;

    public void Init()
    {
        // Both rows start from the middle of the field's edge at the greatest X and grow in
        // opposite directions along Z.
        var middle = new Vector3(BattleFieldModel.kFieldMaxX, 0, (BattleFieldModel.kFieldMaxZ + BattleFieldModel.kFieldMinZ) / 2);
        _own = new Shelf(middle, Vector3.UnitZ);
        _other = new Shelf(middle, -Vector3.UnitZ);
    }

    /// <param name="pridCardStr">"prId;cardId", and whatever follows.</param>
    /// <param name="finishCallBack">Gets the pid, ";" and the card's text when the card has arrived.</param>
    public void ShowEffect(string pid, string pridCardStr, Vector3 armyPos, ZrCallBackString? finishCallBack)
    {
        // Further parts are allowed here, so "7;12;x" passes, whereas ShowAtOnce takes exactly
        // two.
        if (pridCardStr.Split(';') is not [var prid, var id, ..] || !int.TryParse(id, out int cardId))
        {
            Log.Error("An oblation names no card: " + pridCardStr);
            return;
        }

        // The slot is reserved before the flight, so that another card offered meanwhile gets a
        // different one.
        var offering = Place(pid, prid);
        Fly(armyPos, offering.Slot, fromHeight: 80).OnComplete(() =>
        {
            // The offering may have been removed or cleared during the flight. Then no card
            // appears and the callback is not called.
            if (!_offerings.Contains(offering))
                return;
            offering.Card = ShowCard(cardId, offering.Slot);
            finishCallBack?.Invoke($"{pid};{pridCardStr}");
        });
    }

    /// <param name="card">"prId;cardId"</param>
    public void ShowAtOnce(string pid, string card)
    {
        if (card.Split(';') is not [var prid, var id] || !int.TryParse(id, out int cardId))
            return;
        var offering = Place(pid, prid);
        offering.Card = ShowCard(cardId, offering.Slot);
    }

    public void ShowPutCardIntoStackEffect(string prid, Vector3 targetPos)
    {
        // Remove returns the slot where the card lay, which is where the light starts. An unknown
        // prId gives null, and nothing flies.
        if (Remove(prid) is { } slot)
            Fly(slot, targetPos, fromHeight: 0);
    }

    public void ClearOneCard(string prid) => Remove(prid);

    public void OnClear()
    {
        // An offering has no card while its light is still flying, or when no model was found for
        // its id.
        _offerings.ForEach(offering => offering.Card.OrNull()?.Destroy());
        _offerings.Clear();
    }

    private static SceneObject Spawn(string path, Vector3 position) =>
        ObjectPoolManager.CreatePooled(SkillController.LoadEffect(path)!, position, Quaternion.Identity);

    /// <summary>A light goes up from one place, and another comes down at the other.</summary>
    private static TweenChain Fly(Vector3 from, Vector3 to, float fromHeight)
    {
        ObjectPoolManager.DestroyPooled(Spawn(Burst, from), GlowSeconds);
        var (rising, falling) = (Spawn(Rail, from), Spawn(Rail, to.WithY(fromHeight)));
        falling.Active = false;
        // The steps run one after another: 0.5 seconds of pause, 0.8 up and 0.8 down, so what a
        // caller hangs on the chain's end runs after about 2.1 seconds. The falling light exists
        // from the start but stays inactive until its turn.
        return Tween.Chain().WithTarget(falling).AppendPause(PauseSeconds)
            .Append(rising.Transform.TweenPosition(Axis.Y, from.Y + 150, FlightSeconds)
                .OnComplete(() => ObjectPoolManager.DestroyPooled(rising)))
            .Append(falling.Transform.TweenPosition(Axis.Y, 0, FlightSeconds)
                .OnStart(() => falling.Active = true).OnComplete(() => ObjectPoolManager.DestroyPooled(falling)));
    }

    private static SceneObject? ShowCard(int cardId, Vector3 slot)
    {
        // Without a model the offering still keeps its slot, and ShowEffect still calls back.
        if (BattleCardManager.inst.GetModelByCardId(cardId) is not { } model)
            return null;
        var card = CardIconBaseCtrl.ShowCard(model, App.inst.defaultWorldCardPanel.Transform, 0.06f, 0, false, CorpsType.Default);
        card.Transform.Position = slot.WithY(20);
        card.Transform.LocalEulerAngles = new Vector3(45, 90, 0);
        // The local height is read after the world position was set, so the card floats between
        // its resting height and 6 above it.
        card.Transform.TweenLocalPosition(Axis.Y, card.Transform.LocalPosition.Y + 6, 2)
            .WithEase(Ease.InOutQuad).WithLoops(Tween.Endless, LoopKind.BackAndForth);
        ObjectPoolManager.DestroyPooled(Spawn(CardGlow, slot), GlowSeconds);
        return card;
    }

    private Offering Place(string pid, string prid)
    {
        var players = BattlePlayerManager.inst;
        var shelf = players.GetModelByPid(pid)?.Team == players.SelfTeam ? _own : _other;
        var offering = new Offering(prid, shelf, shelf.TakeSlot());
        _offerings.Add(offering);
        return offering;
    }

    /// <returns>The slot that is free now; none when no such card is shown.</returns>
    private Vector3? Remove(string prid)
    {
        if (_offerings.Find(shown => shown.Prid == prid) is not { } offering)
            return null;
        _offerings.Remove(offering);
        // The slot is free from here on, even if a light is about to leave it.
        offering.Shelf.FreeSlots.Enqueue(offering.Slot);
        offering.Card.OrNull()?.Destroy();
        return offering.Slot;
    }

    /// <summary>
    /// Records compare by value, so Contains and Remove look at the prId, shelf, slot and Card
    /// together.
    /// </summary>
    private sealed record Offering(string Prid, Shelf Shelf, Vector3 Slot)
    {
        public SceneObject? Card { get; set; }
    }

    /// <summary>One side's row of slots. Those that were freed are used again before the row grows.</summary>
    private sealed class Shelf(Vector3 middle, Vector3 outwards)
    {
        private int _count;

        public Queue<Vector3> FreeSlots { get; } = [];

        /// <summary>
        /// New slots lie 60, 75, 90 and so on from the middle. If the one at 75 is freed, the next
        /// card gets it and _count does not grow.
        /// </summary>
        public Vector3 TakeSlot() =>
            FreeSlots.TryDequeue(out var slot) ? slot : middle + outwards * (FirstSlot + _posDelta * _count++);
    }
}
