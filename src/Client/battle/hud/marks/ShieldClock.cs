namespace BattleLogic;

/// <summary>On the rim of a crystal's base, for how many seconds its camp is still shielded.</summary>
public sealed class ShieldClock : Component
{
    private const string TemplatePath = "BuildOut/BattleTemplates/ShieldClock";

    /// <summary>From the crystal towards the viewer.</summary>
    private const float ToRim = 15;

    public Text Seconds = null!;

    private ArmyBaseModel? _crystal;

    /// <returns>None without a battle screen.</returns>
    public static ShieldClock? Show(ArmyBaseModel crystal)
    {
        if (BattleFieldUIController.inst is not { } screen)
            return null;
        var clock = LogicUtils.AddChild<ShieldClock>(screen.FieldMarks, TemplatePath);
        clock?._crystal = crystal;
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
        if (_crystal.OrNull() is not { IsDead: false } crystal || BattleFieldController.inst is not { IsFighting: true } field)
            SceneObject.Destroy();
        else
            Transform.Position = BattleSpace.Covering(crystal.Position - ToRim * field.MainCamera.Transform.Forward.WithY(0).Normalized);
    }
}
