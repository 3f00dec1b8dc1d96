using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class SceneryTests : BattleTest
{
    [Fact]
    public void The_garrisons_gate_shuts_when_the_fight_begins_and_its_arrows_end_in_the_ground()
    {
        new Sparring().Open(Server);
        RunUntil(() => SceneObject.FindAll<CityGateController>().Any());
        var gate = SceneObject.FindAll<CityGateController>().Single().SceneObject.GetInChildren<MeshRenderer>()!;
        World.RunSeconds(1);
        Assert.False(gate.Enabled);
        RunUntil(() => Field.IsFighting);
        Assert.True(gate.Enabled);

        RunUntil(() => Arrows.Count() == 3, 4);
        RunUntil(() => !Arrows.Any(), 1.5);
    }

    private static IEnumerable<Arrow> Arrows => SceneObject.FindAll<Arrow>();
}
