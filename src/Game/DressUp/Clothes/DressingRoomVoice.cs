namespace Orvane.DressUp;

/// <summary>What is said to a child in the dressing room. Who comes back from colouring isn't greeted again, so this outlives the room.</summary>
static class DressingRoomVoice
{
    const string Welcome = "AudioVO/intro_lets_dressup", Clothes = "AudioVO/dressup_scene_1";

    /// <summary>After so many chosen things the child is greeted anew.</summary>
    const int ThingsUntilGreeting = 3;

    static int things = ThingsUntilGreeting;
    static bool hasRemindedOfClothes;

    static IAudioManagementService? Audio => GetService<IAudioManagementService>();

    public static void PlayEntryVO()
    {
        if (things >= ThingsUntilGreeting)
        {
            things = 0;
            Audio?.PlaySystemVO(Welcome);
        }
    }

    public static void CountThing() => things++;

    /// <summary>The child leaves, and is greeted the next time.</summary>
    public static void Forget() => things = ThingsUntilGreeting;

    public static void SuggestClothes()
    {
        if (Audio is { IsVOPlaying: false } audio)
        {
            audio.PlaySystemVO(Clothes);
        }
    }

    /// <summary>For a child that does nothing: one line and the other by turns.</summary>
    public static void Remind()
    {
        hasRemindedOfClothes = !hasRemindedOfClothes;
        Audio?.PlaySystemVO(hasRemindedOfClothes ? Clothes : Welcome);
    }
}
