#pragma once

#include <map>

#include "engine/core/json.h"
#include "framework/game/core/singleton.h"
#include "lobby/lottery/draws.h"
#include "lobby/lottery/records.h"

struct THTicketInfo {
  enum Types : int32_t { NoWin = 2, Won, Taken };
  enum States : int32_t { NoBigPrize = -1, Unclaimed, Claimed, Paid };
  int32_t IndexNo = 0, DrawNumber = 0, LotteryTicketNumber = 0, AccountID = 0, LotteryTicketID = 0, Type = 0,
          TotalWinMoney = 0;
  std::string WinMoneyList, WinPrizeList, CreateTime, UpdateTime;
  int32_t State = 0;
  FIELDS(IndexNo, DrawNumber, LotteryTicketNumber, AccountID, LotteryTicketID, Type, TotalWinMoney, WinMoneyList,
         WinPrizeList, CreateTime, UpdateTime, State)

  bool hasKind(std::string_view kind) const;  // "0" first prize, "1" near it, "2" first three, "3" back three, "4" two
  bool hasBigKind() const { return hasKind("0") || hasKind("1"); }
  bool mentionsBigKind() const { return WinPrizeList.find_first_of("01") != std::string::npos; }
};

struct THPageInfo {
  int32_t PageNumber = 0, PageSize = 0, TotalSize = 0, TotalPage = 0;
  FIELDS(PageNumber, PageSize, TotalSize, TotalPage)
};

struct THLotteryInfoData {
  THPageInfo Page;
  std::vector<THTicketInfo> listAll, listWin;
  FIELDS(Page, listAll, listWin)
};

// The player's tickets of one draw, the best first.
struct THTickets {
  void SaveTicketsInfo(const THLotteryInfoData&);
  void forget();  // they are to be fetched anew, from the first

  std::vector<THTicketInfo> list;
  std::map<int32_t, bool> ShownMap;  // by id
  int32_t UntakeNum = 0, iLastTicketIndexNo = 0;
  bool bTicketUpdate = true;
};

// All that the first lottery's screens know, for one session.
class THLottery_Data : public pX_Singleton<THLottery_Data>,
                       public LotteryDraws<THLottery_LotteryDrawSetting, THLottery_LotteryInfo> {
 public:
  struct LotteryAnnounceData {
    std::string sType, sName;
  };
  static LotteryAnnounceData AnlysisContent(const std::string& content);  // "type=T&name=N"

  void Init();
  void SetIconShown(bool hasUnseenTicket);
  static bool storedIconShown();
  THTickets& tickets(bool isMain) { return m_tickets[isMain]; }
  THTicketInfo* GetTicketInfoByNumber(const LotteryTicketId&);
  double secondsLeft(bool isMain) const;  // of the draw's phase

  double infoCameAt = 0;
  bool m_bIconUnShownTmp = true;    // the icon's mark is due
  std::string LotteryAnnounceText;  // "": there is no announcement, or it is not known yet

 private:
  std::array<THTickets, 2> m_tickets;
};
