/*
 * Runs the dialog with two tabs, one for replays of a stage's wins and one for comments. ShowPage
 * stores the stage and callbacks, builds the tab buttons and clicks the videos tab. Each tab
 * handler deselects the other button, switches the areas through ShowTab and fetches its own data.
 * _showVedios records the open tab, and both tabs make their requests under TabTopic, so the
 * newest one counts.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>How others have won a stage, and what they say about it.</summary>
public sealed partial class StagePassInfoPageCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/StageBattleInfo/StagePassInfoPage";

    /// <summary>A reply for the tab that was left is dropped.</summary>
    private const string TabTopic = "tab";

    public RawImage Bg = null!;
    public SceneObject TagBtnParent = null!, VediosArea = null!, VediosContainer = null!;
    public Text ChapterTitle = null!;

    private TagBtnCtrl _videosTab = null!, _commentsTab = null!;
    private ZrCallBackVoid? _playVideoCallBack;
    private PVESageBookCtrl? _sageBookCtrl;
    private string _stageBattleId = "";
    private bool _showVedios;

    public static StagePassInfoPageCtrl GetInfoDialog() =>
        LogicUtils.AddChild<StagePassInfoPageCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    /// <param name="sageBookCtrl">The book that lies below, which makes way for a replay.</param>
    /// <param name="playVideoCallBack">Runs when a replay is entered.</param>
    public void ShowPage(
        string stageBattleId, string chapterTitle, PVESageBookCtrl? sageBookCtrl, ZrCallBackVoid? playVideoCallBack)
    {
        _stageBattleId = stageBattleId;
        _sageBookCtrl = sageBookCtrl;
        _playVideoCallBack = playVideoCallBack;
        ChapterTitle.SetText(chapterTitle);
        _videosTab = TagBtnCtrl.GetTagBtn(TagBtnParent);
        _commentsTab = TagBtnCtrl.GetTagBtn(TagBtnParent);
        _videosTab.Init("0", LangDicStageBattleInfo.passvdeo.value, "label_vedios", false, OnClickVedios);
        _commentsTab.Init("1", LangDicStageBattleInfo.comments.value, "label_comments", false, OnClickComments);
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        // _showVedios is still false on a new page, so this click passes the check in
        // OnClickVedios and loads the replays. The stage id must be set by then, as the request
        // carries it.
        _videosTab.OnClick();
    }

    public void ClosePage() => SceneObject.Destroy();

    private void OnClickVedios(string type)
    {
        // A click on the open tab does nothing, so its data is not fetched again.
        if (_showVedios)
            return;
        _commentsTab.Deselect();
        ShowTab(isVideos: true);
        GetVedioData();
    }

    private void OnClickComments(string type)
    {
        if (!_showVedios)
            return;
        _videosTab.Deselect();
        ShowTab(isVideos: false);
        GetCommentData();
    }

    private void ShowTab(bool isVideos)
    {
        _showVedios = isVideos;
        VediosArea.Active = isVideos;
        CommentsArea.Active = !isVideos;
    }

    private void GetVedioData() => RpcClient.For(this).Newest(TabTopic).RpcWait(
        StageBattleInfoSceneCtrl.Routes + "on_getStagePassedVedios", new MessageMap { ["stageBattleId"] = _stageBattleId },
        reply =>
        {
            var videos = RecordList.Read(reply, "replay", StageVedioData.Parse);
            if (videos.Count == 0)
                AlertManager.ShowMini(LangDicStageBattleInfo.nopassvdeo.value);
            // Old rows are cleared only once the reply is here, so a failed request leaves them
            // standing.
            LogicUtils.ClearAllOldContents(VediosContainer.Transform, clearImmedatia: true);
            videos.ForEach(video => StagePassInfoItemCtrl.Show(VediosContainer, video, PlayVideoCallBack));
        }, AlertManager.ShowMini);

    /// <summary>
    /// Each replay row gets this method as its callback. The caller's own callback runs first, then
    /// the book closes if one was given.
    /// </summary>
    private void PlayVideoCallBack()
    {
        _playVideoCallBack?.Invoke();
        _sageBookCtrl.OrNull()?.ClosePage(true);
    }
}
