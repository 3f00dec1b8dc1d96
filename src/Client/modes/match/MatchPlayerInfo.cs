using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>One of the two players, as the match screen shows them.</summary>
public sealed record MatchPlayerInfo(
    int Level, string NickName, int FaceId, int FaceFrameId, string TrophyCount, string WinPoint, string FlagId, CardRace Race,
    PlayerBattleZoneState RankState, int PlayerRankLevel, int TopCount, int SettlementScore,
    string BlueVipInfo, int NationalFlagId)
{
    /// <summary>None outside the ranked modes, and while the player plays for a place or a promotion.</summary>
    public int? Trophies =>
        RankState is not (PlayerBattleZoneState.InPlacement or PlayerBattleZoneState.InRiseRank)
        && int.TryParse(TrophyCount, out int count) ? count : null;

    public static MatchPlayerInfo Of(BattlePlayerModel model) => new(
        model.Level, model.Nickname, model.FaceId, model.FaceFrameId, model.PlayerTrophyCount, model.ConsMatchWinPoint,
        model.CorpsFlagId, model.CorpsRace, model.RankState, model.PlayerRankLevel, model.TopCount, model.SettlementScore,
        model.BlueVipInfo, model.NationalFlagId);
}
