#pragma once

#include <map>

#include "games/fish/common/rules/fish_path_behavior.h"
#include "games/fish/common/rules/records.h"

namespace backend::fish {

using ::fish::Kind;
using ::fish::Vec2;

// How a game's levels are read, and what its fish are.
struct Sea {
  ::fish::KindTable kinds = ::fish::kNamedKinds;
  ::fish::PathManner paths{};
  std::vector<::fish::FishPlan> (*read)(std::string_view folder, const std::string& script) = &readScript;

  static std::vector<::fish::FishPlan> readScript(std::string_view folder, const std::string& script);
};

struct Fish : ::fish::FishPlan {
  std::unique_ptr<::fish::Motion> motion;
  bool isOut = false, isDead = false;
  int keptFor = -1;  // the chair that it was dealt to: nobody else catches it

  int16_t sid() const { return int16_t(info.SID); }
  Vec2 position() const { return motion->position; }
};

// The fish of the level that runs: read from the script that the clients have, numbered as they number them, and moved
// alike.
class School {
 public:
  struct Way {
    Vec2 start, direction;
    int8_t law = ::fish::FishAIPath::enumLinear, pace = ::fish::FishAIPath::enumJellyKing;
  };

  explicit School(const Sea& sea) : m_sea(sea) {}
  void load(std::string_view folder, const std::string& script);
  void clear();
  void advance(float time);
  void add(::fish::Supply, int keptFor = -1);
  // One more, which has been on its way for so long that every client shows it at once. Gives what they must be told.
  ::fish::SupplyFishInfo supply(Kind, const Way&, int keptFor = -1);
  int32_t freeSID() const { return m_all.empty() ? 0 : m_all.rbegin()->first + 1; }
  float time() const { return m_time; }
  void redirect(int32_t sid, ::fish::PathScript::LinePath);  // from now on that is its way, and its time ends with it

  const Fish& fish(int32_t sid) const { return m_all.at(sid); }  // also a dead one
  // None when it is dead, or too far from its time for any client's clock.
  Fish* find(int32_t sid);
  const std::vector<Fish*>& out() const { return m_out; }
  std::vector<Fish*> onScreen();
  Fish* keptFor(int chair);
  std::vector<Fish*> onPathOf(const Fish&);  // with it, and those that are still to come
  Fish* firstOnTheWay(Vec2 from, Vec2 direction);
  std::vector<int16_t> dead() const;  // of those that would still swim

 private:
  void wait(::fish::Supply, int keptFor);
  void sortWaiting();

  const Sea& m_sea;
  std::map<int32_t, Fish> m_all;  // by number
  std::vector<Fish*> m_out;
  std::vector<Fish*> m_waiting;  // the next one last
  float m_time = 0;
};

}  // namespace backend::fish
