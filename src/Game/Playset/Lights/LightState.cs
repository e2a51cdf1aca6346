/*
 * Names the two states between which a tap flips a SwitchedLight.
 */
namespace Orvane.Playset;

public enum LightState { On, Off }
