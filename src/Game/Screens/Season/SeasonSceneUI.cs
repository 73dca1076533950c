/*
 * Opens the pages of the season on demand and keeps each in a slot numbered by its
 * SeasonSubScene.Type. A page calls ActiveUI with its own type and gets back the matching UI
 * class, which it then fills and wires up. Init reserves the slots, so it has to run before a page
 * is opened.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The season's screen; the pages lie below <c>goParentScene</c>, and above them the result of a game.</summary>
[Authored("the screen of the season")]
public sealed class SeasonSceneUI : UIManager
{
    [Authored("where the pages go")] SceneObject goParentScene = null!;

    public override void Init()
    {
        NewBases((int)SeasonSubScene.Type.Max);
        base.Init();
    }

    /// <summary>
    /// Types without a case, MatchEndUI among them, give null, so callers test the result.
    /// </summary>
    public UIBase? ActiveUI(SeasonSubScene.Type type) => type switch
    {
        SeasonSubScene.Type.Team => Open<SeasonTeamSceneUI>(type),
        SeasonSubScene.Type.Level => Open<SeasonLevelSceneUI>(type),
        SeasonSubScene.Type.Lobby => Open<SeasonLobbySceneUI>(type),
        SeasonSubScene.Type.Play => Open<SeasonPlaySceneUI>(type),
        SeasonSubScene.Type.Award => Open<SeasonAwardSceneUI>(type),
        SeasonSubScene.Type.Clear => Open<SeasonClearSceneUI>(type),
        SeasonSubScene.Type.PostResult => Open<SeasonPostResultSceneUI>(type),
        SeasonSubScene.Type.SeasonEnd => Open<SeasonEndSceneUI>(type),
        _ => null,
    };

    /// <summary>
    /// The class name doubles as the resource name, so renaming a page class means renaming its
    /// resource in Season too.
    /// </summary>
    T? Open<T>(SeasonSubScene.Type type) where T : UIBase, new() => Active<T>((int)type, new UIResc("Season", typeof(T).Name), goParentScene, _find: false);

    public void InActiveUI(SeasonSubScene.Type type)
    {
        // The match result and types numbered after it are ignored here.
        if (type < SeasonSubScene.Type.MatchEndUI) Inactive<UIBase>((int)type);
    }

    /// <summary>Shows the result of a game of the player's club.</summary>
    public void OpenMatchEndUI(Match.DataManager match) =>
        Active<MatchEndUI>((int)SeasonSubScene.Type.MatchEndUI, new UIResc("Common", "MatchEndUI"), _find: false)?.Apply(match);
}
