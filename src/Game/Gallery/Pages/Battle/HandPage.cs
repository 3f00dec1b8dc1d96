/*
 * Plays one hand through with real pointer moves, on fixed decks and rules. Carry leaves the
 * button down with the card in the air, and the step after it lets go, so such pairs must stay
 * together. The later steps call Draw to take cards from our pile until the hand is full and the
 * pile is empty.
 */
using static Arvenhold.Game.Gallery.HandPilot;

namespace Arvenhold.Game.Gallery;

/// <summary>The hand in a real battle: pointing, carrying, playing, drawing, a burnt card and the bomb.</summary>
public sealed class HandPage : GalleryPage
{
    private static BattlePlayerCtrl Us => Sparring.Us;

    protected override void Build()
    {
        OpenBattle(new Sparring
        {
            Ours = [102, 110, 107, 101, 109, 105, 104, 106, 108, 111],
            Theirs = [401, 526],
            Rules = new()
            {
                ["initCostNum"] = 7, ["costAddedAtPerCycle"] = 0.1, ["isGetBomb"] = "1", ["get_card_rule"] = "1",
                ["card_group_rule"] = "1", ["draw_card_cycle"] = 90, ["wait_time"] = 2,
            },
        });
        Pilot.Wait(2);
        Step("point at a card", () => Pilot.Hover(PointOf(107)));
        Step("carry archers", () => Pilot.Carry(102, Ground(-30, 85)));
        Step("let go", () => Pilot.SetButton(down: false));
        Step("mimes bar the spell for a while", () => Sparring.Put(Sparring.Them, 526, new Vector3(0, 0, -60), Pilot));
        Step("aim it", () =>
        {
            // Gives the bar laid on by card 526 in the step before time to run out before the
            // spell is picked up.
            Pilot.Wait(7);
            // Put close to the point where the spell is aimed, x = 0 against x = 5.
            Sparring.Put(Sparring.Them, 401, new Vector3(0, 0, -40), Pilot);
            Pilot.Carry(110, Ground(5, -40));
        });
        Step("cast it", () => Pilot.SetButton(down: false));
        Step("a card that is too dear", () => Pilot.Play(107, Ground(30, 50)));
        Step("draw", () => Draw(1, 0.2));
        Step("fill the hand, and more, while the skill is read", () =>
        {
            Pilot.Hover(Pilot.Reach($"RaceSkill_{Us.Model.GetRaceSkillInfos()!.ID}"));
            Draw(5, 2.4);
        });
        Step("the last one burns", () => Pilot.Wait(0.4));
        // Counts on the draws above having used up the pile, so their numbers and the size of our
        // deck belong together.
        Step("an empty pile gives a bomb", () => Draw(1, 2.6));
    }

    private void Draw(int count, double seconds)
    {
        // The count may be more than the hand can hold or the pile still has; the steps above rely
        // on both cases.
        Us.GetNextCardsFromStackCards(TypeForGet.RandomForRule, count);
        Pilot.Wait(seconds);
    }
}
