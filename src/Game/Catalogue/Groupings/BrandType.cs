/*
 * Names the brands; NONE is 0, so a BrandData without one has it.
 */
namespace Orvane.Data;

public enum BrandType { NONE, HALCYRA, TORVEX, VOLTANE, BREVIND, TOBBIT }
