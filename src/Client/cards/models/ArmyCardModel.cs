/*
 * Holds the data of a card that takes the field: attributes, models, clips, sounds, body, attack
 * and the casting of skills. InitWithData lets the base class read the record, then passes the
 * card's own section to a series of readers, each of which copies one group of keys into fields.
 * ReadSkillActions also needs the skills that belong to the base, and pairs them with three lists
 * from the record. The subclasses inherit all this reading unchanged.
 */
namespace Arvenhold.Client.Cards;

/// <summary>A card that puts something on the field. Where a path or clip is "0", there is none.</summary>
public class ArmyCardModel : CardBaseModel
{
    public CardJob Job;
    public CardSex Sex;
    /// <summary>
    /// Texts start empty and collections start without entries, so a model that has not been filled
    /// yet holds no nulls in them.
    /// </summary>
    public string AttackType = "";
    public string ArmorType = "";
    public float Agile;
    public float AttackRange;
    public float Velocity;
    public float AttackGrow;
    public float HealthPointGrow;
    public float DeployTime;
    public List<int> ShaderConfig = [];
    public float CriticalDamageRatio;
    public float Critical;
    public float Tenacity;
    public float HitRate;
    public float DodgeRate;
    public float Armor;
    public float MagicResist;
    public float ArmorPenetration;
    public float MagicPenetration;

    public string BornEffect = "";
    public string BornSound = "";
    public string ModelRolePath = "";

    /// <summary>Here and in <see cref="MatHorse"/>, '#' stands for the side's colour.</summary>
    public string MatRolePath = "";
    public string ModelWeapon = "";
    public string MatWeapon = "";

    /// <summary>The weapon hangs on the model's child of this name followed by "_Hand".</summary>
    public string WeaponHand = "";
    public string MatHorse = "";
    public string ModelHorse = "";

    public string AnimBuild = "";
    public string AnimBirth = "";
    public string AnimIdle = "";
    public string AnimRun = "";
    public string AnimAttack = "";
    public string AnimDead = "";
    public string AnimRepel = "";
    public string AnimWin = "";
    public string AnimIssue = "";
    public string AnimHorseIssue = "";

    public string SoundBirth = "";
    public string SoundIdle = "";
    public string SoundRun = "";
    public string SoundAttack = "";
    public string SoundDead = "";
    public string SoundRepel = "";
    public string SoundWin = "";

    public string AttackEffect = "";
    public string HitEffect = "";
    public float Scale;
    public float MoveAmendRatio;
    public float ColliderCenter;
    public float ColliderRadius;
    public float ColliderHeight;

    /// <summary>When, in the attack clip, the blow lands.</summary>
    public float AttackReady;
    public AttackBallistic Ballistic;
    public string BallisticParameter = "";
    public AttackMode ModeOfAttack;
    public string AttackModeParameter = "";

    /// <summary>The <see cref="ArmyServices"/> that it can attack.</summary>
    public List<int> AttackTargetService = [];
    public float SightRange;

    // By skill id: the action that casts it, and when in that clip the skill is ready and the casting starts.
    public Dictionary<int, int> SkillActions = [];
    /// <summary>
    /// The three dictionaries are filled side by side in ReadSkillActions. When the lists in the
    /// record are too short, none of them gets an entry, so a lookup must allow for an absent
    /// skill.
    /// </summary>
    public Dictionary<int, float> ActionsReadyTime = [];
    public Dictionary<int, float> ActionsStartTime = [];

    public override void InitWithData(string? prid, MessageMap dicData)
    {
        // Must come first, because CardInfo and Skills, which the steps below read, belong to the
        // base.
        base.InitWithData(prid, dicData);
        var info = CardInfo;
        Job = (CardJob)info.Int("job");
        // The present value is passed as the fallback, so a record without a sex leaves it as it
        // was.
        Sex = (CardSex)info.Int("sex", (int)Sex);
        // The story is a member of the base, but it is taken from the card section here.
        Story = info.Text("story");
        ReadAttributes(info);
        ReadModel(info);
        ReadClips(info);
        ReadSoundsAndEffects(info);
        ReadBody(info);
        ReadAttack(info);
        // Can throw when there are no skills at all. The card then counts as malformed, although
        // the groups above are already filled.
        ReadSkillActions(info);
    }

    private void ReadAttributes(RecordReader info)
    {
        AttackType = info.Text("atk_type");
        ArmorType = info.Text("armor_type");
        Agile = info.Float("agile");
        AttackRange = info.Float("atk_range");
        Velocity = info.Float("velocity");
        // The growth values are set to 0 and the ratio below to 1.5 for each card. They do not
        // come from the record, so a change in the card data does not reach them.
        AttackGrow = HealthPointGrow = 0;
        CriticalDamageRatio = 1.5f;
        Critical = info.Float("critical");
        Tenacity = info.Float("tenacity");
        HitRate = info.Float("hit_rate");
        DodgeRate = info.Float("dodge_rate");
        Armor = info.Float("armor");
        MagicResist = info.Float("magic_resistance");
        ArmorPenetration = info.Float("armor_penetration");
        MagicPenetration = info.Float("magic_penetration");
        // The key is named differently from the field: a search for the deploy time in the card
        // data has to look for "delay_time".
        DeployTime = info.Float("delay_time");
    }

