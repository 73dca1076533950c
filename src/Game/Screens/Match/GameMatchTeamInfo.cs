/*
 * Holds the panel of one team, with emblem, name, rating, record, rank, uniform and buff slots,
 * and is used by both the lineup screens and the team comparison.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameMatchTeamInfo : UIBase
{
    [Authored] public Emblem3DUnit? unit_Emblem;
    [Authored] public SceneObject? go_MyTeam;
    [Authored] public Label? label_TeamName, label_RatingTitle, label_Rating, label_WDL, label_Score, label_Rank, label_RankVal;
    [Authored] public RawImage? texture_BG, texture_Uniform;
    [Authored] public TeamBuffSlotItemUI[] uiBuff = [];
    public void Apply(Match.Team? team, Match.GameMode gMode, bool isHome) { }
}
