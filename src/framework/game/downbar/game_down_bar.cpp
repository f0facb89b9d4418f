/*
 * Finds the parts of a game's bottom bar by path and sets the bar up for the game. onCreate looks
 * up the buttons and labels once and hooks up their clicks. Both forms of SetButtonType, by theme
 * or by sections, lead to begin(), which shows the parts, binds the bet area and the extra bet,
 * resets the state and takes the balance. The order counts there: bindBetArea goes by which parts
 * are active at that moment.
 */
#include "framework/game/downbar/game_down_bar.h"

#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/extra_bet.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(PX_U_GameDownBar)
REGISTER_COMPONENT(PX_U_GameDownBarTypeSetting)
REGISTER_COMPONENT(PX_U_GameDownBarSpinNumBtn)

void PX_U_GameDownBar::onCreate() {
  m_Instance = this;
  static constexpr std::pair<Btn, const char*> paths[] = {{Spin, "MainGroup/Spin"},
                                                          {Start, "MainGroup/Start"},
                                                          {Stop, "MainGroup/Stop"},
                                                          {Skip, "MainGroup/Skip"},
                                                          {AutoSpin, "MainGroup/StopAuto"},
                                                          {Confirm, "MainGroup/Confirm"},
                                                          {Deal, "MainGroup/Deal"},
                                                          {Odds, "MainGroup/Odds"},
                                                          {Take, "MainGroup/Take"},
                                                          {Extra, "Extra"},
                                                          {MaxPlay, "MaxPlay"},
                                                          {Double, "Double"},
                                                          {UnDo, "UnDo"},
                                                          {Clear, "Clear&ReBet/Clear"},
                                                          {ReBet, "Clear&ReBet/Rebet"},
                                                          {WUp, "W-up"},
                                                          {Half, "Half"}};
  for (const auto& [which, path] : paths) {
    const Ref<Object> found = part(path);
    // Skip is the one button in this table that a bar may lack. The other paths must exist, since
    // `found` is used right after.
    if (!found && which == Skip) continue;
    m_buttons[which].button = found->get<Button>();
    // Spin's entry goes to m_spinPress below instead.
    if (which != Spin) m_buttons[which].listen(*this, m_buttons[which].button);
  }
  m_spinPress.listen(*this, m_buttons[Spin]);
  m_AutoSpinLabel = label("MainGroup/StopAuto/AutoTime");
  m_AutoSpinPanel = part("MainGroup/AutoTimes");
  m_FreeGameBtn = part("MainGroup/FreeGame");
  m_NowTimeLabel = label("MainGroup/FreeGame/Sub (1)");
  m_TotalTimeLabel = label("MainGroup/FreeGame/Sub (2)");
  m_WinMoneyAnimation = part("Win/Sub")->get<PX_U_TM_NumberAnimation>();
  // Not each bar has this toggle; Init tests for it too.
  if (const Ref<Object> fast = part("Fast")) m_FastToggle = fast->get<Toggle>();
  if (m_FastToggle) m_FastToggle->changed.add({this, &PX_U_GameDownBar::OnFastBtnClicked});
  if (const Ref<Object> hint = part("AutoHint")) m_AutoHint = hint->get<Panel>();

  // The areas for the bet share their buttons' clicks: only one of them is ever shown.
  for (const char* area : {"BetGroup/TotalPlay/", "BetGroup/GoldenPlay/Play/"}) {
    const auto minus = part(area + std::string("MinusBtn"))->get<Button>();
    const auto plus = part(area + std::string("PlusBtn"))->get<Button>();
    // Hooks up the clicks only. Which button the entry itself points to is settled by bindBetArea,
    // once it is known which area is shown.
    m_buttons[Negative].listen(*this, minus);
    m_buttons[Positive].listen(*this, plus);
    m_minusHold.listen(*this, minus);
    m_plusHold.listen(*this, plus);
  }
  // These two areas are a single button each, so they feed Positive and have no minus.
  for (const char* next : {"BetGroup/BetChip", "BetGroup/BetCoin"})
    m_buttons[Positive].listen(*this, part(next)->get<Button>());
  m_buttons[BaseNegative].listen(*this, part("BetGroup/GoldenPlay/Golden/MinusBtn")->get<Button>());
  m_buttons[BasePositive].listen(*this, part("BetGroup/GoldenPlay/Golden/PlusBtn")->get<Button>());
}

Ref<Label> PX_U_GameDownBar::label(std::string_view path) const { return part(path)->get<Label>(); }

