/*
 * Dresses the screen in the look of the card's race. createPlane builds it once when the screen
 * loads, and RefreshBG changes it when a card of another race is shown. Textures and effects are
 * kept by race, so going back to one does not load it again. _lastRace names the race on view, and
 * textures that arrive late are checked against it.
 */
namespace Arvenhold.Client.Collection;

// The country of the card's people: a picture behind, one in front, the plinth's top, and what drifts in the air.
public sealed partial class CardsInfoScene
{
    private const string BackgroundModels = "BuildOut/SceneTemplates/CardsInfo/BGModel/";

    public MeshRenderer SceneBG = null!;
    public MeshRenderer SceneFG = null!;
    public Transform BGEffParent = null!;
    public SceneObject bgParent = null!;

    /// <summary>
    /// A null is kept too and counts as known, so a texture that came back as null is not asked for
    /// again.
    /// </summary>
    private readonly Dictionary<(string Family, CardRace Race), Texture?> _raceTextures = [];
    private readonly Dictionary<CardRace, SceneObject?> _raceEffects = [];
    private MeshRenderer _plateTop = null!;
    private CardRace _lastRace = CardRace.Undefined;

    private static int FileNumberOf(CardRace race) => race == CardRace.Undefined ? 0 : (int)race;

    private static string TexturePath(string family, CardRace race) => $"CardInfoScengBG/{family}_{FileNumberOf(race)}.png";

    /// <summary>The first build, spread over four frames.</summary>
    private IEnumerator createPlane()
    {
        var race = _card.Race;
        foreach (var (plane, family) in new[] { (SceneFG, "RaceFG"), (SceneBG, "RaceBG") })
        {
            plane.Texture = _raceTextures[(family, race)] = ZrResourcesHelper.LoadTextureFromContainer(TexturePath(family, race));
            yield return TaskWaits.EndOfFrame;
        }

        ShowRaceEffect(race);
        CreateBottomPlate();
        yield return TaskWaits.EndOfFrame;
        // Must be set before the plate's texture is asked for, because Show drops a texture whose
        // race is not _lastRace.
        _lastRace = race;
        ShowRaceTexture(_plateTop, "map_card", race);
    }

    private void CreateBottomPlate()
    {
        var plate = LogicUtils.AddSceneObjectChild(bgParent, BackgroundModels + "RoleBottom")!;
        _plateTop = plate.GetInChildren<MeshRenderer>()!;
        // Hidden until its texture has arrived, when Show turns it on.
        plate.Active = false;
        plate.Transform.LocalPosition = new Vector3(14, 0, 0);
        plate.Transform.LocalRotation = Quaternion.Euler(new Vector3(-90, 0, 0));
        plate.Transform.LocalScale = new Vector3(0.3072881f);
        PutOnPreviewLayer(plate);
        dragModel.BottomPlate = plate;
    }

    private void RefreshBG()
    {
        if (_card.Race == _lastRace)
            return;
        // Done while _lastRace still names the old race, since the next line overwrites it. A race
        // without an effect has nothing to hide.
        _raceEffects.GetValueOrDefault(_lastRace)?.Active = false;
        _lastRace = _card.Race;
        ShowRaceTexture(_plateTop, "map_card", _lastRace);
        ShowRaceTexture(SceneFG, "RaceFG", _lastRace);
        ShowRaceTexture(SceneBG, "RaceBG", _lastRace);
        ShowRaceEffect(_lastRace);
    }

    private void ShowRaceTexture(MeshRenderer target, string family, CardRace race)
    {
        if (_raceTextures.TryGetValue((family, race), out var known))
            Show(known);
        else
            ZrResourcesHelper.LoadTextureFromContainerAsync(TexturePath(family, race), Show);

        void Show(Texture? texture)
        {
            // The load may end after the screen has closed, when its renderers must not be
            // touched.
            if (IsDestroyed)
                return;
            // Stored before the race is checked, so that a texture which comes too late for this
            // card is ready when its race returns.
            _raceTextures[(family, race)] = texture;

            // By now the player may have paged on to another people.
            if (race != _lastRace)
                return;
            target.Texture = texture;
            if (target == _plateTop)
                dragModel.BottomPlate!.Active = true;
        }
    }

    private void ShowRaceEffect(CardRace race)
    {
        // An effect is made once for each race and then only switched on and off. A null entry
        // also ends here, so a missing one is not tried again.
        if (_raceEffects.TryGetValue(race, out var effect))
        {
            effect?.Active = true;
            return;
        }

        string path = $"{BackgroundModels}ef_card_{FileNumberOf(race)}";
        _raceEffects[race] = LogicUtils.AddSceneObjectChild(BGEffParent.SceneObject, path);
    }
}
