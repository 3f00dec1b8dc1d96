using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// What the field shows of a card that is held over it: its unit, name, heading and reach, and whom a spell would hit.
/// </summary>
public sealed class ManualCardPlayHelper(BattlePlayerCtrl player)
{
    private const string Indicators = "BuildOut/BattlePrefabs/Indicator/";
    private const string NameTemplate = "BuildOut/BattlePrefabs/Phalanx/CardName.prefab";
    private const float ArrowLength = 50, ArrowWidth = 10;

    /// <summary>The one above a figure's head, the other above the small card that is carried.</summary>
    private const float NameLift = 50, RefusalLift = -15;

    /// <summary>Near the field's far edge the label goes below instead, or it would lie on the texts at the top of the screen.</summary>
    private const float LiftBelow = -120, TopTexts = 380;

    private const string RectangleShape = "3";

    private static readonly Quaternion Flat = Quaternion.Euler(90, 0, 0);

    private readonly List<ArmyBaseModel> _selectedArmies = [];
    private SceneObject? _armyPreloaded, _preloadedArmyName, _directionIndicator, _atkRangeIndicator, _skillRangeIndicator;
    private ManuaCardData? _shown;
    private bool _isRefused;

    /// <summary>A unit's figure stands on the field in place of its card.</summary>
    public bool HasPreArmy => _armyPreloaded is { Active: true };

    private static BattleFieldController Field => BattleFieldController.inst!;

    /// <summary>The ground under a point of the screen, or <see cref="DataDef.IllegalPos"/>.</summary>
    public static Vector3 GetRayPosFromFingerToBattle(Vector2 position) => BattleSpace.FieldCamera is { } camera
        ? BattleGridManager.GetTouchedWorldPosition(camera.ScreenPointToRay(position), Layers.Mask(Layers.Default), 0)
        : DataDef.IllegalPos;

    public void Show(ManuaCardData data, Vector3 pos)
    {
        if (_shown != data || _isRefused)
            Create(data);

        if (_armyPreloaded.OrNull()?.Get<Phalanx>() is { } group)
            group.StandAt(pos);
        else
            _armyPreloaded.OrNull()?.Transform.Position = pos;
        _directionIndicator.OrNull()?.Transform.Position = pos.WithY(0.6f);
        _atkRangeIndicator.OrNull()?.Transform.Position = pos.WithY(ReachRing.Height);
        _skillRangeIndicator.OrNull()?.Transform.Position = pos.WithY(0.5f);
        PutLabel(BattleSpace.Covering(pos), NameLift);
        if (data.Model.Type == CardType.Skill && data.SkillInfo?.skBase is { } spell)
            SetSelectedTargets(spell, pos);
    }

    /// <summary>In place of all previews, says beside the pointer that the card cannot be put there.</summary>
    public void ShowRefusal(ManuaCardData data, Vector2 point)
    {
        if (_shown != data || !_isRefused)
        {
            HidePreloadAndIndicator(isHideAreaIndicator: false);
            (_shown, _isRefused) = (data, true);
            CreateLabel(LangDicBattlefield.cannotPlaceArmy.value, Theme.Color("bad"));
        }
        PutLabel(BattleSpace.At(point), RefusalLift);
    }

    public void HidePreloadAndIndicator(bool isHideAreaIndicator)
    {
        DestroyPreArmy();
        foreach (var mark in new[] { _preloadedArmyName, _directionIndicator, _atkRangeIndicator, _skillRangeIndicator })
            ObjectPoolManager.DestroyPooled(mark);
        _armyPreloaded = _preloadedArmyName = _directionIndicator = _atkRangeIndicator = _skillRangeIndicator = null;
        (_shown, _isRefused) = (null, false);

        DesSelectTargets();
        if (isHideAreaIndicator)
            BattleFieldController.inst?.GridManager?.ShowAreaIndiator(player, isShow: false, null, isBuff: false);
    }

    private static SceneObject? Take(string path, Transform? parent, Quaternion rotation, Vector3 scale)
    {
        var mark = ZrResourcesHelper.LoadAndInstantiate(path, pooled: true, logFail: false);
        mark?.Transform.SetParent(parent, keepWorldPlacement: false);
        mark?.Transform.Rotation = rotation;
        mark?.Transform.LocalScale = scale;
        return mark;
    }

    private static SceneObject? TakeCircle(string name, float radius) =>
        Take(Indicators + name, null, Flat, new Vector3(2 * radius, 2 * radius, 1));

    private static void Mark(ArmyBaseModel army, bool isMarked) => army.OrNull()?.view.OrNull()?.ShowSelectIndicator(isMarked);

