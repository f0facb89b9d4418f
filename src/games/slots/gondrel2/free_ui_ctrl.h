#pragma once

#include "games/slots/common/round/free_look.h"
#include "games/slots/gondrel2/game_data.h"

// The boards of the free games: the five animals that have won them, the same for who comes back, the animal of the
// next spin, and its respin.
class Gondrel2_FreeUICtrl : public Component {
 public:
  Ref<Gondrel2_GameData> GameData;
  Ref<FreeLook> Look;
  Ref<Animator> m_antrEnterGreeGameUI;
  std::vector<Ref<Image>> m_arrAnimal;  // by slot
  Ref<Panel> m_cnvsgrpFreeRecover;
  std::vector<Ref<Image>> m_arrAnimRecover;           // by slot; each with the child "Now"
  std::vector<Ref<Animator>> m_arrAntrAnimalDeclare;  // from the lion on
  std::vector<Ref<ScaleTween>> m_arrAnimalAnim;
  Ref<Panel> m_cnvsgrpAnimalRespin;
  std::vector<Ref<Object>> m_arrLionCrane;
  Ref<Label> m_txtAddMoney;

  void reset();
  Routine ShowEnterFreeUI();  // behind it the moon then rises
  Routine ResetEnterFreeUI();
  void OpenRecoverFreePromt();
  Routine CloseRecoverFreePromt();
  Routine OpenAnimalDeclare(gondrel2::AnimalID, bool isQuiet);
  Routine showRespin(gondrel2::AnimalID);
  void showWin(int32_t);  // 0: none

  FIELDS(GameData, Look, m_antrEnterGreeGameUI, m_arrAnimal, m_cnvsgrpFreeRecover, m_arrAnimRecover,
         m_arrAntrAnimalDeclare, m_arrAnimalAnim, m_cnvsgrpAnimalRespin, m_arrLionCrane, m_txtAddMoney)

 private:
  Routine moonRises();
  Routine hideRespin();
  void showField(const std::vector<Ref<Image>>&) const;
};
