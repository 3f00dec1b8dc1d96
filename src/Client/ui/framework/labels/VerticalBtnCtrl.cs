namespace Arvenhold.Client.UI;

/// <summary>A button's caption in two forms: lying for English and Persian, upright for the other languages.</summary>
public sealed class VerticalBtnCtrl : Component
{
    public Text CnText = null!;
    public Text EnText = null!;

    public void Show(string str)
    {
        var (shown, hidden) = ZrLanguage.language is ZrLanguage.Language.en or ZrLanguage.Language.fa
            ? (EnText, CnText)
            : (CnText, EnText);
        shown.SceneObject.Active = true;
        hidden.SceneObject.Active = false;
        shown.SetText(str);
    }
}
