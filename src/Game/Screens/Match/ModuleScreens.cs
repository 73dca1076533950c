/*
 * Connects each play module to the screens it uses. Initialize calls Load, which each kind of
 * module overrides to activate its own groups on the shared GamePlaySceneUI. From then on, state
 * changes are passed straight to that scene UI, and Destroy clears its state UI and hides
 * everything. The full-play modules share one Load, while the pitcher, batter and view modules
 * activate smaller sets.
 */
namespace Ballclub.Match;

/// <summary>Loads the groups of screens that a play module needs. They stay loaded when another module takes over.</summary>
public abstract class ModuleScreens(GamePlaySceneUI sceneUI, PlayModuleType module) : IModuleUI
{
    /// <summary>
    /// The derived classes' Load methods use this inherited field, not their own constructor
    /// parameter of the same name, which they only pass on.
    /// </summary>
    protected readonly GamePlaySceneUI sceneUI = sceneUI;

    protected abstract void Load();

    public bool Initialize()
    {
        // There is no failure result: Initialize returns true whenever Load returns, and an
        // exception from Load goes on to the caller.
        Load();
        return true;
    }

    public void Destroy()
    {
        // If there is no state UI, only the hiding below takes place.
        sceneUI.gameStateUI?.Clear();
        sceneUI.SetActiveAll(false);
    }

    /// <summary>
    /// Fixed by the constructor argument, so a module object keeps one type for its whole life.
    /// </summary>
    public PlayModuleType GetModuleType() => module;
    /// <summary>
    /// States are passed on unfiltered. Which screens react depends on what Load has activated.
    /// </summary>
    public void OnEnter(GameStateType state) => sceneUI.OnEnter(state);
    public void OnUpdate(GameStateType state) => sceneUI.OnUpdate(state);
    public void OnExit(GameStateType state) => sceneUI.OnExit(state);
}

/// <summary>For matches in which the player controls his team both at bat and in the field.</summary>
public abstract class PlayModuleScreens(GamePlaySceneUI sceneUI, PlayModuleType module) : ModuleScreens(sceneUI, module)
{
    /// <summary>
    /// Activates both the pitcher and the batter group, and adds the play, defender and runner
    /// groups that no other module here asks for.
    /// </summary>
    protected override void Load()
    {
        sceneUI.ActiveGamePlayUI();
        sceneUI.ActiveGameMatchCamUI();
        sceneUI.ActivePitcherUI();
        sceneUI.ActiveBatterUI();
        sceneUI.ActiveDefenderUI();
        sceneUI.ActiveRunnerUI();
        sceneUI.ActiveDisplayUI();
        sceneUI.ActiveResultUI();
        sceneUI.ActiveActionPlayUI();
    }
}

/// <summary>
/// This class and the next two differ only in the module type they report. A change to the
/// inherited Load affects all three.
/// </summary>
public sealed class CampaignSinglePlayModuleUI(GamePlaySceneUI sceneUI) : PlayModuleScreens(sceneUI, PlayModuleType.CampaignSinglePlay);
public sealed class SeasonSinglePlayModuleUI(GamePlaySceneUI sceneUI) : PlayModuleScreens(sceneUI, PlayModuleType.SeasonSinglePlay);
public sealed class PvpSinglePlayModuleUI(GamePlaySceneUI sceneUI) : PlayModuleScreens(sceneUI, PlayModuleType.PvpSinglePlay);

/// <summary>For stages in which the player only pitches.</summary>
public sealed class CampaignSinglePitcherModuleUI(GamePlaySceneUI sceneUI) : ModuleScreens(sceneUI, PlayModuleType.CampaignSinglePitcher)
{
    /// <summary>
    /// Leaves out the batter, defender and runner groups, so code running in this module can't
    /// count on them having been activated here.
    /// </summary>
    protected override void Load()
    {
        sceneUI.ActiveGameMatchCamUI();
        sceneUI.ActivePitcherUI();
        sceneUI.ActiveDisplayUI();
        sceneUI.ActiveResultUI();
        sceneUI.ActiveActionPlayUI();
    }
}

/// <summary>For stages in which the player only bats.</summary>
public sealed class CampaignSingleBatterModuleUI(GamePlaySceneUI sceneUI) : ModuleScreens(sceneUI, PlayModuleType.CampaignSingleBatter)
{
    /// <summary>
    /// Mirrors the pitcher's set, with the batter group in place of the pitcher group.
    /// </summary>
    protected override void Load()
    {
        sceneUI.ActiveGameMatchCamUI();
        sceneUI.ActiveBatterUI();
        sceneUI.ActiveDisplayUI();
        sceneUI.ActiveResultUI();
        sceneUI.ActiveActionPlayUI();
    }
}

public sealed class CampaignSingleViewModuleUI(GamePlaySceneUI sceneUI) : ModuleScreens(sceneUI, PlayModuleType.CampaignSingleView)
{
    protected override void Load()
    {
        // Of the three view modules, only this one activates the result group.
        sceneUI.ActiveResultUI();
        sceneUI.ActiveActionPlayUI();
    }
}

public sealed class SeasonSingleViewModuleUI(GamePlaySceneUI sceneUI) : ModuleScreens(sceneUI, PlayModuleType.SeasonSingleView)
{
    protected override void Load() => sceneUI.ActiveActionPlayUI();
}

public sealed class PvpSingleViewModuleUI(GamePlaySceneUI sceneUI) : ModuleScreens(sceneUI, PlayModuleType.PvpSingleView)
{
    protected override void Load() => sceneUI.ActiveActionPlayUI();
}
