#pragma once

#include <optional>

#include "engine/motion/animator.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

// The golden pool's number: a base by the total bet, and the line bet's share of what the server broadcasts. It also
// writes the prizes on the four boards of the coin game.
class TSL_GoldenJpPool : public Component {
 public:
  std::vector<Ref<Label>> m_vecJpBoard;  // by flower
  Ref<PX_UNumberAnimation> m_unanGolden;
  std::vector<Ref<Image>> m_arrGoldenImg;
  Ref<Object> m_goLock;
  Ref<Animator> m_antrGoldenPool;
  Color m_clrDark{0.5f, 0.5f, 0.5f, 1};

  void join(const TSL_GameSetting&, int32_t highestLineBet);
  void broadcast(int32_t value) { m_iGoldenJP = value; }  // it waits while the pool is being won
  void SetBoard(int32_t totalBet);
  bool SetTSLFeauteJpBoard(int32_t totalBet);  // false: it is for that bet already
  void HitGoldenPool(int32_t win);
  void TakeGoldenPool() { SetBoard(m_iNowTotalBet); }
  void RecoverRolling() { setEnabled(true); }
  void move(bool isMove) { m_antrGoldenPool->play(isMove ? "Move" : "Rest"); }

  FIELDS(sized(m_vecJpBoard, TSL_Protocol::COIN_NUM), m_unanGolden, m_arrGoldenImg, m_goLock, m_antrGoldenPool,
         m_clrDark)

 protected:
  void onUpdate() override;

 private:
  void setBase(int32_t totalBet);
  double target() const;
  void rollOn();

  TSL_GameSetting m_setting;
  std::optional<int32_t> m_iGoldenJP;
  double m_dPoolIndex = 0;  // the base
  float m_fPool = 0;
  int32_t m_iHighestBet = 1, m_iNowTotalBet = 0, m_iLevel = 0, m_iLevelOri = 0;
};

}  // namespace TSL
