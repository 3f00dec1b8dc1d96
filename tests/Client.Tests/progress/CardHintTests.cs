using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class CardHintTests : BattleTest
{
    private const int Footmen = 101, Archers = 102, Queen = 107, Draught = 610, Storm = 3011, Bones = 301;

    private static GuideSystem Guides => GuideSystem.GetInstance();

    [Theory]
    [InlineData(10, Queen)]
    [InlineData(3, Footmen)]
    [InlineData(1, Archers)]
    public void The_hint_takes_the_last_card_that_can_be_paid_or_else_the_first(int energy, int hinted)
    {
        Fight(new Sparring { Ours = [Archers, Archers, Footmen, Queen], Rules = { ["initCostNum"] = energy } });

        Assert.Equal(hinted, BattleDragHint.ForLocalHand()!.Card.Model!.CardId);
    }

    [Fact]
    public void A_healing_card_is_aimed_at_the_wounded()
    {
        Fight(new Sparring { Ours = [Queen, Draught] });
        var wounded = Sparring.Stand(Us, Queen, new Vector3(30, 0, 40));
        Sparring.Stand(Us, Queen, new Vector3(-30, 0, 40));
        Pilot.Wait(3);
        Sparring.Set(wounded, AttributeType.Hp, 100);

        AssertAimedAt(wounded.Position, BattleDragHint.ForLocalHand()!);
    }

    [Fact]
    public void The_lessons_spell_follows_the_enemy_who_is_nearest_to_the_crystal()
    {
        Fight(new Sparring { Ours = [Storm], Theirs = [Bones] });
        var hint = BattleDragHint.ForLocalHand()!;

        foreach (float z in (float[])[-40, -10])
        {
            var enemy = Sparring.Stand(Them, Bones, new Vector3(0, 0, z));
            Pilot.Wait(3);
            AssertAimedAt(enemy.Position, hint);
        }
    }

    [Fact]
    public void A_troops_mark_lies_on_the_own_half()
    {
        Fight(new Sparring { Ours = [Footmen] });
        var mark = new SceneObject().Transform;
        BattleDragHint.ForLocalHand()!.Aim(mark);
        Assert.Equal(new Vector3(-400, 0, 0), mark.LocalPosition);
    }

    [Theory]
    [InlineData("plays")]
    [InlineData("exits")]
    [InlineData("gives up")]
    public void A_drawn_card_brings_its_hint_over_the_running_battle_until_the_player(string does)
    {
        BeginLesson();
        Assert.False(Guides.IsInGuide);
        Pilot.Until("the hint", () => Guides.IsInGuide);
        Assert.False(BattleTimeScaleManager.inst.IsPause);
        Assert.Equal($"{Archers};", Cookie.GetPrivate("GuidedCards"));

        // One that is refused is no card played.
        Us.AddBanCardInfo(CardBanType.CostMore, "0");
        Pilot.Drag(Pilot.Reach(BattleDragHint.ForLocalHand()!.Card.SceneObject), HandPilot.Ground(0, 60));
        World.RunSeconds(0.5);
        Us.RestoreBanCardInfo(CardBanType.CostMore, "0");
        Assert.True(Guides.IsInGuide);

        if (does == "plays")
            Pilot.Obey();
        else if (does == "exits")
            Guides.Exit();
        else
            Field.OnBattleCompleted(BattleResult.Fail);
        World.RunSeconds(0.5);

        Assert.False(Guides.IsInGuide);
        Assert.Equal(does == "plays" ? 1 : 2, Us.HandCards.Count);
        Assert.True(Guides.JudgeIsNeedGuide(GuideSystem.CardHintGuide, 0));
    }

    [Fact]
    public void A_card_that_has_had_its_hint_three_times_comes_without()
    {
        Cookie.SetPrivate("GuidedCards", $"{Archers};{Footmen};{Archers};{Archers};");
        BeginLesson();

        Pilot.Until("the card", () => Us.HandCards.Count == 2);
        Pilot.Wait(1);

        Assert.False(Guides.IsInGuide);
        Assert.True(Us.View!.IsCanShowGuide999(Us.HandCards[0]));
    }

    private void BeginLesson()
    {
        Server.Run(() => Server.Get<Guides>().Give(Me.PlayerID, [Server.Get<Guides>().Find(GuideSystem.CardHintGuide)!]));
        Fight(new Sparring
        {
            Ours = [Footmen, Archers], Rules = { ["is_guide_card"] = "1", ["openingCards"] = 1, ["draw_card_cycle"] = 1 },
        });
    }

    private static void AssertAimedAt(Vector3 place, BattleDragHint hint)
    {
        var mark = new SceneObject().Transform;
        hint.Aim(mark);
        var miss = App.inst.defaultCamera.WorldToScreen(mark.Position).XY - HandPilot.Ground(place.X, place.Z);
        Assert.InRange(miss.Length(), 0, 5);
    }
}
