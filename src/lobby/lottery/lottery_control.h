#pragma once

#include <memory>

#include "lobby/bars/event_icon.h"
#include "lobby/lottery/records.h"
#include "net/records/service.h"
#include "net/wire/command.h"

namespace Va2::User {
class IServiceClientForUser;
}

// A lottery's line to its service, and the owner of its icon and window. It stands in the template lobby/features for
// the whole run, opens the service at each login, and takes the icon into games and back.
class LotteryControl : public Component {
 public:
  using Command = Va2::Common::Command;
  virtual void SendLotteryPrizeReq(const LotteryTicketId&) = 0;
  virtual void askForDraws() = 0;  // for their settings and their infos

  Event<> settingsCame, infosCame;
  Callback<void(int32_t draw, int32_t ticket, int32_t result, int32_t win)> m_cbLotteryGetPrizeAck;
  Event<const LotteryReminder&> m_cbLotteryGetTicketAck;

  int32_t m_SortPriority = 0;
  Ref<Object> m_LotteryIconTemplate, m_LotteryWindowTemplate;
  FIELDS(m_SortPriority, m_LotteryIconTemplate, m_LotteryWindowTemplate)

 protected:
  explicit LotteryControl(Va2::Types::ServiceType service) : m_service(service) {}
  virtual void onOpen() = 0;  // asks for the draws
  virtual void onClose() = 0;
  virtual void _OnLotteryServiceCommand(Command&) = 0;
  void onStart() override;

  void send(const Command&);
  void onPrize(Command&);
  void makeIconAndWindow();
  void showIcon(bool);
  void stopAsking() { m_asking.stop(); }  // the draws have come
  Ref<Object> m_LotteryIcon, m_LotteryWindow;

 private:
  void Init();
  Routine keepAsking();
  void OnDisconnect();
  void IconEnterGame();
  void IconExitGame();

  const Va2::Types::ServiceType m_service;
  std::shared_ptr<Va2::User::IServiceClientForUser> m_serviceClient;
  Run m_asking;
};
