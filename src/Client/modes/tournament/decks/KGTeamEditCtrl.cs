using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The editor of a tournament's two kinds of deck: the one of the sign-up, with up to 80 owned cards of three peoples, and those
/// for battle, which are built of these. Closing always saves.
/// </summary>
public sealed class KGTeamEditCtrl : TeamEditCtrl
{
    private const int MostRegistered = 80, CardsForEachRace = 30, RaceBarHeight = 60;

    private static readonly CardRace[] Races = [.. Enum.GetValues<CardRace>().Where(race => race != CardRace.Undefined).Order()];

    public SceneObject RaceCardInfoBarContainer = null!;

    /// <summary>What only the sign-up shows, and what only a deck for battle.</summary>
    public SceneObject SignUpParts = null!, BattleParts = null!;

    private readonly List<NumberProgressBarCtrl> _raceInfoBarList = [];
    private bool _isCreateKGCorps;
    private List<object?>? _replaceStackCards;

    protected override string SaveRoute => KnockoutGameSceneCtrl.Routes
        + (_isCreateKGCorps ? "on_saveMasterKnockoutgameCorps" : "on_saveOneKnockoutgameCorp");

    /// <summary>To store the deck of the sign-up is to complete that.</summary>
    protected override bool IsSavedQuietly => !_isCreateKGCorps && base.IsSavedQuietly;

    /// <param name="callback">Gets 1 when the sign-up is complete, or the deck for battle when that is saved.</param>
    /// <param name="isEditKGCorp">The opposite of <paramref name="isCreateKGCorps"/>.</param>
    /// <param name="replaceStackCards">The records of the registered cards, which take the place of the owned ones.</param>
    public static KGTeamEditCtrl CreatTeamEditUI(CorpsModel corpsModel, List<CorpsCardModel>? cardInCorps,
        CorpsRuleData corpsRuleData, ZrCallBackobject? callback, bool isCreateKGCorps, bool isEditKGCorp,
        List<object?>? replaceStackCards)
    {
        var editor = LogicUtils.AddChild<KGTeamEditCtrl>(
            AlertManager.Panel, KnockoutGameSceneCtrl.Templates + "KGTeamEditUI", isSetSizeZero: true)!;
        editor._callbackWhenClose = callback;
        editor._isCreateKGCorps = isCreateKGCorps;
        editor._replaceStackCards = isEditKGCorp ? replaceStackCards : null;
        editor.ShowTeamEditUI(corpsModel, cardInCorps, corpsRuleData, isShowRecommend: true);
        return editor;
    }

    /// <summary>Opens the deck of a sign-up, as the reply to its creation or continuation describes it.</summary>
    /// <exception cref="FormatException">The reply is malformed.</exception>
    public static void OpenForSignUp(object? reply, ZrCallBackobject? callback)
    {
        var info = new RecordReader(reply);
        var rule = CorpsRuleData.GetDataFromRst(info["ruleData"]) ?? throw new FormatException("there is no deck rule");
        CreatTeamEditUI(new CorpsModel(info["corpData"]), ReadEntries(info["allCardsData"]), rule, callback,
            isCreateKGCorps: true, isEditKGCorp: false, replaceStackCards: null);
    }

    /// <summary>The entries of a reply's card records.</summary>
    public static List<CorpsCardModel> ReadEntries(object? records) => CorpsSystem.ReadCards(records)
        .ConvertAll(card => new CorpsCardModel { CM = card, Count = card.Count, CorpsType = CorpsType.CorpSceneInCorp });

    public override void ShowTeamEditUI(
        CorpsModel corpsModel, List<CorpsCardModel>? cardInCorps, CorpsRuleData corpsRuleData, bool isShowRecommend)
    {
        Begin(corpsModel, _isCreateKGCorps ? corpsModel.SelectedRacelist : null, corpsRuleData, isShowRecommend);
        SwitchStackCards.SceneObject.Active = false;
        SignUpParts.Active = _isCreateKGCorps;
        BattleParts.Active = !_isCreateKGCorps;

        OnDeckLoaded(cardInCorps ?? []);
        InitStackCards(includeOtherRaceCards: false);
    }

    public override void InitStackCards(bool includeOtherRaceCards)
    {
        if (_replaceStackCards == null)
        {
            base.InitStackCards(includeOtherRaceCards);
            return;
        }

        Corps.ownedCardList = CorpsSystem.ReadCards(_replaceStackCards).FindAll(card => _deck.TakesRace(card.Race));
        TakeOwnedCards(includeOtherRaceCards: false);
    }

    public override void showCorpsInfo(bool NeedShowCorpsCards)
    {
        base.showCorpsInfo(NeedShowCorpsCards);
        if (!_isCreateKGCorps)
            return;
        while (_raceInfoBarList.Count < Races.Length)
            _raceInfoBarList.Add(
                NumberProgressBarCtrl.Show(RaceCardInfoBarContainer, KnockoutGameSceneCtrl.Templates + "RaceBar"));
        foreach (var (index, race) in Races.Index())
        {
            var bar = _raceInfoBarList[index];
            bar.Init(index, Copies(race), Races.Max(Copies), Races.Length, RaceBarHeight, DataDef.GetCardRaceNameLangKey(race));
            bar.Bar.Color = Theme.Color(IsShort(race) ? "warning" : "good");
            bar.SceneObject.Get<AlphaGroup>()!.Alpha = _deck.TakesRace(race) ? 1 : 0.3f;
        }
    }

