#pragma once

#include "games/slots/common/column/audio_mgr.h"
#include "games/slots/common/long_symbols/free_select_btn_ctrl.h"

// The screen on which the player picks the free game's mode. The choice counts once its effect has played. A game opens
// and closes the screen in its own way.
class LongFreeSelectBtnMgr : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Object> m_goFreeSelectCntr, m_aniTopWord;
  std::vector<Ref<LongFreeSelectBtnCtrl>> m_arrSelectBtnInfo;  // monkey, horse, tiger, phoenix, dragon

  Routine Choose(std::vector<int32_t> freeSpins, int32_t lastOpen);
  int32_t chosen() const { return m_iChosen; }
  void CloseDoor();
  bool isOpen() const { return m_aniTopWord->activeSelf(); }

  FIELDS(m_AudioMgr, m_goFreeSelectCntr, m_aniTopWord, sized(m_arrSelectBtnInfo, 5))

 protected:
  void onCreate() override;
  virtual void open() = 0;
  virtual void bringIn(size_t mode) = 0;  // its button appears
  virtual void close() = 0;

 private:
  Routine _DelayToAppear(std::vector<int32_t> freeSpins, int32_t lastOpen);
  void _OnBtnSelect(int32_t mode);
  int32_t m_iChosen = -1;
  bool m_isSettled = false;
};
