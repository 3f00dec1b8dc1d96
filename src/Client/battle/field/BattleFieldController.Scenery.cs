namespace BattleLogic;

// Dresses the battle's scene as the start record's map configuration says.
public sealed partial class BattleFieldController
{
    private const string ObstacleTag = "BlockObject";
    private const string SceneryFolder = "BuildOut/ModelPrefabs/scence/";

    private LightDrift? _lightDrift;

    public MessageMap DicMapConfig { get; private set; } = [];
    public List<object?> DicMapGridConfig { get; private set; } = [];

    public BattleGridManager GridManager { get; } = new();

    /// <summary>The colliders of whatever in the scenery stands in the units' way.</summary>
    public List<Collider> Obstacles { get; } = [];

    /// <summary>The entries of a map's "objects": a template and where it goes.</summary>
    public static IEnumerable<(string Path, string Position)> SceneryOf(MessageMap? map) =>
        map.TryGetValue<string>("objects").Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(entry => entry.Split('#'))
            .Select(pieces => (SceneryFolder + pieces[0].Trim(), pieces.ElementAtOrDefault(1) ?? ""));

    /// <summary>Draws the field at the stored quality, or at the full one again. The window is never touched.</summary>
    internal static void SetRenderQuality(bool isRecover) =>
        Lighting.Current.RenderScale = isRecover ? 1 : BattleSetting.RenderQuality switch { 0 => 0.8f, 1 => 0.9f, _ => 1 };

    private void InitBattleField()
    {
        var map = new RecordReader(DicMapConfig);
        ModelOfBattleField.TimeCountDown = 0;
        ModelOfBattleField.InitFieldSize();
        BattleFieldGestureBehaviour.StopService();
        ArmyManager.inst.CameraCtrl = CameraCtrl;

        foreach (var (path, position) in SceneryOf(DicMapConfig))
            Place(path, LogicUtils.StringToVector3(position, ","));

        // The arena stays in the picture until its scene goes, and so does its light.
        new SceneObject("ArenaLight").Add<ArenaLight>().Apply(map);
        _lightDrift = ArenaLight.DriftOf(map);
        if (!BattleSetting.EnableCameraEffect)
            ZrObjectFinder.FindMarkObject("SceneEffect")?.Active = false;

        InitBattleGridManager(DicMapGridConfig);
        _robotChatHelper.initRobotSendMsgTimeValue();
        CollectObstacles();
        Place(map.Text("AStarPath"), Vector3.Zero);
    }

    private void InitBattleGridManager(List<object?> dicMapGridConfig) =>
        GridManager.InitBattleGrid(dicMapGridConfig, new RecordReader(DicMapConfig).IsOne("HadObstacle"));

    /// <summary>Lets the ambient light walk to the map's other colour and back for ever, if it names one.</summary>
    private void GradientEnvironmentLighting()
    {
        if (_lightDrift != null)
            StartTask(RefreshEnvironmentLighting(_lightDrift));
    }

    private static IEnumerator RefreshEnvironmentLighting(LightDrift leg)
    {
        while (true)
        {
            for (int step = 1; step <= MathF.Ceiling(leg.Seconds); step++)
            {
                float share = Math.Min(1, step / leg.Seconds);
                Lighting.Current.Sky = Color.Lerp(leg.FromSky, leg.ToSky, share);
                Lighting.Current.AmbientIntensity = float.Lerp(leg.FromIntensity, leg.ToIntensity, share);
                yield return TaskWaits.Seconds(1);
            }
            leg = leg.Back;
        }
    }

    private static void Place(string path, Vector3 position)
    {
        if (ZrResources.Load<Template>(path.EndsWith(".prefab", StringComparison.Ordinal) ? path : path + ".prefab")
            is { } template)
            template.Instantiate().Transform.Position = position;
        else
            Log.Error($"资源加载失败：{path}【END】");
    }

    private void CollectObstacles()
    {
        foreach (var obstacle in SceneObject.FindAllWithTag(ObstacleTag))
            obstacle.GetAll(Obstacles);
        if (BattleTestOptions.instance.IsInTestMode)
            Obstacles.ForEach(collider => collider.Enabled = false);
    }

    private void ClearGrids() => GridManager.ClearGrid();
}
