#pragma once

#include "engine/engine.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace Fendlow {

// Where the player chooses a stake and the length of the match. The last choice is kept over visits.
class ChooseRoomCtrl : public Component {
 public:
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_Root, m_StarBtnObj, m_SearchObj;
  std::vector<Ref<Label>> m_BetTextAry, m_RoundTextAry;  // each in its button
  std::vector<Ref<Object>> m_BetChooseLightAry, m_RoundChooseLightAry;
  Event<> started;   // the search is on show
  Event<> searches;  // a second later: the room may be asked for

  void Set(const std::vector<int32_t>& bets, const std::vector<int32_t>& rounds);
  void Active(bool isActive) { m_Root->setActive(isActive); }
  void BetChooseClick(int index);  // both from 1
  void RoundChooseClick(int index);
  void StartBtnClick();
  void PlayChooseBtnSound() { sounds->PlayOnce("BtnClick", 1); }
  int bet() const { return m_iChooseBetID; }
  int round() const { return m_iChooseRoundID; }

  FIELDS(sounds, m_Root, m_StarBtnObj, m_SearchObj, m_BetTextAry, m_RoundTextAry, m_BetChooseLightAry,
         m_RoundChooseLightAry)
  METHODS(BetChooseClick, RoundChooseClick, StartBtnClick, PlayChooseBtnSound)

 protected:
  void onCreate() override;

 private:
  void choose(int& choice, const std::vector<Ref<Object>>& lights, int index);
  void CheckStartBtnActive();
  Routine search();

  int m_iChooseBetID = 0, m_iChooseRoundID = 0;  // 0: none yet
};

}  // namespace Fendlow
