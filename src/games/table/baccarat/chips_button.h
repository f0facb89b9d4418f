#pragma once

#include "games/table/baccarat/audio_manager.h"
#include "games/table/baccarat/bet_area.h"

// The row of chips, of which the chosen one is larger and glows. It says what a touch on an area adds.
class Baccarat_ChipsButton : public Component {
 public:
  Ref<Baccarat_AudioManager> audio;
  std::vector<Ref<Button>> m_vecChipsListBtn;  // each beside an Image
  std::vector<Ref<Label>> m_vecChipsListTxt;
  std::vector<Ref<Picture>> m_vecChipsLvPic;
  Ref<Object> glow;  // lies behind the chosen one

  void InitChipButton(const std::vector<int32_t>& levels);  // those that find no button are dropped
  void ChipsLv_Method(int focus);
  void SetChipsBtnInteractable(bool bEnable);
  const baccarat::ChipKinds& kinds() const { return m_kinds; }
  int64_t chosen() const { return m_iNowChipsNum; }
  FIELDS(audio, sized(m_vecChipsListBtn, 6), sized(m_vecChipsListTxt, 6), sized(m_vecChipsLvPic, 6), glow)
  METHODS(ChipsLv_Method)

 private:
  baccarat::ChipKinds m_kinds;
  int64_t m_iNowChipsNum = 0;
};
