#pragma once

#include "engine/engine.h"
#include "games/slots/voskarn/rules/records.h"

class GameSoundMgr;

// The choice of the free games' mode: a card for each rises and turns over, and once all have the player picks one.
// A card has a Panel, and an Animator with the states Appear, Idle, Chosen and Still.
class Vkrn_FreeSelectBtnMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goFreeSelectCntr;
  Ref<Panel> m_imgSelectBg;
  std::vector<Ref<Object>> m_arrSelectBtnInfo;  // by mode
  Ref<Object> m_aniTurnDragon;                  // flies across while the panel closes

  Routine ShowBtnList();  // until a mode is chosen
  int32_t SelectMode() const { return m_SelectID; }
  void OnBtnSelect(int32_t mode);
  Routine FadeOut();
  void Clear();

  FIELDS(SndMgr, m_goFreeSelectCntr, m_imgSelectBg, m_arrSelectBtnInfo, m_aniTurnDragon)
  METHODS(OnBtnSelect)

 protected:
  void onCreate() override { Clear(); }

 private:
  int32_t m_SelectID = Vkrn_Protocol::WaitSelect;
};