bool PX_U_GameDownBar::SetButtonType(ButtonType type, int32_t iMoney) {
  m_bInitDone = false;
  // Refused before anything is shown: the bar keeps its look, but m_bInitDone is already false by
  // then.
  if (type <= Empty || type == Customize || size_t(type) >= m_ListButtonTheme.size()) {
    log::write(log::Failure, "請指定DownBar要開那些按鍵");
    return false;
  }
  return begin({this, [this, type] { m_ListButtonTheme[size_t(type)]->SetTheme(); }}, iMoney);
}

bool PX_U_GameDownBar::SetButtonType(const Sections& s, int32_t iMoney) {
  // Indexed by BetSection, as `mains` is by MainSection, so the order must match those enums. The
  // empty names go with None, whose flag below is false, so they are not looked up.
  static constexpr const char* bets[] = {"", "BetGroup/TotalPlay", "BetGroup/GoldenPlay", "BetGroup/BetChip",
                                         "BetGroup/BetCoin"};
  static constexpr const char* mains[] = {"",     "Spin", "Start", "StopAuto", "Stop",    "Confirm",
                                          "Deal", "Odds", "Take",  "Skip",     "FreeGame"};
  // Both areas have a label for the total of their own, so the one that only shows it is left out
  // beside them.
  const bool hasTotal = s.betBtn == BetSection::TotalPlay || s.betBtn == BetSection::GoldenPlay;
  // For TotalPlay with Spin and nothing else, the list comes to BetGroup/TotalPlay, AutoHint and
  // MainGroup/Spin. AutoHint has no flag in Sections: it comes with Spin alone.
  const std::pair<std::string, bool> parts[] = {
      {bets[int(s.betBtn)], s.betBtn != BetSection::None},
      {"Half", s.half},
      {"W-up", s.wUp},
      {"Clear&ReBet", s.clearRebet},
      {"UnDo", s.undo},
      {"Double", s.doubles},
      {"TotalBet (only show)", s.showTotalBet && !hasTotal},
      {"MaxPlay", s.maxPlay},
      {"Extra", s.extra},
      {"Win", s.showWin},
      {"Fast", s.fast},
      {"AutoHint", s.mainBtn == MainSection::Spin},
      {std::string("MainGroup/") + mains[int(s.mainBtn)], s.mainBtn != MainSection::None}};
  std::vector<std::string> shown;
  for (const auto& [path, isShown] : parts)
    if (isShown) shown.push_back(path);
  return begin({this,
                [this, shown] {
    // The Empty theme is laid first and the chosen parts are switched on over it. begin() runs
    // this twice, so it has to give the same result each time.
    m_ListButtonTheme.at(Empty)->SetTheme();
    for (const std::string& path : shown) this->part(path)->setActive(true);
  }},
               iMoney);
}

// What the type shows stands again after Init: it has its own idea of the main button.
bool PX_U_GameDownBar::begin(const Callback<void()>& showType, int32_t iMoney) {
  m_bInitDone = false;
  showType();
  ClearAllCallBack();
  m_ExtraBetClickCB = {};
  m_ExtraBetPanelClickCB = {};
  // Has to come after showType(), as it asks which areas are active.
  bindBetArea();
  bindExtraBet();
  Init();
  // Init hides Start and turns Spin on, so a type with Start as its main button would otherwise
  // come up with the wrong one.
  showType();
  MsgMgr->InitSystemMsg();
  // The argument is in cents, m_iMoney in credits: with a ratio of 10, 1000 becomes 100. The
  // game's ratio must therefore be set before SetButtonType is called.
  m_iMoney = inCredits(iMoney);
  CheckMoneyEnoughBet();
  m_bInitDone = m_bCanSendFirstSpinClickLog = true;
  return true;
}

