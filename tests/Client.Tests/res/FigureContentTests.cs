/*
 * Goes through the shipped figure folders and checks that their templates and animation clips fit
 * together. A folder's name is also the name of its prefab and of the part that holds the anchors.
 */
namespace Arvenhold.Client.Tests;

public sealed class FigureContentTests : WorldTest
{
    private const string Folder = "BuildOut/ArmyAnimator/auto";

    private static readonly string[] Clips =
        ["build", "birth", "attack", "idle", "issue", "repel", "move", "dead", "win", "suffer"];

    private static readonly string[] Anchors = ["buff_head", "buff_foot", "hit_anchor", "attak_anchor"];

    [Fact]
    public void Every_figure_has_its_anchors_and_clips_that_move_parts_it_has()
    {
        var names = Directory.GetDirectories(Path.Combine(World.Options.AssetFolder, Folder)).Select(Path.GetFileName).ToList();
        // Assert.All passes on an empty list, so a wrong folder would otherwise go unnoticed.
        Assert.NotEmpty(names);

        Assert.All(names, name =>
        {
            var figure = Assets.Load<Template>($"{Folder}/{name}/{name}.prefab")!.Instantiate(null).Transform;
            Assert.All(Anchors, anchor => Assert.NotNull(figure.Find($"{name}/{anchor}")));
            Assert.All(Clips.Select(clip => Assets.Load<AnimationClip>($"{Folder}/{name}/{clip}.anim")), clip =>
            {
                Assert.NotNull(clip);
                Assert.NotEmpty(clip.Tracks);
                // A track finds its part by path from the figure's root, so a renamed part would
                // leave the clip moving nothing.
                Assert.All(clip.Tracks, track => Assert.NotNull(figure.Find(track.Path)));
            });
        });
    }
}
