namespace BattleLogic;

/// <summary>Celebrates a new level. Its light fades after a while; the numbers stay.</summary>
public sealed class LevelUpEffCtrl : Component
{
    public Text LastLevel = null!, NewLevel = null!;
    public Image BG = null!;

    public static LevelUpEffCtrl CreateEff(SceneObject parent) =>
        LogicUtils.AddChild<LevelUpEffCtrl>(parent, "BuildOut/Art/Effect_Q38/ef_ui_shengji.template")!;

    public void ShowLevelUp(int lastLevel, int newLevel)
    {
        LastLevel.SetText(ValueText.Of(lastLevel));
        NewLevel.SetText(ValueText.Of(newLevel));
        BG.TweenAlpha(0, 1).WithDelay(3);
    }
}
