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

        LeaveAndComeBack();

        Assert.Equal(left, Account());
    }

    [Fact]
    public void A_spell_that_burns_as_the_battle_is_left_burns_on_when_it_is_taken_up_again()
    {
        const int candle = 311;
        Fight(new Sparring { Ours = [Footmen, candle], Theirs = [Berserker] });
        int bid = Put(Them, Berserker, 0, -30)[0].Bid;
        World.RunSeconds(3);
        var place = Victim().Position;
        Sparring.Set(Victim(), AttributeType.MoveSpeed, 0);
        World.RunSeconds(1);

        int whole = Victim().Hp;
        Put(Us, candle, place.X, place.Z);
        World.RunSeconds(7);
        int left = Victim().Hp;
        Put(Us, candle, place.X, place.Z);
        RunUntil(() => Victim().Hp < left);
        World.RunSeconds(0.3f); // Until the server has heard of it.
        LeaveAndComeBack();
        World.RunSeconds(6);

        Assert.Equal(whole - left, left - Victim().Hp);

        ArmyBaseModel Victim() => ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)!;
    }

    private void LeaveAndComeBack()
    {
        AllowError("ForceGetLocalPlayer"); // A player asks from the lobby, not from the battle itself.
        ReEnterBattleHelper.RequestIsInBattle((_, _) => { });
        Pilot.Click("\"OK\"");
        RunUntil(() => BattleFieldController.inst is { IsReEnter: true, IsFighting: true });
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
