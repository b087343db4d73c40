using System.Text.RegularExpressions;

namespace Morvane.Life.Proof;

/// <summary>All that may rightly be more at one time than at another, and up to how many.</summary>
public static class Bounds {
  /// <summary>So many entries any collection may have: what stands in them is counted by itself.</summary>
  private const int Handful = 40;

  /// <summary>The pattern is one of a <see cref="Place"/> as a finding prints it. The first row that fits holds.</summary>
  private static readonly (string Pattern, int Most)[] Rows = [
    // Made when first needed, and kept.
    (@"^Object .*/ScreenHolder: \[\w+\]$", 1),
    (@"^Object .*/TutorialController: \[?RectView", 20),
    (@"^Object .*/CityBuilderGameLogic: InfoBox\w+$", 1),
    (@"^Object \[CityShopPopUpView\].*/_ScrollContainer: (Building|Decor)\w+$", 2),
    (@"^Listener .*: CityStatusProgress.LEVEL_UP_\w+ CityStatusGraphics", 1),
    (@"^Listener : BuildingDefinitionManazer.SIGNAL_TIME_INFLUENCE Signal.Dispatch$", 1),
    (@"^Entry .*: (ScreenHolder._screens|CityShopPopUpView.m_CachcedCityShopItemsView)$", 100),

    // What was announced last: as many machines or buildings as one level has opened.
    (@"^Object \[LevelUpUnlock(Slot|Building)View\].*: PrefabImage$", 20),

    // The one paytable that was shown last. It goes as a whole, with all that is in it, when the next one comes.
    (@"^Object \[PayTablePopupView\]/Panel: \w*PayTable\w*$", 1),
    (@"\[PayTablePopupView\]/Panel/\w*PayTable", 100),

    // Pools: as many coins as have flown at once, and each look of a house that a popup has shown.
    (@"^(Object .*/ObjectPoolGO: Image|Entry .*: ObjectPoolGO._idle)$", 200),
    (@"^Object \[(Upgrade|LevelUp)\w+\]/Panel/(_?Pool|PreviewBuilding|_\w+BuildingContainer): Building\w+$", 4),
    (@"^Entry .*: BuildingShelf.m_BuildingsPool$", 150),
    (@"^Destroyed .*: JackpotNotification.m_Positions ", 4),

    // The city as it stands, and the dust of the last building work, which waits while the city is hidden.
    (@"^Object \[CityBuilderScreenView\].*/_Layers: (Building\w+|Decor\w+|AutoDestroy)$", 10),
    (@"^Component \[CityBuilderScreenView\].*/AutoDestroy: ParticleEmitter$", 10),
    (@"^Object \[CityBuilderScreenView\].*/_GuiLayer: [A-Z_]+-Building", 1),
    (@"^Listener .*: ScrollView.ValueChanged MovingWithObject", 1),
    (@"^Entry .*: (CityBuilderStorageVO|CityBuilderScene|BuildingFactory|TimeManagerVO)\.", 200),

    // The lobby as it stands: one glint wanders from tile to tile, or waits beside them while none in sight is open; the tile of the
    // running event listens, jackpots count up.
    (@"^Object \[MainMenuScreenView\].*/Face: Group$", 1),
    (@"^Object \[MainMenuScreenView\]/SlotGamesScroller(: Group|/Group: Band)$", 2),
    (@"^Listener : (SocialEvents.\w+ LargestPool|FastUpdate.m_OnUpdate WaterFxOld)\.", 1),
    (@"^Listener .*: CallBackManager.\w+ TextHelper.Count for .*/Face/", 1),
    (@"^Entry : (HitTest.Drawn|World.PerFrame)$", 500),

    // Content that has been read, each file once, and the data of each machine that was opened.
    (@"^Entry : (Node|SlotData)\.", 200_000),
    (@"^Entry : (Clip|Member|Pictures)\.", 12_000),
    (@"^Entry : (Gestures|Layouts|Looks|Markup|RecordJson|SoundFile|Typeface)\.", 3_000),
    (@"^Entry .*: (World.HasFrameHook|SoundModelNew.AudioCache|Pose._joints)$", 1_000),

    // The face of each made-up name, of which there are so many.
    (@"^Entry .*: OponentsHelper.m_FakeNames$", 10_000),

    // The player's own records. Only the first two have no end: an entry for each purchase, and for each grant of a session.
    (@"^Entry : (UserProfileVo.ProductsOwnedList|PlayerRideVO.CreditExtra)$", 1_000),
    (@"^Entry : (TournamentDataVo.Players|TournamentHistoryDataVO.\w+|AngelLineVo.CollectedLines)$", 600),
    (@"^Entry : PreferencesStore._texts$", 100),
    (@"^Timer : SpecialOfferTimeGroupID_$", 10),
  ];

  /// <summary>0 for a place that has no bound.</summary>
  public static int Of(Place place) {
    string name = place.ToString();
    return Array.Find(Rows, row => Regex.IsMatch(name, row.Pattern)).Most is > 0 and int most ? most : place.Kind == Kind.Entry ? Handful : 0;
  }
}
