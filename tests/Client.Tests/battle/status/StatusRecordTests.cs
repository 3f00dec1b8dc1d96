/*
 * Pins down the text form in which casters and statuses travel between clients, and the checks
 * that guard their creation. The first tests compare exact strings, so a changed field order,
 * rounding or enum number fails here. The last one starts from a valid attack status, changes it
 * and asks the verifier for its verdict.
 */
namespace Arvenhold.Client.Tests;

public sealed class StatusRecordTests : WorldTest
{
    /// <summary>
    /// Builds a new object at each use, so extra values set in one place do not show up in another.
    /// </summary>
    private static NetCasterData Caster => new("p1", "r9", 12);

    [Fact]
    public void A_caster_travels_with_its_extra_values_and_is_copied_without_them()
    {
        var caster = Caster;
        // A string is preceded by its length, and -1 stands for no extra values. With one value
        // the tail becomes 1 for the count, 6 for the key, then length 1 and the text 0.
        Assert.Equal("2^p1^2^r9^12^-1^", caster.Serialize());

        caster.SetCustomData(CasterExtParamType.ForSenderTeam, "0");
        Assert.Equal("2^p1^2^r9^12^1^6^1^0^", caster.Serialize());
        Assert.Null(caster.Copy().GetCustomData(CasterExtParamType.ForSenderTeam));

        caster.SetCustomData(CasterExtParamType.ForRuleSkill, "1.5;0;-2&3001;2");
        Assert.Equal(
            new CasterExtParamForRulSkill(new Vector3(1.5f, 0, -2), 3001, 2), CasterExtParamForRulSkill.Deserialize(caster));
    }

    [Fact]
    public void A_status_travels_in_the_order_that_peers_expect()
    {
        var status = ArmyStatus.CreateAttackStatus(Caster, DamageType.SkillDamage, 12.5f, 80);
        status.globalId = 7;
        status.skillId = 33;
        status.duration = 1.23456f;
        status.everyInterval = 2;
        status.desc = "a^b";
        status.affectType = AffectType.Grow;
        status.buffAnchor = BuffAnchor.Head;
        status.statusExtParam = "0";
        status.SetCustomData(StatusExtParamType.ForBetry, "p2");
        // The 16 is the length of the caster's own text, which is nested whole. The description
        // a^b survives its separator because its length, 3, comes first. The duration 1.23456 is
        // rounded to 1.235.
        const string Text = "7^16^2^p1^2^r9^12^-1^^33^5^12.50^0^80^100^101^0^2^0^0^0^1.235^0^0^1^2^0^3^a^b^3^1^0^1^2^2^p2^";

        Assert.Equal(Text, status.Serialize());
        Assert.Equal(Text, ZrStringBasedSerialize.Deserialize<ArmyStatus>(Text).Serialize());
    }

    [Fact]
    public void An_amount_is_never_negative_and_a_status_never_lacks_its_caster()
    {
        Assert.Equal("0.00", ArmyStatus.CreateRecoverStatus(Caster, -5, 1).affectParam);
        Assert.Null(ArmyStatus.CreateRecoverStatus(null, 5, 1));
        AssertLogged("casterData == null");
    }

    /// <summary>
    /// Null means that the status is accepted; otherwise the text is part of the logged reason. A
    /// duration of 5 passes with an interval of 1 but is refused without one.
    /// </summary>
    public static TheoryData<string?, Action<ArmyStatus>> Configurations => new()
    {
        { null, _ => { } },
        { null, blow => (blow.duration, blow.everyInterval) = (5, 1) },
        { "没有任何影响", blow => blow.attriType = AttributeType.None },
        { "大于了1种", blow => blow.eventType = AffectEventType.Betray },
        { "只有影响了血量", blow => blow.attriType = AttributeType.Strength },
        { "只有永久性技能", blow => blow.duration = 5 },
        { "伤害类型的修改方式", blow => blow.attriChangeType = AttributeChangeType.Add },
        { "恢复类型的修改方式", blow => blow.damageType = DamageType.Recover },
        { "一次性技能的冲突", blow => blow.conflictResolution = AttributeConflictResolution.CoverWithRestoreOld },
    };

    [Theory]
    [MemberData(nameof(Configurations))]
    public void A_mistaken_status_is_refused_with_its_reason(string? reason, Action<ArmyStatus> change)
    {
        var blow = ArmyStatus.CreateAttackStatus(Caster, DamageType.AttackDamage, 10, 80);
        change(blow);

        Assert.Equal(reason == null, ArmyStatusVerifier.VerifyConfig(blow));
        if (reason != null)
            AssertLogged(reason);
    }
}
