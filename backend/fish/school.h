#pragma once

#include <deque>

#include "games/fish/common/rules/fish_path_behavior.h"
#include "games/fish/common/rules/records.h"

namespace backend::fish {

using fishing::Kind;
using fishing::Vec2;

struct Fish {
  fishing::sFishInfo info;
  fishing::FishPathBehavior path;
  bool isOut = false, isDead = false;
  int keptFor = -1;  // the chair that it was dealt to: nobody else catches it

  int16_t sid() const { return int16_t(info.SID); }
  Vec2 position() const { return path.position(); }
};

// The fish of the level that runs: read from the script that the clients have, numbered as they number them, and moved
// along the same paths.
class School {
 public:
  struct Way {
    Vec2 start, direction;
    int8_t law = fishing::FishAIPath::enumLinear, pace = fishing::FishAIPath::enumJellyKing;
  };

  void load(std::string_view folder, const std::string& script);
  void clear() { *this = {}; }
  void advance(float time);
  // One more, which has been on its way for so long that every client shows it at once. Gives what they must be told.
  fishing::SupplyFishInfo supply(Kind, const Way&, int keptFor = -1);
  void redirect(int32_t sid, fishing::PathScript::LinePath);  // from now on that is its way, and its time ends with it

  // None when it is dead, or too far from its time for any client's clock.
  Fish* find(int32_t sid);
  std::vector<Fish*> onScreen();
  Fish* keptFor(int chair);
  Fish* firstOnTheWay(Vec2 from, Vec2 direction);
  std::vector<int16_t> dead() const;  // of those that would still swim

 private:
  std::deque<Fish> m_all;  // by number
  std::vector<Fish*> m_out;
  std::vector<Fish*> m_waiting;  // the next one last
  float m_time = 0;
};

}  // namespace backend::fish
