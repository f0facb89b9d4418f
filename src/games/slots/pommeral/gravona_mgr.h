#pragma once

#include "engine/motion/skeleton.h"
#include "games/slots/common/column/audio_mgr.h"

// The golden pot. It fills by one of three levels whenever wilds have fed it and the server's pot is fuller, and it
// opens for the egg game.
class Pommeral_GravonaMgr : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Skeleton> golden_Pot;

  void SetTreeInit(int32_t level);
  void GravonaGetCoin();
  void ChkTree(int32_t serversLevel);
  void GravonaPrepareJP() { start(openAndClose()); }
  void GravonaJP() { golden_PotAnimation("Org", false); }
  void GravonaLevelDown() { SetTreeInit(0); }

  FIELDS(m_AudioMgr, golden_Pot)

 private:
  Routine openAndClose();
  void golden_PotAnimation(const std::string& name, bool loops, float speed = 1);
  std::string levelName() const { return "Lv0" + std::to_string(m_iLevel + 1); }
  int32_t m_iLevel = 0;
};
