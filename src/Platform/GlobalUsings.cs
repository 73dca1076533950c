// Every part of the platform uses the base.
global using Ballclub.Platform.Base;
