namespace Ballclub;

public sealed partial class PartsViewTool : UIBase
{
}
