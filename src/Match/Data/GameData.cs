/*
 * Keeps the current match for the whole program. Owners register a function for each mode, and
 * OnMatchMode calls it at the moment of the change.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The match that the next play scene loads.</summary>
public static partial class GameData
{
    static readonly Dictionary<GameMode, Func<DataManager?>> owners = [];

    public static DataManager? matchDataMgr { get; private set; }
    public static GameMode matchMode => matchDataMgr?.gameMode ?? GameMode.Editor;

    /// <summary>Sets the function that returns the match of a mode.</summary>
    public static void SetOwner(GameMode mode, Func<DataManager?> match) => owners[mode] = match;

    /// <summary>
    /// A mode without an owner keeps the previous match.
    /// </summary>
    public static void OnMatchMode(GameMode mode)
    {
        // Must come first, as matchMode is read from the match that is about to be replaced.
        Log.Info($"[GAME MODE] Match.GameMode change! ({matchMode} > {mode})");
        if (mode == GameMode.Editor) matchDataMgr = null;
        else if (owners.TryGetValue(mode, out var match)) matchDataMgr = match();
        // Editor mode gets here too, since it clears the match.
        if (matchDataMgr == null) Log.Error($"[GAME MODE] Match.DataManager({matchMode}) is null pointer.");
    }

    public static void SetMatchData(DataManager? dataMgr) => matchDataMgr = dataMgr;
}
