namespace Arvenhold.Puppets;

/// <summary>
/// Tells what a client sees of its battle, in terms that are the same on every client: positions as team One has them.
/// </summary>
internal sealed class Witness
{
    /// <summary>Of units, without their life.</summary>
    private static readonly AttributeType[] Traits =
        [
            .. Enum.GetValues<AttributeType>().Where(type =>
                type is not (AttributeType.None or AttributeType.Hp or >= AttributeType.SkillCardIncreasingAtkRatio)),
        ];

    /// <summary>No two clients are at the same moment, so hands are told with their recent past.</summary>
    private const double RecentSeconds = 1.5;

    /// <summary>More energy than comes or goes in a frame by itself: a gift, or a price.</summary>
    private const float Leap = 1;

    private readonly List<(string Pid, string Hand, float Energy, double Until)> _hands = [];
    private MessageMap? _atTheEnd;
    private BattleTeam _winner;

    public Witness()
    {
        BattleFieldEventController.BattleStop += (result, _, _) =>
        {
            var team = BattlePlayerManager.inst.SelfTeam;
            _winner = result == BattleResult.Draw ? BattleTeam.None
                : result == BattleResult.Victory ? team : team == BattleTeam.One ? BattleTeam.Two : BattleTeam.One;
            Look();
            _atTheEnd = Account();
        };

        // The first step of a fight may bring what has long been due, such as a unit's gift of energy.
        World.Current.On(FrameStage.Input, () =>
        {
            if (Beginning == null)
                Look();
        });
    }

    /// <summary>What there was to see in the first frame of the fight, before anybody had done anything.</summary>
    public MessageMap? Beginning { get; private set; }

    public void Look()
    {
        if (BattleFieldController.inst is not { IsBattleStarted: true })
            return;
        foreach (var (pid, player) in BattlePlayerManager.inst.GetAllBattlePlayerCtrls())
        {
            // A card that flies home from the field counts as held, as in the note that a returning client takes over.
            var comingHome = player.Flow.Returning;
            var held = player.HandCards.Union(comingHome).Select(card => Priced(player, card.PrId)).Order();
            var pile = player.StackCards.Except(comingHome).Select(card => card.PrId);
            string hand = $"{string.Join(' ', held)} of {string.Join(' ', pile)} beside "
                + string.Join(' ', BattleCardManager.inst.GetCardsBeside(pid));
            _hands.RemoveAll(seen => seen.Until < Clock.RealTime - RecentSeconds
                || (seen.Pid == pid && seen.Hand == hand && Math.Abs(seen.Energy - player.CurrentCostNum) < Leap));
            _hands.Add((pid, hand, player.CurrentCostNum, Clock.RealTime));
        }
        Beginning ??= Account();
    }

    public MessageMap Account()
    {
        if (_atTheEnd != null)
            return _atTheEnd;

        // The losers' units fall with their crystal; on all clients but one the battle is over before their life is taken.
        float side = BattlePlayerManager.inst.SelfTeam == BattleTeam.One ? 1 : -1;
        var units = BattlePlayerManager.inst.GetAllBattlePlayerCtrls()
            .Keys.SelectMany(pid => ArmyManager.inst.GetArmiesByPid(pid, false))
            .Where(unit => unit.SignType == ArmySignType.Boss || !(unit.IsDead || unit.GetAction() == ActionState.Dead));
        return new MessageMap
        {
            ["winner"] = (int)_winner,
            ["seconds"] = BattleFieldController.DurationTime,
            ["units"] = units.Select(unit => new MessageMap
            {
                ["bid"] = unit.Bid, ["card"] = unit.CardID, ["life"] = unit.Hp, ["traits"] = TraitsOf(unit),
                ["x"] = PlaceOf(unit).X, ["z"] = PlaceOf(unit).Z,
            }).ToList(),
            ["hands"] = _hands.Select(seen => new MessageMap
            {
                ["pid"] = seen.Pid, ["cards"] = seen.Hand, ["energy"] = seen.Energy,
            }).ToList(),
        };

        // Whoever has been swallowed lies beside the field, at the same place for both teams.
        Vector3 PlaceOf(ArmyBaseModel unit) => unit.Transform.LocalScale == Vector3.Zero ? default : side * unit.Position;
    }

    private static string Priced(BattlePlayerCtrl player, string prId) =>
        player.CostOfChange.GetValueOrDefault(prId) is not 0 and var change ? $"{prId}({ValueText.Of(change)})" : prId;

    private static MessageMap TraitsOf(ArmyBaseModel unit)
    {
        var side = unit.Faction == CardFaction.Neutral ? BattleTeam.Neutral
            : ArmyHelper.IsOwnSide(unit.Faction) == (BattlePlayerManager.inst.SelfTeam == BattleTeam.One)
            ? BattleTeam.One : BattleTeam.Two;
        var traits = new MessageMap { ["side"] = side.ToString() };
        foreach (var trait in Traits)
        {
            if (MathF.Round(unit.GetDynamic(trait), 1) is not 0 and var value)
                traits[trait.ToString()] = ValueText.Of(value);
        }
        return traits;
    }
}
