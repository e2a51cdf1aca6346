/*
 * The stages of an action; Idle is the default before Start.
 */
namespace Wrenfield.ActionManagement;

public enum ActionState { Idle, InProgress, Success, Failure, Cancelled }
