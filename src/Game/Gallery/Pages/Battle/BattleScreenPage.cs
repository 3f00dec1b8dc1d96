/*
 * Makes the battle screen show its notices, icons and warnings by calling their controllers
 * directly, without waiting for a fight to cause them. The steps share the one Hud and the two
 * sides of Sparring, and some build on others: the connection warning that ShowStates raises is
 * taken down by the step after it. The card ids used in the notices come from the two decks that
 * Build hands out.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Everything that the battle screen can tell, on a field where nothing happens.</summary>
public sealed class BattleScreenPage : GalleryPage
{
    private const int Footmen = 101, ArrowStorm = 110, Gorrak = 406, FallingStar = 410;

    private static BattleFieldUIController Hud => BattleFieldUIController.inst!;

    protected override void Build()
    {
        OpenBattle(new Sparring
        {
            Ours = [Footmen, ArrowStorm, 102, 103, 104, 105], Theirs = [Gorrak, FallingStar, 401, 402, 403, 404],
        });
        Step("unfold the buttons", () =>
        {
            Hud.SetFunctionButtonActive(FuncType.Return, true);
            // Return is made active first, so that it is among the buttons when the row unfolds.
            Pilot.Click("FunBtns/Fold");
        });
        Step("the opponent plays a hero", () =>
        {
            Sparring.Put(Sparring.Them, Gorrak, new Vector3(0, 0, -60), Pilot);
            Pilot.Wait(0.4);
        });
        Step("their crystal casts their people's skill", () =>
        {
            // Our unit gets 1.5 seconds on the field before the skill is cast, so that their
            // crystal has somebody to aim at.
            Sparring.Put(Sparring.Us, Footmen, new Vector3(0, 0, 60), Pilot);
            Pilot.Wait(1.5);
            Sparring.CastRaceSkill(Sparring.Them);
            Pilot.Wait(0.8);
        });
        Step("spells and kills", ShowNotices);
        Step("the long fire breaks out while many fall", () =>
        {
            SkillController.ShowEffect("BuildOut/Art/Effect/News/LongFire", Vector3.Zero, 5);
            for (int card = 0; card < 5; card++)
            {
                // Sides take turns and the counts grow from 3 to 7: ours with cards 101, 103 and
                // 105, theirs with 401 and 403.
                ShowKills(card % 2 == 0 ? Sparring.Us : Sparring.Them, card % 2 == 0 ? 101 + card : 400 + card, 3 + card);
                Pilot.Wait(0.4);
            }
        });
        Step("statuses, a weak line and the monsters' return", ShowStates);
        Step("the opponent's next card and hand", () =>
        {
            Hud.ShowWifiWarning(false);
            Hud.ShowOppentNextCard(Sparring.Them, true);
            Hud.StartTask(Hud.ShowOpponentPlayerHandCards(Sparring.Them.HandCards, Sparring.Them));
        });
        Step("cards are offered up", Offer);
        Step("the view from the camp", () => Pilot.Click("Column/Camera"));
        Step("give up?", () => Pilot.Click("Column/Return"));
    }

    /// <summary>
    /// The id must be known to the card manager, since callers use the result without a null check.
    /// </summary>
    private static CardBaseModel CardOf(int id) => BattleCardManager.inst.GetModelByCardId(id)!;

    private void ShowNotices()
    {
        PlayCardInfoQueueCtrl.inst!.ShowInfo(Sparring.Us, CardOf(ArrowStorm));
        PlayCardInfoQueueCtrl.inst.ShowInfo(Sparring.Them, CardOf(FallingStar));
        PlayCardInfoQueueCtrl.inst.ShowOblationInfo(Sparring.Us);
        ShowKills(Sparring.Us, Footmen, 3);
        ShowKills(Sparring.Them, Gorrak, 4);
    }

    private static void ShowKills(BattlePlayerCtrl side, int cardId, int count)
    {
        // Adds one notice per kill, all with the same side and card, so the queue receives count
        // entries in a row.
        for (int kill = 0; kill < count; kill++)
            KillInfoQueueCtrl.inst!.ShowInfo(new NetCasterData(side.Pid, CardOf(cardId).PrId, 0));
    }

    private void ShowStates()
    {
        foreach (var side in (BattlePlayerCtrl[])[Sparring.Us, Sparring.Them])
        {
            // The first icon gets a remaining time of 42 and the second none, so both forms can be
            // seen for each side.
            Hud.ShowSkillAffectBuffIcon(new ArmyStatus { effectPath = "raise" }, side.Team).RefreshRemianTime(42);
            Hud.ShowSkillAffectBuffIcon(new ArmyStatus { effectPath = "shield" }, side.Team);
        }
        Sparring.Set(ArmyHelper.GetBossByPid(Sparring.Us.Pid)!, AttributeType.Hp, 700);
        Hud.SetNeutralRefreshTime(20, 60);
        Hud.ShowWifiWarning(true);
        Hud.ShowAudienceCount("12");
    }

    private void Offer()
    {
        var offerings = new OblationSkillManager();
        offerings.Init();
        for (int card = 0; card < 3; card++)
        {
            // The letter and the number keep the six keys apart: a0;101 and b0;406, up to a2;101
            // and b2;406.
            offerings.ShowEffect(Sparring.Us.Pid, $"a{card};{Footmen}", new Vector3(0, 0, 60), null);
            offerings.ShowEffect(Sparring.Them.Pid, $"b{card};{Gorrak}", new Vector3(0, 0, -60), null);
        }
        Pilot.Wait(4.1); // until they float highest, next to the players' plates
    }
}
