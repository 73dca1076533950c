/*
 * Accepts the reader of each of five end-of-round, end-of-series and match-data messages, reads
 * nothing from it, changes no state and returns the default value of Result.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Net;

public partial class GProtocol
{
    public static Result OnRecv_E_SEASON_ROUND_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_ROUND_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_SEED_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_SERIES_END(PacketRead reader) => default!;
    public static Result OnRecv_E_PVP_MATCH_DATA(PacketRead reader) => default!;
}
