// What the lobby hears of the two wheels' jackpots: their pools, each win, and the lists of past winners. Now and then
// a player elsewhere wins. "feature jackpot_news fortune|mega POOL" lets that happen now.

#include <algorithm>
#include <nlohmann/json.hpp>

#include "app/version.h"
#include "backend/core/feature.h"
#include "backend/features/pictures/pictures.h"
#include "backend/slots/jackpot_pools.h"
#include "net/records/announcement.h"

namespace backend::jackpot_news {
namespace {

using namespace std::string_literals;

constexpr int fortune = 11, mega = 12;  // the numbers of the services, and of the slots' modes too
enum Command : uint8_t { FirstValues = 0, Values = 1, Win = 10 };

// The pools of one mode, once they have a past and tell their service of each win.
class Jackpot {
 public:
  // Get a Jackpot through here rather than by constructing one: the constructor adds past winners
  // and a listener to pools that others use too, so a second one for the same mode would double
  // both.
  static Jackpot& of(Feature& feature, int mode) {
    return feature.house().shared.get<Jackpot>(std::to_string(mode), feature, mode);
  }
  Jackpot(Feature& feature, int mode) : pools(JackpotPools::of(feature.house(), mode)), m_house(feature.house()) {
    for (int past = 0; past < 28; ++past) {
      // Of each seven wins the last is from pool 3 and the others go round pools 0, 1 and 2, so 28
      // wins make 8, 8, 8 and 4.
      const int pool = past % 7 == 6 ? 3 : past % 7 % 3;
      // Each amount is 1 to 1.5 times the pool's seed. The random part of the time varies by 6400
      // seconds, less than the step of 7200, so the list runs from newest to oldest.
      pools.winners.push_back({pool, JackpotPools::seeds[pool] / 100 * between(m_house.chance, 100, 150),
                               madeUpName(m_house.chance), anySlot(),
                               m_house.unixTime() - past * 7200 - between(m_house.chance, 600, 7000)});
    }
    pools.hearsOfWinner.push_back([&feature, mode](const JackpotPools::Winner& winner) {
      // Only the ends of the name are shown: "Marlin" becomes "Ma***n".
      const std::string name = winner.nickname.substr(0, 2) + "***" + winner.nickname.back();
      // Mega wins are sent times 100. The product is made in 64 bits and then capped, so
      // 30,000,000 is sent as 2,147,483,647 instead of overflowing.
      const auto points = int32_t(std::min<int64_t>(int64_t{winner.won} * (mode == mega ? 100 : 1), INT32_MAX));
      const JackpotWin win{mode,
                           winner.pool,
                           name,
                           points,
                           int32_t(winner.themeId / 10000),
                           int32_t(winner.themeId),
                           dateText(winner.unixTime)};
      for (Seat* seat : feature.seatsAt(uint32_t(mode))) seat->reply(Win, win);
    });
  }

  void letAnotherWin(int pool) { pools.pay(pool, pools.share(pool, 100), madeUpName(m_house.chance), anySlot()); }

  Json history(int pool) const {
    Json list = Json::array();
    for (const JackpotPools::Winner& winner : pools.winners) {
      if (winner.pool != pool) continue;
      // The number counts the wins listed so far for this pool, not the place among all winners. A
      // pool without wins gives an empty list, still with code 0.
      list.push_back({{"IndexNO", list.size() + 1},
                      {"JPValue", winner.won},
                      {"UserName", winner.nickname},
                      {"ThemeID", winner.themeId},
                      {"CreateTime", dateText(winner.unixTime, "%Y-%m-%dT%H:%M:%S")}});
    }
    return {{"Code", 0}, {"Message", ""}, {"Data", {{"list", list}}}};
  }

  JackpotPools& pools;

 private:
  uint32_t anySlot() {
    std::vector<uint32_t> themes;
    for (const Game& game : games()) {
      if (game.kind == "Slot") themes.push_back(game.themeId(0));
    }
    // Without a slot game there is nothing to choose from, so the theme is 0.
    return themes.empty() ? 0 : oneOf(m_house.chance, themes);
  }
  House& m_house;
};

class PoolNews : public GameHost {
 public:
  PoolNews(Seat& seat, JackpotPools& pools) : GameHost(seat), m_pools(pools) {}
  void joined() override {
    // A new seat gets the values at once under their own command, and does not wait for the first
    // repeat.
    tell(FirstValues);
    m_seat.every(5, [this] { tell(Values); });
  }
  void command(Message&) override {}

 private:
  void tell(Command type) {
    // The reply needs four values, one for each pool, in the order of the pools' numbers.
    const std::vector<int32_t> v = m_pools.values();
    m_seat.reply(type, v[0], v[1], v[2], v[3]);
  }
  JackpotPools& m_pools;
};

const bool isServed = addFeature("jackpot_news", [](Feature& feature) {
  for (const int mode : {fortune, mega}) {
    feature.addService(uint32_t(mode), [&feature, mode](Seat& seat) {
      // Going through Jackpot::of() here means that the past wins and the listener are in place
      // before the seat gets its first values.
      return std::make_unique<PoolNews>(seat, Jackpot::of(feature, mode).pools);
    });
  }
  feature.every(900, [&feature] {
    // The weights add up to 17, so pool 0 should win about 8 times in 17 and pool 3 about once.
    Jackpot::of(feature, fortune).letAnotherWin(weighted(feature.house().chance, std::array{8, 6, 2, 1}));
  });
  feature.every(1900, [&feature] { Jackpot::of(feature, mega).letAnotherWin(3); });
  feature.obeys = [&feature](Account&, std::string_view words) {
    // Words that don't start with "mega" mean fortune. The pool is what follows the last space:
    // "mega 3" gives 3. Without a space, rfind() gives npos, and adding 1 wraps to 0, so a bare
    // "2" is read whole.
    Jackpot::of(feature, words.starts_with("mega") ? mega : fortune)
        .letAnotherWin(std::stoi(std::string(words.substr(words.rfind(' ') + 1))));
  };

  for (const auto& [command, mode] : {std::pair{"ReadFortuneJP", fortune}, {"ReadMegaJP", mega}}) {
    feature.addMerchantCommand(command, {.isSigned = false}, [&feature, mode](Account*, Feature::Form& form) {
      // Text that is not a number becomes 0 in atoi(), so such a request gets the list of pool 0.
      return Jackpot::of(feature, mode).history(std::atoi(form["JPType"].c_str()));
    });
  }
  feature.config = {{"ReadJP/Url", feature.http() + "/api/ReadFortuneJP"}, {"ReadJP/Img", feature.http() + "/web/"}};
  feature.versions["JPShowInLobbyTopbar"] = "1";
  for (const std::string& folder : {"/web/JPHistory_Icon/"s, "/ab/DownloadTexture/JpJumpIcon/"s,
                                    "/ab/"s + plexaslib::Version::MB_VERSION + "/LobbyAB/SmallIcon/"}) {
    feature.addPage(folder, gameIcon);
  }
});

}  // namespace
}  // namespace backend::jackpot_news
