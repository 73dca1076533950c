// The whole client uses these namespaces.
global using Ballclub.Platform.Flow;
global using Ballclub.Platform.World;
global using HitResult = Ballclub.Vell.Mechanism.HitResult;
