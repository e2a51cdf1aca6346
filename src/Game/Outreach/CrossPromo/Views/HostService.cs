/*
 * Passes the outcome of the age gate on as true or false.
 */
namespace Wrenfield.CrossPromo;

/// <inheritdoc cref="IHostAppServices"/>
public sealed class HostService : IHostAppServices
{
    public void ShowAgeGate(Action<bool> callback) => AgeGateController.Show(() => callback(true), () => callback(false), null);
}
