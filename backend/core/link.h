#pragma once

#include <string>

#include "accounts.h"
#include "loop.h"
#include "wire.h"

namespace backend {

class Server;

// What the three game links have in common: frames, the exchange that opens each of them, keep-alives, and the faults
// that a test asked for.
class Link : public Conn {
 public:
  Link(Server& server, int fd, std::string name, uint8_t minorVersion);
  // shown: the journal's text, else the bytes
  void send(Frame, std::string shown = "", double delay = 0, double gap = 0);
  void sendRaw(std::string bytes);  // that need not be a frame, behind what is on its way
  const std::string& name() const { return m_name; }

 protected:
  virtual bool admits(const Account&) const { return true; }  // false: the player is logged in already
  virtual void ready() {}                                     // the client listens from here on
  virtual void command(const Frame&) = 0;
  virtual std::string show(const Frame&) const;  // an arrived frame in the journal, without its secrets
  void received(std::string& in) override;

  Server& m_server;
  LoginRecord m_login;      // as the client was answered
  uint32_t m_shownKey = 0;  // the one that the client came with
  Account* m_account = nullptr;
  double m_heard;  // when the client was, last

 private:
  void shakeHands(const Frame&);
  void keepAlive();

  std::string m_name;
  uint8_t m_minorVersion;
  bool m_isReady = false;
  double m_busyUntil = 0;  // a frame leaves byte by byte
};

}  // namespace backend
