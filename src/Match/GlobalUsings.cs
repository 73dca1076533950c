// The platform is everyday vocabulary of the whole client.
global using Ballclub.Platform.Flow;
global using Ballclub.Platform.World;
global using HitResult = Ballclub.Vell.Mechanism.HitResult;
