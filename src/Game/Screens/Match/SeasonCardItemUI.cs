/*
 * A card slot whose owner sets onClickCard before Init, as PlaySimulCardUI does.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class SeasonCardItemUI : UIBase
{
    public Action<PlayerBase>? onClickCard { get; set; }
    public void Apply(PlayerBase? card) { }
}
