/*
 * Names the sounds of the city by fixed ids, so that callers share one spelling of each; there is
 * no state here and no order of calls to keep.
 */
namespace Morvane.Game.City;

/// <summary>The ids of what is heard in the city.</summary>
public static class CitySounds {
  /// <summary>
  /// Constants are copied into the code that uses them, so an assembly that refers to these must be
  /// rebuilt when an id changes.
  /// </summary>
  public const string
    Preview = "f6ca5276-6e3b-454a-be4a-cbdd1524096f",
    Bought = "ebd655cd-fb17-4292-84ec-5d8c7e8194d8",
    Upgraded = "d99b920e-5ef7-4d72-ae0a-37738e20093f",
    Sold = "b7e9275e-6a11-41dd-bc3b-2286def34b4f",
    Selected = "5d483912-931a-472a-8da3-e5e925feba54",
    Lifted = "42acd5c9-1dc8-4368-9ab3-bc80e69ce2bf",
    Dropped = "8852e00c-fd17-4eea-b19b-3420ece90484",
    NewLook = "e7da6b37-691c-425a-9230-b47ec781797f",
    Credits = "632bf8c7-f1f1-442c-9fee-4b788fa8cdf7",
    SparkArrives = "4edb95c9-c59b-49bd-a758-9c023fcee089",
    NewStatus = "17991833-df78-44bb-87a7-6754d7ef5ab3",
    YoungCityMusic = "bd40bd16-9581-45c8-ba1c-97c0b9821799",
    ProudCityMusic = "84b913f6-6c6d-4882-9ff1-fa2eb76230d8";
}
