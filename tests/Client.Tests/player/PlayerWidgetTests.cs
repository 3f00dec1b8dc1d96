/*
 * Puts the player's widgets, such as portrait, title and name, into one small place and checks
 * what they show. ShowHeadShot and ShowTitle take the widget by reference, make it when it is null
 * and use it again afterwards. Many tests therefore show another state first, so that anything
 * left over from it would be noticed.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class PlayerWidgetTests : Arvenhold.Tests.WorldTest
{
    private readonly SceneObject _place;
    private PlayerHeadshotCtrl? _head;
    private PlayerTitleCtrl? _title;

    /// <summary>
    /// The place is 128 by 128 and belongs to the default panel of a newly opened scene.
    /// </summary>
    public PlayerWidgetTests() => _place = Instantiate("""<object size="128,128" />""", GameScene.Open().defaultPanel.Transform);

    /// <summary>
    /// The digits are read from the last character of each sprite's name, in the order of the
    /// children, so place 123 gives "321". Place 88 is shown first: its two digits must be gone
    /// when 7 follows.
    /// </summary>
    [Theory]
    [InlineData("0", 7, "7")]
    [InlineData("0", 123, "321")]
    [InlineData("0", 100, "001")]
    [InlineData("1", 123, "")]
    public void Only_the_top_frame_shows_the_place_lowest_digit_first(string frame, int place, string digits)
    {
        ShowHead(PlayerRankLevel.None, "0", 88);
        ShowHead(PlayerRankLevel.None, frame, place);

        Assert.Equal(digits, string.Concat(_head!.NumContent.GetAllInChildren<Image>().Select(digit => digit.Sprite!.Name[^1])));
    }

    [Fact]
    public void A_king_glows_with_one_and_the_same_glow()
    {
        ShowHead(PlayerRankLevel.King);
        var glow = Assert.Single(_place.GetAllInChildren<ClipPlayer>());

        // Another rank hides the glow but keeps it. If the next king got a second one,
        // Assert.Single would fail.
        ShowHead(PlayerRankLevel.Max);
        Assert.False(glow.SceneObject.Active);

        ShowHead(PlayerRankLevel.King);
        Assert.Same(glow, Assert.Single(_place.GetAllInChildren<ClipPlayer>()));
    }

    [Fact]
    public void A_portrait_keeps_its_first_click_callback()
    {
        var clicks = new List<string>();
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, _place, new("1", "1", 0, PlayerRankLevel.None), () => clicks.Add("first"));
        // The portrait changes with this call, but its new callback is ignored because the widget
        // already has one.
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, _place, new("2", "1", 0, PlayerRankLevel.None), () => clicks.Add("second"));

        new Pilot().Click(_head.SceneObject);

        Assert.Equal(["first"], clicks);
    }

    /// <summary>
    /// The wings follow the level up to 3, so level 9 still uses TitleFrame_3. Of the levels tried,
    /// 2 and 9 glow.
    /// </summary>
    [Theory]
    [InlineData(0, "#8EBCAB", 0, false)]
    [InlineData(1, "#21bd54", 1, false)]
    [InlineData(2, "#6150c2", 2, true)]
    [InlineData(9, "#de7c08", 3, true)]
    public void A_titles_level_chooses_colour_wings_and_glow(int level, string bottom, int wings, bool glows)
    {
        // Level 3 is shown first, so a title of level 0 or 1 must also get rid of the old glow.
        PlayerTitleCtrl.ShowTitle(new() { Id = "1", Name = "Old", Level = 3 }, ref _title, _place);
        PlayerTitleCtrl.ShowTitle(new() { Id = "2", Name = "New", Level = level }, ref _title, _place);

        Assert.Equal(Theme.Color(bottom), _title!.TextColor.Bottom);
        Assert.EndsWith($"TitleFrame_{wings}", _title.RightIcon.Sprite!.Name);
        Assert.Equal(glows ? 1 : 0, _title.EffParent.Transform.Children.Count);
    }

    [Fact]
    public void No_title_hides_the_badge_and_tells_its_owner()
    {
        var told = "";
        Assert.True(PlayerTitleCtrl.ShowTitle(new() { Id = "1", Name = "Guest" }, ref _title, _place, () => told += "shown "));
        // The id "0" means no title: the badge is hidden, the result is false and the second
        // callback is called instead of the first.
        Assert.False(PlayerTitleCtrl.ShowTitle(new() { Id = "0" }, ref _title, _place, null, () => told += "hidden"));

        Assert.False(_title!.SceneObject.Active);
        Assert.Equal("shown hidden", told);
    }

    [Theory]
    [InlineData(PlayerTitleCtrl.SideType.Left, -1)]
    [InlineData(PlayerTitleCtrl.SideType.Right, 1)]
    public void An_aligned_title_touches_that_edge_with_its_wing(PlayerTitleCtrl.SideType side, int sign)
    {
        var title = PlayerTitleCtrl.GetTitle(_place, new() { Id = "1", Name = "Guest" });
        title.SetTitleAlignment(side);

        var wing = sign < 0 ? title.LeftIcon : title.RightIcon;
        // Positions are measured from the middle. In a title 100 wide, a wing 20 wide sits at 40
        // and covers 30 to 50, so its outer side meets the title's edge.
        Assert.Equal(sign * (title.TitleUIRect.Width - wing.Rect.Width) / 2, wing.Transform.LocalPosition.X);
        Assert.InRange(X(title.Title), X(title.LeftIcon), X(title.RightIcon));

        static float X(Component part) => part.Transform.LocalPosition.X;
    }

    /// <summary>
    /// Level 0 shows no badge even with the super flag. A level above it shows one badge, and the
    /// yearly flag adds a second.
    /// </summary>
    [Theory]
    [InlineData(0, false, true, 0)]
    [InlineData(3, false, false, 1)]
    [InlineData(3, true, true, 2)]
    public void A_name_keeps_its_edge_and_stands_behind_its_badges(int level, bool isYearly, bool isLeft, int badges)
    {
        var name = NameCtrl();
        // Leaves the badges of a yearly member behind, which the next call must replace and not
        // add to.
        name.Show(5, isSuperVip: false, isYearVip: true, isLeft);

        name.Show(level, isSuperVip: true, isYearly, isLeft);

        var bounds = name.Rect.BoundsIn(_place.Transform);
        // The control is 100 wide around the middle of its place, so its edges lie at -50 and 50.
        Assert.Equal(isLeft ? -50 : 50, isLeft ? bounds.Min.X : bounds.Max.X, 0.6);
        Assert.Equal(badges, name.SceneObject.GetAllInChildren<Image>().Count());
        // Each badge takes 32 units before the name, on whichever side the whole is aligned: two
        // badges move the name by 64.
        Assert.Equal(badges * 32, name.Name.Rect.BoundsIn(_place.Transform).Min.X - bounds.Min.X, 1.0);
    }

    [Fact]
    public void The_game_itself_shows_no_membership_badge()
    {
        var name = NameCtrl();

        // Level and flags would earn two badges in the test above, yet this way of showing them
        // draws none.
        LogicUtils.ShowBlueVip(name, 5, isSuperVip: true, isYearVip: true, isLeft: true);

        Assert.Empty(name.SceneObject.GetAllInChildren<Image>());
    }

    /// <summary>
    /// In promotion only the text changes and the icon still follows level 4; in placement the icon
    /// changes as well.
    /// </summary>
    [Theory]
    [InlineData(PlayerBattleZoneState.Normal, "940", "RankIconL_04")]
    [InlineData(PlayerBattleZoneState.InRiseRank, "In promotion", "RankIconL_04")]
    [InlineData(PlayerBattleZoneState.InPlacement, "Unranked", "RankIconL_077")]
    public void Trophies_give_way_to_what_the_player_is_playing_for(PlayerBattleZoneState state, string text, string icon)
    {
        var (label, picture) = (new SceneObject().Add<Text>(), new SceneObject().Add<RawImage>());
        var model = new PlayerModel { PlayerRankState = state, PlayertrophyCount = 940, RankLevel = 4, RankLVName = "Unranked" };

        LogicUtils.PlayerTrophyCountShow(model, label, picture);
        // The texture may come some frames after the call, so its name can be read only once it is
        // there.
        RunUntil(() => picture.Texture != null);

        Assert.Equal(text, label.Value);
        Assert.Contains(icon, picture.Texture!.Name);
    }

    [Fact]
    public void A_face_that_is_not_owned_is_grey_but_can_be_clicked()
    {
        var ids = new List<string>();
        // GetDataDic puts the id "12" into the list it is given. The click adds to the same list,
        // which is why two entries are expected below.
        var faces = PlayerNormalResData.GetDataDic(
            PlayerTest.Json("[{'res_id': 12, 'param': 'Win a battle'}]"), ref ids, ResType.Face, "Res_128/");
        var item = PlayerNormalResCtrl.GetResItem(_place, "BuildOut/SceneTemplates/PlayerInfo/HeadCollectionItem.prefab");

        item.Init(faces["12"], isSelect: true, id => ids.Add($"clicked {id}"));
        new Pilot().Click(item.SceneObject);

        Assert.Equal("Res_128/Face_12.png", faces["12"].Path);
        Assert.True(item.Icon.IsGrey && item.Frame!.Active);
        Assert.Equal(["12", "clicked 12"], ids);
    }

    /// <summary>
    /// The default frame "1" shows no digits, so tests about rank need not care about the place.
    /// </summary>
    private void ShowHead(PlayerRankLevel rank, string frame = "1", int place = 0) =>
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, _place, PlayerHeadshotData.InitHeadData("1", frame, place, rank));

    private PlayerNameTextCtrl NameCtrl() => Instantiate("""
        <object size="100,40">
          <PlayerNameTextCtrl SelfRectTransform="@." Name="@Name" />
          <object name="Name" size="100,40"><Text Value="Annabel the Bold" Wrap="false" /></object>
        </object>
        """, _place.Transform).Get<PlayerNameTextCtrl>()!;
}
