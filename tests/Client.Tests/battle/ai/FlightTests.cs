using static Arvenhold.Protocol.AttackBallistic;

namespace Arvenhold.Client.Tests;

public sealed class FlightTests : DrillTest
{
    // The target, then one on the way to it, one close beside it, one a little further, and one far off.
    private static readonly Vector2[] Places = [new(0, -40), new(0, -18), new(11, -40), new(24, -36), new(-45, -20)];

    [Theory]
    [InlineData(Melee, "0.2", AttackMode.Single, "0", new[] { 100, 0, 0, 0, 0 })]
    [InlineData(StraightLine, "150", AttackMode.Single, "0", new[] { 100, 0, 0, 0, 0 })]
    [InlineData(StraightLine, "150", AttackMode.Puncture, "3", new[] { 100, 100, 0, 0, 0 })]
    [InlineData(Launch, "130;130", AttackMode.Spotter, "9;50", new[] { 100, 0, 50, 0, 0 })]
    [InlineData(Launch, "60;100", AttackMode.Spotter, "9;50", new[] { 0, 50, 0, 0, 0 })]
    [InlineData(Parabola, "70;160", AttackMode.Spotter, "9;50", new[] { 100, 0, 50, 0, 0 })]
    [InlineData(Trace, "50;30", AttackMode.Single, "0", new[] { 100, 0, 0, 0, 0 })]
    [InlineData(Trace, "150", AttackMode.Recover, "0", new[] { -100, 0, 0, 0, 0 })]
    [InlineData(Cyclotron, "2", AttackMode.Single, "0", new[] { 200, 200, 0, 0, 0 })]
    [InlineData(BounceRange, "130;12", AttackMode.Single, "0", new[] { 100, 0, 100, 100, 0 })]
    [InlineData(BounceTimes, "130;1;30", AttackMode.Single, "0", new[] { 100, 0, 0, 0, 0 })]
    [InlineData(BounceTimes, "130;3;30", AttackMode.Single, "0", new[] { 100, 0, 100, 0, 0 })]
    [InlineData(Laser, "300;1", AttackMode.Single, "0", new[] { 100, 0, 0, 0, 0 })]
    [InlineData(Laser, "20;1", AttackMode.Single, "0", new[] { 0, 0, 0, 0, 0 })]
    [InlineData(Chain, "10;3", AttackMode.Single, "0", new[] { 100, 0, 100, 0, 0 })]
    [InlineData(Chain, "100;2", AttackMode.Single, "0", new[] { 100, 100, 0, 0, 0 })]
    [InlineData(RaySweep, "80;5", AttackMode.Single, "0", new[] { 100, 0, 100, 100, 0 })]
    public void One_shot_hits_whom_its_flight_reaches_and_then_goes(
        AttackBallistic flight, string parameters, AttackMode mode, string modeParameters, int[] damage)
    {
        var enemies = Array.ConvertAll(Places, place => Dummy(Them, place.X, place.Y));
        Array.ForEach(enemies, enemy => Set(enemy, AttributeType.Hp, 500));
        var shooter = Dummy(Us, 0, 0, card =>
        {
            Arm(card, flight, parameters);
            card.ModeOfAttack = mode;
            card.AttackModeParameter = modeParameters;
        });

        var shot = Shoot(shooter, enemies[0]);
        RunUntil(() => !shot.Active, 3);

        Assert.Equal(damage, enemies.Select(enemy => 500 - enemy.Hp));
    }

    [Theory]
    [InlineData("0", 20, 30)]
    [InlineData("0.2", 0, 10)]
    public void A_blow_flashes_at_its_victim_from_the_first_picture_on_unless_it_has_to_wait(string delay, float from, float to)
    {
        var (striker, victim) = (Dummy(Us, 0, 0, card => Arm(card, Melee, delay)), Dummy(Them, 0, -25));

        Assert.InRange(-Shoot(striker, victim).Transform.Position.Z, from, to);
    }

