namespace Arvenhold.Client.Players;

/// <summary>The selectable icon of a face, frame, card back or flag; grey while it is not owned.</summary>
public class PlayerNormalResCtrl : UIComponent
{
    public RawImage Icon = null!;

    /// <summary>Marks the selected item.</summary>
    public SceneObject? Frame;

    private ZrCallBackString? _clickCallBack;

    protected PlayerNormalResData Data { get; private set; } = null!;

    public static PlayerNormalResCtrl GetResItem(SceneObject parent, string path) =>
        LogicUtils.AddChild<PlayerNormalResCtrl>(parent, path, isSetSizeZero: true)!;

    /// <param name="clickCallBack">Gets the id, whether or not the item is owned.</param>
    public void Init(PlayerNormalResData data, bool isSelect, ZrCallBackString? clickCallBack)
    {
        Data = data;
        _clickCallBack = clickCallBack;
        ZrResourcesHelper.LoadTextureToRawImage(
            Icon, "BuildOut/Textures/ResIcon/" + data.Path, _ => LogicUtils.SetUI2Gray(Icon.SceneObject, !Data.IsHad));
        if (isSelect)
            OnSelect();
        else
            OnDeselect();
    }

    public void OnSelect() => Frame?.Active = true;

    public void OnDeselect() => Frame?.Active = false;

    public void OnClick() => _clickCallBack?.Invoke(Data.Id);
}
