/*
 * Prepares the shared components, the starting coins and one machine on the first frame, then
 * shows that machine's screen.
 */
using Morvane.Engine.Scene;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.App;

/// <summary>Opens the first machine: there is no lobby yet from which to choose one.</summary>
public sealed class FirstScreen : Component {
  protected override void OnFirstFrame() {
    Object.GetOrAdd<GameModel>();
    Object.GetOrAdd<CallBackManager>();
    _ = new WinPrototypes();
    // Assigned, not added: any balance the profile held before is replaced.
    UserModel.Instance.UserProfileVo.SoftCurrency = AllDefinitions.Onboarding.START_CREDIT;
    ScreenHolder.Instance.AddCustomScreenItem<LevelScreenView>();
    // The view must be added before its Instance is used here, and gets its machine before it is
    // shown.
    LevelScreenView.Instance._CurrentSlotsDefinition = SlotsFactory.GetDefinition(SlotsFactory.SlotDefMultiplay)!;
    ScreenHolder.Instance.ShowScreen<LevelScreenView>();
  }
}
