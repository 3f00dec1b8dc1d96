/*
 * Follows a hero and its foe through a small battle, from arrival to death and revival, and then
 * shows marks that the fight itself did not bring up. The first two steps put the units down and
 * fill _hero and _foe; the later ones use those fields, so the order of the steps matters. Most
 * looks are set on the units' views directly, while death and revival go through the hit points.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>One unit's life from close by, and then every look that a figure can wear.</summary>
public sealed class UnitViewsPage : GalleryPage
{
    private const int Footmen = 101, Maren = 105, Aurex = 206, Watchtower = 109, Hounds = 402, Gorrak = 406;

    private ArmyBaseModel _hero = null!, _foe = null!;

    protected override void Build()
    {
        OpenBattle(new Sparring { Ours = [Aurex, Footmen, Maren, Watchtower], Theirs = [Gorrak, Hounds] });
        BattleFieldController.inst!.LookAtFocusePos(new Vector3(12, 0, 10), true, true, false, 5, 40);
        Pilot.Wait(2);
        Step("a hero arrives", () => _hero = Put(Sparring.Us, Aurex, 0, 40)[0]);
        Step("troops, a healer and a tower join", () =>
        {
            // Ours start at positive z and theirs at negative z, which leaves ground to march
            // over: hero and foe begin 70 apart.
            Put(Sparring.Us, Footmen, 20, 35);
            Put(Sparring.Us, Maren, -10, 55);
            Put(Sparring.Us, Watchtower, -25, 45);
            Put(Sparring.Them, Hounds, 15, -35);
            _foe = Put(Sparring.Them, Gorrak, 0, -30)[0];
        });
        Step("they march", () => Pilot.Wait(1.5));
        Step("they fight", () => Pilot.Wait(3));
        Step("chosen, and aimed at", () =>
        {
            _hero.view.ShowSelectIndicator(true);
            _foe.view.ShowOutline(true, Theme.Color("warning"));
        });
        Step("both are invisible", () => SetInvisible(true));
        Step("seen again, with a battle cry", () =>
        {
            SetInvisible(false);
            _hero.SceneObject.GetOrAdd<BattleCryFX>().Play();
        });
        Step("all kinds of number", ShowNumbers);
        Step("the hero falls", () => Sparring.Set(_hero, AttributeType.Hp, 0));
        // The hero is at 0 hit points here, so the change is passed as a Revive and brings back
        // the full OriginMaxHp.
        Step("and rises again", () => Sparring.Set(_hero, AttributeType.Hp, _hero.OriginMaxHp, DamageType.Revive));
        Step("an intention, and the other bars", ShowRareMarks);
    }

    private List<ArmyBaseModel> Put(BattlePlayerCtrl side, int card, float x, float z) =>
        Sparring.Put(side, card, new Vector3(x, 0, z), Pilot);

    private void SetInvisible(bool isInvisible)
    {
        // The select indicator goes off whichever way the call goes, so the hero comes back into
        // view without it.
        _hero.view.ShowSelectIndicator(false);
        _hero.view.SetInvisibleState(isInvisible);
        _foe.view.SetInvisibleState(isInvisible);
    }

    private void ShowNumbers()
    {
        _hero.view.CreateRecoverTips(120, false);
        _hero.view.CreateChangeAtkTips(15);
        _hero.view.CreateChangeAtkTips(-8);
        _hero.view.ShowWarning();
        // A blow that does 0 damage is shown beside one that does 260.
        _foe.view.CreateDamageTips(0, DamageType.AttackDamage);
        _foe.view.CreateDamageTips(260, DamageType.SkillDamage);
        // The critical hit goes through the shared queue and takes a negative amount, whereas the
        // damage tips above take positive ones.
        TipsQueue.GetInstance()!.Enqueue(BattleTipType.CritDamage, _foe.SceneObject, -340, _foe.Faction);
    }

    private void ShowRareMarks()
    {
        var (left, right) = (new Vector3(-30, 0, 45), new Vector3(-30, 0, -25));
        Instantiate("BuildOut/BattlePrefabs/Indicator/AiIndicator", null)
            .Get<AiIndicator>()!.Show(left, right, AiType.ExAISearchWeak);
        var skill = new SceneObject("SkillName");
        var name = skill.Add<TextRenderer>();
        name.CharacterSize = 6;
        // The word is given to the renderer and to SkillNameTips separately, so a change has to
        // reach both.
        name.Value = "Roar";
        skill.Add<SkillNameTips>().Name = "Roar";
        // 0.3 and 0.6 are fixed numbers, not read from the units, and the crystal's bar hangs on
        // the foe's transform.
        BloodBarPawn.ShowBar(_hero, 0.3f, _hero.Transform);
        BloodBarCrystal.ShowBar(CardFaction.Opponent, 0.6f, _foe.Transform);
    }
}
