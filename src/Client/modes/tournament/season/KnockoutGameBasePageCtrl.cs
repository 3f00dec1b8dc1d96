namespace Arvenhold.Client.Modes;

/// <summary>A page of the tournament's screen. It is made at its tab's first choice, and loads its data at every one.</summary>
public abstract class KnockoutGameBasePageCtrl : Component
{
    protected ZrCallBackVoid? _callBackVoid;

    /// <summary>The number of its tab.</summary>
    public string Type { get; private set; } = "";

    /// <returns>Null when the template is missing.</returns>
    public static KnockoutGameBasePageCtrl? Show(SceneObject contentAnchor, string type, string path)
    {
        var page = LogicUtils.AddChild<KnockoutGameBasePageCtrl>(contentAnchor, path, isSetSizeZero: true);
        page?.Type = type;
        return page;
    }

    public abstract void GetData(ZrCallBackVoid? callBackVoid);

    /// <param name="type">The tab that was chosen.</param>
    /// <param name="tagBtn">This page's own tab.</param>
    public virtual void SetPageState(string type, TagBtnCtrl tagBtn)
    {
        SceneObject.Active = type == Type;
        if (type != Type)
            tagBtn.Deselect();
    }
}
