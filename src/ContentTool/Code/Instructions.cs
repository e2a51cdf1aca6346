/*
 * Decodes the IL of a method, one instruction at a time as the caller enumerates. Metadata tokens
 * are resolved to what they name, because their numbers can shift when other code in the assembly
 * changes. ImporterCode hashes the result and follows the members in it.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace ContentTool;

/// <summary>The instructions of a compiled method.</summary>
static class Instructions
{
    /// <summary>
    /// Two-byte opcodes have negative keys: FE 01 (ceq) is looked up as (short)0xFE01, which is
    /// -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(o => o.Value);

    /// <summary>Each with the member, type or text that it names, or else with its plain operand.</summary>
    public static IEnumerable<(OpCode Code, object? Operand)> Of(MethodBase method)
    {
        // A method without a body, such as an abstract one, yields nothing.
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var typeArguments = method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            var opCode = opCodes[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += opCode.Size;
            // A switch has a count and then that many four-byte targets: three take 4 + 4 * 3 = 16
            // bytes.
            int size = opCode.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
            yield return (opCode, opCode.OperandType switch
            {
                OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok =>
                    method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, methodArguments),
                OperandType.InlineString => method.Module.ResolveString(BitConverter.ToInt32(code, at)),
                OperandType.InlineSig => null,
                _ => Convert.ToHexString(code, at, size),
            });
            // A wrong size would make the loop take operand bytes for the next opcode.
            at += size;
        }
    }
}
