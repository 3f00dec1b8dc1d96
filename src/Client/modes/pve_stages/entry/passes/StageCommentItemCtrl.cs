/*
 * Draws one comment of a stage and handles its praise button. Show stores the comment in _data and
 * fills the row, with the author part done by the base class. OnClickPraise changes the stored
 * comment when the server answers, and showCount redraws from _data after both.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One comment on a stage. The row is used again for others as the list scrolls.</summary>
public sealed class StageCommentItemCtrl : StageAuthorRow
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/StageCommentItem";
    private const int MostShown = 99;

    public Text Content = null!, PraiseCount = null!;
    public Image Thumb = null!;
    public SceneObject TitleParent = null!;
    public RawImage RankIcon = null!;

    private StageCommentData _data = null!;
    private PlayerTitleCtrl? _title;

    public static StageCommentItemCtrl Create(SceneObject parent) =>
        LogicUtils.AddChild<StageCommentItemCtrl>(parent, TemplatePath)!;

    public void Show(StageCommentData data)
    {
        _data = data;
        ShowAuthor(data.PlayerNickname, data.PlayerFaceId, data.PlayerFaceFrameId, data.PlayeRankLv, data.CommentTime);
        Content.SetText(data.Content);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{data.RankLevelStr}.png");
        PlayerTitleCtrl.ShowTitle(data.TitleData, ref _title, TitleParent);
        showCount();
    }

    public void OnClickPraise()
    {
        // Holds the comment clicked on, because the row may show another by the time the reply
        // comes. The count then goes to the right comment, while showCount draws whichever one the
        // row has now.
        var comment = _data;
        var request = new MessageMap { ["commentId"] = comment.CommentId };
        RpcClient.For(this).Once().RpcWait(StageBattleInfoSceneCtrl.Routes + "on_praiseStageComment", request, reply =>
        {
            comment.State = RecordReader.ParseInt(reply, "state");
            comment.PraiseCount += comment.State == StageCommentData.Praised ? 1 : -1;
            showCount();
        }, AlertManager.ShowMini);
    }

    private void showCount()
    {
        // 99 is still written out; 100 becomes "99+".
        PraiseCount.SetText(_data.PraiseCount > MostShown ? "99+" : ValueText.Of(_data.PraiseCount));
        Thumb.Color = Theme.Color(_data.State == StageCommentData.Praised ? "brass" : "text-second");
    }
}
