#pragma once

#include <array>
#include <memory>

#include "feature.h"
#include "link.h"

namespace backend {

// The base server's side of a player's session: registration, money, themes, the joined games, and whatever else the
// client tells it.
class BaseLink : public Link {
 public:
  BaseLink(Server& server, int fd);
  ~BaseLink() override;
  Account& account() { return *m_account; }
  void sendMoney();
  void kick();
  void endGame(std::string_view how, uint8_t reason);  // expel: the client is told to leave; notice, gone: it is out
  void sendFromGame(uint32_t place, Frame);            // a command of the game's own
  bool sendFromGame(Frame);                            // of the game joined last; false: none
  GameHost* lastGame() const;                          // the one joined last; none when it is left
  std::vector<Seat*> seatsAt(uint32_t service);        // of the features that are on; opened if need be
  void sendFromService(uint32_t service, Frame);

 protected:
  bool admits(const Account&) const override;
  void ready() override;
  void command(const Frame&) override;
  void closed() override;
  std::string show(const Frame&) const override;

 private:
  void sendPlayer();
  void sendThemes(const std::string& game);
  void join(const std::string& theme);
  void leave(uint32_t place);
  void sendPlatformLogin();
  void expel(uint32_t place, uint8_t reason);
  void tellMoney(int64_t added, Notice);
  void openServices();
  Seat& open(uint32_t number, Feature::Service&);

  std::array<std::unique_ptr<Seat>, 8> m_places;
  std::vector<std::unique_ptr<Seat>> m_services;
  uint32_t m_lastPlace = 0, m_themeLists = 0;
};

}  // namespace backend
