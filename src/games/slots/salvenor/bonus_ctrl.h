#pragma once

#include <optional>

#include "engine/engine.h"
#include "games/slots/salvenor/rules/records.h"

class GameSoundMgr;
class Salvenor_BonusScene4Crl;
class Salvenor_BounsSceneBase;
class Salvenor_MainGame;
class SlotBars;

// Salvenor's treasure hunt: a map, a fort and a landing are picked, each in a scene of its own, and then two captains
// fight until one has no heart left. The server may end it after any pick.
class Salvenor_BonusCtrl : public Component {
 public:
  Ref<Salvenor_MainGame> Round;
  Ref<SlotBars> Bars;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_objCommon;    // the whole screen
  Ref<Object> m_bonusInfo;    // on it before the first pick
  Ref<Image> m_twAlphaWhite;  // over it between two scenes
  std::vector<Ref<Salvenor_BounsSceneBase>> m_vecBonusScene;
  Ref<Salvenor_BonusScene4Crl> m_BonusS4Crl;  // the last one of them

  void take(const Salvenor_BonusSpinAck&);
  Routine play(std::optional<Salvenor_RecoverData>);
  void reset();

  FIELDS(Round, Bars, SndMgr, m_objCommon, m_bonusInfo, m_twAlphaWhite, m_vecBonusScene, m_BonusS4Crl)

 protected:
  void onStart() override { reset(); }

 private:
  Routine switchBonusScene(int scene, bool asks);
  Routine showInfo();
  Routine pick();
  Routine youWin();
  bool goesOn() const;
  void addWin(int32_t credits);
  void playMusic();

  Salvenor_BonusSpinAck m_spin;  // the last one
  int m_iCurScene = 0;           // from 1
};
