/*
 * Creates, moves and removes the previews of a card for ManualCardsPlayCtrl. A preview is made by
 * the first call that needs it and is only moved by later ones, so HidePreloadAndIndicator must
 * run before another card is shown, or the old card's name, figure and reach would stay. The marks
 * on a spell's targets are kept separately in _selectedArmies, and DesSelectTargets clears them.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// What the field shows of a card that is dragged over it: its unit, name, heading and reach, and whom a spell would hit.
/// </summary>
public sealed class ManualCardPlayHelper
{
    private const string Indicators = "BuildOut/BattlePrefabs/Indicator/";
    private const string NameTemplate = "BuildOut/BattlePrefabs/Phalanx/CardName.prefab";
    private const float ArrowWidth = 10, NameLift = 50;
    private const string RectangleShape = "3";

    /// <summary>
    /// The units marked by the last SetSelectedTargets, with which the next call compares its own.
    /// </summary>
    private readonly List<ArmyBaseModel> _selectedArmies = [];
    private BattlePlayerCtrl _bpCtrl = null!;
    private SceneObject? _armyPreloaded, _preloadedArmyName, _directionIndicator, _atkRangeIndicator, _skillRangeIndicator;

    /// <summary>A unit's figure stands on the field in place of its card.</summary>
    public bool HasPreArmy => _armyPreloaded != null;

    private static BattleFieldController? Field => BattleFieldController.inst;

    /// <summary>
    /// Must come before HidePreloadAndIndicator and CancelReadyToPlay, which use the player.
    /// </summary>
    public void Init(BattlePlayerCtrl player) => _bpCtrl = player;

    /// <summary>The ground under a point of the screen, or <see cref="DataDef.IllegalPos"/>.</summary>
    public static Vector3 GetRayPosFromFingerToBattle(Vector2 position) => BattleSpace.FieldCamera is { } camera
        ? BattleGridManager.GetTouchedWorldPosition(camera.ScreenPointToRay(position), Layers.Mask(Layers.Default), 0)
        : DataDef.IllegalPos;

    /// <summary>
    /// A troop's place depends on its amount. The result goes to the figure only; the caller's name
    /// and indicators stay at the place it passed.
    /// </summary>
    public void SetPreArmyPos(ManuaCardData data, Vector3 pos)
    {
        if (_armyPreloaded == null)
            CreatePreArmy(data);
        if (data.Model is PawnCardModel troop)
            pos = Phalanx.RoomFor(troop, troop.Amount, pos);
        _armyPreloaded.OrNull()?.Transform.Position = pos;
    }

    public void CreatePreArmy(ManuaCardData data)
    {
        if (_armyPreloaded != null)
            Log.Error("_armyPreloaded != null");
        else
            _armyPreloaded = Field?.CreatePreloadCard(data.Model);
    }

    public void DestroyPreArmy()
    {
        if (_armyPreloaded == null)
            return;
        // The field made this figure, so it is removed through the field's buffer and not through
        // Release like the other previews.
        _armyPreloaded.Active = false;
        Field?.DeletePreloadArmyFromBuffer(_armyPreloaded);
        _armyPreloaded = null;
    }

    /// <summary>The card's name stands above that place of the field.</summary>
    public void SetCardNamePos(ManuaCardData data, Vector3 pos)
    {
        // The text is set only here, so a different card needs DestroyCardName first.
        if (_preloadedArmyName == null)
        {
            _preloadedArmyName = Take(NameTemplate, Field?.BattleFieldUIAnchor.Transform);
            _preloadedArmyName?.GetInChildren<Text>()?.SetText(data.Model.Name);
        }
        // The position is set afresh on each call before the lift is added, so the lift does not
        // pile up while the card moves.
        _preloadedArmyName?.Transform.Position = BattleSpace.Covering(pos);
        _preloadedArmyName?.Transform.LocalPosition += new Vector3(0, NameLift, 0);
    }

    public void DestroyCardName() => Release(ref _preloadedArmyName);

    public void ShowDirectionIndicator(Vector3 pos, float length, float indicatorAngular)
    {
        // The angle counts only when the arrow is made; length and place are renewed on later
        // calls.
        if (_directionIndicator == null)
        {
            _directionIndicator = Take(Indicators + "DirectionIndicator.prefab", App.inst.defaultAreaIndicatorsPanel.Transform);
            _directionIndicator?.Transform.Rotation = Quaternion.Euler(0, indicatorAngular, 0);
        }
        _directionIndicator?.GetInChildren<Image>()!.Rect.Size = new Vector2(ArrowWidth, length);
        _directionIndicator?.Transform.Position = pos + new Vector3(0, 0.16f, 0);
    }

    public void DeleteDirectionIndicator() => Release(ref _directionIndicator);

    /// <param name="data">Whose reach it is; only needed to show it.</param>
    public void ShowAtkRangeIndicator(bool isShow, Vector3 pos, ManuaCardData? data)
    {
        if (!isShow)
        {
            Release(ref _atkRangeIndicator);
            return;
        }
        if (data == null)
        {
            Log.Error("参数传入错误True");
            return;
        }

        float radius = (data.Model as ArmyCardModel)?.AttackRange ?? 0;
        // The radius is read into the circle only when it is made. A card that is no army card
        // gets radius 0.
        _atkRangeIndicator ??= TakeCircle("AtkRangeIndicator.prefab", radius);
        _atkRangeIndicator?.Transform.Position = pos + new Vector3(0, 0.5f, 0);
    }

    /// <summary>A range is "3:width:length" or a circle. A spell without one reaches the whole field.</summary>
    public void CreateSkillRangeIndicator(ManuaCardData data, float indicatorAngular)
    {
        // "3:20:40" gives a rectangle of width 20 and length 40; another first part, or fewer than
        // three parts, gives a circle of the skill's radius. An indicator that is already there is
        // kept, whatever the range says.
        if (data.SkillInfo?.skBase is { } skill && skill.SkillTargets.TryGetValue(SkillTargets.SkillRange, out string? range))
            _skillRangeIndicator ??= range.Split(':') is [RectangleShape, var width, var length, ..]
                ? TakeRectangle(width, length, indicatorAngular)
                : TakeCircle("SelectIndicator2.prefab", skill.Radius);
        else if (data.Model.Type == CardType.Skill)
            Field?.ShowMapArenaIndicator(true);
    }

    public void MoveSkillRangeIndicator(ManuaCardData data, Vector3 pos, float indicatorAngular)
    {
        // Off the field the indicator stays at its last place.
        if (pos == DataDef.IllegalPos)
            return;
        CreateSkillRangeIndicator(data, indicatorAngular);
        _skillRangeIndicator?.Transform.Position = pos.WithY(0.5f);
    }

    public void DestroySkillRangeIndicator() => Release(ref _skillRangeIndicator);

    public void HidePreloadAndIndicator(bool isHideAreaIndicator)
    {
        DestroyPreArmy();
        if (isHideAreaIndicator)
            Field?.GridManager?.ShowAreaIndiator(_bpCtrl, isShow: false, null, isBuff: false);
        DeleteDirectionIndicator();
        DestroySkillRangeIndicator();
        // Hiding returns before the data is looked at, so null will do here.
        ShowAtkRangeIndicator(false, Vector3.Zero, null);
        DestroyCardName();
    }

    /// <summary>Marks whom the spell would hit there. An invisible unit would be hit, but no mark gives it away.</summary>
    public void SetSelectedTargets(SkillInfo skInfo, Vector3 pos, CardFaction faction)
    {
        var targets = ArmyHelper.GetSkillTargets(null, pos, faction, null, null, skInfo.Base);
        targets.RemoveAll(static army => army.IsInvisible);
        // Only differences are touched: if A and B were marked and now B and C are hit, A loses
        // its mark, C gains one and B keeps its own.
        foreach (var army in _selectedArmies.Except(targets))
            Mark(army, false);
        foreach (var army in targets.Except(_selectedArmies))
            Mark(army, true);
        // Replaced last, as both loops still compare with the old list.
        _selectedArmies.Clear();
        _selectedArmies.AddRange(targets);
    }

    public void DesSelectTargets()
    {
        // Undoes what CreateSkillRangeIndicator shows for a spell without a range.
        // HidePreloadAndIndicator does not do this, so ending a preview takes both calls.
        Field?.ShowMapArenaIndicator(false);
        foreach (var army in _selectedArmies)
            Mark(army, false);
        _selectedArmies.Clear();
    }

    public void CancelReadyToPlay(ManuaCardData data)
    {
        // This clears the player's one selected cost, whichever card is cancelled. A newly chosen
        // card must therefore set its cost after the others are cancelled.
        _bpCtrl.SetSelectedCardCost(0);
        data.IsReadyToPlay = false;
    }

    public void DesSelectOthers(List<ManuaCardData> lst, ManuaCardData cur)
    {
        // Compares by Prid, so an entry with the same Prid as the current card is left alone.
        foreach (var other in lst.Where(data => data.Prid != cur.Prid))
        {
            other.CardCtrl.OrNull()?.DesSelectThisOne(false);
            CancelReadyToPlay(other);
        }
    }

    /// <summary>
    /// A unit or its view may be gone by the time its mark changes, and is then skipped.
    /// </summary>
    private static void Mark(ArmyBaseModel army, bool isMarked) => army.OrNull()?.view.OrNull()?.ShowSelectIndicator(isMarked);

    /// <summary>
    /// Gives null if the template does not load, and the next call that needs the mark tries again.
    /// The local placement is reset here, so callers set rotation and scale afterwards.
    /// </summary>
    private static SceneObject? Take(string path, Transform? parent)
    {
        var mark = ZrResourcesHelper.LoadAndInstantiate(path, pooled: true, logFail: false);
        mark?.Transform.SetParent(parent, keepWorldPlacement: false);
        mark?.Transform.NormalizeLocal();
        return mark;
    }

    private static SceneObject? TakeRectangle(string width, string length, float angle)
    {
        var rectangle = Take(Indicators + "SelectIndicator3.prefab", null);
        rectangle?.Transform.Rotation = Quaternion.Euler(0, angle, 0);
        // The length stretches X and the width Z, before the angle turns them.
        rectangle?.Transform.LocalScale =
            new Vector3(LogicUtils.GetParameterByIndex(length, 0), 1, LogicUtils.GetParameterByIndex(width, 0));
        return rectangle;
    }

    private static SceneObject? TakeCircle(string name, float radius)
    {
        var circle = Take(Indicators + name, null);
        circle?.Transform.Rotation = Quaternion.Euler(90, 0, 0);
        // The scale is the diameter: radius 15 gives 30. Turned by 90 degrees about X, the
        // circle's own X and Y lie flat on the ground.
        circle?.Transform.LocalScale = new Vector3(2 * radius, 2 * radius, 1);
        return circle;
    }

    /// <summary>
    /// Takes the field by reference so that it is emptied too; otherwise the next show would move
    /// an object that is already back in the pool.
    /// </summary>
    private static void Release(ref SceneObject? mark)
    {
        ObjectPoolManager.DestroyPooled(mark);
        mark = null;
    }
}
