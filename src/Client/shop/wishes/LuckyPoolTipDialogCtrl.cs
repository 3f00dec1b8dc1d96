using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>The keeper of the pool, and what she says.</summary>
public sealed class LuckyPoolTipDialogCtrl : Component
{
    private const float ShineSeconds = 2;

    public Text Name = null!;
    public UIRect TipDialogParent = null!;

    private readonly SpeechBubble _tipBox = new();
    private SceneObject? _eff;

    /// <summary>Has her speak on any screen. For scripts only.</summary>
    public static LuckyPoolTipDialogCtrl GetDialog() => LogicUtils.AddChild<LuckyPoolTipDialogCtrl>(
        App.inst.defaultPanel, "BuildOut/SceneTemplates/LuckyPool/LuckyPoolTipDialog.prefab")!;

    /// <summary>She speaks, and shines for a moment.</summary>
    public void Show(string tipInfo)
    {
        ShowOnlyWord(tipInfo);
        StopTasks();
        StartTask(Shine());
    }

    public void ShowOnlyWord(string tipInfo)
    {
        Name.SetText(LangDicLuckyPool.npcname);
        _tipBox.Say(tipInfo, TipDialogParent);
    }

    private IEnumerator Shine()
    {
        (_eff ??= LogicUtils.AddSceneObjectChild(SceneObject, "BuildOut/Art/Effect_Q38/ef_ui_xuyuanjl_01.prefab"))?.Restart();
        yield return Wait.Seconds(ShineSeconds);
        _eff?.Active = false;
    }
}
