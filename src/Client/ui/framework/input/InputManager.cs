using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>
/// Reads the keyboard shortcuts once a frame and raises one event for each area of the screen. Screens subscribe while they
/// are enabled and decide what a key does. Nothing is read while an input field has the focus.
/// </summary>
public sealed partial class InputManager : Component
{
    private const string FriendScreen = "FriendScene(Clone)";

    private static readonly (KeyCode Key, MainSceneItemType Item)[] ItemKeys =
    [
        (KeyCode.A, MainSceneItemType.ChengJiu), (KeyCode.C, MainSceneItemType.TuJian),
        (KeyCode.F1, MainSceneItemType.JingJi), (KeyCode.F2, MainSceneItemType.TianTi),
        (KeyCode.F3, MainSceneItemType.LegendHall), (KeyCode.F4, MainSceneItemType.XunLian),
    ];

    private static bool _isOpenKeyBoard;

    private ZrBaseDialog? _topDialog;
    private IOverlay? _topOverlay;

    static InputManager() => World.Ended += () => (_isOpenKeyBoard, InputDialogPageId) = (false, -1);

    /// <summary>Either Enter key, reported as <see cref="KeyCode.Return"/>.</summary>
    public static event Action<KeyCode>? ClickInMainSceneEvent;

    public static event Action<MainSceneItemType>? ClickMainSceneItemEvent;

    /// <summary>S and T.</summary>
    public static event Action<KeyCode>? ClickHeadBannerBtnEvent;

    /// <summary>D, N and P.</summary>
    public static event Action<KeyCode>? ClickLeftMenuBtnEvent;

    /// <summary>B, G, I, M, R and F12.</summary>
    public static event Action<KeyCode>? ClickRightMenuBtnEvent;

    /// <summary>V.</summary>
    public static event Action<KeyCode>? ClickInBattleSceneEvent;

    private static bool IsInGuide => GuideSystem.GetInstance().IsInGuide;

    /// <summary>What keeps the pointer from the screen keeps the keys from it too.</summary>
    private static bool IsScreenCovered => ZrBaseDialog.IsAnyOpen || AlertManager.IsWaiting;

    private static bool EnterWentDown => Keyboard.WentDown(KeyCode.Return) || Keyboard.WentDown(KeyCode.KeypadEnter);

    /// <summary>The keys are read from the first call on.</summary>
    public static InputManager GetInstance() => Resident.Of<InputManager>();

    /// <summary>Reads the server's switch for the shortcuts. The back keys work without it.</summary>
    public void Init() =>
        _isOpenKeyBoard = int.TryParse(ConfigSystem.GetInstance().GetValueByKey("IsOpenKeyBoard"), out int value) && value == 1;

    // The lobby hears the keys until it has faded out, and after a logout that would bring the player back without a session.
    public bool checkIsCanInput() =>
        _isOpenKeyBoard && RpcClient.inst.IsVerified && !IsScreenCovered && !IsInGuide
        && ZrSceneManager.inst.CurScene?.SceneObject.Name != FriendScreen;

    public void clickFunctionBtn()
    {
        if (!checkIsCanInput())
            return;

        if (EnterWentDown)
            Listeners.Raise(ClickInMainSceneEvent, KeyCode.Return);
        foreach (var (key, item) in ItemKeys)
        {
            if (Keyboard.WentDown(key))
                Listeners.Raise(ClickMainSceneItemEvent, item);
        }
        Report(ClickHeadBannerBtnEvent, KeyCode.S, KeyCode.T);
        Report(ClickLeftMenuBtnEvent, KeyCode.D, KeyCode.N, KeyCode.P);
        Report(ClickRightMenuBtnEvent, KeyCode.B, KeyCode.G, KeyCode.I, KeyCode.M, KeyCode.R, KeyCode.F12);
        Report(ClickInBattleSceneEvent, KeyCode.V);
    }

    protected override void OnAwake()
    {
        _ = InputFeed.Current;
        World.Current.On(FrameStage.Input, Poll);
    }

    private static void Report(Action<KeyCode>? listeners, params ReadOnlySpan<KeyCode> keys)
    {
        foreach (var key in keys)
        {
            if (Keyboard.WentDown(key))
                Listeners.Raise(listeners, key);
        }
    }

    /// <summary>In an empty field, an Escape that only ended the typing would seem to do nothing.</summary>
    private static bool HasNothingTyped(ZrBaseDialog? dialog) =>
        dialog?.SceneObject.GetAllInChildren<InputField>() is { Count: > 0 } fields
        && fields.TrueForAll(field => field.ReadOnly || (field.Value == "" && !field.IsComposing));

    private void Poll()
    {
        bool isReturn = Keyboard.WentDown(KeyCode.Escape) || Mouse.WentDown(PointerButton.Right);
        if (!IsActiveAndEnabled || !(isReturn || (Keyboard.AnyWentDown && !Keyboard.IsTyping)))
            return;

        // Noted first: the Enter that opens a dialog is not meant for that dialog.
        _topDialog = ZrBaseDialog.Topmost();
        _topOverlay = IOverlay.Topmost<IOverlay>();
        if (!Keyboard.IsTyping)
        {
            clickFunctionBtn();
            clickEnterBtn();
            clickReturnBtn();
        }
        else if (HasNothingTyped(_topDialog))
            clickReturnBtn();
        _topDialog = null;
        _topOverlay = null;
    }
}
