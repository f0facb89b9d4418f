#pragma once

#include "framework/game/core/singleton.h"
#include "lobby/lottery/draws.h"
#include "lobby/lottery/records.h"

struct MMTicket {
  enum Types : int32_t { NoWin = 2, Taken = 4, Won = 100, BadgesOnly = 200 };
  int32_t DrawNumber = 0, LotteryTicketNumber = 0, AccountID = 0, Type = 0, TotalWinScore = 0;
  std::string WinList;  // "code,amount;code,amount"
  std::string CreateTime, UpdateTime;
  FIELDS(DrawNumber, LotteryTicketNumber, AccountID, Type, TotalWinScore, WinList, CreateTime, UpdateTime)

  struct Badge {
    size_t picture;
    float x;
    bool operator==(const Badge&) const = default;
  };
  std::vector<Badge> badges() const;  // of the kinds of prize that it has won
  int64_t amount() const;
};

// All that the second lottery's screens know, for one session.
class MMLottery_Data : public pX_Singleton<MMLottery_Data>,
                       public LotteryDraws<MMLottery_LotteryDrawSetting, MMLottery_LotteryInfo> {
 public:
  std::vector<MMTicket>& tickets(bool isMain) { return m_tickets[isMain]; }
  double remainingTo(const std::string& time) const;  // seconds from the server's time; 0: past or unreadable
  bool hasDraw() const { return info(true) || info(false); }
  bool isEarning() const { return state(true) == MMLottery_LotteryInfo::Earning; }
  bool hasFreeBuffer() const { return isEarning() && m_iBufferGate != kWholeTicket && m_iBufferGate != 0; }

  int32_t m_iBufferNow = 0;
  int32_t m_iBufferGate = 0;  // where a ticket is earned; below a whole one as the day's bonus
  std::string m_sServerTimes;
  static inline std::string s1StPrize;  // before any raise, from the version list

 private:
  std::array<std::vector<MMTicket>, 2> m_tickets;
};

std::string maskedWinner(const std::string& name);  // "ab**ef"; "-" for nobody
