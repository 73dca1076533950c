/*
 * Holds the emblem, card emblem and name label of one player's row. The row can be addressed from
 * a simulation record, or from a team, a player and an inning.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchPlayerRecordItemUI : UIBase
{
    [Authored] public RawImage? tex_Emblem;
    [Authored] public UISpriteAtlas? img_CardEmblem;
    [Authored] public Label? label_Player;
    public void Apply(Season.MatchRecord.SimulRecord record) { }
    public void Apply(int teamID, PlayerData? pData, byte inning) { }
    public void SetTeam(int teamID) { }
    public void SetPlayer(PlayerData? pData, byte inning) { }
}
