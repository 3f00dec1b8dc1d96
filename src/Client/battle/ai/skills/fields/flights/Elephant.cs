namespace BattleLogic;

/// <summary>A beast that runs the length of the field near its caster's column, and tramples all in its way.</summary>
public sealed class Elephant : FlyingSkill
{
    private const int BackRow = 30;

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        // Only z differs between the two sides' rows, so the column is taken as the field itself counts it.
        float column = BattleFieldModel.PostionToCoordinary(caster.Position, CardFaction.Local, 0).X + Chance.Range(-5, 5);
        var cell = new Vector2(column, BackRow);
        Position = BattleFieldModel.CoordinaryToPosition(cell, caster.Faction, 0);
        AimAt("dummyTarget", BattleFieldModel.CoordinaryToPosition(cell, BaseAI.GetOpponentFaction(caster.Faction), 0));
        Pace(life: 4, leastSpeed: 50);
        _isReady = true;
    }
}
