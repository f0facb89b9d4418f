/*
 * Fills the pages of an information board with a slot's pays and lets the player turn them. Init
 * collects the pages below the content board and hands each the odds, which a page of type ODDS
 * writes into its boxes as text. The paged board then keeps one page active: swipes and Show both
 * end in turnTo, which swaps the pages and tells the row of dots. Init has to come before Show
 * there, because turnTo looks up pages in the collected list and throws if it is empty.
 */
#include "platform_slots/pages/info_board.h"

#include <algorithm>

#include "engine/service/device.h"
#include "platform_slots/core/slot_audio_manager.h"

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_GameInfoOddBox)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_GameInfoPage)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_PageBallCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_GameInfoBoard)
REGISTER_COMPONENT(QEB_GAME_EX::Plexa_CVUI_GameInfoBoard)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_InfoLineManager)

namespace QEB_GAME_EX {

std::string CVUI_GameInfoPage::ConvertOddsAryToString(const std::vector<int32_t>& pays) {
  std::string lines;
  // Goes from the longest run down and leaves out counts that pay nothing: {0, 0, 5, 50} becomes
  // "4.50\n3.5". The dot is what a box later replaces by its own separator.
  for (size_t count = pays.size(); count > 0; --count)
    if (pays[count - 1] > 0) lines += text::format("{0}{1}.{2}", {lines.empty() ? "" : "\n", count, pays[count - 1]});
  return lines;
}

std::string CVUI_GameInfoPage::ConvertOddsAryToStringOnlyAllSame(const std::vector<int32_t>& pays) {
  // Only the last entry, the pay for the longest run, counts: {0, 20, 100} gives "X 100".
  return pays.empty() || pays.back() < 1 ? "" : "X " + std::to_string(pays.back());
}

void CVUI_GameInfoPage::SetOdds(const OddsTable& odds) {
  if (PageType == ODDS) fillBoxes(odds, &ConvertOddsAryToString);
}

void CVUI_GameInfoPage::fillBoxes(const OddsTable& odds, std::string (*textOf)(const std::vector<int32_t>&)) {
  constexpr int32_t kFirstPayingSymbol = 10;
  for (int32_t place = 0; const Ref<CVUI_GameInfoOddBox>& box : object().below<CVUI_GameInfoOddBox>()) {
    // The place advances at every box, even one with its own index or without pays, so the third
    // box falls back to symbol 12 whatever stands before it. A box whose symbol has no entry keeps
    // its text.
    const auto pays = odds.find(box->OddIndex < 0 ? kFirstPayingSymbol + place : box->OddIndex);
    if (pays != odds.end()) box->SetValue(textOf(pays->second));
    ++place;
  }
}

void CVUI_PageBallCtrl::Refresh(int amount) {
  m_BallBase->setActive(false);
  for (const Ref<Object>& dot : std::exchange(m_BallObj, {})) dot->destroy();
  for (int i = 0; i < amount; ++i) {
    Object& dot = m_BallBase->clone(object());
    // Centres the row on x = 0: four dots with a gap of 20 stand at -30, -10, 10 and 30.
    dot.setPos({(float(i) - float(amount - 1) / 2) * GapBetweenBall, m_BallBase->pos().y});
    dot.setActive(amount > 1);
    m_BallObj.push_back(dot);
    light(i, i == m_iNowPage, 0);
  }
}

void CVUI_PageBallCtrl::light(int page, bool on, float secs) {
  // The cast turns a negative page into a huge number, so one comparison refuses both ends.
  if (size_t(page) >= m_BallObj.size()) return;
  const Ref<Object> lit = m_BallObj[size_t(page)]->children().at(0);
  const Vec3 size = Vec3{1, 1, 1} * (on ? 1 : 0);
  // A scaling still running from an earlier turn would work against the new size.
  tween::killOn(lit);
  secs > 0 ? void(tween::scale(lit, size, secs)) : lit->setScale(size);
}

void CVUI_PageBallCtrl::ChangePage(int lastPage, int nowPage) {
  light(lastPage, false, ScaleDuration);
  light(m_iNowPage = nowPage, true, ScaleDuration);
}

void GameInfoBoard::onStart() {
  // Full size up to a height of 2.15 times the width, smaller beyond: 1080 x 2400 gives 0.9675.
  const float scale = std::min(1.f, device().screen.x * 2.15f / device().screen.y);
  object().setScale({scale, scale, scale});
}

void GameInfoBoard::Init(const OddsTable& odds) {
  m_PageList = m_ContentBoard->below<CVUI_GameInfoPage>();
  for (const Ref<CVUI_GameInfoPage>& page : m_PageList) page->SetOdds(odds);
}

void GameInfoBoard::OnCloseClick() {
  audio::once("buttonClick");
  Event_CloseClick();
}

void CVUI_GameInfoBoard::Init(const OddsTable& odds) {
  GameInfoBoard::Init(odds);
  // Switches the pages off directly rather than through Hide, so this pass raises no
  // Event_HidePage.
  for (const Ref<CVUI_GameInfoPage>& page : m_PageList) page->object().setActive(false);
  m_Indicator->Refresh(int(m_PageList.size()));
  turnTo(0);
}

void CVUI_GameInfoBoard::turnTo(int page) {
  // Hiding comes first because both may be the same page, which has to end up active. The dots
  // move only if the index really changes.
  m_PageList.at(size_t(m_PageIndex))->Hide();
  m_PageList.at(size_t(page))->Show();
  if (std::exchange(m_PageIndex, page) != page) m_Indicator->ChangePage(m_Indicator->iNowPage(), page);
}

void CVUI_GameInfoBoard::Show(int page) {
  GameInfoBoard::Show(page);
  // Lifts the pause left by an earlier swipe, so the board reacts at once when it opens.
  m_takesSwipesFrom = 0;
  turnTo(size_t(page) < m_PageList.size() ? page : 0);
}

void CVUI_GameInfoBoard::onDrag(const Pointer& finger) {
  if (Clock::now() >= m_takesSwipesFrom) ChangePage(finger.delta.x);
}

void CVUI_GameInfoBoard::ChangePage(float delta) {
  const int page = m_PageIndex + (delta < 0 ? 1 : -1);
  // There is no wrapping: going back from page 0 gives -1, which the cast puts out of range.
  if (size_t(page) >= m_PageList.size()) return;
  // One drag can report many movements; onDrag ignores those of the next quarter second, so they
  // don't turn further pages.
  m_takesSwipesFrom = Clock::now() + 0.25;
  turnTo(page);
}

void Plexa_CVUI_GameInfoBoard::Show(int page) {
  GameInfoBoard::Show(page);
  for (const Ref<ScrollView>& view : m_ContentBoard->below<ScrollView>()) view->stop(), view->place = {0, 1};
}

void CVUI_InfoLineManager::SetAllLineBox() {
  for (size_t i = 0; i < m_LineBoxAry.size(); ++i) {
    m_LineBoxAry[i]->first<Label>()->text = text::number(i + 1, "D2") + ".";
    Image& drawing = *m_LineBoxAry[i]->first<Image>();
    // Needs a picture for each box, as at() throws beyond the list. The picture is set before
    // nativeSize, which takes the size from it.
    drawing.picture = m_LineSprite.at(i);
    drawing.nativeSize();
  }
}

}  // namespace QEB_GAME_EX
