/*
 * Fetches the bets of a past round over HTTP, parses them and shows them a page at a time. A click
 * picks a round from the shared records, and readBetLog() either takes it from the cache or blanks
 * the window and starts a request. A cached or fetched log ends in showBetLog(), which fills the
 * head and leaves the rows to showBetLogPage(). m_round is the round asked for and m_curBetLog
 * what is on show, so they differ while a request runs.
 */
#include "lobby/minigames/sicbo/bet_log.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/text/localization_system.h"
#include "engine/service/http.h"
#include "engine/service/xml.h"
#include "lobby/minigames/sicbo/game_data.h"

REGISTER_COMPONENT(MGSicbo_BetLogMgr)

static constexpr size_t kLoggedRounds = 10;

// The head is split at semicolons: field 0 is the round, 2 the draw, 4 and 5 the small side's bet
// and refund, 6 and 7 the big side's, 8 the number of pages. A short head, a missing page or a
// short line throws, so no half-read log is returned.
MGSicbo_BetLog MGSicbo_BetLog::parse(std::string_view xml, uint32_t round) {
  const Xml document = Xml::parse(xml);
  const auto main = text::split(document.find("/BetHistory/Main").text(), ";");
  int64_t told = 0, pages = 0;
  if (main.size() < 9 || !text::parse(main[8], pages)) throw Error("its head is not whole");
  if (!text::parse(main[0], told) || told != round) throw Error(" m_iRoundNum Error");
  MGSicbo_BetLog log{round, main[2], {main[4], main[6]}, {main[5], main[7]}, int32_t(pages), {}};
  for (int64_t id = 1; id <= pages; ++id) {
    const Xml written = document.find(text::format("//Page [@id={0}]", {id}));
    if (!written) throw Error("a page is missing");
    Page& page = log.m_vec_page.emplace_back();
    const auto sides = text::split(written.text(), "#");
    for (size_t side = 0; side < std::min(sides.size(), page.size()); ++side) {
      if (sides[side].empty()) continue;
      for (const std::string& line : text::split(sides[side], ";"))
        if (page[side].emplace_back(text::split(line, ":")).size() < 4) throw Error("a line is not whole");
    }
  }
  // m_iPageCount stays 0 here, so the page buttons are hidden while showBetLogPage(0) still finds
  // a page to read.
  if (log.m_vec_page.empty()) log.m_vec_page.emplace_back();
  return log;
}

void MGSicbo_BetLogMgr::clickBetLog(int32_t back) {
  const sicbo::Records& all = MGSicbo_GameData::Instance().m_vec_Record;
  if (back < 1 || size_t(back) > all.size()) return;
  m_Sounds->playByName("clickRecord");
  // A failed read leaves round 0 in m_curBetLog, so clicking the same round again asks anew.
  if (const uint32_t round = all[all.size() - size_t(back)].roundNum; round != m_curBetLog.m_iRoundNum)
    readBetLog(round);
  m_objWindow->setActive(true);
}

void MGSicbo_BetLogMgr::clickChangeRound(bool isNext) {
  const sicbo::Records& all = MGSicbo_GameData::Instance().m_vec_Record;
  const auto index = std::ranges::find(all, m_round, &sicbo::Record::roundNum) - all.begin() + (isNext ? 1 : -1);
  // With 50 records the lowest index let through is 40. A round that has left the records starts
  // from index 50, so next does nothing and back leads to the newest.
  if (index >= 0 && size_t(index) < all.size() && size_t(index) + kLoggedRounds >= all.size())
    readBetLog(all[size_t(index)].roundNum);
}

void MGSicbo_BetLogMgr::readBetLog(uint32_t round) {
  // Stops a request still under way, whose late answer would otherwise be shown under the new
  // round's number.
  stopAll();
  m_round = round;
  m_txtRoundNum->text = text::number(round);
  if (const auto kept = std::ranges::find(m_betLogCache, round, &MGSicbo_BetLog::m_iRoundNum);
      kept != m_betLogCache.end())
    return showBetLog(*kept);
  // Has to come before the lines below, since showBetLog() hides m_loading and shows m_btnHiden.
  showBetLog({});
  m_loading->setActive(true);
  start(hideBtnX());
  start(reqBetLog(round));
}

Routine MGSicbo_BetLogMgr::hideBtnX() {
  m_btnHiden->setActive(false);
  co_await seconds(5);
  m_btnHiden->setActive(true);
}

