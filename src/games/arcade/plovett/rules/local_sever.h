#pragma once

#include "games/arcade/common/lamp_ring/rules/local_sever.h"

// Draws any lamp but the last, or once the prize that a tester has asked for.
class Plovett_LocalSever : public lamp_ring::LocalSever {
 public:
  Plovett_LocalSever();

 protected:
  lamp_ring::PrizeInfo draw() override;

 private:
  int m_cheatCode = 0;
};
