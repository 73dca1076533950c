/*
 * Routes the three team upgrade requests to the shared development handlers, which receive
 * Developments.Upgrades and supply all of the behaviour.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW)]
sealed class TeamUpgradeNew() : BeginDevelopment(Developments.Upgrades);

[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT)]
sealed class TeamUpgradeFastProduct() : HurryDevelopment(Developments.Upgrades);

[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE)]
sealed class TeamUpgradeUpdate() : CompleteDevelopment(Developments.Upgrades);
