/*
 * Decides whether a review may be asked for now, and remembers the next date and the count in the
 * settings. ShowInAppReview starts a routine if the date has come; one step later the routine
 * asks, moves the date on, saves it and calls back. CancelInAppReview can stop it before that.
 * OnInitialize has to run first, since it loads the date that the others compare with.
 */
using System.Globalization;

namespace Wrenfield.Core;

/// <summary>
/// Keeps the days on which the family is asked for a review: the first time a day after the first start, three times two days apart,
/// and then not for a year. The days pass also in a build without a page in a store, which never asks.
/// </summary>
public sealed class InAppReview : Singleton<InAppReview>, IInAppReviewService
{
    const int NumViewsInARow = 3, DaysBetweenViews = 2, DaysAfterTheLast = 365;
    const string NextView = "Common.Marketing.InAppReview.NextView", NumViews = "Common.Marketing.InAppReview.NumViews";

    /// <summary>
    /// Routines that haven't finished, by the number their caller got. Each removes itself at its
    /// end.
    /// </summary>
    readonly Dictionary<uint, Routine> inAppReviewRequests = [];
    /// <summary>
    /// Begins at 1 because 0 tells the caller that nothing was started.
    /// </summary>
    uint requestIdentifierCounter = 1;
    int numViews;
    DateTime nextViewTime;

    public bool CanShowInAppReview => nextViewTime <= App.Clock.UtcNow;

    public uint ShowInAppReview(Action? callback = null)
    {
        if (!CanShowInAppReview)
        {
            double days = (nextViewTime - App.Clock.UtcNow).TotalDays;
            Log.Detail(string.Create(CultureInfo.InvariantCulture,
                $"[InAppReview::ShowInAppReview] Cannot show In-App-Review. Must wait at least ({days:n2}) day(s)"));
            return 0;
        }
        uint id = requestIdentifierCounter++;
        inAppReviewRequests[id] = StartRoutine(TryShowInAppReview(id, callback));
        return id;
    }

    public void CancelInAppReview(uint id)
    {
        Log.Detail($"[InAppReview::CancelInAppReview] ID = ({id})");
        // An unknown number is ignored, be it 0 or that of a finished request, so a caller can
        // cancel without checking.
        if (inAppReviewRequests.Remove(id, out var request))
        {
            StopRoutine(request);
        }
    }

    protected override void OnInitialize()
    {
        Log.Detail("[InAppReview::InitProperties]");
        numViews = App.Settings.GetInt(NumViews);
        // A missing or unreadable date becomes one day from now. It is saved right away, or each
        // start would begin that day anew.
        nextViewTime = ReadTime(App.Settings.GetText(NextView)) ?? App.Clock.UtcNow.AddDays(1);
        FlushProperties();
    }

    static DateTime? ReadTime(string text)
    {
        try
        {
            // Two kinds of failure are caught below: text that is no long, and a number such as -1
            // that is a long but no valid file time.
            return text == "" ? null : DateTime.FromFileTimeUtc(long.Parse(text, CultureInfo.InvariantCulture));
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Log.Warning($"[InAppReview::TryParseDateTime] Could not parse a long from stored string ({text})");
        }
        catch (ArgumentOutOfRangeException error)
        {
            Log.Warning($"[InAppReview::TryParseDateTime] Could not parse DateTime from stored string. Error ({error.Message})");
        }
        return null;
    }

    IEnumerator TryShowInAppReview(uint id, Action? callback)
    {
        Log.Detail($"[InAppReview::TryShowInAppReview] ID = ({id})");
        // Everything with an effect comes after this pause, so a request cancelled during it
        // leaves the date and the count as they were.
        yield return null;
        if (InAppReviewFactory.Create() is { } review)
        {
            Log.Detail("[InAppReview::ShowNativeInAppReview] Showing native InAppReview");
            review.ShowInAppReview();
        }
        // Runs whether or not a review was shown, so the calendar also moves on when the factory
        // gives nothing.
        UpdateAndFlushProperties();
        callback?.Invoke();
        CancelInAppReview(id);
    }

    void UpdateAndFlushProperties()
    {
        // The count goes 0, 1, 2 and back to 0. The first and second time lead to a wait of 2
        // days, the third wraps to 0 and leads to 365.
        numViews = (numViews + 1) % NumViewsInARow;
        int days = numViews == 0 ? DaysAfterTheLast : DaysBetweenViews;
        Log.Detail($"[InAppReview::UpdateAndFlushProperties] Num Views = ({numViews})  Days until next view = ({days})");
        nextViewTime = App.Clock.UtcNow.AddDays(days);
        FlushProperties();
    }

    void FlushProperties()
    {
        // Kept as text because a file time needs a long. The invariant culture matches the one
        // ReadTime parses with.
        App.Settings.Set(NextView, nextViewTime.ToFileTimeUtc().ToString(CultureInfo.InvariantCulture));
        App.Settings.Set(NumViews, numViews);
        App.Settings.Save();
    }
}
