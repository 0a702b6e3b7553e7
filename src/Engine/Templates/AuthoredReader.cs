using System.Text;

namespace Engine;

/// Reads the fields and values of one line and of the lines below it.
internal ref struct AuthoredReader(AuthoredLine line, List<string> faults)
{
    private readonly string _text = line.Text;
    private int _at;

    /// `Name = value, Name = value` or `Type Name = value`, and one field or more on each line below.
    public static AuthoredFields ReadFields(AuthoredLine line, List<string> faults)
    {
        var reader = new AuthoredReader(line, faults);
        var fields = reader.Fields(isInner: false);
        // "Steps =" has its value below; all other lines below add fields.
        if (fields.Fields is [.., (var last, AuthoredText { Text: "", IsQuoted: false })] && line.Below.Count > 0)
            fields.Fields[^1] = (last, ReadBlock(line, faults));
        else AddFields(fields, line.Below, faults);
        return fields;
    }

    public static void AddFields(AuthoredFields fields, List<AuthoredLine> lines, List<string> faults)
    {
        foreach (var line in lines)
        {
            var more = ReadFields(line, faults);
            if (more.Type is { } word) faults.Add($"{line.Spot}: expected \"=\" after {word}.");
            fields.Fields.AddRange(more.Fields);
        }
    }

    private static Authored ReadBlock(AuthoredLine line, List<string> faults)
    {
        if (!line.Below[0].Text.StartsWith('-'))
        {
            var fields = new AuthoredFields(line.Spot, null, []);
            AddFields(fields, line.Below, faults);
            return fields;
        }

        var list = new AuthoredList(line.Spot, []);
        foreach (var below in line.Below)
        {
            if (!below.Text.StartsWith('-')) faults.Add($"{below.Spot}: expected another item, with \"-\" in front, not \"{below.Text}\".");
            var item = new AuthoredLine(below.Spot, below.Indent, below.Text[1..].TrimStart());
            item.Below.AddRange(below.Below);
            list.Items.Add(HasFields(item.Text) || item.Below.Count > 0 ? ReadFields(item, faults) : new AuthoredReader(item, faults).Value());
        }
        return list;
    }

    private static bool HasFields(string text)
    {
        int equals = text.IndexOf('=');
        return equals > 0 && text[0] is not ('"' or '[' or '{') && text.AsSpan(0, equals).IndexOfAny("\"[{,") < 0;
    }

    private AuthoredFields Fields(bool isInner)
    {
        var fields = new AuthoredFields(line.Spot, null, []);
        while (true)
        {
            SkipBlanks();
            if (_at == _text.Length || isInner && _text[_at] == '}') return fields;
            var name = Word();
            SkipBlanks();
            if (name.Length == 0)
            {
                Fail($"expected a name, not \"{_text[_at..]}\"");
                return fields;
            }
            if (!Take('='))
            {
                // The first word without "=" names the class.
                if (fields.Type is null && fields.Fields.Count == 0)
                {
                    fields = fields with { Type = name };
                    continue;
                }
                Fail($"expected \"=\" after {name}");
                return fields;
            }
            fields.Fields.Add((name, Value()));
            SkipBlanks();
            if (!Take(',') && _at < _text.Length && !(isInner && _text[_at] == '}'))
            {
                Fail($"expected a comma before \"{_text[_at..]}\"");
                return fields;
            }
        }
    }

    private Authored Value()
    {
        SkipBlanks();
        if (Take('"')) return new AuthoredText(line.Spot, Quoted(), true);
        if (Take('[')) return List();
        if (Take('{')) return Inner(null);

        // Bare text ends at a comma or at the bracket that closes what it stands in; brackets of its own belong to it.
        int start = _at, depth = 0;
        for (; _at < _text.Length; _at++)
        {
            char c = _text[_at];
            if (c == '[') depth++;
            else if (c == ']' && depth-- == 0 || depth == 0 && c is ',' or '}') break;
            else if (depth == 0 && c == '{')
            {
                var type = _text[start.._at++].Trim();
                return Inner(type);
            }
        }
        return new AuthoredText(line.Spot, _text[start.._at].Trim(), false);
    }

    private AuthoredList List()
    {
        var list = new AuthoredList(line.Spot, []);
        while (true)
        {
            SkipBlanks();
            if (Take(']')) return list;
            if (_at == _text.Length)
            {
                Fail("a list has no \"]\" at its end");
                return list;
            }
            int before = _at;
            list.Items.Add(Value());
            SkipBlanks();
            if (!Take(',') && _at < _text.Length && _text[_at] != ']' || _at == before)
            {
                Fail($"expected a comma or \"]\" before \"{_text[_at..]}\"");
                return list;
            }
        }
    }

    private AuthoredFields Inner(string? type)
    {
        var fields = Fields(isInner: true);
        if (!Take('}')) Fail("fields have no \"}\" at their end");
        return fields with { Type = type ?? fields.Type };
    }

    private string Quoted()
    {
        var text = new StringBuilder();
        for (; _at < _text.Length; _at++)
        {
            char c = _text[_at];
            if (c == '"')
            {
                _at++;
                return text.ToString();
            }
            if (c != '\\' || _at + 1 == _text.Length) text.Append(c);
            else text.Append(_text[++_at] switch { 'n' => '\n', 't' => '\t', var other => other });
        }
        Fail("a text has no quote at its end");
        return text.ToString();
    }

    private string Word()
    {
        int start = _at;
        while (_at < _text.Length && (char.IsLetterOrDigit(_text[_at]) || _text[_at] is '_' or '.')) _at++;
        return _text[start.._at];
    }

    private void SkipBlanks() { while (_at < _text.Length && char.IsWhiteSpace(_text[_at])) _at++; }

    private bool Take(char c)
    {
        if (_at == _text.Length || _text[_at] != c) return false;
        _at++;
        return true;
    }

    private void Fail(string what)
    {
        faults.Add($"{line.Spot}: {what}.");
        _at = _text.Length;
    }
}