void PX_U_GameDownBar::bindBetArea() {
  const auto isShown = [this](std::string_view path) { return part(path)->activeSelf(); };
  const auto take = [this](Btn which, std::string_view path) { m_buttons[which].button = part(path)->get<Button>(); };
  // Emptied first, so what the shown area lacks stays empty and doesn't point into the area of an
  // earlier type. With BetChip, for example, only Positive gets a button.
  for (const Btn b : {Negative, Positive, BaseNegative, BasePositive}) m_buttons[b].button = {};
  m_PlayLabel = m_BaseLabel = m_TotalPlayLabel = {};
  // A chip or coin area keeps this label; TotalPlay and GoldenPlay put their own in its place
  // below.
  if (isShown("TotalBet (only show)")) m_TotalPlayLabel = label("TotalBet (only show)/Sub");
  if (isShown("BetGroup/TotalPlay")) {
    take(Negative, "BetGroup/TotalPlay/MinusBtn");
    take(Positive, "BetGroup/TotalPlay/PlusBtn");
    m_TotalPlayLabel = label("BetGroup/TotalPlay/Sub");
  } else if (isShown("BetGroup/GoldenPlay")) {
    take(Negative, "BetGroup/GoldenPlay/Play/MinusBtn");
    take(Positive, "BetGroup/GoldenPlay/Play/PlusBtn");
    take(BaseNegative, "BetGroup/GoldenPlay/Golden/MinusBtn");
    take(BasePositive, "BetGroup/GoldenPlay/Golden/PlusBtn");
    m_PlayLabel = label("BetGroup/GoldenPlay/Play/Sub");
    m_BaseLabel = label("BetGroup/GoldenPlay/Golden/Sub");
    m_TotalPlayLabel = label("BetGroup/GoldenPlay/TotalPlay/Sub");
  } else {
    // At most one is taken: if both were active, BetChip would win.
    for (const char* next : {"BetGroup/BetChip", "BetGroup/BetCoin"})
      if (isShown(next)) {
        take(Positive, next);
        m_PlayLabel = label(next + std::string("/Sub"));
        break;
      }
  }
}

void PX_U_GameDownBar::bindExtraBet() {
  m_ExtraBetPanel = PX_U_ExtraBetPanelCtrl::Instance();
  // Needs the panel and both toggles; if one is missing, no callback is set and the routine below
  // isn't started.
  if (!m_ExtraBetPanel || !m_ExtraBetBtnCtrl_TotalPlay || !m_ExtraBetBtnCtrl_GoldenPlay) return;
  m_ExtraBetPanel->SetExtraBetBtnCB({this, [this](bool isOn) {
    _OnExtraBetTurn(isOn);
    // Tested at the click and not here, since begin() has just emptied it: a game can set it after
    // SetButtonType. The bar's own handling comes first.
    if (m_ExtraBetPanelClickCB) m_ExtraBetPanelClickCB();
  }});
  start(_CheckExtraBetPanelAuto());
}

void PX_U_GameDownBar::Init() {
  m_iExtraBet = 0;
  m_bInAutoSpin = m_bWaitNextSpinFinish = false;
  InitLineAndBase();
  // Holds and clicks from before the setup are dropped, so they can't change the new bet.
  m_minusHold.forget();
  m_plusHold.forget();
  for (const Btn b : {Negative, Positive}) m_buttons[b].clicked = false;
  m_WinMoneyAnimation->SetTargetNumberNow(0);
  SetPlayLabelAndTotalPlayLabel(1);
  SetPositiveNegativeBtnsDisable(true);
  SetBasePosiNegaBtnsDisable(true);
  SetSpinBtnDisable(true);
  SetSpinBtnActive(true);
  for (const Btn b : {Start, AutoSpin, Confirm, Take}) show(b, false);
  showChoice(false);
  if (m_FastToggle) m_FastToggle->on = m_isFast = m_bFastToggleDisable = false;
  if (m_ExtraBetPanel) m_ExtraBetPanel->Init();
  // Either toggle may be missing, as bindExtraBet allows.
  for (const auto& toggle : {m_ExtraBetBtnCtrl_TotalPlay, m_ExtraBetBtnCtrl_GoldenPlay})
    if (toggle) toggle->Init();
}

void PX_U_GameDownBar::SetFreeTime(int32_t NowTime, int32_t TotalTimes) {
  SetNowFreeTime(NowTime);
  SetTotalFreeTime(TotalTimes);
}
// A count below zero shows as 0: -1 gives "0".
void PX_U_GameDownBar::SetNowFreeTime(int32_t n) { m_NowTimeLabel->text = text::number(std::max(n, 0)); }
void PX_U_GameDownBar::SetTotalFreeTime(int32_t n) { m_TotalTimeLabel->text = text::number(std::max(n, 0)); }

void PX_U_GameDownBarTypeSetting::SetTheme() const {
  // Sets each listed part on or off, so a theme also hides what an earlier one showed, as far as
  // its own list names it. Entries without an object are passed over.
  for (const BtnInfo& item : ItemList)
    if (item.Obj) item.Obj->setActive(item.Status == USE && item.InitShowItem);
}
