using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class BattleGridTests : BattleTest
{
    public BattleGridTests() => Fight(new Sparring { Ours = [107] });

    private static BattleGridManager Grid => Field.GridManager;

    [Fact]
    public void Cells_are_found_by_position_even_in_a_grid_of_odd_size_and_bad_data_builds_nothing()
    {
        Assert.Equal(new GridIndex(20, 10), Grid.PositionToBattleGridCtrl(Vector3.Zero)!.GridData.Index);
        Assert.Equal(799, Grid.PositionToBattleGridCtrl(new Vector3(-999, 0, -9999))!.Id);
        Assert.Equal([1, 40, 41], Grid.GetSurroundGrid(new GridIndex(0, 0)));
        Assert.All(Grid.Cells, cell => Assert.True(Vector3.Distance(cell.Position, cell.Transform.Position.WithY(0)) < 0.01f));

        Grid.InitBattleGrid([Row("1", "4;17", "5"), Row("1", "4", "5"), Row("1", "4", "5")], hadObstacle: true);
        Assert.Throws<FormatException>(() => Grid.InitBattleGrid([Row("1", "x")], false));
        Assert.Throws<FormatException>(() => Grid.InitBattleGrid([Row("1", "4"), Row("1")], false));

        Assert.All(Grid.Cells, cell => Assert.Same(cell, Grid.PositionToBattleGridCtrl(cell.Position + new Vector3(25, 0, -45))));
        Assert.Equal([1], Grid.Cells.Where(cell => cell.GridData.HadObstacle).Select(cell => cell.Id));
    }

    [Fact]
    public void A_taken_cell_turns_red_and_passes_the_card_on_until_its_unit_has_walked_off()
    {
        var cell = Grid.PositionToBattleGridCtrl(new Vector3(8, 0, 50))!;
        Put(Us, 107, cell.Position.X, cell.Position.Z);

        var place = Grid.GetLegalBornPos(Us, Us.HandCards[0], [], cell.Position);

        Assert.Equal(GridColorType.Red, cell.CurColor);
        Assert.InRange(Vector3.Distance(place, cell.Position), 7, 16);
        RunUntil(() => cell.CurColor == GridColorType.LightGreen);
    }


    [Theory]
    [InlineData(AffectEventType.DeployAtAnyWhere, 800)]
    [InlineData(AffectEventType.GrowthAdaptation, 440)]
    [InlineData(AffectEventType.Migration, 360)]
    public void A_skill_widens_where_its_card_may_go(AffectEventType gift, int cells) =>
        Assert.Equal(cells, Grid.GetOpertingGrids(Us,
            [new SkillInfo { SkillAffects = [new SkillAffect { eventType = gift }] }]).Count);

    [Fact]
    public void The_light_of_deploying_anywhere_outlasts_a_drag_and_gives_way_to_one_that_goes_on()
    {
        int Lit() => Grid.Cells.Count(cell => cell.CurColor == GridColorType.LightGreen);
        var card = new ManuaCardData(HandPilot.IconOf(107));

        Grid.ShowAreaIndiator(Us, true, null, isBuff: true);
        Grid.GetLegalBornPos(Us, card.Model, [], new Vector3(0, 0, 120));
        Grid.ShowAreaIndiator(Us, false, null, isBuff: false);
        Assert.Equal(800, Lit());

        Grid.ShowAreaIndiator(Us, true, card, isBuff: false);
        Grid.ShowAreaIndiator(Us, false, null, isBuff: true);
        Grid.ReShowAreaIndiator(Us);
        Assert.Equal(360, Lit());
    }

    [Fact]
    public void Random_cells_are_free_and_never_in_the_other_camp()
    {
        var cells = Enumerable.Range(0, 60)
            .Select(_ => Grid.PositionToBattleGridCtrl(Grid.GetOneGridWorldPos(CardFaction.Opponent))!)
            .ToList();

        Assert.Equal([AreaName.NeutralArea, AreaName.OpponentCampArea],
            cells.Select(cell => cell.GridData.AreaName).Distinct().Order());
        Assert.DoesNotContain(cells, cell => Grid.JudgeIsGridOccupied(cell, isSetRed: false));
    }

    private static MessageMap Row(params string[] cells)
    {
        var row = new MessageMap();
        foreach (var (column, text) in cells.Index())
            row[$"c{column}"] = text;
        return row;
    }
}
