/*
 * Puts a pooled countdown dial flat on the ground at the world's origin. ShowNeutralCD creates it
 * and has Init colour it once, by the team of whoever killed the neutral monsters. The caller
 * keeps the returned component, passes the remaining time to SetRefreshTime, and ends with
 * DestoryThis, which gives the object back to the pool.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The dial on the ground that fills until the neutral monsters return, in the colour of the side that slew them.
/// </summary>
public sealed class BattleNeutralCDCtrl : Component
{
    private const string TemplatePath = "BuildOut/BattleTemplates/BattleNeutralCD.template";

    private static readonly Colors Blue = new(Color.FromBytes(0, 234, 255), Color.FromBytes(0, 192, 255, 168),
        Color.FromBytes(0, 234, 255), Color.FromBytes(4, 255, 241));

    private static readonly Colors Red = new(Color.FromBytes(255, 53, 1), Color.FromBytes(255, 49, 0, 168),
        Color.FromBytes(246, 50, 0, 141), Color.FromBytes(88, 18, 0));

    public Text CD = null!;
    public Image SliderBar = null!, Shading = null!, Groove = null!, Halo = null!;

    public static BattleNeutralCDCtrl ShowNeutralCD()
    {
        var dial = ZrResourcesHelper.LoadAndInstantiate(TemplatePath, pooled: true, logFail: false)!;
        // The parent comes first, because the rotation and scale below are relative to it.
        dial.Transform.SetParent(App.inst.defaultNeutralCDPanel.Transform, keepWorldPlacement: false);
        dial.Transform.Position = new Vector3(0, 0.2f, 0);
        dial.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        dial.Transform.LocalScale = new Vector3(0.2f);
        var countdown = dial.Get<BattleNeutralCDCtrl>()!;
        countdown.Init();
        return countdown;
    }

    public void SetRefreshTime(int value, int totalTime)
    {
        CD.SetText(ZrUtilTime.ConvertToCountTime(value));
        // The value is the time left: 15 of 60 gives 45 / 60, a dial three quarters full. The cast
        // prevents an integer division, and a total of zero or less shows a full dial.
        SliderBar.FillAmount = totalTime > 0 ? (float)(totalTime - value) / totalTime : 1;
        // The 90 degrees keep the dial flat, while the camera's Y angle turns it along with the
        // view.
        if (BattleSpace.FieldCamera is { } camera)
            Transform.LocalEulerAngles = new Vector3(90, camera.Transform.EulerAngles.Y, 0);
    }

    public void DestoryThis() => ObjectPoolManager.DestroyPooled(SceneObject);

    private void Init()
    {
        var players = BattlePlayerManager.inst;
        // With no known killer the colours are left as they are.
        if (BattleFieldController.inst?.NeutralKiller?.Commander is not { } killer)
            return;
        var colors = killer.Team == players.SelfTeam ? Blue : Red;
        SliderBar.Color = colors.Fill;
        Shading.Color = colors.Shading;
        Halo.Color = colors.Halo;
        Groove.Color = colors.Groove;
    }

    private sealed record Colors(Color Fill, Color Shading, Color Halo, Color Groove);
}
