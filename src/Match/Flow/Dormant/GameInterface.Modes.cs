/*
 * Swaps the running module for its counterpart, from playing to watching or back, and keeps a
 * single match single and a net match net. A request for the mode that is already running
 * withdraws a pending change instead. In other modules neither request changes anything.
 */
namespace Ballclub.Match;

// Changes from playing to watching during a match, and back. No screen offers this.
public sealed partial class GameInterface
{
    public void OnViewMode()
    {
        gameMgr.watch.Note();
        switch (gameMgr.curModuleType)
        {
            // Only this change passes a flag that depends on the state: it is true in Ready2Hit
            // alone.
            case PlayModuleType.SinglePlay: gameMgr.ChangeModule(PlayModuleType.SingleView, gameMgr.GetGameState() == GameStateType.Ready2Hit); break;
            case PlayModuleType.NetPlay: gameMgr.ChangeModule(PlayModuleType.NetView, false); break;
            case PlayModuleType.SingleView or PlayModuleType.NetView: OnCancelModuleChange(); break;
        }
    }

    public void OnManualMode()
    {
        gameMgr.watch.Note();
        switch (gameMgr.curModuleType)
        {
            case PlayModuleType.SingleView: gameMgr.ChangeModule(PlayModuleType.SinglePlay, false); break;
            case PlayModuleType.NetView: gameMgr.ChangeModule(PlayModuleType.NetPlay, false); break;
            case PlayModuleType.SinglePlay or PlayModuleType.NetPlay: OnCancelModuleChange(); break;
        }
    }

    public void OnCancelModuleChange()
    {
        // Both targets are set to the running module, so neither one still names a different
        // module.
        gameMgr.gameModule.SetNextModule(gameMgr.curModuleType);
        gameMgr.gameModule.SetNextInningModule(gameMgr.curModuleType);
    }
}

public sealed partial class GameModule
{
    public void SetNextModule(PlayModuleType type) => nextModuleType = type;
    public void SetNextInningModule(PlayModuleType type) => nextInningModuleType = type;
}