    private void ReadModel(RecordReader info)
    {
        ModelRolePath = info.Text("model_role");
        MatRolePath = info.Text("mat_role");
        ModelWeapon = info.Text("model_weapon");
        MatWeapon = info.Text("mat_weapon");
        WeaponHand = info.Text("weapon_hand");
        ModelHorse = info.Text("model_horse");
        MatHorse = info.Text("mat_horse");
        // The one entry of this group that is a list of whole numbers, not a path or name.
        ShaderConfig = info.IntPieces("shader_config");
    }

    private void ReadClips(RecordReader info)
    {
        AnimBirth = info.Text("anim_birth");
        AnimIdle = info.Text("anim_idle");
        AnimRun = info.Text("anim_run");
        AnimAttack = info.Text("anim_attack");
        AnimDead = info.Text("anim_dead");
        AnimWin = info.Text("anim_win");
        AnimIssue = info.Text("anim_issue");
        // This key lacks the "anim_" prefix that the others in the group carry.
        AnimHorseIssue = info.Text("horse_issue");
        AnimRepel = info.Text("anim_repel");
    }

    private void ReadSoundsAndEffects(RecordReader info)
    {
        // "born_sound" and "birth_sound" are two keys for two fields, BornSound and SoundBirth,
        // and must not be merged.
        BornSound = info.Text("born_sound");
        SoundIdle = info.Text("idle_sound");
        SoundRun = info.Text("run_sound");
        SoundBirth = info.Text("birth_sound");
        SoundAttack = info.Text("atk_sound");
        SoundDead = info.Text("die_sound");
        SoundRepel = info.Text("repel_sound");
        SoundWin = info.Text("win_sound");
        BornEffect = info.Text("born_effect");
        AttackEffect = info.Text("atk_effect");
        HitEffect = info.Text("hit_effect");
    }

    private void ReadBody(RecordReader info)
    {
        Scale = info.Float("scale");
        // The key is in camel case, unlike its neighbours, and has to match the record exactly.
        MoveAmendRatio = info.Float("moveAmend");
        ColliderCenter = info.Float("collider_center");
        ColliderRadius = info.Float("collider_radius");
        ColliderHeight = info.Float("collider_height");
    }

    private void ReadAttack(RecordReader info)
    {
        AttackReady = info.Float("atk_ready");
        // The casts to the enums here and below do not check the number, so a value outside the
        // enum is kept as it is.
        Ballistic = (AttackBallistic)info.Int("ballistic");
        BallisticParameter = info.Text("ballistic_parameter");
        ModeOfAttack = (AttackMode)info.Int("attack_mode");
        AttackModeParameter = info.Text("mode_parameter");
        // Stored as plain numbers, so code that compares them with ArmyServices has to cast.
        AttackTargetService = info.IntPieces("target_service");
        SightRange = info.Float("sight_range");
    }

    /// <summary>The three lists pair with the skills by position.</summary>
    private void ReadSkillActions(RecordReader info)
    {
        string[] actions = info.Pieces("skill_actions");
        string[] starts = info.Pieces("issue_start"), readies = info.Pieces("issue_ready");
        // A null collection means a malformed record and throws, whereas an empty one passes and
        // leaves the loop below with nothing to do.
        var skills = Skills ?? throw new FormatException("\"skillInfo\" is missing");
        // Longer lists are accepted and their surplus is ignored. If one is too short, the error
        // is logged and the card stays usable, but without any skill actions.
        if (actions.Length < skills.Count || starts.Length < skills.Count || readies.Length < skills.Count)
        {
            Log.Error($"卡牌表，技能动作配置错误 ， 个数不对 :{Name} {skills.Count} {actions.Length} {readies.Length} {starts.Length}");
            return;
        }

        // Position follows the order in which Skills lists its keys. With skills 501 and 502,
        // actions 3 and 4 and starts 0.2 and 0.3, skill 502 gets action 4 and start 0.3. A piece
        // that is no number is reported under the name of its key.
        foreach (var (i, id) in skills.Keys.Index())
        {
            SkillActions[id] = RecordReader.ParseInt(actions[i], "skill_actions");
            ActionsStartTime[id] = RecordReader.ParseFloat(starts[i], "issue_start");
            ActionsReadyTime[id] = RecordReader.ParseFloat(readies[i], "issue_ready");
        }
    }
}

/// <summary>
/// Adds no members, only a type of its own that code can test for.
/// </summary>
public sealed class HeroCardModel : ArmyCardModel;

public sealed class CommandCardModel : ArmyCardModel
{
    public int TriggerEvent;
}
