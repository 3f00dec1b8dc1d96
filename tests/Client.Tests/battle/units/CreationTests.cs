/*
 * Follows a card from the order to play it to the units standing on the field: formation, limits
 * of the field, previews, re-entry and missing assets. Tests call ArmyFactory directly or send a
 * play request through BattleNet, and the constructor's subscription collects the troops that
 * OnCreateArmies reports. Reported and unreported creation can thus be told apart by looking at
 * that list.
 */
namespace Arvenhold.Client.Tests;

public sealed class CreationTests : UnitTest
{
    /// <summary>
    /// Holds one inner list for each event, so Assert.Single also proves that a troop is reported
    /// as a whole and not pawn by pawn.
    /// </summary>
    private readonly List<List<SceneObject>> _announced = [];

    public CreationTests()
    {
        Truce();
        BattleFieldEventController.OnCreateArmies += _announced.Add;
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, -1)]
    public void A_troop_arrives_in_rows_of_five_that_are_mirrored_for_the_other_team(bool isOurs, int side)
    {
        var card = ReadyCard(isOurs ? Us : Them, Footmen, 10, 20);
        card.Amount = 7;
        card.bid = 900;

        ArmyFactory.CallArmy(card);

        var pawns = Assert.Single(_announced).ConvertAll(pawn => pawn.Get<PawnModel>()!);
        // Ids count down from the card's own bid, so seven pawns of card 900 take 900 to 894.
        Assert.Equal([900, 899, 898, 897, 896, 895, 894], pawns.Select(pawn => pawn.Bid));
        // Offsets from the birth place are divided by the body range to give whole grid steps, and
        // multiplying by side undoes the mirroring. A pawn of the other team one step towards +x
        // thus reads as (-1, 0). The first row fills from the centre outwards, right before left,
        // and the sixth pawn opens the next row.
        Assert.Equal([(0, 0), (1, 0), (-1, 0), (2, 0), (-2, 0), (0, 1), (1, 1)], pawns
            .Select(pawn => (pawn.Position - card.BornPos) * side / pawn.BodyRange)
            .Select(place => ((int)MathF.Round(place.X), (int)MathF.Round(place.Z))));
    }

    [Theory]
    [InlineData(85, 150, 85, 150)]
    [InlineData(-76.5f, 0, -85, 0)]
    public void A_troop_that_is_put_at_the_edge_stands_in_formation_on_the_field(float x, float z, int edgeX, int edgeZ)
    {
        Play(x, z);

        var places = Assert.Single(_announced).ConvertAll(pawn => pawn.Transform.Position);
        // A row reaches two body ranges to each side and the second row lies one behind, so the
        // first pawn must stand that far inside the edge. At (85, 150) it moves in along both
        // axes; at z=0 Math.Sign gives 0 and only x changes.
        var room = new Vector3(2 * Math.Sign(edgeX), 0, Math.Sign(edgeZ)) * _announced[0][0].Get<PawnModel>()!.BodyRange;
        Assert.True(Vector3.Distance(places[0], new Vector3(edgeX, 0, edgeZ) - room) < 0.01f, $"{places[0]}");
        Assert.All(places, place => Assert.True(Vector3.Distance(BattleFieldModel.Clamp(place), place) < 0.01f, $"{place}"));
        Assert.Equal(7, places.Distinct().Count());
    }

    [Fact]
    public void A_troop_keeps_out_of_a_building_that_has_fallen_when_it_arrives()
    {
        var tower = Stand(Us, Watchtower, 0, 60);
        float wall = tower.BodyRadius;

        // The tower is deleted after the request but before the troop arrives, and the target lies
        // just 3 from its centre. The pawns must still keep out of its former radius.
        Play(0, 63, () => ArmyManager.inst.DeleteArmy(tower, needProcessArmyManager: true));

        Assert.All(Assert.Single(_announced), pawn => Assert.True(
            Vector3.Distance(pawn.Transform.Position, new(0, 0, 60)) > wall - 0.01f, $"{pawn.Transform.Position}"));
    }

    [Fact]
    public void A_ring_formation_fills_eight_places_before_it_widens()
    {
        var phalanx = new SceneObject("Ring").Add<Phalanx>();

        phalanx.InitMatrix(9, PhalanxType.Surround);

        Assert.Equal(9, phalanx._posMatrix.Count);
        // Eight places share the first ring at radius 1.414, so index 4 lies half a turn round, on
        // the x axis. The ninth opens a ring of twice that radius, 2.828, and sits 22.5 degrees
        // off the axis.
        Assert.True(Vector3.Distance(phalanx._posMatrix[4], new(-1.414f, 0, 0)) < 0.001f);
        Assert.True(Vector3.Distance(phalanx._posMatrix[8], new(-2.613f, 0, 1.082f)) < 0.001f);
    }

    [Fact]
    public void At_a_re_entry_a_pawn_comes_back_alone_and_unannounced()
    {
        var card = ReadyCard(Us, Footmen, 0, 0);
        card.isReEnter = true;

        ArmyFactory.CallArmy(card);

        Assert.Empty(_announced);
        // The pawn has no Owner because a re-entry builds no formation around it.
        Assert.Null(((PawnModel)Assert.Single(ArmyManager.inst.GetArmiesByCardId(Footmen, CardFaction.Local))).Owner);
    }

    [Theory]
    [InlineData(Footmen)]
    [InlineData(Watchtower)]
    public void A_preview_is_never_registered_and_leaves_nothing_behind(int cardId)
    {
        var before = SceneObject.FindAll<ArmyBaseModel>();
        var preview = ArmyFactory.CreateNewCard(ReadyCard(Us, cardId, 0, 0), needPhalanx: true, isPreview: true)!;
        World.RunFrames(2);
        Assert.Empty(ArmyManager.inst.GetArmiesByCardId(cardId, CardFaction.Local));

        ArmyFactory.DeletePreloadArmyFromBuffer(preview);
        // Destruction needs a frame to take effect before the scene can be compared with the
        // earlier snapshot.
        World.RunFrames();

        Assert.True(preview.IsDestroyed);
        Assert.Equal(before, SceneObject.FindAll<ArmyBaseModel>());
    }

    [Fact]
    public void A_card_with_missing_parts_gives_what_can_be_made()
    {
        var card = ReadyCard(Us, Aldith, 0, 0);
        card.ModelWeapon = "Plinth";
        card.WeaponHand = "Third";
        card.ModelHorse = "Nag";
        card.Skills = new(card.Skills!) { [7777] = 1 };

        // An unknown hand, horse and skill each leave a log entry, yet the hero is created with
        // the one skill that exists. The weapon must not stay behind in the scene without a hand
        // to hold it.
        var unit = ArmyFactory.CreateArmyObject(card, isPreview: false)!.Get<HeroModel>()!;

        AssertLogged("没有这个手:Third_Hand");
        AssertLogged("没有此坐骑模型的预置:");
        AssertLogged("skId:7777");
        Assert.Single(unit.Skills);
        Assert.Null(SceneObject.Find("Plinth"));

        // The figure itself cannot be missing: without it the card fails as a whole and no troop
        // is reported.
        card.ModelRolePath = "../../../outside";
        ArmyFactory.CallArmy(card);
        AllowError("outside");
        AssertLogged("ERROR! 卡牌加载失败：");
        Assert.Empty(_announced);
    }

    [Fact]
    public void Gear_hangs_on_its_hand_and_is_black_until_its_texture_arrives()
    {
        var card = ReadyCard(Us, Aldith, 0, 0);
        card.ModelWeapon = "Plinth";
        card.MatWeapon = "ResIcon/Res_128/Face_7";
        card.IsFlashCard = true;

        var figure = ArmyFactory.CreateCardObject(card, isPreLoadRes: false, isPreview: true)!;

        var hand = ArmyBaseController.GetAnchorByName("R_Hand", figure)!;
        var blade = hand.Children.Single(part => part.SceneObject.Name.StartsWith("Plinth"))
            .SceneObject.GetInChildren<MeshRenderer>()!;
        Assert.Contains(hand.Children, part => part.SceneObject.Name.StartsWith("ef_rail_shanka_Terrans"));
        // Black is checked before any frame runs, while the texture is still on its way; white
        // shows that it has arrived.
        Assert.Equal(Color.Black, blade.Overrides.GetColor("_Color"));
        RunUntil(() => blade.Overrides.GetColor("_Color") == Color.White);
    }

    /// <summary>Seven footmen, as a player puts them down.</summary>
    private void Play(float x, float z, Action? whileItTravels = null)
    {
        BattleNet.RequestPlayCard(Us.Pid, CardOf(Us, Footmen), isHandCard: false, new Vector3(x, 0, z),
            new() { [SyncPlayExtParamType.ForSummonCount] = "7" });
        // Runs between request and arrival, which lets a test change the field while the card is
        // under way.
        whileItTravels?.Invoke();
        RunUntil(() => _announced.Count > 0);
    }
}
