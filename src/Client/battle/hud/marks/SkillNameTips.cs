namespace BattleLogic;

/// <summary>A skill's name that floats up from the field and is gone above a height of 10. For scripts only.</summary>
public sealed class SkillNameTips : Component
{
    private static readonly Vector3 Velocity = new(0, 5, 2);

    /// <summary>Gives the text that stands there the look of a skill's name.</summary>
    public string Name
    {
        set
        {
            var label = SceneObject.Get<TextRenderer>()!;
            label.Value = $"<b>{label.Value}</b>";
            label.Color = Color.FromBytes(250, 190, 20);
        }
    }

    protected override void OnStart() =>
        Transform.LocalEulerAngles = BaseCameraController.IsOldStyle ? new Vector3(-22.5f, 180, 0) : new Vector3(0, 135, 0);

    protected override void OnFixedStep()
    {
        Transform.Position += Velocity * Clock.Step;
        if (Transform.Position.Y > 10)
            SceneObject.Destroy();
    }
}
