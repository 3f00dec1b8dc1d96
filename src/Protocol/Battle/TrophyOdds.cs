namespace Arvenhold.Protocol;

/// <summary>What trophies say about a ranked battle. The match screen promises by it, and the server pays by it.</summary>
public static class TrophyOdds
{
    private const int LeastGain = 5;

    public static float ChanceToWin(int own, int other) => 1 / (MathF.Pow(10, (other - own) / 400f) + 1);

    /// <param name="stake">What a win against all odds would bring.</param>
    public static int Gain(int own, int other, int stake) =>
        Math.Max(LeastGain, (int)MathF.Round((1 - ChanceToWin(own, other)) * stake));
}
