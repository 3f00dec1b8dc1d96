namespace BattleLogic;

// Dresses the battle's scene as the start record's map configuration says.
public sealed partial class BattleFieldController
{
    private const string ObstacleTag = "BlockObject";
    private const string SceneryFolder = "BuildOut/ModelPrefabs/scence/";

    private ArenaLight _light = null!;

    public MessageMap DicMapConfig { get; private set; } = [];
    public List<object?> DicMapGridConfig { get; private set; } = [];

    public BattleGridManager GridManager { get; } = new();

    /// <summary>The colliders of whatever in the scenery stands in the units' way.</summary>
    public List<Collider> Obstacles { get; } = [];

    /// <summary>The entries of a map's "objects": a template and where it goes.</summary>
    public static IEnumerable<(string Path, string Position)> SceneryOf(MessageMap? map) =>
        LogicUtils.TryGetValue<string>(map, "objects").Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(entry => entry.Split('#'))
            .Select(pieces => (SceneryFolder + pieces[0].Trim(), pieces.ElementAtOrDefault(1) ?? ""));

    /// <summary>Draws the field at the stored quality, or at the full one again. The window is never touched.</summary>
    internal static void SetRenderQuality(bool isRecover)
    {
        Lighting.Current.RenderScale = isRecover ? 1 : BattleSetting.RenderQuality switch { 0 => 0.8f, 1 => 0.9f, _ => 1 };
        Lighting.Current.HasOutlines = isRecover || BattleSetting.RenderQuality > 0;
    }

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
        _light = new SceneObject("ArenaLight").Add<ArenaLight>();
        _light.Apply(map);
        if (!BattleSetting.EnableCameraEffect)
            ZrObjectFinder.FindMarkObject("SceneEffect")?.Active = false;

        GridManager.InitBattleGrid(DicMapGridConfig, map.IsOne("HadObstacle"));
        _robotChatHelper.initRobotSendMsgTimeValue();
        CollectObstacles();
        Place(map.Text("AStarPath"), Vector3.Zero);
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
