#pragma once

#include "games/slots/common/column/audio_mgr.h"

// The bowl above the reels. Wilds fill it; for the egg game it drops, grows and is joined by the two words of the
// title.
class EggBowlCtrl : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Object> m_rtBowlRoot, m_rtJpWord, m_rtGameWord;
  Ref<Object> m_trmJpBowlParentNor, m_trmJpBowlParentJp;  // below the cloth, and above it

  virtual void BowlRootInit(int32_t level) = 0;
  virtual void SetBowlBotPic(int32_t level) = 0;
  void BowlPosCheck(bool bIsFree);  // it makes room for the free game's counter
  virtual Routine ShowIntoJp() = 0;
  virtual void BowlInitInJp() = 0;
  virtual void OpenBowlCover() = 0;  // at the win: it is empty
  void SetBowlParent(bool InJp) {
    m_rtBowlRoot->setParent(InJp ? m_trmJpBowlParentJp : m_trmJpBowlParentNor, Keep::World);
  }
  void BowlClose();  // the words go

  FIELDS(m_AudioMgr, m_rtBowlRoot, m_rtJpWord, m_rtGameWord, m_trmJpBowlParentNor, m_trmJpBowlParentJp)

 protected:
  void BowlInit(float scale);  // at home, at once
  Routine drop(Vec3 to);
  Routine BowlCloseOver();  // the words fly in
};
