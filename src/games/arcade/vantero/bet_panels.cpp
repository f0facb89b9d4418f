#include "games/arcade/vantero/bet_panels.h"

REGISTER_COMPONENT(VTPLUS_HistoryShow)
REGISTER_COMPONENT(VTPLUS_BetPanelShow)
REGISTER_COMPONENT(VTPLUS_BoardPage)
REGISTER_COMPONENT(VTPLUS_BetPanelAllHnd)

namespace {

constexpr float kSlideTime = 0.5f;

}  // namespace

void VTPLUS_HistoryShow::showBonus(int32_t odds) {
  if (const size_t entry = size_t(odds - 3); entry < m_sprJackpot.size())
    m_imgJackpotNum->picture = m_sprJackpot[entry];
}

void VTPLUS_BetPanelShow::show(int32_t odds, int64_t bet) {
  m_lOdds->text = text::number(odds);
  m_lUserBet->text = text::number(bet);
  m_lUserBet->color.a = bet > 0 ? 1 : 0.4f;
}

void VTPLUS_BoardPage::showBets(const climb::BetPanelRecord& record) {
  for (int id = 0; id < climb::kBets; ++id)
    m_vecBetPanelShow[size_t(id)]->show(record.odds[size_t(id)], record.book.bet(id));
}

void VTPLUS_BoardPage::showWinner(int32_t monkey) {
  m_uiaMonkey->skin = text::number(monkey);
  m_goMonkeyWin->setActive(true);
}

void VTPLUS_BetPanelAllHnd::onCreate() {
  record->book.changed.add({this, [this] { m_BetPage->showBets(*record); }});
}

void VTPLUS_BetPanelAllHnd::onUpdate() {
  if (input::pointer().down) m_isShowResult = false;
  for (const auto& page : {m_BetPage, m_ResultPage}) page->m_txtCoins->text = text::number(purse.show());
}

void VTPLUS_BetPanelAllHnd::MoveToNextStage(float bet, float main) {
  playChange();
  for (const auto& page : {m_BetPage, m_ResultPage})
    tween::move(page->object(), {bet, 0}, kSlideTime).only('x').id("page");
  tween::move(m_goRaceView, {main, 0}, kSlideTime).only('x').id("page");
}

void VTPLUS_BetPanelAllHnd::MoveToNextPage(float bet, float result) {
  playChange();
  tween::kill("page");
  tween::move(m_BetPage->object(), {0, bet}, kSlideTime).id("page");
  tween::move(m_ResultPage->object(), {0, result}, kSlideTime).id("page");
}

void VTPLUS_BetPanelAllHnd::showBetPage() {
  tween::kill("page");
  m_isPeeking = false;
  m_BetPage->object().setPos({});
  m_ResultPage->object().setPos({0, kHeight});
  m_goRaceView->setPos({kWidth, 0});
}

void VTPLUS_BetPanelAllHnd::peek(bool showsResult) {
  if (!m_bCanChangePanel || std::exchange(m_isPeeking, showsResult) == showsResult) return;
  showsResult ? MoveToNextPage(-kHeight, 0) : MoveToNextPage(0, kHeight);
}

Routine VTPLUS_BetPanelAllHnd::moveToRace() {
  MoveToNextStage(-kWidth, 0);
  co_await seconds(kSlideTime);
  m_BetPage->wave(false), m_ResultPage->wave(false);
}

Routine VTPLUS_BetPanelAllHnd::ChkPanelShow(const climb::Draw& draw, int32_t win) {
  m_bCanChangePanel = false;
  m_isShowResult = true;
  SetResultData();
  m_ResultPage->showWinner(draw.first());
  m_ResultPage->m_txtWins->text = text::number(win);
  m_ResultPage->object().setPos({-kWidth, 0});
  m_BetPage->object().setPos({-kWidth, kHeight});
  MoveToNextStage(0, kWidth);
  co_await seconds(1);
  m_ResultPage->wave(true);
  for (int step = 0; step < 10 && m_isShowResult; ++step) {
    lightWinners(draw, step % 2 == 1);
    m_vecBtn->setActive(step % 2 == 0);
    co_await seconds(0.5);
  }
}

void VTPLUS_BetPanelAllHnd::SetResultData() {
  m_ResultPage->showBets(*record);
  for (const auto& panel : m_ResultPage->m_vecBetPanelShow)
    panel->light(false), panel->m_lOdds->object().setActive(true);
  const auto& rounds = m_HistoryAllHnd->rounds();
  for (size_t i = 0; i < rounds.size(); ++i) m_ResultPage->m_vecHistoryShow.at(i)->show(rounds[i]);
}

void VTPLUS_BetPanelAllHnd::lightWinners(const climb::Draw& draw, bool isLit) {
  m_ResultPage->m_HistoryShow->setActive(isLit);
  for (int id = 0; id < climb::kBets; ++id) {
    if (!draw.wins(id)) continue;
    VTPLUS_BetPanelShow& panel = *m_ResultPage->m_vecBetPanelShow[size_t(id)];
    panel.light(isLit);
    if (!climb::isSideBet(id)) panel.m_lOdds->object().setActive(isLit);
  }
}

Routine VTPLUS_BetPanelAllHnd::_MoveToBet(const climb::Draw& draw) {
  m_BetPage->showWinner(draw.first());
  m_BetPage->wave(true);
  co_await seconds(0.5);
  MoveToNextPage(0, -kHeight);
  co_await seconds(kSlideTime);
  showBetPage();
  lightWinners(draw, true);
  m_vecBtn->setActive(true);
  m_bCanChangePanel = true;
}
