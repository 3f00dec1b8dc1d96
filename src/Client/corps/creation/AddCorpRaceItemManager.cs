namespace Arvenhold.Client.Corps;

/// <summary>A centred row of peoples, of which one is chosen.</summary>
public sealed class AddCorpRaceItemManager : Component
{
    public SceneObject RaceItemParent = null!;
    public Vector2 _itemBaseSize = new(336, 103);
    public int _space = 20;

    private readonly List<AddCorpRaceItemCtrl> _raceShowList = [];
    private int _currentRaceIdx = -1;
    private ZrCallBackInt? _clickCallBack;

    public int CurrentRace => _raceShowList[_currentRaceIdx].Race;

    /// <param name="clickCallBack">Gets the number of each people that is chosen, of the first one too.</param>
    public void ShowRaceItem(List<RaceSimpleInfo> raceInfo, int initRaceIdx, ZrCallBackInt? clickCallBack)
    {
        _clickCallBack = clickCallBack;

        // An even row is measured from its two middle items as if they touched.
        float pitch = _itemBaseSize.X + _space;
        float nudge = raceInfo.Count % 2 == 1 ? 0 : (initRaceIdx < raceInfo.Count / 2 ? _space : -_space) / 2f;
        int direction = ZrLanguage.isRightToLeft ? -1 : 1;
        foreach (var (index, people) in raceInfo.Index())
        {
            var item = AddCorpRaceItemCtrl.GetRaceItem(RaceItemParent);
            item.Init(people, _ => Choose(index));
            item.OnDeselect();
            item.Rect.Size = _itemBaseSize;
            item.Transform.LocalPosition = new Vector3(direction * ((index - (raceInfo.Count - 1) / 2f) * pitch + nudge), 0, 0);
            _raceShowList.Add(item);
        }
        Choose(initRaceIdx);
    }

    private void Choose(int index)
    {
        if (index == _currentRaceIdx)
            return;
        _raceShowList.ElementAtOrDefault(_currentRaceIdx)?.OnDeselect();
        _raceShowList[_currentRaceIdx = index].OnSelect();
        _clickCallBack?.Invoke(CurrentRace);
    }
}
