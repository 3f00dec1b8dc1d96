using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>The base of alerts that are made anew for each use.</summary>
public class BaseAlertBoxCtrl : ZrBaseDialog
{
    protected override void OnAwake()
    {
        base.OnAwake();
        SceneObject.GetOrAdd<StaysInFront>();
    }
}
