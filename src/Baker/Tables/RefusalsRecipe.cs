using Ballclub.Net;

namespace Ballclub.Baker;

/// <summary>
/// The texts for refused requests. Any message can be refused for the servers' common reasons, but the client looks up a text
/// by message and number. So a short list becomes a row for each pair of the two. The end of a match can be refused too, though
/// the message about it isn't an answer.
/// </summary>
sealed class RefusalsRecipe() : TableRecipe("refusals")
{
    const string Every = "*";

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["PacketErrorString"] = table =>
        {
            var refusals = source.Read<Refusal>("refusals");
            var messages = Enum.GetNames<PROTOCOL_TYPE>().Union(Enum.GetNames<PROTOCOL_TYPE_AX>())
                .Where(static n => n.StartsWith("A_", StringComparison.Ordinal) || n.EndsWith("_END", StringComparison.Ordinal)).ToList();
            foreach (var own in refusals.Where(static r => r.Message != Every))
                if (!messages.Contains(own.Message)) throw new TableFault(own.File, own.Line, 1, $"no answer '{own.Message}'; {Platform.Base.Fault.Valid(own.Message, messages)}");
            foreach (var message in messages)
                foreach (var reason in refusals.Where(r => r.Message == message || r.Message == Every).OrderBy(static r => r.Message == Every).DistinctBy(static r => r.Number))
                    table.Row(message, reason.Number, reason.Korean, reason.International);
        },
        ["ServerAlertString"] = table =>
        {
            foreach (var reason in source.Read<Refusal>("refusals"))
                if (reason.Message == Every) table.Row(reason.Number, reason.International, 0);
        },
    };

    sealed class Refusal : IRow
    {
        public string File = "", Message = "", Korean = "", International = "";
        public int Line, Number;

        public void Read(ref Cells cells)
        {
            (File, Line) = (cells.File, cells.Line);
            Message = cells.Text().Trim();
            Number = cells.Int();
            Korean = cells.Text().Trim();
            International = cells.Text().Trim();
        }
    }
}
