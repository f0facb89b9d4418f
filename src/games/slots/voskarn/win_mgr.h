#pragma once

#include "engine/motion/players.h"
#include "games/slots/common/round/win_banners.h"

class GameSoundMgr;

// Voskarn's three banners. They open by their animators; the amount is put up digit by digit, and the smallest has
// fireworks.
class Vkrn_WinMgr : public WinBanners {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Particles>> m_aniFire;
  float DEF_CELL_WIDTH = 57;  // from digit to digit

  void Clear() override;

  FIELDS_ON(WinBanners, SndMgr, m_aniFire, DEF_CELL_WIDTH)

 protected:
  Routine count(Object& amount, size_t tier, int32_t win) override;  // its children are the digits

 private:
  Routine _ShowFireFlower();
};
