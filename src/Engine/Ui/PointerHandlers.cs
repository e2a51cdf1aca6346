namespace Engine;

// What a component may hear of a finger. An event goes to the nearest object, from the touched one upwards, that has a component for it;
// there every component for it is told.

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }

/// <summary>Also when a drag has begun on something else: then no click follows.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }

public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>At the press, for what may become a drag.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent pointer); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }

/// <summary>Once a step while the finger moves.</summary>
public interface IDrag { void OnDrag(PointerEvent pointer); }

/// <summary>After the release.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }

/// <summary>Hears the mouse's wheel while the pointer is over it. Notches away from the user are positive.</summary>
public interface IWheel
{
    void OnWheel(float notches);
}