    private void Create(ManuaCardData data)
    {
        HidePreloadAndIndicator(isHideAreaIndicator: false);
        _shown = data;
        var card = data.Model;
        CreateLabel(card.Name, Color.White);
        CreateSkillRangeIndicator(data);
        if (card.Type != CardType.Skill)
            _armyPreloaded = Field.CreatePreloadCard(card);
        else if (data.SkillInfo == null)
            Log.Error("法术卡技能错误 CardID：" + card.CardId);

        if (card is not ArmyCardModel unit)
            return;
        if (unit is not PropCardModel)
            ShowDirectionIndicator();
        if (unit is not PropCardModel { ModeOfAttack: AttackMode.NoAtk })
            _atkRangeIndicator = ReachRing.Lay(Vector3.Zero, unit.AttackRange);
    }

    private void CreateLabel(string words, Color color)
    {
        _preloadedArmyName = Take(NameTemplate, Field.BattleFieldUIAnchor.Transform, Quaternion.Identity, Vector3.One);
        var label = _preloadedArmyName?.GetInChildren<Text>();
        label?.SetText(words);
        label?.Color = color;
    }

    private void DestroyPreArmy()
    {
        if (_armyPreloaded == null)
            return;
        _armyPreloaded.Active = false;
        BattleFieldController.inst?.DeletePreloadArmyFromBuffer(_armyPreloaded);
    }

    private void ShowDirectionIndicator()
    {
        var panel = App.inst.defaultAreaIndicatorsPanel.Transform;
        _directionIndicator = Take(Indicators + "DirectionIndicator.prefab", panel, Quaternion.Identity, Vector3.One);
        _directionIndicator?.GetInChildren<Image>()!.Rect.Size = new Vector2(ArrowWidth, ArrowLength);
    }

    /// <summary>A range is "3:width:length" or a circle. A spell without one reaches the whole field.</summary>
    private void CreateSkillRangeIndicator(ManuaCardData data)
    {
        if (data.SkillInfo?.skBase is not { } skill || !skill.SkillTargets.TryGetValue(SkillTargets.SkillRange, out string? range))
        {
            if (data.Model.Type == CardType.Skill)
                Field.ShowMapArenaIndicator(true);
        }
        else if (range.Split(':') is [RectangleShape, var width, var length, ..])
        {
            var size = new Vector3(LogicUtils.GetParameterByIndex(length, 0), 1, LogicUtils.GetParameterByIndex(width, 0));
            _skillRangeIndicator = Take(Indicators + "SelectIndicator3.prefab", null, Quaternion.Identity, size);
        }
        else
        {
            _skillRangeIndicator = TakeCircle("SelectIndicator2.prefab", skill.Radius);
        }
    }

    private void PutLabel(Vector3 at, float lift)
    {
        if (_preloadedArmyName == null)
            return;
        var label = _preloadedArmyName.Transform;
        label.Position = at;
        bool isUnderTexts = label.LocalPosition.Y + lift > Field.BattleFieldUIAnchor.Height / 2 - TopTexts;
        label.LocalPosition += new Vector3(0, isUnderTexts ? LiftBelow : lift, 0);
    }

    /// <summary>An invisible unit would be hit, but no mark gives it away.</summary>
    private void SetSelectedTargets(SkillBase spell, Vector3 pos)
    {
        var targets = ArmyHelper.GetSkillTargets(null, pos, player.Faction, null, null, spell);
        for (int i = _selectedArmies.Count - 1; i >= 0; i--)
        {
            if (targets.Contains(_selectedArmies[i]) && !_selectedArmies[i].IsInvisible)
                continue;
            Mark(_selectedArmies[i], false);
            _selectedArmies.RemoveAt(i);
        }

        for (int i = 0; i < targets.Count; i++)
        {
            if (targets[i].IsInvisible || _selectedArmies.Contains(targets[i]))
                continue;
            Mark(targets[i], true);
            _selectedArmies.Add(targets[i]);
        }
        ShowSpared(unit => _skillRangeIndicator != null && !targets.Contains(unit) && ArmyFilter.IsInCircle(unit, pos, spell.Radius, true));
    }

    private static void ShowSpared(Func<ArmyBaseModel, bool> isSpared)
    {
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (unit.IsStructure)
                unit.view.OrNull()?.ShowSpared(isSpared(unit));
        }
    }

    private void DesSelectTargets()
    {
        BattleFieldController.inst?.ShowMapArenaIndicator(false);
        foreach (var army in _selectedArmies)
            Mark(army, false);
        _selectedArmies.Clear();
        ShowSpared(static _ => false);
    }
}
