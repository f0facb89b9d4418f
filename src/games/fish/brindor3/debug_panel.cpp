/*
 * Fills the cheat panel on its own object with entries that force states of the game: lasting
 * automatic fire, log output, the jackpot event and scenes from the local server. onStart adds
 * them, apart from the server's, which follow in a delayed call and only if there is a local
 * server. The jackpot entries write a made-up notice into the shared game data before they show
 * anything, because the treasure reads its win limits from there.
 */
#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/brindor3/event/event_page.h"
#include "games/fish/brindor3/event/event_treasure.h"
#include "games/fish/brindor3/net/local_server.h"
#include "games/fish/brindor3/net/network_manager.h"
#include "games/fish/common/stage/debug.h"

namespace Brindor3 {

// This game's entries in the testers' list beside it.
class DebugPanel : public Component {
 public:
  FIELDS(m_Network, m_Events, m_Page, m_Treasure, m_Data)

 protected:
  void onStart() override {
    m_List = object().get<pX_UICheatPanel>();
    // Added without words; showStates puts them in at the end of onStart and after each toggle.
    m_autoItem = m_List->AddItem("", {this, &DebugPanel::ToggleDebugAuto});
    // Has to come right after the automatic entry, because the log entries are found again by
    // counting on from m_autoItem.
    listLogModes();
    m_List->AddItem("Quick key", {this, [this] { m_Network->Send_Cheat_Key_Req(1); }});
    m_Events->EVENT_TOGGLE_AUTO_SHOOT.add({this, &DebugPanel::keepFiring});
    listJackpots();
    showStates();
    invoke({this, &DebugPanel::listScenarios}, 0);  // the game has started its server by then
  }

 private:
  using Notice = Network::JpPromoteNotify;

  void showStates() { m_List->ChangeItemText(m_autoItem, _autoEnabled ? "Always auto: on" : "Always auto: off"); }
  // Switching this on does not start any firing. It takes effect in keepFiring, the next time
  // automatic fire is turned off.
  void ToggleDebugAuto() {
    _autoEnabled = !_autoEnabled;
    showStates();
  }
  // What the log leaves out.
  void listLogModes() {
    static constexpr const char* kModes[] = {"Plain lines", "Warnings", "Errors", "System",
                                             "Network",     "Log 1",    "Log 2",  "Log 3"};  // as Debug numbers them
    // A set bit in silent means that the mode is left out: with silent at 2, mode 1 reads
    // "Warnings: off" and all the others read "on".
    const auto words = [](int mode) {
      return text::format("{0}: {1}", {kModes[mode], (fish::Debug::silent >> mode & 1) != 0 ? "off" : "on"});
    };
    const int first = m_autoItem + 1;
    for (int mode = 0; mode < int(std::size(kModes)); ++mode)
      m_List->AddItem(words(mode), {this, [this, mode, words, first] {
        // Flips the bit of this mode alone. With m_autoItem at 0, mode 2 flips the value 4 and
        // rewrites item 3.
        fish::Debug::silent ^= 1U << mode;
        m_List->ChangeItemText(first + mode, words(mode));
      }});
  }
  void keepFiring(bool isOn) {
    // The event raised here comes back to this method with isOn true and ends there, so it does
    // not go round in a loop.
    if (!isOn && _autoEnabled) invoke({this, [this] { m_Events->EVENT_TOGGLE_AUTO_SHOOT(true); }}, 1);
  }
  // The jackpot event, without the server's notice of one.
  void listJackpots() {
    const auto add = [this](const char* words, Callback<void()> show) {
      m_List->AddItem(words, {this, [this, show] {
        // The first limit is for a mega win, the second for a big one. So the entry with 7000
        // gives a big win, 516924 a mega win and 100 a small one, while a win of 0 gives energy.
        m_Data->jpPromoteNotify = {.m_cPromote = Notice::TreasureEvent, .m_vecBigWinLimit = {10000, 5000}};
        show();
      }});
    };
    const auto award = [this](int32_t win, int32_t energy) -> Callback<void()> {
      return {this, [this, win, energy] { m_Treasure->ShowAward({.m_iFinalWin = win, .m_iJPEnergyBar = energy}); }};
    };
    add("ShowEvent", {m_Page.get(), &UI::EventPage::Open});
    add("HideEvent", {m_Page.get(), &UI::EventPage::Close});
    add("ShowTreasure", {this, [this] { m_Treasure->Toggle(true); }});
    add("HideTreasure", {this, [this] { m_Treasure->Toggle(false); }});
    // Adds a tenth of the bar to what it shows at this moment: from 2500 it goes to 3500.
    add("add Bar", {this, [this] { m_Treasure->SyncBar(m_Treasure->barValue() + 1000, false); }});
    add("add Full Bar", {this, [this] { m_Treasure->SyncBar(10000, false); }});
    add("Open Treasure Add coin", award(100, 0));
    add("Open Treasure Add energy", award(0, 3000));
    add("Open Treasure big win", award(7000, 0));
    add("Open Treasure mega win", award(516924, 0));
    add("Show Broadcast", {this, [this] { m_Treasure->MegaWinMsg({"***a0000", 100000, 100000}); }});
  }
  void listScenarios() {
    using Network::LocalServer;
    constexpr std::pair<const char*, void (LocalServer::*)()> kScenarios[] = {
        {"Wheel crab", &LocalServer::SupplyFish},
        {"Thunder dragons", &LocalServer::Send_CatchThunderDragon},
        {"Crocodiles", &LocalServer::Send_CatchCrocodile},
        {"Tentacles", &LocalServer::Send_CatchTaco},
        {"Crabs", &LocalServer::Send_CrabPath},
        {"Lanterns", &LocalServer::Send_LanternPath}};
    auto* server = dynamic_cast<LocalServer*>(m_Network->link().localServer());
    // Without a local server the panel simply ends with the jackpot entries.
    if (!server) return;
    for (const auto& [words, send] : kScenarios) m_List->AddItem(words, {server, send});
  }

  Ref<Network::NetworkManager> m_Network;
  Ref<fish::BD2Plus_EventSystem> m_Events;
  Ref<UI::EventPage> m_Page;
  Ref<UI::EventTreasure> m_Treasure;
  Ref<GameData> m_Data;
  Ref<pX_UICheatPanel> m_List;
  int m_autoItem = 0;
  bool _autoEnabled = false;
};

}  // namespace Brindor3

REGISTER_COMPONENT(Brindor3::DebugPanel)
