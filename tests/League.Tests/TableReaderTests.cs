/*
 * Checks the way from the bytes of a table to typed cells. TableReader finds the encoding, skips
 * heading and version and hands out lines, either as texts or as Cells, which are read from left
 * to right. SheetText first turns what spreadsheets save into the plain form. Faults carry the
 * file, line and column, so that whoever edits a table finds the wrong cell.
 */
using System.Text;

namespace Ballclub.Tests;

public class TableReaderTests
{
    /// <summary>
    /// The name given here comes back in the messages of faults, as "Sample.csv".
    /// </summary>
    static TableReader Read(string text) => TableReader.Of("Sample", Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Collects rows until ReadLine returns false. The arrays are kept, so the reader must not
    /// reuse one array for several lines.
    /// </summary>
    static List<string[]> Rows(TableReader reader)
    {
        var rows = new List<string[]>();
        while (reader.ReadLine(out string[] cells)) rows.Add(cells);
        return rows;
    }

    /// <summary>
    /// An empty line ends the table, so "3,c" in the first sample is not read. A line with just a
    /// space is a row, which makes three in the fourth sample. Headings and byte order marks don't
    /// count.
    /// </summary>
    [Theory]
    [InlineData("1,a\n2,b\n\n3,c", 2)]
    [InlineData("1,a\r\n2,b\r\n", 2)]
    [InlineData("1,a\r2,b", 2)]
    [InlineData("\uFEFF1,a\n \n2,b", 3)]
    [InlineData("# id,name\r\n1,a\n2,b\n", 2)]
    [InlineData("\uFEFF# id,name", 0)]
    [InlineData("", 0)]
    public void Rows_end_at_the_first_empty_line(string text, int rows) => Assert.Equal(rows, Rows(Read(text)).Count);

    /// <summary>Some editors save "Unicode" in this way.</summary>
    [Fact]
    public void Every_encoding_with_a_byte_order_mark_is_read() =>
        Assert.Equal(["1", "가"], Rows(TableReader.Of("Sample", [.. Encoding.Unicode.GetPreamble(), .. Encoding.Unicode.GetBytes("# id,name\r\n1,가")]))[0]);

    /// <summary>
    /// A comma at the end begins one more cell, so this line has four.
    /// </summary>
    [Fact]
    public void Every_comma_separates_cells() => Assert.Equal(["10", "", "abc", ""], Rows(Read("10,,abc,"))[0]);

    /// <summary>What spreadsheets save, and the same table written by hand.</summary>
    [Theory]
    [InlineData("1,\"Well done, coach!\",\"a \"\"big\"\" win\"\r\n2,\"two\nlines\",x", "1,Well done，coach!,a \"big\" win\n2,two\\nlines,x")]
    [InlineData("# id;rate;text\n1;0,25;a, b\n-0,5;;\"c;d\"", "# id,rate,text\n1,0.25,a，b\n-0.5,,c;d")]
    [InlineData("0.5,Width,metres; wide\n1,Height,metres; high", "0.5,Width,metres; wide\n1,Height,metres; high")]
    [InlineData("# id,list\n1,5;6\n2,7;8", "# id,list\n1,5;6\n2,7;8")]
    [InlineData("1,\"Gone\" he said,5\" wide\n2,\"", "1,\"Gone\" he said,5\" wide\n2,\"")]
    public void Marks_of_spreadsheets_are_left_out(string saved, string plain) => Assert.Equal(plain, SheetText.Plain(saved));

    /// <summary>
    /// Spreadsheets fill short lines up with commas. A line of nothing but commas therefore ends
    /// the table like an empty one, and "2,b" is not reached.
    /// </summary>
    [Fact]
    public void Cells_that_a_spreadsheet_has_added_are_ignored()
    {
        var reader = Read("# id,name,,\nVer.7,,,\n1,a,,\n,,,\n2,b,,");
        Assert.True(reader.ReadVersion(out int version));
        Assert.True(reader.ReadLine(out Cells cells));
        // The cells are read in the order of this tuple. IsEmpty comes last, and is true although
        // two empty cells remain.
        Assert.Equal((7, 1, "a", true), (version, cells.Int(), cells.Text(), cells.IsEmpty));
        Assert.False(reader.ReadLine(out cells));
    }

    [Fact]
    public void Reading_the_version_skips_its_line_but_never_a_row()
    {
        var with = Read("Ver.7\n1,a");
        Assert.True(with.ReadVersion(out int version));
        Assert.Equal((7, "1"), (version, Rows(with)[0][0]));

        // Without a version the result is 0, and the line that was looked at must still be there
        // as the first row.
        var without = Read("1,a");
        Assert.False(without.ReadVersion(out version));
        Assert.Equal((0, "1"), (version, Rows(without)[0][0]));
    }

    [Theory]
    [InlineData("1,a\nx,b", 2), InlineData("# id,name\n1,a\nx,b", 3), InlineData("\uFEFF# id,name\r\nVer.1\r\n1,a\r\nx,b", 4)]
    public void A_fault_has_the_line_of_the_file(string text, int line)
    {
        var reader = Read(text);
        reader.ReadVersion(out _);
        // Takes the 1 of the first row. The next call skips the rest of that row and fails at the
        // "x" of the following one.
        reader.NextInt();
        Assert.Equal(line, Assert.Throws<TableFault>(() => reader.NextInt()).Line);
    }

    [Fact]
    public void A_wrong_cell_names_its_place_and_what_belongs_there()
    {
        var reader = Read("1,0.5, 7 ,True\n2,x");
        Assert.True(reader.ReadLine(out Cells cells));
        Assert.Equal((1, 0.5f, 7, true), (cells.Int(), cells.Float(), cells.Int(), cells.Bool()));
        Assert.True(reader.ReadLine(out cells));
        // Moves past the 2, so that the fault below is in column 2.
        cells.Int();
        TableFault? fault = null;
        try { cells.Float(); } catch (TableFault f) { fault = f; }
        Assert.Equal("Sample.csv(2,2): 'x' should be a number such as 0.25", fault?.Message);
        fault = null;
        // The cell that failed has been used up all the same. Skip therefore looks for a third
        // cell, which this line doesn't have.
        try { cells.Skip(); } catch (TableFault f) { fault = f; }
        Assert.Equal(3, fault?.Column);
    }

    [Fact]
    public void A_wrong_name_is_reported_with_all_valid_ones_or_the_likeliest()
    {
        // A short list of names is given in full. For a long one, the message begins with those
        // that resemble the wrong name.
        Assert.Equal("Sample.csv(1,1): 'Noon' should be one of Day, Sunset, Night, Max", FaultOf<TimeType>("Noon"));
        Assert.StartsWith("Sample.csv(1,1): 'Change_Pitch' isn't a name in CameraType; valid: Change_Pitcher_L, Change_Pitcher_R, ", FaultOf<CameraType>("Change_Pitch"));

        static string? FaultOf<T>(string name) where T : struct, Enum
        {
            try { new Cells("Sample", 1, name).Enum<T>(); }
            catch (TableFault fault) { return fault.Message; }
            // Reached only if the name was accepted, and then the comparison with the expected
            // message fails.
            return null;
        }
    }

    /// <summary>
    /// The results must be equal to the last bit, not just close. 16777217, for example, is one
    /// more than a float can hold exactly, and both parsers have to round it to the same value.
    /// </summary>
    [Theory]
    [InlineData("0.1 .5 5. 0.000001 16777217 123456.789 0.12345678901 99999999 -0.25 1e3 007")]
    public void Numbers_are_read_like_those_of_the_standard_parser(string numbers)
    {
        var all = numbers.Split(' ');
        var cells = new Cells("Sample", 1, string.Join(',', all));
        foreach (var number in all) Assert.Equal(float.Parse(number), cells.Float());
        Assert.True(cells.IsEmpty);

        // 2147483647 is the largest int and must not overflow. The comma at the end leaves an
        // empty fourth cell, which is a fault for Int, not 0.
        var wholes = new Cells("Sample", 1, "999999999,2147483647,-5,");
        Assert.Equal((999999999, 2147483647, -5), (wholes.Int(), wholes.Int(), wholes.Int()));
        TableFault? fault = null;
        try { wholes.Int(); } catch (TableFault f) { fault = f; }
        Assert.Equal(4, fault?.Column);
    }

    [Fact]
    public void Line_breaks_and_commas_of_texts_are_written_with_marks()
    {
        var list = new StringList("Texts", false);
        // A backslash with an n becomes a line break, and the wide comma becomes a comma with a
        // space, as a plain one would end the cell.
        list.LoadData(Read("5,A\\nB，C,\n6,x,y"));
        Assert.Equal("A\nB, C", list.GetString(5, 0));
        // An empty cell gives null, but a number that isn't in the list gives an empty text.
        Assert.Null(list.GetString(5, 1));
        Assert.Equal("", list.GetString(7, 0));
        // Number 6 is already there from the first table, and loading it a second time is a fault.
        Assert.Throws<TableFault>(() => list.LoadData(Read("6,x,y")));
    }
}
