// The promotions of the slots and of the two newer fish shooters: times, pictures and winners. The fourth shooter's
// runs when that game is hosted, or after "feature game_events TIMES", which gives the answer of its page:
// "0;120;3600".

#include <algorithm>
#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "backend/features/pictures/pictures.h"

namespace backend::game_events {
namespace {

constexpr uint32_t fourthShooter = 3725;
constexpr const char *runs = "0;0;86400", *rests = "0;0;0";  // seconds to its preview, its start and its end

struct Winners {
  explicit Winners(House& house) {
    for (int i = 1; i <= 12; ++i) {
      const std::string name = madeUpName(house.chance), time = dateText(house.unixTime() - i * 2500);
      const int prize = weighted(house.chance, std::array{5, 3, 2}), won = between(house.chance, 10, 40) * 100;
      ofThird.push_back({{"UserName", name}, {"JPValue", std::to_string(won * 10)}, {"CreateTime", time}});
      ofFourth.push_back({{"PlayerAccount", name}, {"CreateTime", time}, {"Prize", prize}, {"Amonut", won << prize}});
    }
  }
  Json ofThird, ofFourth;
};

const bool isServed = addFeature("game_events", [](Feature& feature) {
  const auto told = std::make_shared<std::string>();
  feature.obeys = [told](Account&, std::string_view times) { *told = times; };
  feature.addPage("/PlatformWeb/Brindor4EventTime.ashx", [told](auto&) {
    return Response{!told->empty() ? *told : std::ranges::count(games(), fourthShooter, &Game::id) ? runs : rests};
  });
  feature.addPage("/PlatformWeb/SlotEventTime.ashx", [](auto&) { return Response{runs}; });
  feature.addPage("/web/BRD4Event/", [](const Request& r) {  // Event_04.jpg; the first may have a puzzle's number, too
    const std::string file = r.path.substr(r.path.rfind('/') + 1);
    if (file == "Event.jpg") return poster("slot_event");
    const char number = file.starts_with("Event_0") && file.size() > 7 ? file[7] : '0';
    return poster(number >= '1' && number <= '5' ? std::string("fish_event_") + number : "fish_event");
  });

  for (const auto& [command, list] : {std::pair{"brd3winners", &Winners::ofThird}, {"fishegg", &Winners::ofFourth}}) {
    feature.addMerchantCommand(command, {}, [&feature, list](Account*, Feature::Form&) {
      return Json{{"Code", "0"}, {"Data", feature.house().shared.get<Winners>("events", feature.house()).*list}};
    });
  }
  feature.lobbyBundles = {"brd4_event.quendar3d", "brd4_event_puzzle_gold_egg", "slot_event.quendar3d"};
  feature.versions = {{"BRD4_EventType", "0"},
                      {"BRD4_PromoteRoundNumber", "1"},
                      {"BRD4_EventPuzzleType", "0"},
                      {"BRD4_EventPuzzleType/@item", "2"},
                      {"BRD3EventUrl", feature.http() + "/api/brd3winners"},
                      {"Slot_EventType", "0"}};
});

}  // namespace
}  // namespace backend::game_events
