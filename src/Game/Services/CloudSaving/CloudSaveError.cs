/*
 * Pairs an error's numeric code with its text, compared by value.
 */
namespace Wrenfield.CloudSaving.API;

public sealed record CloudSaveError(long Code, string Description);
