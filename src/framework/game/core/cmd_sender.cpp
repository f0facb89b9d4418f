#include "framework/game/core/cmd_sender.h"

#include <memory>

#include "framework/game/core/after_call.h"
#include "net/wire/command.h"

using Va2::Common::Command;

pX_cmdSender& pX_cmdSender::Instance() {
  static pX_cmdSender instance;
  return instance;
}

void pX_cmdSender::setSendFunc(cbFunc connectFunc, cbFunc localFunc) {
  m_connectSendFunc = std::move(connectFunc);
  m_localSendFunc = std::move(localFunc);
}

void pX_cmdSender::Release() {
  setSendFunc({});
  m_recvFunc = {};
  m_bUseLocal = false;
}

void pX_cmdSender::SendToServerCommand(Command cmd) {
  if (m_bUseLocal) {
    if (!m_localSendFunc) return;
    cmd.ResetContentPosition();
    m_localSendFunc(cmd);
  } else if (m_connectSendFunc) {
    m_connectSendFunc(cmd);
  } else {
    log::write(log::Failure, "pX_cmdSender：請先設定送出封包的Function!");
  }
}

void pX_cmdSender::SendToClientCommand(Command cmd) {
  if (!m_recvFunc) return;
  const auto reply = std::make_shared<Command>(std::move(cmd));
  pX_AfterCall::Instance().call(0.1f, [this](const pX_CallData& data) {
    Command& due = *data.as<std::shared_ptr<Command>>();
    due.ResetContentPosition();
    if (const cbFunc receive = m_recvFunc) receive(due);
  }, reply);
}
