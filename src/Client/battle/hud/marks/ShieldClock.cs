namespace BattleLogic;

/// <summary>On the rim of a crystal's or tower's base, for how many seconds it is still shielded.</summary>
public sealed class ShieldClock : Component
{
    private const string TemplatePath = "BuildOut/BattleTemplates/ShieldClock";

    /// <summary>From the middle towards the viewer.</summary>
    private const float ToRim = 15;

    public Text Seconds = null!;

    private ArmyBaseModel? _structure;

    /// <returns>None without a battle screen.</returns>
    public static ShieldClock? Show(ArmyBaseModel structure)
    {
        if (BattleFieldUIController.inst is not { } screen)
            return null;
        var clock = LogicUtils.AddChild<ShieldClock>(screen.FieldMarks, TemplatePath);
        clock?._structure = structure;
        return clock;
    }

    /// <summary>With the last second it goes.</summary>
    public void Tell(int seconds)
    {
        if (seconds > 0)
            Seconds.SetText(ValueText.Of(seconds));
        else
            SceneObject.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (_structure.OrNull() is not { IsDead: false } structure || BattleFieldController.inst is not { IsFighting: true } field)
            SceneObject.Destroy();
        else
            Transform.Position = BattleSpace.Covering(structure.Position - ToRim * field.MainCamera.Transform.Forward.WithY(0).Normalized);
    }
}
