#pragma once

#include <array>

#include "engine/engine.h"
#include "games/slots/veltora/rules/listen.h"

// The eight gods beside the reels, and how many rounds of the game for fifteen alike each of them has won.
class JQ_GodBarGroupCtrl : public Component {
 public:
  std::vector<Ref<Object>> m_GodBallGroup;  // from the dog, each with "Ball", "Times" and "Flash"
  std::vector<Ref<Object>> m_vecHidden;     // meanwhile

  void show(const std::vector<pX05_ReelAllSameIcon>&);
  void hide();
  void AddGodBarPlayTimes(int32_t god);
  void SubGodBarPlayTimes(int32_t god);  // and it flashes
  void endRound(int32_t god);

  FIELDS(m_GodBallGroup, m_vecHidden)

 private:
  void appear(bool);
  Object& ball(int32_t god) const { return *m_GodBallGroup.at(size_t(god - 1)); }
  void showTimes(int32_t god, bool isLit, bool pops);
  std::array<int32_t, veltora::kGods> m_times{};
};
