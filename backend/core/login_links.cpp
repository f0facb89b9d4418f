/*
 * Answers clients on the two login links once the shared handshake is done. The first login names
 * the central server, then permits the transfer and ends when the client confirms it. The login
 * link names the base server and stays open until arrived() is called.
 */
#include "login_links.h"

#include "crypt.h"
#include "server.h"

namespace backend {
namespace {

// Both directions share these numbers, so 11 is a question as well as its answer.
enum FirstLoginCommand : uint8_t {
  TransferBegin = 11,
  TransferOk = 12,
  TransferAnswer = 11,
  CentralServer = 15,
  Payment = 16,
  ResumePlay = 30,
  Permit = 31,
};
enum LoginCommand : uint8_t { RequestTransfer = 17, PermitTransfer = 17, CompleteTransfer = 20 };

}  // namespace

void FirstLogin::ready() {
  send({CentralServer, Writer()
                           .fixed("Wynmarch2", 32)
                           .fixed("127.0.0.1", 16)
                           .u32(m_server.ports.login)
                           .u32(1)  // players there
                           .bytes});
  send({Payment, std::string(20, '\0')});
}

void FirstLogin::command(const Frame& frame) {
  switch (frame.type) {
    case TransferBegin:
      if (m_server.settings["PermitByRecord"] == "1") {  // the older of the two answers that clients know
        send({TransferAnswer, m_login.write()}, m_login.user);
      } else {
        send({Permit, Writer().u8(Allowed).u8(0).u16(0).bytes});
      }
      break;
    case ResumePlay:
      send({ResumePlay, Writer().fixed("", 33).bytes});
      break;
    case TransferOk:
      finish();
      break;
  }
}

std::string FirstLogin::show(const Frame& frame) const {
  // The journal gets the user's name in place of this message's bytes.
  return frame.type == TransferOk ? m_login.user : Link::show(frame);
}

void LoginLink::command(const Frame& frame) {
  if (frame.type != RequestTransfer) return;
  // Filed under the key that the client was just given, not the one it came with.
  m_server.transfers[m_login.key] = std::static_pointer_cast<LoginLink>(shared_from_this());
  send({PermitTransfer, Writer().u8(0).narrow("127.0.0.1").u16(m_server.ports.base).bytes});
}

void LoginLink::arrived() {
  send({CompleteTransfer, ""});
  finish();
}

}  // namespace backend
