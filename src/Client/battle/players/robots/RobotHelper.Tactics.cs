using Arvenhold.Client.Cards;

namespace BattleLogic;

// What a robot that plays by the statistics knows besides. They tell it which card winners choose, but neither whether a spell
// would be wasted nor where the enemy stands.
public static partial class RobotHelper
{
    /// <summary>Distances from the centre line.</summary>
    private const float CampEdge = 36, FrontRank = 54, RearRank = 78, LastRank = 140;

    private const float Aside = 8;

    /// <summary>Danger is a reason to play any unit, but none to throw a spell away or to build for nobody.</summary>
    public static List<RobotPlayData> WithoutWaste(BattleSituation bs) => bs.CurMeetCards.FindAll(card =>
        !card.IsMeetNotPlayConditions || bs.IsStuck
        || (card.IsMeetMustPlayConditions && card.Model.Type != CardType.Skill && HelpsInDanger(bs, card)));

    /// <summary>
    /// Fighters go in front and shooters behind, where the own army is. Against intruders, fighters are put down on their shooters
    /// and shooters a bowshot away. Null for a card that is not placed like a unit.
    /// </summary>
    public static Vector3? GetPlaceInFormation(RobotPlayData data, BattlePlayerCtrl player)
    {
        if (data.Model is not ArmyCardModel { Type: CardType.Hero or CardType.Pawn } card || GoesBehindEnemy(data))
            return null;

        float home = player.IsOnLocalSide ? 1 : -1;
        var intruders = UnitsOf(ArmyHelper.GetEnemies(player.Faction, includeNeutral: false)).FindAll(unit => Depth(unit) > 0);
        bool shoots = card.Ballistic != AttackBallistic.Melee;
        if (intruders.MaxBy(Depth) is not { } foremost)
            return PlaceWithForemost(player) ?? Place(LaneOfArmy(player), shoots ? RearRank : FrontRank);
        if (shoots)
            return Place(foremost.Position.X, Depth(foremost) + card.AttackRange);

        var prey = intruders.Where(unit => unit.armyServices == ArmyServices.Ranged && Depth(unit) > CampEdge)
            .MaxBy(unit => unit.Strength);
        return prey != null
            ? Place(prey.Position.X, Depth(prey))
            : Place(foremost.Position.X, Math.Max(FrontRank, Depth(foremost) + Aside));

        float Depth(ArmyBaseModel unit) => unit.Position.Z * home;

        Vector3 Place(float x, float depth) =>
            BattleFieldModel.Clamp(new Vector3(x + Chance.Range(-Aside, Aside), 0, Math.Clamp(depth, CampEdge, LastRank) * home));
    }

    /// <summary>That of the stoutest own unit or, for a new army, that of the weaker of the enemy's towers.</summary>
    private static float LaneOfArmy(BattlePlayerCtrl player) =>
        (UnitsOf(ArmyHelper.GetFriends(player.Faction, onlyAlive: true)).MaxBy(unit => unit.Hp)
            ?? ArmyManager.inst.GetAliveArmies(BaseAI.GetOpponentFaction(player.Faction), CardType.Tower).MinBy(tower => tower.Hp))
        ?.Position.X ?? 0;

    private static List<ArmyBaseModel> UnitsOf(ArmySequence armies) =>
        [.. armies.Where(unit => unit is { IsDead: false, IsInvisible: false, TypeOfArmy: CardType.Hero or CardType.Pawn })];
}
