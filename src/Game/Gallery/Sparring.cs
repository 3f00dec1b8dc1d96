using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>
/// A real battle on a real server, laid out for a gallery page, a test or a benchmark. As it stands nothing happens by
/// itself: the other side never plays, nobody draws, and cost is full. The local player must be logged in to that server.
/// </summary>
public sealed record Sparring
{
    private static int _lastBid = 500_000;

    /// <summary>Card ids, dealt in this order. Without any, the people's first recommended deck.</summary>
    public int[] Ours { get; init; } = [];

    /// <inheritdoc cref="Ours"/>
    public int[] Theirs { get; init; } = [];

    public CardRace OurRace { get; init; } = CardRace.Terrans;

    public CardRace TheirRace { get; init; } = CardRace.Demons;

    /// <summary>Race skills; without one, that of the recommended deck.</summary>
    public int? OurSkill { get; init; }

    /// <inheritdoc cref="OurSkill"/>
    public int? TheirSkill { get; init; }

    /// <summary>Makes it a battle as players know it: a robot of that grade plays back, by the usual rules.</summary>
    public RobotGrade? Robot { get; init; }

    public BattleMode Mode { get; init; } = BattleMode.Train;

    public string Arena { get; init; } = "meadow";

    /// <summary>Laid over both sides' rules.</summary>
    public MessageMap Rules { get; init; } = [];

    /// <summary>The last word on the plan, for what the other settings do not reach.</summary>
    public Func<BattlePlan, BattlePlan> Change { get; init; } = plan => plan;

    public static BattlePlayerCtrl Us => BattlePlayerManager.inst.GetLocalPlayerCtrl()!;

    public static BattlePlayerCtrl Them => BattlePlayerManager.inst.GetCtrlByPid(BattlePlayerManager.inst.MainOpponentPlayerId)!;

    private static MessageMap Calm => new()
    {
        ["openingCards"] = 4, ["initCostNum"] = 10, ["costAddedAtPerCycle"] = 0, ["isGetBomb"] = "0",
        ["draw_card_cycle"] = 9999, ["draw_card_cycle_fade_time"] = 0, ["get_card_rule"] = "0",
    };

    /// <summary>
    /// Plays a card of that side's deck for nothing, from outside its hand, and returns the units that it brought.
    /// </summary>
    /// <param name="at">As we see the field: our camp is at positive z.</param>
    public static List<ArmyBaseModel> Put(BattlePlayerCtrl side, int cardId, Vector3 at, Pilot pilot)
    {
        var before = ArmyManager.inst.GetArmiesByPid(side.Pid, onlyAlive: false);
        var card = CardOf(side, cardId);
        bool isPlayed = false;
        BattlePlayerCtrl.UsedCard += OnUsed;
        BattleNet.RequestPlayCard(side.Pid, card, isHandCard: false, at);
        pilot.Until($"card {cardId} to be played", () => isPlayed);
        BattlePlayerCtrl.UsedCard -= OnUsed;
        if (card.Type != CardType.Skill)
            pilot.Until($"the units of card {cardId}", () => Newcomers().Count >= Math.Max(card.Amount, 1));
        return Newcomers();

        void OnUsed(BattlePlayerCtrl player, CardBaseModel used) => isPlayed |= used.PrId == card.PrId;

        List<ArmyBaseModel> Newcomers() =>
            [.. ArmyManager.inst.GetArmiesByPid(side.Pid, onlyAlive: false).Except(before).Where(unit => unit.CardID == cardId)];
    }

