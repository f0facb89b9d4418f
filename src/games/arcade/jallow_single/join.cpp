#include "games/arcade/common/lamp_ring/join.h"

// The player is alone at the table: each step comes because he has asked for it.
class JWPSP_Join : public lamp_ring::Join {
 protected:
  void refused() override { link->stopWaiting(); }
  void send(const GameLink::Command& command, lamp_ring::G2U whatFollows) override {
    const bool hasCome = whatFollows == lamp_ring::G2U_GAME_BETTING && hasParkedRound();
    hasCome ? link->send(command) : void(link->request(command).answeredBy({whatFollows}));
  }
};

REGISTER_COMPONENT(JWPSP_Join)
