namespace Arvenhold.Protocol;

/// <summary>Where a tournament stands. Round k, from 1 to 5, is waited for in stage 2k - 1 and fought in stage 2k.</summary>
public enum SeasonStage
{
    Undefine = -1, SignUp,
    Wait_N1, Fight_N1, Wait_N2, Fight_N2, Wait_N3, Fight_N3, Wait_N4, Fight_N4, Wait_N5, Fight_N5,
    SeasonWaiting,
}

public enum PlyerSignUpStatus { NoSignUp = -1, CreatingCorps, CreatedCorps }

/// <summary>From 1 on, the round in which the player plays.</summary>
public enum PlyerBattleStatus { NoSignUpOk = -1, SignUped, PeriodOne, PeriodTwo, PeriodThree, PeriodFour, PeriodFive }

public static class SeasonStages
{
    public const int Seats = 32, Rounds = 5;

    /// <summary>The round that is waited for or fought: 0 during the sign-up, and the last one after the final.</summary>
    public static int Round(this SeasonStage stage) => Math.Clamp(((int)stage + 1) / 2, 0, Rounds);

    public static bool IsWait(this SeasonStage stage) =>
        stage is > SeasonStage.SignUp and < SeasonStage.SeasonWaiting && !stage.IsFight();

    public static bool IsFight(this SeasonStage stage) => stage > SeasonStage.SignUp && (int)stage % 2 == 0;
}
