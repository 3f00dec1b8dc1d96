using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>A battle that is taken up again stands as it was left, on the screen too.</summary>
public sealed class ReturnTests : BattleTest
{
    private const int Footmen = 101, Berserker = 406;

    private static IEnumerable<Vector3> Ruins => Field.Transform.Children
        .Where(part => part.SceneObject.Name == "Ruin(Clone)").Select(ruin => Vector3.Round(ruin.Position)).OrderBy(place => place.X);

    [Fact]
    public void Whoever_comes_back_finds_the_ruins_the_lead_the_figures_and_what_each_unit_has_been_through()
    {
        Fight(new Sparring { Ours = [Footmen, Berserker], Theirs = [Footmen, Berserker] });
        var hero = Put(Us, Berserker, 0, 60)[0];
        foreach (var victim in Put(Them, Footmen, 0, 40))
            Strike(victim, hero, victim.Hp);
        var tower = ArmyManager.inst.GetArmiesByPid(Them.Pid, onlyAlive: true).First(unit => unit.TypeOfArmy == CardType.Tower);
        Strike(tower, hero, tower.Hp);
        Strike(hero, ArmyHelper.GetFriendBoss(Them.Faction)!, hero.MaxHp * 0.3f);
        World.RunSeconds(3);
        var left = Account();
        Assert.Single(Ruins);
        Assert.Contains("\"Kills\":{\"" + hero.PrId, left[0]);

        AllowError("ForceGetLocalPlayer"); // A player asks from the lobby, not from the battle itself.
        ReEnterBattleHelper.RequestIsInBattle((_, _) => { });
        Pilot.Click("\"OK\"");
        RunUntil(() => BattleFieldController.inst is { IsReEnter: true, IsFighting: true });

        Assert.Equal(left, Account());
    }

    private static void Strike(ArmyBaseModel victim, ArmyBaseModel by, float damage) => victim.StatusManager.RequestAddStatus(
        ArmyStatus.CreateAttackStatus(by.ConvertToCasterData(), DamageType.SkillDamage, damage * 2, victim.Hp), true);

    private static string[] Account()
    {
        var hud = BattleFieldUIController.inst!;
        return
        [
            .. new[] { Us, Them }.Select(player => player.GetHoldings()).Select(held => MessageJson.Write(
                new Holdings([], [], []) { Timers = default(TimerReading), Deeds = held.Deeds, Kills = held.Kills, Pasts = held.Pasts }.Write())),
            $"{hud.LocalPlayer!.CampShare} against {hud.OpponentPlayer!.CampShare}",
            string.Join(' ', Ruins),
        ];
    }
}
