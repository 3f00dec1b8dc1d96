namespace BattleLogic;

/// <summary>Feeds a replay's records into the battle as they fall due. It follows the battle's time scale.</summary>
public sealed class BattleVideoCtrl : Component
{
    private BattleVideoData? _videoData;
    private int _indexCmd;

    public static void Init(SceneObject battleFild) => battleFild.GetOrAdd<BattleVideoCtrl>().Init();

    public void Init()
    {
        _videoData = BattleVideoManager.inst.CurrentVideoData;
        if (_videoData == null)
            Log.Error("ERROR! _videoData==null !");
    }

    public void DoVideoCmd(BaseBattleCmd videoCmd) => videoCmd.Run();

    protected override void OnFixedStep()
    {
        while (_indexCmd < _videoData?.cmds.Count && BattleNet.inst.ServerTime >= _videoData.cmds[_indexCmd].serverTime)
            DoVideoCmd(_videoData.cmds[_indexCmd++]);
    }
}
