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
    public void A_troops_mark_keeps_its_ground_when_the_camera_comes_near()
    {
        Fight(new Sparring { Ours = [Footmen] });
        var hint = BattleDragHint.ForLocalHand()!;
        var place = Vector3.Lerp(
            ArmyHelper.GetFriendBoss(CardFaction.Local)!.Position, ArmyHelper.GetEnemyBoss(CardFaction.Local)!.Position, 0.2f);
        AssertAimedAt(place, hint);

        Pilot.Hover(HandPilot.Ground(place.X, place.Z));
        Pilot.Wheel(2);
        Pilot.Wait(1);

        AssertAimedAt(place, hint);
    }

    [Fact]
    public void Who_looks_closely_at_the_enemys_camp_is_shown_the_mark_all_the_same()
    {
        Fight(new Sparring { Ours = [Footmen] });
        var hint = BattleDragHint.ForLocalHand()!;
        var theirs = ArmyHelper.GetEnemyBoss(CardFaction.Local)!.Position;
        Pilot.Hover(HandPilot.Ground(theirs.X, theirs.Z));
        Pilot.Wheel(2);
        Pilot.Wait(1);
        Assert.True(Field.CameraCtrl.GetCameraInScroll());

        hint.Aim(new SceneObject().Transform);

        Assert.False(Field.CameraCtrl.GetCameraInScroll());
    }

    /// <summary>While a card is introduced the battle stands still, and with it the camera's glide.</summary>
    [Fact]
    public void The_field_pulled_aside_comes_back_for_the_mark_even_in_a_pause()
    {
        Fight(new Sparring { Ours = [Footmen] });
        var hint = BattleDragHint.ForLocalHand()!;
        Field.CameraCtrl.InitCameraPos(isSide: false);
        Pilot.Wait(1);
        Pilot.Drag(new Vector2(960, 700), new Vector2(960, 400));
        Pilot.Wait(1);
        Assert.False(Field.CameraCtrl.ShowsOverview);
        Us.View!.PaustBattleForGudie(true);

        hint.Aim(new SceneObject().Transform);

        Assert.True(Field.CameraCtrl.ShowsOverview);
    }

    [Theory]
    [InlineData("plays")]
    [InlineData("exits")]
    [InlineData("gives up")]
    public void A_drawn_card_brings_its_hint_and_the_battle_waits_until_the_player(string does)
    {
        BeginLesson();
        Assert.False(Guides.IsInGuide);
        Pilot.Until("the hint", () => Guides.IsInGuide && Us.View!.IsInPause);
        Assert.Equal($"{Archers};", Cookie.GetPrivate("GuidedCards"));

        // One that is dropped where it may not go is no card played.
        var theirs = ArmyHelper.GetEnemyBoss(CardFaction.Local)!.Position;
        Pilot.Drag(Pilot.Reach(BattleDragHint.ForLocalHand()!.Card.SceneObject), HandPilot.Ground(theirs.X, theirs.Z));
        World.RunSeconds(0.5);
        Assert.True(Guides.IsInGuide && Us.View!.IsInPause);

        if (does == "plays")
            Pilot.Obey();
        else if (does == "exits")
            Guides.Exit();
        else
            Field.OnBattleCompleted(BattleResult.Fail);
        World.RunSeconds(0.5);

        Assert.False(Guides.IsInGuide || Us.View!.IsInPause);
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
