namespace BattleLogic;

/// <summary>The neutral side plays nothing by itself: its waves are called by the field.</summary>
public sealed class NeutralCardsPlayCtrl : BaseCardsPlayCtrl;
