namespace Ballclub;

/// <summary>The notices of one kind.</summary>
public sealed class NotifyData(NType type)
{
    public sealed class Notify
    {
        public NType type { get; }
        /// <summary>The number of the thing that is new, or how many there are.</summary>
        public int keyValue { get; private set; }
        public int remainSec { get; private set; }
        public ExpireTimer tTimer;

        public Notify(NType type, int keyValue, int remainSec)
        {
            this.type = type;
            UpdateKey(keyValue);
            UpdateSec(remainSec);
        }

        /// <summary>Missions count until their time is over; rewards and developments only count from then on.</summary>
        public bool hasEnd => type is NType.nMISSION_DAILY or NType.nMISSION_WEEKLY;
        public bool hasFinish => type is NType.nVIP_REWARD or NType.nTEAM_BUFF or NType.nTEAM_UPGRADE;
        public bool isValid => hasEnd ? !tTimer.isExpire : !hasFinish || tTimer.isExpire;

        public void UpdateKey(int key) => keyValue = key;

        public void UpdateSec(int seconds)
        {
            remainSec = seconds;
            tTimer.Active(seconds);
        }
    }

    public NType type { get; } = type;
    public List<Notify> lstData { get; } = [];

    /// <summary>False for kinds that only have a count.</summary>
    public bool hasKey => type is not (NType.nMAIL or NType.nACHIEVEMENT or NType.nMISSION_DAILY or NType.nMISSION_WEEKLY
        or NType.nVIP_REWARD or NType.nTEAM_BUFF or NType.nTEAM_UPGRADE);

    public bool isTimed => lstData.Exists(static notice => notice.hasEnd || notice.hasFinish);

    public int getCount => hasKey ? lstData.Count : lstData.Sum(static notice => notice.isValid ? notice.keyValue : 0);

    public Notify? Find(int key) => lstData.Find(notice => notice.keyValue == key);
    public bool isExists(int key) => Find(key) != null;
    public void Remove(Notify notice) => lstData.RemoveAll(held => held.keyValue == notice.keyValue);

    /// <summary>A count replaces the previous one. A single thing is added only once.</summary>
    public void Update(Notify notice)
    {
        if (hasKey ? !isExists(notice.keyValue) : lstData.Count == 0) lstData.Add(notice);
        else if (!hasKey)
            foreach (var held in lstData)
            {
                held.UpdateKey(notice.keyValue);
                held.UpdateSec(notice.remainSec);
            }
    }
}
