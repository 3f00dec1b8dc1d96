using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>The screen that holds the Chronicle, the book of the story so far.</summary>
public sealed class SageBookReCallSceneCtrl : ZrBaseScene
{
    public SceneObject CatalogContainer = null!;
    public Toggle CatalogBtn = null!;

    public override void OnSceneForwarded() => CatalogBtn.IsOn = true;

    public void OnClickCatalogBtn(bool isOn)
    {
        if (!isOn)
            return;
        LogicUtils.ClearAllOldContents(CatalogContainer.Transform);

        // The tab is the only way back from a chapter, so it must be off by then.
        SageBookCatalogCtrl.Show(CatalogContainer).ChapterOpened += () => CatalogBtn.IsOn = false;
    }
}
