namespace Ballclub.service;

/// <summary>The shop that this build was made for. The names are part of paths on the patch host.</summary>
public enum Market { Android = 1, IOS = 2, StandaloneWindows = 3, Webpay = 7, Max = 10 }
