namespace BattleLogic;

// The effects of the whole battle are loaded here, so that one setting switches them all off.
public sealed partial class SkillController
{
    // It shows nothing, but has the line and the clip events on which the rules hang.
    private const string PlainEffect = "BuildOut/BattlePrefabs/SkillEffect.prefab";

    /// <param name="path">With or without ".prefab". Of several, separated by ";", one is taken by chance.</param>
    public static Template? LoadEffect(string path)
    {
        if (path.Contains(';') && path.Split(';') is var alternatives)
            path = alternatives[Chance.Range(0, alternatives.Length)];
        string file = !BattleSetting.NeedShowEffect ? PlainEffect
            : path.EndsWith(".prefab", StringComparison.Ordinal) ? path
            : path + ".prefab";
        var template = ZrResources.Load<Template>(file);
        if (template == null)
            Log.Error("加载特效失败：" + path);
        return template;
    }

    /// <summary>
    /// A copy from the pool at its natural size, which the caller gives back; null when there is no such effect.
    /// </summary>
    public static SceneObject? TakeEffect(string path, Vector3 position) =>
        LoadEffect(path) is { } template ? Take(template, position) : null;

    /// <summary>Shows an effect for some seconds. With a parent it moves and turns with that, but keeps its size.</summary>
    public static SceneObject? ShowEffect(string path, Vector3 position, float seconds, Transform? parent = null)
    {
        if (TakeEffect(path, position) is not { } effect)
            return null;
        if (parent != null)
        {
            effect.Transform.SetParent(parent);
            effect.Transform.LocalRotation = Quaternion.Identity;
        }

        ObjectPoolManager.DestroyPooled(effect, seconds);
        return effect;
    }

    public static void PlayRailSound(Vector3 position, SkillInfo skillInfo) => PlaySound(skillInfo.Base.sRailSound, position);

    /// <summary>A spell has no caster to be seen on, and one that brings units or a rule has no rail either.</summary>
    private static void ShowSpell(SkillBase skill, Vector3 position)
    {
        if (skill.sIssueEffect != "")
            ShowEffect(skill.sIssueEffect, position, IssueEffectSeconds);
        PlaySound(skill.sIssueSound, position);
    }

    private static void PlaySound(string sound, Vector3 position)
    {
        if (sound != "" && CrowdSounds.TryBegin(sound))
            AudioManager.PlayClip3D(sound + ".asset", position, 1);
    }

    private static SceneObject Take(Template template, Vector3 position)
    {
        var effect = ObjectPoolManager.CreatePooled(template, position, Quaternion.Identity);
        effect.Transform.LocalScale = Vector3.One;
        return effect;
    }
}
