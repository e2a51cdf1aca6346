using System.Globalization;

namespace Orvane.UI;

/// <summary>Asks for the year of birth, by mouse, finger or keyboard, and lets only grown-ups through. The third wrong year closes it.</summary>
public sealed class AgeGate : ModalView
{
    const int MINIMUM_AGE = 18, MaximumAge = 99, Attempts = 3;
    const float CheckSeconds = .3f;

    /// <summary>How far it goes to each side, and in how many seconds.</summary>
    static readonly (float Side, float Seconds)[] shake = [(-120, .075f), (120, .075f), (-80, .05f), (80, .05f), (-40, .025f), (40, .025f), (0, .1f)];

    public RectTransform myPanelRect = null!;

    /// <summary>A place for each digit of the year.</summary>
    public Text[] inputFieldText = [];

    /// <summary>1 to 9, then 0.</summary>
    public Button[] digitButtons = [];

    /// <summary>The one that has the keyboard. The gate of a link can open over another.</summary>
    static AgeGate? top;

    AgeGate? below;
    Action? onAgeGateSuccess, onAgeGateFailure, onAgeGateCancel;
    Routine? checkInputRoutine;
    string yearInput = "";
    int attemptsRemaining;

    public static bool ShowingAgeGate => top is { IsAlive: true };

    public void Show(Action? success, Action? failure, Action? cancel)
    {
        ResetAgeGate();
        onAgeGateSuccess += success;
        onAgeGateFailure += failure;
        onAgeGateCancel += cancel;
    }

    public void AddNumber(int newNumber)
    {
        if (checkInputRoutine is { IsRunning: true })
        {
            return;
        }
        ShowYear(yearInput + newNumber);
        if (yearInput.Length == inputFieldText.Length)
        {
            checkInputRoutine = StartRoutine(CheckInput());
        }
    }

    public void DeleteNumber()
    {
        if (yearInput != "" && checkInputRoutine is not { IsRunning: true })
        {
            ShowYear(yearInput[..^1]);
        }
    }

    public void ExitAgeGateButton() => Close(onAgeGateCancel);
    public void AgeFailed() => Close(onAgeGateFailure);

    /// <summary>Takes the question back: nobody hears of it.</summary>
    public void CloseAgeGate() => Close(null);

    public override void BackButton() => ExitAgeGateButton();

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var (i, button) in digitButtons.Index())
        {
            button.Clicked.Add(() => AddNumber((i + 1) % 10));
        }
    }

    protected override void OnActivate()
    {
        ResetAgeGate();
        RegisterHardwareButtonListener();
        (below, top) = (top, this);
        App.Keys.IsTextWanted = true;
    }

    protected override void OnDeactivate()
    {
        top = top == this ? below : top;
        App.Keys.IsTextWanted = ShowingAgeGate;
    }

    protected override void OnTick()
    {
        if (top != this)
        {
            return;
        }
        foreach (char key in App.Keys.Typed.Where(char.IsAsciiDigit))
        {
            AddNumber(key - '0');
        }
        if (App.Keys.WasPressed(Key.Backspace))
        {
            DeleteNumber();
        }
        if (App.Keys.BackDown)
        {
            RegisterHardwareButtonListener();       // the gate of a link outlives the scene in which it opened, and the next screen has taken the key
        }
    }

    void ResetAgeGate()
    {
        attemptsRemaining = Attempts;
        ShowYear("");
    }

    void ShowYear(string year)
    {
        yearInput = year;
        foreach (var (i, place) in inputFieldText.Index())
        {
            place.Value = i < year.Length ? year[i..(i + 1)] : "_";
        }
    }

    /// <summary>The last digit is seen before the answer comes.</summary>
    IEnumerator CheckInput()
    {
        yield return Wait.Seconds(CheckSeconds);
        int age = App.Clock.Now.Year - int.Parse(yearInput, CultureInfo.InvariantCulture);
        if (age is >= MINIMUM_AGE and <= MaximumAge)
        {
            Close(onAgeGateSuccess);
        }
        else
        {
            AgeFailCheck();
        }
    }

    void AgeFailCheck()
    {
        if (--attemptsRemaining <= 0)
        {
            AgeFailed();
            return;
        }
        ShowYear("");
        ShakeAgeGatePopup();
    }

    void ShakeAgeGatePopup()
    {
        float x = myPanelRect.AnchoredPosition.X;
        var moves = new TweenSequence(myPanelRect);
        foreach (var (side, seconds) in shake)
        {
            moves.Append(myPanelRect.SlideToX(x + side, seconds).With(Ease.InOutSine));
        }
    }
}
