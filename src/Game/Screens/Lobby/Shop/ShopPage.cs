using Ballclub.Net;

namespace Ballclub;

/// <summary>A page of the shop. All that there is to it stands in its line of <see cref="ShopBoxUI.Pages"/>.</summary>
/// <param name="Help">0 for none.</param>
/// <param name="Ask">Asks the server for what can be had there.</param>
/// <param name="Answer">The message that brings it.</param>
public sealed record ShopPage(
    ShopGroupType Group, int Name, int Help, Func<ShopBoxUI, ShopPanelUI?> Panel, Func<Result> Ask, PROTOCOL_TYPE Answer, Func<PacketRead, Result> Read);
