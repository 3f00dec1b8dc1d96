/*
 * Shows the introduction one page per click and then adds the choice dialog. OnStart performs the
 * first OnClick, so the first page appears unasked; once the pages are used up, a click creates
 * the dialog, and _choice keeps further clicks from adding a second.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Two pages that introduce the game to an account without a role, and then the choice page.</summary>
public sealed class WelcomeScene : ZrBaseScene
{
    /// <summary>
    /// Both arrays are indexed by page and need equal lengths; the page count is taken from
    /// _descKey.
    /// </summary>
    private static readonly string[] _descImgName = ["guide_s_1", "guide_s_2"];
    private static readonly string[] _descKey = ["DESC_1", "DESC_2"];

    public RawImage DescImg = null!;
    public Text Desc1 = null!;
    public Text Desc2 = null!;
    public SceneObject StartBtn = null!;
    public SceneObject ContinueTip = null!;
    public SceneObject NameParent = null!;
    public SceneObject TipParent = null!;

    /// <summary>
    /// The page to show next, not the one on screen: it is 1 while page 0 is shown.
    /// </summary>
    private int _currentPageIdx;
    private WelcomeSceneChooseCtrl? _choice;

    public void OnClick()
    {
        if (_currentPageIdx < _descKey.Length)
        {
            Show();
            _currentPageIdx++;
        }
        else if (_choice == null)
        {
            _choice = WelcomeSceneChooseCtrl.GetDialog(SceneObject);
        }
    }

    public void Show()
    {
        // Copied because OnClick raises the field right after this method, while the text callback
        // may run later. Page 0 must keep reading "DESC_11" and "DESC_12".
        var page = _currentPageIdx;
        ZrResourcesHelper.LoadTextureToRawImage(DescImg, $"Guide/{_descImgName[page]}.png");
        if (page == _descKey.Length - 1)
        {
            StartBtn.Active = NameParent.Active = TipParent.Active = true;
            ContinueTip.Active = false;
        }
        LangDicWelcome.Update(() =>
        {
            Desc1.OrNull()?.SetText(LangDicWelcome.GetLoadedString(_descKey[page] + "1"));
            Desc2.OrNull()?.SetText(LangDicWelcome.GetLoadedString(_descKey[page] + "2"));
        });
    }

    protected override void OnStart() => OnClick();
}
