/*
 * Shows one mission's title, picture and finished sign, and passes the mission to the owning page
 * when its toggle goes on. Show must fill both private fields before that happens, since the
 * handler reads them.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Collection;

/// <summary>A mission's row in the Chronicle.</summary>
public sealed class TaskInfoItemCtrl : Component
{
    public Text TaskTitle = null!;
    public RawImage TaskIcon = null!;
    public Image CompleteSign = null!;
    public Toggle TaskToggleCtrl = null!;

    private MissionSageBookData _curData = null!;
    private SageBookTaskInfoCtrl _taskInfoCtrl = null!;

    /// <param name="parent">Has the toggle group.</param>
    public static TaskInfoItemCtrl Show(SceneObject parent, SageBookTaskInfoCtrl taskInfoCtrl, MissionSageBookData data)
    {
        var row = SageBook.Make<TaskInfoItemCtrl>(parent, SageBook.Templates + "TaskInfoItem");
        row._curData = data;
        row._taskInfoCtrl = taskInfoCtrl;
        row.TaskTitle.SetText(data.Title);
        row.CompleteSign.Sprite = SageBook.CompleteSign();
        row.CompleteSign.SceneObject.Active = data.IsFinish;
        // A mission without a picture keeps whatever the template shows.
        if (data.Imgage != "")
            ZrResourcesHelper.LoadTextureToRawImage(row.TaskIcon, $"Persons/{data.Imgage}.jpg");
        return row;
    }

    public void OnClickTaskInfoItem(bool isOn)
    {
        // The row that loses the choice reports false. Acting on that could put the old mission
        // back on the page.
        if (isOn)
            _taskInfoCtrl.UpdateNowTaskInfo(_curData);
    }
}
