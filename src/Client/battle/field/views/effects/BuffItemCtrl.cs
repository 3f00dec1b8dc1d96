namespace BattleLogic;

/// <summary>The icon of a status that lies on a player, with the time it has left. A click tells what it does.</summary>
public sealed class BuffItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/BattlePrefabs/BuffItem.prefab";
    private const string PlainIcon = "magic";

    public RawImage BFImage = null!;
    public Text BFRemianTime = null!;

    private ArmyStatus _status = null!;
    private int _shownSeconds;

    /// <param name="buffAnchor">Without one the icon is made all the same, but seen nowhere.</param>
    public static BuffItemCtrl Show(Transform? buffAnchor, ArmyStatus status)
    {
        var icon = ObjectPoolManager.CreatePooled(ZrResources.Load<Template>(TemplatePath)!);
        icon.Transform.SetParent(buffAnchor, keepWorldPlacement: false);
        icon.Transform.KillTweens();
        icon.Transform.NormalizeLocal();

        // Upright in the world, so that it reads the right way on the mirrored panel too.
        icon.Transform.Rotation = Quaternion.Identity;
        var item = icon.Get<BuffItemCtrl>()!;
        item.Init(status);
        return item;
    }

    public void Init(ArmyStatus status)
    {
        _status = status;
        RefreshRemianTime(-1);
        ZrResourcesHelper.LoadTextureToRawImage(
            BFImage, $"BuffIcon/{(status.effectPath is "" or "0" ? PlainIcon : status.effectPath)}.png");
    }

    public void Hide() => SceneObject.Active = false;

    public void ShowAnim() => Transform.TweenScale(1.2f, 0.2f).OnComplete(() => Transform.TweenScale(1, 0.2f));

    /// <param name="duration">Below 0 for a status without an end.</param>
    public void RefreshRemianTime(float duration)
    {
        BFRemianTime.SceneObject.Active = duration >= 0;
        int seconds = (int)MathF.Floor(duration);
        if (seconds >= 0 && seconds != _shownSeconds)
            BFRemianTime.SetText(ZrUtilTime.ConvertToCountTime(seconds));
        _shownSeconds = seconds;
    }

    private void OnClick()
    {
        if (Description() is { Length: > 0 } text)
            AlertManager.ShowMini(text);
    }

    /// <summary>As this player's own skills have it: the status brings it in the language of whoever has sent it.</summary>
    private string Description()
    {
        var skills = BattleCardManager.inst.DicSkillPool?.GetValueOrDefault(_status.skillId)?.Values;
        var own = skills?.SelectMany(skill => skill.SkillAffects).FirstOrDefault(affect =>
            affect.desc != "" && affect.attriType == _status.attriType && affect.eventType == _status.eventType);
        return own?.desc ?? _status.desc;
    }
}
