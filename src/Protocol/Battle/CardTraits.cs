namespace Arvenhold.Protocol;

// The server sends these as numbers, and sprite names are made of them: never reorder one.

public enum CardType { Undefined = -1, Hero, Pawn, Prop, Skill, Command, Crystal, Tower, End }

public enum CardRarity { White, Green, Purple, Orange }

public enum CardSubType { Undefined, Wolf = 10, Ancestor = 20, Golem = 30, Skeleton = 40, Dragon = 50, Giant = 60, Plant = 70 }

public enum MonsterCardType { None, Boss, Guard, Common, Npc, Guide }

public enum CardInHandBookState { NotShow, ShowAndCanMake, ShowAndCantMake }

public enum CardJob { Zhanshi, Yizhe, Summoner }

public enum CardSex { Man, Woman }

/// <summary>A side as this client sees it: <see cref="Local"/> is always its own.</summary>
public enum CardFaction { Undefined = -1, Local, Opponent, Neutral, Teammate, OpponentTeammate, End }

public enum ArmyServices { Undefined = -1, Ranged, Footman, Knight, Airman, Buiding }

public enum ArmySignType { Nomal, Boss, Fixed }

public enum PhalanxType { Surround, Front, Rear, Center }

public enum AttackBallistic
{
    Melee, StraightLine, Parabola, Launch, Cyclotron, BounceRange, BounceTimes, Trace, RaySweep, TraceRay, Laser, Chain,
}

public enum AttackMode { NoAtk = -1, Single, Spotter, Puncture, Recover, RecoverRange, SkillAffect }
