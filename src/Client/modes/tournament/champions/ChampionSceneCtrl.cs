/*
 * Puts the champion book into the scene and loads it on start.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

public sealed class ChampionSceneCtrl : ZrBaseScene
{
    protected override void OnStart() => ChampionBookPageCtrl.CreateChampionBook(SceneObject).Init();
}
