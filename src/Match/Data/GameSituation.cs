/*
 * Keeps the play-by-play of a match in a list that GameKeeper reads by position. GameKeeper
 * remembers only how many entries it has reported, so these must keep their places, or some would
 * be reported twice or not at all.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameSituation
{
    public GameSituation(int capacity = 16) { }
    public List<GameSituationInfo> lstInfo { get; private set; } = [];
    public int index { get; private set; }
    public int count { get; private set; }
    public void Initialize() { }
    public void Destroy() { }
    /// <summary>
    /// With 9 of 12 entries reported, GameKeeper asks for positions 9 to 11.
    /// </summary>
    public GameSituationInfo? Item(int position) => default!;
    public void Happend(GameSituationInfo? info) { }
    public void Sort() { }
    public GameSituationInfo? FindFromDesc(int cardTID, InningType half) => default!;
    public List<GameSituationInfo> GetListByInning(int inning, InningType half) => default!;
    public List<GameSituationInfo> GetListByCardTID(int cardTID, InningType half) => default!;
    public List<GameSituationInfo> GetListByType(GameSituationType type, InningType half) => default!;
    public GameSituation Clone() => default!;
}
