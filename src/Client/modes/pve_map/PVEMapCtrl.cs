using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>Shows the world map of chapters or the local map of locations, and changes between them by a zoom.</summary>
public sealed partial class PVEMapCtrl : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    public const string WorldMapPicture = "Map/WorldMap/map_L.jpg";

    /// <summary>A notch of the wheel zooms as much as a pinch of so many pixels.</summary>
    private const float PixelsPerNotch = 100;

    private const float WorldMapScaleMax = 1.5f, MapChangeDuration = 0.5f, GrowDuration = 0.3f;
    private const int FirstStageGuideStep = 4;
    private const string CapitalId = "0";

    public AlphaGroup WorldMap = null!;
    public UIRect WorldMapBG = null!;
    public ParagraphInMapCtrl ParagraphMapCtrl = null!;

    private readonly List<Tween> _change = [];
    private ZrCallBackVoid? _showWorldMapCallBack, _showLocalMapCallBack;
    private IgnoreRaycast? _ignoreRaycast;
    private bool _isChangeFinish = true;

    /// <summary>False while the map changes, in either direction.</summary>
    public bool IsInLocalMap { get; private set; }

    public Vector2 CurrentScreenSize => ZrBaseApp.inst!.defaultScreenSpaceCanvas.Rect!.Size;

    private Transform Sheet => WorldMap.Transform;

    /// <summary>Loads in the background what the page shows at once and its template does not name.</summary>
    public static void Preload()
    {
        ZrResourcesHelper.LoadTextureFromContainerAsync(WorldMapPicture, null);
        foreach (string path in (string[])[PVEProcessInfoCtrl.TemplatePath, ParagraphMapItemCtrl.TemplatePath])
            ZrResources.LoadAsync<Template>(path, template => template?.LoadAhead());

        // The land has hundreds of pieces. Its pictures are large, and come ahead only if it is shown first.
        bool isSeenAtOnce = Cookie.GetPrivate(PVEMap.LastStageKey, PVEMap.WorldMapId) != PVEMap.WorldMapId;
        foreach (string path in Zr2DMapLoader.PartsOfBakedMap(LocalMapPath))
        {
            ZrResources.LoadAsync<Template>(path, template =>
            {
                if (isSeenAtOnce)
                    template?.LoadAhead();
            });
        }
    }

    public void SetShowMapCallBack(ZrCallBackVoid? showWorldMapCallBack, ZrCallBackVoid? showLocalMapCallBack)
    {
        _showWorldMapCallBack = showWorldMapCallBack;
        _showLocalMapCallBack = showLocalMapCallBack;
    }

    /// <summary>Shows one of the maps without a change. The locations and handlers of the first call are kept.</summary>
    public void InitShowMap(
        List<StageData> allStageData, StageClickHandler stageItemClickCallBack, StageTipHandler showStageTipCallBack,
        bool isShowWorldMap)
    {
        if (_stages.Count == 0)
        {
            _stages = [.. allStageData];
            _stageItemClickCallBack = stageItemClickCallBack;
            _showStageTipCallBack = showStageTipCallBack;
        }

        EndChange();
        IsInLocalMap = !isShowWorldMap;
        if (isShowWorldMap)
        {
            WorldMap.Alpha = 1;
            Sheet.LocalScale = Vector3.One;
            ShowWorldMap();
            return;
        }

        WorldMap.SceneObject.Active = WorldMapBG.SceneObject.Active = false;
        ShowLocalMap();
        CurrentLocalMap!.CentreOn(PlayerPosition);
    }

    /// <summary>From the world map to the local one, with that location in the middle.</summary>
    public void GotoStage(string stageId) => HandleMapChange(1, Vector2.Zero, true, stageId);

    /// <summary>For scripts only.</summary>
    public void ClickXianZheCity() => GotoStage(CapitalId);

    /// <summary>Calls back once the local map is shown: at once, or after a change to it that cuts any other short.</summary>
    public void EnterLocalMap(string stageId, ZrCallBackVoid entered)
    {
        if (IsInLocalMap)
            entered();
        else
            ShowMapEffect(stageId, entered);
    }

    public void GotoWhorldMap()
    {
        if (CurrentLocalMap is { SceneObject.Active: true })
            HideMapEffect();
    }

    /// <summary>Zooms the local map, or changes the map where the zoom leads beyond the one that is shown.</summary>
    /// <param name="delta">Above 0 inward, in pixels of a pinch.</param>
    public void HandleMapChange(float delta, Vector2 pointerPos, bool isClickStage, string stageId)
    {
        if (!_isChangeFinish || _stages.Count == 0)
            return;
        if (IsInLocalMap && CurrentLocalMap!.UpdateLocalMapScaleUseToShowScaleEff(delta, pointerPos))
            HideMapEffect();
        else if (!IsInLocalMap && delta > 0)
            ShowMapEffect(isClickStage ? stageId : null, CheckStageItemGuie);
    }

    /// <summary>Gives the top bar back the form of the map that is shown, after something else has used it.</summary>
    public void RestoreHeadBanner() => ShowHeadBanner(!IsInLocalMap);

    public void OnScroll(PointerEventData eventData) =>
        HandleMapChange(eventData.scrollDelta.Y * PixelsPerNotch, eventData.position, false, StageData.None);

    /// <summary>A pinch is heard wherever it happens, so it has to ask whether the map is covered.</summary>
    public void HandleOnPintchMove(float delta, Vector3 pos1, Vector3 pos2)
    {
        if (!ZrBaseDialog.IsAnyOpen && PVEMainScene.GetInstance() is not { IsInStage: true })
            HandleMapChange(-delta, (pos1.XY + pos2.XY) / 2, false, StageData.None);
    }

    public void OnBeginDrag(PointerEventData eventData) => IgnorePointer(true);

    public void OnDrag(PointerEventData eventData) =>
        Sheet.LocalPosition = CheckMapBoundary(Sheet.LocalPosition + eventData.delta.WithZ(0));

    public void OnEndDrag(PointerEventData eventData) => IgnorePointer(false);

    protected override void OnAwake()
    {
        Zr2DMapLoader.loadSceneObject = LoadMapPart;
        WorldMap.SceneObject.Get<RawImage>()!.Texture = ZrResourcesHelper.LoadTextureFromContainer(WorldMapPicture);
        InitPlayerHeadIcon();
    }

    protected override void OnEnabled()
    {
        EventTriggerListener.OnPintchMove += HandleOnPintchMove;
        HeadBannerCtrl.GetInstance()?.HandleLeftBtnGroup(false);

        // A card's screen hides the lobby for a while, which ends the listening.
        if (CurrentLocalMap is { SceneObject.Active: true } map)
            ListenToWalks(map);
    }

    protected override void OnDisabled()
    {
        EventTriggerListener.OnPintchMove -= HandleOnPintchMove;
        RpcClient.For(this).RemoveOn(PlayerMovePush);

        // A lobby that was entered anew, as after a new level, shows its own map while this one still fades out.
        if (PVEMainScene.GetInstance()?.MapCtrl is not { IsActiveAndEnabled: true })
            HeadBannerCtrl.GetInstance()?.HandleLeftBtnGroup(true);
        EndChange();
    }

    private static SceneObject? LoadMapPart(string path)
    {
        if (ZrResources.Load<Template>(path) is not { } template)
            return null;
        var part = template.Instantiate();
        part.Name = Path.GetFileNameWithoutExtension(path);
        return part;
    }

    private static void ReportPlace(string stageId)
    {
        Cookie.SetPrivate(PVEMap.LastStageKey, stageId);
        StateSaveManager.GetInstance().UpdatePlayerStageID("", stageId, StageData.None, true);
    }

    private static void ShowHeadBanner(bool isShowMain)
    {
        if (HeadBannerCtrl.GetInstance() is not { } bar)
            return;
        if (isShowMain)
        {
            if (!bar.isHeadFrameMain)
                bar.ShowMainHeadBanner();
            bar.HandleLeftBtnGroup(false);
            return;
        }

        bar.ShowCommonHeadBanner();
        bar.ShowRightBtnGroup();
        bar.ShowTitle(LangDicCommon.worldName.value);
    }

    private void ShowWorldMap()
    {
        ShowHeadBanner(true);
        _showWorldMapCallBack?.Invoke();
        Sheet.LocalPosition = Vector3.Zero;
        WorldMapBG.SceneObject.Active = WorldMap.SceneObject.Active = true;
        ParagraphMapCtrl.Show();
        CurrentLocalMap?.HideLocalMap();
        IconAtBoundaryParent.Active = false;
        ReportPlace(PVEMap.WorldMapId);
    }

    /// <summary>The world map grows and fades over the local one.</summary>
    /// <param name="stageId">The location to show from near; none shows the whole land from afar.</param>
    private void ShowMapEffect(string? stageId, ZrCallBackVoid finishCallBack)
    {
        BeginChange();
        WorldMapBG.SceneObject.Active = false;
        var map = ShowLocalMap();
        map.SetLocalMapScale((stageId == null ? PVELocalMapCtrl.MapScaleMin : PVELocalMapCtrl.MapScaleMax) - map.Scale);
        if (stageId != null && !StageItemDic.ContainsKey(stageId))
            Log.Error("关卡Id错误");
        map.CentreOn(StageItemDic.GetValueOrDefault(stageId ?? StageData.None)?.Transform.LocalPosition ?? Vector3.Zero);

        _change.Add(Sheet.TweenScale(new Vector3(WorldMapScaleMax, WorldMapScaleMax, 1), GrowDuration));
        _change.Add(Sheet.TweenLocalPosition(Vector3.Zero, GrowDuration));
        _change.Add(WorldMap.TweenAlpha(0, MapChangeDuration).OnComplete(() =>
        {
            WorldMap.SceneObject.Active = false;
            IsInLocalMap = true;
            EndChange();
            finishCallBack();
        }));
    }

    private void HideMapEffect()
    {
        BeginChange();
        IsInLocalMap = false;
        ShowWorldMap();
        WorldMap.Alpha = 0;
        _change.Add(WorldMap.TweenAlpha(1, MapChangeDuration));
        _change.Add(Sheet.TweenScale(Vector3.One, MapChangeDuration).OnComplete(EndChange));
    }

    private void BeginChange()
    {
        EndChange();
        _isChangeFinish = false;
        IgnorePointer(true);
    }

    private void EndChange()
    {
        _change.ForEach(tween => tween.Kill());
        _change.Clear();
        _isChangeFinish = true;
        IgnorePointer(false);
    }

    private void IgnorePointer(bool isIgnored)
    {
        _ignoreRaycast?.Remove();
        _ignoreRaycast = isIgnored ? SceneObject.Add<IgnoreRaycast>() : null;
    }

    private Vector3 CheckMapBoundary(Vector3 position)
    {
        var spare = (WorldMap.SceneObject.Rect!.Size - CurrentScreenSize) / 2;
        return new(
            Math.Max(Math.Min(position.X, spare.X), -spare.X), Math.Min(Math.Max(position.Y, -spare.Y), spare.Y), position.Z);
    }

    private void CheckStageItemGuie()
    {
        var guides = GuideSystem.GetInstance();
        if (!guides.JudgeIsNeedGuide(PVEMap.GuideId, FirstStageGuideStep)
            || !StageItemDic.TryGetValue(StageData.First, out var item))
            return;
        PVEMap.MarkForGuide(item.SceneObject, "GuideStageItem");
        guides.ShowGuide(PVEMap.GuideId, FirstStageGuideStep, asker: this);
    }
}
