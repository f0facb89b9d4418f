#pragma once

#include "framework/game/round/count_down.h"
#include "games/arcade/common/animal_ring/stage/sound_mgr.h"

// The seconds that are left for betting; the last five are red, and are heard.
class QR3D_CountDownHnd : public betting::CountDown {
 public:
  Ref<Label> m_txtNum;
  Ref<animal_ring::SoundMgr> SndMgr;
  Ref<Font> m_fontRed, m_fontBlue;
  FIELDS_ON(betting::CountDown, m_txtNum, SndMgr, m_fontRed, m_fontBlue)

 protected:
  void show() override;
  void hide() override { m_txtNum->text = ""; }
};
