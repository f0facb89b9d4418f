#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/ui/touch.h"

class GameSoundMgr;

// A stop of the map: a tree, and behind it a photo or the car that leads to the next stage. Its motions are the states
// of its animator.
class Kolvast_BonusMapHnd : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Animator> m_motion;  // Rest, Wiggle, Tree, Picture, Odds, Car
  Ref<Image> m_goMapTreeRock, m_goAnimalSymbol;
  Ref<Button> m_button;  // the tree's
  Ref<Object> m_goCarSymbol, m_goCarNextStage, m_goCarLight;
  Ref<Label> m_goOddsLabel, m_goCarOddsLabel;
  std::vector<Ref<Picture>> m_vecTree;    // by map
  std::vector<Ref<Picture>> m_vecSymbol;  // by photo

  bool m_bthisMapIsOver = false;  // it has been opened
  Event<> shines;                 // while it opens: a light leaves for the panel that shows the find

  void Init();  // nothing stands here
  void plant(int map);
  void showOpened(int32_t photo, const std::string& stageOdds);  // at once, for who comes back
  void wiggle();
  Routine ClickedMap(int32_t photo, const std::string& odds, bool isLastStage);  // until it has shown what it hides

  FIELDS(SndMgr, m_motion, m_goMapTreeRock, m_goAnimalSymbol, m_button, m_goCarSymbol, m_goCarNextStage, m_goCarLight,
         m_goOddsLabel, m_goCarOddsLabel, m_vecTree, m_vecSymbol)

 private:
  Wait play(const char* state);
};
