/*
 * Holds the cards of the peoples and works out from them which are chosen and whether the row is
 * full. No count is stored: a card asks IsFull before it takes its first skill and calls
 * updateSeleCount after a change, which counts anew.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>The row of peoples in the sign-up, of which three can be chosen.</summary>
public sealed class KGRaceItemManager : Component
{
    public const int RacesToChoose = 3;

    public SceneObject RaceItemParent = null!;
    public Text Count = null!;
    private readonly List<KGCorpRaceItemCtrl> _raceShowList = [];

    public bool IsFull => GetlSelectedRace().Count >= RacesToChoose;

    /// <summary>
    /// Cards are only added, and GetlSelectedRace throws if two chosen cards share a Race, so fill
    /// a row once and with each people once.
    /// </summary>
    public void ShowRaceItem(IEnumerable<RaceSimpleInfo> raceInfo)
    {
        foreach (var people in raceInfo)
        {
            _raceShowList.Add(KGCorpRaceItemCtrl.GetRaceItem(RaceItemParent));
            _raceShowList[^1].Init(people, this);
        }
        LogicUtils.ShrinkTogether(_raceShowList.SelectMany(card => card.SkillTexts));
        updateSeleCount();
    }

    /// <summary>The skill's "id_level" by the number of each chosen people.</summary>
    public Dictionary<int, string> GetlSelectedRace() => _raceShowList.Where(card => card.getSelectedSkillAndLevel() != null)
        .ToDictionary(card => (int)card.Race, card => card.getSelectedSkillAndLevel()!);

    /// <summary>
    /// Two chosen peoples give "2/3" in the warning colour; the third turns it to the good one.
    /// </summary>
    public void updateSeleCount()
    {
        Count.SetText($"{GetlSelectedRace().Count}/{RacesToChoose}");
        Count.Color = Theme.Color(IsFull ? "good" : "warning");
    }
}
