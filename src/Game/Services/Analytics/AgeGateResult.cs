namespace Wrenfield.Core;

/// <summary>How a question for grown-ups ended.</summary>
public enum AgeGateResult { Pass, Fail, Close }
