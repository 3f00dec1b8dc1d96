/*
 * Holds two benchmarks about loading on demand: one times first uses of dictionaries and the
 * shaping of Persian text, the other fills icons with pictures and weighs them before and after
 * the cache is cleared. Order matters in both, as a first use happens once in a process and each
 * memory figure is read against the one before.
 */
namespace Arvenhold.Bench;

public sealed class TextsBenchmark : Benchmark
{
    public override string Summary => "The first use of a dictionary, which blocks a frame, and shaping a Persian sentence.";

    protected override void Run()
    {
        ZrResources.InitHandler();
        // The general start-up cost of texts falls on this first access, which keeps it out of the
        // dictionary figures below.
        Measure("first text of the process", 1, () => _ = ZrLanguageBuiltin.confirm.value);
        Measure("first use of the largest dictionary", 1, () => _ = LangDicCommon.btnConfirm.value);
        Measure("first use of a small dictionary", 1, () => _ = LangDicWelcome.title.value);
        Measure("10,000 look-ups", 1, () =>
        {
            for (var i = 0; i < 10_000; i++)
                _ = LangDicCommon.btnConfirm.value;
        });

        ZrLanguage.language = ZrLanguage.Language.fa;
        var label = new SceneObject("Label").Add<Text>();
        label.Rect.SizeDelta = new Vector2(400, 200);
        label.SceneObject.Add<Client.UI.RtlTextAnchor>();
        // An untimed first layout keeps one-time work, such as loading glyphs, out of the average.
        LayOut();
        Measure("shaping and wrapping a Persian tip", 200, LayOut);

        void LayOut()
        {
            // Emptying the label makes the same tip a change again, and asking for the height
            // forces the layout now, not in a later frame.
            label.Value = "";
            label.SetText(LangDicLoadingTips.tip7);
            _ = label.PreferredHeight;
        }
    }
}

public sealed class IconsBenchmark : Benchmark
{
    private const int Icons = 200;

    public override string Summary => "The longest frame while 200 icons fill, and the memory left after the cache is cleared.";

    protected override void Run()
    {
        ZrResources.InitHandler();
        World.Current.RunFrames(2);
        Report("memory before", LiveMegabytes(), "MB");

        FillIcons();
        Report("memory with the icons cached", LiveMegabytes(), "MB");
        Measure("clearing the cache", 1, () =>
        {
            ZrResources.ClearCache(true);
            World.Current.RunFrames();
        });
        Report("memory after clearing", LiveMegabytes(), "MB");
    }

    private void FillIcons()
    {
        var files = Assets.ListFiles("BuildOut/Textures", "*.png", recursive: true);
        var list = new SceneObject("List");
        var waiting = Icons;
        for (var i = 0; i < Icons; i++)
        {
            var icon = new SceneObject("Icon", list.Transform).Add<RawImage>();
            // The index wraps round, so with 150 files icon 150 shows file 0 again. At least one
            // file must exist, and each callback lowers the count that the loop below waits on.
            ZrResourcesHelper.LoadTextureToRawImage(icon, files[i % files.Count].Path, _ => waiting--);
        }

        var frames = new List<double>();
        while (waiting > 0)
            frames.Add(Milliseconds(() => World.Current.RunFrames()));
        Report("different pictures", Math.Min(files.Count, Icons), "files");
        Report("frames until all are filled", frames.Count, "frames");
        Report("first frame", frames[0], "ms");
        // Needs at least two frames of filling, as Max throws on an empty sequence.
        Report("longest later frame", frames.Skip(1).Max(), "ms");

        // With a window, other threads decode the pictures; here nobody would, and the memory figures would leave them out.
        foreach (var icon in list.GetAllInChildren<RawImage>())
            icon.Texture!.GetPixels();
        // With the icons gone, what the next figure shows is held by the cache.
        list.DestroyNow();
        World.Current.RunFrames(2);
    }
}
