#include "games/table/common/roulette_table/history_mgr.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "games/table/common/roulette_table/table_assets.h"

REGISTER_COMPONENT(RL_HistoryMgr)

namespace {

void fillRates(const std::vector<Ref<Object>>& rows, roulette_table::Numbers data) {
  data.resize(2 * rows.size());
  for (size_t i = 0; i < rows.size(); ++i) {
    const int32_t number = data[2 * i];
    rows[i]->find("Number")->get<Label>()->text = text::number(number);
    rows[i]->find("Rate")->get<Label>()->text = text::number(float(data[2 * i + 1]) * 0.01f, "F1") + "%";
    rows[i]->find("Disc")->get<Image>()->picture =
        roulette_table::tableAsset<Picture>(number == 0                     ? "disc_green"
                                            : roulette_table::isRed(number) ? "disc_red"
                                                                            : "disc_black");
  }
}

}  // namespace

void RL_HistoryMgr::updateData_History(roulette_table::Numbers newestFirst) {
  m_listHistory = std::move(newestFirst);
  updateData({}, {});
}

void RL_HistoryMgr::addNewBall(int32_t ballID) {
  m_listHistory.insert(m_listHistory.begin(), ballID);
  if (m_listHistory.size() > MAX_HISTORY_NUM) m_listHistory.resize(MAX_HISTORY_NUM);
}

void RL_HistoryMgr::updateData(const roulette_table::Numbers& hot, const roulette_table::Numbers& cold) {
  fillRates(hotRows, hot);
  fillRates(coldRows, cold);
  updateHistory();
}

void RL_HistoryMgr::updateHistory() {
  for (size_t i = 0; i < m_aryHistory.size(); ++i) {
    const int32_t number = i < m_listHistory.size() ? m_listHistory[i] : -1;
    const std::string_view column = number < 0                      ? ""
                                    : number == 0                   ? "Green"
                                    : roulette_table::isRed(number) ? "Red"
                                                                    : "Yellow";
    for (const Ref<Object>& place : m_aryHistory[i]->children()) {
      place->setActive(place->name == column);
      place->first<Label>()->text = text::number(number);
    }
  }
}

void RL_HistoryMgr::setRouenNum(uint32_t roundNo) {
  constexpr std::string_view kMarker = "%num";
  std::string words = plexaslib::CommonStringTable::GetMsg(plexaslib::CommonStringTable::SYS_ROUND_NO);
  const auto marker = std::ranges::search(words, kMarker, {}, [](unsigned char c) { return char(std::tolower(c)); });
  m_txtRoundNum->text = words.replace(marker.begin(), marker.end(), text::number(roundNo));
}

void RL_HistoryMgr::roll() {
  stopAll();
  start(rolling());
}

Routine RL_HistoryMgr::rolling() {
  constexpr float m_fHistoryScrollTime = 0.8f, kDip = 30, kDownSpeed = 400, kUpSpeed = 300;
  const Ref<Object> view = m_scrollView->object();
  tween::killOn(view), tween::killOn(m_scrollView);
  view->setPos(m_v3scrollView);
  m_scrollView->stop();
  co_await tween::value(m_scrollView, 0, 1, m_fHistoryScrollTime, {this, [this](float y) {
    m_scrollView->place.y = y;
  }}).ease(Ease::Linear);
  co_await tween::move(view, m_v3scrollView - Vec3{0, kDip, 0}, kDip / kDownSpeed).ease(Ease::Linear);
  co_await tween::move(view, m_v3scrollView, kDip / kUpSpeed).ease(Ease::Linear);
}
