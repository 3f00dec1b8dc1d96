namespace Arvenhold.Client.Modes;

/// <summary>One answer in a story dialogue.</summary>
public sealed class StoryLineOptionCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/StoryLineOption";

    /// <summary>Marks an answer that carries the story on.</summary>
    public SceneObject SpecialShow = null!;

    public Text OptionContent = null!;

    private string _eventParam = "";
    private ZrCallBackobject? _clickCallBack;

    public static StoryLineOptionCtrl Show(
        SceneObject parentObj, string btnContent, string eventParam, ZrCallBackobject? clickCallBack, bool isSpecialShow)
    {
        var option = LogicUtils.AddChild<StoryLineOptionCtrl>(parentObj, TemplatePath, isSetSizeZero: true)!;
        option.initUIPage(btnContent, eventParam, clickCallBack, isSpecialShow);
        return option;
    }

    public static StoryLineOptionCtrl Show(
        SceneObject parentObj, DialogOptionInfo optionInfo, ZrCallBackobject? clickCallBack, bool isSpecialShow) =>
        Show(parentObj, optionInfo.OptionContent, optionInfo.OptionClickParam, clickCallBack, isSpecialShow);

    public void initUIPage(string btnContent, string eventParam, ZrCallBackobject? clickCallBack, bool isSpecialShow)
    {
        SpecialShow.Active = isSpecialShow;
        OptionContent.SetText(btnContent);
        _eventParam = eventParam;
        _clickCallBack = clickCallBack;
    }

    private void OnClick() => _clickCallBack?.Invoke(_eventParam);
}
