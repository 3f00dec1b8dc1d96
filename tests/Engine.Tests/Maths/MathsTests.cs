/*
 * Checks the conventions of the rotation and random number helpers against values worked out by
 * hand.
 */
namespace Arvenhold.Engine.Tests;

public class MathsTests
{
    /// <summary>
    /// Negative angles gain a full turn and large ones lose it: -10 becomes 350 and 400 becomes 40.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30, 10, 20, 30)]
    [InlineData(-10, -90, 400, 350, 270, 40)]
    [InlineData(90, 30, 0, 90, 30, 0)]
    public void Euler_angles_come_back_between_0_and_360(float pitch, float yaw, float roll, float x, float y, float z) =>
        Assert.True(Vector3.Distance(new Vector3(x, y, z), Quaternion.Euler(pitch, yaw, roll).EulerAngles) < 0.01);

    /// <summary>
    /// The last case points straight down, parallel to the vertical axis.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(1, -2, -3)]
    [InlineData(0, -1, 0)]
    public void A_look_rotation_turns_forward_to_the_direction(float x, float y, float z)
    {
        var direction = new Vector3(x, y, z);

        Assert.Equal(0, Quaternion.LookRotation(direction).Rotate(Vector3.UnitZ).AngleTo(direction), 0.01);
    }

    /// <summary>
    /// Bounds may be equal or reversed: -11 to -13 gives -11 and -12. The seed makes the 200 draws
    /// the same on every run.
    /// </summary>
    [Theory]
    [InlineData(3, 6, new[] { 3, 4, 5 })]
    [InlineData(4, 4, new[] { 4 })]
    [InlineData(-11, -13, new[] { -12, -11 })]
    public void Random_integers_include_the_first_bound_and_not_the_second(int from, int to, int[] possible)
    {
        Chance.Seed(1);

        Assert.Equal(possible, Enumerable.Range(0, 200).Select(_ => Chance.Range(from, to)).Distinct().Order());
    }
}
