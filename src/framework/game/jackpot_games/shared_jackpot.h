#pragma once

#include "framework/game/jackpot/jp_ctrl_mgr.h"

class GameLink;

// The operator's shared jackpot in a slot, whichever of its games the server's mode asks for. The slot's scene needs
// nothing for it: the game puts itself under the two bars, and its board of pools into the middle of the top one.
//
//   m_jackpot.connect(link, {30, 31, 32, 30, 31, 32, 200});      // before the link is opened
//   m_jackpot.join(mode, m_SlotBar, levels, values);             // from the join reply, once the bet is set
//   m_jackpot.betChanged();                                      // whenever the slot waits for a spin again
//   co_await m_jackpot.play();                                   // then the slot sets its buttons and its music anew
class SharedJackpot {
 public:
  // For the pick game of a server whose states are not 4 "it goes on" and 0 "it is over".
  Callback<int32_t(int32_t)> convertStates;

  void connect(GameLink&, const pX_JpCtrlMgr::Protocol&);

  template <class Bar>  // PX_SlotBar or PX_U_GameDownBar
  void join(int32_t mode, Ref<Bar> bar, const std::vector<pX_PJPLevel>& levels, const std::vector<int32_t>& values) {
    choose(mode);
    JpCtrl->Init(bar, levels, values);
  }
  void betChanged() const;
  Wait play() const;  // begins at once; who steps by states asks JpCtrl->IsJpGameFinish()

  Ref<pX_JpCtrlBase> JpCtrl;  // from the join on; its JpBoardMgr is there to be faded or hidden in any mode

 private:
  void choose(int32_t mode);
  pX_JpCtrlMgr::Protocol m_numbers{};
};
