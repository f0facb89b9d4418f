#pragma once

#include "games/table/baccarat/main_game.h"

// Asks the server for the next round's totals, or for the suits of its cards.
class Baccarat_CheatKey : public Component {
 public:
  Ref<Baccarat_Client> join;
  Ref<Object> CheatKeyEntry;  // holds all of the testers' tools; a release hides it
  Ref<Object> m_CheatKeyGobj, m_PointGobj, m_ColorGobj;
  Ref<Label> m_StateText;
  std::vector<Ref<TextField>> points, colors;  // the banker's, then the player's

  void ClickCheatKeyButton() { m_CheatKeyGobj->setActive(!m_CheatKeyGobj->activeSelf()); }
  void ChangeCheatState();
  void CheatKeyReq();
  FIELDS(join, CheatKeyEntry, m_CheatKeyGobj, m_PointGobj, m_ColorGobj, m_StateText, sized(points, 2), sized(colors, 6))
  METHODS(ClickCheatKeyButton, ChangeCheatState, CheatKeyReq)

 protected:
  void onCreate() override;

 private:
  using Sides = std::array<std::vector<int32_t>, 2>;
  Sides m_points{{{1, 1, 1}, {1, 1, 1}}}, m_colors = m_points;
};

// Moves the parts of the table without a round.
class Bac_TestBtn : public Baccarat_GlobalRes<Baccarat_Part> {
 public:
  Ref<Baccarat_Main> main;

  void TestBtn();
  void TestBtn_2();
  void TestBtn_3();
  void TestBtn_4();
  void TestBtn_7();
  void TestBtn_9();
  void TestBtn_10() { m_PokerMoveCtrl->HideTablePoker(); }
  void TestBtn_11() { m_PokerSeeMgr->cards[baccarat::PL]->OpenPoker(); }
  void TestBtn_12() { m_ModelCtrl->SetModelAni(baccarat::Model::Deal4, true); }
  void TestBtn_13() { m_PokerMoveCtrl->Open4Poker(); }
  void TestBtn_14() { m_PokerMoveCtrl->openAdd(baccarat::BetNum_Player); }
  void TestBtn_14_2() { m_PokerMoveCtrl->returnDeal(baccarat::ADDTYPE::Banker); }
  void TestBtn_15() { start(payout->GiveWinBetsTest()); }
  void TestBtn_WaitNext() { waitDisplay->ShowWaitNextUI(); }
  void T12() { start(timed(baccarat::Model::Deal4)); }
  void T13() { start(timed(baccarat::Model::DealAll)); }
  void AddHis();
  FIELDS_ON(Baccarat_GlobalRes<Baccarat_Part>, main)
  METHODS(TestBtn, TestBtn_2, TestBtn_3, TestBtn_4, TestBtn_7, TestBtn_9, TestBtn_10, TestBtn_11, TestBtn_12,
          TestBtn_13, TestBtn_14, TestBtn_14_2, TestBtn_15, TestBtn_WaitNext, T12, T13, AddHis)

 protected:
  void onStart() override;

 private:
  Routine timed(baccarat::Model::ModelActType);

  std::vector<int8_t> m_vec2His_Bead;
  bool test = false, testBtn3 = false;
  int byTest4 = 0;
};

// What the server has said of the last two rounds.
class Baccarat_UI_DeBugMessage : public Component {
 public:
  struct DeBugMessage {
    Ref<Label> m_HistoryText, m_DrawText, m_ResultText;
    FIELDS(m_HistoryText, m_DrawText, m_ResultText)
  };
  Ref<Baccarat_Client> join;
  Ref<Object> m_MessageBoxGobj;
  std::vector<DeBugMessage> m_TextList;

  void ClickMessage() { m_MessageBoxGobj->setActive(!m_MessageBoxGobj->activeSelf()); }
  FIELDS(join, m_MessageBoxGobj, sized(m_TextList, 2))
  METHODS(ClickMessage)

 protected:
  void onCreate() override;

 private:
  void SetHistoryText();
  void SetDrawText();
  void SetResultText();
  size_t m_iIndex = 1;
};

// Writes the log of this visit to a file. pX_DebugErrorTrace shows its errors on the screen.
class DebugErrorTrace : public Component {
 public:
  static constexpr const char* m_szOutPath = "outLog.txt";

 protected:
  void onCreate() override;

 private:
  void hear(log::Level, std::string_view line);
};
