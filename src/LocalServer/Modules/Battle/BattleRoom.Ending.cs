namespace Arvenhold.LocalServer;

// Whose word about the end counts. The authority's client runs the battle, but what it told on the way must bear it out.
public sealed partial class BattleRoom
{
    /// <summary>The quickest win of a lesson or a story battle, of which the server sees nothing.</summary>
    private static readonly TimeSpan ShortestWin = TimeSpan.FromSeconds(10);

    /// <summary>No army gets to a crystal and breaks it sooner, in the fight's milliseconds.</summary>
    private const long ShortestSiege = 45_000;

    /// <summary>Crystals that fall so soon after each other have fallen together. A side may also fight on without its own.</summary>
    private const long SameMoment = 3000;

    /// <summary>
    /// What a crystal can lose of its life unseen: so much in any case, so much a second, and no more than that.
    /// </summary>
    private const double LostAtOnce = 0.1, LostPerSecond = 0.1, MostLostUnseen = 0.5;

    /// <summary>The command that has ended the fight for the clients.</summary>
    private MessageMap? _end;

    /// <summary>False where the client runs the battle by itself.</summary>
    private bool IsFollowed => plan.Mode is not (BattleMode.Stage or BattleMode.GuideTrain);

    /// <summary>
    /// A side has lost when its crystals have fallen, by a surrender or a siege, and a win needs that too, or an opponent who has
    /// gone for good.
    /// </summary>
    public bool MayDeclare(Commander sender, BattleTeam? winner) => winner switch
    {
        null => false,
        BattleTeam.None => HasNoWinner || !commanders.Any(other => other != sender && other.Seat.Uid != null),
        _ when winner != sender.Seat.Team => !IsFollowed || HasLost(sender.Seat.Team),
        _ when IsFollowed => Opponents(sender).All(other => other.HasLeftForGood || Ledger.HasFallen(other)),
        _ => time.GetUtcNow() - FightBegan >= ShortestWin,
    };

    /// <summary>Whoever reports the end may not have seen yet that the other side has fallen too.</summary>
    public BattleTeam Judge(BattleTeam winner) =>
        HasNoWinner && Math.Abs(FellAt(BattleTeam.One) - FellAt(BattleTeam.Two)) <= SameMoment ? BattleTeam.None : winner;

    /// <summary>The most cards of a type, or of all, that the player can have played.</summary>
    public int MostPlays(string pid, CardType type = CardType.Undefined) =>
        IsFollowed ? Ledger.FairPlayOf(pid).Plays(type) : 10 + SecondsFought;

    public int MostSkillUses(string pid) => IsFollowed ? Ledger.FairPlayOf(pid).SkillUses : 1 + SecondsFought / 20;

    /// <summary>The most units that the player can have defeated.</summary>
    public int MostDefeated(string pid) => IsFollowed ? Ledger.FoesOf(pid) : 50 + 2 * SecondsFought;

    /// <summary>
    /// Without the command that ends the battle, those who only hear of its result would stand on the field for ever.
    /// </summary>
    internal void TellEnd(BattleTeam winner, int score)
    {
        if (IsOver || _end != null || !IsFollowed)
            return;
        string results =
            string.Join(',', new[] { BattleTeam.One, BattleTeam.Two }.Select(team => $"{(int)team},{(int)ResultOf(team)}"));
        string parameters = $"{results}{Separator}{score}";
        Chronicle.Command(Moment, SyncCommand.BattleCompleted, commanders[0], parameters);
        _end = Command(SyncCommand.BattleCompleted, SyncType.SendToOtherAndRunLocal, parameters);
        foreach (var receiver in Present.Where(commander => commander.Phase == BattlePhase.Fighting).Concat(Returning))
            TellEnd(receiver);

        BattleResult ResultOf(BattleTeam team) =>
            winner == BattleTeam.None ? BattleResult.Draw : winner == team ? BattleResult.Victory : BattleResult.Fail;
    }

    /// <summary>A battle that was called off has no end to tell of.</summary>
    private void TellEnd(Commander receiver)
    {
        if (_end == null)
            return;
        var (teller, batch) = (commanders[0], new List<object?> { _end });
        Tell(receiver, Bridge, new List<object?> { teller.Pid, (int)teller.Seat.Team, batch });
    }

    private IEnumerable<Commander> Opponents(Commander sender) => commanders.Where(other => other.Seat.Team != sender.Seat.Team);

    /// <summary>Only its own side can fell a boss at any moment, by giving up.</summary>
    private bool FellsTooSoon(Commander sender, SyncCommand cmd, string[] fields) => Ledger.VictimOf(cmd, fields) is { } bid
        && Opponents(sender).FirstOrDefault(other => IsBossOf(other, bid)) is { } victim && !CanFall(victim);

    /// <summary>
    /// It takes some time, and something that strikes: cards, those who have stood there from the start, or its own skill.
    /// </summary>
    private bool CanFall(Commander commander) => Moment.Fought >= ShortestSiege
        && (Opponents(commander).Any(other => other.Seat.Camp != null
                || Ledger.FairPlayOf(other.Pid) is var seen && seen.Plays(CardType.Undefined) + seen.SkillUses > 0)
            || commander.Camp.Where(unit => unit.IsBoss).SelectMany(unit => unit.Card.Card.Skills)
                .Any(skill => skill.Cooldown > 0 && skill.Cooldown * 1000 <= Moment.Fought));

    private bool CanHaveFallenUnseen(Commander commander) => Ledger.HasFallen(commander) || (CanFall(commander)
        && Ledger.LifeLeft(commander) <= Math.Min(LostAtOnce + LostPerSecond * _unseen.TotalSeconds, MostLostUnseen));

    private bool HasNoWinner => HasLost(BattleTeam.One) && HasLost(BattleTeam.Two);

    private long FellAt(BattleTeam team) =>
        commanders.Where(commander => commander.Seat.Team == team).Max(Ledger.FellAt);

    private bool HasLost(BattleTeam team) =>
        IsFollowed && commanders.Where(commander => commander.Seat.Team == team).All(Ledger.HasFallen);
}