    public override void Close()
    {
        if (CanBeFilled)
            AskAboutMissingCards(Save, OnAutoAddCardClick);
        else if (Races.Any(IsShort))
            AlertManager.ShowMini(LangDicKnockoutGame.raceCardsCountTip.value);
        else
            Save();
    }

    public void OnClickKGRecommend()
    {
        if (IsLoaded)
            KGRecommendCardsDialogCtrl.GetInstance().ShowDialog(this, _corpsModel.CorpsId);
    }

    /// <summary>Leaves the sign-up open, for a player who must first get more cards. What was picked is kept nowhere.</summary>
    public void OnClickLater()
    {
        if (_corpsModel.TotalCount == 0)
            Leave();
        else
            AlertManager.Show(LangDicKnockoutGame.signupLaterTip.Format(_corpsModel.TotalCount),
                () => this.OrNull()?.Leave(), null, btnOkLabel: LangDicKnockoutGame.signupLater.value);
    }

    /// <summary>Adds the deck's cards of which no edition is registered yet, unless that makes too many.</summary>
    public void AddDeskCardsToSignCorp(List<CardBaseModel> cardInCorps)
    {
        var present = CorpsCards!.SelectMany(entry => EditionsOf(entry.CM)).ToHashSet();
        List<CorpsCardModel> merged =
        [
            .. CorpsCards!,
            .. cardInCorps.Where(card => !present.Contains(card.CardId))
                .Select(card => new CorpsCardModel { CM = card, Count = card.Count }),
        ];
        if (Corps.GetCardCountInList(merged) > MostRegistered)
            AlertManager.ShowMini(LangDicKnockoutGame.deskUseCountLimit.value);
        else
            ReplaceDeck(merged);
    }

    /// <summary>Replaces the deck with as much of another as was registered.</summary>
    public void AddDeskCardsToBattleCorp(List<CardBaseModel> cardInCorps) => ReplaceDeck(
    [
        .. from card in cardInCorps
           let registered = Corps.GetSameCardIdCard(Corps.ownedCardList, card.CardId)
           where registered != null
           select new CorpsCardModel { CM = registered, Count = Math.Min(registered.Count, card.Count) },
    ]);

    /// <summary>Short peoples come first: the cheapest 80 cards might leave one without a deck.</summary>
    protected override void FillUp()
    {
        var races = _deck.Races ?? [];
        int Missing(CardRace race) =>
            CardsForEachRace - _corpsModel.Cards
                .Sum(entry => entry.CM.Race == race || entry.CM.Race == CardRace.Neutral ? entry.Count : 0);
        int overflow = Corps.GetCardCountInCorps() + races.Sum(race => Math.Max(0, Missing(race))) - MostRegistered;
        Add(CardRace.Neutral, overflow);
        races.ForEach(race => Add(race, Missing(race)));
        races.ForEach(race => Add(CardRace.Neutral, Missing(race)));
        base.FillUp();

        // The cheapest cards alone would be spells and walls, so three in four can fight.
        void Add(CardRace race, int copies)
        {
            int total = Corps.GetCardCountInCorps() + Math.Max(0, copies);
            var cards = StackCards!.FindAll(entry => entry.CM.Race == race);
            Corps.AddCopies(cards.Where(CanFight), copies - copies / 4);
            Corps.AddCopies(cards.Where(entry => !CanFight(entry)), total - Corps.GetCardCountInCorps());
            Corps.AddCopies(cards, total - Corps.GetCardCountInCorps());
        }

        static bool CanFight(CorpsCardModel entry) => entry.CM.Type is CardType.Hero or CardType.Pawn;
    }

    protected override MessageMap SaveRequest()
    {
        var request = base.SaveRequest();
        request.Remove("corpsType");
        request["baseRace"] = string.Join(',', (_deck.Races ?? [_corpsModel.BaseRace]).Select(race => (int)race));
        return request;
    }

    protected override void OnAllLoaded()
    {
        if (_isShowRecommend)
            OnClickKGRecommend();
    }

    private static int[] EditionsOf(CardBaseModel card) => DataDef.ShengDanCardToNormal.TryGetValue(card.CardId, out int normal)
        ? [card.CardId, normal, DataDef.ShengDanCardToFlash.GetValueOrDefault(card.CardId)]
        : [card.CardId, CorpsSystem.OtherEditionOf(card), DataDef.ShengDanCard.GetValueOrDefault(card.CardId)];

    private int Copies(CardRace race) => CorpsCards!.Sum(entry => entry.CM.Race == race ? entry.Count : 0);

    /// <summary>A people of the sign-up could not fill a deck, even with the neutral cards.</summary>
    private bool IsShort(CardRace race) =>
        _deck.Races?.Contains(race) == true && Copies(race) + Copies(CardRace.Neutral) < CardsForEachRace;

    private void Save()
    {
        RpcClient.For(this).Once().RpcWait(SaveRoute, SaveRequest(), reply =>
        {
            if (!_isCreateKGCorps)
                Leave(_corpsModel);
            else
                Leave(ValueText.Of(reply) == "1" ? (int)PlyerSignUpStatus.CreatedCorps : null);
        }, error => TellOfFailedSave(
            _isCreateKGCorps ? null : () => Leave(_corpsModel), RpcClient.IsLineFailure(error) ? null : error));
    }

    private void Leave(object? result)
    {
        Leave();
        if (result != null)
            _callbackWhenClose?.Invoke(result);
    }
}