Routine MGSicbo_BetLogMgr::reqBetLog(uint32_t round) {
  constexpr int kTries = 3;
  const std::string port = plexaslib::GameConfig_PX::GetTraceLogPort();
  const std::string address =
      text::format("{0}://{1}:{2}/PlatformWeb/MGRaduDovevBetHistory.ashx?RoundNO={3}",
                   {port == "443" ? "https" : "http", plexaslib::GameConfig_PX::GetTraceLogIP(), port, round});
  // A failed transfer and an unreadable answer both throw, are logged and lead to the next try.
  // The pause comes before the second and third try, so the first starts at once.
  for (int i = 0; i < kTries; ++i) {
    if (i > 0) co_await seconds(1);
    const Http answer = http::get(address);
    co_await answer;
    try {
      if (!answer.error().empty()) throw Error(answer.error());
      m_betLogCache.push_back(MGSicbo_BetLog::parse(answer.body(), round));
      if (m_betLogCache.size() > kLoggedRounds) m_betLogCache.pop_front();
      showBetLog(m_betLogCache.back());
      co_return;
    } catch (const Error& e) {
      log::write(log::Warning, std::string("The bets of a round can't be read: ") + e.what());
    }
  }
  m_loading->setActive(false);
  m_btnHiden->setActive(true);
  m_banner->showMsg(LocalizationSystem::GetLocalizedValue("id_mini_bets_unread"));
}

void MGSicbo_BetLogMgr::showBetLog(MGSicbo_BetLog log) {
  m_curBetLog = std::move(log);
  m_loading->setActive(false);
  m_btnHiden->setActive(true);
  // Without a valid draw the log is cut down to its round, zero totals and one blank page, which
  // showBetLogPage(0) needs.
  const auto draw = sicbo::Record::of(m_round, m_curBetLog.m_strDrawResult.substr(0, 3));
  if (!draw)
    m_curBetLog = {
        .m_iRoundNum = m_curBetLog.m_iRoundNum, .bets = {"0", "0"}, .refunds = {"0", "0"}, .m_vec_page = {{}}};
  m_txtResult->text = draw ? text::format("= {0}", {draw.m_iSum}) : "";
  for (size_t i = 0; draw && i < draw.m_iDice.size(); ++i)
    m_vec_imgResult.at(i)->picture = m_vec_sprDice.at(size_t(draw.m_iDice[i] - 1));
  for (const sicbo::BetType side : {sicbo::SMALL, sicbo::BIG}) {
    MiniGame::labelAt(*m_tables.at(side), "Bets").text = m_curBetLog.bets[side];
    MiniGame::labelAt(*m_tables.at(side), "Refunds").text = m_curBetLog.refunds[side];
  }
  showBetLogPage(0);
}

void MGSicbo_BetLogMgr::turnTo(int32_t page) {
  m_Sounds->playByName("clickPageBtn");
  if (page >= 0 && size_t(page) < m_curBetLog.m_vec_page.size()) showBetLogPage(page);
}

void MGSicbo_BetLogMgr::showBetLogPage(int32_t page) {
  const int32_t buttons = int32_t(m_vec_txtPageBtn.size()), count = m_curBetLog.m_iPageCount;
  m_iCurPage = page;
  // Keeps the current page near the middle button. With 5 buttons and 20 pages, page 10 gives
  // offset 8 and page 19 is held at 15. Fewer pages than buttons are handled apart, because clamp
  // needs an upper bound not below the lower.
  m_iPageOffset = count < buttons ? 0 : std::clamp(page - buttons / 2, 0, count - buttons);
  for (int32_t shown = m_iPageOffset; const Ref<Label>& button : m_vec_txtPageBtn) {
    button->object().setActive(shown < count);
    button->color = shown == page ? Color{1, 0.92f, 0.02f, 1} : Color{};
    button->text = text::number(++shown);
  }
  for (const sicbo::BetType side : {sicbo::SMALL, sicbo::BIG}) {
    const auto& lines = m_curBetLog.m_vec_page.at(size_t(page))[side];
    for (size_t i = 0; const Ref<Object>& row : m_tables.at(side)->find("Rows")->children()) {
      // Rows past the last line are blanked, or they would keep the former page's text. A row may
      // have no more labels than its line has cells, of which parse() ensures four.
      for (size_t column = 0; const Ref<Label>& cell : row->below<Label>())
        cell->text = i < lines.size() ? lines[i].at(column++) : "";
      ++i;
    }
  }
}
