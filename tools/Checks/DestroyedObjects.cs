/*
 * Warns where ?., ??, ??= or a null-like pattern is used on a value whose type is, or derives
 * from, Perishable. Initialize registers one callback for each kind of syntax; they pass the
 * tested operand and the operator's text to Check, which looks at the type and reports.
 * CheckPattern first sorts out the patterns that matter.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Morvane.Tools.Checks;

/// <summary>Finds the operators that take a destroyed scene object for a living one.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjects : DiagnosticAnalyzer {
  /// <summary>
  /// Compared with the bare type name, without a namespace, so renaming that class would silence
  /// the rule.
  /// </summary>
  private const string Base = "Perishable";

  private static readonly DiagnosticDescriptor Rule = new("MS0001", "A destroyed object isn't null for this operator",
    "'{0}' may be destroyed, which '{1}' can't see: compare with == null", "Scene", DiagnosticSeverity.Warning, isEnabledByDefault: true);

  public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

  public override void Initialize(AnalysisContext context) {
    context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
    // Callbacks may run at the same time, so they must not share state that changes.
    context.EnableConcurrentExecution();
    context.RegisterSyntaxNodeAction(found =>
      Check(found, ((ConditionalAccessExpressionSyntax)found.Node).Expression, "?."), SyntaxKind.ConditionalAccessExpression);
    context.RegisterSyntaxNodeAction(found => Check(found, ((BinaryExpressionSyntax)found.Node).Left, "??"), SyntaxKind.CoalesceExpression);
    context.RegisterSyntaxNodeAction(found =>
      Check(found, ((AssignmentExpressionSyntax)found.Node).Left, "??="), SyntaxKind.CoalesceAssignmentExpression);
    context.RegisterSyntaxNodeAction(CheckPattern, SyntaxKind.IsPatternExpression);
  }

  private static void CheckPattern(SyntaxNodeAnalysisContext found) {
    var test = (IsPatternExpressionSyntax)found.Node;
    // One "not" is peeled off, so that "is not null" is judged like "is null".
    var pattern = test.Pattern is UnaryPatternSyntax not ? not.Pattern : test.Pattern;
    // A pattern that names a type, such as "is Image image", passes; "is { }", constants and
    // patterns joined by "and" or "or" are checked.
    if (pattern is RecursivePatternSyntax { Type: null } or ConstantPatternSyntax or BinaryPatternSyntax) Check(found, test.Expression, "is");
  }

  private static void Check(SyntaxNodeAnalysisContext found, ExpressionSyntax value, string sign) {
    // A call to a method whose namespace ends in Scene is let through before its type is looked
    // at.
    if (IsLookUp(found.SemanticModel, value)) return;
    for (var type = found.SemanticModel.GetTypeInfo(value).Type; type is not null; type = type.BaseType)
      if (type.Name == Base) found.ReportDiagnostic(Diagnostic.Create(Rule, value.GetLocation(), value, sign));
  }

  /// <summary>The scene's own searches find nothing that is destroyed.</summary>
  private static bool IsLookUp(SemanticModel model, ExpressionSyntax value) =>
    value is InvocationExpressionSyntax && model.GetSymbolInfo(value).Symbol?.ContainingNamespace.Name == "Scene";
}
