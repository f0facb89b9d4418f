#include "lobby/news/notice_strip.h"

#include "app/main/game_app.h"
#include "lobby/news/calm.h"
#include "lobby/news/notice_text.h"

void NoticeStrip::queue(std::string msg, bool isLasting) {
  if (msg.find(notice::kGameName) != msg.npos) return;
  std::erase_if(msg, [](char c) { return c == '\t' || c == '\n'; });
  if (msgList.size() > mMsgAmountMaxLimit) msgList.erase(msgList.begin() + 1);
  msgList.push_back({std::move(msg), isLasting});
  checkPlayBroadMsg();
}

void NoticeStrip::checkPlayBroadMsg() {
  if (!m_showing.running()) m_showing = start(showAll());
}

NoticeStrip::Notice NoticeStrip::firstOf(std::deque<Lobby2_SystemMsg::SysBroadCastMsg>& due) {
  return {due.front().m_sMsg, true, float(due.front().m_iShowTime), [&due] {
    if (!due.empty()) due.pop_front();
  }};
}

std::optional<NoticeStrip::Notice> NoticeStrip::next() {
  constexpr float kBroadcastTime = 5;
  if (Lobby2_SystemMsg::Exists() && !Lobby2_SystemMsg::Instance().m_vecSysBroadMsg_Game.empty())
    return firstOf(Lobby2_SystemMsg::Instance().m_vecSysBroadMsg_Game);
  if (msgList.empty()) return {};
  return Notice{msgList.front().text, false, kBroadcastTime, [this] { msgList.pop_front(); }};
}

Routine NoticeStrip::showAll() {
  for (;;) {
    if (!news::isCalm()) {
      co_await news::calm();
      if (GameApp::isInGame()) dropOldNews();
    }
    const std::optional<Notice> due = next();
    if (!due) co_return;
    const bool isEmpty = (due->isSystem ? due->text : notice::tidied(due->text)).empty();
    for (int32_t counter = 0; !isEmpty && counter <= mMsgRepeatCount; ++counter) {
      BroadCastObj->setAnchored({0, barY(false)});
      BroadCastObj->setActive(true);
      co_await runMessage(*due);
      co_await seconds(0.1);
      BroadCastObj->setActive(false);
    }
    due->takeOut();
  }
}

// What lasts may have come again with each poll: it is told once.
void NoticeStrip::dropOldNews() {
  const std::deque<Line> waited = std::exchange(msgList, {});
  for (const Line& line : waited)
    if ((line.isLasting || &line == &waited.back()) && !std::ranges::count(msgList, line.text, &Line::text))
      msgList.push_back(line);
}

Tween NoticeStrip::slide(bool down) {
  return tween::moveAnchored(BroadCastObj, {0, barY(down)}, mSlideDownTime).ease(Ease::Linear);
}

Routine NoticeStrip::showPages(std::vector<std::string> pages, float secsEach) {
  for (const std::string& page : pages) {
    co_await news::calm();
    const news::Turn turn;
    BroadCastMsg->text = page;
    co_await slide(true);
    co_await news::stay(secsEach, 2);
    co_await slide(false);
  }
}
