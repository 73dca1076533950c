namespace Ballclub.EventContents;

public enum eEventType { None = -1, Attend = 1, Exchange }

/// <summary>The players for whom an event is meant. Players' files contain these numbers, so they must not change.</summary>
public enum eUserType { None = -1, Common = 0, NewUser = 1, ReturnUser = 2, DormantUser = 3, AllUser = 100 }
