/*
 * Writes each entry of ShortSounds.All, with dice made from the sound's own path, so that its
 * random numbers do not depend on its place in the list.
 */
namespace Arvenhold.Art.Sounds;

public sealed class ShortSoundWorkshop : Workshop
{
    public override string Name => "sounds";

    public override string Summary => "the sounds of the interface and of units (needs ffmpeg)";

    public override void Make(AssetFolder assets)
    {
        foreach (var sound in ShortSounds.All)
        {
            assets.WriteSound(sound.Path, sound.Codec, sound.Group, priority: sound.Group == "Effect" ? 128 : 64,
                () => sound.Make(Dice.For(sound.Path)).Levelled(sound.Decibels, stretchSeconds: 0.05));
        }
    }
}
