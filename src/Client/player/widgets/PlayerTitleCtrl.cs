/*
 * Draws a player's title as text between two wing images, with colours, wing sprite and glow
 * picked by level. Owners call the static ShowTitle with a reference they keep: it makes the badge
 * through GetTitle the first time, refills it later, and hides it when there is no title. Making
 * and refilling both end in the instance ShowTitle, which sets the text before SetTitlePos, since
 * the layout is measured from the text.
 */
namespace Arvenhold.Client.Players;

/// <summary>A title between two wings, coloured and lit by its level.</summary>
public sealed class PlayerTitleCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Common/PlayerTitle.prefab";

    /// <summary>
    /// Indexed by level. A row added here also needs its TitleFrame_ sprite, since the same index
    /// names both.
    /// </summary>
    private static readonly (string Top, string Bottom, string? Glow)[] Looks =
    [
        ("#F0F8FBFF", "#8EBCABFF", null),
        ("#e5feeeff", "#21bd54ff", null),
        ("#e4dafeff", "#6150c2ff", "BuildOut/Art/Effect_Q38/ef_ui_paiming_2.prefab"),
        ("#f8dcaaff", "#de7c08ff", "BuildOut/Art/Effect_Q38/ef_ui_paiming_1.prefab"),
    ];

    public SideType TitleAlignment = SideType.Mid;
    public UIRect TitleUIRect = null!;
    public Text Title = null!;
    public Image LeftIcon = null!;
    public Image RightIcon = null!;
    public VerticalGradient TextColor = null!;
    public SceneObject EffParent = null!;
    public float TextAndFrameIconSpace = 20;

    private SceneObject? _eff;

    public enum SideType { Left, Mid, Right }

    public PlayerTitleData? TitleData { get; private set; }

    /// <summary>Shows the title on the owner's badge, made at first need, or hides the badge when there is no title.</summary>
    /// <returns>Whether there is a title.</returns>
    public static bool ShowTitle(
        PlayerTitleData? titleData, ref PlayerTitleCtrl? ctrl, SceneObject parent,
        ZrCallBackVoid? showCallBack = null, ZrCallBackVoid? hideCallBack = null)
    {
        if (titleData is null or { Id: PlayerTitleData.NoTitle })
        {
            ctrl.OrNull()?.SceneObject.Active = false;
            hideCallBack?.Invoke();
            return false;
        }

        // The new badge goes back through the ref parameter, so the owner's next call refills it
        // instead of adding another.
        if (ctrl != null)
            ctrl.ShowTitle(titleData);
        else
            ctrl = GetTitle(parent, titleData);
        showCallBack?.Invoke();
        return true;
    }

    public static PlayerTitleCtrl GetTitle(SceneObject parent, PlayerTitleData titleData)
    {
        var badge = LogicUtils.AddChild<PlayerTitleCtrl>(parent, TemplatePath, goName: "Title")!;
        badge.ShowTitle(titleData);
        return badge;
    }

    public static List<PlayerTitleData> GetPlayerTitleDataList(object? data) =>
        [.. (data as List<object?> ?? []).Select(PlayerTitleData.GetPlayerTitleData).OfType<PlayerTitleData>()];

    public void ShowTitle(PlayerTitleData titleData)
    {
        TitleData = titleData;
        Title.SetText(titleData.Name);
        SetTitlePos();

        // A level of 7 takes the last look, 3, and a negative one takes 0.
        var level = Math.Clamp(titleData.Level, 0, Looks.Length - 1);
        LoadEff(Looks[level].Glow);
        TextColor.Top = Theme.Color(Looks[level].Top);
        TextColor.Bottom = Theme.Color(Looks[level].Bottom);
        LeftIcon.Sprite = RightIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("Title", $"TitleFrame_{level}");
        SceneObject.Active = true;
    }

    /// <summary>
    /// Places the parts again at once; a change to the TitleAlignment field alone shows only at the
    /// next ShowTitle.
    /// </summary>
    public void SetTitleAlignment(SideType alignment)
    {
        TitleAlignment = alignment;
        SetTitlePos();
    }

    /// <summary>The room that the badge needs in a row.</summary>
    public float GetTitleRelWidth() => 2 * (LeftIcon.Rect.Width + TextAndFrameIconSpace) + Title.PreferredWidth;

    private void SetTitlePos()
    {
        Title.Rect.Width = Title.PreferredWidth + 1;
        var reach = Title.PreferredWidth / 2 + TextAndFrameIconSpace;
        var outerWing = (TitleUIRect.Width - LeftIcon.Rect.Width) / 2;
        var inner = reach + RightIcon.Rect.Width / 2;
        // Take wings of 40, a space of 20, a text of 100 and a badge of 300. Then reach is 70,
        // outerWing 130 and inner 90, so Left puts the left wing at -130, flush with the badge's
        // edge at -150, the text at -60 and the right wing at 30.
        var (left, text, right) = TitleAlignment switch
        {
            SideType.Left => (-outerWing, reach - outerWing, reach - outerWing + inner),
            SideType.Right => (outerWing - reach - inner, outerWing - reach, outerWing),
            _ => (-reach, 0, reach),
        };

        LeftIcon.Transform.LocalPosition = new Vector3(left, 0, 0);
        Title.Transform.LocalPosition = new Vector3(text, 0, 0);
        RightIcon.Transform.LocalPosition = new Vector3(right, 0, 0);
        EffParent.Transform.LocalPosition = EffParent.Transform.LocalPosition with { X = text };
    }

    /// <summary>
    /// Removes the old glow before adding the next, so a badge that is refilled does not carry two;
    /// a null path leaves none.
    /// </summary>
    private void LoadEff(string? path)
    {
        _eff.OrNull()?.DestroyNow();
        _eff = path == null ? null : LogicUtils.AddSceneObjectChild(EffParent, path);
        _eff?.Transform.LocalScale = new Vector3(1, 1, 0);
    }
}
