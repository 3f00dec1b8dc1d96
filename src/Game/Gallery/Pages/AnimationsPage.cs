namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Every motion that a template can declare, side by side.</summary>
public sealed class AnimationsPage : GalleryPage
{
    private readonly List<(SceneObject Cell, AnimationType Type)> _cells = [];

    protected override void Build()
    {
        OpenGame();
        var grid = Show("Gallery/Animations");
        foreach (var type in Enum.GetValues<AnimationType>().Where(type => type != AnimationType.Custom))
        {
            var cell = Instantiate("Gallery/AnimationCell", grid.Transform);
            cell.Child("Name")!.Get<Text>()!.Value = type.ToString();
            _cells.Add((cell, type));
        }

        Layouts.Refresh(grid);
        Play();
        Step("play again", Play);
    }

    // On a fresh token each time, since a motion starts from wherever the last one left its element.
    private void Play()
    {
        foreach (var (cell, type) in _cells)
        {
            cell.Child("Token")?.DestroyNow();
            var token = Instantiate("Gallery/AnimationToken", cell.Transform);
            token.Name = "Token";

            var animation = token.Get<ZrUIAnimation>()!;
            animation.ChoseAnimationType = type;
            animation.TargetValue = type == AnimationType.Rotate ? new Vector3(0, 0, 90) : new Vector3(48, 0, 0);
            animation.PlayAnimation();
        }
    }
}
