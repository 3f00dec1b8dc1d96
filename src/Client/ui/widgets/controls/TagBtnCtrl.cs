using Arvenhold.Client.Progress;

namespace Arvenhold.Client.UI;

/// <summary>A tab with an icon, a name and perhaps a badge. It knows no siblings: the owner's callback deselects them.</summary>
public sealed class TagBtnCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Rank/TagBtn";
    private const string NoRedPoint = "0";

    public Image Icon = null!;
    public Text Name = null!;
    public Image BtnImage = null!;
    public SceneObject? BackEff;
    public SceneObject FrontEff = null!;
    public Color SelectedColor, DeselectedColor;
    public Color NameSelectedColor, NameDeselectedColor;
    public Color IconSelectedColor, IconDeselectedColor;
    public SceneObject? RedPointParent;

    private ZrCallBackString? _clickCallBack;

    /// <summary>The owner's key for this tab.</summary>
    public string CurrentType { get; private set; } = "";

    /// <summary>The tab has no size of its own, so the parent needs a grid layout or one that stretches and shares.</summary>
    public static TagBtnCtrl GetTagBtn(SceneObject parent) =>
        LogicUtils.AddChild<TagBtnCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    /// <summary>Calls nothing back, not for the selected tab either. The icon is a sprite of the atlas "RankList".</summary>
    public void Init(
        string type, string typeName, string iconName, bool isSelect, ZrCallBackString? clickCallBack,
        string redPointInfo = NoRedPoint)
    {
        CurrentType = type;
        _clickCallBack = clickCallBack;
        Name.SetText(typeName);
        Icon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("RankList", iconName);
        Icon.Enabled = Icon.Sprite != null;
        ShowLook(isSelect);
        ShowRedPoint(redPointInfo);
    }

    /// <param name="redPointInfo">"0" for no badge, else its show type and info type as numbers, such as "1_3".</param>
    public void ShowRedPoint(string redPointInfo)
    {
        if (redPointInfo == NoRedPoint || RedPointParent == null)
            return;
        if (redPointInfo.Split('_') is not [var first, var second]
            || !int.TryParse(first, out int showType) || !int.TryParse(second, out int infoType))
        {
            Log.Warning($"The tab \"{CurrentType}\" cannot show the badge \"{redPointInfo}\".");
            return;
        }

        // The badge registers as soon as it is enabled, so it learns its kind while it is hidden.
        RedPointParent.Active = false;
        if (LogicUtils.AddChild<RedPointCtrl>(RedPointParent, RedPointCtrl.TemplatePath) is { } badge)
        {
            badge.ShowType = (RedPointType)showType;
            badge.InfoType = (RedPointinfoType)infoType;
        }
        RedPointParent.Active = true;
    }

    /// <summary>The click's handler; owners also select a tab with it.</summary>
    public void OnClick()
    {
        ShowLook(isSelected: true);
        _clickCallBack?.Invoke(CurrentType);
        RedPointParent.OrNull()?.Active = false;
    }

    public void Deselect() => ShowLook(isSelected: false);

    private void ShowLook(bool isSelected)
    {
        BtnImage.Color = isSelected ? SelectedColor : DeselectedColor;
        Name.Color = isSelected ? NameSelectedColor : NameDeselectedColor;
        Icon.Color = isSelected ? IconSelectedColor : IconDeselectedColor;
        FrontEff.Active = isSelected;
    }
}
