#pragma once

#include "engine/motion/animator.h"
#include "games/slots/common/round/slot_free_game.h"

class FreeLook;
class PX_UNumberAnimation;

// Jevrin 7's free games: the cave catches fire, every win is tripled before the player's eyes, and bonus symbols win
// more spins. The keys N and M switch between the two looks.
class Jevrin7_FreeGame : public SlotFreeGame {
 public:
  Ref<Slot_GameData> SlotGameData;
  Ref<FreeLook> Look;                   // its free parts are the fires
  std::vector<Ref<Panel>> m_arrFadeIn;  // among them
  Ref<Panel> m_cgFreeTimesCntr;
  Ref<Animator> m_antrFreeUI;  // the counter's: it stands in the middle while it waits for who came back
  Ref<Label> m_txtAlreadyTimes;
  Ref<PX_UNumberAnimation> m_zoverTotalTimes;
  Ref<Panel> m_cnvsgrpEnterFreeGameUI;
  Ref<Animator> m_antrEnterFree;
  Ref<Label> m_txtEnterFreeTimes;
  Ref<Object> m_imgFreeX3;
  Ref<Panel> m_cgBlackMask;  // over everything, on the way back

  void reset() override;

  FIELDS_ON(SlotFreeGame, SlotGameData, Look, m_arrFadeIn, m_cgFreeTimesCntr, m_antrFreeUI, m_txtAlreadyTimes,
            m_zoverTotalTimes, m_cnvsgrpEnterFreeGameUI, m_antrEnterFree, m_txtEnterFreeTimes, m_imgFreeX3,
            m_cgBlackMask)

 protected:
  void onUpdate() override;
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override { co_await seconds(1); }
  void showCount() override;
  void onSpin() override;
  Routine stopReels() override;
  Routine showWin() override;
  Routine addTimes() override;
  Routine turnOut() override;

 private:
  enum Effect : uint8_t { SymbolWin, MoreSpins, Tripled, Scatters, Announcement };  // of SE_SOUNDFX
  Routine cheerBonus();
  void showPanel(std::string_view parameter, bool isShown);
  void SetFreeUI(bool bisFree);
  void hideFires();
};
