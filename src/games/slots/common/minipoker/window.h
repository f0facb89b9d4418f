#pragma once

#include "lobby/minigames/window.h"

class Slot_SpriteStorage;

namespace MiniGame {

// The mini poker's window, with its pay table and its list of winners. Auto spin goes on while it is closed.
class MGPoker : public PX_MiniGame {
 public:
  MGPoker() : PX_MiniGame(Usage::MINIPOKER_OPEN) {}
  void ShowMainUI() override;
  void CloseMainUI() override;
  void ShowRecordPage();
  void ShowBetLogPage();
  void SendCheatKey(int32_t hand);

  Ref<Object> m_InfoPage, m_RecordPage, m_Cheat, BigPrizeList_Wait;
  std::vector<Ref<Label>> InfoOdds;  // from the straight flush down
  std::vector<Ref<Object>> BigPrizeList;
  Ref<Slot_SpriteStorage> m_cards;
  FIELDS_ON(PX_MiniGame, m_InfoPage, m_RecordPage, m_Cheat, BigPrizeList_Wait, InfoOdds, BigPrizeList, m_cards)
  METHODS(CloseMainUI, AntiScaleUI, SetToTop, ShowRecordPage, ShowBetLogPage, SendCheatKey)

 protected:
  void onStart() override;
  void onPlatformGame() override;

 private:
  void OnDisconnect();
  void _updBigPrizeList();
  Routine awaitWinners();
};

}  // namespace MiniGame
