/*
 * Holds the guide and the running code together: the template comes from the page's first XML
 * block, and the page's C# blocks must occur in the text of this source file. Lantern is the
 * component that the template puts to work, played through by a click and a wait.
 */
using System.Text.RegularExpressions;

namespace Arvenhold.Engine.Tests;

/// <summary>The examples of docs/engine.md. The template is read from that page itself.</summary>
public class EngineGuideTests : WorldTest
{
    public EngineGuideTests() => WriteAsset("Lantern.xml", Examples("xml").First());

    private string Checkout => Path.GetDirectoryName(World.Options.AssetFolder)!;

    [Fact]
    public void A_lantern_burns_for_a_while_and_goes_out()
    {
        var lantern = Assets.Load<Template>("Lantern")!.Instantiate().Get<Lantern>()!;

        new Pilot().Click("\"Light me\"");
        World.RunSeconds(4.9);
        Assert.True(lantern.IsLit);

        World.RunSeconds(0.2);
        Assert.False(lantern.IsLit);
    }

    [Fact]
    public void The_guide_shows_the_code_that_runs_here()
    {
        string source = File.ReadAllText(Path.Combine(Checkout, "tests", "Engine.Tests", $"{nameof(EngineGuideTests)}.cs"));

        // Spaces are removed on both sides, so indentation may differ, but line breaks and
        // inserted comments still count.
        Assert.All(Examples("csharp"), example => Assert.Contains(example.Replace(" ", ""), source.Replace(" ", "")));
    }

    /// <summary>
    /// A block ends at the first backtick, so an example cannot contain one.
    /// </summary>
    private IEnumerable<string> Examples(string language) =>
        Regex.Matches(File.ReadAllText(Path.Combine(Checkout, "docs", "engine.md")), $"```{language}\n([^`]*)```")
            .Select(block => block.Groups[1].Value);
}

/// <summary>
/// StopTasks ends a running Burn first, so a second click starts the time anew. The template has to
/// set BurnSeconds: the test finds the light on after 4.9 seconds and off after 5.1, not after the
/// default 3.
/// </summary>
public sealed class Lantern : Component
{
    public Text Label = null!;
    public float BurnSeconds = 3;

    public bool IsLit { get; private set; }

    protected override void OnAwake() => Show(isLit: false);

    private void OnLightClicked()
    {
        StopTasks();
        StartTask(Burn());
    }

    private IEnumerator Burn()
    {
        Show(isLit: true);
        yield return Wait.Seconds(BurnSeconds);
        Show(isLit: false);
    }

    private void Show(bool isLit)
    {
        IsLit = isLit;
        Label.Value = isLit ? "Burning" : "Light me";
    }
}
