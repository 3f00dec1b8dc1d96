/*
 * Fills the preferences with 2000 texts of 1024 characters, about 2 MB, then times a load and
 * repeated saves of one counter. Closing them in between makes the next access read them again.
 */
namespace Arvenhold.Bench;

public sealed class PreferencesBenchmark : Benchmark
{
    public override string Summary => "Changing and saving one value among 2 MB of preferences; it must fit in a frame.";

    protected override void Run()
    {
        for (int i = 0; i < 2000; i++)
            Preferences.SetText($"player#history{i}", new string('x', 1024));
        Preferences.Close();

        Measure("load", 1, () => Preferences.Has("counter"));
        Measure("save", 100, () =>
        {
            Preferences.SetInt("counter", Preferences.GetInt("counter") + 1);
            Preferences.Save();
        });
    }
}
