/*
 * Turns one command into a row of input fields and runs it with what was typed. Setup prepares the
 * row and may be called again for another command, since rows are reused. RunCheat has ReadValues
 * convert the texts into arguments and passes them to the stored action. Inputs and parameter
 * types are matched by index, so both lists must keep the same order.
 */
using System.Globalization;
using System.Reflection;

namespace Wrenfield.Core;

/// <summary>The row of one command: a field for each parameter, then the button that runs it.</summary>
public sealed class CheatContentView : Component
{
    public Template _paramsInputTemplate = null!;
    public Text _buttonText = null!;

    /// <summary>How the last run went.</summary>
    public Text? _answer;

    readonly List<TextInput> _parametersInputs = [];
    readonly List<Type> _requiredParameters = [];
    Action<object[]?>? _cheatDrawDataAction;

    public void Setup(CheatDrawData cheat)
    {
        Object.Name = _buttonText.Value = cheat.DisplayName;
        _cheatDrawDataAction = cheat.RunCheat;
        Answer("");
        // All are switched off first, so the search below hands them out from the start of the
        // list and input i belongs to parameter i.
        _parametersInputs.ForEach(input => input.Object.ActiveSelf = false);
        _requiredParameters.Clear();
        foreach (var (name, type) in cheat.Parameters)
        {
            _requiredParameters.Add(type);
            var input = _parametersInputs.Find(input => !input.Object.ActiveSelf);
            if (input == null)
            {
                input = _paramsInputTemplate.Instantiate(Object).Get<TextInput>()!;
                _parametersInputs.Add(input);
            }
            input.Object.ActiveSelf = true;
            input.Object.Name = name;
            input.Object.Children[0].Get<Text>()!.Value = name;
            input.Value = "";
            input.Kind = KindOf(type);
        }
        var runButton = _buttonText.Object.GetAbove<Button>()!.Object;
        // An input made above may stand behind the button, so the button is moved to the end
        // again, and the answer after it.
        runButton.SiblingIndex = runButton.Parent!.Children.Count - 1;
        if (_answer != null)
        {
            _answer.Object.SiblingIndex = runButton.Parent.Children.Count - 1;
        }
    }

    public void RunCheat()
    {
        try
        {
            if (ReadValues(out object[]? values))
            {
                _cheatDrawDataAction?.Invoke(values);
                Answer("Done");
            }
        }
        catch (Exception error)         // what a tester types, or a command of anybody's
        {
            // Reflection wraps what the command throws, and the inner exception is the one that
            // tells what happened; a failed conversion arrives unwrapped.
            var cause = (error as TargetInvocationException)?.InnerException ?? error;
            Log.Exception(cause, $"#CHEAT CONTENT VIEW# {_buttonText.Value} failed");
            Answer(cause.Message);
        }
    }

    bool ReadValues(out object[]? values)
    {
        values = null;
        if (_requiredParameters.Count == 0)
        {
            return true;
        }
        var read = new List<object>();
        for (int i = 0; i < _requiredParameters.Count; i++)
        {
            string text = _parametersInputs[i].Value;
            // An empty field is left out, so the count below falls short and nothing runs: with
            // two parameters and one filled, the answer ends in "1 of 2". This holds for string
            // parameters too.
            if (text == "")
            {
                continue;
            }
            var type = _requiredParameters[i];
            if (type != typeof(string))
            {
                Log.Info($"#CHEAT CONTENT VIEW# Converting param Type: {nameof(String)} To: {type.Name}");
            }
            // The current culture decides how numbers are read: "1,5" becomes 1.5 as a double
            // where the comma is the decimal sign. Text that doesn't fit throws, and RunCheat
            // reports it.
            read.Add(Convert.ChangeType(text, type, CultureInfo.CurrentCulture));
        }
        Log.Info($"#CHEAT CONTENT VIEW# GOT {read.Count} parameters");
        if (read.Count != _requiredParameters.Count)
        {
            string problem = $"Parameters count doesn't match {read.Count} of {_requiredParameters.Count}";
            Log.Error($"#CHEAT CONTENT VIEW# {problem}");
            Answer(problem);
            return false;
        }
        values = [.. read];
        return true;
    }

    void Answer(string text) => _answer?.Value = text;

    static TextKind KindOf(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64 or TypeCode.UInt16 or TypeCode.UInt32 or TypeCode.UInt64 => TextKind.WholeNumber,
        TypeCode.SByte or TypeCode.Byte or TypeCode.Single or TypeCode.Double or TypeCode.Decimal => TextKind.DecimalNumber,
        _ => TextKind.LettersAndDigits,
    };
}
