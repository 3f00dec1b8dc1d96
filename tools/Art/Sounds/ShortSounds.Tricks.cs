/*
 * Adds further skill sounds to the same class, in six arrays that Tricks joins and Skills takes in
 * at its end. The entries share the Skill factory and helpers such as Bones, Bubbles, Moan and
 * Creak, and Hooves joins them here. Within an entry, calls run from the inside out, each laying
 * its sounds on the tape that the inner ones have filled. Where InHall is used it comes last, so
 * that it takes in all the layers. Times count in seconds from the start of the tape, so a layer
 * that answers another has to be moved along with it.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Synthesis.Instruments;

namespace Arvenhold.Art.Sounds;

// The sounds of the skills by which each people's second deck plays, in the manner of ShortSounds.Skills.cs.
public static partial class ShortSounds
{
    /// <summary>
    /// Builds the list anew at each read, which costs little, since the entries hold functions and
    /// no samples. A new sound is heard of only if it stands in one of these six arrays. Its name
    /// becomes the path "Skill/" + name, so a name must not occur twice, neither here nor in the
    /// arrays that Skills joins directly: two such entries would be written to one path. The order
    /// of the entries does not touch their random numbers, as each sound's dice are made from its
    /// path.
    /// </summary>
    private static ShortSound[] Tricks =>
        [.. HumanTricks, .. GoldenTricks, .. GhostTricks, .. DemonTricks, .. CraneTricks, .. WildTricks];

    /// <summary>
    /// Patter is given a function and not a finished sound, so each stroke is made anew: in
    /// KillingJoke the five clangs each draw a pitch between 2300 and 2900. Starts have to leave
    /// room for what goes before. In NameAndRank four drums 0.1 apart run from 0.35 to 0.65, and
    /// the knock follows at 0.8. In NewsFromTheRear three creaks of 0.15, 0.2 apart, take 0.55, and
    /// the horn enters at 0.6. FullTilt instead lays its hooves under the horn call, as both begin
    /// with the tape.
    /// </summary>
    private static ShortSound[] HumanTricks =>
    [
        Skill("Bolt", -22, 0.7, (tape, dice) => tape.Lay(Creak(0.2, 40, 70, 600, dice)).Lay(Swish(0.35, 2800, 900, dice), 0.25)),
        Skill("OpenRoad", -24, 1, (tape, dice) => Hooves(tape, 3, 330, dice)),
        Skill("FullTilt", -17, 1.5, (tape, dice) =>
            Hooves(HornCall(tape, [(62, 0.12), (69, 0.12), (74, 0.4)], dice), 4, 220, dice)),
        Skill("Trample", -23, 1.2, (tape, dice) => Patter(tape.Lay(Rumble(1.1, dice), 0, 0.5), 5, 0.2, () => Clang(1100, 0.1, dice))),
        Skill("FallIn", -21, 1, (tape, dice) =>
            Patter(tape, 6, 0.08, () => Drum(196, 0.1, 0.8, dice)).Lay(Clang(740, 0.3, dice), 0.55)),
        Skill("Bond", -25, 1.2, (tape, dice) => Run(tape, Horn, 0, 0.15, [57, 62, 66], dice)),
        Skill("CloseRanks", -25, 0.4, (tape, dice) => Patter(tape, 3, 0.05, () => Knock(300, 0.1, dice))),
        Skill("FastArrow", -25, 0.5, (tape, dice) => tape.Lay(Swish(0.35, 3400, 1500, dice))),
        Skill("Arrow", -22, 0.8, (tape, dice) => tape.Lay(Lute(147, 0.3, 1, dice)).Lay(Glide(0.6, 2400, 1500), 0.05, 0.2)),
        Skill("ToTheColours", -18, 1.7, (tape, dice) =>
            HornCall(tape, [(69, 0.15), (66, 0.15), (69, 0.15), (74, 0.6)], dice).InHall(1, 0.3f)),
        Skill("FlyingColours", -25, 0.9, (tape, dice) => Patter(tape, 4, 0.16, () => Swish(0.14, 500, 250, dice))),
        Skill("RoyalDecree", -19, 1.3, (tape, dice) =>
            Run(tape.Lay(Rustle(0.4, dice)).Lay(Knock(147, 0.2, dice), 0.35, 1.5), Horn, 0.45, 0.12, [69, 74], dice)),
        Skill("WhiteFlag", -19, 2, (tape, dice) => Run(tape, Flute, 0.1, 0.25, [81, 78, 76, 74], dice).InHall(1.2, 0.4f)),
        Skill("Pavise", -25, 0.4, (tape, dice) => tape.Lay(Knock(175, 0.14, dice)).Lay(Creak(0.1, 60, 90, 500, dice), 0.06, 0.4)),
        Skill("CoverTheBows", -23, 0.9, (tape, dice) => Patter(tape, 3, 0.11, () => Knock(150, 0.2, dice)).Lay(Clang(660, 0.3, dice), 0.3, 0.4)),
        Skill("EverybodyPush", -21, 1.3, (tape, dice) =>
            tape.Lay(Creak(1, 12, 26, 330, dice)).Lay(Growl(0.25, 140, 110, dice), 0.1).Lay(Growl(0.3, 150, 115, dice), 0.6)),
        Skill("AllWindows", -23, 1, (tape, dice) => Patter(tape, 5, 0.09, () => Knock(dice.Between(500, 700), 0.06, dice))),
        Skill("HereBoy", -21, 0.9, (tape, dice) =>
            tape.Lay(Glide(0.16, 1500, 2300), 0, 0.4).Lay(Glide(0.2, 2300, 1600), 0.2, 0.4).Lay(Growl(0.12, 330, 220, dice), 0.6)),
        Skill("MyFriend", -19, 1.5, (tape, dice) =>
            tape.Lay(Moan(0.6, 587, 392), 0, 0.3).Lay(Drum(65, 0.4, 1, dice), 0.5).Lay(Growl(0.6, 90, 150, dice), 0.55)),
        Skill("Supper", -23, 1.1, (tape, dice) => Run(Bubbles(tape, 0, 0.6, 7, 500, dice), Lute, 0.1, 0.09, [62, 66, 69], dice)),
        Skill("NameAndRank", -21, 1.1, (tape, dice) =>
            Patter(tape.Lay(Rustle(0.3, dice)), 4, 0.1, () => Drum(196, 0.1, 0.8, dice), at: 0.35).Lay(Knock(110, 0.2, dice), 0.8)),
        Skill("Attention", -25, 0.4, (tape, dice) => Patter(tape, 2, 0.07, () => Knock(260, 0.1, dice))),
        Skill("Drill", -25, 0.4, (tape, dice) => tape.Lay(Swish(0.12, 2000, 700, dice)).Lay(Clang(880, 0.2, dice), 0.06, 0.6)),
        Skill("Giggles", -25, 1, (tape, dice) => Run(tape, Flute, 0, 0.1, [86, 84, 86, 83, 86, 81], dice)),
        Skill("KillingJoke", -20, 1.3, (tape, dice) =>
            Patter(tape.Lay(Drum(147, 0.15, 1, dice)).Lay(Drum(147, 0.15, 1, dice), 0.16), 5, 0.12, () => Clang(dice.Between(2300, 2900), 0.1, dice), at: 0.45)),
        Skill("NewsFromTheRear", -21, 1.4, (tape, dice) =>
            Run(Patter(tape, 3, 0.2, () => Creak(0.15, 30, 50, 450, dice)), Horn, 0.6, 0.12, [74, 69, 74], dice).InHall(1, 0.3f)),
        Skill("SpyGlass", -25, 0.9, (tape, dice) => Patter(tape, 3, 0.12, () => Knock(900, 0.04, dice)).Lay(Glide(0.3, 1200, 1800), 0.4, 0.2)),
        Skill("LastOrders", -19, 1.8, (tape, dice) =>
            Run(tape.Lay(Rustle(0.4, dice)).Lay(Knock(260, 0.25, dice), Warning, 1.5), Horn, 0.7, 0.2, [62, 57], dice).InHall(1.2, 0.4f)),
        Skill("InHisPlace", -17, 1.5, (tape, dice) =>
            Patter(HornCall(tape, [(57, 0.15), (62, 0.5)], dice), 3, 0.14, () => Knock(140, 0.2, dice), 0.5).InHall(1, 0.3f)),
        Skill("ForcedMarch", -17, 1.9, (tape, dice) =>
            Patter(HornCall(tape, [(69, 0.1), (69, 0.1), (74, 0.35)], dice), 12, 0.11, () => Drum(147, 0.1, 0.9, dice), 0.3).InHall(1, 0.3f)),
    ];

    /// <summary>
    /// Several entries lead up to a closing stroke, so a longer lead means a later stroke. In
    /// Polish four swishes of 0.13, 0.14 apart, take 3 * 0.14 + 0.13 = 0.55, and the clang rings at
    /// 0.6. In Judgement a creak of 0.35 is over before Gesture, at 0.4, where knock and bells fall
    /// together. In CrownTax a glide sinks for 0.9, the clang comes at 1, and eight chimes 0.06
    /// apart run from 1.05 to 1.47. The last number in Lay is the loudness; 0.15 keeps that glide
    /// well behind the clang.
    /// </summary>
    private static ShortSound[] GoldenTricks =>
    [
        Skill("Reflection", -25, 0.8, (tape, dice) => Run(tape, Chime, 0, 0.09, [93, 98, 93], dice)),
        Skill("LongRiddle", -22, 1.8, (tape, dice) => Run(tape, Harp, 0.1, 0.14, [81, 77, 76, 73, 70, 69], dice).InHall(1.3, 0.5f)),
        Skill("SecondDawn", -22, 1.2, (tape, dice) =>
            Run(tape.Lay(Glide(0.3, 1400, 2300), 0, 0.3), Chime, 0.2, 0.08, [86, 90, 93], dice)),
        Skill("Sunset", -17, 1.5, (tape, dice) => tape.Lay(Moan(0.6, 2100, 900), 0, 0.3).Lay(Blaze(1.2, dice), 0, 1.5)),
        Skill("Verdict", -25, 0.5, (tape, dice) => Patter(tape, 2, 0.13, () => Knock(420, 0.12, dice))),
        Skill("Curtain", -20, 2.2, (tape, dice) => Chord(tape, SoftStrings, 0, 1.4, [50, 57, 66, 74], dice).InHall(1.5, 0.4f)),
        Skill("Unmoved", -24, 1.1, (tape, dice) => tape.Lay(Bell(Signal.Hz(55), 1, 0.8, dice)).Lay(Rustle(0.5, dice), 0.1, 0.4)),
        Skill("EarlySunrise", -20, 1.5, (tape, dice) =>
            Chord(tape.Lay(Buzz(0.15, 620, 760, dice)).Lay(Buzz(0.5, 900, 700, dice), 0.2), Chime, 0.5, 2, [81, 86, 90], dice)),
        Skill("Weighing", -17, 2.4, (tape, dice) =>
            Chord(tape.Lay(Creak(0.9, 14, 30, 900, dice), 0, 0.5), Bell, 1, 1.2, [62, 69, 77], dice).InHall(1.3, 0.4f)),

        // Those who bear it and pay it back.
        Skill("SlowRefill", -25, 0.4, (tape, dice) => Bubbles(tape, 0, 0.15, 2, 800, dice)),
        Skill("Overflow", -24, 0.8, (tape, dice) => Bubbles(tape.Lay(Swish(0.35, 900, 2600, dice)), 0.1, 0.45, 9, 620, dice)),
        Skill("OnTheRecord", -23, 1.1, (tape, dice) =>
            Patter(tape, 5, 0.11, () => Swish(0.08, 2600, 4200, dice)).Lay(Knock(392, 0.16, dice), 0.62, 1.2)),
        Skill("LongCount", -18, 1.7, (tape, dice) =>
            Patter(tape, 4, 0.06, () => Knock(980, 0.04, dice)).Lay(Bell(Signal.Hz(57), 1.3, 0.9, dice), 0.25)
                .Lay(Drum(73, 0.5, 1, dice), 0.25)),
        Skill("Judgement", -16, 2.2, (tape, dice) => Chord(
            tape.Lay(Creak(0.35, 20, 40, 700, dice), 0, 0.4).Lay(Knock(165, 0.25, dice), Gesture, 1.6), Bell, Gesture, 1.5,
                [50, 57, 62], dice).InHall(1.4, 0.4f)),
        Skill("Overruled", -24, 0.9, (tape, dice) =>
            Patter(tape, 2, 0.16, () => Knock(330, 0.14, dice)).Lay(Clang(1568, 0.5, dice), 0.3, 0.3)),
        Skill("NotOverYet", -16, 2.6, (tape, dice) => Run(
            Chord(tape.Lay(Swell(0.9, 147, 294), 0, 0.2), SoftStrings, 0.2, 1.8, [50, 57, 62, 66], dice), Horn, 0.5, 0.18,
                [62, 69, 74], dice).InHall(1.5, 0.4f)),
        Skill("TheMoreTheBrighter", -25, 1.4, (tape, dice) => Run(tape, Harp, 0.1, 0.06, [62, 66, 69, 74, 78, 81, 86, 90], dice)),
        Skill("NoondayShade", -23, 1.3, (tape, dice) =>
            Chord(tape.Lay(Swish(0.5, 400, 1400, dice), 0, 1.4), Flute, 0.35, 0.8, [69, 76], dice)),
        Skill("WellPlaced", -24, 0.7, (tape, dice) => tape.Lay(Knock(260, 0.25, dice), 0, 1.4).Lay(Rustle(0.45, dice), 0.08, 0.8)),
        Skill("CrownTax", -17, 2.2, (tape, dice) => Run(
            tape.Lay(Glide(0.9, 1900, 900), 0, 0.15).Lay(Clang(740, 0.6, dice), 1), Chime, 1.05, 0.06,
                [88, 93, 90, 97, 93, 100, 95, 102], dice)),
        Skill("Polish", -20, 1.5, (tape, dice) =>
            Patter(tape, 4, 0.14, () => Swish(0.13, 1800, 3200, dice)).Lay(Clang(2093, 0.7, dice), 0.6, 0.4)),
    ];

    /// <summary>
    /// Bones crowds its knocks towards the start, so in HeadStart about half of the 34 fall within
    /// the first 0.39 seconds, and the growl at 1 meets just the last stragglers. Devour goes in
    /// three stages: a growl of 0.4, a glide down from 0.4 to 0.6, and bubbles that start between
    /// 0.7 and 1.1. GraveGoods scatters six clangs from 0.05 to 0.4, then drops knock and rumble
    /// together at 0.7. The five strides of QuickExit have their last beat at 4 * 0.27 + 0.12 =
    /// 1.2; a seventh stride would start past the tape's 1.6.
    /// </summary>
    private static ShortSound[] GhostTricks =>
    [
        Skill("Plague", -25, 1.2, (tape, dice) => Bubbles(tape.Lay(Buzz(1, 210, 240, dice), 0, 0.3), 0, 1, 8, 260, dice)),
        Skill("NotYet", -25, 0.9, (tape, dice) => Patter(tape, 2, 0.22, () => Drum(131, 0.3, 1, dice))),
        Skill("Curse", -24, 1.4, (tape, dice) => tape.Lay(Moan(1.1, 294, 220)).Lay(Rustle(0.8, dice), 0.2, 0.4)),
        Skill("Devour", -18, 1.3, (tape, dice) =>
            Bubbles(tape.Lay(Growl(0.4, 90, 60, dice)).Lay(Glide(0.2, 420, 110), 0.4), 0.7, 0.4, 5, 160, dice)),
        Skill("Tally", -25, 0.25, (tape, dice) => tape.Lay(Knock(1250, 0.05, dice))),
        Skill("Eye", -25, 1.1, (tape, _) => tape.Lay(Swell(0.9, 220, 312))),
        Skill("WideAwake", -18, 1.8, (tape, dice) =>
            Chord(tape.Lay(Moan(1, 440, 880), 0, 0.4), Violas, 0, 1, [45, 51, 57], dice).InHall(1.3, 0.5f)),
        Skill("BlackHole", -20, 1.4, (tape, dice) =>
            tape.Lay(Creak(0.4, 30, 70, 330, dice)).Lay(Whoosh(0.8, 300, 2400, dice), 0.2).Lay(Knock(220, 0.3, dice), 1, 1.5)),
        Skill("DanseMacabre", -18, 1.7, (tape, dice) =>
            Run(Bones(tape, 0, 1.2, 24, dice), Spiccato, 0.1, 0.13, [69, 75, 69, 75, 74, 70, 69], dice)),
        Skill("UnfinishedBusiness", -20, 1.8, (tape, dice) => Run(tape, Bell, 0, 0.22, [57, 60, 63], dice).InHall(1.4, 0.5f)),
        Skill("GoingAround", -22, 0.9, (tape, dice) =>
            Patter(tape, 3, 0.16, () => Growl(0.13, 190, 120, dice), at: 0.02).Lay(Moan(0.4, 500, 330), 0.45, 0.15)),
        Skill("Infectious", -25, 0.3, (tape, dice) => Patter(tape, 2, 0.13, () => Growl(0.1, 210, 140, dice))),
        Skill("OneMore", -25, 0.3, (tape, dice) => tape.Lay(Swish(0.12, 900, 400, dice)).Lay(Knock(120, 0.1, dice), 0.08)),
        Skill("SecondHand", -23, 1.2, (tape, dice) =>
            Bones(Patter(tape, 3, 0.22, () => Swish(0.18, 1600, 500, dice)), 0.65, 0.4, 9, dice)),
        Skill("QuickExit", -18, 1.6, (tape, dice) =>
            Hooves(tape.Lay(Moan(0.7, 392, 784), 0, 0.35), 5, 420, dice).InHall(1, 0.3f)),
        Skill("DistantRelatives", -25, 0.9, (tape, dice) =>
            Bones(Patter(tape, 2, 0.18, () => Knock(150, 0.14, dice)), 0.4, 0.35, 8, dice)),
        Skill("CloseRelatives", -18, 1.5, (tape, dice) =>
            Bones(tape.Lay(Creak(0.6, 14, 50, 170, dice)), 0, 0.55, 26, dice).Lay(Drum(98, 0.6, 1, dice), 0.55, 0.7)),
        Skill("GraveGoods", -14, 1.7, (tape, dice) =>
            Patter(tape, 6, 0.07, () => Clang(dice.Between(1500, 2400), 0.18, dice), at: 0.05).Lay(Knock(180, 0.35, dice), 0.7, 1.6)
                .Lay(Rumble(0.8, dice), 0.7, 0.5)),
        Skill("LastBreath", -20, 1.2, (tape, dice) =>
            tape.Lay(Whoosh(1, 2600, 380, dice), 0, 1.5).Lay(Moan(0.9, 330, 165), 0.1, 0.25)),
        Skill("HeadStart", -18, 1.8, (tape, dice) =>
            Bones(Debris(tape, 0, dice), 0, 1.1, 34, dice).Lay(Growl(0.6, 80, 130, dice), 1)),
        Skill("Tick", -25, 0.2, (tape, dice) => tape.Lay(Knock(1250, 0.03, dice)).Lay(Knock(620, 0.05, dice), 0.01, 0.6)),
        Skill("TimesUp", -16, 2.6, (tape, dice) =>
            Chord(tape.Lay(Knock(620, 0.06, dice)), Bell, 0.08, 2.3, [50, 57], dice).InHall(1.6, 0.4f)),
        Skill("Wake", -20, 2, (tape, dice) =>
            Chord(Patter(tape, 4, 0.13, () => Clang(dice.Between(1900, 2700), 0.2, dice), at: 0.1), Violas, 0.3, 1.4,
                [50, 57, 62, 65], dice).InHall(1.2, 0.4f)),
        Skill("DeathDuties", -20, 1.5, (tape, dice) =>
            Patter(tape.Lay(Knock(220, 0.25, dice), 0, 1.6), 7, 0.08, () => Clang(dice.Between(1700, 2500), 0.16, dice), at: 0.4)),
    ];

    /// <summary>
    /// CleanSlate, at -13, is the loudest here, since levels nearer to zero are louder, and its
    /// layers fill a tape of 3.4: bells at 0, a whoosh from 0.1 to 1, the boom at 1, flames from
    /// 1.1 to 3.1 and debris from 1.5. In Overpressure the rising moan lasts 0.35 but the boom
    /// comes at 0.25, so it breaks in before the moan has ended. In ComeHere two swishes of 0.2,
    /// 0.18 apart, take 0.38, just short of the growl at Gesture. HeadsOrTails alternates two
    /// neighbouring notes from 0.1 to 0.45 and waits until 0.75 for its clang.
    /// </summary>
    private static ShortSound[] DemonTricks =>
    [
        Skill("SpecialDelivery", -16, 1.6, (tape, dice) => Crackle(Debris(Boom(tape, 0, 0.8, dice), 0.2, dice), 10, 0.6, dice)),
        Skill("Beeline", -20, 0.8, (tape, dice) => tape.Lay(Growl(0.2, 150, 110, dice)).Lay(Growl(0.45, 260, 420, dice), 0.25)),
        Skill("HotHooves", -21, 1.5, (tape, dice) => Hooves(tape.Lay(Blaze(1.4, dice), 0, 0.6), 5, 160, dice)),
        Skill("ComeHere", -21, 0.9, (tape, dice) =>
            Patter(tape, 2, 0.18, () => Swish(0.2, 600, 1500, dice)).Lay(Growl(0.35, 100, 75, dice), Gesture)),
        Skill("Rope", -24, 0.7, (tape, dice) => Patter(tape, 9, 0.05, () => Clang(dice.Between(1500, 2300), 0.08, dice))),
        Skill("Breath", -21, 1.1, (tape, dice) => tape.Lay(Glide(0.08, 500, 950), 0, 0.6).Lay(Blaze(0.9, dice), 0.1)),
        Skill("Dowry", -22, 1.4, (tape, dice) => Run(tape, Bell, 0, 0.2, [69, 74, 74, 73], dice)),
        Skill("Road", -23, 2.2, (tape, dice) => Crackle(tape.Lay(Blaze(2, dice)), 22, 2, dice)),
        Skill("Sword", -22, 0.7, (tape, dice) => Patter(tape, 4, 0.11, () => Swish(0.12, 700, 1900, dice))),
        Skill("Applause", -25, 0.5, (tape, dice) => Run(tape, Chime, 0, 0.05, [96, 100, 95], dice)),
        Skill("Instalment", -25, 0.8, (tape, dice) => tape.Lay(Glide(0.09, 350, 800)).Lay(Clang(1976, 0.35, dice), 0.3, 0.6)),
        Skill("Cinder", -24, 0.5, (tape, dice) => tape.Lay(Swish(0.15, 2600, 700, dice)).Lay(Drum(110, 0.25, 1, dice), 0.15)),
        Skill("BetterOffer", -21, 1.6, (tape, dice) =>
            Patter(tape, 8, 0.06, () => Clang(dice.Between(1700, 2600), 0.15, dice), 0.5).Lay(Growl(0.7, 70, 95, dice), Warning)),
        Skill("SecondBarrel", -21, 0.6, (tape, dice) =>
            tape.Lay(Drum(90, 0.2, 1, dice), 0, 1.4).Lay(Swish(0.4, 3200, 500, dice), 0.01)),
        Skill("Downhill", -23, 1.3, (tape, dice) =>
            Patter(tape.Lay(Rumble(1.2, dice), 0, 0.7), 9, 0.11, () => Creak(0.05, 50, 90, 700, dice), 0.5)),
        Skill("PassItOn", -23, 0.9, (tape, dice) =>
            Patter(tape.Lay(Blaze(0.8, dice)), 3, 0.16, () => Swish(0.14, 600, 1800, dice))),
        Skill("Alight", -25, 0.5, (tape, dice) => Crackle(tape.Lay(Swish(0.3, 500, 1500, dice)), 6, 0.4, dice)),
        Skill("Overpressure", -15, 2, (tape, dice) => Debris(
            Boom(tape.Lay(Moan(0.35, 1100, 2400), 0, 0.25), 0.25, 1, dice).Lay(Swish(1.3, 6000, 2500, dice), 0.3, 0.8),
            0.5, dice)),
        Skill("HeadsOrTails", -22, 1.1, (tape, dice) =>
            Run(tape.Lay(Chime(Signal.Hz(93), 0.7, 0.8, dice)), Chime, 0.1, 0.07, [100, 99, 100, 99, 100, 99], dice)
                .Lay(Clang(2349, 0.3, dice), 0.75, 0.5)),
        Skill("Heads", -25, 0.6, (tape, dice) => Run(tape, Chime, 0, 0.08, [86, 90, 93], dice)),
        Skill("Tails", -24, 0.6, (tape, dice) => tape.Lay(Swish(0.25, 1200, 4200, dice)).Lay(Clang(1480, 0.35, dice), 0.12, 0.6)),
        Skill("OnTheHouse", -21, 1.3, (tape, dice) =>
            Patter(tape, 5, 0.08, () => Rustle(0.07, dice)).Lay(Bell(Signal.Hz(88), 0.8, 0.7, dice), 0.5)),
        Skill("Outnumbered", -20, 1.1, (tape, dice) =>
            Patter(tape, 3, 0.13, () => Knock(620, 0.06, dice)).Lay(Growl(0.6, 190, 340, dice), 0.42)),
        Skill("BackTalk", -25, 0.4, (tape, dice) => Patter(tape, 2, 0.12, () => Growl(0.1, 330, 260, dice))),
        Skill("Shell", -18, 1.1, (tape, dice) =>
            tape.Lay(Growl(0.2, 80, 60, dice)).Lay(Drum(52, 0.5, 1, dice), 0.12, 1.6).Lay(Glide(0.7, 1500, 700), 0.3, 0.12)),
        Skill("Spotter", -25, 0.7, (tape, dice) =>
            tape.Lay(Glide(0.12, 900, 1700), 0, 0.5).Lay(Glide(0.2, 1300, 2100), 0.2, 0.5)),
        Skill("FinalReminder", -19, 1.2, (tape, dice) =>
            tape.Lay(Rustle(0.35, dice)).Lay(Drum(82, 0.3, 1, dice), Warning, 1.6).Lay(Knock(210, 0.1, dice), Warning)),
        Skill("CleanSlate", -13, 3.4, (tape, dice) => Debris(
            Boom(Chord(tape, Bell, 0, 1.4, [45, 51], dice).Lay(Whoosh(0.9, 200, 1600, dice), 0.1, 1.2), 1, 1.6, dice), 1.5, dice)
                .Lay(Blaze(2, dice), 1.1, 1.2)),
    ];

    /// <summary>
    /// Teacup depends on its timing: the whoosh runs from 0.1 for 1.9 seconds and the drum falls at
    /// 2, exactly as it ends. In Sitting four swishes of 0.11, 0.13 apart, take 0.5, and the lute
    /// plays at 0.65, 0.75 and 0.85. Peephole glides up from 0.5 to 0.68 and back down from 0.72 to
    /// 0.9, with the same two pitches swapped. SomewhereInHere nests one Patter in another: the
    /// inner lays five knocks, and the outer adds two creaks from 0.1 among them, not after them.
    /// In OneMoreFold the first creak quickens, from 60 to 90, and the second slows, from 80 to 50.
    /// </summary>
    private static ShortSound[] CraneTricks =>
    [
        Skill("RightOfWay", -25, 0.3, (tape, dice) => tape.Lay(Rustle(0.2, dice))),
        Skill("LieLow", -25, 0.8, (tape, dice) => tape.Lay(Swish(0.7, 5000, 3000, dice)).Lay(Rustle(0.5, dice))),
        Skill("Surprise", -21, 0.6, (tape, dice) =>
            tape.Lay(Rustle(0.3, dice)).Lay(Knock(880, 0.08, dice)).Lay(Drum(131, 0.3, 1, dice), 0.1)),
        Skill("Leap", -21, 0.6, (tape, dice) => tape.Lay(Whoosh(0.2, 800, 5000, dice)).Lay(Clang(2093, 0.3, dice), 0.2, 0.4)),
        Skill("Knife", -25, 0.7, (tape, dice) => Patter(tape, 3, 0.14, () => Swish(0.1, 4500, 2200, dice))),
        Skill("Storm", -21, 2.2, (tape, dice) => tape.Lay(Swish(2, 300, 1100, dice), 0, 2).Lay(Moan(1.6, 520, 700), 0.2, 0.08)),
        Skill("DeepBreath", -25, 1.1, (tape, dice) =>
            tape.Lay(Whoosh(0.5, 600, 1300, dice)).Lay(Bell(Signal.Hz(81), 0.6, 0.5, dice), 0.45, 0.4)),
        Skill("GoodAdvice", -25, 1, (tape, dice) => Patter(tape, 6, 0.13, () => Buzz(0.09, dice.Between(300, 420), 280, dice))),
        Skill("Lots", -22, 0.9, (tape, dice) => Bones(tape, 0, 0.5, 14, dice).Lay(Clang(2349, 0.3, dice), 0.5, 0.5)),
        Skill("IllOmen", -25, 0.9, (tape, dice) => Chord(tape, Lute, 0, 0.7, [50, 56], dice)),
        Skill("GoodOmen", -25, 0.9, (tape, dice) => Run(tape, Lute, 0, 0.08, [74, 81], dice)),
        Skill("Bluff", -18, 1, (tape, dice) => tape.Lay(Growl(0.7, 170, 110, dice)).Lay(Rustle(0.7, dice), 0, 0.8)),
        Skill("Refold", -23, 1.1, (tape, dice) =>
            Run(Patter(tape, 3, 0.12, () => Rustle(0.1, dice)), Lute, 0.4, 0.08, [76, 81], dice)),
        Skill("Teacup", -17, 2.4, (tape, dice) =>
            Patter(tape, 3, 0.1, () => Clang(2637, 0.12, dice), 0.3).Lay(Whoosh(1.9, 250, 1800, dice), 0.1, 2)
                .Lay(Drum(65, 0.35, 1, dice), 2)),
        Skill("OneMoreFold", -19, 1.2, (tape, dice) =>
            Patter(tape, 4, 0.11, () => Rustle(0.09, dice)).Lay(Creak(0.15, 60, 90, 480, dice), 0.65)
                .Lay(Creak(0.2, 80, 50, 400, dice), 0.85)),
        Skill("ColdStitch", -25, 0.45, (tape, dice) => tape.Lay(Tap(3200, 0.03, dice)).Lay(Chime(Signal.Hz(100), 0.35, 0.7, dice), 0.03, 0.6)),
        Skill("Sitting", -21, 1.5, (tape, dice) =>
            Run(Patter(tape, 4, 0.13, () => Swish(0.11, 1400, 2800, dice)), Lute, 0.65, 0.1, [69, 74, 78], dice)),
        Skill("StarchAndPress", -19, 1.5, (tape, dice) =>
            Patter(tape.Lay(Drum(98, 0.3, 1, dice), Gesture, 1.4).Lay(Swish(0.7, 6500, 2600, dice), Gesture), 3, 0.1, () => Rustle(0.09, dice), at: 0.95)),
        Skill("SomewhereInHere", -22, 1.2, (tape, dice) =>
            Patter(Patter(tape, 5, 0.09, () => Knock(dice.Between(350, 900), 0.07, dice)), 2, 0.15, () => Creak(0.1, 40, 80, 500, dice), at: 0.1)
                .Lay(Bell(Signal.Hz(86), 0.7, 0.6, dice), 0.5)),
        Skill("Charades", -22, 1.3, (tape, dice) =>
            Patter(tape, 2, 0.18, () => Knock(520, 0.07, dice)).Lay(Glide(0.55, 1250, 480), 0.45, 0.4)),
        Skill("Peephole", -23, 1.1, (tape, dice) =>
            tape.Lay(Creak(0.45, 14, 30, 620, dice)).Lay(Glide(0.18, 900, 1500), 0.5, 0.3).Lay(Glide(0.18, 1500, 900), 0.72, 0.3)),
        Skill("Silhouettes", -25, 0.9, (tape, dice) => Patter(tape, 3, 0.15, () => Rustle(0.12, dice)).Lay(Lute(147, 0.4, 1, dice), 0.4, 0.6)),
        Skill("ShellGame", -19, 1.6, (tape, dice) =>
            Patter(tape, 8, 0.1, () => Knock(dice.Between(650, 950), 0.06, dice)).Lay(Bell(Signal.Hz(81), 0.7, 0.7, dice), 0.9)
                .Lay(Bell(Signal.Hz(88), 0.7, 0.7, dice), 1.05)),
        Skill("YesterdaysNews", -17, 1, (tape, dice) =>
            tape.Lay(Whoosh(0.2, 500, 2600, dice), 0, 1.2).Lay(Drum(120, 0.2, 1, dice), 0.2, 1.6).Lay(Rustle(0.5, dice), 0.22, 1.2)),
    ];

    /// <summary>
    /// Stampede nests two herds on one tape. Both start at 0 and keep the same stride, so their
    /// beats coincide for nine strides, one around 150 hertz and one around 230, and the tenth
    /// belongs to the lower herd alone; its last beat, at 2.55, is well within 3.2. In Bomb a faint
    /// hiss of 1 second burns down before the boom at 1.1. In RudeAwakening a growl of 0.25 is
    /// followed after a short pause by a longer one that rises from 70 to 120. GoldenAcorn plays
    /// its six harp notes, from 0.2 to 0.7, while the wood still creaks.
    /// </summary>
    private static ShortSound[] WildTricks =>
    [
        Skill("Tunnel", -23, 1.1, (tape, dice) => Debris(tape.Lay(Rumble(0.5, dice)), 0.1, dice)),
        Skill("Bomb", -21, 2.4, (tape, dice) => Boom(tape.Lay(Swish(1, 6000, 5000, dice), 0, 0.3), 1.1, 0.6, dice)),
        Skill("Prickles", -25, 0.2, (tape, _) => tape.Lay(Glide(0.06, 2200, 3100))),
        Skill("Stampede", -17, 3.2, (tape, dice) => Hooves(Hooves(tape.Lay(Rumble(3, dice), 0, 1.5), 10, 150, dice), 9, 230, dice)),
        Skill("Seed", -25, 0.4, (tape, dice) => tape.Lay(Glide(0.08, 240, 620)).Lay(Swish(0.25, 1200, 600, dice), 0.05, 0.4)),
        Skill("RudeAwakening", -20, 1.3, (tape, dice) => tape.Lay(Growl(0.25, 55, 50, dice)).Lay(Growl(0.8, 70, 120, dice), 0.35)),
        Skill("FindersKeepers", -23, 0.9, (tape, dice) =>
            Patter(tape, 4, 0.08, () => Buzz(0.05, 1100, 900, dice)).Lay(Clang(2794, 0.35, dice), 0.4, 0.5)),
        Skill("NinthLife", -23, 0.7, (tape, dice) => tape.Lay(Swish(0.55, 3800, 5200, dice)).Lay(Moan(0.4, 900, 700), 0, 0.2)),
        Skill("PoppyDust", -21, 2, (tape, dice) => Run(tape, Chime, 0.1, 0.24, [88, 84, 88, 84, 81], dice).InHall(1.4, 0.5f)),
        Skill("GoldenAcorn", -19, 1.6, (tape, dice) =>
            Run(tape.Lay(Creak(0.9, 20, 60, 260, dice)), Harp, 0.2, 0.1, [55, 62, 67, 71, 74, 79], dice)),
    ];

    /// <summary>A gallop: three beats to a stride.</summary>
    private static Tape Hooves(Tape tape, int strides, double hz, Random dice)
    {
        // The whole-number division gives the stride and the remainder the beat within it: beat 4
        // is the second of stride 1, so it falls at 0.27 + 0.06 = 0.33. The beats thus come at 0,
        // 0.06 and 0.12, then after a gap of 0.15 at 0.27, 0.33 and 0.39; dividing by 3.0 would
        // lose that gap. The last of n strides ends its beats at (n - 1) * 0.27 + 0.12, which the
        // tape must hold. Each knock strays by up to a tenth in pitch, and zero strides lay
        // nothing.
        for (int beat = 0; beat < 3 * strides; beat++)
            tape.Lay(Knock(hz * dice.Between(0.9, 1.1), 0.07, dice), beat / 3 * 0.27 + beat % 3 * 0.06, 0.7);
        // Hands back the tape it was given, so that calls can be nested or followed by InHall.
        return tape;
    }
}
