namespace BattleLogic;

public enum AreaName
{
    None, LocalCampArea, LocalLeftTowerArea, LocalRightTowerArea, NeutralArea, OpponentCampArea, OpponentLeftTowerArea,
    OpponentRightTowerArea, LocalFriendCampArea, End, LocalCrystal, OpponentCrystal, LocalLeftTower, LocalRightTower,
    OpponentLeftTower, OpponentRightTower, LocalAndFriendCampArea, Obstacle,
}
