/*
 * Shows one skill's icon, name and description, and reports clicks and movement to the strip
 * through the two callbacks given to InitItem. The item knows its own place and index but not its
 * neighbours: it moves itself, by tween or by a drag distance, and the width callback works out
 * the size and text opacity for the new position. Items are used again for other skills, so
 * InitItem has to come before each use.
 */
using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>One skill in the strip of a <see cref="CardsInfoSkillItemManager"/>.</summary>
public sealed class CardsSkillItemCtrl : Component
{
    public SceneObject BG = null!;
    public UIRect ItemRect = null!;
    public RawImage iconImage = null!;
    public Image SelectImage = null!;
    public Text SkillName = null!;
    public Text SkillDesc = null!;
    public AlphaGroup TextCanvasGroup = null!;
    public ScrollView DescScroll = null!;
    public int Idx;

    private ZrCallBackInt? _itemClickCallBack;
    private ZrCallBackobject? _updateWidthCallBack;

    public float X
    {
        get => Transform.LocalPosition.X;
        set => Transform.LocalPosition = Transform.LocalPosition with { X = value };
    }

    public static CardsSkillItemCtrl GetSkillItem(SceneObject parent) =>
        LogicUtils.AddChild<CardsSkillItemCtrl>(parent, "BuildOut/SceneTemplates/CardsInfo/SkillItem")!;

    public void InitItem(
        CardBaseModel model, SkillInfo skInfo, int idx, ZrCallBackInt? itemClickCallBack, ZrCallBackobject? updateWidthCallBack)
    {
        Idx = idx;
        _itemClickCallBack = itemClickCallBack;
        _updateWidthCallBack = updateWidthCallBack;
        string name = skInfo.skBase?.Name ?? "";
        // For a card of type Skill the description is put together with zeros for life and attack.
        var (life, attack) = model.Type == CardType.Skill ? (0, 0) : (model.HealthPoint, model.Attack);
        ZrResourcesHelper.LoadTextureToRawImage(iconImage, "SkillIcons/" + skInfo.skBase?.sIcon);
        showSkillItem(isSkillCard: false);
        SkillName.SetText(name);
        SkillDesc.SetText(SkillSystem.CompoundSkillDescription(name, life, attack, skInfo));
        // A reused item may still be scrolled down from its last skill; this brings the text back
        // to its start.
        DescScroll.Content!.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>The strip marks the item if it takes the click, so that a refused click leaves no second mark.</summary>
    public void OnClick() => _itemClickCallBack?.Invoke(Idx);

    public void OnItemSelect() => SelectImage.SceneObject.Active = BG.Active = true;

    public void OnItemDeselect() => SelectImage.SceneObject.Active = BG.Active = false;

    /// <summary>
    /// The speed is constant, so the duration is the distance divided by it: 472.5 units at 1200 a
    /// second take about 0.39 seconds.
    /// </summary>
    public Tween PlayMoveAnimation(float target, float speed) => Tween.To(() => X, x =>
    {
        // The place must be set first, because the width callback reads it.
        X = x;
        UpdateWidth();
    }, target, Math.Abs(X - target) / speed).WithTarget(this).Unscaled();

    public void UpdateWidth() => _updateWidthCallBack?.Invoke(this);

    /// <summary>
    /// Changes the place only; unlike PlayMoveAnimation it does not call the width callback.
    /// </summary>
    public void ItemMove(float delta) => X += delta;

    public void ShowSkillDesc(bool isShow) => SkillDesc.SceneObject.Active = isShow;

    public void ShowSkillDesc(float alpha) => TextCanvasGroup.Alpha = alpha;

    /// <summary>For scripts only.</summary>
    public void ShowSkillDesc(float endAlpha, float duration) => SkillDesc.TweenAlpha(endAlpha, duration);

    public void showSkillItem(bool isSkillCard) => iconImage.SceneObject.Active = !isSkillCard;
}
