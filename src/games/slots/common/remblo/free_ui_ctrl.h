#pragma once

#include "games/slots/common/remblo/wheel_mgr.h"

// The looks of the main game and of both free games, and the screen on which the player chooses between those, with the
// face that has won them in small. How that screen and the curtains come and go is each game's own.
class RembloFreeUICtrl : public Component {
 public:
  Ref<RembloWheelMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecNormal, m_vecStep, m_vecMain;  // what each look shows
  std::vector<Ref<Button>> m_btnSelect;                        // by FreeType
  std::vector<Ref<Label>> m_arrTxtSpinsTime;                   // the same
  Ref<Panel> m_cnvsMiniWheel;                                  // each cell in it is an image with a label
  Event<remblo::FreeType> chosen;

  virtual void Init();
  virtual void SetFreeUI(remblo::FreeType);  // NoFreeType: the main game's
  void SetSelectFreeTimes(const std::vector<int32_t>& byType);

  // Until a choice counts. `extraTimes`: the spins that the extra bet has bought, if it is on.
  virtual Routine StartFreeSelect(slot::Face, remblo::Values red, std::vector<int32_t> extraTimes) = 0;
  virtual void TurnOutWithType(remblo::FreeType) = 0;
  virtual void closeCurtain(bool isWayBack) = 0;
  virtual void openCurtain(bool isWayBack) = 0;
  virtual void OpenRecoverFreePromt(remblo::FreeType, int32_t /*played*/) {}
  virtual void HideRecoverFreePromt() {}
  virtual void showAddMoney(int32_t win) = 0;  // of a free spin; 0: no more

  FIELDS(WheelMgr, SndMgr, m_vecNormal, m_vecStep, m_vecMain, m_btnSelect, m_arrTxtSpinsTime, m_cnvsMiniWheel)

 protected:
  void onCreate() override;
  virtual void onChosen(remblo::FreeType) = 0;
  void SetSelectBtn(bool bisOpen);
  void setMiniWheel(const slot::Face&, const remblo::Values& red);
  void clearMiniWheel() { tween::fade(m_cnvsMiniWheel, 0, 1); }
};
