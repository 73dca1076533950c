using Ballclub.Net;

namespace Ballclub;

/// <summary>A page of the shop. Everything about it is in its entry in <see cref="ShopBoxUI.Pages"/>.</summary>
/// <param name="Help">A text that explains the page; 0 for none.</param>
/// <param name="Ask">Requests the products of the page.</param>
/// <param name="Answer">The message with the products.</param>
public sealed record ShopPage(
    ShopGroupType Group, int Name, int Help, Func<ShopBoxUI, ShopPanelUI?> Panel, Func<Result> Ask, PROTOCOL_TYPE Answer, Func<PacketRead, Result> Read);