    [Fact]
    public void A_clinging_ray_hits_once_an_attack_from_the_very_edge_of_its_range_until_the_target_leaves()
    {
        var (shooter, enemy) = (Dummy(Us, 0, 0, card => Arm(card, TraceRay, "0")), Dummy(Them, 0, -53));
        var ray = Shoot(shooter, enemy);
        World.RunSeconds(2.5);
        Assert.Equal((700, 2), (enemy.Hp, ray.Get<LineRenderer>()!.PointCount));

        enemy.Position = new Vector3(0, 0, -60);
        World.RunSeconds(1);
        Assert.Equal((700, null), (enemy.Hp, shooter.view.AttackEffectObj));
    }

    [Theory]
    [InlineData(Trace, true)]
    [InlineData(Trace, false)]
    [InlineData(Laser, true)]
    [InlineData(BounceTimes, true)]
    public void A_shot_ends_quietly_when_its_target_or_its_shooter_leaves_the_field(AttackBallistic flight, bool targetLeaves)
    {
        var (shooter, enemy) = (Dummy(Us, 0, 0, card => Arm(card, flight, "40;3;30")), Dummy(Them, 0, -45));
        var shot = Shoot(shooter, enemy);
        World.RunSeconds(0.2);

        (targetLeaves ? enemy : shooter).ctrl.OnSyncForceDestroyArmy();

        RunUntil(() => !shot.Active, 2);
        Assert.Equal(1000, enemy.Hp);
    }

    [Fact]
    public void A_confused_units_chain_leaps_among_its_friends()
    {
        var (friend, other, enemy) = (Dummy(Us, 0, -20), Dummy(Us, 12, -20), Dummy(Them, -12, -20));
        var shooter = Wake(Dummy(Us, 0, 0, card => Arm(card, Chain, "30;5")), AiType.ExAIChaos);

        RunUntil(() => other.Hp < 1000, 2);

        Assert.Equal((900, 1000, 1000), (friend.Hp, enemy.Hp, shooter.Hp));
    }

    [Fact]
    public void A_scenery_volley_comes_down_at_its_target()
    {
        var archer = new SceneObject("Archer").Add<ArcherArrow>();
        archer.arrowTemplate = Assets.Load<Template>("BuildOut/ModelPrefabs/scence/parts/arrow")!;
        archer.Target = new SceneObject();
        archer.Target.Transform.Position = new Vector3(0, 0, 40);

        var inTheAir = SceneObject.FindAll<Arrow>();
        archer.OnFire();
        var arrows = SceneObject.FindAll<Arrow>().Except(inTheAir).ToList();
        World.RunSeconds(1.4);

        Assert.Equal(3, arrows.Count);
        Assert.All(arrows, arrow => Assert.False(arrow.SceneObject.Active));
        Assert.All(arrows, arrow => Assert.InRange(arrow.Transform.Position.Z, 34, 50));
    }

    [Fact]
    public void No_attack_hit_or_status_of_the_cards_names_art_that_does_not_exist()
    {
        var server = typeof(LocalServer.Content).Assembly;
        var paths = server.GetManifestResourceNames()
            .SelectMany(name => new StreamReader(server.GetManifestResourceStream(name)!).ReadToEnd().Split('"'))
            .Where(text => text.Contains("/Effect/Attack/") || text.Contains("/Effect/Hit/") || text.Contains("/Effect/Status/")
                || text.Contains("/Sounds/Weapon/"))
            .ToHashSet();

        Assert.True(paths.Count > 100);
        Assert.All(paths, path => Assert.Equal(Path.GetFileName(path), path.Contains("/Sounds/")
            ? Path.GetFileNameWithoutExtension(ZrResources.Load<Tunora.TnAudioClip>(path + ".asset")?.File?.Path)
            : Path.GetFileNameWithoutExtension(Assets.Load<Template>(path)?.File?.Path)));
    }

    private static void Arm(ArmyCardModel card, AttackBallistic flight, string parameters)
    {
        card.Ballistic = flight;
        card.BallisticParameter = parameters;
        card.AttackRange = 50;
        card.AttackEffect = "BuildOut/Art/Effect/Attack/Beam";
    }

    private static SceneObject Shoot(ArmyBaseModel shooter, ArmyBaseModel target)
    {
        shooter.view.RotateToTargetImmediately(target.Position);
        shooter.AttackTargets = [target];
        return shooter.view.CreateAttackEffect(target)!;
    }
}
