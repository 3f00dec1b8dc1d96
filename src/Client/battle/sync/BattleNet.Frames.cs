namespace BattleLogic;

public delegate void CallBackBattleFrameUpdate(int frame);

// Thirty frames to a second of battle time, stepped by whoever starts it. For scripts only.
public sealed partial class BattleNet
{
    private const int NominalFrameRate = 30;

    private bool isBattleFrameUpdateRunning;
    private long updateStartTimeMS, lastUpdateTimeMS;
    private int updateFrameCount, framePerSecond = NominalFrameRate;

    public event CallBackBattleFrameUpdate? OnBattleFrameUpdate;

    /// <param name="isRefresh">Counts anew from now.</param>
    public void StartBattleFrameUpdate(bool isRefresh)
    {
        if (isRefresh)
            RestartFramesAt(_serverTime);
        isBattleFrameUpdateRunning = HasServerTime;
        if (!HasServerTime)
            Log.Error("服务器时间未同步，无法启动战斗帧update");
    }

    public void StopBattleFrameUpdate() => isBattleFrameUpdateRunning = false;

    public void ResetBattleFrameUpdate()
    {
        StopBattleFrameUpdate();
        RestartFramesAt(0);
    }

    public void UpdateForBattleFrame()
    {
        if (!isBattleFrameUpdateRunning)
            return;

        // Each new second makes up for the frames that the last one lost or gained.
        if (lastUpdateTimeMS / 1000 != _serverTime / 1000)
            framePerSecond = NominalFrameRate
                + (int)((lastUpdateTimeMS - updateStartTimeMS) / NominalFrameRate) - updateFrameCount;
        long due = framePerSecond * (_serverTime - lastUpdateTimeMS + 1) / 1000;
        if (framePerSecond < 1 || due < 1)
            return;

        lastUpdateTimeMS = _serverTime;
        for (; due > 0; due--, updateFrameCount++)
        {
            try
            {
                OnBattleFrameUpdate?.Invoke(updateFrameCount);
            }
            catch (Exception error)
            {
                Log.Error("战斗帧update抛出异常：" + error.Message, error);
            }
        }
    }

    private void RestartFramesAt(long time)
    {
        updateStartTimeMS = time;
        lastUpdateTimeMS = time;
        updateFrameCount = 0;
        framePerSecond = NominalFrameRate;
    }
}
