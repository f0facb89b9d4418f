#pragma once

#include <deque>

#include "engine/engine.h"

// The strip below the top bar that tells of wins and promotions, in the lobby and in games, one after the other. It
// stands in the entry scene for the whole run and shows whatever TopViewModel::AddBroadcastMessage gets.
class BroadCast : public Component {
 public:
  static constexpr size_t mMsgAmountMaxLimit = 100;

  // In square markup. In a game, promotions of other kinds of games are left out.
  void AddBroadCastMsg(const std::string& msg, int32_t gameID, bool isPromotion);

  FIELDS(BroadCastObj, BroadCastMsg)

 protected:
  void onCreate() override;
  void onLate() override;
  void onDestroy() override;

 private:
  Routine showAll();
  Ref<Object> BroadCastObj;
  Ref<Label> BroadCastMsg;
  std::deque<std::string> msgList;  // the first one is on its way
  Run m_showing;
};
