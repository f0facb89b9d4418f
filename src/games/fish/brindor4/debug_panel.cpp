/*
 * Fills the testers' panel that sits on the same object with buttons, all of them added once in
 * onStart. Some buttons send a cheat key to the server, others show an Xmas or God award straight
 * from the event's component. Each button holds its own copy of its numbers, because it is pressed
 * after the loops that made it have ended.
 */
#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/brindor4/events/fish_events.h"

namespace Brindor4 {

// This game's entries in the testers' list beside it: what they ask of the server, and the awards of the events' fish.
class DebugPanel : public Component {
 public:
  FIELDS(m_Network, m_Xmas, m_God)

 protected:
  void onStart() override {
    pX_UICheatPanel& list = *object().get<pX_UICheatPanel>();
    constexpr std::pair<const char*, int8_t> kKeys[] = {
        {"Change Level", 1},       {"Event On/Off", 2},       {"GodFish Die Toggle", 3}, {"TukFish Die Toggle", 4},
        {"MHB - Normal Grand", 5}, {"MHB - Normal Major", 6}, {"MHB - Normal Minor", 7}, {"MHB - Full Grand", 8},
        {"MHB - Full Major", 9},   {"MHB - Full Minor", 10}};
    for (const auto& [words, code] : kKeys)
      list.AddItem(words, {this, [this, code = code] { m_Network->sendCheatKey(code); }});
    constexpr int8_t kChangeEvent = 11;
    // The number rises before it is copied, so events count from 1: "Eggs" sends 1 and "Jackpots"
    // sends 6.
    for (int32_t event = 0; const char* name : {"Eggs", "Christmas", "Gods", "Tuk-tuks", "Dragon Boats", "Jackpots"})
      list.AddItem(std::string("Event: ") + name,
                   {this, [this, event = ++event] { m_Network->sendCheatKey(kChangeEvent, event); }});
    for (const auto& [words, odds] :
         {std::pair("Xmas Award(s)", 10), std::pair("Xmas Award(m)", 80), std::pair("Xmas Award(L)", 800)})
      list.AddItem(words, {this, [this, odds = odds] { m_Xmas->ShowAward(odds, 0); }});
    constexpr int32_t kGodsOdds[] = {50, 100, 200, 300, 400, 500};
    // Here the level is copied before it rises, so odds of 50 go with level 0 and odds of 500 with
    // level 5.
    for (int32_t level = 0; const int32_t odds : kGodsOdds)
      list.AddItem("God Award", {this, [this, odds, level = level++] { m_God->ShowAward(odds, level); }});
  }

 private:
  Ref<Network::NetworkManager> m_Network;
  Ref<XmasFishEvent> m_Xmas;
  Ref<GodFishEvent> m_God;
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::DebugPanel)
