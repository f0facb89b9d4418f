#pragma once

#include <bitset>

#include "games/slots/kestrane/action_ctrl.h"
#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// The scatters that count, those on the reels from the left without a gap: they land with rising sounds, sway while
// free games are still to be had, and rejoice when they are won.
class Ksn_ScatterAnimation : public Component {
 public:
  Ref<Ksn_GameManager> gameManager;
  std::vector<Ref<Ksn_ActionCtrl>> list_scatterAnim;  // by cell

  void InitScatter();  // each one ends with its present pass
  void CloseScatterObj();
  void FastMode_ListenScatterShow(int32_t reels);
  void ShowScatterWild();
  Routine FastMode_ShowScatter();

  FIELDS(gameManager, sized(list_scatterAnim, slot::kCells))

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  enum Action : uint8_t { Landing, Loop, Win };
  void ReelScatterStopAnimation(int32_t reel);
  void ReelStopSymEft(int32_t reel);
  void showWin();
  bool isQuiet() const { return !gameManager->data.m_bIsInFree && gameManager->isHurried(); }

  std::bitset<slot::kCells> IsScatterPremature;  // its landing has begun
  bool IsResultScatter = false;                  // the reel that came to rest last has one that counts
};

}  // namespace Kestrane
