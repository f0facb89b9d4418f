#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

class GameSoundMgr;
class Obrenth_ShowResultMgr;

// The giant of the lamp. He comes into view and strikes: symbols turn into lamps, or free games are added. Then he
// vanishes.
class Obrenth_FeatureWild : public Component {
 public:
  Ref<Obrenth_ShowResultMgr> m_ShowResultMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goGiant;                      // he, and what darkens the rest
  Ref<Skeleton> m_SpriteAniGiant;             // Come, Strike, Idle, Go
  Ref<Object> m_goSpark;                      // flies from his hand
  std::vector<Ref<Object>> m_SpriteAniMagic;  // where it bursts, by cell
  Ref<Object> m_goMoreFree;                   // and at the counter of free games
  Ref<Object> m_goPerch;                      // who stands in his place at other times

  Routine Play(std::vector<int> entries);
  Routine addFreeGames(Callback<void()> counted);
  void init();

  FIELDS(m_ShowResultMgr, SndMgr, m_goGiant, m_SpriteAniGiant, m_goSpark, m_SpriteAniMagic, m_goMoreFree, m_goPerch)

 protected:
  void onStart() override { init(); }

 private:
  Routine come();
  Routine strike(Ref<Object> magic);
  Routine go();
};
