/*
 * Builds a lobby item from its server data, sizes its name plate to the texts and reports clicks.
 * GetClickItem creates the item and Init fills it; Feature may follow, since it reads CurrentData
 * and restyles what Init has laid out. Pointer clicks and keyboard shortcuts both end in OnClick,
 * which hands CurrentData to the callback.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>One item of a lobby page: a diorama over a name plate.</summary>
public sealed class MainSceneItemClickCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/MainScene/ClickItem.prefab";
    private const float PlatePadding = 40, PaddingWithoutTip = 10, SideMargins = 32;
    private const int UILayer = 5;

    public Text Name = null!, Tip = null!;
    public UIRect BgRect = null!;
    public SceneObject RedPointParent = null!;
    public LobbyDiorama Diorama = null!;
    public int disTipAndName, disNameAndUp = 30;

    /// <summary>The plate and the letters of the page's main item.</summary>
    public Sprite FeaturedPlate = null!;

    /// <summary>
    /// X is the plate's width and Y the letter size, whose fraction is dropped.
    /// </summary>
    public Vector2 FeaturedWidthAndLetters;

    private ZrCallBackobject? _clickCallBack;

    public MainSceneItemData CurrentData { get; private set; } = null!;

    public static MainSceneItemClickCtrl GetClickItem(SceneObject parent, MainSceneItemData data, ZrCallBackobject? clickCallBack)
    {
        var item = LogicUtils.AddChild<MainSceneItemClickCtrl>(parent, TemplatePath, isSetSizeZero: true)!;
        item.Init(data, clickCallBack);
        return item;
    }

    public void Init(MainSceneItemData data, ZrCallBackobject? clickCallBack)
    {
        CurrentData = data;
        _clickCallBack = clickCallBack;
        SceneObject.Name = ValueText.Of(data.Id);
        Transform.LocalPosition = data.Pos;
        Name.SetText(data.Name);
        Diorama.Show(data.Id);
        ShowRedPoint(data.RedPointInfo);
        ShowLockInfo(data.ItemBattleMode);
        // Comes last because the lock may have set a tip, whose height counts towards the plate.
        SetItemShow();
    }

    /// <summary>
    /// When parsing gives null, no badge object is created at all. Otherwise a new badge is added,
    /// and earlier ones stay.
    /// </summary>
    public void ShowRedPoint(string redPointInfo) => BadgeInfo.Parse(redPointInfo)
        ?.ApplyTo(LogicUtils.AddChild<RedPointCtrl>(RedPointParent, RedPointCtrl.TemplatePath, isSetSizeZero: true)!);

    public void ShowLockInfo(BattleModeInfo? info)
    {
        // Items without a battle mode have no info and count as unlocked.
        if (info is not { IsUnlock: false })
            return;
        Tip.SetText(info.UnlockTip);
        Name.Color = Theme.Color("text-second");
        LogicUtils.SetUI2Gray(BgRect.SceneObject, true);
        Diorama.Lock();
    }

    /// <summary>Makes this the one thing to press on its page, unless it is locked.</summary>
    public void Feature()
    {
        if (CurrentData.ItemBattleMode is { IsUnlock: false })
            return;
        BgRect.SceneObject.Get<Image>()!.Sprite = FeaturedPlate;
        BgRect.SizeDelta = BgRect.SizeDelta with { X = FeaturedWidthAndLetters.X };
        Name.Size = (int)FeaturedWidthAndLetters.Y;
        Name.Color = Theme.Color("brass-ink");
        Name.Shadow = default;
        Diorama.Beckon();
        // The plate's width and the letter size have changed, so the texts must be fitted again.
        SetItemShow();
    }

    /// <summary>Fits the plate's height to the name and the tip.</summary>
    public void SetItemShow()
    {
        // Widths are set first because the preferred heights read next can depend on them.
        SetTextWidth();
        float name = Name.PreferredHeight, tip = Tip.Value == "" ? 0 : Tip.PreferredHeight;
        float height = name + PlatePadding + (tip > 0 ? tip : PaddingWithoutTip);
        // With a tip, the name hangs disNameAndUp below the plate's top edge; alone, it is
        // centred. For a name of 30, a tip of 24 and disNameAndUp at 30, the height is 94 and the
        // name stands at 47 - 30 - 15 = 2. With disTipAndName at 0, the tip stands at 2 - 15 - 12
        // = -25.
        float nameY = tip > 0 ? height / 2 - disNameAndUp - name / 2 : 0;
        Name.Transform.LocalPosition = new Vector3(0, nameY, 0);
        Tip.Transform.LocalPosition = new Vector3(0, nameY - name / 2 - disTipAndName - tip / 2, 0);
        BgRect.SizeDelta = BgRect.SizeDelta with { Y = height };
    }

    /// <summary>A text that is wider than the plate shrinks.</summary>
    public void SetTextWidth()
    {
        // A plate 200 wide leaves at most 168 for a text, while a text of 120 keeps its own width.
        foreach (var label in (Text[])[Name, Tip])
            label.Rect.SizeDelta = label.Rect.SizeDelta with { X = Math.Min(label.PreferredWidth, BgRect.Size.X - SideMargins) };
    }

    public void OnClick() => _clickCallBack?.Invoke(CurrentData);

    /// <summary>
    /// Marks the item for the tutorial, which finds it by tag and name and shows it at twice the size.
    /// For scripts only.
    /// </summary>
    public void SetGuideTag(string guideName)
    {
        // Replaces the id that Init gave as the name. The sizes below are multiplied in place, so
        // a second call would double them again.
        SceneObject.Tag = "MarkObject";
        SceneObject.Name = guideName;
        Name.Transform.Parent!.LocalScale = Vector3.One;
        BgRect.SizeDelta *= 2;
        Name.Size *= 2;
        Name.Rect.SizeDelta *= 2;
        foreach (var part in SceneObject.GetAllInChildren<UIRect>(includeInactive: true))
            part.SceneObject.Layer = UILayer;
    }

    /// <summary>
    /// Listens only while enabled, so items of a hidden page ignore shortcuts and the event does
    /// not hold on to them.
    /// </summary>
    protected override void OnEnabled() => InputManager.ClickMainSceneItemEvent += OnShortcut;

    protected override void OnDisabled() => InputManager.ClickMainSceneItemEvent -= OnShortcut;

    private void OnShortcut(MainSceneItemType type)
    {
        if ((int)type == CurrentData.Id)
            OnClick();
    }
}
