/*
 * Turns experience into levels, saves the player and announces each level reached. RaiseTo works
 * out the missing amount and hands it to Gain, where the record is changed.
 */
namespace Arvenhold.LocalServer;

public sealed record LevelReached(string Pid, int Level);

/// <summary>The one way in which a player gains experience.</summary>
public sealed class Levels(Players players, Progression progression, Events events, TimeProvider time)
{
    /// <summary>Gives just the experience that is lacking, if any is.</summary>
    public void RaiseTo(string pid, int level)
    {
        // With 50 points at level 3, and levels 3 and 4 taking 100 and 200, reaching 5 needs 300 -
        // 50 = 250. An unknown player is passed over.
        if (players.Find(pid) is { } player && player.Level < level)
            Gain(pid, Enumerable.Range(player.Level, level - player.Level).Sum(progression.ExperienceNeeded) - player.Experience);
    }

    /// <summary>Returns what a result page needs to show the bar filling.</summary>
    public MessageMap Gain(string pid, int experience)
    {
        var before = players.Find(pid)!;
        int gained = before.Level < progression.MaxLevel ? experience : 0;
        var (level, rest) = (before.Level, before.Experience + gained);
        for (; level < progression.MaxLevel && rest >= progression.ExperienceNeeded(level); level++)
            rest -= progression.ExperienceNeeded(level);

        // Saved before the events, so that a listener reading the player finds the final level. At
        // the top level leftover experience is dropped.
        players.Save(before with { Level = level, Experience = level < progression.MaxLevel ? rest : 0 });
        // Going from 3 to 5 raises 4, then 5.
        for (int reached = before.Level + 1; reached <= level; reached++)
            events.Raise(new LevelReached(pid, reached));
        return new()
        {
            ["oldExp"] = before.Experience,
            ["addExp"] = gained,
            ["newNextNeed"] = new MessageMap
            {
                ["needExp"] = progression.ExperienceNeeded(level),
                ["maxLv"] = progression.MaxLevel,
                ["levelModifyTime"] = ValueText.Of(time.GetUtcNow().ToUnixTimeMilliseconds()),
            },
        };
    }
}
