#pragma once

#include "framework/game/round/count_down.h"
#include "games/arcade/common/animal_ring/stage/sound_mgr.h"

// The seconds that are left for betting; the last five are red, and are heard.
class QR3D_CountDownHnd : public betting::CountDown {
 public:
  Ref<Label> m_txtNum;
  Ref<quorrel::SoundMgr> SndMgr;
  Color m_red{1, 0.25f, 0.25f, 1}, m_blue{0.45f, 0.8f, 1, 1};
  FIELDS_ON(betting::CountDown, m_txtNum, SndMgr, m_red, m_blue)

 protected:
  void show() override;
  void hide() override { m_txtNum->text = ""; }
};
