using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>One of the two players, as the match screen shows them.</summary>
public sealed record MatchPlayerInfo(
    int Level, string NickName, int FaceId, int FaceFrameId, string TrophyCount, string WinPoint, string FlagId, CardRace Race,
    PlayerBattleZoneState RankState, int PlayerRankLevel, int TopCount, int SettlementScore,
    string BlueVipInfo, int NationalFlagId)
{
    private const int ClearDifference = 151;

    /// <summary>None outside the ranked modes, and while the player plays for a place or a promotion.</summary>
    public int? Trophies =>
        RankState is not (PlayerBattleZoneState.InPlacement or PlayerBattleZoneState.InRiseRank)
        && int.TryParse(TrophyCount, out int count) ? count : null;

    public static MatchPlayerInfo Of(BattlePlayerModel model) => new(
        model.Level, model.Nickname, model.FaceId, model.FaceFrameId, model.PlayerTrophyCount, model.ConsMatchWinPoint,
        model.CorpsFlagId, model.CorpsRace, model.RankState, model.PlayerRankLevel, model.TopCount, model.SettlementScore,
        model.BlueVipInfo, model.NationalFlagId);

    /// <summary>The trophies that a win would bring this player.</summary>
    public int GetSettlementScore(int selfTrophy, int enemyTrophy) => TrophyOdds.Gain(selfTrophy, enemyTrophy, SettlementScore);

    /// <summary>Says who is the favourite and what a win brings; empty unless both have trophies.</summary>
    public string CompareWith(MatchPlayerInfo enemy)
    {
        if (Trophies is not { } own || enemy.Trophies is not { } other)
            return "";
        var tip = (own - other) switch
        {
            <= -ClearDifference => LangDicMatch.compareInfoTip1,
            >= ClearDifference => LangDicMatch.compareInfoTip2,
            _ => LangDicMatch.compareInfoTip0,
        };
        return tip.Format(GetSettlementScore(own, other), 0);
    }
}