    public static void CastRaceSkill(BattlePlayerCtrl side)
    {
        var (crystal, skill) = (ArmyHelper.GetBossByPid(side.Pid)!, side.Model.GetRaceSkillInfos()!);
        skill.CooldownTimer = 0;
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.BossSkill, crystal.Bid, skill.ID, skill.Lv, side.Pid);
    }

    /// <summary>One unit of a card of that side's deck, at once and without an AI. It is born a moment later.</summary>
    public static ArmyBaseModel Stand(BattlePlayerCtrl side, int cardId, Vector3 at)
    {
        var unit = ArmyFactory.CreateArmyObject(ReadyCard(side, cardId, at), isPreview: false)!;
        ArmyFactory.ArmyAdmission(unit, at);
        unit.Get<ArmyBaseController>()!.DestroyAI();
        return unit.Get<ArmyBaseModel>()!;
    }

    /// <summary>A copy of the card as a play would hand it to the factory, with an id that the server never gives.</summary>
    public static ArmyCardModel ReadyCard(BattlePlayerCtrl side, int cardId, Vector3 at)
    {
        var card = (ArmyCardModel)CardOf(side, cardId).Clone();
        card.bid = _lastBid += 10;
        card.pid = side.Pid;
        card.Faction = side.Faction;
        card.BornPos = at;
        card.senderTeam = side.Team;
        card.PlayData =
            new SyncPlayData(card.bid, 1, "", false, side.Pid, card.PrId, at, ArmySignType.Nomal, null, card.HealthPoint, false);
        return card;
    }

    /// <summary>That side's copy, or the other's if it has none: a battle's record has no room for all cards twice.</summary>
    public static CardBaseModel CardOf(BattlePlayerCtrl side, int cardId) =>
        BattleCardManager.inst.DicAllCards.Values.Where(card => card.CardId == cardId)
            .MaxBy(card => card.PrId.StartsWith(side.Pid))!;

    /// <summary>Takes all but the two camps off the field.</summary>
    public static void ClearField()
    {
        foreach (var unit in ArmyFrameBuffer.GetAllArmies().FindAll(unit => unit.SignType == ArmySignType.Nomal))
            unit.ctrl.OnSyncForceDestroyArmy();
    }

    /// <summary>Sets an attribute as a status of the unit's own would, with all that follows from it.</summary>
    public static void Set(ArmyBaseModel unit, AttributeType attribute, float value, DamageType damageType = DamageType.None)
    {
        var status = ArmyStatus.CreateSetAttriStatus(unit.ConvertToCasterData(), attribute, value, unit.Hp);
        status.damageType = damageType;
        unit.StatusManager.RequestAddStatus(status, true);
    }

    /// <summary>The skill by which a crystal burns when a battle has lasted long; none for any other unit.</summary>
    public static SkillInfo? FireOf(ArmyBaseModel unit) => unit.skillHandler.SkillInfos.FirstOrDefault(skill =>
        skill.Base.SkillTrigger == SkillTrigger.ByCD
        && skill.SkillAffects.Any(affect => affect is { attriType: AttributeType.Hp, isNegative: true, everyInterval: > 0 }));

    /// <summary>The other side gives up, as the server believes at any moment.</summary>
    public static void Win(GameServer server) => server.Run(() =>
    {
        var room = server.Get<Battles>().WithId(BattleFieldController.inst!.battleId)!;
        foreach (var loser in room.Commanders.Where(commander => commander.Seat.Team != BattlePlayerManager.inst.SelfTeam))
        {
            var crystal = ArmyHelper.GetBossByPid(loser.Pid)!;
            var end = ArmyStatus.CreateSetAttriStatus(new NetCasterData(loser.Pid, "", 0), AttributeType.Hp, 0, crystal.Hp);
            room.Relay(loser, Node.OfRequest(new List<object?>
            {
                new MessageMap
                {
                    ["cmd"] = (int)SyncCommand.AddStatus, ["syncType"] = (int)SyncType.SendToOtherAndRunLocal,
                    ["params"] = $"{StatusModelType.Army:D}*{crystal.Bid}*{end.Serialize()}",
                },
            }).Items);
        }
    });

    /// <summary>Returns in the first frame of the fight.</summary>
    public void Start(GameServer server, Pilot pilot)
    {
        Open(server);
        pilot.Until("the fight", () => BattleFieldController.inst is { IsFighting: true });
    }

    /// <summary>Only has the server announce the match.</summary>
    public BattleRoom Open(GameServer server)
    {
        string pid = Player.ForceGetLocalPlayer().PlayerID;
        MatchListener.inst.StartListen();
        return server.Run(() => server.Get<Battles>().Open(Change(Plan(server, pid))));
    }

    private BattlePlan Plan(GameServer server, string pid)
    {
        var rules = server.Get<BattleContent>().Rules("1");
        rules["is_change_card"] = "0";
        foreach (var (key, value) in (Robot == null ? Calm : []).Concat(Rules))
            rules[key] = value;

        var ours = Seat.Of(server.Get<Players>().Find(pid)!, DeckOf(server, OurRace, OurSkill, Ours), rules);
        var theirs = Robot is { } grade
            ? Seat.Of(server.Get<Robots>().Pick(grade), rules)
            : new Seat(
                "dummy", LocalText.Of(_ => "Straw Man"), DeckOf(server, TheirRace, TheirSkill, Theirs), rules) { FaceId = 5 };
        if (Theirs.Length > 0)
            theirs = theirs with { Deck = DeckOf(server, TheirRace, TheirSkill, Theirs), IsUnshuffled = true };
        bool isPlain = Robot == null;
        return BattlePlan.Duel(Mode, "1", server.Get<Arenas>().Find(Arena)!,
            ours with { IsUnshuffled = Ours.Length > 0, HasPlainCamp = isPlain }, theirs with { HasPlainCamp = isPlain });
    }

    private static Deck DeckOf(GameServer server, CardRace race, int? skill, int[] cards)
    {
        var deck = server.Get<RecommendedDecks>().Of(race).First().Deck;
        return deck with
        {
            SkillId = skill ?? deck.SkillId,
            Cards = cards.Length > 0 ? [.. cards.Select(server.Get<CardCatalogue>().Get)] : deck.Cards,
        };
    }
}
