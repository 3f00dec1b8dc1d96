/*
 * Shows one aiming mark at a time and moves it through the gesture handlers, with no real finger
 * involved. Aim makes a trial skill of the wanted type, takes an indicator from the pool and sends
 * it a drag; LetGo ends that drag and forgets the indicator. Build sets _caster before the steps,
 * since the indicators are tied to that unit. The last step leaves the indicators aside and lays
 * squares on the field.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The marks by which a skill is aimed, each dragged toward the friends that it would take.</summary>
public sealed class AimsPage : SkillStage
{
    private const int Stargazer = 106, AimingFinger = 1;

    private ArmyBaseModel _caster = null!;
    private SkillIndicator? _indicator;

    protected override void Build()
    {
        Open([Footmen, Stargazer]);
        (_caster, _) = Muster(Stargazer, Sparring.Us, z: 40);
        Step("a circle", () => Aim(SkillIndicatorType.Circle, 16));
        Step("a point", () => Aim(SkillIndicatorType.Point));
        Step("an arrow", () => Aim(SkillIndicatorType.Arrow, 12));
        Step("a sector", () => Aim(SkillIndicatorType.Sector, 70));
        Step("let go", LetGo);
        Step("squares that are taken or free", ShowAreas);
    }

    private void Aim(SkillIndicatorType type, int size = 0)
    {
        // Ends the drag of the mark before, so that two are not held at once.
        LetGo();
        var skill = TrialSkills.Make("Self=0").Base;
        skill.IndicatorType = type;
        skill.IndicatorParameter = $"{size}";
        var template = Assets.Load<Template>("BuildOut/BattlePrefabs/Indicator/SkillIndicator")!;
        _indicator = ObjectPoolManager.CreatePooled(template, default, Quaternion.Identity).Get<SkillIndicator>()!;
        _indicator.SetIndicator(_caster.SceneObject, skill);
        // The handler takes a point on the screen, so the field position is projected first. The
        // finger number must match the one in LetGo.
        _indicator.HandleBattleFieldGestureBehaviouronFingerDragMove(AimingFinger, OnScreen(new Vector3(8, 0, 12)), default);
    }

    private static Vector2 OnScreen(Vector3 place) => BattleFieldController.inst!.MainCamera!.WorldToScreen(place).XY;

    /// <summary>Green where somebody stands, and nothing elsewhere.</summary>
    private static void ShowAreas()
    {
        // Gives four squares, at x = -24, -8, 8 and 24. Steps of 16 under squares of 15 leave a
        // thin gap.
        for (float x = -24; x <= 24; x += 16)
        {
            var square = Instantiate(
                "BuildOut/BattlePrefabs/Indicator/AreaIndicator", App.inst.defaultAreaIndicatorsPanel.Transform);
            square.Transform.Position = new Vector3(x, 0.2f, 14);
            square.Transform.EulerAngles = new Vector3(90, 0, 0);
            square.Rect!.SizeDelta = new Vector2(15);
            square.Add<AreaIndicatorController>().IsOccupied =
                ArmyHelper.GetFriendInRange(CardFaction.Local, square.Transform.Position, 9, true).Any();
        }
    }

    private void LetGo()
    {
        // There is no indicator before the first Aim or after a second LetGo, and then nothing
        // happens.
        _indicator?.HandleBattleFieldGestureBehaviouronFingerDragEnd(AimingFinger, default);
        _indicator = null;
    }
}
