/*
 * Shows one language by its name and marks the one in use. Show creates the row and passes it data
 * and panel through init, which must run before any click because both fields start as null.
 */
namespace Arvenhold.Client.Account;

/// <summary>One row of the language list.</summary>
public sealed class LanguageTypeItemCtrl : Component
{
    public Text ShowContent = null!;
    public SceneObject SelectedSign = null!;

    private LanguageTypeData _curData = null!;
    private LanguageChoosePanelCtrl _langChooseCtrl = null!;

    /// <summary>
    /// Compared afresh on each read, whereas the mark is set once in init; a choice closes the
    /// panel, so the mark needs no update.
    /// </summary>
    private bool IsCurrent => _curData.Language == ZrLanguage.language;

    public static LanguageTypeItemCtrl Show(SceneObject parent, LanguageChoosePanelCtrl panel, LanguageTypeData data)
    {
        var row = LogicUtils.AddChild<LanguageTypeItemCtrl>(parent, "BuildOut/SceneTemplates/MultiLanguage/LanguageTypeItem")!;
        row.init(data, panel);
        return row;
    }

    public void OnClickItem()
    {
        // Choosing the language already in use would only rebuild the login screen for nothing.
        if (!IsCurrent)
            _langChooseCtrl.OnChooseLanguage(_curData);
    }

    private void init(LanguageTypeData data, LanguageChoosePanelCtrl panel)
    {
        _curData = data;
        _langChooseCtrl = panel;

        ShowContent.Value = data.ShowContent;
        SelectedSign.Active = IsCurrent;
    }
}
