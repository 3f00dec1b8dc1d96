using Arvenhold.Client.Collection;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

public enum SageBookOptionTag { None, Catalog, Chapter, Task, Handbook, Achievebook }

/// <summary>The sage book, laid over the story's page: a frame with tabs round the book's own pages.</summary>
public sealed class PVESageBookCtrl : ZrBaseDialog
{
    private static PVESageBookCtrl? _instance;

    public SceneObject HandBookPage = null!;

    /// <summary>The book is hidden for a while, and comes back with the story's page.</summary>
    public bool IsAutoShow { get; private set; }

    public static PVESageBookCtrl Show()
    {
        if (_instance == null)
        {
            _instance = LogicUtils.AddChild<PVESageBookCtrl>(
                ZrBaseApp.inst!.defaultPanel, PVEMap.DialogTemplates + "PVESageBookUIV001", isSetSizeZero: true)!;
            SageBookHandBookCtrl.Show(_instance.HandBookPage);
        }
        _instance.ResetPageDepth();
        return _instance;
    }

    public static void ReturnPage()
    {
        if (_instance.OrNull() is { IsAutoShow: true } book)
            book.ResetPageDepth();
    }

    public void ClosePage(bool isShowForReturn)
    {
        (IsAutoShow, SceneObject.Active) = (isShowForReturn, false);
        if (isShowForReturn)
            return;
        _instance = null;
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        SceneObject.Destroy();
    }

    public void OnClickClosePage()
    {
        PVEMainScene.GetInstance()?.MapCtrl.RestoreHeadBanner();
        ClosePage(false);
    }

    private void ResetPageDepth()
    {
        (IsAutoShow, SceneObject.Active) = (false, true);
        Transform.SetAsLastSibling();
        if (HeadBannerCtrl.GetInstance() is not { } bar)
            return;
        bar.ShowCommonHeadBanner();
        bar.ShowTitle(LangDicCommon.book.value);
        bar.SetCustomReturn(OnClickClosePage);
    }
}
