#pragma once

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/round/free_look.h"

namespace TSL {

// One offer of the choice: its two halves slide together, and it is lit or darkened by the player's tap.
class TSL_FreeSelectCtrl : public Component {
 public:
  int32_t m_iMode = 0;
  Ref<Button> m_btnSelect;
  Ref<Label> m_txtTimes;
  Ref<Object> m_goUpGroup, m_goDownGroup, m_goParticle;

  void EnterAnim();
  void select(bool isIt);
  void Clear();

  FIELDS(m_iMode, m_btnSelect, m_txtTimes, m_goUpGroup, m_goDownGroup, m_goParticle)

 private:
  void tint(Color);
};

// The choice between three kinds of free games, and the dragon who swims by while night falls.
class TSL_FreeSelectMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<FreeLook> BgCtrl;
  Ref<Object> m_SelectList, m_imgSelectWord;
  std::vector<Ref<TSL_FreeSelectCtrl>> FreeSelectCtrl;
  Ref<Object> m_sklAnimDragon;  // with the animator of his way

  void setTimes(const std::vector<int32_t>& byMode);
  Routine choose();  // until a second after the tap
  int32_t mode() const { return m_iMode; }
  void DragonSwin();
  void hide() { start(fadeAway()); }
  void Clear();

  FIELDS(SndMgr, BgCtrl, m_SelectList, m_imgSelectWord, FreeSelectCtrl, m_sklAnimDragon)

 protected:
  void onCreate() override;

 private:
  Routine enter();
  Routine fadeAway();
  Routine swim();
  void ClickSelectBtn(int32_t mode);

  Run m_entry;
  int32_t m_iMode = -1;
};

}  // namespace TSL
