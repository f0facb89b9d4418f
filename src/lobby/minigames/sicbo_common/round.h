#pragma once

#include <array>

#include "lobby/minigames/sicbo_common/protocol.h"
#include "net/wire/command.h"

namespace sicbo {

struct Record {
  static Record of(uint32_t round, std::string_view dice);  // the empty one, unless these are three faces
  explicit operator bool() const { return roundNum != 0; }

  uint32_t roundNum = 0;
  std::array<int32_t, 3> m_iDice{};
  int32_t m_iSum = 0;
  bool m_bIsBig = false;
};
using Records = std::vector<Record>;  // the oldest first

// The round as a service has told it last.
struct Round : JoinHead {
  enum Reader {
    Strict,  // a join without a time for bets does not count, nor a past draw of more than three dice
    Lenient
  };
  // One of the commands up to MGMS2U_UPDATE_BET_STATE. False: it is none of them, or a join that does not count.
  bool read(Va2::Common::Command&, Reader = Strict);

  int32_t m_iDrowTime = 0, m_iResultTime = 0, m_iNextRoundTime = 0, m_iTotalWin = 0;
  Records m_vec_Record;
  Record m_newRecord;

 private:
  bool readJoin(Va2::Common::Command&, Reader);
};

}  // namespace sicbo
