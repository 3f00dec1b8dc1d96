/*
 * Gives each kind of battle a fixed number; 5 and 10 name none.
 */
namespace Arvenhold.Protocol;

public enum BattleMode
{
    None = 0,
    Train = 1,
    OneVsOne = 2,
    ManyToMany = 3,
    ConstructionOneToOne = 4,
    MatchOneVsOne = 6,
    Vs = 7,
    NewMode = 8,
    Stage = 9,
    ExhibitionMatch = 11,
    FB2V1 = 12,
    GuideTrain = 13,
    KnockoutGame = 14,
}
