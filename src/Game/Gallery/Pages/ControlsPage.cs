/*
 * Builds one column of controls for each value of ControlLook and then works two controls of the
 * Rest column.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Every control in each of its five looks, side by side.</summary>
public sealed class ControlsPage : GalleryPage
{
    protected override void Build()
    {
        var columns = Show("Gallery/Controls").Child("Columns")!;
        foreach (var look in Enum.GetValues<ControlLook>())
        {
            var column = Instantiate("Gallery/ControlColumn", columns.Transform);
            // The look's name serves as title and as object name; the steps find "Rest/Input" by
            // the latter.
            column.Name = column.Child("Look")!.Get<Text>()!.Value = look.ToString();
            foreach (var control in column.GetAllInChildren<Control>())
            {
                // Rest forces nothing, so its controls are free to change their look when a step
                // uses them, while the other columns stay pinned.
                control.ForcedLook = look == ControlLook.Rest ? null : look;
                control.Interactable = look != ControlLook.Disabled;
            }
        }

        Step("type a name", () => columns.Child("Rest/Input")!.Get<InputField>()!.Value = "Warden");
        Step("open the drop-down", () => columns.Child("Rest/Dropdown")!.Get<Dropdown>()!.Open());
    }
}
