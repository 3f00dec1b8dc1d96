/*
 * Loads models and a clip through requests while the world is not headless, and runs frames until
 * they are done. The tests compare the results with those of a direct Load, which must give the
 * same instance whether it comes after the request or in the middle of it.
 */
namespace Arvenhold.Engine.Tests;

/// <summary>Where somebody watches, requests are spread over frames, and other threads read for them.</summary>
public sealed class SpreadLoadTests : WorldTest
{
    private const string Pikeman = "BuildOut/ArmyAnimator/auto/pikeman/";

    /// <summary>
    /// Without this the tests would not run in the mode that spreads requests over frames.
    /// </summary>
    protected override bool IsHeadless => false;

    [Fact]
    public void A_model_and_its_clip_arrive_and_a_broken_one_is_none()
    {
        WriteAsset("Broken.glb", "no model");
        AssetRequest[] requests =
        [
            Assets.LoadAsync(Pikeman + "pikeman.prefab", typeof(Template)),
            Assets.LoadAsync("Broken.prefab", typeof(Template)),
            Assets.LoadAsync(Pikeman + "idle.anim", typeof(AnimationClip)),
        ];

        // The broken model must finish its request too, with no asset and a line in the log, or
        // this wait would fail.
        Assert.True(World.RunUntil(() => requests.All(request => request.IsDone)));

        var model = Assert.IsType<Model>(requests[0].Asset);
        Assert.Same(model, Assets.Load<Template>(Pikeman + "pikeman"));
        Assert.Null(requests[1].Asset);
        Assert.Equal(model.GetClip("idle")!.Length, Assert.IsType<AnimationClip>(requests[2].Asset).Length);
        AssertLogged("Broken.glb cannot be read");
    }

    [Fact]
    public void Who_cannot_wait_gets_the_asset_that_is_being_read()
    {
        var request = Assets.LoadAsync(Pikeman + "pikeman.prefab", typeof(Template));
        // One frame lets the request get under way, so the direct Load below meets an asset that
        // is being read.
        World.RunFrames();

        var model = Assets.Load<Template>(Pikeman + "pikeman.prefab");

        World.RunUntil(() => request.IsDone);
        Assert.NotNull(model);
        // A second reading for the direct Load would give two models, and the request would end
        // with another one than the caller already holds.
        Assert.Same(model, request.Asset);
    }
}
