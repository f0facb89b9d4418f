#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/slots/common/rules/face.h"

class GameSoundMgr;
class Tovarin_ShowResultMgr;

// A gold arrow on the last reel calls the archer. He walks in and shoots up to three times, and what an arrow hits
// turns wild.
class Tovarin_Archer : public Component {
 public:
  Ref<Tovarin_ShowResultMgr> m_ShowResultMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goPerch;  // where he stands at other times
  Ref<Object> m_GoldArrowPanel;
  Ref<Object> m_GoldArrowDarkBg;               // as long as the gold arrows shine
  std::vector<Ref<Object>> m_vecGoldArrowAni;  // on the last reel, by row
  Ref<Skeleton> m_Tovarin;                     // GetIn, Wait, WaitShoot, Shoot, AfterShoot, Out
  std::vector<Ref<Object>> m_vecShot;          // the arrow for each cell
  std::vector<Ref<Object>> m_WildShow;         // and its hit
  Vec2 m_v2Bow;                                // where he lets go, in the reels

  // shots: by cell, with which one it turns wild; 0: with none.
  Routine ShowGoldArrow(slot::Face landed, std::vector<int32_t> shots);
  void init();

  FIELDS(m_ShowResultMgr, SndMgr, m_goPerch, m_GoldArrowPanel, m_GoldArrowDarkBg, m_vecGoldArrowAni, m_Tovarin,
         m_vecShot, m_WildShow, m_v2Bow)

 protected:
  void onStart() override { init(); }

 private:
  Wait act(std::string_view state);
  void showGoldArrow(const std::vector<int32_t>& shots, int32_t shot);
  Routine fly(int entry);
};
