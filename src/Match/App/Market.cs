namespace Ballclub.service;

/// <summary>The app shop that this build was made for. Paths on the patch host contain these names.</summary>
public enum Market { Android = 1, IOS = 2, StandaloneWindows = 3, Webpay = 7, Max = 10 }
