#include "games/table/baccarat/bet_panel_info.h"

REGISTER_COMPONENT(Baccarat_BetPanelInfo)

using namespace baccarat;

void Baccarat_BetPanelInfo::SetPanelOdds() {
  const std::vector<int32_t>& odds = panel->join->data.m_vecOddsTable;
  const auto base = float(std::max(table::entryOf(odds, BetNum_Base), 1));
  for (int area = 0; area < BetNum_Base; ++area)
    panel->areas[size_t(area)]->odds->text = text::number(float(table::entryOf(odds, area)) / base) + " : 1";
}

void Baccarat_BetPanelInfo::EnableUpdateInfo(bool bEnable) {
  cancelInvokes();
  if (bEnable)
    invoke({this, [this] { UpdateBetInfo(panel->join->data.m_vecBetPlayer); }}, m_fUpdateTime, m_fUpdateTime);
}

void Baccarat_BetPanelInfo::UpdateBetInfo(const std::vector<int32_t>& players) {
  for (const int area : {BetNum_Banker, BetNum_Player, BetNum_Tie})
    panel->areas[size_t(area)]->players->text = text::number(table::entryOf(players, area));
}

void Baccarat_BetPanelInfo::InitBetInfo() {
  UpdateBetInfo({});
  for (const size_t side : {BetNum_Banker, BetNum_Player}) panel->areas[side]->point->text.clear();
}

void Baccarat_BetPanelInfo::showPokePoint(int side, int point) {
  Label& label = *panel->areas[size_t(side)]->point;
  label.text = text::number(point);
  tween::punch(label.object(), {0.5f, 0.5f, 0}, 0.3f, 1, 0);
}

void Baccarat_BetPanelInfo::ShowOtherPlayerChip(bool isShow) {
  for (int area = 0; area < BetNum_Base; ++area) {
    const int64_t others = table::entryOf(panel->join->data.m_vecBetAmountTotal, area) - panel->book.bet(area);
    panel->areas[size_t(area)]->SetChip(isShow ? others : 0, panel->m_ChipsButton->kinds());
  }
}
