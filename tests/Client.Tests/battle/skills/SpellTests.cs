/*
 * Plays spells and race skills of the real content in a small battle and compares the outcome with
 * literal numbers in the test rows. Most tests set up units, play a card or trigger a crystal's
 * skill, let the world run, and then read life, attributes, statuses or scene objects. How long
 * the world runs is part of each check, since many effects must still hold at one moment and be
 * gone at a later one. The last two tests need no battle and go through the card catalogue and its
 * assets instead.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The spells and race skills of the content, against the numbers in their texts.</summary>
public sealed class SpellTests : SkillTest
{
    /// <summary>
    /// Half of the life is missing, so that healing shows as well as damage. Armour and magic
    /// resistance are zero, so that the full number of a spell arrives.
    /// </summary>
    private const string Tough = "Hp=1000 MaxHp=2000 Strength=40 Armor=0 MagicResist=0 MoveSpeed=20 Agile=1";

    /// <summary>The spell is played on one of each, all with 1000 of 2000 life.</summary>
    [Theory]
    [InlineData(110, 180, 180, 180, 0)]
    [InlineData(210, 1000, 1000, 1000, 0)]
    [InlineData(310, 60, 0, 0, 0)]
    [InlineData(311, 75, 75, 0, 0)]
    [InlineData(410, 560, 560, 0, 0)]
    [InlineData(411, 0, 0, 0, 100)]
    [InlineData(510, 75, 75, 0, 0)]
    [InlineData(610, 0, 0, 0, -210)]
    [InlineData(611, 170, 170, 170, 0)]
    public void A_spell_takes_or_gives_the_life_that_it_says(
        int cardId, int fromFootman, int fromFlyer, int fromBuilding, int fromFriend)
    {
        Truce(cardId);
        // The order matches the expected array below: enemy footman, flyer, building, then our
        // footman. The fifth unit stands 45 away from the spell and must lose nothing in every
        // row.
        ArmyBaseModel[] units =
        [
            Stand(Them, Footmen, 4, 0, Tough), Stand(Them, Owl, -4, 0, Tough), Stand(Them, Watchtower, 0, -8, Tough),
            Stand(Us, Footmen, 0, 6, Tough), Stand(Them, Footmen, 45, 0, Tough),
        ];
        AwaitBirths();

        Put(Us, cardId, 0, 0);
        // Long enough for spells that work in several steps to come to their full sum.
        World.RunSeconds(6.5);

        // A loss is positive and a gain negative: spell 610 is expected at -210 for the friend,
        // which means 1210 life.
        Assert.Equal([fromFootman, fromFlyer, fromBuilding, fromFriend, 0], units.Select(unit => 1000 - unit.Hp));
    }

    [Fact]
    public void A_played_spell_shows_how_far_it_reaches_until_it_is_over()
    {
        const int weighingOfHearts = 220;
        Truce(weighingOfHearts);
        var skill = LogicUtils.GetSkills(CardOf(Us, weighingOfHearts), needClone: false)[0]!.Base;
        Put(Us, weighingOfHearts, 0, 20);

        var ring = Assert.Single(Rings());
        Assert.Equal((0, 20), (ring.Transform.Position.X, ring.Transform.Position.Z));
        // The scale is the ring's diameter, hence twice the radius.
        Assert.Equal(2 * skill.Radius, ring.Transform.WorldScale.X);
        // The ring must still be there 0.1 seconds before the skill's whole time is over. The next
        // 0.3 seconds lead to 0.2 past the end, where it must be gone.
        World.RunSeconds(skill.PreDuration + skill.Duration - 0.1f);
        Assert.Single(Rings());
        World.RunSeconds(0.3);
        Assert.Empty(Rings());

        // Only active objects count, so a ring that is merely switched off is taken as gone.
        static IEnumerable<SceneObject> Rings() => SceneObject.FindAll<MeshRenderer>()
            .Select(part => part.SceneObject).Where(part => part.Active && part.Name.StartsWith("SelectIndicator2"));
    }

    [Theory]
    [InlineData(119, "RoyalDecree")]
    [InlineData(128, "ForcedMarch")]
    [InlineData(219, "EarlySunrise")]
    [InlineData(319, "DanseMacabre")]
    public void A_spell_that_brings_units_or_a_rule_is_seen_and_heard_where_it_was_put(int cardId, string look)
    {
        Truce(cardId);
        Put(Us, cardId, 8, 40);

        // An instantiated template gets "(Clone)" added to its name, so this finds the effect in
        // the scene and not the asset. The sound clip has the same name without that ending.
        Assert.Equal(new Vector3(8, 0, 40), SceneObject.Find(look + "(Clone)")!.Transform.Position);
        Assert.Contains(SceneObject.FindAll<Tunora.TnAudioSource>(), source => source.isPlaying && source.clip!.Name == look);
    }

    [Theory]
    [InlineData(111, "MoveSpeed=27 Agile=1.35", 8)]
    [InlineData(411, "Strength=64", 6)]
    [InlineData(211, "ShieldValue=170", 0)]
    public void A_spell_strengthens_friends_for_as_long_as_it_says(int cardId, string attributes, double seconds)
    {
        Scene(null, cardId);
        // Gives the hero round starting values: a speed of 20 becoming 27 and an Agile of 1
        // becoming 1.35 are both a rise of 35 percent, and a strength of 40 becoming 64 is one of
        // 60 percent.
        Set(Hero, Tough);
        Put(Us, cardId, 0, 0);

        // The effect is read 0.3 seconds after its nominal end, which leaves room for the spell's
        // start, and must have ended half a second later. For 8 seconds that means present at 8.3
        // and gone at 8.8.
        World.RunSeconds(seconds + 0.3);
        Assert.All(Attributes(attributes), wanted => Assert.Equal(wanted.Value, Hero.GetDynamic(wanted.Type), 2));
        Assert.False(Enemy.StatusManager.HaveAnyStatus());
        World.RunSeconds(0.5);
        // Zero seconds in a row stands for a status without an end in this span, so the shield
        // must still be there.
        Assert.Equal(seconds == 0, Hero.StatusManager.HaveAnyStatus());
    }

    [Theory]
    [InlineData(310, AffectMoveType.AffectMoveImprisoned, 3)]
    [InlineData(511, AffectMoveType.AffectMoveFreeze, 4)]
    [InlineData(611, AffectMoveType.AffectMoveDizziness, 2)]
    [InlineData(410, AffectMoveType.AffectMoveKnocked, 1)]
    [InlineData(510, AffectMoveType.AffectMoveKnocked, 1)]
    public void A_spell_holds_or_moves_enemies_for_as_long_as_it_says(int cardId, AffectMoveType move, double seconds)
    {
        Scene(null, cardId);
        Put(Us, cardId, 0, 0);

        // Time is taken from the moment the status reaches the enemy, not from the playing of the
        // card, so a spell's delay does not count.
        RunUntil(() => Enemy.StatusManager.IsInAffectMove(move));
        float start = Clock.Time;
        Assert.False(Hero.view.IsInEffectMove);
        RunUntil(() => !Enemy.view.IsInEffectMove);

        Assert.Equal(seconds, Clock.Time - start, 0.1);
        // A knocked enemy is pushed 50 away, from z = -10 to -60. The other kinds must leave him
        // where he stood.
        Assert.Equal(move == AffectMoveType.AffectMoveKnocked ? -60 : -10, Enemy.Position.Z, 0.1f);
    }

    /// <summary>
    /// Two enemies are in our camp, the nearer the weaker. One of ours has fallen, and our crystal has 1000 life. The
    /// opponent's button is pressed too, and must do nothing.
    /// </summary>
    [Theory]
    [InlineData(CardRace.Terrans, 7, 140, 140, 1000)]
    [InlineData(CardRace.Protoss, 3, 0, 0, 1220)]
    [InlineData(CardRace.Undeads, 5, 160, 0, 1000)]
    [InlineData(CardRace.Undeads, 6, 0, 0, 1015)]
    [InlineData(CardRace.Demons, 1, 0, 380, 1000)]
    [InlineData(CardRace.Demons, 2, 0, 0, 720)]
    [InlineData(CardRace.Thousands, 21, 60, 60, 1000)]
    public void A_race_skill_takes_or_gives_the_life_that_it_says(
        CardRace race, int skillId, int fromNearer, int fromStronger, int crystal)
    {
        Scene(new Sparring { OurRace = race, OurSkill = skillId, TheirRace = CardRace.Terrans, TheirSkill = 4 });
        // Sturdy already holds a strength of 40, and the 99 appended after it has to win for this
        // unit to be the stronger one.
        var (nearer, stronger) = (Stand(Them, Footmen, 0, 90, Sturdy), Born(Them, Footmen, 0, 70, Sturdy + " Strength=99"));
        Set(OurCrystal, "Hp=1000");
        // From zero, whatever cost is there afterwards comes from the skill: skill 2 takes 280
        // life from the crystal and leaves 3 cost.
        Us.SetCurrentCost(0);
        Kill(Friend, Enemy);
        World.RunSeconds(0.1);

        Pilot.Click("RaceSkill_" + skillId);
        Pilot.Click("RaceSkill_4");
        World.RunSeconds(2);

        // The first enemy stays at z = -10, outside our camp, and must lose nothing.
        Assert.Equal((fromNearer, fromStronger, 0, crystal), (Lost(nearer), Lost(stronger), Lost(Enemy), OurCrystal.Hp));
        Assert.Equal(skillId == 6, nearer.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveFear));
        Assert.Equal(skillId == 2 ? 3 : 0, Us.CurrentCostNum);
        // The long wait proves that our button was really used, and the missing summons that the
        // opponent's was not. Skill 4 would have brought guards to his side.
        Assert.Equal((0, true, 0), (OurCrystal.Flag, Us.GetRaceSkillCD() > 30, Summoned(Them).Count));
    }

    [Fact]
    public void Each_sides_guard_steps_out_before_its_crystal()
    {
        Scene(new Sparring { OurSkill = 4, TheirRace = CardRace.Terrans, TheirSkill = 4 });
        OurCrystal.skillHandler.ForceTrigger(4, 1);
        TheirCrystal.skillHandler.ForceTrigger(4, 1);
        World.RunSeconds(1);

        // Three guards appear on each side, mirrored about the middle of the field. Positions are
        // rounded because they need not be whole numbers.
        Assert.Equal(
            [96, 96, 96, -96, -96, -96], Summoned(Us).Concat(Summoned(Them)).Select(unit => MathF.Round(unit.BornPosition.Z)));
    }

    [Fact]
    public void The_dome_and_the_lighter_prices_last_as_long_as_they_say()
    {
        Scene(new Sparring { OurRace = CardRace.Thousands, OurSkill = 8, TheirRace = CardRace.Protoss, TheirSkill = 18 });
        var card = Us.HandCards[0];
        OurCrystal.skillHandler.ForceTrigger(8, 1);
        TheirCrystal.skillHandler.ForceTrigger(18, 1);

        World.RunSeconds(9.5);
        // The hit of 200 comes at 9.5 seconds, when the crystal's protection must still take all
        // of it. At 12.5 seconds both the shield and the lower price have to be over.
        Hit(TheirCrystal, Hero.ConvertToCasterData(), 200, DamageType.SkillDamage);
        Assert.Equal((card.Cost - 1, 0), (Us.GetCardRealCost(card), Lost(TheirCrystal)));

        World.RunSeconds(3);
        Assert.Equal((card.Cost, 0), (Us.GetCardRealCost(card), TheirCrystal.ShieldValue));
    }

    [Fact]
    public void Every_spell_has_a_scroll_for_its_information_screen()
    {
        var spells = new CardCatalogue().All.Where(card => card is { Type: CardType.Skill, IsCollectible: true, IsFoil: false });
        string scrolls = Path.Combine(World.Options.AssetFolder, "BuildOut/Textures/ScrollIcon");

        Assert.All(spells, spell => Assert.True(File.Exists(Path.Combine(scrolls, $"{spell.Id}.png")), $"{spell.Id} has none"));
    }

    [Fact]
    public void Every_skill_has_an_effect_and_a_sound_of_its_own_and_none_is_a_stand_in()
    {
        var raceSkills = new RaceSkills();
        // Takes the skills of collectible cards that are not foils, if they have their own name or
        // belong to a spell card, and adds the race skills of every race.
        var named = new CardCatalogue().All.Where(card => card.IsCollectible && !card.IsFoil)
            .SelectMany(card => card.Skills.Where(skill => skill.HasOwnName || card.Type == CardType.Skill))
            .Concat(Enum.GetValues<CardRace>().SelectMany(raceSkills.Of)).ToList();

        // First throws on an empty sequence, so a skill without an effect or a sound fails here
        // already.
        var looks = named.Select(Read).Select(skill => (Effect: Effects(skill).First(), Sound: Sounds(skill).First())).ToList();

        Assert.Distinct(looks.Select(look => look.Effect));
        Assert.Distinct(looks.Select(look => look.Sound));
        // The parts of race skills join only for this loop: their assets have to load, but they
        // may share them with other skills.
        foreach (var skill in named.Concat(raceSkills.Parts).Select(Read))
        {
            var marks = skill.SkillAffects.SelectMany(affect => affect.suffer_effect_path.Split(';')).Where(IsPath);
            // The loaded object must bear the last part of the path as its name. Checking for null
            // alone would not notice another effect returned in its place.
            Assert.All(Effects(skill).Concat(marks), effect =>
                Assert.Equal(
                    effect.Split('/')[^1], SkillController.LoadEffect(effect)!.Instantiate().Name.Replace("(Clone)", "")));
            Assert.All(Sounds(skill), sound => Assert.NotNull(ZrResources.Load<Tunora.TnAudioClip>(sound + ".asset")));
        }

        // Sends the definition through JSON and back, so the test sees the skill as it is after
        // being read from a message.
        static SkillInfo Read(SkillDefinition skill) => new(MessageJson.Read(MessageJson.Write(skill.Record(Language.en))));

        // A path without a folder, or one that ends in NullEffect, means that nothing is to be
        // shown or played.
        static bool IsPath(string path) => path.Contains('/') && !path.EndsWith("NullEffect");

        static IEnumerable<string> Effects(SkillInfo skill) =>
            ((string[])[skill.Base.sRailEffect, skill.Base.sIssueEffect, skill.Base.sSufferEffect, skill.Base.EarlyWarningEffect])
                .Where(IsPath);

        static IEnumerable<string> Sounds(SkillInfo skill) =>
            ((string[])[skill.Base.sRailSound, skill.Base.sIssueSound, skill.Base.sSufferSound]).Where(IsPath);
    }
}
