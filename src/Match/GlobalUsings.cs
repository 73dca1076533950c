// Nearly all code of the client uses the platform.
global using Ballclub.Platform.Flow;
global using Ballclub.Platform.World;
global using HitResult = Ballclub.Vell.Mechanism.HitResult;
