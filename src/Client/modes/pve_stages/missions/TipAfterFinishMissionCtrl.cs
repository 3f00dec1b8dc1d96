/*
 * Shows a closing tip made from one text whose parts are separated by '$'. Each Show builds a new
 * dialog, which stays until OnClickClose; an empty text closes it at once.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>A parting word after a mission.</summary>
public sealed class TipAfterFinishMissionCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/TipAfterFinishMission";

    public RawImage Bg = null!, Icon = null!;
    public Text Title = null!, Content = null!;

    /// <param name="tipParams">"icon$title$content", "title$content" or just the content.</param>
    public static TipAfterFinishMissionCtrl Show(string tipParams)
    {
        var tip = LogicUtils.AddChild<TipAfterFinishMissionCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;
        if (tipParams == "")
            tip.OnClickClose();
        else
            tip.Fill(tipParams.Split('$'));
        return tip;
    }

    public void OnClickClose() => SceneObject.Destroy();

    private void Fill(string[] parts)
    {
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        if (parts.Length > 3)
        {
            Log.Error("tipParams is error");
            return;
        }
        // An empty icon part, as in "$Title$Text", leaves the template's picture.
        if (parts is [not "" and var icon, _, _])
            ZrResourcesHelper.LoadTextureToRawImage(Icon, $"TalkerHead/{icon}.jpg");
        // Counting from the end suits each form: "A$B" gives title A and content B, "I$A$B" gives
        // the same with icon I, and "B" alone leaves the title empty.
        Title.SetText(parts.Length > 1 ? parts[^2] : "");
        Content.SetText(parts[^1]);
    }
}
