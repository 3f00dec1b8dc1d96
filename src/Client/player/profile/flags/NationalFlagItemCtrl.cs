/*
 * Shows one flag with its name and selection mark, and finds the picture for a flag id. The
 * chooser creates items with GetItem and fills them with InitShow; a click reports the id back to
 * it. ShowFlag puts a flag on any image and falls back to the default flag.
 */
namespace Arvenhold.Client.Players;

/// <summary>One flag of the chooser.</summary>
public sealed class NationalFlagItemCtrl : Component
{
    public const int DEFUALT_FLAG_ID = 181;

    public Image Icon = null!;
    public Text Name = null!;
    public SceneObject SelectEff = null!;

    private string _id = "";
    private ZrCallBackString? _selectCallBack;

    /// <summary>A flag without a picture shows the default one.</summary>
    public static Sprite? GetNationalFlag(int flagId)
    {
        // Looks before loading, so an id without a sprite, such as 9999 if there is no NF_9999,
        // loads NF_181.
        bool hasPicture = Assets.Exists<Sprite>(ZrResourcesHelper.GetSpriteContainerPath("NF", $"NF_{flagId}"));
        return ZrResourcesHelper.LoadSpriteFromContainer("NF", $"NF_{(hasPicture ? flagId : DEFUALT_FLAG_ID)}");
    }

    public static NationalFlagItemCtrl GetItem(SceneObject parent) => LogicUtils.AddChild<NationalFlagItemCtrl>(
        parent, PlayerInfoSceneSubPageCtrl.Templates + "NationalFlagItem", isSetSizeZero: true)!;

    public void InitShow(string id, string name, bool isInitSelect, ZrCallBackString? selectCallBack)
    {
        _id = id;
        _selectCallBack = selectCallBack;
        SelectEff.Active = isInitSelect;
        Icon.ShowFlag(id);
        Name.SetText(name);
    }

    public void Click()
    {
        // The callback must come before Select. It clears the mark of the flag chosen until now,
        // which may be this very one, and Select then puts it back.
        _selectCallBack?.Invoke(_id);
        Select();
    }

    public void Select() => SelectEff.Active = true;

    public void Deselect() => SelectEff.Active = false;
}

public static class FlagPictures
{
    public static void ShowFlag(this Image image, string flagId)
    {
        // Text that is not a whole number becomes 181. A number is kept, and GetNationalFlag still
        // checks that it has a picture.
        int id = int.TryParse(flagId, out int number) ? number : NationalFlagItemCtrl.DEFUALT_FLAG_ID;
        image.Sprite = NationalFlagItemCtrl.GetNationalFlag(id);
        image.SceneObject.Active = true;
    }
}
