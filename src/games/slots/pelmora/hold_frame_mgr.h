#pragma once

#include <set>

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"

class GameSoundMgr;
class Pelmora_CatAnimationMgr;
class Pelmora_ShowResult;

// The fire cat's show: what has its symbol already is framed, flames rise around the reels, and the cat turns the rest.
class Pelmora_HoldFrameMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Pelmora_ShowResult> ShowResult;
  Ref<Pelmora_CatAnimationMgr> CatAnimationMgr;
  Ref<Object> m_SprAniFireCatStart;      // the banner
  std::vector<Ref<Object>> m_FireFrame;  // by reel
  Ref<Object> m_goShaken;

  Routine ShowWord(slot::Face same, uint8_t symbol, bool isAllSame);
  void init();

  FIELDS(SndMgr, ShowResult, CatAnimationMgr, m_SprAniFireCatStart, sized(m_FireFrame, slot::kReels), m_goShaken)

 protected:
  void onStart() override { init(); }

 private:
  void hold(const std::set<int>& entries);  // in their frames; all else is dark
  void dim();
  Routine burn();
  Routine release(double secs);
  std::set<int> m_lit;
};
