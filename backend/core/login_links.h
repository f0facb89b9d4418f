#pragma once

#include "link.h"

namespace backend {

// The first-generation login server: checks the player, names the central server and hands the login on to it.
class FirstLogin : public Link {
 public:
  FirstLogin(Server& server, int fd) : Link(server, fd, "l1", 1) {}

 protected:
  void ready() override;
  void command(const Frame&) override;
  std::string show(const Frame&) const override;
};

// The login server: sends the player on to a base server and lets go once the player has arrived there.
class LoginLink : public Link {
 public:
  LoginLink(Server& server, int fd) : Link(server, fd, "login", 16) {}
  void arrived();  // the base server has seen the player

 protected:
  void command(const Frame&) override;
};

}  // namespace backend
