/*
 * Checks the marks shown while a skill is aimed. One test builds an indicator from bare images and
 * aims it inside and beyond the skill's range, and the other takes the game's template from the
 * pool three times. Both call SetIndicator first, since it supplies the hero and the skill that
 * the marks are measured by.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class SkillIndicatorTests : SkillTest
{
    /// <summary>The hero stands at z = 10; the skill reaches 60, and its circle has a radius of 15.</summary>
    [Theory]
    [InlineData(SkillIndicatorType.Circle, -20, -20)]
    [InlineData(SkillIndicatorType.Circle, -100, -35)]
    [InlineData(SkillIndicatorType.Point, -100, -50)]
    public void An_aiming_mark_stays_within_the_skills_range(SkillIndicatorType type, float aimedAt, float shownAt)
    {
        Scene();
        var indicator = new SceneObject("Indicator").Add<SkillIndicator>();
        indicator.IndicatorArrow = Shape().Rect;
        indicator.IndicatorCircle = Shape().Rect;
        indicator.IndicatorPoint = Shape().Rect;
        indicator.IndicatorRange = Shape().Rect;
        indicator.IndicatorSector = Shape();
        indicator.SetIndicator(
            Hero.SceneObject, With(TrialSkills.Make(Self), b => (b.IndicatorType, b.IndicatorParameter) = (type, "15")).Base);

        // From z = 10 a reach of 60 ends at -50, where a point aimed at -100 stops. A circle's
        // centre stops 15 earlier, at -35, so that its rim touches the limit.
        indicator.AimAt(new Vector3(0, 0, aimedAt));

        var mark = indicator.FindIndicatorByType(type)!;
        Assert.Equal((true, false), (mark.SceneObject.Active, indicator.IndicatorArrow.SceneObject.Active));
        Assert.Equal(shownAt, mark.Transform.Position.Z, 0.01f);

        Image Shape() => new SceneObject("Shape", indicator.Transform).Add<Image>();
    }

    [Fact]
    public void A_range_is_shown_at_its_size_each_time()
    {
        Scene();
        var template = Assets.Load<Template>("BuildOut/BattlePrefabs/Indicator/SkillIndicator");
        Hero.Transform.LocalScale = new Vector3(8);
        for (int i = 0; i < 3; i++)
        {
            var indicator = ObjectPoolManager.CreatePooled(template)!.Get<SkillIndicator>()!;
            indicator.SetIndicator(Hero.SceneObject, TrialSkills.Make(Self).Base);

            var range = indicator.IndicatorRange;
            // The ring is 120 wide, twice the reach of 60, although the hero is scaled by 8.
            // Repeating this shows that no scale builds up between uses.
            Assert.Equal(120, range.Size.X * range.Transform.WorldScale.X, 0.1f);
            indicator.HandleBattleFieldGestureBehaviouronFingerDragEnd(1, default);
        }
    }
}
