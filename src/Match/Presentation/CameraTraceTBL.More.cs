/*
 * SetData returns false for any row, and Export changes nothing.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class CameraTraceTBL
{
    public static bool SetData(CameraTraceData? row) => default!;
    public static void Export(CameraTraceData row) { }
}
