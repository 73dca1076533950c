// Every part of the platform stands on the base.
global using Ballclub.Platform.Base;
