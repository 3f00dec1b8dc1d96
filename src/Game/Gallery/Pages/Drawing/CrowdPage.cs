/*
 * Fills the board with soldiers in six rows of ten and the screen with a thousand two-part cells,
 * then leaves endless tweens running. Each soldier is a parent object that sways, with the figure
 * and its blood bar as children. The cells stand still and add to the number of elements to draw.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The most that a frame must bear: 60 moving figures, their blood bars, and 2,000 elements of a screen.</summary>
public sealed class CrowdPage : BoardPage
{
    private const int Figures = 60;
    private const int Cells = 1000;

    /// <summary>
    /// One model for each row of ten, so Figures may not exceed ten times the number of models.
    /// </summary>
    private static readonly string[] Models = ["footman", "archer", "pikeman", "lancer", "hoplite", "acolyte"];

    protected override void Furnish()
    {
        for (int i = 0; i < Figures; i++)
            AddSoldier(i);
        AddCells();
    }

    private void AddSoldier(int number)
    {
        // Number 37 gives row 3 and column 7: a lancer of the other side at X 50 and Z 12,
        // attacking because 37 is odd.
        var (row, column) = Math.DivRem(number, 10);
        string side = row < 3 ? "own" : "other";
        var figure = Place(Models[row], (column - 4.5f) * 20, row * 24 - 60, side, clip: number % 2 == 0 ? "move" : "attack");
        // The sway moves this parent and not the figure, so the figure keeps its place in the row
        // and the bar goes along with it.
        var soldier = new SceneObject("Soldier", Board).Transform;
        figure.Transform.SetParent(soldier);
        soldier.TweenLocalPosition(Axis.X, 8, 1 + row * 0.2f).WithLoops(Tween.Endless, LoopKind.BackAndForth);

        var bar = Instantiate("Gallery/Drawing/BloodBar", soldier);
        bar.Transform.Position = figure.Transform.Position + new Vector3(0, 24, 0);
        // Turned like the camera, so the bar lies flat to the view.
        bar.Transform.Rotation = BoardCamera.Transform.Rotation;
        var life = bar.Child("Life")!.Get<Image>()!;
        life.Color = Theme.Color(side);
        // Drains from full to a tenth and starts over. The time grows with the column, from 1
        // second to 3.7, so the bars in a row do not change in step.
        Tween.Between(1, 0.1f, 1 + column * 0.3f, left => life.FillAmount = left).WithLoops(Tween.Endless).WithTarget(life);
    }

    /// <summary>Each cell is a plate with an icon or a number on it, in two blocks at the screen's sides.</summary>
    private void AddCells()
    {
        var plate = Assets.Load<Sprite>("BuildIn/Sprite/Controls/slot");
        var icon = Assets.Load<Sprite>("BuildIn/Sprite/Controls/red_dot");
        for (int i = 0; i < Cells; i++)
        {
            var (row, column) = Math.DivRem(i, 20);
            var cell = Add<Image>(Stage, 20);
            cell.Sprite = plate;
            // Columns 0 to 9 run from X -945 to -756. The extra 1491 moves columns 10 to 19 to 756
            // up to 945, which leaves the middle free.
            cell.Rect.AnchoredPosition = new Vector2(column * 21 - 945 + (column < 10 ? 0 : 1491), 515 - row * 21);
            // Every fourth column gets its row number, so 250 cells hold text and 750 an icon.
            if (column % 4 != 0)
            {
                Add<Image>(cell.Transform, 12).Sprite = icon;
                continue;
            }
            var number = Add<Text>(cell.Transform, 20);
            number.Value = $"{row}";
            number.Size = 14;
            number.Align = Alignment.Center;
        }
    }

    private static T Add<T>(Transform parent, float size) where T : Graphic, new()
    {
        var graphic = new SceneObject("Cell", parent).Add<T>();
        // Both anchors sit in the parent's centre, so positions count from there and SizeDelta is
        // the size itself.
        graphic.Rect.AnchorMin = graphic.Rect.AnchorMax = new Vector2(0.5f);
        graphic.Rect.SizeDelta = new Vector2(size);
        return graphic;
    }
}
