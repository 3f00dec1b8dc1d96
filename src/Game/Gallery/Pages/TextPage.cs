namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Tags, scripts, alignments, texts that are too long, and what an input field shows while it is edited.</summary>
public sealed class TextPage : GalleryPage
{
    protected override void Build()
    {
        var fitting = Show("Gallery/Text").Child("Fitting")!;

        Step("select a letter", () => fitting.Child("Letter")!.Get<InputField>()!.Focus());
        Step("compose Chinese", () =>
        {
            Pilot.Click(fitting.Child("Field")!);
            Pilot.Press(KeyCode.End);
            Pilot.Type(" 你好");
            InputFeed.Current.Compose("shi'jie");
        });
    }
}
