/*
 * A slot that is given its team buff by TID alone.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class TeamBuffSlotItemUI : UIBase
{
    public void SetBuff(int buffTID) { }
}
