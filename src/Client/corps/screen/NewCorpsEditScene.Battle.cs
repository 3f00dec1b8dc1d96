/*
 * Takes the player from the deck screen into a stage battle. ReadBattle keeps the mode and battle
 * id from the opening parameters, and OnClickStartMatch then runs a chain of callbacks: store the
 * choice, fetch the stage's data, ask for the selected deck, and hand it to StartWith. The loading
 * notice spans the whole chain, so a new way out of it must call Release.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Corps;

// The way into the battle for which the screen was opened.
public sealed partial class NewCorpsEditScene
{
    private BattleMode _battleMode;
    private string _stageBattleId = "";

    /// <summary>The battle takes the deck that the server holds as selected, so the choice is stored first.</summary>
    public void OnClickStartMatch()
    {
        if (Chosen is not { } chosen)
        {
            AlertManager.ShowMini(LangDicCorps.selectACorpToBattle.value);
            return;
        }

        string waiting = AlertManager.ShowLoading(needUI: false);
        var battles = StageBattleSystem.GetInstance();
        StoreSelection(chosen, () => battles.GetStageBattleDataById(_stageBattleId, AskForDeck, Release), error =>
        {
            Release();
            AlertManager.ShowMini(error);
        });

        void AskForDeck()
        {
            var stage = battles.DicStageBattleInfo[_stageBattleId];
            // The stage's rule may ask for another deck type than the chosen deck's; the deck
            // selected for that type is then the one checked and sent.
            Corps.GetSelectedCorpsByCorpType(stage.CorpRule?.Id ?? chosen.CorpsType, deck =>
            {
                Release();
                if (!IsDestroyed)
                    StartWith(BattleOptions.instance.ignoreCheckTeamFinish ? chosen : deck as CorpsModel, stage.NeedCardCount);
            }, _ => Release());
        }

        void Release() => AlertManager.HideLoading(waiting);
    }

    private void ReadBattle(IReadOnlyDictionary<string, object?>? param)
    {
        BtnStarMatch.Active = param.TryGetValue<string>("to") == "match";
        _battleMode = BtnStarMatch.Active ? (BattleMode)param.TryGetValue<int>("mode") : BattleMode.None;
        _stageBattleId = param.TryGetValue<string>("stagebattleid");
    }

    private void StartWith(CorpsModel? deck, int needCardCount)
    {
        // A null deck means that the reply held no usable selection for the type.
        if (deck == null)
        {
            AlertManager.ShowMini(LangDicCorps.defaultCorpIsNullTip.value);
        }
        else if (deck.CardCount < needCardCount && !BattleOptions.instance.ignoreCheckTeamFinish)
        {
            AlertManager.ShowMini(LangDicCorps.corpsCountLimitTip.Format(needCardCount));
        }
        else
        {
            Log.Info("开始匹配！");
            bool isStory = StageBattleSystem.GetInstance().DicStageBattleInfo[_stageBattleId].EnemyType == EnemyType.Stage;
            // Stage mode is kept for enemies of type Stage and becomes Train for others; the
            // remaining modes pass through unchanged.
            var mode = _battleMode == BattleMode.Stage && !isStory ? BattleMode.Train : _battleMode;
            var match = new MatchSceneData(_stageBattleId, mode, Player.LocalPlayer.PlayerID, selectedCorpsId: deck.CorpsId);
            MatchScene.CreateMatchScene(match, isCancelReEnter: false);
        }
    }
}
