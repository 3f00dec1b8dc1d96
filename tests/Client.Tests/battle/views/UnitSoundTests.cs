/*
 * Counts the audio sources that play a given clip at one moment, to check that units acting
 * together make one sound and that it comes from the right place. Units come from Put or Dummy,
 * and a few frames pass before Heard looks, so that the sources have started.
 */
using Arvenhold.Game.Gallery;
using Tunora;

namespace Arvenhold.Client.Tests;

public sealed class UnitSoundTests : UnitViewTest
{
    /// <summary>
    /// Tests isPlaying first, so the clip's name is read only from sources that are playing.
    /// </summary>
    private static List<TnAudioSource> Heard(string clip) =>
        SceneObject.FindAll<TnAudioSource>().FindAll(source => source.isPlaying && source.clip!.Name == clip);

    [Fact]
    public void A_troop_arrives_and_falls_with_the_sound_of_one()
    {
        var troop = Put(Us, Footmen, 0, 30);
        Pilot.Until("the arrival", () => Heard("born").Count > 0);
        World.RunFrames(3);
        Assert.Single(Heard("born"));

        // All must be born before they are struck, so that the deaths fall together and should
        // give a single sound.
        Pilot.Until("their birth", () => troop.All(unit => unit.IsBorn));
        troop.ForEach(unit => Hurt(unit, 99999));
        World.RunFrames(3);
        Assert.Single(Heard("dead"));
    }

    [Fact]
    public void A_troop_that_casts_together_is_heard_once()
    {
        var skill = TrialSkills.Make("Self=0", TrialSkills.Hurt());
        (skill.Base.sIssueEffect, skill.Base.sIssueSound) = ("BuildOut/Art/Effect/Skill/Tally", "BuildOut/Sounds/Skill/Tally");
        foreach (var unit in (ArmyBaseModel[])[Dummy(Us), Dummy(Us, Maren)])
            TrialSkills.Cast(unit, skill);
        World.RunFrames(3);

        Assert.Single(Heard("Tally"));
    }

    [Fact]
    public void A_hit_is_heard_from_where_it_lands_also_when_its_effect_is_a_reused_one()
    {
        var unit = Dummy(Us);
        var place = new Vector3(3, 8, -2);
        for (int shot = 0; shot < 2; shot++)
        {
            unit.view.ShowAttackedEffect("BuildOut/Art/Effect/Hit/Arrow", place);
            World.RunFrames(2);
            Assert.Equal(0, Vector3.Distance(place, Assert.Single(Heard("land_arrow")).position), 1f);
            // Lets the first effect run out, so that the second shot can take it up again; its
            // sound must then still come from the place of the hit.
            World.RunSeconds(3);
        }
    }

    [Theory]
    [InlineData(Aldith, 1)]
    [InlineData(Watchtower, 1)]
    [InlineData(Footmen, 0)]
    public void A_hero_or_building_is_heard_when_it_is_struck_and_a_volley_once(int card, int sounds)
    {
        var unit = Dummy(Us, card);
        var archer = Dummy(Them);
        // Three arrows land without a frame between them, so a hero or a building sounds once and
        // a footman not at all.
        for (int arrow = 0; arrow < 3; arrow++)
            unit.view.OnAttacked(archer.SceneObject, unit.Position);
        World.RunFrames();

        Assert.Equal(sounds, Heard("hit").Count);
    }
}
