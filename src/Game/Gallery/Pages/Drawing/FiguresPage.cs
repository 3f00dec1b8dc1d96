namespace Arvenhold.Game.Gallery;

/// <summary>Every model of the roster on the board, with a step for each clip.</summary>
public sealed class FiguresPage : BoardPage
{
    private const int Columns = 12;

    /// <summary>Each clip with the moment that tells most about it, in seconds.</summary>
    private static readonly (string Clip, float Moment)[] Clips =
    [
        ("idle", 0.6f), ("move", 0.16f), ("attack", 0.45f), ("issue", 0.5f), ("suffer", 0.07f), ("repel", 0.12f),
        ("win", 0.2f), ("dead", 0.9f), ("birth", 0.05f), ("build", 0.1f),
    ];

    private SceneObject[] _figures = [];

    protected override void Furnish()
    {
        string folder = Path.Combine(World.Current.Options.AssetFolder, "BuildOut/ArmyAnimator/auto");
        _figures = [.. new DirectoryInfo(folder).GetDirectories().Select(model => model.Name).Order().Select(Stand)];
        foreach (var (clip, moment) in Clips)
            Step(clip, () => PlayAll(clip, moment));
    }

    private SceneObject Stand(string model, int number)
    {
        var (row, column) = Math.DivRem(number, Columns);
        float x = (column - (Columns - 1) / 2f) * 21;
        var figure = Place(model, x, 72 - row * 35, row % 2 == 0 ? "own" : "other");
        figure.Transform.LocalScale *= 0.8f;
        return figure;
    }

    /// <summary>Holds the clip's moment for a second, to be looked at, and then lets it run on.</summary>
    private void PlayAll(string clip, float moment)
    {
        Board.KillTweens();
        SetSpeed(1);
        foreach (var figure in _figures)
            Loop(figure, clip);
        Pilot.Wait(moment);
        SetSpeed(0);
        Tween.Chain().AppendPause(1).AppendCallback(() => SetSpeed(1)).WithTarget(Board);
    }

    private void SetSpeed(float speed)
    {
        foreach (var figure in _figures)
            figure.Get<ClipPlayer>()!.Speed = speed;
    }
}
