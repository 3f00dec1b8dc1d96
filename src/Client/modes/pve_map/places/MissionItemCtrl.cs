namespace Arvenhold.Client.Modes;

/// <summary>The mark of a story line, or the smuggler, in a location's row of people.</summary>
public sealed class MissionItemCtrl : PersonIconCtrl
{
    public RawImage Icon = null!;
    public Image stateIcon = null!;

    private NPCSimpleInfo _data = null!;
    private ZrCallBackobject? _clickCallBack;

    public string NPCId => _data.NPCId;

    /// <param name="siblingIdx">-1 for the last place.</param>
    public static MissionItemCtrl Show(SceneObject parentObj, NPCSimpleInfo data, int siblingIdx)
    {
        var mark = LogicUtils.AddChild<MissionItemCtrl>(parentObj, "BuildOut/SceneTemplates/PVEScene/MissionItem", siblingIdx)!;
        mark.RefreshIcon(data);
        return mark;
    }

    public void RefreshIcon(NPCSimpleInfo data)
    {
        _data = data;
        ShowPerson(Icon, data.IconName, data.Name);
        ShowEff();
        ShowMark(stateIcon, "UI", isSideStory: data.ChapterId == "0", mark: data.MissionState switch
        {
            StoryLineState.Available => "new",
            StoryLineState.InProgress => "ing",
            StoryLineState.Achieve => "comp",
            _ => null,
        });
    }

    public void ShowEff() => Eff.Active = _data.Type == NPCType.Story;

    public void SetClickCallBack(ZrCallBackobject? callBack) => _clickCallBack = callBack;

    public void Onclick()
    {
        if (_data.Type == NPCType.Station)
            _clickCallBack?.Invoke(null);
        else if (_data.Type == NPCType.Story)
            StoryLineSystem.GetInstance().OnMissionItemClick(_data.EventID);
    }
}
