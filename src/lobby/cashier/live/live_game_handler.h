#pragma once

#include "framework/game/core/singleton.h"

// What the session tells the live casinos.
class LiveGameHandler : public pX_Singleton<LiveGameHandler> {
 public:
  Event<> m_OnReturnLoginCB, m_OnConnectedCB, m_OnMoneyAddedCB;
  void OnInit() override;
};
