/*
 * Shows one selectable face, created from a template by GetFaceItem and tied to an id and a
 * callback by Init. A click reports the id to the owner, which unmarks the previously chosen face
 * through OnDeselect.
 */
namespace Arvenhold.Client.Account;

/// <summary>One face to choose from.</summary>
public sealed class CreateCharacterSceneFaceItemCtrl : Component
{
    public RawImage Face = null!;

    /// <summary>Shown while the face is chosen.</summary>
    public List<SceneObject> SelectEff = [];

    private int _currentId;
    private ZrCallBackInt? _clickCallBack;

    public static CreateCharacterSceneFaceItemCtrl GetFaceItem(SceneObject parent) =>
        LogicUtils.AddChild<CreateCharacterSceneFaceItemCtrl>(
            parent, "BuildOut/SceneTemplates/CreateCharacter/FaceItem.template", isSetSizeZero: true)!;

    public void Init(int faceId, ZrCallBackInt clickCallBack)
    {
        _currentId = faceId;
        _clickCallBack = clickCallBack;
        SceneObject.Name = $"Face{faceId}";
        ZrResourcesHelper.LoadTextureToRawImage(Face, $"ResIcon/Res_128/Face_{faceId}.png");
    }

    public void OnFaceClick()
    {
        // The callback comes first because it may unmark this same item; the other way round,
        // clicking the chosen face again would leave it unmarked.
        _clickCallBack?.Invoke(_currentId);
        SetEff(true);
    }

    public void OnDeselect() => SetEff(false);

    public void SetEff(bool isShow) => SelectEff.ForEach(mark => mark.Active = isShow);
}
