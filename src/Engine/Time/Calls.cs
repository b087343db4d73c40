using System.Reflection;
using System.Reflection.Emit;

namespace Morvane.Engine.Time;

/// <summary>Reads from a method's instructions which others it calls.</summary>
internal static class Calls {
  private const byte LongCode = 0xFE;

  private static readonly Dictionary<short, OperandType> Operands =
    typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value, code => code.OperandType);

  public static IEnumerable<MethodBase> Of(MethodBase method) {
    byte[] code = method.GetMethodBody()!.GetILAsByteArray()!;
    Type[] ofType = method.DeclaringType!.GenericTypeArguments, ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
    for (int at = 0; at < code.Length;) {
      var operand = Operands[code[at++] == LongCode ? (short)(LongCode << 8 | code[at++]) : code[at - 1]];
      if (operand == OperandType.InlineMethod && method.Module.ResolveMethod(BitConverter.ToInt32(code, at), ofType, ofMethod) is { } called)
        yield return called;
      at += operand switch {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
      };
    }
  }
}
