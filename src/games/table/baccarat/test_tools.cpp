#include "games/table/baccarat/test_tools.h"

#include "app/version.h"
#include "engine/service/store.h"
#include "framework/game/core/array_to_string.h"

REGISTER_COMPONENT(Baccarat_CheatKey)
REGISTER_COMPONENT(Bac_TestBtn)
REGISTER_COMPONENT(Baccarat_UI_DeBugMessage)
REGISTER_COMPONENT(DebugErrorTrace)

using namespace baccarat;

void Baccarat_CheatKey::onCreate() { CheatKeyEntry->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION); }

void Baccarat_CheatKey::ChangeCheatState() {
  const bool m_bPoint = !m_PointGobj->activeSelf();
  m_StateText->text = m_bPoint ? "Point" : "Color";
  m_PointGobj->setActive(m_bPoint);
  m_ColorGobj->setActive(!m_bPoint);
}

// A field that holds no number keeps what it held last; an empty third colour is 1.
void Baccarat_CheatKey::CheatKeyReq() {
  const bool m_bPoint = m_PointGobj->activeSelf();
  const auto& fields = m_bPoint ? points : colors;
  Sides& sides = m_bPoint ? m_points : m_colors;
  const size_t ofSide = fields.size() / 2;
  for (size_t i = 0; i < fields.size(); ++i) {
    int32_t& chosen = sides[i / ofSide][i % ofSide];
    if (int64_t value = 0; text::parse(fields[i]->text, value)) chosen = int32_t(value);
    if (i % ofSide == 2 && (fields[i]->text.empty() || chosen == -1)) chosen = 1;
  }
  const auto& [banker, player] = sides;
  log::write(log::Debug, m_bPoint ? text::format("PlayerPoint:{0}, BankerPoint:{1}", {player[0], banker[0]})
                                  : text::format("PlayerColor:({0},{1},{2})\nBankerColor:({3},{4},{5})",
                                                 {player[0], player[1], player[2], banker[0], banker[1], banker[2]}));
  join->Send_CheatReq(m_bPoint ? Baccarat_Protocol::ByPoints : Baccarat_Protocol::BySuits, banker, player);
}

// --- the table without a round

void Bac_TestBtn::onStart() {
  const table::DrawingInfo aces{1, 3, {0, 1, 2}, {0, 0, 0}};
  m_PokerMoveCtrl->setCards(std::array{aces, aces});
}

void Bac_TestBtn::TestBtn() {
  for (const auto& card : m_PokerSeeMgr->cards) card->OpenPoker();
}

void Bac_TestBtn::TestBtn_2() {
  main->SetBetLimit(50, 500);
  main->m_BetLimit->object().setActive(test);
  m_UI_Ctrl->ShowChipsAndButton(test);
  m_HisUIMgr->ShowTopUI(test);
  test = !test;
  test ? m_PokerSeeMgr->ShowPokerCheckUI() : m_PokerSeeMgr->CloseTotalPoker();
  m_UI_Ctrl->BetBG_EulerAnglesChange(test, 1);
  test ? m_BtnAndBetPanelBtn->RotateChips(1) : m_BtnAndBetPanelBtn->InitChipsAngle();
}

void Bac_TestBtn::TestBtn_3() {
  testBtn3 = !testBtn3;
  if (!testBtn3) return m_PokerSeeMgr->CloseTotalPoker();
  for (const int side : {BetNum_Player, BetNum_Banker}) m_PokerSeeMgr->showPokerCheckUIDown(side);
}

void Bac_TestBtn::TestBtn_4() {
  byTest4 = (byTest4 + 1) % (Model::ReturnPlayer + 1);
  log::write(log::Debug, "Action:" + text::number(byTest4));
  m_ModelCtrl->SetModelAni(Model::ModelActType(byTest4), true);
}

void Bac_TestBtn::TestBtn_7() {
  for (const auto& stack : m_BtnAndBetPanelBtn->m_vecBetChips) stack->object().setActive(false);
}

void Bac_TestBtn::TestBtn_9() {
  m_MessageCtrl->winDisplay->ShowMoneyRoll(size_t(WinLevel::You), 1000, {.coins = true, .flowers = true});
}

Routine Bac_TestBtn::timed(Model::ModelActType gesture) {
  const double since = Clock::now();
  co_await m_ModelCtrl->perform(gesture);
  log::write(log::Debug, "Finish:" + text::number(float(Clock::now() - since)));
}

void Bac_TestBtn::AddHis() {
  constexpr size_t kBeads = 105;
  constexpr std::array kFirst{BetNum_Tie, BetNum_Tie,    BetNum_Banker, BetNum_Tie,
                              BetNum_Tie, BetNum_Banker, BetNum_Banker, BetNum_Banker};
  if (m_vec2His_Bead.size() >= kBeads) m_vec2His_Bead.clear(), m_HisUIMgr->board->SetHistory({});
  Random& chance = Random::global();
  const size_t made = m_vec2His_Bead.size();
  const int result = made < kFirst.size() ? kFirst[made] : chance.range(0, 3);
  m_vec2His_Bead.push_back(
      table::RoadEntry{result, chance.range(1, 9), chance.range(0, 2) == 1, chance.range(0, 2) == 1}.packed());
}

// --- what the server has said

void Baccarat_UI_DeBugMessage::onCreate() {
  join->dgBetting.add({this, &Baccarat_UI_DeBugMessage::SetHistoryText});
  join->cbGameDrawing.add({this, &Baccarat_UI_DeBugMessage::SetDrawText});
  join->cbGameResulting.add({this, &Baccarat_UI_DeBugMessage::SetResultText});
}

void Baccarat_UI_DeBugMessage::SetHistoryText() {
  const std::vector<int8_t>& history = join->data.m_RecordInfo.m_vecLastHis;
  m_TextList[m_iIndex].m_HistoryText->text = text::format(
      "局號:{0},歷史紀錄:{1}筆,{2}", {join->round.m_uiRoundNo, history.size(), pX_ArrayToString::toString(history)});
}

void Baccarat_UI_DeBugMessage::SetDrawText() {
  const Baccarat_GameData& data = join->data;
  m_TextList[m_iIndex].m_DrawText->text = text::format(
      "局號:{0},遊戲結果:{1},最後剩餘牌數:{2},牌盒更換數:{3}",
      {join->round.m_uiRoundNo, pX_ArrayToString::toString(data.m_vecResult), data.m_iRemainPoker, data.m_iResetNum});
}

void Baccarat_UI_DeBugMessage::SetResultText() {
  const betting::RoundData& round = join->round;
  m_TextList[m_iIndex].m_ResultText->text =
      text::format("局號:{0},總贏分:{1},個別贏分:{2}",
                   {round.m_uiRoundNo, round.m_uiTotalWin, pX_ArrayToString::toString(round.m_vecWinAmount)});
  invoke({this, [this] { m_iIndex = 1 - m_iIndex; }}, 5);
}

// --- the log's file

void DebugErrorTrace::onCreate() {
  files::keep(m_szOutPath, "");
  log::written.add({this, &DebugErrorTrace::hear});
}

void DebugErrorTrace::hear(log::Level, std::string_view line) {
  try {
    files::append(m_szOutPath, text::format("{0} {1}\n", {Baccarat_Client::localTime(), line}));
  } catch (const Error&) {
    onDestroy();  // the disk is full, and the game goes on without the file
  }
}
