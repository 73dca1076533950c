using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Ballclub.Platform.Base;

/// <summary>
/// Gives numbers and dates the same format on every machine. The build already asks the runtime for that, but an environment
/// variable can overrule it. On a German system, the game would then take 0.25 for a mistake and not start.
/// </summary>
static class OneFormat
{
    [ModuleInitializer, SuppressMessage("Usage", "CA2255", Justification = "only programs of this project use this library")]
    internal static void Set() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
