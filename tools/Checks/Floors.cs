using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Morvane.Tools.Checks;

/// <summary>The folders of the game are floors of a house: code may use its own floor and those below.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class Floors : DiagnosticAnalyzer {
  private const string House = "Morvane.Game.", Anyone = "*", Anything = "*";

  private static readonly string[] FromTheGround = [
    "Foundation", "Effects", "Outside", "Data", "App", "Services", "Hud", "Shop", "Wheels", "Slots", "Bonus", "LiveEvents",
    "Machines", "Tournaments", "City", "Offers", "Tutorial", "Lobby", "Tester", "Start",
  ];

  /// <summary>Who, a floor or a class, may name what above itself. Besides, anyone may open a view by its type.</summary>
  private static readonly (string Who, string What)[] Stairs = [
    (Anyone, "AnalyticsWrapper"),          // everything reports, and a report tells of the player
    (Anyone, "GameActionListenerManager"), // every floor tells of its moments; only the top knows what may be shown at them
    (Anyone, "BrainScript"),               // hears of every coin that doesn't come from a machine
    (Anyone, "LevelScreenView"),           // which machine is open
    ("Hud", "MasterEngine"),               // the top bar stops autoplay and follows the bet
    ("Hud", "DailyShopBonusScript"),       // and wears a gift while the shop has one
    ("App", "PurchaseHelper"),             // the piggy bank and the golden wheel are as large as what the player is offered
    ("AnalyticsWrapper", Anything),        // in the words of the floor that reports
    ("City", "TutorialController"),        // the city holds the tutorial back while it leads from one popup to the next
    ("Offers", "TutorialController"),      // no offer comes over the tutorial
    ("UserProfileVo", Anything),           // the profile holds the stored record of every floor
  ];

  private static readonly DiagnosticDescriptor Upwards = new("MS0002", "Code uses a floor above its own",
    "'{0}' stands on the floor {1}, above {2}: move it down, or let it listen to a signal", "Design", DiagnosticSeverity.Warning, true);

  private static readonly DiagnosticDescriptor NoFloor = new("MS0003", "A folder has no place among the floors",
    "'{0}' is no floor of the game: see docs/architecture.md", "Design", DiagnosticSeverity.Warning, true);

  public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Upwards, NoFloor);

  public override void Initialize(AnalysisContext context) {
    context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
    context.EnableConcurrentExecution();
    context.RegisterSyntaxNodeAction(CheckName, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
    context.RegisterSyntaxNodeAction(CheckFolder, SyntaxKind.FileScopedNamespaceDeclaration);
  }

  private static void CheckFolder(SyntaxNodeAnalysisContext found) {
    var name = ((FileScopedNamespaceDeclarationSyntax)found.Node).Name;
    if (FloorOf(name.ToString()) < 0) found.ReportDiagnostic(Diagnostic.Create(NoFloor, name.GetLocation(), name));
  }

  private static void CheckName(SyntaxNodeAnalysisContext found) {
    if (found.Node is IdentifierNameSyntax { IsVar: true } || TypeNamed(found) is not { } used) return;
    var home = found.Node.SyntaxTree.GetCompilationUnitRoot().Members.OfType<FileScopedNamespaceDeclarationSyntax>().FirstOrDefault();
    if (home is null) return;
    int own = FloorOf(home.Name.ToString()), theirs = FloorOf(used.ContainingNamespace?.ToDisplayString() ?? "");
    if (own < 0 || theirs <= own || OpensView(found.Node, used)) return;
    string? user = found.Node.Ancestors().OfType<TypeDeclarationSyntax>().LastOrDefault()?.Identifier.Text;
    foreach (var (who, what) in Stairs)
      if ((who == Anyone || who == FromTheGround[own] || who == user) && (what == Anything || what == used.Name)) return;
    found.ReportDiagnostic(Diagnostic.Create(Upwards, found.Node.GetLocation(), used.Name, FromTheGround[theirs], FromTheGround[own]));
  }

  /// <summary>An extension hides the name of its class, and counts as naming it.</summary>
  private static INamedTypeSymbol? TypeNamed(SyntaxNodeAnalysisContext found) => found.SemanticModel.GetSymbolInfo(found.Node).Symbol switch {
    INamedTypeSymbol type => type,
    IMethodSymbol { IsExtensionMethod: true } extension => extension.ContainingType,
    _ => null,
  };

  private static bool OpensView(SyntaxNode name, INamedTypeSymbol used) {
    if (name.Parent is not (TypeArgumentListSyntax or TypeOfExpressionSyntax)) return false;
    for (var type = used.BaseType; type is not null; type = type.BaseType)
      if (type.Name == "ScreenView") return true;
    return false;
  }

  private static int FloorOf(string space) =>
    space.StartsWith(House, StringComparison.Ordinal) ? Array.IndexOf(FromTheGround, space.Substring(House.Length).Split('.')[0]) : -1;
}
