/*
 * Checks the message queues and event listeners that channels hold. The first two tests go through
 * the shared MessagingManager and its helper, and the last works on a Channel of its own. What is
 * logged counts too, since some misses are silent and others leave a complaint.
 */
namespace Game.Tests.Core;

public class MessagingTests
{
    sealed class Postcard(string text) : SimpleBroadcast
    {
        public string Text => text;
    }

    [Fact]
    public void The_next_scene_takes_the_oldest_record_and_clears_the_channel()
    {
        using var test = new TestApp();
        var hub = MessagingManager.Instance;
        int heard = 0;
        hub.CreateChannel("Post");
        hub.RegisterEvent("Post", "rang", _ => heard++);
        hub.QueueMessage("Post", new Postcard("first"));
        hub.QueueMessage("Post", new Postcard("second"));

        // Taking "first" also throws away "second" and the listener for "rang", so the dispatch
        // below reaches nobody.
        Assert.Equal("first", MessagingManagerHelper.TryGetMessageAndClear<Postcard>("Post")?.Text);
        Assert.Null(MessagingManagerHelper.TryGetMessageAndClear<Postcard>("Post"));
        hub.DispatchEvent("Post", "rang");
        Assert.Equal(0, heard);

        // A record of the wrong type gives null without a complaint and is cleared all the same.
        // DequeueMessage on the empty channel also gives null, but logs it.
        hub.QueueMessage("Post", new SimpleBroadcast());
        Assert.Null(MessagingManagerHelper.TryGetMessageAndClear<Postcard>("Post"));
        Assert.False(hub.HasQueueItems("Post"));
        Assert.Empty(test.Complaints);
        Assert.Null(MessagingManagerHelper.DequeueMessage<Postcard>("Post"));
        Assert.StartsWith($"No message of type ({typeof(Postcard).FullName}) found for channel (Post) error (", Assert.Single(test.Complaints));
    }

    [Fact]
    public void A_channel_nobody_made_is_made_with_one_warning()
    {
        using var test = new TestApp();
        Assert.False(MessagingManager.Instance.HasQueueItems("Nowhere"));
        // The first question made the channel, so this one finds it and adds no second warning.
        Assert.False(MessagingManager.Instance.HasQueueItems("Nowhere"));
        Assert.Equal(["Channel Nowhere not found. Maybe its missing registering."], test.Complaints);
    }

    [Fact]
    public void Events_run_their_listeners_as_they_stood_when_it_began()
    {
        var channel = new Channel("Bells");
        var calls = new List<string>();
        Action<SimpleEvent?> second = _ => calls.Add("second");
        // The first listener removes the second in mid-dispatch. The second still runs in that
        // round and is gone in the next, where the null event leaves "first " without a number.
        channel.RegisterEvent(7, e => { calls.Add($"first {e?.m_Type}"); channel.UnregisterEvent(7, second); });
        channel.RegisterEvent(7, second);
        channel.DispatchEvent(7, new SimpleEvent());
        channel.DispatchEvent(7, null);
        Assert.Equal(["first 7", "second", "first "], calls);

        calls.Clear();
        // The single registration replaces the first listener, which is not heard again. With the
        // last listener gone the event is not even stamped with its type, so m_Type stays 0.
        channel.RegisterSingleEvent(7, second);
        channel.DispatchEvent(7, null);
        channel.UnregisterEvent(7, second);
        var unheard = new SimpleEvent();
        channel.DispatchEvent(7, unheard);
        Assert.Equal(["second"], calls);
        Assert.Equal(0, unheard.m_Type);
        Assert.Empty(channel.EventList);
    }
}
