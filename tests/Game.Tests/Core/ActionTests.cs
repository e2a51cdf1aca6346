/*
 * Checks the order in which queued and composed actions start, work, end and are cancelled, by
 * having them write a diary. Work builds actions that add a letter when they start and when they
 * work, the listeners on the manager add + or -, and Run adds a dot after an update, so one string
 * shows what happened in which step. The state machine test uses the same diary with brackets for
 * entering and leaving.
 */
using Deed = Wrenfield.ActionManagement.Action;

namespace Game.Tests.Core;

public class ActionTests
{
    readonly ActionManagementService manager = new();
    readonly Agent agent = new();
    string diary = "";

    public ActionTests()
    {
        manager.FinishedAction.AddListener(() => diary += "+");
        manager.FailedAction.AddListener(() => diary += "-");
    }

    /// <param name="ends">For the actions a, b and c, which take one, two and three steps: whether each succeeds.</param>
    /// <param name="expected">Capitals start, small letters work, a dot ends a step; + and - are what the manager reports.</param>
    [Theory]
    [InlineData("queue", "+-+", "A.a+.B.b.b-.C.c.c.c+")]
    [InlineData("sequence", "+++", "A.a.B.b.b.C.c.c.c+")]
    [InlineData("sequence", "+-+", "A.a.B.b.b-")]
    [InlineData("selector", "-++", "A.a.B.b.b+")]
    [InlineData("selector", "---", "A.a.B.b.b.C.c.c.c-")]
    [InlineData("group", "-+-", "ABC.abc.abc.abc+")]
    [InlineData("led by b", "+-+", "ABC.abc.ab-c")]
    public void Actions_run_in_their_order_and_their_end_is_told_once(string kind, string ends, string expected)
    {
        // The place in the text sets name and length: the third sign makes action c, which works
        // three times.
        IAction[] actions = [.. ends.Select((end, i) => Work((char)('a' + i), i + 1, succeeds: end == '+'))];
        // A plain queue hands the manager three actions and so gets three reports, and a failure
        // of b does not keep c from starting. The composed kinds are one action to the manager and
        // give one report. In "led by b" the 1 is the index of b, whose failure in its second step
        // is reported before c works in that step.
        IAction[] queued = kind switch
        {
            "sequence" => [new ActionSequence(true, actions)],
            "selector" => [new ActionSelector(true, actions)],
            "group" => [new ActionGroup(true, actions)],
            "led by b" => [new PriotisedActionGroup(true, 1, actions)],
            _ => actions,
        };
        Array.ForEach(queued, action => manager.Enqueue(agent, action));
        Assert.Equal(expected, Run());
    }

    [Theory]
    [InlineData(true, "A!C.c+")]
    [InlineData(false, "Aa+.C.c+")]
    public void A_new_action_replaces_all_but_a_running_one_that_cannot_be_cancelled(bool canCancel, string expected)
    {
        manager.Enqueue(agent, Work('a', canCancel: canCancel));
        manager.Enqueue(agent, Work('b'));
        manager.Update();
        // With a cancellable, a is cancelled and c starts in the next update. Otherwise a still
        // ends with "a+" before c starts. In both cases b goes without a trace, as it had not
        // begun.
        manager.SetAction(agent, Work('c'));
        Assert.Equal(expected, Run());
    }

    [Fact]
    public void An_agent_that_has_gone_loses_everything()
    {
        manager.Enqueue(agent, Work('a', canCancel: false));
        manager.Enqueue(agent, Work('b'));
        manager.Update();
        agent.IsValid = false;
        // Even an action that refuses cancelling is cancelled once its agent is no longer valid.
        Assert.Equal("A!", Run());
    }

    [Fact]
    public void A_state_is_left_before_the_next_is_entered_and_never_entered_twice()
    {
        using var test = new TestApp();
        var machine = new Engine.SceneObject("Machine").Add<StateMachine>();
        BehaviourState first = State('a'), second = State('b');
        // The second request for the same state only lets it work once more, "(aa", and null
        // leaves the last state without entering another.
        foreach (var state in new[] { first, first, second, null })
        {
            machine.ChangeState(state);
            test.Step();
        }
        Assert.Equal("(aa)(b)", diary);

        BehaviourState State(char name) => new(() => diary += "(", () => diary += name, () => diary += ")");
    }

    Deed Work(char name, int steps = 1, bool succeeds = true, bool canCancel = true)
    {
        var action = new Deed(() => diary += char.ToUpperInvariant(name), () =>
        {
            diary += name;
            // A group goes on calling an action that has ended. The count then drops below zero
            // and the answer stays the same.
            return --steps > 0 ? ActionState.InProgress : succeeds ? ActionState.Success : ActionState.Failure;
        }, canCancel);
        action.Cancelled.AddListener(() => diary += "!");
        return action;
    }

    string Run()
    {
        // Twelve updates exceed the nine that the longest case needs: three starts and 1 + 2 + 3
        // steps of work. The idle ones leave only dots, which are trimmed at the end.
        for (int step = 0; step < 12; step++)
        {
            manager.Update();
            diary += ".";
        }
        Assert.Equal(0, manager.Count(agent));
        return diary.TrimEnd('.');
    }

    sealed class Agent : IActionAgent
    {
        public bool IsValid { get; set; } = true;
    }
}
