namespace Arvenhold.LocalServer;

/// <summary>A card with a number by which a battle's script names it. No two of one battle have the same.</summary>
public sealed record Monster(int Id, CardDefinition Card, MonsterCardType Role);

/// <summary>A hero or a structure that stands on the field from the start.</summary>
/// <param name="Position">As its owner sees the field.</param>
public sealed record Post(Monster Monster, string Position);

/// <summary>One commander of a battle that is being planned: a person, a robot, or nobody who ever plays.</summary>
/// <param name="Rules">The rules of cost, hand and pile that this commander plays by.</param>
public sealed record Seat(string Pid, LocalText Name, Deck Deck, MessageMap Rules)
{
    public BattleTeam Team { get; init; } = BattleTeam.One;

    /// <summary>False for the second commander of a team.</summary>
    public bool IsTeamMain { get; init; } = true;

    /// <summary>The person's user id; null for any other seat.</summary>
    public string? Uid { get; init; }

    public Robot? Robot { get; init; }

    public int Level { get; init; } = 1;

    public int Trophies { get; init; }

    public int FaceId { get; init; } = 1;

    public int FaceFrameId { get; init; } = 1;

    public int CardBackId { get; init; } = 1;

    public int FlagId { get; init; } = PlayerRecord.DefaultFlag;

    /// <summary>The deck is dealt in its own order.</summary>
    public bool IsUnshuffled { get; init; }

    /// <summary>The crystal and the towers are as their cards say, without what they have in an even match.</summary>
    public bool HasPlainCamp { get; init; }

    /// <summary>The share of their usual life and attack that the crystal and the towers have.</summary>
    public double CampStrength { get; init; } = 1;

    /// <summary>Where the people's crystal and then its towers stand, for a commander who shares a side.</summary>
    public IReadOnlyList<string>? CampPlaces { get; init; }

    /// <summary>In place of the people's crystal and towers. The side falls with the first.</summary>
    public IReadOnlyList<Post>? Camp { get; init; }

    /// <summary>What else stands there from the start. It belongs to no camp.</summary>
    public IReadOnlyList<Post> Bystanders { get; init; } = [];

    /// <summary>Cards outside the deck, which the battle's script may bring in.</summary>
    public IReadOnlyList<Monster> Reserve { get; init; } = [];

    /// <summary>What a mode adds to this commander's record in the start data, or changes in it.</summary>
    public MessageMap Extras { get; init; } = [];

    public static Seat Of(PlayerRecord player, Deck deck, MessageMap rules) =>
        new(player.Id, LocalText.Of(_ => player.NickName), deck, rules)
    {
        Uid = player.Uid, Level = player.Level, Trophies = player.Trophies,
        FaceId = player.FaceId, FaceFrameId = player.FaceFrameId, CardBackId = player.CardBackId, FlagId = player.FlagId,
    };

    public static Seat Of(Robot robot, MessageMap rules) => new(robot.Id, robot.Name, robot.Deck, rules)
    {
        Robot = robot, Level = robot.Level, Trophies = robot.Trophies,
        FaceId = robot.FaceId, FaceFrameId = robot.FaceFrameId, CardBackId = robot.CardBackId, FlagId = robot.FlagId,
    };
}

/// <summary>All that a mode decides about a battle. <see cref="Battles.Open"/> does the rest.</summary>
/// <param name="Seats">The first person among them has the authority.</param>
public sealed record BattlePlan(BattleMode Mode, string StageBattleId, Arena Arena, IReadOnlyList<Seat> Seats)
{
    /// <summary>The script that the client runs during the fight.</summary>
    public IReadOnlyList<MessageMap> Events { get; init; } = [];

    /// <summary>The mode whose gold and experience it pays.</summary>
    public BattleMode PaysLike { get; init; } = Mode;

    public static BattlePlan Duel(BattleMode mode, string stageBattleId, Arena arena, Seat one, Seat two) =>
        new(mode, stageBattleId, arena, [one with { Team = BattleTeam.One }, two with { Team = BattleTeam.Two }]);
}
