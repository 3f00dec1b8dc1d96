/*
 * Checks that Restart empties even a private static event: a listener that survived it would raise
 * the count to 1.
 */
namespace Arvenhold.Engine.Tests;

public class WorldTests : WorldTest
{
    private static event Action? Happened;

    [Fact]
    public void No_listener_outlives_its_world()
    {
        int heard = 0;
        Happened += () => heard++;

        Restart();
        Happened?.Invoke();

        Assert.Equal(0, heard);
    }
}
