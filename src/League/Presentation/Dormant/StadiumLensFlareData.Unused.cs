/*
 * A path counts unless it is "0", empty or "-", and one such path makes the row valid.
 */
namespace Ballclub;

public sealed partial class StadiumLensFlareData
{
    public bool isDayPath => IsPath(path_day);
    public bool isNightPath => IsPath(path_night);
    public bool isValid => isDayPath || isNightPath;
    static bool IsPath(string path) => path is not ("0" or "" or "-");
}
