#pragma once

#include <deque>
#include <optional>

#include "lobby/minigames/sicbo_common/widgets.h"

// Every player's bets in one past round, as the operator's web page gives them.
struct MGSicbo_BetLog {
  using Line = std::vector<std::string>;                              // time, player, bet, refund
  using Page = std::array<std::vector<Line>, 2>;                      // small, big
  static MGSicbo_BetLog parse(std::string_view xml, uint32_t round);  // throws at another round, or what is none

  uint32_t m_iRoundNum = 0;
  std::string m_strDrawResult;
  std::array<std::string, 2> bets, refunds;  // small, big
  int32_t m_iPageCount = 0;
  std::vector<Page> m_vec_page;  // one at least
};

// The window that shows them, page by page, for each of the last ten rounds. What it has read it keeps.
class MGSicbo_BetLogMgr : public Component {
 public:
  void clickBetLog(int32_t back);  // 1: the newest
  void clickChangeRound(bool isNext);
  void clickPageBtn(int32_t button) { turnTo(m_iPageOffset + button); }
  void clickFirstPageBtn() { turnTo(0); }
  void clickLastPageBtn() { turnTo(int32_t(m_curBetLog.m_vec_page.size()) - 1); }
  void clickPrePageBtn() { turnTo(m_iCurPage - 1); }
  void clickNextPageBtn() { turnTo(m_iCurPage + 1); }

  Ref<Object> m_objWindow, m_loading, m_btnHiden;
  Ref<Label> m_txtRoundNum, m_txtResult;
  std::vector<Ref<Object>> m_tables;  // small, big: rows, and a total
  std::vector<Ref<Image>> m_vec_imgResult;
  std::vector<Ref<Picture>> m_vec_sprDice;
  std::vector<Ref<Label>> m_vec_txtPageBtn;
  Ref<sicbo::GameMsgMgr> m_banner;
  Ref<MiniGame::Sounds> m_Sounds;
  FIELDS(m_objWindow, m_loading, m_btnHiden, m_txtRoundNum, m_txtResult, m_tables, m_vec_imgResult, m_vec_sprDice,
         m_vec_txtPageBtn, m_banner, m_Sounds)
  METHODS(clickBetLog, clickChangeRound, clickPageBtn, clickFirstPageBtn, clickLastPageBtn, clickPrePageBtn,
          clickNextPageBtn)

 private:
  void readBetLog(uint32_t round);
  Routine reqBetLog(uint32_t round);
  Routine hideBtnX();
  void showBetLog(MGSicbo_BetLog);
  void showBetLogPage(int32_t page);
  void turnTo(int32_t page);

  MGSicbo_BetLog m_curBetLog;
  std::deque<MGSicbo_BetLog> m_betLogCache;
  uint32_t m_round = 0;  // that was asked for last
  int32_t m_iCurPage = 0, m_iPageOffset = 0;
};
