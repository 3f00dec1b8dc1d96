using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>Lies in a battle's scene: builds the field, and clears away what a battle leaves in longer-lived services.</summary>
public sealed class InitBattle : Component
{
    protected override void OnStart() => StartTask(BuildField());

    protected override void OnDestroyed()
    {
        if (World.Current.IsEnding)
            return;
        BattleTimeScaleManager.inst.Init();
        BattleFieldController.SetRenderQuality(isRecover: true);
        ObjectPoolManager.DestroyAll();
        ZrResources.ClearCache(true);
    }

    private static IEnumerator BuildField()
    {
        yield return null;
        LogicUtils.AddSceneObjectChild(null, "BuildOut/BattlePrefabs/BattleField", goName: "BattleField");
        App.inst.defaultCamera.Clear = CameraClear.DepthOnly;
    }
}
